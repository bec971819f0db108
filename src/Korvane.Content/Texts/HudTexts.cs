/*
 * Holds what the city's interface says in English and Russian: units, alerts, names for strangers,
 * gestures and the screen after a knockout. The list is made once and joined into the common table
 * by GameTexts, so its keys must not occur in any other list there. Code that shows an entry fills
 * in its placeholders.
 */
namespace Korvane.Content.Texts;

/// <summary>What players read while they are in the city.</summary>
public static class HudTexts
{
    /// <summary>
    /// Both languages take the same arguments, though the sentences may be built differently:
    /// _deathInstigator is only "by {0}" in English but a full sentence in Russian. The two
    /// _nicknameStranger keys are equal in English and differ in Russian by gender, so they can't
    /// be merged. {0:0.#} needs a number and shows at most one decimal: 2.5 stays 2.5, and 3.0
    /// becomes 3. The five minutes in _alertRestartInfo are fixed words, so that alert is only true
    /// when shown five minutes ahead.
    /// </summary>
    public static IReadOnlyList<GameText> All { get; } =
    [
        new("_hudSpeedUnit", "km/h", "км/ч"),
        new("_hudLitres", "L", "л"),
        new("_unitMetres", "m", "м"),
        new("_unitKilometres", "km", "км"),

        new("_alertWelcome", "Welcome to Korvane", "Добро пожаловать в Корвейн"),
        new("_alertWelcomeInfo", "The soup is ready, the tunnel isn't.", "Суп готов, тоннель — нет."),
        new("_alertRestart", "The city takes a short break", "Город делает короткий перерыв"),
        new("_alertRestartInfo", "Five minutes left. Park your car and finish your soup.", "Осталось пять минут. Припаркуйтесь и доешьте суп."),
        new("_alertStorm", "A storm comes in from the sea", "С моря идёт шторм"),
        new("_alertStormInfo", "Braking takes twice as long on wet cobbles.", "На мокрой брусчатке тормозной путь вдвое длиннее."),

        new("_contextPersonal", "Only for its owner", "Только для владельца"),
        new("_nicknameStranger", "Stranger", "Незнакомец"),
        new("_nicknameStrangerFemale", "Stranger", "Незнакомка"),
        new("_adminNicknameLabel", "Admin", "Администратор"),
        new("_friendTitle", "Shall you two know each other?", "Познакомиться?"),
        new("_friendText", "{0} would like to know your name, and tells you theirs.", "{0} хочет узнать ваше имя и назвать своё."),
        new("_notificationsNewFriend", "You know {0} now.", "Теперь вы знакомы: {0}."),
        new("_friendRefused", "Not today.", "В другой раз."),

        new("_emoteTitle", "Gestures", "Жесты"),
        new("_emoteSearch", "Search", "Поиск"),
        new("_emoteFavorites", "Favourites", "Избранное"),
        new("_emoteHistory", "Done last", "Недавние"),
        new("_emoteStop", "Enough of that", "Хватит"),

        new("_deathHeader", "You're down", "Вы без сознания"),
        new("_deathHeaderMelee", "Knocked out", "Нокаут"),
        new("_deathHeaderFirearm", "Shot down", "Ранение"),
        new("_deathHeaderEnvironment", "That was a hard landing", "Жёсткое приземление"),
        new("_deathHeaderHunger", "Too long without soup", "Слишком долго без супа"),
        new("_deathInstigator", "by {0}", "Вас свалил игрок {0}"),
        new("_deathCallAmbulance", "Call an ambulance", "Вызвать скорую"),
        new("_deathAmbulanceBonus", "Gives the medics {0:0.#} more minutes", "Даёт врачам ещё {0:0.#} мин."),
        new("_deathPassOut", "Give up", "Сдаться"),
        new("_deathPassOutIn", "Possible in {0} s", "Можно через {0} с"),
        new("_deathPassOutNow", "You'll wake up in hospital", "Вы очнётесь в больнице"),
    ];
}
