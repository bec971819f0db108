using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Props;
using Quillon.Physics;

namespace Korvane.Game.Core.ActiveRagdoll;

/// <summary>Feels what runs into a player, and pushes it back. Stands with its trigger on an object below the player's.</summary>
public sealed class ImpactDetector : Component
{
    private ISyncDataFromClient _state = null!; // all are set when the body is created
    private Collider _volume = null!;
    private Body _body = null!;

    public ImpactDetectorConfig Config { get; init; } = new();

    /// <summary>Hit hard enough to fall. The force and what struck.</summary>
    public event Action<Vector3, Collider>? Collision;

    /// <summary>An object to hang below a player.</summary>
    public static GameObject Build(float radius, float height)
    {
        const float RollingCar = 1_200; // newton seconds: one that stands still sways on its springs, and nobody falls over it
        var detector = new GameObject("Impacts") { Layer = Layers.Trigger };
        detector.Add(new CapsuleCollider { IsTrigger = true, Radius = radius, Height = height, Center = new(0, height / 2, 0) });
        detector.Add(new ImpactDetector { Config = new() { OtherForceThreshold = RollingCar } });
        return detector;
    }

    public void Enable() => Object.Active = true;
    public void Disable() => Object.Active = false;

    /// <summary>What two bodies that bounce off each other do to the player.</summary>
    /// <param name="playerImpulse">What the player gets.</param>
    /// <returns>The force to report.</returns>
    public Vector3 PerfectlyElasticCollision(Vector3 otherVelocity, float otherMass, out Vector3 playerImpulse)
    {
        var mass = Config.PlayerMass;
        var velocity = _state.MovementDirection * (_state.ForwardSpeed * Config.PlayerVelocityMultiplier);
        var after = ((mass - otherMass) * velocity + 2 * otherMass * otherVelocity) / (mass + otherMass);
        playerImpulse = mass * (after - velocity);
        return playerImpulse * Config.ForceMultiplier;
    }

    protected override void OnCreated()
    {
        _state = Object.FindInParent<ISyncDataFromClient>()!;
        _volume = Object.Get<Collider>();
        _body = Object.FindInParent<Body>()!;
        _volume.OverlapStarted += OnOverlapStarted;
        _body.ContactStarted += OnContactStarted;
    }

    protected override void OnDestroyed()
    {
        _volume.OverlapStarted -= OnOverlapStarted;
        _body.ContactStarted -= OnContactStarted;
    }

    /// <summary>What is quick shoves the player along before it is inside of the trigger.</summary>
    private void OnContactStarted(in Contact contact)
    {
        if (IsOn && contact.Other is { Layer: not Layers.Player, Body: { } body })
            Feel(body, contact.Other);
    }

    private void OnOverlapStarted(Overlap overlap)
    {
        if (overlap.Other.Object.Find<IDormantProp>() is { } prop)
            PushOver(prop);
        else if (overlap.Other is { IsTrigger: false, Layer: not Layers.Player, Body: { } body }) // a car's triggers reach far beyond its sides
            Collide(body, overlap.Other);
    }

    private void PushOver(IDormantProp prop)
    {
        PerfectlyElasticCollision(Vector3.Zero, prop.Mass, out var playerImpulse);
        if (Pushes(playerImpulse))
            prop.ApplyForce(-playerImpulse * Config.OtherForceAmount);
    }

    /// <returns>The impulse that the player gets.</returns>
    private Vector3 Feel(Body body, Collider other)
    {
        var force = PerfectlyElasticCollision(body.Velocity, body.Mass, out var playerImpulse);
        var comesCloser = Vector3.Dot(body.Velocity, Transform.Position - body.Position) >= 0;
        if (comesCloser && playerImpulse.Length() > Config.ForceToPlayerThreshold
            && (body.Mass * body.Velocity).Length() > Config.OtherForceThreshold)
            Collision?.Invoke(force, other);
        return playerImpulse;
    }

    private void Collide(Body body, Collider other)
    {
        var playerImpulse = Feel(body, other);
        if (!Pushes(playerImpulse))
            return;

        if (body.Object.Find<IEnvironmentProp>() is { } prop)
            prop.ApplyForce(-playerImpulse * Config.OtherForceAmount);
        else if (!body.IsKinematic)
            body.AddImpulse(-playerImpulse * Config.OtherForceAmount);
    }

    private bool Pushes(Vector3 playerImpulse) => Config.UseImpactToOther && playerImpulse.LengthSquared() > 1e-10f;
}
