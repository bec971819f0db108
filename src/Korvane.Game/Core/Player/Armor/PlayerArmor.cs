using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Meta.CharacterCustomization;

namespace Korvane.Game.Core.Player.Armor;

public sealed record ArmorConfig
{
    /// <summary>An empty stomach hurts through any vest.</summary>
    public IReadOnlyList<EHitType> IgnoredHitTypes { get; init; } = [EHitType.Environment, EHitType.Hunger];

    /// <summary>The durability that is shown as full.</summary>
    public int MaxArmor { get; init; } = 100;
}

/// <summary>The vest that a player wears, as a server counts it: it takes blows and shots until it is worn through.</summary>
public sealed class PlayerArmor : IDisposable
{
    private readonly ArmorConfig _config;
    private readonly IPlayerInventory _inventory;
    private ArmorCellMetadata _vest;

    public PlayerArmor(ArmorConfig config, IPlayerInventory inventory)
    {
        (_config, _inventory) = (config, inventory);
        inventory.ClothesChanged += CheckArmor;
    }

    /// <summary>From 0 to 1.</summary>
    public event Action<float>? ArmorChanged;

    public bool IsArmorEquipped { get; private set; }

    /// <summary>What is left of the vest, from 0 to 1.</summary>
    public float Share => Math.Clamp((float)_vest.Durability / _config.MaxArmor, 0, 1);

    /// <summary>Looks at what is worn, and tells it.</summary>
    public void CheckArmor()
    {
        var vest = _inventory.EquipData.ClothesData?.FirstOrDefault(static slot => slot.Type == EGeometry.Armor) ?? default;
        IsArmorEquipped = !vest.IsEmpty;
        SetArmor(vest.Metadata.Get<ArmorCellMetadata>() ?? default);
    }

    /// <summary>What is left of a blow. Amounts are below zero: they are taken away.</summary>
    public int CalculateUnblockDamage(NetworkHitData hit)
    {
        if (!IsArmorEquipped || _config.IgnoredHitTypes.Contains(hit.HitType))
            return hit.Amount;

        var left = _vest.Durability + hit.Amount;
        SetArmor(_vest with { Durability = left });
        _inventory.ChangeClothesMeta(EGeometry.Armor, InventoryCellMetadata.Create(_vest));
        if (left > 0)
            return 0;

        _inventory.TryRemoveClothes(EGeometry.Armor, out _);
        return left;
    }

    public void Dispose() => _inventory.ClothesChanged -= CheckArmor;

    private void SetArmor(ArmorCellMetadata vest)
    {
        _vest = vest;
        ArmorChanged?.Invoke(Share);
    }
}
