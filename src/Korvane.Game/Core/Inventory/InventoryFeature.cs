/*
 * Ties the inventory into the game: it declares what goes over the network, what a player can be
 * offered in the world, and which services a game scope holds. The drop item stands in both
 * Objects and Offers, since it is a networked thing and also something to pick up.
 */
using Autofac;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.UI.GameViews;
using Quillon.Scopes;

namespace Korvane.Game.Core.Inventory;

public sealed class InventoryFeature : Feature
{
    public override IEnumerable<NetworkedKind> Objects => [NetworkedKind.Of<NetworkInventoryDropItem>()];

    public override IEnumerable<TriggerTypeSprite> Offers =>
        [TriggerTypeSprite.Of<NetworkInventoryDropItem>(MaterialIconKind.HandBackRight, "_offerPickUp")];

    public override IEnumerable<PlayerPart> PlayerParts =>
    [
        PlayerPart.Of<NetworkUsableItemProvider>(24), PlayerPart.Of<NetworkPlayerInventoryProvider>(47),
        PlayerPart.Of<NetworkExternalInventoryProvider>(48),
    ];

    /// <summary>
    /// A service and a view presenter are registered for each of the two sides, the player's own
    /// bag and an opened container.
    /// </summary>
    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<PlayerInventoryService>();
        builder.RegisterService<PlayerInventoryViewPresenter>();
        builder.RegisterService<ExternalInventoryService>();
        builder.RegisterService<ExternalInventoryViewPresenter>();
    }
}
