/*
 * Holds the handlers that decide on dynamic buttons and those that make buttons, and joins their
 * results with the fixed buttons of a ring. The constructor makes all handlers up front from the
 * configuration and injects their services. Get then asks them anew at each call, so a menu passed
 * to it must be one whose handler types were registered there.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Factory;

namespace Korvane.Game.Core.RadialMenu;

/// <summary>Puts the buttons of a ring together: those that always stand there, those that may be seen now, and those made of live data.</summary>
public sealed class DynamicButtons
{
    /// <summary>
    /// One instance serves every button that names its type, in all menus, so such a handler
    /// shouldn't keep state for a single button.
    /// </summary>
    private readonly Dictionary<Type, IRadialMenuButtonVisibleHandler> _visibleHandlers = [];
    private readonly Dictionary<RadialMenuConfig, IRadialMenuButtonCreationHandler> _creationHandlers = [];

    public DynamicButtons(RadialMenuServiceConfig config, IFactory factory)
    {
        foreach (var menu in config.Configs.Values)
        {
            foreach (var type in menu.DynamicButtons.Select(static button => button.HandlerType))
                _visibleHandlers.TryAdd(type, Create<IRadialMenuButtonVisibleHandler>(type));
            // Kept by menu and not by type, since each handler is built with the settings of its
            // own menu.
            if (menu.CreationHandler is { } creation)
                _creationHandlers[menu] = Create<IRadialMenuButtonCreationHandler>(creation.HandlerType, creation);
        }

        T Create<T>(Type type, params object[] settings)
        {
            // The settings become constructor arguments: a visibility handler needs a public
            // constructor without parameters, a creation handler one that takes its configuration.
            var handler = Activator.CreateInstance(type, settings)!;
            factory.InjectObject(handler);
            return (T)handler;
        }
    }

    /// <summary>
    /// The order is fixed buttons, visible dynamic ones, created ones. A handler made for another
    /// payload type falls to the plain call, which by default hides the button or creates none; a
    /// menu without a creation handler adds nothing.
    /// </summary>
    public ButtonViewData[] Get<T>(RadialMenuConfig menu, IPlayer player, T payload) =>
    [
        .. menu.Buttons,
        .. menu.DynamicButtons.Where(button => _visibleHandlers[button.HandlerType] switch
        {
            IRadialMenuButtonVisibleHandler<T> aware => aware.IsVisible(player, payload),
            var plain => plain.IsVisible(player),
        }),
        .. _creationHandlers.GetValueOrDefault(menu) switch
        {
            IRadialMenuButtonCreationHandler<T> aware => aware.Create(payload),
            var plain => plain?.Create() ?? [],
        },
    ];
}
