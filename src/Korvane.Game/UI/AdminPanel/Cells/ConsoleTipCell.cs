/*
 * A button for one suggested command, filled once in its constructor, with the usage added after
 * the command if there is any.
 */
using Korvane.Game.UI.AdminPanel.Tabs;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.AdminPanel.Cells;

/// <summary>A command that fits what is being typed.</summary>
public sealed class ConsoleTipCell : Button
{
    public ConsoleTipCell(AdminConsolePageView.ConsoleTipData tip, Action<string> onClick) : base(tone: Tone.Quiet)
    {
        Justify = Justify.Start;
        Add(Pieces.Literal(tip.Usage.Length > 0 ? $"{tip.Command} {tip.Usage}" : tip.Command, TextRole.Strong).Sized(330));
        Add(new Label { Text = tip.Description, Color = Palette.Dim, MaxLines = 1, Grow = 1 });
        // Passes on the command alone, without the usage text shown beside it.
        Clicked += () => onClick(tip.Command);
    }
}
