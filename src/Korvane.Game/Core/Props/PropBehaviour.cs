using Korvane.Game.Core.Weapon.System;
using Quillon.Physics;

namespace Korvane.Game.Core.Props;

/// <summary>A thing that is always loose, such as a ball. It sleeps until somebody pushes it.</summary>
/// <param name="leastPush">Newton seconds; a weaker push of somebody on foot doesn't move it.</param>
public sealed class PropBehaviour(float leastPush = 100) : Component, IEnvironmentProp
{
    private const float SleepThreshold = 0.05f, HeaviestShot = 20; // the second in kilograms

    private Body _body = null!; // set when it is created
    private bool _receivesBullets;

    public bool ShotThrough { get; init; }

    public void ApplyForce(Vector3 force)
    {
        if (force.LengthSquared() >= leastPush * leastPush)
            Push(force);
    }

    public void ApplyBulletImpact(Vector3 force)
    {
        if (_receivesBullets)
            Push(force);
    }

    public HitResultData ProcessHit(HitData hit) => this.Take(hit);

    /// <summary>For developers: nothing moves it any more, or everything does again.</summary>
    public void SetKinematic(bool isKinematic) => _body.IsKinematic = isKinematic;

    protected override void OnCreated()
    {
        _body = Object.Get<Body>();
        _body.SleepThreshold = SleepThreshold;
        _receivesBullets = _body.Mass < HeaviestShot;
        _body.Sleep();
    }

    private void Push(Vector3 impulse)
    {
        _body.Wake();
        _body.AddImpulse(impulse);
    }
}
