using Korvane.Game.Infrastructure.Audio;
using Quillon.Physics;

namespace Korvane.Game.Core.Doors;

/// <summary>
/// A leaf that makes way for whoever walks or rolls against it, to either side, and falls back when they have passed. Its object
/// stands at the hinge, and the leaf reaches along the object's x axis.
/// </summary>
/// <param name="width">Of the leaf, in metres.</param>
/// <param name="volume">Notices who is near; it must not turn with the leaf.</param>
public sealed class PushedDoor(float width, Collider volume, float minAngle = -80, float maxAngle = 80) : Component, IFixedUpdate
{
    private const float Room = 0.14f; // metres between the leaf and whoever pushes
    private const float PushSpeed = 220, FallSpeed = 70, LeastAngle = 0.1f; // degrees a second, degrees
    private const float LeastArm = 0.15f;
    private const int Searches = 3;

    private readonly HashSet<Collider> _near = [];
    private Quaternion _closed = Quaternion.Identity;
    private BoxCollider _leaf = null!; // set when it is created
    private float _height; // of the leaf's middle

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
            if (FindPush(collider) is var degrees && degrees != 0)
                push = degrees;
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
        _leaf = Object.Get<BoxCollider>();
        _height = _leaf.Center.Y;
        volume.OverlapStarted += OnEntered;
        volume.OverlapEnded += OnLeft;
    }

    protected override void OnDestroyed()
    {
        volume.OverlapStarted -= OnEntered;
        volume.OverlapEnded -= OnLeft;
    }

    /// <summary>By how much the leaf has to turn to keep its distance.</summary>
    private float FindPush(Collider other)
    {
        var (arm, touch) = (width / 2, Vector3.Zero);
        for (var i = 0; i < Searches; i++) // from the leaf to the other and back, until both points are the nearest ones
        {
            touch = ToLeaf(other.ClosestPoint(Vector3.Transform(new(arm, _height, 0), Transform.Rotation) + Transform.Position));
            arm = Math.Clamp(touch.X, LeastArm, width);
        }

        var distance = new Vector2(Math.Max(touch.X - width, 0), touch.Z).Length();
        return touch.X <= 0 || distance >= Room ? 0
            : MathF.CopySign(MathF.Asin(Math.Min((Room - distance) / arm, 1)) * 180 / MathF.PI, ToLeaf(other.Bounds.Center).Z);
    }

    private Vector3 ToLeaf(Vector3 point) => Vector3.Transform(point - Transform.Position, Quaternion.Inverse(Transform.Rotation));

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
