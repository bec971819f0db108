using Korvane.Game.Core.Player;
using Quillon.Network;
using Quillon.Physics;

namespace Korvane.Game.Core.Triggers.TriggerDetection;

/// <summary>Knows which markers are near, by their exact class.</summary>
public interface ITriggerDetector : ILocalSystem
{
    Transform Transform { get; }

    /// <summary>Also for a class that nobody has met yet.</summary>
    ITriggersHandler GetHandler(Type markerType);

    ITriggerGroupHandler CreateGroupHandler(IReadOnlyList<Type> markerTypes);

    /// <summary>Takes over what another detector finds, as from the car that somebody drives.</summary>
    void AddSource(ITriggerDetector source, IReadOnlyList<Type> markerTypes);

    void RemoveSource(ITriggerDetector source);
}

/// <summary>
/// Counts the overlaps of its own trigger, so that a marker with several colliders comes and goes once. One that is
/// switched off goes at once.
/// </summary>
public sealed class TriggerDetector : Component, ITriggerDetector
{
    private readonly Dictionary<Type, ITriggersHandler> _handlers = []; // only of classes that somebody asked for: traffic drives through many others
    private readonly OrderedDictionary<ITriggerMarker, int> _markerCounters = new(8);
    private readonly Dictionary<ITriggerDetector, ITriggersHandler[]> _sources = [];
    private readonly Action<ITriggerMarker> _drop; // made once, for all markers that pass by

    public TriggerDetector() => _drop = Drop;

    /// <summary>Rests on the players of others, who have a detector on their own machine.</summary>
    public bool IsForLocalPlayer { get; init; }

    /// <summary>An object to hang below a player or a car; the volume says how far it reaches.</summary>
    public static GameObject Build(Collider volume, bool isForLocalPlayer = false)
    {
        var detector = new GameObject("TriggerDetector") { Layer = Layers.Trigger };
        volume.IsTrigger = true;
        detector.Add(volume);
        detector.Add(new TriggerDetector { IsForLocalPlayer = isForLocalPlayer });
        return detector;
    }

    public ITriggersHandler GetHandler(Type markerType)
    {
        if (_handlers.TryGetValue(markerType, out var handler))
            return handler;

        _handlers[markerType] = handler = new TriggersHandler();
        foreach (var marker in _markerCounters.Keys)
        {
            if (marker.GetType() == markerType)
                handler.AddTrigger(marker);
        }

        return handler;
    }

    public ITriggerGroupHandler CreateGroupHandler(IReadOnlyList<Type> markerTypes) =>
        new TriggersGroupHandler([.. markerTypes.Select(GetHandler)]);

    public void AddSource(ITriggerDetector source, IReadOnlyList<Type> markerTypes)
    {
        if (_sources.ContainsKey(source))
            return;

        _sources[source] = [.. markerTypes.Select(source.GetHandler)];
        foreach (var handler in _sources[source])
        {
            handler.Added += AddMarker;
            handler.Removed += RemoveMarker;
            for (var i = handler.DetectedCount - 1; i >= 0; i--)
                AddMarker(handler.DetectedTriggers[i]);
        }
    }

    public void RemoveSource(ITriggerDetector source)
    {
        if (!_sources.Remove(source, out var handlers))
            return;

        Forget(handlers);
        foreach (var handler in handlers)
        {
            for (var i = handler.DetectedCount - 1; i >= 0; i--)
                RemoveMarker(handler.DetectedTriggers[i]);
        }
    }

    protected override void OnCreated()
    {
        foreach (var volume in Object.FindAll<Collider>())
        {
            volume.OverlapStarted += OnOverlapStarted;
            volume.OverlapEnded += OnOverlapEnded;
        }
    }

    protected override void OnFirstActive()
    {
        if (IsForLocalPlayer && Object.FindInParent<NetworkObject>() is not { IsLocalPlayer: true })
            Object.Active = false;
    }

    protected override void OnDestroyed()
    {
        foreach (var handlers in _sources.Values)
            Forget(handlers);
        _sources.Clear();
        foreach (var marker in _markerCounters.Keys)
            marker.Disabled -= _drop;
        _markerCounters.Clear();
    }

    private void OnOverlapStarted(Overlap overlap)
    {
        if (overlap.Other.Object.Find<ITriggerMarker>() is { } marker)
            AddMarker(marker);
    }

    private void OnOverlapEnded(Overlap overlap)
    {
        if (overlap.Other.Object.Find<ITriggerMarker>() is { } marker)
            RemoveMarker(marker);
    }

    private void AddMarker(ITriggerMarker marker)
    {
        if (_markerCounters.TryGetValue(marker, out var count))
        {
            _markerCounters[marker] = count + 1;
            return;
        }

        _markerCounters[marker] = 1;
        marker.Disabled += _drop;
        _handlers.GetValueOrDefault(marker.GetType())?.AddTrigger(marker);
    }

    private void RemoveMarker(ITriggerMarker marker)
    {
        var count = _markerCounters.GetValueOrDefault(marker);
        if (count > 1)
            _markerCounters[marker] = count - 1;
        else
            Drop(marker);
    }

    private void Drop(ITriggerMarker marker)
    {
        if (!_markerCounters.Remove(marker))
            return;

        marker.Disabled -= _drop;
        _handlers.GetValueOrDefault(marker.GetType())?.RemoveTrigger(marker);
    }

    private void Forget(ITriggersHandler[] handlers)
    {
        foreach (var handler in handlers)
        {
            handler.Added -= AddMarker;
            handler.Removed -= RemoveMarker;
        }
    }
}
