using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.UI.RadialMenu;
using Quillon.Scopes;

namespace Korvane.Game.UI.Notification;

/// <summary>What comes of a button in the street or of an entry of the ring is told at once, not after older notices.</summary>
public sealed class PromptAnswers(GameNotificationService notices, TriggerInteractionService interactions, IRadialMenuPresenter ring) : IScopeStart, IDisposable
{
    public void OnScopeStart()
    {
        interactions.Pressed += notices.ExpectAnswer;
        ring.ButtonClicked += OnPicked;
    }

    public void Dispose()
    {
        interactions.Pressed -= notices.ExpectAnswer;
        ring.ButtonClicked -= OnPicked;
    }

    private void OnPicked(int entry) => notices.ExpectAnswer();
}
