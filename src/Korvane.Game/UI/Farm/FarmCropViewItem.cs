/*
 * Draws one crop as a card button in the selection grid, with its picture, its name and the level
 * it asks for. Everything is settled in the constructor from IsAvailable, so a crop whose
 * availability changes needs a new item.
 */
using Korvane.Game.Core.Farm;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Farm;

/// <summary>One crop, locked until its level.</summary>
internal sealed class FarmCropViewItem : Button
{
    public FarmCropViewItem(NetworkCropData crop, Action choose) : base(onClick: choose)
    {
        (Look, Interactable, Height, Items) = (KorvaneTheme.Card, crop.IsAvailable, 148, Align.Stretch);
        // A locked crop shows its level in the warning colour, a faded picture under a lock, and
        // cannot be clicked.
        var level = new Label { Size = 12, TextAlign = 0.5f, Color = crop.IsAvailable ? Palette.Good : Palette.Warning };
        level.SetKey("_farmExpectedLevel", (int)crop.LevelData.Level);
        Add(new Column(gap: 7, items: Align.Center, justify: Justify.Center)
        {
            new Panel
            {
                new CropPicture(crop.LevelData.CropType) { Place = Place.Center(), Alpha = crop.IsAvailable ? 1 : 0.3f }.Sized(64, 64),
                Pieces.Icon(MaterialIconKind.Lock, 24).At(Place.Center()).Also(sign => sign.Visible = !crop.IsAvailable),
            }.Sized(64, 64),
            new Label($"_crop{(int)crop.LevelData.CropType}") { Role = TextRole.Strong, TextAlign = 0.5f, MaxLines = 1 },
            level,
        }.Growing());
    }
}
