using System.Diagnostics;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Input;
using Quillon.Interface;

namespace Korvane.Game.Infrastructure.LoaderView;

public sealed class LoaderViewService(IInputService input, SceneManager scenes, ProjectConfig<LoaderViewServiceConfig> config)
    : ILoaderViewService
{
    /// <summary>So begins the line of the log that tells who asked.</summary>
    public const string NoAnswer = "No answer came to what was asked here:";

    private static readonly Type[] BlockedInputMaps = [typeof(IPlayerInputMap), typeof(IVehicleInputMap), typeof(ISharedInputMap)];

    private LoaderView? _loaderView; // null while hidden, like the timer
    private Timer.Timer? _timer;
    private StackTrace? _request; // whose answer is awaited; null where faults don't throw, since it costs time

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
        _request = Host.Current.Options.ThrowOnFault ? new StackTrace(fNeedFileInfo: true) : null;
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
        if (_request is not null)
            Log.Warning(string.Join(Environment.NewLine, [NoAnswer, .. CallersIn(_request).Take(3)]));
        GaveUp?.Invoke();
    }

    /// <summary>Without this class and the platform, the nearest first.</summary>
    private static IEnumerable<string> CallersIn(StackTrace request) => request.ToString().Split(Environment.NewLine)
        .Where(static line => line.Contains(nameof(Korvane), StringComparison.Ordinal) && !line.Contains(nameof(LoaderViewService), StringComparison.Ordinal));
}
