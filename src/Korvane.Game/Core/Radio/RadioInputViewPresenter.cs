/*
 * Opens the radio panel from a button in the view or from a key, and hands the panel's canvas to
 * the radio once it is ready. Button and key are bound only while the view is attached, the
 * panel's events from scope start to disposal. However the radio is asked to close, the way leads
 * through the panel's Hide, and its Hiding event then drops the canvas.
 */
using Korvane.Game.UI;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Input;

namespace Korvane.Game.Core.Radio;

/// <summary>The button and the key that open the radio. It closes when the player leaves the seat.</summary>
public sealed class RadioInputViewPresenter(IViewService views, RadioController radio, InputSystem input, ScreenKeys keys)
    : Presenter<RadioInputView>(views.GetViewProvider<RadioInputViewProvider>())
{
    private readonly RadioViewProvider _panel = views.GetViewProvider<RadioViewProvider>();
    private readonly InputAction _key = input.Find("Shared/Radio");
    private RadioCanvasController? _canvas; // null while the radio is closed

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        _panel.Ready += OnPanelReady;
        _panel.Hiding += OnPanelHiding;
        keys.Opening += _panel.Hide;
    }

    public override void Dispose()
    {
        _panel.Ready -= OnPanelReady;
        _panel.Hiding -= OnPanelHiding;
        keys.Opening -= _panel.Hide;
        // The handler has just been unsubscribed, so it is called by hand. Otherwise a canvas that
        // is still open would keep its CloseEnded subscription.
        OnPanelHiding();
        base.Dispose();
    }

    protected override void Attach(RadioInputView view)
    {
        view.ButtonClicked += Open;
        _key.Performed += OnKey;
    }

    protected override void Detach(RadioInputView view)
    {
        view.ButtonClicked -= Open;
        _key.Performed -= OnKey;
        _panel.Hide();
    }

    private void OnKey(InputEvent press) => Open();

    private void Open()
    {
        keys.MakeRoom();
        _panel.Show();
    }

    private void OnPanelReady()
    {
        _canvas = _panel.View!.CanvasController;
        radio.InitializeCanvas(_canvas);
        _canvas.Open();
        _canvas.CloseEnded += _panel.Hide;
    }

    private void OnPanelHiding()
    {
        _canvas?.CloseEnded -= _panel.Hide;
        _canvas = null;
    }
}
