using Korvane.Game.Core.Inventory;
using Korvane.Game.Infrastructure.References;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Game.Meta.Customization.Uniform;

/// <summary>Clothes for work. Equal to another set with the same things in the same colours and order.</summary>
public sealed record UniformSetData(IReadOnlyList<ClothesItemMaterialIndex> ManItems, IReadOnlyList<ClothesItemMaterialIndex> WomanItems)
{
    /// <summary>Men and women alike.</summary>
    public UniformSetData(params IReadOnlyList<ClothesItemMaterialIndex> items) : this(items, items) { }

    public IReadOnlyList<ClothesItemMaterialIndex> For(EGender gender) => gender == EGender.Female ? WomanItems : ManItems;

    public bool Equals(UniformSetData? other) => other is not null && Things.SequenceEqual(other.Things) && ManItems.Count == other.ManItems.Count;

    public override int GetHashCode() => Things.Aggregate(0, HashCode.Combine);

    private IEnumerable<(uint Id, uint Index)> Things => ManItems.Concat(WomanItems).Select(static thing => (thing.Item.Id, thing.Index));
}

public sealed record UniformSetConfig(UniformSetData UniformSetData);

/// <summary>The uniforms by the names under which services and jobs know them.</summary>
public sealed record UniformMapConfig
{
    public IReadOnlyDictionary<UniformSetIdReference, UniformSetConfig> Map { get; init; } = new Dictionary<UniformSetIdReference, UniformSetConfig>();

    /// <summary>Null for a name that none has.</summary>
    public UniformSetData? Find(string id) => Map.GetValueOrDefault(new(id))?.UniformSetData;
}
