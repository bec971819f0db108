/*
 * Builds the look of a menu card from the shared chip surface, varying fill and border by whether
 * the card is chosen.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu;

/// <summary>Buttons of the menu that are cards on glass.</summary>
internal static class Cards
{
    public static ButtonLook Look(bool isChosen)
    {
        var normal = Surfaces.Chip with { Corners = 14 };
        var hover = normal with { Fill = Palette.Slate.WithAlpha(0.85f), Border = Quillon.Color.White.WithAlpha(0.22f) };
        // Also passed in the hover place, so pointing at a chosen card leaves its accent border as
        // it is.
        var chosen = normal with { Fill = Palette.Slate.WithAlpha(0.8f), Border = Palette.Accent, BorderWidth = 1.5f };
        return new ButtonLook(
            isChosen ? chosen : normal, isChosen ? chosen : hover, isChosen ? chosen : normal, normal)
        {
            Content = Palette.Ink, DisabledContent = Palette.Faint, Padding = new Edges(14, 12),
        };
    }
}
