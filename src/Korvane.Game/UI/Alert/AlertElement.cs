/*
 * Lays out one announcement in its constructor: icon and title in a row, the text below, and a
 * thin bar in the icon's colour at the top edge. AlertView builds it from a template, adds a close
 * button and reads ShowTime for both the countdown and the fade.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Alert;

/// <summary>A large announcement: one line that everybody sees, and one that says more.</summary>
public sealed class AlertElement : Column
{
    public AlertElement(Picture icon, Color color, string title, string text) : base(gap: 4, items: Align.Center)
    {
        Padding = new Edges(48, 16, 48, 16);
        Surface = new Surface
        {
            Fill = new Fill(
                Palette.Night.WithAlpha(0.78f), Palette.Night.WithAlpha(0.78f), Palette.Night.WithAlpha(0.6f), Palette.Night.WithAlpha(0.6f)),
            Corners = 16, Glass = 1,
        };
        CatchesPointer = false;
        Add(new Row(gap: 10) { new Image(icon, 24) { Tint = color }, new Label(title) { Size = 22, Weight = FontWeight.Bold } });
        Add(new Label(text) { Size = 14, Color = Palette.Ink.WithAlpha(0.85f), TextAlign = 0.5f });
        Add(new Panel().Painted(Surfaces.Round(color)).Sized(44, 3).Floating(Place.Top(0)));
    }

    /// <summary>Seconds of game time.</summary>
    public float ShowTime { get; init; } = 3;
}
