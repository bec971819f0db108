using System.Numerics;
using Korvane.Content.Triggers;
using Korvane.Game.Core.Furniture;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Health;
using Korvane.LocalWorld.Notices;
using Korvane.LocalWorld.Players;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Furniture;

/// <summary>Keeps who lies in which bed. Sleep in the sea wind heals.</summary>
public sealed class BedKeeper(WorldPlayers players, Bodies bodies, FrameTasks tasks)
    : INetworkLyingOnFurnitureProviderCommands, IScopeStart, IDisposable
{
    private const float Reach = 4; // metres
    private const double HealSeconds = 2;
    private const int HealAmount = 2;

    private readonly Dictionary<WorldPlayer, uint> _beds = [];
    private readonly CancellationTokenSource _end = new();

    public void OnScopeStart()
    {
        players.Leaving += player => _beds.Remove(player);
        tasks.Every(HealSeconds, () =>
        {
            foreach (var player in _beds.Keys)
                bodies.Heal(player, HealAmount);
        }, _end.Token);
    }

    /// <summary>The second press gets up again.</summary>
    public void CmdRequestInteract(NetworkLyingOnFurnitureProvider provider, uint bedId, ClientConnection sender)
    {
        var player = sender.Player();
        if (_beds.ContainsKey(player))
        {
            provider.Server.TargetStandUp();
            return;
        }

        var isNear = HospitalBeds.Config.FurnitureList.TryGetZoneById(bedId, out var bed)
            && Vector3.Distance(bed.Point.Position, player.Position) <= Reach;
        if (isNear && !_beds.ContainsValue(bedId))
        {
            _beds.Add(player, bedId);
            provider.Server.TargetLieDown();
            return;
        }

        provider.Server.TargetBreakInteraction();
        if (isNear)
            player.Notify(ENotificationType.Warning, "_bedTaken");
    }

    public void CmdBreakInteraction(NetworkLyingOnFurnitureProvider provider, ClientConnection sender) => _beds.Remove(sender.Player());

    public void Dispose() => _end.Cancel();
}
