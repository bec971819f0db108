namespace Korvane.Content.Texts;

/// <summary>Places of the city and what happens to those who are sent somewhere.</summary>
public static class WorldTexts
{
    public static IReadOnlyList<GameText> All { get; } =
    [
        new("_demorganTitle", "Time to think", "Время подумать"),
    ];
}
