/*
 * Tests one screen point at a fixed interval and reports the parts of type T found on the widgets
 * there. Enable starts a loop that lasts until Disable cancels its token; Cast takes a single look
 * apart from that loop.
 */
using Quillon.Interface;

namespace Korvane.Game.UI.Gestures;

/// <summary>For maps that are read by what lies under their middle.</summary>
/// <param name="rayFrequency">Seconds of game time between two looks.</param>
public sealed class EventSystemRayCaster<T>(InterfaceSystem screens, Host host, Vector2 rayPosition, float rayFrequency)
    : IEventSystemRayCaster<T> where T : class
{
    private readonly List<Widget> _hits = [];
    private readonly List<T> _found = [];
    private Vector2 _rayPosition = rayPosition;
    private CancellationTokenSource? _running; // null while it rests

    public event Action<IReadOnlyList<T>, Vector2>? IndicatorsDetected;
    public event Action? IndicatorsLost;

    public void SetRayPosition(Vector2 position) => _rayPosition = position;

    public void Enable()
    {
        // Ends a loop that may still run, so that two never report side by side.
        Disable();
        _running = new CancellationTokenSource();
        RunAsync(_running.Token).Forget();
    }

    public void Disable()
    {
        _running?.Cancel();
        _running = null;
    }

    public IReadOnlyList<T> Cast(out Vector2 position)
    {
        // A list of its own, since the loop refills _found at each look; the caller may keep this
        // one.
        var found = new List<T>();
        Look(found);
        position = _rayPosition;
        return found;
    }

    private async Task RunAsync(CancellationToken token)
    {
        // Local to one run: after a restart, IndicatorsLost waits until this run has found
        // something.
        var hasFound = false;
        do
        {
            Look(_found);
            if (_found.Count > 0)
                IndicatorsDetected?.Invoke(_found, _rayPosition);
            else if (hasFound)
                IndicatorsLost?.Invoke();
            hasFound = _found.Count > 0;
        }
        while (await host.Tasks.Delay(rayFrequency, token).Quietly());
    }

    private void Look(List<T> found)
    {
        // Both lists are reused and must be emptied first, or old hits would be reported again.
        _hits.Clear();
        found.Clear();
        screens.HitTestAll(_rayPosition, _hits);
        foreach (var widget in _hits)
        {
            if (widget.Object.Find<T>() is { } part)
                found.Add(part);
        }
    }
}
