/*
 * Lays out a name, an optional count of bytes and a value in a row, and paints a bar as wide as
 * the share. Both numbers are formatted on the stack and handed to their labels as spans, so that
 * no string is made here for each change.
 */
using System.Globalization;
using Korvane.Game.UI.Design;
using Quillon.Interface;
using Quillon.Interface.Drawing;

namespace Korvane.Overlay;

/// <summary>A name and a number that changes often, with a bar behind them where it is a share of something.</summary>
internal sealed class Figure : Row
{
    private const float LineHeight = 16;

    private readonly Label _value = new() { Role = TextRole.Number, Size = 12, Width = 72, Height = LineHeight, TextAlign = 1 };
    private readonly Label _bytes = new() { Role = TextRole.Number, Size = 11, Width = 64, Height = LineHeight, TextAlign = 1, Color = Palette.Warning };

    public Figure(string name, bool countsBytes = false) : base(padding: new Edges(4, 0))
    {
        Add(new Label { Text = name, Role = TextRole.Caption, Height = LineHeight }.Growing());
        Add([_bytes.Also(label => label.Visible = countsBytes), _value]);
    }

    public float Share
    {
        get;
        set => Set(ref field, value);
    }

    public void Show(double value, string format, string unit = "") => Write(_value, value, format, unit);

    /// <summary>Nothing where there are none, so that the others stand out.</summary>
    public void ShowBytes(double bytes)
    {
        // Rounded up, so that an average of 0.2 bytes shows as 1 and not as 0.
        if (bytes > 0)
            Write(_bytes, Math.Ceiling(bytes), "#,0", " B");
        else
            _bytes.SetText("");
    }

    private static void Write(Label label, double value, string format, string unit)
    {
        // Number and unit share these 48 characters: 1234 with "#,0" and " B" becomes "1,234 B". A
        // number that doesn't fit leaves only the unit.
        Span<char> text = stackalloc char[48];
        value.TryFormat(text, out var length, format, CultureInfo.InvariantCulture);
        unit.CopyTo(text[length..]);
        label.SetText(text[..(length + unit.Length)]);
    }

    protected override void OnPaint(DrawList list)
    {
        var area = Rect.Local;
        // A bar narrower than 1 is left out, and a share above 1 stops at the full width.
        if (Share * area.Width >= 1)
            list.Box(new Area(area.Min.X, area.Min.Y + 1, area.Width * Math.Min(Share, 1), area.Height - 2), Palette.Info.WithAlpha(0.3f), 3);
    }
}
