/*
 * Puts being knocked down and waking up in hospital into the game through three overrides of
 * FeatureContent: screens, configs and one template. HospitalBeds.Config makes its asset key from
 * HospitalBeds.Template and AddTemplates registers the builder under the same constant, so the bed
 * zones and the built bed share one name.
 */
using Korvane.Content.Delivery;
using Korvane.Content.Storage;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Assets;
using static Korvane.Game.UI.ViewService.EViewSortingOrder;

namespace Korvane.Content.Triggers;

/// <summary>Going down, waiting for help, and the beds where somebody wakes up.</summary>
public sealed class HospitalContent : FeatureContent
{
    public override IEnumerable<ScreenRow> Screens =>
    [
        Screen<RagdollViewProvider, BaseView>(Center, new() { IsFullscreen = true, ClosesStages = true, Spared = GameScreens.StaysWhenDown }),
        Screen<DeathScreenViewProvider, DeathScreenView>(Center, Window with { ClosesStages = true, Spared = GameScreens.StaysWhenDown }),
    ];

    public override IEnumerable<object> Tuning =>
    [
        Hospitals.Config,
        HospitalBeds.Config,
    ];

    public override void AddTemplates(AssetSystem assets, Stock? stock) =>
        Add(assets, HospitalBeds.Template, () => HospitalBeds.Build(stock));
}
