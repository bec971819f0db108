using System.Text.Json;
using Korvane.Game.API.Request.Data;
using Korvane.Game.API.Response;
using Quillon.Storage;

namespace Korvane.Game.Core.Inventory;

/// <summary>What makes one item differ from others of its id: JSON text whose form the type decides.</summary>
public record struct InventoryCellMetadata(EInventoryMetadataType Type, string? Metadata)
{
    public static InventoryCellMetadata Create(WeaponAmmoCellMetadata data) => new(EInventoryMetadataType.Weapon, Json.Write(data));
    public static InventoryCellMetadata Create(ArmorCellMetadata data) => new(EInventoryMetadataType.Armor, Json.Write(data));
    public static InventoryCellMetadata Create(ClothesCellMetadata data) => new(EInventoryMetadataType.Clothes, Json.Write(data));
    public static InventoryCellMetadata Create(ColorCellMetadata data) => new(EInventoryMetadataType.Color, Json.Write(data));
    public static InventoryCellMetadata Create(FishingRodCellMetadata data) => new(EInventoryMetadataType.FishingRod, Json.Write(data));

    /// <summary>Null where nothing is, or nothing that could be read.</summary>
    public readonly T? Get<T>() where T : struct
    {
        try
        {
            return Metadata is null ? null : Json.Read<T>(Metadata);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public readonly uint GetMaterialIndex() => Type switch
    {
        EInventoryMetadataType.Armor => Get<ArmorCellMetadata>()?.MaterialIndex ?? 0,
        EInventoryMetadataType.Clothes => Get<ClothesCellMetadata>()?.MaterialIndex ?? 0,
        _ => 0,
    };

    /// <summary>A worn vest looks like a new one.</summary>
    public readonly bool IsVisuallySame(InventoryCellMetadata other) => Type == other.Type
        && (Type == EInventoryMetadataType.Armor ? GetMaterialIndex() == other.GetMaterialIndex() : Metadata == other.Metadata);

    public readonly ItemMetadataUpdate CreateApiMetadata() => new(Type, Metadata);
    public readonly ItemMetadataResponse CreateApiMetadataResponse() => new(Type, Metadata);
}

public record struct WeaponAmmoCellMetadata(int Ammo);

public record struct ArmorCellMetadata(int Durability, uint MaterialIndex);

public record struct ClothesCellMetadata(uint MaterialIndex);

/// <summary>As an HTML colour, with or without a leading "#".</summary>
public record struct ColorCellMetadata(string? Color)
{
    /// <summary>White when it can't be read.</summary>
    public readonly Color ToColor() => Quillon.Color.TryFromHex(Color ?? "", out var color) ? color : Quillon.Color.White;
}

public record struct FishingRodCellMetadata(int Durability);
