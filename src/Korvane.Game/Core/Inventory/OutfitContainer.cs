using Korvane.Game.Meta.CharacterCustomization;
using Quillon.Assets;

namespace Korvane.Game.Core.Inventory;

/// <summary>How one garment looks on one gender.</summary>
public sealed record OutfitContainer
{
    public AssetReference AssetReference { get; init; }
    public AssetReference SpriteReference { get; init; }

    /// <summary>Other places that it covers.</summary>
    public IReadOnlyList<EGeometry> UnneededGeometryParts { get; init; } = [];

    /// <summary>What it turns into beside other garments, the first that fits.</summary>
    public IReadOnlyList<OutfitGeometryVariant> GeometryVariants { get; init; } = [];

    /// <summary>Others may turn into their variants beside this one.</summary>
    public bool AllowsGeometryVariants { get; init; }

    /// <param name="ownGeometry">Where the garment itself is worn.</param>
    /// <param name="isVariantSourceActive">Whether something is worn there that others make way for.</param>
    public ResolvedOutfit Resolve(EGeometry ownGeometry, Func<EGeometry, bool> isVariantSourceActive)
    {
        var variant = GeometryVariants.FirstOrDefault(variant =>
            variant.IsValid && variant.RequiredGeometry != ownGeometry && isVariantSourceActive(variant.RequiredGeometry));
        return new(variant, variant?.AssetReference ?? AssetReference, UnneededGeometryParts);
    }
}

/// <summary>Another model for a garment while something is worn in the required place, such as a shirt that is tucked in.</summary>
public sealed record OutfitGeometryVariant(EGeometry RequiredGeometry, AssetReference AssetReference)
{
    public bool IsValid => RequiredGeometry != EGeometry.None && AssetReference.IsValid;
}

/// <param name="Variant">Null when the garment looks as usual.</param>
public readonly record struct ResolvedOutfit(
    OutfitGeometryVariant? Variant, AssetReference AssetReference, IReadOnlyList<EGeometry> UnneededGeometryParts)
{
    public bool IsValid => AssetReference.IsValid;
}
