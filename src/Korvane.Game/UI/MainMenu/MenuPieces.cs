using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu;

/// <summary>What the menu's screens share: the city stays in sight, and the words stand on calm ground at the left.</summary>
internal static class MenuPieces
{
    public const float Margin = 64;
    public const float ColumnWidth = 400;

    /// <summary>Second in rank, and still readable before the city.</summary>
    public static readonly Color Soft = Palette.Ink.WithAlpha(0.8f);

    /// <summary>Lies under whatever is typed into, so that an empty field shows on the dark side too.</summary>
    public static readonly Surface Field = new() { Fill = Color.White.WithAlpha(0.1f), Border = Color.White.WithAlpha(0.22f), Corners = 12 };

    private static readonly ButtonLook LinkLook = new KorvaneTheme().For(Tone.Quiet) with { Content = Soft };
    private static readonly ButtonLook NextLook = new KorvaneTheme().For(Tone.Accent) with { Text = new TextStyle(17, FontWeight.SemiBold) };

    public static Label Heading(string key) => new(key, TextRole.Heading) { Size = 34, Wraps = true };

    public static Label Quiet(string key) => new(key) { Color = Soft, Wraps = true, Size = 16 };

    /// <summary>The one step that the screen is about. Enter takes it.</summary>
    /// <param name="isAside">There is something to choose before.</param>
    public static Button Next(string key, Action? clicked = null, bool isAside = false) =>
        new Button(key, clicked) { Look = NextLook, Shortcut = "enter", IsAside = isAside }.Sized(height: 56);

    public static Button Link(string key, Action clicked, string? shortcut = null, MaterialIconKind? icon = null) =>
        new(key, clicked, icon is { } kind ? Icons.Get(kind) : null) { Look = LinkLook, Shortcut = shortcut };
}
