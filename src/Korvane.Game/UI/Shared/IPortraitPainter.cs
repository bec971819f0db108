using Korvane.Game.Core.Inventory;
using Quillon.Interface;

namespace Korvane.Game.UI.Shared;

/// <summary>Paints how somebody would look with another face.</summary>
public interface IPortraitPainter
{
    /// <param name="skin">Which colour of the face is theirs.</param>
    /// <param name="hair">Null for none.</param>
    Task<Picture> PaintAsync(ClothesInventoryItemConfig face, uint skin, ClothesInventoryItemConfig? hair, Color hairColor);
}
