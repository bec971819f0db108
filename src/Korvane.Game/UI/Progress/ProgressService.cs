using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.UI.Progress;

/// <summary>A bar for work that takes a known time. It follows game time, so it rests while the game is paused.</summary>
public sealed class ProgressService(IViewService views)
    : Presenter<ProgressView>(views.GetViewProvider<ProgressViewProvider>()), IUpdate
{
    private float _seconds, _passed;
    private string _textKey = "";

    /// <summary>Begins anew when a bar is running.</summary>
    public void Show(float seconds, string textKey)
    {
        (_seconds, _textKey, _passed) = (seconds, textKey, 0);
        if (View is { } view)
            Attach(view);
        Screen.Show();
    }

    public void Hide() => Screen.Hide();

    public void Update(float delta)
    {
        if (!Screen.IsReady)
            return;

        _passed += delta;
        View!.Fill(_passed, _seconds);
        if (_passed >= _seconds)
            Screen.Hide();
    }

    protected override void Attach(ProgressView view)
    {
        _passed = 0;
        view.Initialize(_textKey);
        view.Fill(0, _seconds);
    }

    protected override void Detach(ProgressView view) { }
}
