using Korvane.Game.Core.Vehicle.StateListener;
using Quillon.Maths;

namespace Korvane.Game.Infrastructure.Camera;

/// <summary>The point of a vehicle that the camera follows. It looks back while the vehicle reverses.</summary>
public sealed class VehicleCameraFollow : Component
{
    private IVehicleStateListener? _listener;

    /// <summary>What is turned around: the point itself or something above it.</summary>
    public required Transform Parent { get; init; }

    protected override void OnStarted()
    {
        _listener = Object.FindInParent<IVehicleStateListener>();
        _listener?.DirectionReversedChanged += Turn;
    }

    protected override void OnDestroyed() => _listener?.DirectionReversedChanged -= Turn;

    private void Turn(bool isReversed) =>
        Parent.LocalRotation = isReversed ? Rotations.FromEuler(0, 180, 0) : Quaternion.Identity;
}
