/*
 * Finds the handler that belongs to a ring and passes on what happens there; a ring without a
 * handler is silently ignored.
 */
using System.Diagnostics.CodeAnalysis;
using Korvane.Game.Core.RadialMenu.ButtonHandlers;

namespace Korvane.Game.Core.RadialMenu;

/// <summary>The handler of each ring, by its class.</summary>
public sealed class RadialMenuHandlerContainer(IEnumerable<BaseRadialMenuButtonsHandler> handlers)
{
    /// <summary>
    /// The key is the concrete class, so two handlers of one class throw here, and a lookup by a
    /// base class finds nothing.
    /// </summary>
    private readonly Dictionary<Type, BaseRadialMenuButtonsHandler> _handlers = handlers.ToDictionary(static handler => handler.GetType());

    public bool TryGetHandler<T>([NotNullWhen(true)] out T? handler) where T : BaseRadialMenuButtonsHandler =>
        (handler = _handlers.GetValueOrDefault(typeof(T)) as T) is not null;

    /// <summary>
    /// RadialMenuService hands itself over among the tools. Taking it in a handler's constructor
    /// would close a circle.
    /// </summary>
    public void Initialize(RingTools tools)
    {
        foreach (var handler in _handlers.Values)
            handler.Initialize(tools);
    }

    public void Handle(Type menu, int id) => _handlers.GetValueOrDefault(menu)?.Handle(id);
    public void HandleOpen(Type menu) => _handlers.GetValueOrDefault(menu)?.HandleOpen();
    public void HandleClose(Type menu) => _handlers.GetValueOrDefault(menu)?.HandleClose();
}
