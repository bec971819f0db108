using Korvane.Game.Core.Vehicle.EmissionLight;
using Quillon.Maths;
using Quillon.Tweens;

namespace Korvane.Game.Core.Vehicle.MovableLights;

public interface IMovableLight
{
    void Turn(bool isActive);
}

/// <summary>A head lamp that pops up. Its light is switched when the flap has arrived. Stands on the flap.</summary>
public sealed class MovableLight : Component, IMovableLight
{
    private Tween _tween;

    public required IReadOnlyList<VehicleHeadlight> Headlights { get; init; }
    public Quaternion OpenedRotation { get; init; } = Rotations.FromEuler(-40, 0, 0);
    public Quaternion ClosedRotation { get; init; } = Quaternion.Identity;

    /// <summary>Seconds, from wherever it is.</summary>
    public float MoveTime { get; init; } = 0.5f;

    /// <summary>A broken one is stuck.</summary>
    public void Turn(bool isActive)
    {
        if (Headlights[0].IsBroken)
            return;

        _tween.Kill();
        _tween = Transform.TurnLocalTo(isActive ? OpenedRotation : ClosedRotation, MoveTime).OnEnd(() => EnableLight(isActive));
    }

    public void EnableLight(bool isActive)
    {
        foreach (var headlight in Headlights)
            headlight.IsHeldOn = isActive;
    }
}
