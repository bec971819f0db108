/*
 * Builds sample views of six rings straight from Rings.Config, without asking the visibility
 * handlers.
 */
using Korvane.Game.Core.RadialMenu.ButtonHandlers;
using Korvane.Game.UI.RadialMenu;
using Quillon.Interface;

namespace Korvane.Content.RadialMenu;

/// <summary>Rings with everything on them, as nobody sees them at once.</summary>
internal static class RingGallery
{
    public static IEnumerable<(string, Func<Canvas>)> All =>
    [
        ("ring", () => Show<DefaultRadialMenuButtonsHandler>()),
        ("ring-person", () => Show<InteractWithPlayerRadialMenuButtonsHandler>()),
        ("ring-police", () => Show<PlayerFractionPoliceRadialMenuButtonsHandler>()),
        ("ring-car", () => Show<VehicleOutsideRadialMenuButtonsHandler>()),
        ("ring-seat", () => Show<VehicleInsideRadialMenuButtonsHandler>()),
        ("ring-trade", () => Show<VehiclePassengerTradeRadialMenuButtonsHandler>()),
    ];

    private static RadialMenuView Show<T>()
    {
        var (ring, config) = (new RadialMenuView(), Rings.Config.Configs[typeof(T)]);
        // Fixed buttons come first and dynamic ones fill up to 14. The default ring has 6 fixed
        // and 10 dynamic buttons, so 8 of those are taken and the last two, _ringGuardCancel and
        // _ringGuardLeave, are left out.
        ring.Initialize([.. config.Buttons, .. config.DynamicButtons.Take(14 - config.Buttons.Length)]);
        return ring;
    }
}
