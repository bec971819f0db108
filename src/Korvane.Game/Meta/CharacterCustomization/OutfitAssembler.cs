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

    private bool IsHidden(EGeometry geometry)
    {
        if (PreviewedGeometry != EGeometry.None && geometry == PreviewedGeometry)
            return false;

        return _worn[geometry].Outfit.UnneededGeometryParts.Contains(PreviewedGeometry)
            || _worn.Any(other => other.Key != geometry && other.Value.Outfit.UnneededGeometryParts.Contains(geometry));
    }
}
