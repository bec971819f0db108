using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Input;
using Quillon.Interface;

namespace Korvane.Game.Infrastructure.LoaderView;

public sealed class LoaderViewService(IInputService input, SceneManager scenes, ProjectConfig<LoaderViewServiceConfig> config)
    : ILoaderViewService
{
    private static readonly Type[] BlockedInputMaps = [typeof(IPlayerInputMap), typeof(IVehicleInputMap), typeof(ISharedInputMap)];

    private LoaderView? _loaderView; // null while hidden, like the timer
    private Timer.Timer? _timer;

    /// <summary>No answer came in time.</summary>
    public event Action? GaveUp;

    public void Show() => Show(config.Value.AutoDisableTime);

    public void Show(float autoDisableTime)
    {
        if (_loaderView is not null)
            return;

        _loaderView = new LoaderView(config.Value.FadeDuration);
        scenes.Persistent.Add(_loaderView);
        input.AddInputBlock(this, BlockedInputMaps);
        _timer = new Timer.Timer(autoDisableTime);
        _timer.Elapsed += GiveUp;
        _timer.Start();
    }

    public void Hide()
    {
        _timer?.Stop();
        _timer = null;
        _loaderView?.HideAndDestroy();
        _loaderView = null;
        input.RemoveInputBlock(this);
    }

    private void GiveUp()
    {
        Hide();
        GaveUp?.Invoke();
    }
}
