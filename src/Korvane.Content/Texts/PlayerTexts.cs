namespace Korvane.Content.Texts;

/// <summary>What happens to the player's body and purse.</summary>
public static class PlayerTexts
{
    public static IReadOnlyList<GameText> All { get; } =
    [
        new("_safeZoneNoFight", "Nobody fights here. Ask the gulls.", "Здесь не дерутся. Спросите чаек."),
    ];
}
