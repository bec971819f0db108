using System.Numerics;
using Korvane.Content.Triggers;
using Korvane.Game.Core.Player.Actions.MeleeCombat;
using Korvane.Game.Core.Player.Network;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.PlayerEffects;
using Korvane.LocalWorld.Players;
using Quillon;
using Quillon.Network;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Health;

/// <summary>Decides what comes of a blow. What the client claims about its strength doesn't count.</summary>
public sealed class HitKeeper(
    NetworkServer server, WorldPlayers players, Bodies bodies, BodyEffects effects, StreetLife street, Clock time)
    : INetworkHitterCommands, INetworkHitterRequests, IScopeStart
{
    private const float Reach = 5;
    private const double MinHitInterval = 0.5;

    private readonly MeleeCombatConfig _blows = new();
    private readonly Dictionary<(WorldPlayer Who, uint Whom), double> _lastHits = [];

    public void OnScopeStart() => players.Leaving += player =>
    {
        foreach (var pair in _lastHits.Keys.Where(pair => pair.Who == player).ToArray())
            _lastHits.Remove(pair);
    };

    public void CmdMeleeHit(NetworkHitter hitter, NetworkHitData hitData, ClientConnection sender) => Strike(sender.Player(), hitData);

    public void MeleeHit(NetworkHitter hitter, NetworkHitData hitData)
    {
        if (players.FindObject(hitter.NetId) is { } attacker)
            Strike(attacker, hitData);
    }

    private void Strike(WorldPlayer attacker, NetworkHitData hitData)
    {
        if (!server.Objects.TryGetValue(hitData.Receiver, out var victim) || victim == attacker.Object || !MayHit(attacker, victim))
            return;

        _lastHits[(attacker, victim.NetId)] = time.RealTime;
        var place = victim.Object.Transform.Position;
        var way = attacker.Position - place;
        var hit = new NetworkHitData(attacker.Object!.NetId, victim.NetId, EHitAction.Damage, EHitType.Melee, _blows.Damage,
            place + Vector3.UnitY, way == Vector3.Zero ? Vector3.UnitZ : Vector3.Normalize(way));
        if (players.FindObject(victim.NetId) is not { } player)
        {
            street.TryStrike(hit);
            return;
        }

        bodies.Hurt(player, hit);
        effects.Flinch(player, hit.Direction);
    }

    private bool MayHit(WorldPlayer attacker, NetworkObject victim)
    {
        var place = victim.Object.Transform.Position;
        return attacker.Get<PossibilitySyncData>().HasPossibility(EPossibility.MeleeCombat)
            && Vector3.Distance(attacker.Position, place) <= Reach
            && !SafeZones.Config.Contains(attacker.Position) && !SafeZones.Config.Contains(place)
            && time.RealTime >= _lastHits.GetValueOrDefault((attacker, victim.NetId), double.NegativeInfinity) + MinHitInterval;
    }
}
