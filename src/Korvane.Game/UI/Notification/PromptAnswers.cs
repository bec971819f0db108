using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.UI.RadialMenu;
using Quillon.Interface;
using Quillon.Scopes;

namespace Korvane.Game.UI.Notification;

/// <summary>
/// What comes of a button in the street or on a screen, of an entry of the ring, or of what somebody has typed, is told at once, not after
/// older notices. A question that comes of the street's button or the ring can be answered at once, too.
/// </summary>
public sealed class PromptAnswers(
    GameNotificationService notices, TriggerInteractionService interactions, IRadialMenuPresenter ring, InterfaceSystem screens) : IScopeStart, IDisposable
{
    public void OnScopeStart()
    {
        interactions.Pressed += OnAsked;
        ring.ButtonClicked += OnPicked;
        screens.ControlUsed += OnUsed;
        screens.Sent += notices.ExpectAnswer;
    }

    public void Dispose()
    {
        interactions.Pressed -= OnAsked;
        ring.ButtonClicked -= OnPicked;
        screens.ControlUsed -= OnUsed;
        screens.Sent -= notices.ExpectAnswer;
    }

    private void OnAsked()
    {
        notices.ExpectAnswer();
        screens.ExpectQuestion();
    }

    private void OnPicked(int entry) => OnAsked();

    private void OnUsed(Control control, PointerKind kind)
    {
        if (kind == PointerKind.Click)
            notices.ExpectAnswer();
    }
}
