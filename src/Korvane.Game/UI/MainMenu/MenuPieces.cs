using Korvane.Game.UI.Design;
using Quillon;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu;

/// <summary>What the menu's screens share: the city stays in sight, and the words stand on calm ground at the left.</summary>
internal static class MenuPieces
{
    public const float Margin = 64;
    public const float ColumnWidth = 400;

    private static readonly Color Halo = Color.Black.WithAlpha(0.55f);
    private static readonly ButtonLook NextLook = new KorvaneTheme().For(Tone.Accent) with { Text = new TextStyle(17, FontWeight.SemiBold) };

    /// <summary>Darkens the side on which the words stand.</summary>
    public static Panel Shade() => new Panel()
        .Painted(new Surface { Fill = Fill.Horizontal(Palette.Night.WithAlpha(0.94f), Palette.Night.WithAlpha(0)) })
        .At(Place.LeftEdge()).Sized(880).Also(static shade => shade.BlocksPointer = false);

    public static Label Quiet(string key) => new(key) { Color = Palette.Dim, Wraps = true, Size = 16, Glow = Halo };

    /// <summary>The one step that the screen is about. Enter takes it.</summary>
    public static Button Next(string key, Action? clicked = null) =>
        new Button(key, clicked) { Look = NextLook, Shortcut = "enter" }.Sized(height: 56);

    public static Button Link(string key, Action clicked, string? shortcut = null) =>
        new Button(key, clicked, tone: Tone.Quiet) { Shortcut = shortcut }.Also(static button => button.Label!.Glow = Halo);
}
