/*
 * Lets the player pick a crop and shows how far their farming skill has come. SetData fills the
 * header card and rebuilds the grid, one FarmCropViewItem per crop, lowest level first. A click on
 * an item raises CropSelected with that crop's type, and the window's own close action raises the
 * same event with None, so one handler serves both.
 */
using Korvane.Game.Core.Farm;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.Farm;

/// <summary>What somebody can plant, and which crops wait for more harvests.</summary>
public sealed class FarmCropSelectionView : BaseView
{
    private const int ItemsPerRow = 4;

    private readonly Grid _items = new(ItemsPerRow, 12);
    private readonly Label _level = new() { Role = TextRole.Strong }, _left = new() { Size = 13, Color = Palette.Dim };
    private readonly ProgressBar _progress = new(0, 7) { Fill = Palette.Good };

    public FarmCropSelectionView()
    {
        FreesCursor = true;
        Content = new Window("_farmCrops", () => CropSelected?.Invoke(ECropType.None))
        {
            new Column(gap: 10, padding: 16) { new Row(gap: 12) { _level, new Spacer(), _left }, _progress }.Painted(Surfaces.Card),
            _items,
        }.Sized(640);
        Add(Content);
    }

    /// <summary>None when the player leaves.</summary>
    public event Action<ECropType>? CropSelected;

    public void SetData(NetworkCropData[] crops, FarmingSkillData skill)
    {
        // Without this, a second call would add its crops below the earlier ones.
        _items.Object.DestroyChildren();
        foreach (var crop in crops.OrderBy(static crop => crop.LevelData.Level))
            _items.Add(new FarmCropViewItem(crop, () => CropSelected?.Invoke(crop.LevelData.CropType)));
        _level.SetKey("_fractionPlayerLevel", skill.Level);
        // Zero harvests left means there is no next level to count towards, so a text without a
        // number is shown.
        if (skill.HarvestsToNextLevel > 0)
            _left.SetKey("_farmingSkillProgress", skill.HarvestsToNextLevel);
        else
            _left.SetKey("_farmingSkillFull");
        _progress.Value = skill.LevelProgress;
    }
}
