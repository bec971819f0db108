/*
 * Names the points of Fair Lane with an icon and an offer for each, and registers FairHands, which
 * answers when one is pressed.
 */
using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.UI.GameViews;
using Quillon.Scopes;

namespace Korvane.Game.Core.Fair;

/// <summary>What the booths of Fair Lane offer, which the world runs but for the visitor's hands.</summary>
public sealed class FairFeature : Feature
{
    /// <summary>
    /// FairHands compares whole ids and acts on fair_Plates and fair_VegetableBed; its switch
    /// passes over the others. Renaming either of the two here means renaming its case there, or
    /// the press no longer plays an animation.
    /// </summary>
    public override IEnumerable<PointOffer> PointOffers =>
    [
        new("fair_Pond", MaterialIconKind.Swim, "_fairOfferPond"),
        new("fair_PaddlingPool", MaterialIconKind.Waves, "_fairOfferPool"),
        new("fair_VegetableBed", MaterialIconKind.WateringCan, "_fairOfferCan"),
        new("fair_Plates", MaterialIconKind.HandBackLeft, "_fairOfferPlates"),
        new("fair_PhotoCell", MaterialIconKind.Camera, "_fairOfferPhoto"),
        new("fair_Pies", MaterialIconKind.SilverwareForkKnife, "_fairOfferPie"),
        new("fair_Hats", MaterialIconKind.MapMarkerPath, "_fairOfferHats"),
        new("fair_Crates", MaterialIconKind.PackageVariant, "_fairOfferCrates"),
        new("fair_FirstAid", MaterialIconKind.MedicalBag, "_fairOfferFaint"),
        new("fair_Wheels", MaterialIconKind.CarKey, "_fairOfferCar"),
    ];

    public override void RegisterGame(ContainerBuilder builder) => builder.RegisterService<FairHands>();
}
