using Quillon.Tweens;

namespace Korvane.Game.Core.Vehicle.Door;

public enum EVehicleDoorState
{
    None = 0,
    Opening = 1,
    Opened = 2,
    Closing = 3,
    Closed = 4,
}

/// <summary>How a door moves. Durations are in seconds.</summary>
/// <param name="WideOpenPercent">Share of its way from which somebody can climb through.</param>
public readonly record struct VehicleDoorData(float OpenDuration, float CloseDuration, Ease OpenEase, Ease CloseEase, float WideOpenPercent)
{
    public static VehicleDoorData Default { get; } = new(1, 0.5f, Ease.OutBounce, Ease.InQuint, 0.85f);
}
