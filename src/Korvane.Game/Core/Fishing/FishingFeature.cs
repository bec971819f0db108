/*
 * Plugs fishing into the game: the offer at a fishing spot, the player's networked part and two
 * services. FishZoneSpawner sets up the spots, and FishingService answers the presses on them.
 */
using Autofac;
using Korvane.Game.Core.Fishing.System;
using Korvane.Game.Core.Triggers.TriggerZones;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.UI.GameViews;
using Quillon.Scopes;

namespace Korvane.Game.Core.Fishing;

/// <summary>Rod, water and patience.</summary>
public sealed class FishingFeature : Feature
{
    public override IEnumerable<TriggerTypeSprite> Offers => [TriggerTypeSprite.Of<FishingTriggerZone>(MaterialIconKind.Hook, "_offerFish")];

    public override IEnumerable<PlayerPart> PlayerParts => [PlayerPart.Of<NetworkFishingSystem>(11)];

    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<FishZoneSpawner>();
        builder.RegisterService<FishingService>();
    }
}
