using System.Diagnostics.CodeAnalysis;

namespace Korvane.Game.Infrastructure.Handlers;

/// <summary>Handlers by id, called in the order in which they came. A key is there only while it has a handler.</summary>
public sealed class HandlersMap<TKey, TValue> where TKey : notnull
{
    private readonly Dictionary<TKey, List<Action<TValue>>> _handlersMap = [];

    public void Add(TKey id, Action<TValue> handler)
    {
        if (!_handlersMap.TryGetValue(id, out var handlers))
            _handlersMap[id] = handlers = new(1);
        handlers.Add(handler);
    }

    public void Remove(TKey id, Action<TValue> handler)
    {
        if (_handlersMap.TryGetValue(id, out var handlers) && handlers.Remove(handler) && handlers.Count == 0)
            _handlersMap.Remove(id);
    }

    public bool TryGet(TKey id, [NotNullWhen(true)] out IReadOnlyList<Action<TValue>>? handlers)
    {
        handlers = _handlersMap.GetValueOrDefault(id);
        return handlers is not null;
    }

    /// <summary>Calls those who are there now; what they add or remove counts from the next time.</summary>
    public void Invoke(TKey id, TValue value)
    {
        if (!_handlersMap.TryGetValue(id, out var handlers))
            return;

        foreach (var handler in handlers.ToArray())
            handler(value);
    }
}
