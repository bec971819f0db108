/*
 * Turns the attack events of the melee animation into hit reports. BeginAttack forgets whom the
 * last blow struck; the hand events then choose the prop slot that strikes, and while a hand is
 * set each BatchedUpdate searches a sphere around it. A networked object that isn't behind a wall
 * is noted and, if it can be hit and no safe zone blocks it, sent through the hitter. AttackEnded
 * or EndAttack clears the hand, which ends the search.
 */
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Extensions;
using Quillon.Network;
using Quillon.Physics;
using AnimationState = Korvane.Game.Core.Player.States.MeleeCombatState;

namespace Korvane.Game.Core.Player.Actions.MeleeCombat;

/// <summary>Finds out whom the striking hand meets, and reports each of them once in a blow.</summary>
public sealed class MeleeCombatAction
{
    private readonly MeleeCombatConfig _config;
    private readonly IPlayer _player;
    private readonly PhysicsWorld _world;
    private readonly INetworkHealth? _health;
    private readonly INetworkHitter? _hitter;
    private readonly Collider[] _found;
    private readonly List<uint> _struck;
    private Transform? _hand; // null unless it strikes
    private Vector3 _attackStart;

    public MeleeCombatAction(AnimationState animation, IPlayer player, PhysicsWorld world)
    {
        (_config, _player, _world) = (animation.MeleeCombatConfig, player, world);
        _health = player.NetworkSystems.Get<INetworkHealth>();
        _hitter = player.NetworkSystems.Get<INetworkHitter>();
        _found = new Collider[_config.MaxDetectableTargets];
        _struck = new List<uint>(_config.MaxDetectableTargets);

        var slots = player.Transform.Object.Get<PlayerPropSlots>().Slots;
        animation.RightHandAttackStarted += () => Strike(slots[EPropSlot.RightHand]);
        animation.LeftHandAttackStarted += () => Strike(slots[EPropSlot.LeftHand]);
        animation.AttackEnded += EndAttack;
    }

    /// <summary>
    /// Asked in each update, so a blow stops counting once the player is knocked or out of health.
    /// Without a health system it is false.
    /// </summary>
    private bool CanHit => _player.Possibility.HasPossibility(EPossibility.MeleeCombat)
        && !_player.SyncDataFromServer.IsKnocked && _health is { CurrentHealth: > 0 };

    public void BeginAttack()
    {
        EndAttack();
        _struck.Clear();
    }

    public void EndAttack() => _hand = null;

    public void BatchedUpdate()
    {
        if (_hand is null || !CanHit)
            return;

        var filter = new QueryFilter(_config.TargetLayers) { Ignore = _player.Transform.Object };
        var count = _world.OverlapSphere(_hand.Position, _config.AttackRadius, _found, filter);
        // The array is reused: entries from count on may be left over from an earlier search.
        foreach (var collider in _found.AsSpan(0, count))
        {
            // Somebody behind a wall isn't noted, and can still be struck later in the same blow.
            if (collider.Object.FindInParent<NetworkObject>() is { } met && !_struck.Contains(met.NetId) && !IsBehindWall(collider))
                Hit(met, collider);
        }
    }

    private void Strike(Transform hand) => (_hand, _attackStart) = (hand, hand.Position);

    private bool IsBehindWall(Collider collider)
    {
        var place = collider.Transform.Position;
        return _world.Ray(place.AddY(_config.WallCastYOffset), _player.Position - place, out _, _config.WallCastDistance, _config.BlockableLayer);
    }

    private void Hit(NetworkObject met, Collider collider)
    {
        // Noted before the checks below, so that an object they turn down isn't tried again in
        // this blow.
        _struck.Add(met.NetId);
        if (_hitter is null || met.Object.FindInChildren<IHitable>() is null || _hitter.TryBlockBySafeZone(met.NetId))
            return;

        // Points from the target to the striker. Normalising a zero vector would give NaN, so a
        // way of no more than 0.00001 m is sent as zero.
        var way = _player.Position - collider.Transform.Position;
        _hitter.SendMeleeHit(new NetworkHitData(_player.NetworkIdentity.NetId, met.NetId, _config.HitAction, EHitType.Melee,
            _config.Damage, collider.ClosestPoint(_attackStart), way.Length() > 1e-5f ? Vector3.Normalize(way) : Vector3.Zero));
    }
}
