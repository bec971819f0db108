using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Quests;

/// <summary>One thing to do: its name, how far it is, and below how to begin.</summary>
public sealed class QuestHudElement : Row
{
    private const float DotSize = 8;

    public QuestHudElement(QuestHudRow row) : base(gap: 10, items: Align.Start)
    {
        Add(new Panel { new Panel().Painted(new Surface { Fill = row.Color, Corners = Corners.Round }).Sized(DotSize, DotSize).At(Place.Center()) }.Sized(DotSize, 18));
        var texts = new Column(gap: 3) { new Label { Role = TextRole.Strong, Size = 14, Wraps = true }.Show(row.NameKey, row.Target) }.Growing();
        if (row.HintKey.Length > 0)
            texts.Add(new Label { Size = 13, Color = Palette.Dim, Wraps = true }.Show(row.HintKey, row.Target));
        if (row.KeyAction is not null)
            texts.Add(new Row { new KeyName(row.KeyAction) { Otherwise = "Shared/RadialMenu" } });
        Add(texts);
        if (!string.IsNullOrEmpty(row.Progress))
            Add(new Label { Text = row.Progress, Role = TextRole.Number, Size = 14, Color = row.Color });
    }
}

internal static class QuestTexts
{
    /// <summary>Texts of quests say how much there is to do, where that is more than once.</summary>
    public static Label Show(this Label label, string key, long target)
    {
        if (key.Length > 0 && target >= 1)
            label.SetKey(key, target);
        else if (key.Length > 0)
            label.SetKey(key);
        return label;
    }
}
