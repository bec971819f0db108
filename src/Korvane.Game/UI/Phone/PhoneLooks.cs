/*
 * Gives the phone's screens their shared colours, surfaces and buttons. The methods return
 * finished controls whose size, look and icon are set, so callers add only the place, name or
 * shortcut. LookOf derives a button's four surfaces from one colour; Round uses it, while Tile and
 * DialKey spell out their own.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Phone;

/// <summary>What the apps are made of.</summary>
internal static class PhoneLooks
{
    public static readonly Color Green = Color.FromHex("2FB45C"), Red = Color.FromHex("E5484D");

    public static readonly Surface Card = new() { Fill = Color.White.WithAlpha(0.09f), Corners = 18, Border = Color.White.WithAlpha(0.07f) };

    private static readonly Surface Key = new() { Fill = Color.White.WithAlpha(0.09f), Corners = Corners.Round };

    public static readonly ButtonLook DialKey = new(
        Key, Key with { Fill = Color.White.WithAlpha(0.18f) }, Key with { Fill = Color.White.WithAlpha(0.28f) }, Key with { Fill = Color.White.WithAlpha(0.04f) })
    {
        Content = Palette.Ink, DisabledContent = Palette.Faint, Padding = new Edges(4), Text = new TextStyle(20, FontWeight.Medium),
    };

    /// <summary>A round button with a sign.</summary>
    /// <param name="isAside">Keys come to it last.</param>
    public static Button Round(MaterialIconKind icon, Color color, Action clicked, float size = 52, bool isAside = false) => new Button(Icons.Get(icon), clicked)
    {
        Look = LookOf(Surfaces.Round(color), color),
        IsAside = isAside,
    }.Sized(size, size).Also(button => button.Icon!.Sized(size * 0.46f, size * 0.46f));

    /// <summary>A button above its name, which can be clicked as well.</summary>
    public static Column Above(Label name, Button button)
    {
        // The column passes its click on to the button, so callers wire only the button and the
        // name follows.
        var both = new Column(gap: 6, items: Align.Center) { IsForPointers = true };
        both.Add(button);
        both.Add(name);
        both.On(PointerKind.Click, _ => button.Click());
        return both;
    }

    /// <summary>The sign of an app.</summary>
    public static Button Tile(MaterialIconKind icon, string top, string bottom, Action clicked)
    {
        var (upper, lower) = (Color.FromHex(top), Color.FromHex(bottom));
        var tile = new Surface
        {
            Fill = Fill.Vertical(upper, lower), Corners = 15, Border = Color.White.WithAlpha(0.18f),
            Shadow = new Shadow(Color.Black.WithAlpha(0.3f), 8, new Vector2(0, -3)),
        };
        // A fifth of the way to white: a channel of 0.5 becomes 0.6.
        var lit = tile with { Fill = Fill.Vertical(Color.Lerp(upper, Color.White, 0.2f), Color.Lerp(lower, Color.White, 0.2f)) };
        // The third surface drops the gradient for the lower colour alone; the fourth is the
        // resting tile again.
        return new Button(Icons.Get(icon), clicked)
        {
            Look = new ButtonLook(tile, lit, tile with { Fill = lower }, tile) { Padding = new Edges(0) },
        }.Sized(54, 54).Also(button => button.Icon!.Sized(28, 28));
    }

    /// <summary>
    /// Pass the colour that fills the surface, since the other three fills are derived from it
    /// alone. The white or black mixed in is at least 0.3 opaque, so a faint colour grows denser as
    /// it changes: alpha 0.14 becomes 0.14 + 0.2 × 0.16 = 0.172, while 1 stays 1. The last surface
    /// keeps 30 percent of the colour's alpha, here 0.042.
    /// </summary>
    public static ButtonLook LookOf(Surface surface, Color color) => new(
        surface, surface with { Fill = Color.Lerp(color, Color.White.WithAlpha(Math.Max(color.A, 0.3f)), 0.2f) },
        surface with { Fill = Color.Lerp(color, Color.Black.WithAlpha(Math.Max(color.A, 0.3f)), 0.2f) }, surface with { Fill = color.WithAlpha(color.A * 0.3f) })
    {
        Padding = new Edges(0),
    };
}
