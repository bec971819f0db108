using Korvane.Game.Core.Weapon.System;
using Quillon.Physics;
using Quillon.Rendering;

namespace Korvane.Game.Core.Props.Destructible;

/// <summary>
/// A small thing that stands like a wall and costs nothing until something hits it hard enough. Then a body takes its
/// place, flies on with the blow, and leaves a car most of its speed. It stands again when its part of the city is
/// loaded afresh.
/// </summary>
/// <param name="service">Lets it sink in the end.</param>
/// <param name="body">Builds what takes its place, with colliders and looks, around the same origin.</param>
public sealed class PropProxy(PropSlotData slot, PropActivationService service, Func<GameObject> body) : Component, IDormantProp
{
    private Collider _collider = null!; // set before anybody can touch it

    public PropSlotData Slot => slot;
    public EPropState State { get; internal set; }
    public float Mass => slot.Mass;
    public bool ShotThrough => slot.ShotThrough;

    public void ApplyForce(Vector3 force)
    {
        if (slot.PlayerPushable && State == EPropState.Dormant)
            Knock().Push(force);
    }

    public void ApplyBulletImpact(Vector3 force)
    {
        if (slot.ReceiveBulletImpact && State == EPropState.Dormant)
            Knock().Push(force);
    }

    public HitResultData ProcessHit(HitData hit)
    {
        ApplyBulletImpact(hit.Direction * hit.Damage);
        return ShotThrough ? HitResultData.FullPenetrateData : HitResultData.NotPenetrateData;
    }

    protected override void OnCreated()
    {
        _collider = Object.Get<Collider>();
        _collider.Pressed += OnSurfaceContact;
    }

    protected override void OnDestroyed() => _collider.Pressed -= OnSurfaceContact;

    private void OnSurfaceContact(in Contact contact)
    {
        if (State != EPropState.Dormant || contact.OtherBody is not { } aggressor || contact.Impulse.Length() < slot.KnockImpulse)
            return;

        var point = contact.Points.Middle;
        var outward = contact.Normal;
        if (Vector3.Dot(aggressor.WorldCenterOfMass - point, outward) < 0)
            outward = -outward;
        var speed = MathF.Abs(Vector3.Dot(outward, contact.RelativeVelocity));
        Knock().Throw(-outward, speed, point);
        if (aggressor.Object.Layer == Layers.Vehicles && !aggressor.IsKinematic)
            GiveBack(aggressor, contact.Impulse, outward, point);
    }

    private PropDynamicBody Knock()
    {
        State = EPropState.Knocked;
        _collider.Enabled = false;
        if (Object.Find<Renderer>() is { } look)
            look.Visible = false;

        var knocked = body();
        knocked.Layer = Object.Layer;
        knocked.Add(new Body { Mass = slot.Mass });
        var dynamic = knocked.Add(new PropDynamicBody(this, service));
        Object.Add(knocked);
        return dynamic;
    }

    /// <summary>
    /// It hit something that stood like a wall. Now it has only run over something light, so it gets back most of the blow;
    /// never more, or a spinning car would gain speed with every piece of a fence.
    /// </summary>
    private void GiveBack(Body aggressor, Vector3 blow, Vector3 outward, Vector3 point)
    {
        var taken = Math.Clamp(slot.VehicleResistance * slot.Mass / (aggressor.Mass + slot.Mass), 0, 1);
        aggressor.AddImpulseAt(outward * (-MathF.Abs(Vector3.Dot(blow, outward)) * (1 - taken)), point);
    }
}
