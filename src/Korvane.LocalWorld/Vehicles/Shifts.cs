using Korvane.LocalWorld.Fraction;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;

namespace Korvane.LocalWorld.Vehicles;

/// <summary>Members of a faction go on duty, and off it, beside one of its vehicles.</summary>
public sealed class Shifts(Duties duties)
{
    public Refusal? Toggle(WorldPlayer player, WorldVehicle vehicle) => !vehicle.IsInReach(player) ? new("_tooFarAway")
        : !vehicle.IsOfFactionOf(player) ? new("_notAllowed")
        : duties.Toggle(player);
}
