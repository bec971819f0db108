using Korvane.Game.Core.Data;
using Korvane.Game.Core.Player.Network;

namespace Korvane.Game.Core.Player.Actions.Death;

/// <summary>What happens to somebody who is knocked out. Times are in seconds; clients and servers read the same values.</summary>
public sealed record DeathConfig
{
    public int TimeToPassOut { get; init; } = 60;
    public int AmbulanceCallExtraTime { get; init; } = 120;

    /// <summary>How long another player has to help.</summary>
    public float ReanimationDuration { get; init; } = 5;

    public int HealthInKnockdown { get; init; } = 1;
    public int HealthInHospital { get; init; } = 50;

    /// <summary>Newton seconds for each metre between the player and the middle of the vehicle that throws them out.</summary>
    public float ForceMultiplier { get; init; } = 50;

    public IReadOnlyList<EPossibility> BlockedPossibilities { get; init; } =
    [
        EPossibility.Move, EPossibility.Run, EPossibility.Jump, EPossibility.PhoneInteraction, EPossibility.PhoneCall,
        EPossibility.Fishing, EPossibility.Carry, EPossibility.Reanimation, EPossibility.MeleeCombat, EPossibility.WeaponHandle,
        EPossibility.VehicleGetIn, EPossibility.VehicleDriver, EPossibility.Shop, EPossibility.EnterToInterior,
        EPossibility.PlayActionAnimation, EPossibility.Farming, EPossibility.UseInventory, EPossibility.NpcInteraction,
        EPossibility.GodMode, EPossibility.Spectate, // or staff would hang in the air
    ];

    public IReadOnlyList<PointData> HospitalPositions { get; init; } = [];

    public PointData GetNearestHospital(Vector3 position) =>
        HospitalPositions.MinBy(hospital => Vector3.DistanceSquared(hospital.Position, position));
}
