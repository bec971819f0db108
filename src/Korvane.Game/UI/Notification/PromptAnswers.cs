using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.UI.RadialMenu;
using Quillon.Interface;
using Quillon.Scopes;

namespace Korvane.Game.UI.Notification;

/// <summary>What comes of a button in the street or on a screen, of an entry of the ring, or of what somebody has typed, is told at once, not after older notices.</summary>
public sealed class PromptAnswers(
    GameNotificationService notices, TriggerInteractionService interactions, IRadialMenuPresenter ring, InterfaceSystem screens) : IScopeStart, IDisposable
{
    public void OnScopeStart()
    {
        interactions.Pressed += notices.ExpectAnswer;
        ring.ButtonClicked += OnPicked;
        screens.ControlUsed += OnUsed;
        screens.Sent += notices.ExpectAnswer;
    }

    public void Dispose()
    {
        interactions.Pressed -= notices.ExpectAnswer;
        ring.ButtonClicked -= OnPicked;
        screens.ControlUsed -= OnUsed;
        screens.Sent -= notices.ExpectAnswer;
    }

    private void OnPicked(int entry) => notices.ExpectAnswer();

    private void OnUsed(Control control, PointerKind kind)
    {
        if (kind == PointerKind.Click)
            notices.ExpectAnswer();
    }
}
