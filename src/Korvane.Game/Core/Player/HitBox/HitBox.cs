using Quillon.Network;
using Quillon.Physics;

namespace Korvane.Game.Core.Player.HitBox;

/// <summary>A part of a body that shots can meet.</summary>
public interface IHitBox
{
    uint NetId { get; }
    float DamageMultiplier { get; }
}

/// <inheritdoc cref="IHitBox"/>
public sealed class HitBox : Component, IHitBox
{
    public required Collider Collider { get; init; }
    public float DamageMultiplier { get; init; } = 1;
    public NetworkObject NetworkIdentity => field ??= Object.FindInParent<NetworkObject>()!;
    public uint NetId => NetworkIdentity.NetId;
}
