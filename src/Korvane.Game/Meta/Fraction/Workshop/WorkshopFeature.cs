/*
 * Hooks the workshop into the game: registers its service and offers points under
 * "faction_workshop_" with an icon and a label key.
 */
using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.UI.GameViews;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Fraction.Workshop;

public sealed class WorkshopFeature : Feature
{
    public override IEnumerable<PointOffer> PointOffers => [new("faction_workshop_", MaterialIconKind.HammerWrench, "_offerWorkshop")];

    public override void RegisterGame(ContainerBuilder builder) => builder.RegisterService<FractionWorkshopService>();
}
