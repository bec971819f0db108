using System.Text.Json.Serialization;

namespace Korvane.Game.Core.Inventory;

/// <summary>So many of one item; the id 0 means nothing.</summary>
/// <param name="OwnerId">The character to whom alone it belongs.</param>
public record struct ItemData(uint Id, uint Count, InventoryCellMetadata Metadata, uint? OwnerId)
{
    [JsonIgnore] public readonly bool IsPersonal => OwnerId is not null;
}
