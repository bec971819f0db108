using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Input;
using Quillon;
using Quillon.Interface;

namespace Korvane.Game.Infrastructure.LoaderView;

public sealed class LoaderViewService : ILoaderViewService
{
    private static readonly Type[] BlockedInputMaps = [typeof(IPlayerInputMap), typeof(IVehicleInputMap), typeof(ISharedInputMap)];

    private readonly IInputService _inputService;
    private readonly SceneManager _scenes;
    private LoaderViewServiceConfig _config = new();
    private LoaderView? _loaderView; // null while hidden, like the timer
    private Timer.Timer? _timer;

    public LoaderViewService(IInputService input, SceneManager scenes, IConfigService configs)
    {
        (_inputService, _scenes) = (input, scenes);
        configs.GetOnProjectScopeLoaded<LoaderViewServiceConfig>(config => _config = config);
    }

    /// <summary>No answer came in time.</summary>
    public event Action? GaveUp;

    public void Show() => Show(_config.AutoDisableTime);

    public void Show(float autoDisableTime)
    {
        if (_loaderView is not null)
            return;

        _loaderView = new LoaderView(_config.FadeDuration);
        _scenes.Persistent.Add(_loaderView);
        _inputService.AddInputBlock(this, BlockedInputMaps);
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
        _inputService.RemoveInputBlock(this);
    }

    private void GiveUp()
    {
        Hide();
        GaveUp?.Invoke();
    }
}
