using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.WorldGrid;
using Quillon.Maths;
using Quillon.Network;
using Quillon.Physics;

namespace Korvane.Game.Core.Player.Network;

/// <summary>Shows a player where their own machine has them, and puts them elsewhere when the server says so.</summary>
public sealed class TrackedNetworkTransform : ExtrapolatingNetworkTransform
{
    public TrackedNetworkTransform() => SyncDirection = Quillon.Network.SyncDirection.ClientToServer;

    /// <summary>Right before the player is put elsewhere, and right after.</summary>
    public event Action? Teleporting;

    public event Action? Teleported;

    /// <summary>On a server: whether to believe the place that the player's machine tells. Null believes all.</summary>
    public Func<Vector3, bool>? Judge { get; set; }

    private NetworkPlayerBehaviour Player => field ??= Object.Get<NetworkPlayerBehaviour>();

    public void Teleport(Vector3 position, Vector3 degrees) => OnTeleport(position, Rotations.FromEuler(degrees));

    protected override void OnClientToServerSync(TransformSyncData syncData)
    {
        var newest = ServerSnapshots.Count > 0 ? ServerSnapshots.Newest : new TransformSnapshot(0, 0, Target.Position, Target.Rotation, Target.LocalScale);
        if (Judge is null || syncData.IsFinite && Judge(syncData.ApplyTo(newest).Position))
            base.OnClientToServerSync(syncData);
    }

    protected override void OnTeleport(Vector3 destination, Quaternion rotation)
    {
        Teleporting?.Invoke();
        base.OnTeleport(WorldGridUtils.ClampToWorld(destination), rotation);
        Teleported?.Invoke();
    }

    /// <summary>Whoever is about to land when their line falls silent comes down on the ground, not in it, and no swimmer goes under.</summary>
    protected override Vector3 EndOf(Vector3 newest, Vector3 guess)
    {
        if (Player is { HasBody: true, SyncClientData.IsSwimming: true })
            return guess with { Y = MathF.Max(guess.Y, MathF.Min(newest.Y, Player.Ragdoll.SwimmingHeight)) };

        const float Step = 0.3f; // metres: the newest place may be on the ground already
        var fall = newest.Y - guess.Y;
        return fall > 0.05f && Host.TryGet<PhysicsWorld>(out var physics)
            && physics.Ray(guess with { Y = newest.Y + Step }, -Vector3.UnitY, out var ground, fall + Step, LayerMask.World)
                ? ground.Point
                : guess;
    }

    protected override void Apply(TransformSnapshot interpolated, TransformSnapshot endGoal) =>
        base.Apply(IsClient ? interpolated with { Position = WorldGridUtils.ClampToWorld(interpolated.Position) } : interpolated, endGoal);
}
