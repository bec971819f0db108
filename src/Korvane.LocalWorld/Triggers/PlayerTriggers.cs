/*
 * Holds triggers under player and id, together with what happens on entering. Add stores one and
 * tells that player's client; the client reports back through CmdTriggered, and ArrivalCheck has
 * to find the player there before the action runs. A trigger stays after it has fired, until
 * Remove is called or the player leaves.
 */
using Korvane.Game.Core.Triggers;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon.Network;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Triggers;

/// <summary>Triggers that exist for one player only, such as the next stop of a delivery.</summary>
public sealed class PlayerTriggers(WorldPlayers players, ArrivalCheck arrivals) : INetworkTriggerPointDetectorCommands, IScopeStart
{
    private readonly Dictionary<(WorldPlayer, string), (TriggerNetworkData Data, Action Entered)> _triggers = [];

    public void OnScopeStart() => players.Leaving += player =>
    {
        foreach (var key in _triggers.Keys.Where(key => key.Item1 == player).ToArray())
            _triggers.Remove(key);
    };

    public void Add(WorldPlayer player, TriggerNetworkData data, Action entered)
    {
        // The same id replaces the earlier trigger of that player, action included.
        _triggers[(player, data.Id)] = (data, entered);
        player.Get<NetworkTriggerPointDetector>().Server.TargetAddLocalTrigger(data);
    }

    public void Remove(WorldPlayer player, string id)
    {
        if (_triggers.Remove((player, id)))
            player.Get<NetworkTriggerPointDetector>().Server.TargetRemoveLocalTrigger(id);
    }

    public void CmdTriggered(NetworkTriggerPointDetector detector, string triggerId, ClientConnection sender)
    {
        var player = sender.Player();
        if (!_triggers.TryGetValue((player, triggerId), out var trigger))
            return;

        arrivals.Confirm(player, trigger.Data.Position, trigger.Data.Radius + Game.Constants.Validation.TriggerRadiusTolerance, () =>
        {
            // Confirm may answer a moment later. If the trigger was removed by then, the lookup
            // gives the default, which does not match either.
            if (_triggers.GetValueOrDefault((player, triggerId)) == trigger) // else another has taken its place meanwhile
                trigger.Entered();
        });
    }
}
