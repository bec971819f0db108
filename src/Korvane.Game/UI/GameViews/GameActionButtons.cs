namespace Korvane.Game.UI.GameViews;

/// <summary>Buttons for the same action look alike. They change whenever somebody passes by.</summary>
internal static class GameActionButtons
{
    public static void Display(this List<GameActionButton> buttons, bool isVisible)
    {
        foreach (var button in buttons)
            button.Display(isVisible);
    }

    public static void Show(this List<GameActionButton> buttons, TriggerTypeSprite look, string? captionKey = null)
    {
        foreach (var button in buttons)
            button.Show(look, captionKey);
    }
}
