/*
 * Declares what farming adds to the game: the networked farm object, the offers at its points, and
 * the services behind them, among them the presenter that asks for a crop.
 */
using Autofac;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.UI.GameViews;
using Quillon.Scopes;

namespace Korvane.Game.Core.Farm;

/// <summary>Fields to let, and all that grows on them.</summary>
public sealed class FarmFeature : Feature
{
    public override IEnumerable<NetworkedKind> Objects => [NetworkedKind.Of<NetworkFarm>()];

    /// <summary>
    /// Three entries share the prefix plant_ and differ in icon and offer; their texts come from
    /// FarmingService, so both sides use the same values.
    /// </summary>
    public override IEnumerable<PointOffer> PointOffers =>
    [
        new("field_", MaterialIconKind.SignRealEstate, "_offerField"),
        new("plant_", MaterialIconKind.Shovel, FarmingService.DigOffer),
        new("plant_", MaterialIconKind.WateringCan, FarmingService.WaterOffer),
        new("plant_", MaterialIconKind.Basket, FarmingService.PickOffer),
    ];

    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<FarmPresenceService>();
        builder.RegisterService<FarmService>();
        builder.RegisterService<FarmingService>();
        builder.RegisterService<FarmPlantsService>();
        builder.RegisterService<CropSelectionPresenter>();
    }
}
