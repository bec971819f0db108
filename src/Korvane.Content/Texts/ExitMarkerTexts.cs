namespace Korvane.Content.Texts;

/// <summary>Where somebody has left the game.</summary>
public static class ExitMarkerTexts
{
    public static IReadOnlyList<GameText> All { get; } =
    [
        new("_exitMarker", "No. {0} left here, {1}", "№ {0}: выход, {1}"),
    ];
}
