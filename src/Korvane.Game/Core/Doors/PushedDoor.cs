using System.Numerics;
using Korvane.Game.Infrastructure.Audio;
using Quillon;
using Quillon.Physics;

namespace Korvane.Game.Core.Doors;

/// <summary>
/// A leaf that makes way for whoever walks against it, to either side, and falls back when they have passed. Its object
/// stands at the hinge, and the leaf reaches along the object's x axis.
/// </summary>
/// <param name="width">Of the leaf, in metres.</param>
/// <param name="volume">Notices who is near; it must not turn with the leaf.</param>
public sealed class PushedDoor(float width, Collider volume, float minAngle = -80, float maxAngle = 80) : Component, IFixedUpdate
{
    private const float Room = 0.38f; // metres from the middle of whoever pushes to the middle of the leaf
    private const float PushSpeed = 220, FallSpeed = 70, LeastAngle = 0.1f; // degrees a second, degrees
    private const float LeastArm = 0.15f;

    private readonly HashSet<Collider> _near = [];
    private Quaternion _closed = Quaternion.Identity;
    private Collider _leaf = null!; // set when it is created

    /// <summary>Degrees; positive to one side, negative to the other.</summary>
    public float Angle { get; private set; }

    public void FixedUpdate(float delta)
    {
        if (!_leaf.Enabled)
        {
            Rest(); // somebody has broken it off
            return;
        }

        _near.RemoveWhere(static collider => collider.Object.IsDestroyed);
        var push = 0f;
        foreach (var collider in _near)
        {
            var place = Vector3.Transform(collider.Transform.Position - Transform.Position, Quaternion.Inverse(Transform.Rotation));
            if (place.X > 0 && place.X < width + Room / 2 && MathF.Abs(place.Z) < Room)
                push = MathF.CopySign(MathF.Asin(Math.Min((Room - MathF.Abs(place.Z)) / Math.Max(place.X, LeastArm), 1)) * 180 / MathF.PI, place.Z);
        }

        // While somebody stands in the way the leaf waits, or it would fall against them again and again.
        if (push != 0)
            Turn(Math.Clamp(push, -PushSpeed * delta, PushSpeed * delta));
        else if (_near.Count == 0 && Angle != 0)
            Turn(-Math.Clamp(Angle, -FallSpeed * delta, FallSpeed * delta));
        if (_near.Count == 0 && MathF.Abs(Angle) < LeastAngle)
            Rest();
    }

    protected override void OnCreated()
    {
        _closed = Transform.LocalRotation;
        _leaf = Object.Get<Collider>();
        volume.OverlapStarted += OnEntered;
        volume.OverlapEnded += OnLeft;
    }

    protected override void OnDestroyed()
    {
        volume.OverlapStarted -= OnEntered;
        volume.OverlapEnded -= OnLeft;
    }

    private void Turn(float degrees)
    {
        var wasClosed = Angle == 0;
        Angle = Math.Clamp(Angle + degrees, minAngle, maxAngle);
        if (wasClosed != (Angle == 0))
            Host.Audio?.PlayInstanceOnce(wasClosed ? "event:/Door/Open" : "event:/Door/Close", Transform.Position);
        Transform.LocalRotation = _closed * Quaternion.CreateFromAxisAngle(Vector3.UnitY, Angle * MathF.PI / 180);
    }

    private void OnEntered(Overlap overlap)
    {
        if (!overlap.Other.IsTrigger && overlap.Other.Object != Object && _near.Add(overlap.Other))
            Resume();
    }

    private void OnLeft(Overlap overlap) => _near.Remove(overlap.Other);
}
