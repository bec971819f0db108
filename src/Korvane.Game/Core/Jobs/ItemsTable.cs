using Quillon.Assets;

namespace Korvane.Game.Core.Jobs;

/// <summary>What can be carried from ship to store.</summary>
public sealed record ItemsTable(params IReadOnlyList<ItemInfo> Items)
{
    /// <summary>Null for an unknown one.</summary>
    public ItemInfo? FindItemInfo(uint id) => Items.FirstOrDefault(item => item.Id == id);

    public bool IsContainItem(uint id) => FindItemInfo(id) is not null;
}

/// <param name="Price">What one of them earns.</param>
public sealed record ItemInfo(uint Id, AssetReference Asset, ulong Price);
