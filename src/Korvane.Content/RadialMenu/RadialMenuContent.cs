/*
 * Registers the radial menu's texts, screen, tuning and gallery samples, with the rings themselves
 * taken from Rings.
 */
using Korvane.Content.Delivery;
using Korvane.Content.Texts;
using Korvane.Game.Core.Vehicle.RadialMenu;
using Korvane.Game.UI.RadialMenu;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Interface;

namespace Korvane.Content.RadialMenu;

public sealed class RadialMenuContent : FeatureContent
{
    public override IEnumerable<GameText> Texts => RingTexts.All;

    public override IEnumerable<ScreenRow> Screens =>
        [Screen<RadialMenuViewProvider, RadialMenuView>(EViewSortingOrder.UpperBottom, new() { IsAnimated = true, IsAlwaysCached = true })];

    /// <summary>
    /// Rings.Config is one shared instance, the same that RingGallery reads, while the vehicle
    /// config is made anew on each read.
    /// </summary>
    public override IEnumerable<object> Tuning => [Rings.Config, new VehicleRadialMenuServiceConfig()];

    public override IEnumerable<(string Name, Func<Canvas> Build)> Gallery => RingGallery.All;
}
