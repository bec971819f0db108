/*
 * Pairs each reason for a lost or refused connection with a sentence that mostly also says what to
 * do next. GameTexts takes the list into the common table, where the key alone selects the entry.
 * Some reasons exist in a bare form and in a form with details, and whoever shows the text has to
 * choose the key that fits what is known. The last two entries have another prefix, since they
 * concern the identity a server shows and not a closed session.
 */
namespace Korvane.Content.Texts;

/// <summary>Why a connection ended, and what to do about it.</summary>
public static class DisconnectTexts
{
    /// <summary>
    /// Placeholders are filled by position, and their meaning differs from key to key. In
    /// _disconnectKickedWhy and _disconnectBannedForGood {0} is the reason, but in
    /// _disconnectBannedUntil {0} is the end of the ban and the reason moves to {1}. In both
    /// _serverIdentity texts {0} is the world. Keep the same numbers in both languages, because the
    /// same arguments serve either one. Without a reason to show, _disconnectKicked and
    /// _disconnectBanned need no arguments and send the player to support instead.
    /// </summary>
    public static IReadOnlyList<GameText> All { get; } =
    [
        new("_disconnectUnknown", "The connection was closed. Join again.", "Соединение прервано. Войдите ещё раз."),
        new("_disconnectConnectionLost", "No connection. Check your network and try again.", "Нет связи. Проверьте сеть и попробуйте ещё раз."),
        new("_disconnectSpawnTimeout", "The city took too long to find you a place. Join again.", "Город слишком долго искал вам место. Войдите ещё раз."),
        new("_disconnectServerFull", "This world is full. Choose another, or try again in a minute.", "В этом мире нет мест. Выберите другой или попробуйте через минуту."),
        new("_disconnectAuthFailed", "This world didn't recognise you. Log out and in again.", "Этот мир вас не узнал. Выйдите из аккаунта и войдите снова."),
        new("_disconnectAlreadyOnline", "This character has entered the city on another device. If that wasn't you, change your password.", "Этот персонаж вошёл в город с другого устройства. Если это были не вы, смените пароль."),
        new("_disconnectKicked", "You were shown out of the city. Support can tell you why.", "Вас вывели из города. О причине расскажет поддержка."),
        new("_disconnectServerRestarting", "This world is restarting. Come back in a few minutes.", "Этот мир перезапускается. Вернитесь через несколько минут."),
        new("_disconnectSkinNotCreated", "This character has no face yet. Choose it again to give it one.", "У персонажа ещё нет лица. Выберите персонажа снова и придумайте ему лицо."),
        new("_disconnectBanned", "This character can't enter the city. Support can tell you why and for how long.", "Этому персонажу вход в город закрыт. Почему и надолго ли, скажет поддержка."),
        new("_disconnectKickedWhy", "You were shown out of the city, and may come back. Reason: {0}", "Вас вывели из города, но вернуться можно. Причина: {0}"),
        new("_disconnectBannedUntil", "This character is banned from the city until {0}. Reason: {1}", "Этому персонажу вход в город закрыт до {0}. Причина: {1}"),
        new("_disconnectBannedForGood", "This character is banned from the city for good. Reason: {0}", "Этому персонажу вход в город закрыт навсегда. Причина: {0}"),
        new("_disconnectServerStarting", "This world is just waking up. Try again in a moment.", "Этот мир только просыпается. Попробуйте через минуту."),
        new("_disconnectDataLoadFailed", "This world couldn't find your belongings. Try again.", "Этот мир не нашёл ваши вещи. Попробуйте ещё раз."),
        new("_disconnectVersionMismatch", "A new version of the game is out. You and this city need the same one.", "Вышла новая версия игры. Вам и этому городу нужна одна и та же."),
        new("_disconnectWrongServer", "This character lives in another world. Choose that one.", "Этот персонаж живёт в другом мире. Выберите тот мир."),
        new("_disconnectAfk", "You were away for a while, so we let you rest.", "Вас долго не было, и мы дали вам отдохнуть."),
        new("_serverIdentityFalse", "Somebody else is answering in place of {0}. Your login was not sent.", "Вместо мира {0} отвечает кто-то другой. Данные для входа не отправлены."),
        new("_serverIdentityChanged", "{0} shows a different identity than last time. If you know why, simply enter again.", "{0} предъявляет не тот ключ, что в прошлый раз. Если вы знаете причину, просто войдите ещё раз."),
    ];
}
