using Korvane.Content.Delivery;
using Korvane.Content.Storage;
using Korvane.Content.Texts;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Infrastructure.Network;
using Quillon;
using Quillon.Assets;

namespace Korvane.Content.Inventory;

public sealed class InventoryContent : FeatureContent
{
    public override IEnumerable<GameText> Texts => InventoryTexts.All;

    public override void AddTemplates(AssetSystem assets, Stock? stock) => DroppedItems.AddTo(assets, stock);

    public override void Dress(ENetworkObject kind, GameObject built, Stock? stock)
    {
        if (kind == NetworkedKind.NumberOf<NetworkInventoryDropItem>())
            DroppedItems.Dress(built);
    }
}
