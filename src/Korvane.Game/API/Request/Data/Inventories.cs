using System.Text.Json.Serialization;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Meta.CharacterCustomization;

namespace Korvane.Game.API.Request.Data;

public record struct PlayerInventoryUpdate(
    List<ItemUpdate>? Items, List<WeaponUpdate>? Weapons, List<ClothUpdate>? Clothes);

public record struct ItemUpdate
{
    public uint Id { get; set; }
    public uint Count { get; set; }
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public uint? OwnerId { get; set; }
    public ItemMetadataUpdate Metadata { get; set; }
}

public record struct ItemMetadataUpdate(
    EInventoryMetadataType Type, [property: JsonPropertyName("data")] string? Metadata);

public record struct WeaponUpdate
{
    public uint ItemId { get; set; }
    public EWeaponInventoryItemType Type { get; set; }
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public uint? OwnerId { get; set; }
    public ItemMetadataUpdate Metadata { get; set; }
}

public record struct ClothUpdate
{
    public uint ItemId { get; set; }
    public EGeometry Type { get; set; }
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public uint? OwnerId { get; set; }
    public ItemMetadataUpdate Metadata { get; set; }
}
