using System.Numerics;
using Quillon;
using Quillon.Interface;

namespace Korvane.Game.UI.Gestures;

/// <summary>Looks again and again which widgets of a kind lie under one point of the screen, such as the middle of a map.</summary>
/// <param name="rayFrequency">Seconds of game time between two looks.</param>
public sealed class EventSystemRayCaster<T>(InterfaceSystem screens, Host host, Vector2 rayPosition, float rayFrequency) where T : class
{
    private readonly List<Widget> _hits = [];
    private readonly List<T> _found = [];
    private Vector2 _rayPosition = rayPosition;
    private CancellationTokenSource? _running; // null while it rests

    /// <summary>At each look that finds some. The list is emptied afterwards: copy what you keep.</summary>
    public event Action<IReadOnlyList<T>, Vector2>? IndicatorsDetected;

    /// <summary>Once, when the last one has gone.</summary>
    public event Action? IndicatorsLost;

    public void SetRayPosition(Vector2 position) => _rayPosition = position;

    public void Enable()
    {
        Disable();
        _running = new CancellationTokenSource();
        RunAsync(_running.Token).Forget();
    }

    public void Disable()
    {
        _running?.Cancel();
        _running = null;
    }

    /// <summary>One look, now.</summary>
    public IReadOnlyList<T> Cast(out Vector2 position)
    {
        Look();
        position = _rayPosition;
        return [.. _found];
    }

    private async Task RunAsync(CancellationToken token)
    {
        var hasFound = false;
        do
        {
            Look();
            if (_found.Count > 0)
                IndicatorsDetected?.Invoke(_found, _rayPosition);
            else if (hasFound)
                IndicatorsLost?.Invoke();
            hasFound = _found.Count > 0;
        }
        while (await host.Tasks.Delay(rayFrequency, token).Quietly());
    }

    private void Look()
    {
        _hits.Clear();
        _found.Clear();
        screens.HitTestAll(_rayPosition, _hits);
        foreach (var widget in _hits)
        {
            if (widget.Object.Find<T>() is { } found)
                _found.Add(found);
        }
    }
}
