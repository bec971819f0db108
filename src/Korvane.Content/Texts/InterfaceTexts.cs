namespace Korvane.Content.Texts;

/// <summary>What screens of all features share.</summary>
public static class InterfaceTexts
{
    public static IReadOnlyList<GameText> All { get; } =
    [
        new("_webPageTitle", "Continue in your browser", "Продолжите в браузере"),
        new("_webPageText", "A page has opened beside the game. Come back here when you are done.", "Рядом с игрой открылась страница. Вернитесь сюда, когда закончите."),
        new("_webPageDone", "I'm done", "Готово"),
        new("_webPageAgain", "Open it again", "Открыть ещё раз"),
        new("_noticeOpen", "Show", "Открыть"),
        new("_popUpClose", "Close", "Закрыть"),
        new("_popUpYes", "Yes", "Да"),
        new("_popUpNo", "Not now", "Не сейчас"),
        new("_popUpDone", "Done", "Готово"),
        new("_popUpSlide", "Slide all the way to confirm", "Проведите до конца, чтобы подтвердить"),
        new("_popUpNumber", "A whole number", "Целое число"),
        new("_popUpCash", "In cash", "Наличными"),
        new("_popUpCard", "By card", "Картой"),

        new("_colorTitle", "Colour", "Цвет"),
        new("_colorCode", "Code", "Код"),
        new("_colorApply", "Take it", "Выбрать"),
        new("_colorCancel", "Cancel", "Отмена"),

        new("_questionTitle", "Is it time for soup?", "Время супа?"),
        new("_questionText", "The whole table is looking at you.", "Весь стол смотрит на вас."),
        new("_questionAnswer", "The table heard: {0}", "Стол услышал: {0}"),

        new("_notificationsNotEnoughMoney", "That costs more than you have.", "На это не хватает денег."),
        new("_notificationsNotEnoughBankMoney", "There isn't enough on your card.", "На карте не хватает денег."),
        new("_notificationsNotEnoughPhoneMoney", "Top up your phone first.", "Сначала пополните счёт телефона."),
        new("_notificationsNotEnoughCash", "There isn't enough cash in your pocket. A cash machine may help.", "Наличных не хватает. Поможет банкомат."),
    ];
}
