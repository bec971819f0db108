using System.Globalization;
using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.LocalWorld.Demorgan;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Vehicles;
using Korvane.LocalWorld.Vehicles.Ownership;
using Quillon;

namespace Korvane.LocalWorld.Admin;

/// <summary>What the staff may read about somebody.</summary>
public sealed class PlayerFiles(ICharacterBook characters, Purses purses, PenaltyBook penalties, Titles titles, WorldVehicles vehicles, Garages garages, Clock time)
{
    public AdminPlayerInfoData Read(Subject subject)
    {
        var character = characters.Find(subject.CharacterId);
        var here = subject.Online is { Object: not null } online ? online : null;
        var fraction = here?.Get<NetworkFractionProvider>().Fraction ?? default;
        var jail = here?.Get<NetworkCommonProvider>().Demorgan ?? default;
        return new(
            subject.Online?.OrderedId ?? 0, subject.CharacterId, subject.Name, (uint)(character?.Lvl ?? 0), character?.PhoneNumber ?? 0,
            penalties.FindBan(subject.CharacterId) is not null, (uint)penalties.CountWarnings(subject.CharacterId),
            purses.Get(subject.Holder), purses.Get(subject.Holder, EBalanceType.Bank),
            fraction.HasFraction, fraction.Id, fraction.HasFraction ? $"_faction{fraction.Id}" : "", (uint)fraction.Rank,
            here?.Get<NetworkCommonProvider>().IsWorking == true, titles.Of(subject.Holder, HolderKind.House).FirstOrDefault().Id,
            jail.IsActive ? (uint)Math.Ceiling((jail.EndNetworkTime - time.RealTime) / 60) : 0, "",
            character?.LastSeen?.ToString("s", CultureInfo.InvariantCulture) ?? "");
    }

    /// <summary>Their own, also while nobody is near them, and those that the staff have made for them.</summary>
    public AdminPlayerVehicleInfo[] VehiclesOf(uint characterId) =>
    [
        .. garages.Of(Holder.Character(characterId)).Select(vehicle => (vehicle.Id, State: garages.StateOf(vehicle), Standing: garages.FindStanding(vehicle)))
            .Select(static own => new AdminPlayerVehicleInfo(own.Id, own.State.ModelId, own.Standing?.NetId ?? 0, own.Standing is not null, own.State.Color)),
        .. vehicles.All.Where(vehicle => vehicle.Holder == Holder.City && vehicle.Ownership.OwnerData is { IsPublic: false, IsFractional: false } owner && owner.OwnerId == characterId)
            .Select(static vehicle => new AdminPlayerVehicleInfo(0, vehicle.Config.Ref.Id, vehicle.NetId, true, vehicle.Paint)),
    ];
}
