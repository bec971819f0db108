/*
 * Holds the English and Russian lines for loading, for failures at the start and for the curtain,
 * and picks the language to show them in. All is built once, when the class is initialised, and
 * Hints is then filtered out of it by key. Static initialisers run from top to bottom, so Hints
 * has to stay below All: above it, All would still be null and the class would fail to initialise.
 * LocaleFor uses neither list and keeps nothing, but reads the preferences at each call, so a
 * changed choice counts from the next call on.
 */
using System.Globalization;
using Korvane.Game;
using Quillon.Localization;
using Quillon.Storage;

namespace Korvane.Content.Texts;

/// <summary>What the game says until it runs. They are part of the program, since no content has arrived yet.</summary>
public static class StartTexts
{
    public static IReadOnlyList<GameText> All { get; } =
    [
        new("_frontName", "Korvane", "Корвейн"),
        new("_frontMotto", "A southern port with warm stone, orange trees and twice as many gulls as people.", "Южный порт: тёплый камень, апельсиновые деревья и чаек вдвое больше, чем людей."),

        new("_loaderCheckClientVersion", "Asking the harbour master for permission to dock", "Просим у капитана порта разрешение причалить"),
        new("_loaderInitializeAddressables", "Finding the shortest way to the city", "Ищем кратчайший путь в город"),
        new("_loaderLoadLocalization", "Fetching the dictionary", "Достаём словарь"),
        new("_loaderInitializeLocalization", "Learning to say hello", "Учимся здороваться"),
        new("_loaderLoadBundles", "Unloading the ship", "Разгружаем корабль"),
        new("_loaderWaitLoadingAddressables", "Putting things where they belong", "Раскладываем всё по местам"),
        new("_loaderInitializeNetwork", "Plugging in the telephones", "Подключаем телефоны"),
        new("_loaderInitializeConfigs", "Agreeing on prices", "Договариваемся о ценах"),
        new("_loaderDetectDeviceGraphics", "Cleaning the windows", "Моем окна"),
        new("_loaderWarmUpShaders", "Switching on the street lamps", "Включаем уличные фонари"),

        new("_loaderStepFailed", "{0}: that didn't work, retry {1}", "{0}: не вышло, попытка {1}"),
        new("_loaderStepRetry", "{0} (retry {1})", "{0} (попытка {1})"),
        new("_loaderInitializationFailed", "The city didn't open. Please start the game again.", "Город не открылся. Запустите игру ещё раз."),
        new("_loaderUpdateRequired", "There is a new version", "Вышла новая версия"),
        new("_loaderUpdateMessage", "Your game and this city are of different versions. Both need the newer one.", "У вашей игры и этого города разные версии. Обоим нужна та, что новее."),
        new("_loaderUpdateButton", "Get the update", "Обновить"),
        new("_loaderVersionCheckFailed", "Nobody is answering", "Никто не отвечает"),
        new("_loaderNoAnswer", "The harbour master is out, or your connection is. Check it, then try again.", "То ли капитан порта вышел, то ли пропала связь. Проверьте её и попробуйте ещё раз."),
        new("_loaderWrongAddress", "The address doesn't fit", "Адрес не подошёл"),
        new("_loaderWrongAddressHint", "It isn't whole, or the world has a new one. Ask whoever runs the world for it, then start the game with that.",
            "Он неполный, или у мира теперь новый. Спросите его у того, кто открыл мир, и запустите игру с ним."),
        new("_loaderNoAnswerYet", "No answer yet. Still asking.", "Пока не отвечают. Спрашиваем ещё."),
        new("_loaderGivenUp", "That didn't work", "Не получилось"),
        new("_loaderGivenUpHint", "What was downloaded is kept. Start the game again, and it will carry on from there.",
            "Всё скачанное сохранено. Запустите игру снова, и она продолжит с этого места."),
        new("_loaderQuitButton", "Close the game", "Закрыть игру"),
        new("_loaderRetryButton", "Try again", "Ещё раз"),
        new("_loaderWaitingNetwork", "No internet connection. We'll wait with you.", "Нет подключения к интернету. Ждём вместе с вами."),
        new("_loaderConnectionLost", "Connection lost, retry {0} in {1}\u00A0s", "Связь прервалась, попытка {0} через {1}\u00A0с"),
        new("_loaderDiskFull", "The disk is full. Make some room, and we'll take care of the rest.", "Диск заполнен. Освободите место, остальное мы сделаем сами."),
        new("_loaderSourceFull", "This world's disk is full, so it can't send us the city. We'll keep asking.", "Диск этого мира заполнен, и он не может прислать нам город. Спрашиваем дальше."),
        new("_loaderSourceFullHint", "This world's disk is full, or closed to it. Whoever runs it has to make room there; then start the game again.",
            "Диск этого мира заполнен или закрыт для записи. Место должен освободить тот, кто его открыл; потом запустите игру снова."),
        new("_loaderCleaningBundles", "Taking out the rubbish", "Выносим мусор"),
        new("_loaderBuildingMirror", "You'll see yourself as soon as it's ready.", "Себя вы увидите, как только он будет готов."),
        new("_loaderBuildingCity", "Building the city, just this once", "Строим город, это нужно один раз"),
        new("_loaderNoRoomForCity", "The disk is full, so the city loads slowly. 600\u00A0MB more would do.", "Диск заполнен, поэтому город грузится медленно. Хватит ещё 600\u00A0МБ."),
        new("_loaderDiskClosed", "The game may not write to {0}. Change that, and we'll take care of the rest.", "У игры нет права записи в {0}. Разрешите запись, остальное мы сделаем сами."),
        new("_loaderClosedHint", "The game may not write to the folder below. Change that, then start it again.", "У игры нет права записи в папку, указанную ниже. Разрешите запись и запустите игру снова."),
        new("_loaderAllPreloaded", "Everything is on board", "Всё на борту"),

        new("_loaderWorldFailed", "Your world didn't open", "Ваш мир не открылся"),
        new("_loaderWorldNewer", "A newer version of the game has saved this world, and only such a one can open it. Nothing was changed.",
            "Этот мир сохранён более новой версией игры, и открыть его может только она. Ничего не изменено."),
        new("_loaderWorldHeld", "Another program holds your saved world, such as a virus scanner or a back-up. Wait until it is done, then start the game again.",
            "Сохранённый мир занят другой программой, например антивирусом или резервным копированием. Подождите, пока она закончит, и запустите игру снова."),
        new("_loaderWorldBroken", "Start the game again. If that doesn't help, debug.log among the game's data tells why.",
            "Запустите игру снова. Если не поможет, причина записана в файле debug.log среди данных игры."),

        new("_troubleGraphics", "The game draws with OpenGL 3.3, which this computer's graphics driver doesn't offer. Install the newest driver from the maker of the graphics card. Over a remote desktop the game doesn't start.",
            "Игра рисует с помощью OpenGL 3.3, а видеодрайвер этого компьютера его не поддерживает. Установите новейший драйвер с сайта производителя видеокарты. Через удалённый рабочий стол игра не запускается."),
        new("_troubleScreen", "There is no screen to open a window on. Start the game from a desktop.", "Нет экрана, на котором можно открыть окно. Запустите игру с рабочего стола."),
        new("_troubleFolder", "The game may not write to {0}. Change that, then start it again.", "У игры нет права записи в {0}. Разрешите запись и запустите игру снова."),
        new("_troubleFull", "The disk is full. Make some room, then start the game again.", "Диск заполнен. Освободите место и запустите игру снова."),
        new("_troubleUnsaved", "Your world can't be saved in {0}: the disk is full, or the game may not write there. Change that, then try again. If you close the game now, you lose what has happened since the last save.",
            "Ваш мир не сохраняется в {0}: диск заполнен, или у игры нет права записи. Исправьте это и попробуйте ещё раз. Если закрыть игру сейчас, пропадёт всё, что было после последнего сохранения."),
        new("_troubleUnsavedClose", "Close without saving", "Закрыть без сохранения"),
        new("_troublePort", "The port is taken by another program, or closed to this one. End that program, or name another port with --port.",
            "Порт занят другой программой или закрыт для этой. Завершите ту программу или укажите другой порт после --port."),
        new("_troubleFault", "Something broke, and the game had to close. What it had saved is kept, so start it again. The file {0} tells what happened.",
            "Что-то сломалось, и игра закрылась. Всё сохранённое на месте, запустите её снова. Что случилось, записано в файле {0}."),

        new("_pageTitle", "No browser opened", "Браузер не открылся"),
        new("_pageText", "The page is at this address:", "Вот адрес страницы:"),
        new("_pageCopy", "Copy", "Скопировать"),
        new("_pageCopied", "Copied", "Скопировано"),
        new("_pageClose", "Close", "Закрыть"),

        new("_curtainHintTitle", "Good to know", "Полезно знать"),
        new("_curtainHintGulls", "Lock your car. Not against people, against gulls.", "Запирайте машину. Не от людей, от чаек."),
        new("_curtainHintSoup", "If two people argue, somebody will bring soup. It usually works.", "Если двое спорят, кто-нибудь принесёт суп. Обычно помогает."),
        new("_curtainHintClock", "The clock in Saltgate is always late. Everybody knows by how much.", "Часы в Соляных воротах всегда отстают. Все знают, на сколько."),
        new("_curtainHintBelt", "Slow down. The cobbles in Old Quay were there first.", "Сбавьте скорость. Брусчатка Старого причала не уступит."),
        new("_curtainHintFuel", "Petrol costs the same everywhere. The gossip is better in Old Quay.", "Бензин везде стоит одинаково. Новости свежее на Старом причале."),
        new("_curtainHintWave", "Wave to strangers. Half of them are your future neighbours.", "Машите незнакомцам. Половина из них — ваши будущие соседи."),
    ];

    /// <summary>The language that the player has chosen, or else the system's.</summary>
    public static Locale LocaleFor(Preferences preferences)
    {
        // The preference holds a position in this array, 0 for English and 1 for Russian, not a
        // language code. The order is therefore part of what players have saved: putting a
        // language in front would make a saved 0 mean that language and a saved 1 mean English. A
        // further language belongs at the end, where the old numbers keep their meaning.
        Locale[] locales = [GameTexts.English, GameTexts.Russian];
        // A saved choice wins and is never mixed with the language of the system.
        // ElementAtOrDefault gives null for a number outside the array, so a saved 5 or -1 ends in
        // English, even on a Russian system. Without a saved choice the two-letter code of the
        // current UI culture is compared with the code of each locale: a culture such as de-DE
        // gives "de", which matches neither and ends in English too. The brackets matter, since
        // they let the last fallback serve both branches, and so the result is never null.
        return (preferences.Has(Constants.PlayerPrefsNames.Language)
            ? locales.ElementAtOrDefault(preferences.GetInt(Constants.PlayerPrefsNames.Language))
            : locales.FirstOrDefault(static locale => locale.Code == CultureInfo.CurrentUICulture.TwoLetterISOLanguageName)) ?? GameTexts.English;
    }

    /// <summary>Keys of what the curtain tells.</summary>
    public static IReadOnlyList<string> Hints { get; } =
        [.. All.Select(text => text.Key).Where(key => key.StartsWith("_curtainHint") && key != "_curtainHintTitle")];
}
