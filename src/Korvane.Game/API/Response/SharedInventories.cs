// Only a server that several worlds share asks for these.
using System.Text.Json.Serialization;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Meta.CharacterCustomization;

namespace Korvane.Game.API.Response;

/// <summary>
/// The converter is bound to Data itself, so it takes over reading that value; its type argument
/// has to match the type of the property.
/// </summary>
public record struct InventoryResponseWrapper(
    [property: JsonConverter(typeof(EmptyInventoryConverter<InventoryResponse>))] InventoryResponse Data);

/// <summary>
/// A null Items means that no list was given, unlike an empty one.
/// </summary>
public record struct InventoryResponse(List<ItemResponse>? Items);

public record struct PlayerInventoryResponseWrapper(
    [property: JsonConverter(typeof(EmptyInventoryConverter<PlayerInventoryResponse>))] PlayerInventoryResponse Data);

public record struct PlayerInventoryResponse(
    List<ItemResponse>? Items, List<WeaponResponse>? Weapons, List<ClothResponse>? Clothes);

public record struct WeaponResponse
{
    public uint ItemId { get; set; }
    public EWeaponInventoryItemType Type { get; set; }
    public uint? OwnerId { get; set; }
    public ItemMetadataResponse Metadata { get; set; }
}

/// <summary>
/// Same shape as WeaponResponse, but Type comes from EGeometry, so the two lists are not
/// interchangeable.
/// </summary>
public record struct ClothResponse
{
    public uint ItemId { get; set; }
    public EGeometry Type { get; set; }
    public uint? OwnerId { get; set; }
    public ItemMetadataResponse Metadata { get; set; }
}
