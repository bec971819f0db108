using Korvane.Game.UI.ViewService;

namespace Korvane.Game.UI.ColorPicker;

/// <summary>
/// Lets the player pick a colour. Each pick ends with one call of its "onApply": with the new colour, or with the one it
/// began with when the player left or another pick came between.
/// </summary>
public sealed class ColorPickerService(IViewService views)
    : Presenter<ColorPickerView>(views.GetViewProvider<ColorPickerViewProvider>())
{
    private readonly CancellationTokenSource _end = new();
    private Action<Color>? _onApply; // null while nothing is being picked, like the next one
    private Action<Color>? _onChanged;
    private Color _defaultColor;

    /// <summary>Makes the screen in advance, so that it opens at once.</summary>
    public void WarmUp() => Screen.PreloadView(_end.Token).Forget();

    /// <param name="onChanged">Hears of each colour on the way, for a preview.</param>
    public void Start(Color defaultColor, Action<Color> onApply, Action<Color> onChanged)
    {
        _onChanged?.Invoke(_defaultColor);
        _onApply?.Invoke(_defaultColor);
        (_defaultColor, _onApply, _onChanged) = (defaultColor, onApply, onChanged);
        Screen.Show();
    }

    /// <summary>Ends it without an answer.</summary>
    public void Stop()
    {
        (_onApply, _onChanged) = (null, null);
        Screen.Hide();
    }

    public override void Dispose()
    {
        _end.Cancel();
        base.Dispose();
    }

    protected override void Attach(ColorPickerView view)
    {
        view.Initialize(_defaultColor, ColorLimits.Default);
        view.Changed += OnChanged;
        view.ApplyClicked += OnApplyClicked;
        view.ExitClicked += OnExitClicked;
    }

    protected override void Detach(ColorPickerView view)
    {
        view.Changed -= OnChanged;
        view.ApplyClicked -= OnApplyClicked;
        view.ExitClicked -= OnExitClicked;
    }

    private void OnChanged(Color color) => _onChanged?.Invoke(color);

    private void OnApplyClicked(Color color)
    {
        var apply = _onApply;
        Stop(); // first, since the answer may begin the next pick
        apply?.Invoke(color);
    }

    private void OnExitClicked() => OnApplyClicked(_defaultColor);
}
