using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.UI.Map.MapPresenters;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.UI.Map;

/// <summary>Has the player pick a place on the big map, for whoever wants to know one.</summary>
public sealed class SetMapPointService(
    IViewService views, MapPresenter maps, INotificationService notices, GameConfig<SetMapPointServiceConfig> config)
{
    private readonly MapViewProvider _map = views.GetViewProvider<MapViewProvider>();
    private Action<bool, Vector3>? _pointSetCallback; // null while nobody asks
    private bool _isViewMine; // opened for this question

    public bool IsAsking => _pointSetCallback is not null;

    /// <summary>
    /// Answers once: true and the place of the next double click, or false when the player leaves the map or somebody else
    /// asks. Behind a window, such as the phone, the question waits. A place on open ground has the height 0.
    /// </summary>
    public void RequestSetPoint(Action<bool, Vector3> callback)
    {
        Cancel();
        (_pointSetCallback, _isViewMine) = (callback, !_map.IsReady);
        maps.Open<MapViewProvider>();
        notices.AddNotification(config.Value.SetPoint);
    }

    public void Cancel() => Answer(false, default);

    /// <summary>Whoever asked no longer wants to know: no answer comes, and the map goes if it was opened for the question.</summary>
    public void Withdraw(Action<bool, Vector3> callback)
    {
        if (_pointSetCallback != callback)
            return;

        _pointSetCallback = null;
        if (_isViewMine)
            maps.Close();
    }

    /// <summary>False when nobody has asked, so that the place is the player's own affair.</summary>
    public bool TrySetPoint(Vector3 place)
    {
        if (_pointSetCallback is null)
            return false;

        Answer(true, place);
        if (_isViewMine && _pointSetCallback is null)
            maps.Close();
        return true;
    }

    private void Answer(bool isPicked, Vector3 place)
    {
        var callback = _pointSetCallback;
        _pointSetCallback = null;
        callback?.Invoke(isPicked, place);
    }
}

public sealed record SetMapPointServiceConfig
{
    public NotificationConfig SetPoint { get; init; } = new();
}
