/*
 * Swaps a link for a countdown after each click, and back when the time is up. Send starts the
 * countdown and raises the event; SetReadyState cancels it early, for a failed request or when the
 * item is disabled.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu.View.UpdatePassword;

/// <summary>Asks for another letter, at most once a minute.</summary>
public sealed class SendCodeItem : Panel
{
    private const int CooldownSeconds = 60;

    private readonly Button _button;
    private readonly Label _timer = new("_passwordResendWait") { Color = Palette.Dim, Visible = false };
    private CancellationTokenSource? _countdown;

    public SendCodeItem()
    {
        _button = MenuPieces.Link("_passwordResend", Send);
        Add(_button.At(Place.Center()));
        Add(_timer.At(Place.Center()));
        Height = 40;
    }

    public event Action? ClickSendCode;

    public void SetReadyState()
    {
        _countdown?.Cancel();
        Show(isReady: true);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        SetReadyState();
    }

    private void Send()
    {
        // The countdown must exist before the event: a handler that resets at once would otherwise
        // find nothing new to cancel, and the link would then stay hidden for the full minute.
        StartCooldown();
        ClickSendCode?.Invoke(); // may fail at once and make it ready again
    }

    private async void StartCooldown()
    {
        // Linked to the object's life, so the loop also ends with the object.
        _countdown = CancellationTokenSource.CreateLinkedTokenSource(Object.LifeToken);
        var token = _countdown.Token;
        Show(isReady: false);
        for (var seconds = CooldownSeconds; seconds > 0; seconds--)
        {
            // Minutes and seconds: 60 gives 01:00, 59 gives 00:59.
            _timer.SetKey("_passwordResendWait", $"{seconds / 60:D2}:{seconds % 60:D2}");
            // A cancelled wait leaves without touching the link, as SetReadyState has already
            // shown it.
            if (!await Host.Tasks.RealDelay(1, token).Quietly())
                return;
        }

        Show(isReady: true);
    }

    private void Show(bool isReady) => (_button.Visible, _timer.Visible) = (isReady, !isReady);
}
