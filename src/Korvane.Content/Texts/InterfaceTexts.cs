/*
 * Supplies the bilingual wording of common controls, number formats and money warnings as one
 * fixed list. Each row holds a key, the English text and the Russian text, in that order; both
 * languages are plain strings, so swapping them compiles and shows up only on screen. The list is
 * built when the class is first used and stays the same afterwards. PassingNotices names
 * _popUpTimeIsUp from here, so that key has to be renamed in both places.
 */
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
        new("_popUpTimeIsUp", "No answer in a minute counts as a no", "Минута без ответа — значит, нет"),
        new("_popUpBusy", "They are busy just now. Ask again in a moment.", "Сейчас там заняты. Спросите чуть позже."),
        new("_popUpDone", "Done", "Готово"),
        new("_popUpSlide", "Slide all the way to confirm", "Проведите до конца, чтобы подтвердить"),
        new("_popUpNumber", "A whole number", "Целое число"),
        new("_popUpCash", "In cash", "Наличными"),
        new("_popUpCard", "By card", "Картой"),

        // Numbers with their units, never broken between two lines.
        new("_percentFormatted", "{0}%", "{0}\u00A0%"),
        new("_degreesFormatted", "{0}°", "{0}°"),
        new("_kgFormatted", "{0}\u00A0kg", "{0}\u00A0кг"),
        new("_lFormatted", "{0}\u00A0L", "{0}\u00A0л"),
        new("_KpHFormatted", "{0}\u00A0km/h", "{0}\u00A0км/ч"),
        new("_meterFormatted", "{0}\u00A0m", "{0}\u00A0м"),
        new("_kilometerFormatted", "{0:0.##}\u00A0km", "{0:0.##}\u00A0км"),
        new("_secFormatted", "{0}\u00A0s", "{0}\u00A0с"),
        new("_pcsFormatted", "{0}\u00A0pcs", "{0}\u00A0шт."),
        new("_daysShortFormatted", "{0}\u00A0d", "{0}\u00A0д"),
        new("_hoursShortFormatted", "{0}\u00A0h", "{0}\u00A0ч"),
        new("_minutesShortFormatted", "{0}\u00A0min", "{0}\u00A0мин"),

        new("_colorTitle", "Colour", "Цвет"),
        new("_colorCode", "Code", "Код"),
        new("_colorApply", "Apply", "Выбрать"),
        new("_colorCancel", "Cancel", "Отмена"),

        new("_questionTitle", "Is it time for soup?", "Пора есть суп?"),
        new("_questionText", "The whole table is looking at you.", "Весь стол смотрит на вас."),
        new("_questionAnswer", "The table heard: {0}", "Стол услышал: {0}"),

        new("_notificationsNotEnoughMoney", "Not enough money for this.", "На это пока не хватает денег."),
        new("_notificationsNotEnoughBankMoney", "Not enough money in your account. Pay some in at a cash machine.", "На счёте не хватает денег. Пополните его в банкомате."),
        new("_notificationsNotEnoughPhoneMoney", "Phone balance is empty. Top it up in the bank app.", "На телефоне нет денег. Пополните счёт в приложении банка."),
        new("_notificationsNotEnoughCash", "Not enough cash. The nearest cash machine is on the map.", "Не хватает наличных. Ближайший банкомат — на карте."),
    ];
}
