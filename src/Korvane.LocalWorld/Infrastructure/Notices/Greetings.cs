/*
 * Subscribes to the players' Entered event at scope start and sends the welcome alert once,
 * remembering it by a flag in the player's own state.
 */
using Korvane.Content.Delivery;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Infrastructure.Notices;

/// <summary>Welcomes those who see the city for the first time.</summary>
public sealed class Greetings(WorldPlayers players) : IScopeStart
{
    public void OnScopeStart() => players.Entered += static player =>
    {
        var greeted = player.State.Get<Greeted>();
        if (greeted.IsDone)
            return;

        // Later entries with this same state return above.
        greeted.IsDone = true;
        player.Alert(Alerts.Welcome);
    };

    private sealed class Greeted
    {
        public bool IsDone { get; set; }
    }
}
