/*
 * Lists the character's achievements with a count of those unlocked above them. Show fetches the
 * current array from Info.Achievements and then refreshes the list, whose rows read that array by
 * index. AchievementItemView draws one entry and keeps no data of its own.
 */
using System.Globalization;
using Korvane.Game.Meta.Achievements;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Phone.ScreenView.Character;

public sealed class AchievementsView : CharacterSubView
{
    private readonly Label _count = new() { Role = TextRole.Caption, TextAlign = 0.5f };
    private readonly ListView<AchievementItemView> _grid;
    /// <summary>
    /// Shared with the row callback of _grid, so it must be replaced before the list's Count is.
    /// </summary>
    private AchievementInfoData[] _achievements = [];

    public AchievementsView() : base(ECharacterSubView.Achievements, "_phoneAchievements")
    {
        Add(_count.At(Place.Top(82)));
        _grid = new(static () => new AchievementItemView(), (row, index) => row.Initialize(_achievements[index]), 96, gap: 8);
        Add(_grid.At(Page with { Inset = Page.Inset with { Top = 112 } }));
    }

    public override void Show()
    {
        // Without an achievements service the list is empty and the count reads "0/0".
        _achievements = Info.Achievements?.GetCurrentAchievements() ?? [];
        // The total comes from the service, not from the length of the array: 3 unlocked with a
        // TotalCount of 20 gives "3/20".
        _count.Text = $"{_achievements.Count(static achievement => achievement.IsUnlocked)}/{Info.Achievements?.TotalCount ?? 0}";
        _grid.Count = _achievements.Length;
        _grid.Refresh();
        base.Show();
    }
}

/// <summary>One achievement: its sign, what it takes, and how much is done.</summary>
public sealed class AchievementItemView : Row
{
    private readonly Image _image = new(null, 34);
    private readonly Label _name = new("", TextRole.Strong) { MaxLines = 1 };
    private readonly Label _description = new("", TextRole.Caption) { Wraps = true, MaxLines = 2 };
    private readonly ProgressBar _progress = new(height: 4);
    private readonly Label _currentCount = new() { Role = TextRole.Number, Size = 12, Color = Palette.Dim };

    public AchievementItemView() : base(gap: 12, padding: new Edges(12, 8))
    {
        Surface = PhoneLooks.Card;
        Add(_image);
        Add(new Column(gap: 3) { _name, _description, new Row(gap: 8) { _progress.Growing(), _currentCount } }.Growing());
    }

    /// <summary>
    /// Sets both the locked and the unlocked look in full, so a row filled again with other data
    /// keeps nothing of the earlier one.
    /// </summary>
    public void Initialize(AchievementInfoData data)
    {
        _image.Picture = Icons.Get(data.IsUnlocked ? data.Info.CompletedIcon : data.Info.Icon);
        _name.SetKey(data.Info.TitleKey);
        // Once it is unlocked, a common "achieved" text replaces the description of what to do.
        _description.SetKey(data.IsUnlocked ? "_phoneAchieved" : data.Info.DescriptionKey);
        _image.Tint = data.IsUnlocked ? Palette.Accent : Palette.Dim;
        // 3 of 4 gives 0.75; the cast keeps the fraction. A total of 0 cannot be divided by, so
        // the bar is then full if unlocked and empty if not.
        _progress.Value = data.TotalProgress > 0 ? (float)data.CurrentProgress / data.TotalProgress : data.IsUnlocked ? 1 : 0;
        _currentCount.Text = string.Create(CultureInfo.InvariantCulture, $"{data.CurrentProgress}/{data.TotalProgress}");
    }
}
