using Korvane.Game.Core.Player.Network;

namespace Korvane.Game.Core.Player.Armor;

public sealed record ArmorConfig
{
    /// <summary>An empty stomach hurts through any vest.</summary>
    public IReadOnlyList<EHitType> IgnoredHitTypes { get; init; } = [EHitType.Environment, EHitType.Hunger];

    /// <summary>The durability that is shown as full.</summary>
    public int MaxArmor { get; init; } = 100;
}

/// <summary>What a player wears against blows and shots, as a server counts it.</summary>
public sealed class PlayerArmor(ArmorConfig config)
{
    private int _durability;

    /// <summary>From 0 to 1.</summary>
    public event Action<float>? ArmorChanged;

    /// <summary>The last bit of it is gone.</summary>
    public event Action? Broken;

    public bool IsArmorEquipped => _durability > 0;
    public float Share => Math.Clamp((float)_durability / config.MaxArmor, 0, 1);

    /// <summary>Puts it on; 0 takes it off.</summary>
    public void Wear(int durability)
    {
        _durability = Math.Max(durability, 0);
        ArmorChanged?.Invoke(Share);
    }

    /// <summary>What is left of a blow. Amounts are below zero: they are taken away.</summary>
    public int CalculateUnblockDamage(NetworkHitData hit)
    {
        if (!IsArmorEquipped || config.IgnoredHitTypes.Contains(hit.HitType))
            return hit.Amount;

        var left = _durability + hit.Amount;
        Wear(left);
        if (left > 0)
            return 0;

        Broken?.Invoke();
        return left;
    }
}
