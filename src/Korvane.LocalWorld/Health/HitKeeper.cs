using System.Numerics;
using Korvane.Content.Triggers;
using Korvane.Game.Core.Player.Actions.MeleeCombat;
using Korvane.Game.Core.Player.Network;
using Korvane.LocalWorld.PlayerEffects;
using Korvane.LocalWorld.Players;
using Quillon;
using Quillon.Network;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Health;

/// <summary>Decides what comes of a blow. What the client claims about its strength doesn't count.</summary>
public sealed class HitKeeper(WorldPlayers players, Bodies bodies, BodyEffects effects, Clock time) : INetworkHitterCommands, IScopeStart
{
    private const float Reach = 5;
    private const double MinHitInterval = 0.5;

    private readonly MeleeCombatConfig _blows = new();
    private readonly Dictionary<(WorldPlayer Who, WorldPlayer Whom), double> _lastHits = [];

    public void OnScopeStart() => players.Leaving += player =>
    {
        foreach (var pair in _lastHits.Keys.Where(pair => pair.Who == player || pair.Whom == player).ToArray())
            _lastHits.Remove(pair);
    };

    public void CmdMeleeHit(NetworkHitter hitter, NetworkHitData hitData, ClientConnection sender)
    {
        var attacker = sender.Player();
        if (players.FindObject(hitData.Receiver) is not { } victim || victim == attacker || !MayHit(attacker, victim))
            return;

        _lastHits[(attacker, victim)] = time.RealTime;
        var way = attacker.Position - victim.Position;
        var direction = way == Vector3.Zero ? Vector3.UnitZ : Vector3.Normalize(way);
        bodies.Hurt(victim, new NetworkHitData(attacker.Object!.NetId, victim.Object!.NetId, EHitAction.Damage, EHitType.Melee,
            _blows.Damage, victim.Position + Vector3.UnitY, direction));
        effects.Flinch(victim, direction);
    }

    private bool MayHit(WorldPlayer attacker, WorldPlayer victim) =>
        attacker.Get<PossibilitySyncData>().HasPossibility(EPossibility.MeleeCombat)
        && Vector3.Distance(attacker.Position, victim.Position) <= Reach
        && !SafeZones.Config.Contains(attacker.Position) && !SafeZones.Config.Contains(victim.Position)
        && time.RealTime >= _lastHits.GetValueOrDefault((attacker, victim), double.NegativeInfinity) + MinHitInterval;
}
