/*
 * Gives the lines shown when somebody follows a link to watch a player, as one fixed list whose
 * keys come from SpectateKeys instead of being spelled out here.
 */
using Korvane.Game.Infrastructure.DeepLink;

namespace Korvane.Content.Texts;

/// <summary>For those who look after the city and came by a link.</summary>
public static class SpectateTexts
{
    /// <summary>
    /// The two questions number their arguments differently: with {0} the first names the player,
    /// the second the world, and there the player is {1}. Whoever fills them in has to know which
    /// one is shown.
    /// </summary>
    public static IReadOnlyList<GameText> All { get; } =
    [
        new(SpectateKeys.ServerUnavailable, "This player's world can't be reached.", "Мир этого игрока недоступен."),
        new(SpectateKeys.NoCharacter, "You have no character in that world yet.", "В этом мире у вас ещё нет персонажа."),
        new(SpectateKeys.SelectCharacter, "Choose the character you want to watch with.", "Выберите персонажа, которым будете наблюдать."),
        new(SpectateKeys.Failed, "This player can't be watched right now.", "Сейчас за этим игроком наблюдать нельзя."),
        new(SpectateKeys.PopUpHeader, "Watch a player", "Наблюдение за игроком"),
        new(SpectateKeys.PopUpSameServer, "Watch player {0}?", "Наблюдать за игроком {0}?"),
        new(SpectateKeys.PopUpOtherServer, "Player {1} is in the world {0}. Leave this one and go there?", "Игрок {1} в мире {0}. Покинуть этот и перейти туда?"),
    ];
}
