/*
 * Declares what the gang part adds to the game: the networked wall, the offers shown at crates and
 * walls, the player's gang provider, and the services of the scope.
 */
using Autofac;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.Meta.Fraction.Army;
using Korvane.Game.UI.GameViews;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Fraction.Gang;

public sealed class GangFeature : Feature
{
    /// <summary>The ids of walls that can be drawn on begin so.</summary>
    public const string DrawingStart = "graffiti_";

    public override IEnumerable<NetworkedKind> Objects => [NetworkedKind.Of<NetworkGraffiti>()];

    public override IEnumerable<TriggerTypeSprite> Offers =>
        [TriggerTypeSprite.Of<ArmyStealTriggerMarker>(MaterialIconKind.TreasureChest, "_offerSteal")];

    /// <summary>
    /// Matched by the beginning of the id, so a wall's point needs an id such as graffiti_12 to get
    /// this offer.
    /// </summary>
    public override IEnumerable<PointOffer> PointOffers => [new(DrawingStart, MaterialIconKind.Spray, "_offerDraw")];

    public override IEnumerable<PlayerPart> PlayerParts => [PlayerPart.Of<NetworkGangFractionProvider>(34)];

    public override void RegisterGame(ContainerBuilder builder)
    {
        // Has no OnScopeStart of its own, unlike the three below; it hooks itself up in its
        // constructor, when GangService is given it.
        builder.RegisterScoped<CaptureTeamsService>();
        builder.RegisterService<GangService>();
        builder.RegisterService<GangArmyStealService>();
        builder.RegisterService<CaptureAlarm>();
    }
}
