using Korvane.Content.Maps;
using Korvane.Content.Inventory;

namespace Korvane.Content.Delivery;

/// <summary>The content of every feature, one line each, in any order.</summary>
public static class FeatureContents
{
    public static IReadOnlyList<FeatureContent> All { get; } =
    [
        new MapContent(),
        new InventoryContent(),
    ];
}
