using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Meta.ExitMarker;
using Korvane.LocalWorld.Players;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.ExitMarker;

/// <summary>Marks for a while where somebody has left, and when.</summary>
public sealed class ExitMarkerKeeper(NetworkServer server, WorldPlayers players, FrameTasks tasks) : IScopeStart
{
    private const double MarkedSeconds = 300;

    public void OnScopeStart() => players.Leaving += player =>
    {
        if (player.HasEntered)
            tasks.Detach(MarkAsync(player));
    };

    private async Task MarkAsync(WorldPlayer player)
    {
        var marker = server.Spawn((uint)ENetworkObject.ExitMarker, built =>
        {
            built.Object.Transform.Position = player.Position;
            built.Object.Get<NetworkExitMarker>().Server.Data = new ExitMarkerData(player.OrderedId, DateTime.UtcNow);
        });
        await tasks.Delay(MarkedSeconds);
        marker.Object.Destroy();
    }
}
