using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Work;
using Korvane.LocalWorld.Notices;
using Korvane.LocalWorld.Players;

namespace Korvane.LocalWorld.Vehicles;

/// <summary>Members of a faction go on duty, and off it, beside one of its vehicles.</summary>
public sealed class Shifts
{
    public Refusal? Toggle(WorldPlayer player, WorldVehicle vehicle)
    {
        if (!vehicle.IsInReach(player))
            return new("_tooFarAway");

        var provider = player.Get<NetworkFractionProvider>();
        if (!vehicle.IsOfFactionOf(player) || !provider.HasFeature(EFractionFeature.WorkDay))
            return new("_notAllowed");

        var (work, type) = (player.Get<NetworkCommonProvider>(), provider.Fraction.WorkType);
        var begins = !work.IsWorking || work.WorkType != type;
        work.Server.WorkData = new(begins, begins ? type : EWorkType.None);
        player.Notify(ENotificationType.Success, begins ? "_vehicleShiftBegun" : "_vehicleShiftOver");
        return null;
    }
}
