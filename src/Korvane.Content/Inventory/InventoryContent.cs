using Korvane.Content.Delivery;
using Korvane.Content.Texts;

namespace Korvane.Content.Inventory;

public sealed class InventoryContent : FeatureContent
{
    public override IEnumerable<GameText> Texts => InventoryTexts.All;
}
