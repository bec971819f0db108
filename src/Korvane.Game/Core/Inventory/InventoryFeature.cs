using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.UI.GameViews;

namespace Korvane.Game.Core.Inventory;

public sealed class InventoryFeature : Feature
{
    public override IEnumerable<NetworkedKind> Objects => [NetworkedKind.Of<NetworkInventoryDropItem>()];

    public override IEnumerable<TriggerTypeSprite> Offers =>
        [TriggerTypeSprite.Of<NetworkInventoryDropItem>(MaterialIconKind.HandBackRight, "_offerPickUp")];
}
