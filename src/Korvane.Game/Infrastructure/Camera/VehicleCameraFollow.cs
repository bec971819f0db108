using Korvane.Game.Core.Vehicle.StateListener;
using Quillon.Maths;

namespace Korvane.Game.Infrastructure.Camera;

/// <summary>
/// The point of a vehicle that the camera follows: above it, also while it lies on its roof. It looks back while the vehicle reverses.
/// </summary>
public sealed class VehicleCameraFollow : Component, IUpdate
{
    private const float Seen = 0.000001f; // square metres

    private IVehicleStateListener? _listener;
    private float _height;

    /// <summary>What is turned around: the point itself or something above it.</summary>
    public required Transform Parent { get; init; }

    public void Update(float delta)
    {
        var above = Vector3.Transform(Vector3.UnitY * _height, Quaternion.Conjugate(Parent.Parent!.Rotation));
        if (Vector3.DistanceSquared(above, Parent.LocalPosition) > Seen)
            Parent.LocalPosition = above;
    }

    protected override void OnStarted()
    {
        _height = Parent.LocalPosition.Y;
        _listener = Object.FindInParent<IVehicleStateListener>();
        _listener?.DirectionReversedChanged += Turn;
    }

    protected override void OnDestroyed() => _listener?.DirectionReversedChanged -= Turn;

    private void Turn(bool isReversed) =>
        Parent.LocalRotation = isReversed ? Rotations.FromEuler(0, 180, 0) : Quaternion.Identity;
}
