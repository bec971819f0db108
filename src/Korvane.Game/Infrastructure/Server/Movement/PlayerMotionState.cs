// Only a server that several worlds share asks for these.
namespace Korvane.Game.Infrastructure.Server.Movement;

public enum EMovementViolationType
{
    GodMode = 0,
    Teleport = 1,
    Speed = 2,
    Fly = 3,
    VehicleTeleport = 4,
    VehicleSpeed = 5,
    Frozen = 6,
}

public enum EFallThroughReason
{
    BelowWorldFloor = 0,
}

/// <summary>What a server remembers of somebody's movement to tell whether it is possible. Times are seconds.</summary>
public sealed class PlayerMotionState
{
    public uint CharacterId { get; set; }
    public Vector3 Current { get; set; }
    public Vector3 LastStable { get; set; }
    public bool HasStable { get; set; }
    public bool Flagged { get; set; }
    public float StableTimer { get; set; }
    public float LastY { get; set; }
    public bool TeleportPending { get; set; }
    public Vector3 TeleportTarget { get; set; }
    public float TeleportDeadline { get; set; }
    public Vector3 IdleAnchor { get; set; }
    public float IdleSeconds { get; set; }
    public float VehicleDesyncReportTime { get; set; }
}
