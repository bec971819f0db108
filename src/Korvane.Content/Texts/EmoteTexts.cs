/*
 * Names the gestures, their groups and a few hints in both languages. Hints have their keys
 * written out, while gestures and groups get theirs from KeyOf, which comes in through the static
 * import of Emotes, so the rule for such keys stays in one place.
 */
using static Korvane.Content.People.Players.Emotes;

namespace Korvane.Content.Texts;

/// <summary>What people can do for fun.</summary>
public static class EmoteTexts
{
    /// <summary>
    /// What goes into KeyOf is the identifier, such as "sit_ground", and not the words shown, "Sit
    /// down". The words can change freely, but an identifier has to change together with its other
    /// uses, since the compiler doesn't compare these strings.
    /// </summary>
    public static IReadOnlyList<GameText> All { get; } =
    [
        new("_emoteNoFavorites", "Your favourites stand here and on the ring. The star beside a gesture adds it.",
            "Здесь и в круге действий стоят любимые жесты. Их добавляет звёздочка рядом с жестом."),
        new("_emoteNoGround", "You have to stand on firm ground for that.", "Для этого нужно стоять на твёрдой земле."),
        new("_emoteNothing", "Nothing here yet.", "Здесь пока ничего нет."),
        new(KeyOf("greetings"), "Greetings", "Приветствия"),
        new(KeyOf("wave"), "Wave", "Помахать"),
        new(KeyOf("salute"), "Salute", "Отдать честь"),
        new(KeyOf("thumbs_up"), "Thumbs up", "Палец вверх"),
        new(KeyOf("clap"), "Applaud", "Похлопать"),
        new(KeyOf("point"), "Over there", "Вон там"),
        new(KeyOf("moods"), "Moods", "Настроения"),
        new(KeyOf("shrug"), "No idea", "Понятия не имею"),
        new(KeyOf("facepalm"), "Oh no", "О нет"),
        new(KeyOf("surrender"), "Hands up", "Руки вверх"),
        new(KeyOf("dances"), "Dances", "Танцы"),
        new(KeyOf("dance_groove"), "Pier groove", "Грув на пирсе"),
        new(KeyOf("dance_disco"), "Harbour disco", "Портовое диско"),
        new(KeyOf("dance_shuffle"), "Gull shuffle", "Шаффл чайки"),
        new(KeyOf("poses"), "Poses", "Позы"),
        new(KeyOf("idle_arms_crossed"), "Cross your arms", "Скрестить руки"),
        new(KeyOf("idle_hands_on_hips"), "Hands on hips", "Руки в боки"),
        new(KeyOf("sit_ground"), "Sit down", "Сесть"),
    ];
}
