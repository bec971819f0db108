namespace Korvane.Content.Texts;

/// <summary>Where somebody has left the game.</summary>
public static class ExitMarkerTexts
{
    public static IReadOnlyList<GameText> All { get; } =
    [
        new("_exitMarker", "Player {0} left the game here, {1}", "Игрок №\u00A0{0} вне игры с {1}"),
    ];
}
