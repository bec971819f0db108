/*
 * Joins the handlers of several marker classes for a caller who cares about them as a group. Any
 * change in one of them is passed on without saying which marker came or went; the listener then
 * asks for the map, which is filled afresh from the handlers' present lists.
 */
namespace Korvane.Game.Core.Triggers.TriggerDetection;

/// <summary>Several classes of markers as one list.</summary>
public interface ITriggerGroupHandler : IDisposable
{
    event Action? DetectedChanged;

    /// <summary>Class by class, each in the order of detection. The next call fills the same map again.</summary>
    OrderedDictionary<Transform, ITriggerMarker> GetDetectedTriggersMap();
}

public sealed class TriggersGroupHandler : ITriggerGroupHandler
{
    private readonly IReadOnlyList<ITriggersHandler> _handlers;
    private readonly OrderedDictionary<Transform, ITriggerMarker> _map = [];

    public TriggersGroupHandler(IReadOnlyList<ITriggersHandler> handlers)
    {
        _handlers = handlers;
        foreach (var handler in handlers)
            handler.Changed += OnChanged;
    }

    public event Action? DetectedChanged;

    public OrderedDictionary<Transform, ITriggerMarker> GetDetectedTriggersMap()
    {
        _map.Clear();
        for (var i = 0; i < _handlers.Count; i++)
        {
            var detected = _handlers[i].DetectedTriggers;
            for (var j = 0; j < detected.Count; j++)
                _map[detected[j].Transform] = detected[j];
        }

        return _map;
    }

    /// <summary>
    /// The handlers aren't the group's own and may outlive it; unless it lets go here, they keep
    /// calling it.
    /// </summary>
    public void Dispose()
    {
        foreach (var handler in _handlers)
            handler.Changed -= OnChanged;
    }

    private void OnChanged() => DetectedChanged?.Invoke();
}
