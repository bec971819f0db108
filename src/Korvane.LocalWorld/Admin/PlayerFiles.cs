/*
 * Gathers what other services know about one character into the data that staff see. Read works
 * from a Subject whose online player may be missing, and then takes what it can from the stored
 * records and the character book. VehiclesOf joins two sources: owned vehicles from the garages,
 * with network id 0 while they stand nowhere, and city-held ones whose private owner is this
 * character, which have no garage number and show id 0.
 */
using System.Globalization;
using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Teleport;
using Korvane.LocalWorld.Demorgan;
using Korvane.LocalWorld.Fraction;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Phone;
using Korvane.LocalWorld.Vehicles;
using Korvane.LocalWorld.Vehicles.Ownership;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Admin;

/// <summary>What the staff may read about somebody, whether they are here or not.</summary>
public sealed class PlayerFiles(ICharacterBook characters, WorldPlayers players, WorldState state, Purses purses, PenaltyBook penalties, Jail jail,
    Memberships memberships, PhoneLines phones, Titles titles, WorldVehicles vehicles, Garages garages) : IScopeStart
{
    /// <summary>
    /// Kept in the character's own records, which is why Read can still show the address after they
    /// have left.
    /// </summary>
    public void OnScopeStart() => players.Entered += static player => player.State.Get<Origin>().Address = player.Connection.Address;

    public AdminPlayerInfoData Read(Subject subject)
    {
        // The character may not be found; level then falls back to 0 and the last visit to an
        // empty text.
        var (id, records, character) = (subject.CharacterId, state.Of(subject.Holder), characters.Find(subject.CharacterId));
        var faction = memberships.Of(id)?.Config;
        var seen = character?.LastSeen?.ToString("u", CultureInfo.InvariantCulture); // with its zone, so that the staff read it by their own clock
        // Whoever is away gets number 0 and counts as not working. Prison time is rounded up to
        // whole minutes, so 61 seconds show as 2 and a last single second still shows as 1.
        return new(
            subject.Online?.OrderedId ?? 0, id, subject.Name, (uint)(character?.Lvl ?? 0), phones.Of(subject.Holder).Number,
            penalties.FindBan(id) is not null, (uint)penalties.CountWarnings(id), purses.Get(subject.Holder), purses.Get(subject.Holder, EBalanceType.Bank),
            faction is not null, faction?.Id ?? 0, faction?.NameLocalizationKey, memberships.RankOf(id),
            subject.Online is { Object: not null } here && here.Get<NetworkCommonProvider>().IsWorking, titles.Of(subject.Holder, HolderKind.House).FirstOrDefault().Id,
            (uint)Math.Ceiling(jail.SecondsLeft(records) / 60), records.Get<Origin>().Address, seen ?? "");
    }

    /// <summary>Their own, also while nobody is near them, and those that the staff have made for them.</summary>
    public AdminPlayerVehicleInfo[] VehiclesOf(uint characterId) =>
    [
        .. garages.Of(Holder.Character(characterId)).Select(vehicle => (vehicle.Id, State: garages.StateOf(vehicle), Standing: garages.FindStanding(vehicle)))
            .Select(static own => new AdminPlayerVehicleInfo(own.Id, own.State.ModelId, own.Standing?.NetId ?? 0, own.Standing is not null, own.State.Color)),
        .. vehicles.All.Where(vehicle => vehicle.Holder == Holder.City && vehicle.Ownership.OwnerData is { IsPublic: false, IsFractional: false } owner && owner.OwnerId == characterId)
            .Select(static vehicle => new AdminPlayerVehicleInfo(0, vehicle.Config.Ref.Id, vehicle.NetId, true, vehicle.Paint)),
    ];

    /// <summary>
    /// Stored by its type among the character's records; the address is empty until an entry has
    /// filled it.
    /// </summary>
    private sealed class Origin
    {
        public string Address { get; set; } = "";
    }
}
