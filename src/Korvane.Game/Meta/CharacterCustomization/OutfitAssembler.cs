using Korvane.Game.Core.Inventory;

namespace Korvane.Game.Meta.CharacterCustomization;

/// <summary>Decides which of the clothes that somebody wears are seen beside each other.</summary>
public sealed class OutfitAssembler
{
    private readonly SortedDictionary<EGeometry, (OutfitContainer Outfit, ItemData Item)> _worn = [];

    /// <summary>What the player looks at: clothes that would cover it are out of the way.</summary>
    public EGeometry PreviewedGeometry { get; set; }

    public IEnumerable<ItemData> VisibleOutfits => _worn.Where(worn => !IsHidden(worn.Key)).Select(static worn => worn.Value.Item);

    public void UpdateOutfit(EGeometry geometry, OutfitContainer outfit, ItemData item) => _worn[geometry] = (outfit, item);

    public void RemoveOutfit(EGeometry geometry) => _worn.Remove(geometry);

    public void ReleaseAllOutfits() => _worn.Clear();

    /// <summary>What has a shape for the place that covers it is still seen, as hair is below a cap, unless more lies over it.</summary>
    private bool IsHidden(EGeometry geometry)
    {
        if (geometry == PreviewedGeometry)
            return false;
        if (IsOutOfTheWay(geometry))
            return true;

        var shape = _worn[geometry].Outfit.Resolve(geometry, IsVariantSourceActive).Variant;
        return _worn.Any(other => other.Key != geometry && other.Key != shape?.RequiredGeometry && other.Value.Outfit.UnneededGeometryParts.Contains(geometry));
    }

    private bool IsVariantSourceActive(EGeometry geometry) =>
        _worn.TryGetValue(geometry, out var worn) && worn.Outfit.AllowsGeometryVariants && !IsOutOfTheWay(geometry);

    private bool IsOutOfTheWay(EGeometry geometry) =>
        geometry != PreviewedGeometry && _worn[geometry].Outfit.UnneededGeometryParts.Contains(PreviewedGeometry);
}
