/*
 * Registers the admin nametags screen at the LowerBackground sorting order and supplies its
 * settings, both through the members that FeatureContent leaves to be overridden.
 */
using Korvane.Content.Delivery;
using Korvane.Game.Core.AdminNametags;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Content.Staff;

/// <summary>What only staff see.</summary>
public sealed class StaffContent : FeatureContent
{
    public override IEnumerable<ScreenRow> Screens =>
        [Screen<AdminNametagsViewProvider, AdminNametagsView>(EViewSortingOrder.LowerBackground)];

    /// <summary>
    /// Runs anew on each read, so two reads give two separate config objects.
    /// </summary>
    public override IEnumerable<object> Tuning => [new AdminNametagsConfig()];
}
