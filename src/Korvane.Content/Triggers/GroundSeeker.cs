using System.Numerics;
using Quillon;
using Quillon.Physics;

namespace Korvane.Content.Triggers;

/// <summary>A server knows the ground only roughly, so what lies on it lies down by itself, as soon as there is some.</summary>
internal sealed class GroundSeeker : Component, IUpdate
{
    private const float Reach = 1, RestSeconds = 0.5f;

    private float _rest;

    public float Above { get; init; } // metres

    public void Update(float delta)
    {
        if ((_rest -= delta) > 0)
            return;

        _rest = RestSeconds;
        if (!Host.Get<PhysicsWorld>().Ray(Transform.Position + Vector3.UnitY * Reach, -Vector3.UnitY, out var ground, 2 * Reach, LayerMask.Of(Layers.Default)))
            return;

        var axis = Vector3.Cross(Vector3.UnitY, ground.Normal);
        Transform.SetPose(ground.Point + ground.Normal * Above, Quaternion.Normalize(new Quaternion(axis, 1 + ground.Normal.Y)) * Transform.Rotation);
        Enabled = false;
    }
}
