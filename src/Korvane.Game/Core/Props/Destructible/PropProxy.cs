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
/// <param name="pieces">Builds what takes its place, around the same origin: one body with its collider, or several that fall apart.</param>
public sealed class PropProxy(PropSlotData slot, PropActivationService service, Func<IReadOnlyList<GameObject>> pieces) : Component, IDormantProp
{
    private Collider _collider = null!; // set before anybody can touch it

    public PropSlotData Slot => slot;
    public EPropState State { get; private set; }
    public float Mass => slot.Mass;
    public bool ShotThrough => slot.ShotThrough;

    /// <summary>
    /// How hard a vehicle was hit, in newton seconds. What can be knocked over stands like a wall for one step, and so does
    /// what lies jammed before a wall, but neither hits harder than its weight.
    /// </summary>
    public static float FeltBy(Body vehicle, in Contact contact)
    {
        var (impulse, thing) = (contact.Impulse.Length(), contact.Other.Object);
        if ((thing.Find<PropProxy>() ?? thing.Find<PropDynamicBody>()?.Proxy)?.Slot is not { } slot)
            return impulse;

        return Math.Min(impulse, slot.VehicleResistance * vehicle.Mass * slot.Mass / (vehicle.Mass + slot.Mass) * contact.RelativeVelocity.Length());
    }

    public void ApplyForce(Vector3 force)
    {
        if (slot.PlayerPushable && State == EPropState.Dormant)
            Push(force);
    }

    public void ApplyBulletImpact(Vector3 force)
    {
        if (slot.ReceiveBulletImpact && State == EPropState.Dormant)
            Push(force);
    }

    public HitResultData ProcessHit(HitData hit) => this.Take(hit);

    protected override void OnCreated()
    {
        _collider = Object.Get<Collider>();
        _collider.Pressed += OnSurfaceContact;
    }

    private void OnSurfaceContact(in Contact contact)
    {
        if (contact.OtherBody is not { } aggressor || (!slot.PlayerPushable && contact.Other.Layer is Layers.Player or Layers.Ragdoll))
            return;

        var isVehicle = IsVehicle(aggressor);
        if (State != EPropState.Dormant)
        {
            if (isVehicle)
                GiveBack(aggressor, contact.Recoil); // another part of the same car, in the same step
            return;
        }

        if (contact.Impulse.Length() < slot.KnockImpulse)
            return;

        var point = contact.Points.Middle;
        var outward = contact.Normal;
        if (Vector3.Dot(aggressor.WorldCenterOfMass - point, outward) < 0)
            outward = -outward;
        var speed = MathF.Abs(Vector3.Dot(outward, contact.RelativeVelocity));
        var fallen = Knock();
        foreach (var piece in fallen)
            piece.Throw(-outward, speed, fallen.Length == 1 ? point : null);
        if (!isVehicle)
            return;

        GiveBack(aggressor, contact.Recoil);
        if (slot.IsLong)
            Array.ForEach(fallen, piece => piece.LetThrough(aggressor));
    }

    internal bool IsVehicle(Body body) => service.Config.VehicleLayers.Has(body.Object.Layer) && !body.IsKinematic;

    private void Push(Vector3 impulse)
    {
        var fallen = Knock();
        Array.ForEach(fallen, piece => piece.Push(impulse / fallen.Length));
    }

    /// <summary>What was left of it has sunk.</summary>
    internal void End()
    {
        if (slot.StandsAgain)
            SetStanding(true);
        else
            State = EPropState.Dead;
    }

    private void SetStanding(bool stands)
    {
        State = stands ? EPropState.Dormant : EPropState.Knocked;
        _collider.Enabled = stands;
        Object.Find<Renderer>()?.Visible = stands;
    }

    private PropDynamicBody[] Knock()
    {
        SetStanding(false);
        var (fallen, config) = (pieces(), service.Config);
        return [.. fallen.Select(piece =>
        {
            piece.Layer = Object.Layer;
            piece.Add(new Body
            {
                Mass = slot.Mass / fallen.Count, Interpolate = config.Interpolation, SleepThreshold = config.SleepThreshold,
                MaxDepenetrationVelocity = config.MaxDepenetrationVelocity, SolverIterations = config.SolverIterations,
                SolverVelocityIterations = config.SolverVelocityIterations,
            });
            var body = piece.Add(new PropDynamicBody(this, service));
            Object.Add(piece);
            return body;
        })];
    }

    /// <summary>
    /// It hit something that stood like a wall. Now it has only run over something light, so it gets back most of the blow,
    /// just as it came: anything else would turn it, and a whole fence would spin it like a top.
    /// </summary>
    internal void GiveBack(Body aggressor, Blow blow)
    {
        var left = 1 - Math.Clamp(slot.VehicleResistance * slot.Mass / (aggressor.Mass + slot.Mass), 0, 1);
        aggressor.AddImpulse(-blow.Impulse * left);
        aggressor.AddAngularImpulse(-blow.Turn * left);
    }
}
