using Korvane.LocalWorld.Goods;

namespace Korvane.LocalWorld;

/// <summary>Every feature of the local world, one line each, in any order.</summary>
public static class WorldFeatures
{
    public static IReadOnlyList<WorldFeature> All { get; } =
    [
        new GoodsFeature(),
    ];
}
