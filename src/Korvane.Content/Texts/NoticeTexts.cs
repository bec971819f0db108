/*
 * Holds the wording for notices that arrive as a key, with values to fill in where the text has
 * placeholders. Sender and list agree by the spelling of the key alone, so a renamed key has to
 * change on both sides. _notificationsRentEnded and _notificationsWanted also stand in
 * PassingNotices and must keep the same spelling there. InterfaceTexts has more keys that begin
 * with _notifications, so a new one should be checked against that list too.
 */
namespace Korvane.Content.Texts;

/// <summary>Notices that a server sends by their keys, also those of a shared world that the local one has no cause for.</summary>
public static class NoticeTexts
{
    /// <summary>
    /// Placeholders go by number, so the sender's values must come in the order used here: for the
    /// cash machine the amount is {0} and the fee {1}. Money templates contain no currency sign, so
    /// the value has to bring its own. Signs and units that do stand in the text must not be sent
    /// again: a satiety of 5 reads +5, and the weight is a bare number before kg. Russian puts the
    /// count of parts after a label, which lets one noun form fit any number. Times such as an hour
    /// or a minute are fixed words and don't follow a changed timer.
    /// </summary>
    public static IReadOnlyList<GameText> All { get; } =
    [
        new("_notificationsCashMachineWithdraw", "{0} in cash. Fee: {1}.", "Выдано {0}. Комиссия: {1}."),
        new("_notificationsCashMachineDeposit", "{0} paid in. Fee: {1}.", "Зачислено {0}. Комиссия: {1}."),
        new("_notificationsVehicleIsOccupied", "Someone is already renting this one.", "Эту машину уже арендовали."),
        new("_notificationsRentConfirmed", "It's yours for an hour. Drive safely.", "Машина ваша на час. Лёгкой дороги."),
        new("_notificationsRentEnded", "The rental is over. Thank you for bringing it back in one piece.",
            "Аренда закончилась. Спасибо, что вернули целой."),
        new("_notificationsReportSentSuccess", "Report sent. An admin will answer in this window.",
            "Обращение отправлено. Ответ придёт сюда же."),
        new("_notificationsReportCooldown", "One report a minute. Try again shortly.",
            "Одно обращение в минуту. Подождите немного."),
        new("_notificationsProcessPartsProcessed", "{0} parts turned into {1} material.",
            "Деталей: {0}. Получено материала: {1}."),
        new("_notificationsProcessPartsNoSpace", "No room for the material. Free some space.",
            "Материалу нет места. Разгрузите сумку."),
        new("_caseTakeNoParkingSlot", "No free parking place for this vehicle. Rent one first.",
            "Машину негде поставить. Сначала арендуйте место."),
        new("_notificationsBagFull", "Your bag is full.", "В сумке нет места."),
        new("_notificationsTooHeavy", "Too heavy: {0} kg over.", "Слишком тяжело: лишних {0} кг."),
        new("_notificationsHungry", "You're hungry. Anything with soup in it will do.",
            "Вы проголодались. Подойдёт всё, где есть суп."),
        new("_notificationsAte", "Delicious. Satiety +{0}.", "Вкусно. Сытость +{0}."),
        new("_notificationsLevelTooLow", "This job opens at level {0}.", "Эта работа открывается с {0} уровня."),
        new("_notificationsNoLicence", "You need a licence for this. Mabel is waiting at the Licence Office.",
            "Нужны права. Мейбл ждёт в бюро прав."),
        new("_notificationsPorterPaid", "Shift over: {0}. Your back says thank you.", "Смена окончена: {0}. Спина благодарит."),
        new("_notificationsFishEscaped", "It got away. It had plans.", "Сорвалась. У неё были планы."),
        new("_notificationsRodBroken", "The rod is worn out. Simon sells new ones.", "Удочка отслужила. Новые есть у Саймона."),
        new("_notificationsFieldRented", "The field is yours for an hour.", "Поле ваше на час."),
        new("_noticeNotSaved", "Your progress can't be saved. Is the disk full? We'll try again in a minute.",
            "Не удаётся сохранить прогресс. Диск заполнен? Попробуем снова через минуту."),
        new("_noticeSavedAgain", "Everything is saved again.", "Всё снова сохранено."),
        new("_notificationsPayday", "Payday: {0} on your account.", "Зарплата: {0} на счёт."),
        new("_notificationsWanted", "You're wanted: {0}. A lawyer or the nearest police desk can help.",
            "Вы в розыске: {0}. Поможет адвокат или ближайший участок."),
    ];
}
