using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Quillon.Scopes;

namespace Korvane.Game.Core.Triggers.TriggerPoint;

/// <summary>Tells the server which of its places the local player enters, or means with a press of the interaction key.</summary>
public sealed class TriggerPointService(ILocalPlayerProvider players, TriggerInteractionService interactions)
    : IScopeStart, IDisposable
{
    private ITriggersHandler? _entered; // null before the spawn

    public void OnScopeStart()
    {
        interactions.AddInteractionHandler<InteractionTriggerPointMarker>(EInteractionController.Player, Report);
        players.GetPlayerOnSpawned(player =>
        {
            _entered = player.LocalSystems.Get<ITriggerDetector>()!.GetHandler(typeof(TriggerPointMarker));
            _entered.Added += Report;
        });
    }

    public void Dispose()
    {
        _entered?.Added -= Report;
        interactions.RemoveInteractionHandler<InteractionTriggerPointMarker>(EInteractionController.Player, Report);
    }

    private static void Report(ITriggerMarker marker) => ((TriggerPointMarker)marker).TriggerPoint.CmdTriggered();
}
