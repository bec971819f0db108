/*
 * Keeps the present markers of one class and tells listeners when one comes or goes. The detector
 * decides when to add and remove; the list changes first and the events follow, so whoever is
 * called already reads the new state.
 */
namespace Korvane.Game.Core.Triggers.TriggerDetection;

/// <summary>The detected markers of one exact class, in the order of their coming.</summary>
public interface ITriggersHandler
{
    IReadOnlyList<ITriggerMarker> DetectedTriggers { get; }
    int DetectedCount { get; }

    /// <summary>Comes before the other two.</summary>
    event Action? Changed;

    event Action<ITriggerMarker>? Added;
    event Action<ITriggerMarker>? Removed;

    void AddTrigger(ITriggerMarker marker);
    void RemoveTrigger(ITriggerMarker marker);
    bool Contains(ITriggerMarker marker);
}

public sealed class TriggersHandler : ITriggersHandler
{
    private readonly List<ITriggerMarker> _detected = [];

    /// <summary>
    /// The live list, not a copy: a foreach over it throws if a marker comes or goes meanwhile.
    /// </summary>
    public IReadOnlyList<ITriggerMarker> DetectedTriggers => _detected;
    public int DetectedCount => _detected.Count;

    public event Action? Changed;
    public event Action<ITriggerMarker>? Added;
    public event Action<ITriggerMarker>? Removed;

    public void AddTrigger(ITriggerMarker marker)
    {
        // A marker that is already listed raises no event.
        if (_detected.Contains(marker))
            return;

        _detected.Add(marker);
        Changed?.Invoke();
        Added?.Invoke(marker);
    }

    public void RemoveTrigger(ITriggerMarker marker)
    {
        if (!_detected.Remove(marker))
            return;

        Changed?.Invoke();
        Removed?.Invoke(marker);
    }

    public bool Contains(ITriggerMarker marker) => _detected.Contains(marker);
}
