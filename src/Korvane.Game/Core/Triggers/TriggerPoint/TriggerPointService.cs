using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Quillon.Scopes;

namespace Korvane.Game.Core.Triggers.TriggerPoint;

/// <summary>Tells the server which of its places the local player enters, or means with a press of the interaction key.</summary>
public sealed class TriggerPointService(Own<ITriggerDetector> detector, TriggerInteractionService interactions)
    : IScopeStart, IDisposable
{
    public void OnScopeStart()
    {
        interactions.AddInteractionHandler<InteractionTriggerPointMarker>(EInteractionController.Player, Report);
        detector.Follow(near => near.GetHandler(typeof(TriggerPointMarker)).Added += Report, near => near.GetHandler(typeof(TriggerPointMarker)).Added -= Report);
    }

    public void Dispose() => interactions.RemoveInteractionHandler<InteractionTriggerPointMarker>(EInteractionController.Player, Report);

    private static void Report(ITriggerMarker marker) => ((TriggerPointMarker)marker).TriggerPoint.CmdTriggered();
}
