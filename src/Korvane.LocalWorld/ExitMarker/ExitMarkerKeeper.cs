/*
 * Spawns a marker where an entered player leaves, and destroys it after five minutes or once that
 * character enters again. Both ways end in Remove, which does nothing if the marker is already
 * gone. The dictionary holds the latest marker of each character.
 */
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Meta.ExitMarker;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.ExitMarker;

/// <summary>Marks where somebody has left, and when, for a while or until they are back.</summary>
public sealed class ExitMarkerKeeper(NetworkServer server, WorldPlayers players, FrameTasks tasks, Clock time) : IScopeStart
{
    private const double MarkedSeconds = 300;

    private readonly Dictionary<uint, NetworkObject> _markers = []; // by character

    public void OnScopeStart()
    {
        players.Leaving += player =>
        {
            if (player.HasEntered)
                tasks.Detach(MarkAsync(player));
        };
        players.Entered += player => Remove(player.CharacterId);
    }

    private async Task MarkAsync(WorldPlayer player)
    {
        var marker = _markers[player.CharacterId] = server.Spawn((uint)ENetworkObject.ExitMarker, built =>
        {
            built.Object.Transform.Position = player.TookOff ?? player.Position; // or it would tell whom somebody of the staff has watched unseen
            built.Object.Get<NetworkExitMarker>().Server.Data = new ExitMarkerData(player.OrderedId, time.UtcNow);
        });
        await tasks.Delay(MarkedSeconds);
        // Somebody may return and leave again within the 300 seconds. The entry then holds a newer
        // marker with a delay of its own, which this older one must not cut short.
        if (_markers.GetValueOrDefault(player.CharacterId) == marker)
            Remove(player.CharacterId);
    }

    private void Remove(uint characterId)
    {
        if (_markers.Remove(characterId, out var marker))
            marker.Object.Destroy();
    }
}
