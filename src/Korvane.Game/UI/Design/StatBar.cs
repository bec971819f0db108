using Quillon.Interface;

namespace Korvane.Game.UI.Design;

/// <summary>How full, tired or far something is: its sign, a bar, and the number behind it.</summary>
public sealed class StatBar : Row
{
    private readonly ProgressBar _bar;
    private readonly Label _text = new() { Role = TextRole.Number, Size = 12, Color = Palette.Dim, Visible = false };

    public StatBar(MaterialIconKind icon, Color color) : base(gap: 10)
    {
        Add(Pieces.Icon(icon, 16, color));
        Add(_bar = new ProgressBar(0, 5) { Fill = color, Grow = 1 });
        Add(_text);
    }

    /// <param name="share">0 to 1.</param>
    /// <param name="text">A ready text, not a key.</param>
    public StatBar Show(float share, string text = "")
    {
        (_bar.Value, _text.Text, _text.Visible) = (share, text, text.Length > 0);
        return this;
    }
}
