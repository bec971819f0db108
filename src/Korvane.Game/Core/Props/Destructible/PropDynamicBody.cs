using Korvane.Game.Core.Weapon.System;
using Quillon.Physics;

namespace Korvane.Game.Core.Props.Destructible;

/// <summary>What is left of a <see cref="PropProxy"/> that was knocked over. In the end it sinks into the ground.</summary>
public sealed class PropDynamicBody(PropProxy proxy, PropActivationService service) : Component, IEnvironmentProp
{
    private const float Toppling = 0.12f; // metres below the middle
    private const float Nudge = 1; // metres per second that a vehicle may lose to what it presses against a wall
    private const float Excess = 1.5f; // times the speed that its weight alone takes: a corner may dig into the ground

    private Body _body = null!; // set when it is created
    private float _age;

    public PropProxy Proxy => proxy;
    public bool ShotThrough => proxy.ShotThrough;

    /// <summary>The point that was hit flies on as fast as whatever hit it.</summary>
    /// <param name="hit">Null for one of several pieces, which topples over.</param>
    public void Throw(Vector3 direction, float speed, Vector3? hit)
    {
        var point = hit ?? _body.WorldCenterOfMass - Vector3.UnitY * Toppling;
        _body.AddImpulseAt(direction * (speed / _body.ResponseAt(point, direction)), point);
    }

    public void Push(Vector3 impulse) => _body.AddImpulse(impulse);

    public void ApplyForce(Vector3 force) => Push(force);

    public void ApplyBulletImpact(Vector3 force)
    {
        if (proxy.Slot.ReceiveBulletImpact)
            Push(force);
    }

    public HitResultData ProcessHit(HitData hit) => this.Take(hit);

    /// <summary>What gets caught below a vehicle would turn it like a top, or throw it on its roof.</summary>
    internal void LetThrough(Body vehicle)
    {
        foreach (var part in vehicle.Colliders)
            Host.Get<PhysicsWorld>().IgnorePair(part, Object.Get<Collider>());
    }

    internal void Age(float delta)
    {
        var config = service.Config;
        _age += delta;
        if (_age < config.BrokenLifetime - config.DespawnDuration)
            return;

        if (_age >= config.BrokenLifetime)
        {
            proxy.End();
            Object.Destroy();
            return;
        }

        if (_body.Enabled)
        {
            _body.Enabled = false;
            Object.FindAllInChildren<Collider>().ForEach(static collider => collider.Enabled = false);
        }

        Transform.Position -= Vector3.UnitY * (config.DespawnSinkDistance / config.DespawnDuration * delta);
    }

    protected override void OnCreated()
    {
        _body = Object.Get<Body>();
        if (proxy.Slot.Despawn)
            service.Register(this);
        _body.ContactStarted += OnContact;
        _body.ContactContinued += OnContact;
    }

    protected override void OnDestroyed()
    {
        service.Forget(this);
        _body.ContactStarted -= OnContact;
        _body.ContactContinued -= OnContact;
    }

    /// <summary>
    /// A vehicle pushes it along until it comes to lie below, or is jammed against the next thing, which still stands like
    /// a wall. A piece of a fence may have been knocked over by the one beside it, or by another vehicle, so this one still
    /// runs into it.
    /// </summary>
    private void OnContact(in Contact contact)
    {
        if (contact.OtherBody is not { } vehicle || !proxy.IsVehicle(vehicle) || !(proxy.Slot.IsLong || IsLift(contact.Recoil.Impulse) || IsJammed(vehicle, contact.Recoil.Impulse)))
            return;

        proxy.GiveBack(vehicle, contact.Recoil);
        LetThrough(vehicle);
    }

    /// <summary>It hits harder than its weight.</summary>
    private bool IsJammed(Body vehicle, Vector3 impulse)
    {
        var lost = impulse.Length() / vehicle.Mass;
        return lost > Nudge && lost > Excess * _body.Mass / (_body.Mass + vehicle.Mass) * (vehicle.Velocity.Length() + lost);
    }

    private static bool IsLift(Vector3 impulse) => impulse.Y > new Vector2(impulse.X, impulse.Z).Length();
}
