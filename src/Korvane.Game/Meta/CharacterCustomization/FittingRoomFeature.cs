/*
 * Brings the fitting rooms into the game: the offers at points, the CustomizationBehaviour of
 * players, and the services behind them.
 */
using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.Meta.CharacterCustomization.Appearance;
using Korvane.Game.Meta.Shop;
using Korvane.Game.UI.GameViews;
using Quillon.Scopes;

namespace Korvane.Game.Meta.CharacterCustomization;

/// <summary>Clothes shops, hairdressers and the barber who changes faces.</summary>
public sealed class FittingRoomFeature : Feature
{
    public override IEnumerable<PointOffer> PointOffers =>
    [
        new("fitting_", MaterialIconKind.Hanger, "_offerTryOn"),
        new("haircut_", MaterialIconKind.ContentCut, "_offerHair"),
    ];

    /// <summary>
    /// FittingRoomService asks the local player for ICustomizationBehaviour, which this class
    /// implements, to hide the body and read its skin.
    /// </summary>
    public override IEnumerable<PlayerPart> PlayerParts => [PlayerPart.Of<CustomizationBehaviour>(7)];

    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterCustomizationBrokers();
        // FittingRoomService takes this in its constructor and dresses the person in the mirror
        // through it.
        builder.RegisterService<PreviewMessages>();
        builder.RegisterService<FittingRoomService>();
        builder.RegisterService<ClothesShopService>();
        builder.RegisterService<AppearanceService>();
    }
}
