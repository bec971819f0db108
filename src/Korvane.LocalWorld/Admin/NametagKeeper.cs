/*
 * Keeps one networked table of name tags, keyed by the network id of each person's object and
 * marked for admins as it is spawned on scope start. Update goes through players and residents
 * about once a second and writes what is new or changed. The Leaving events of both groups take
 * the entries out again.
 */
using Korvane.Game.Core.AdminNametags;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.LocalWorld.Health;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Inhabitants;
using Quillon;
using Quillon.Network;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Admin;

/// <summary>Tells staff, and nobody else, who everybody is.</summary>
public sealed class NametagKeeper(NetworkServer server, WorldPlayers players, Townsfolk townsfolk, Bodies bodies) : IScopeStart, IUpdate
{
    private const float SecondsBetweenLooks = 1;

    private NetworkAdminNametags _tags = null!; // stands from the start of the scope on
    private float _sinceLook;

    public void OnScopeStart()
    {
        _tags = server.Spawn((uint)NetworkedKind.NumberOf<NetworkAdminNametags>(),
            built => ((CustomTeamInterestManagement)server.Interest!).SetAdminGlobal(built, true)).Object.Get<NetworkAdminNametags>();
        players.Leaving += Forget;
        townsfolk.Leaving += Forget;
    }

    private void Forget(Person who)
    {
        // The key is the object's network id, so somebody without an object has nothing to look
        // up.
        if (who.Object is { } gone)
            _tags.Players.Remove(gone.NetId);
    }

    public void Update(float delta)
    {
        _sinceLook += delta;
        if (_sinceLook < SecondsBetweenLooks)
            return;

        // Starts from zero instead of carrying the rest over: after 1.4 seconds the next look
        // still waits a full second.
        _sinceLook = 0;
        foreach (var player in players.All)
        {
            if (player.Object is not { } seen)
                continue;

            var faction = player.Get<NetworkFractionProvider>().Fraction;
            var data = new AdminNametagData(player.Nickname, faction.HasFraction, faction.NameKey, (int)faction.Rank, bodies.ArmorOf(player).Share);
            // Comparing first means that an unchanged tag isn't written again at each look.
            if (!_tags.Players.TryGetValue(seen.NetId, out var known) || known != data)
                _tags.Players[seen.NetId] = data;
        }

        foreach (var resident in townsfolk.All)
        {
            // A resident's tag is written once and not compared later, as it holds nothing but the
            // nickname.
            if (resident.Object is { } seen && !_tags.Players.ContainsKey(seen.NetId))
                _tags.Players[seen.NetId] = new(resident.Nickname, false, null, 0, 0);
        }
    }
}
