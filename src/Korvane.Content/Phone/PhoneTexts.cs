/*
 * Lists the phone's fixed wording, each entry as a key, the English text and the Russian one.
 * PhoneContent joins this list with the texts that PhoneBook derives from its correspondents, so
 * keys here must stay clear of the pattern _phoneBook followed by a number. Names, answers and
 * numbers of correspondents belong in PhoneBook; labels, hints and notices of the apps belong
 * here. The wrong number reply takes its key from a constant in PhoneBook, so the two can't drift
 * apart.
 */
using Korvane.Content.Texts;

namespace Korvane.Content.Phone;

/// <summary>
/// Some facts are written into the words and don't follow from code: the prices of 1 and 3 dollars
/// stand in both languages of _phoneSimPrices, and the name of Harbour Bank stands in
/// _phoneBankGreeted as well as in its row of PhoneBook. Whoever changes one of them has to change
/// each place by hand. The notice for a wrong amount likewise spells out its rule, a whole number
/// above 0, by which neither 0 nor 2.5 would do.
/// </summary>
internal static class PhoneTexts
{
    public static IReadOnlyList<GameText> All { get; } =
    [
        new("_allWithArgument", "Conversations: {0}", "Разговоров: {0}"),
        new("_phoneAuction", "Auction", "Аукцион"),

        new("_phoneNoMessages", "Nobody has written yet.", "Пока никто не пишет."),
        new("_phoneWrite", "Message", "Сообщение"),
        new("_phoneNewMessage", "New message", "Новое сообщение"),
        new("_phoneRecipient", "Name or number", "Имя или номер"),
        new("_phoneSend", "Send", "Отправить"),

        new("_phoneDialHint", "Enter a number", "Наберите номер"),
        new("_phoneRecent", "Recent", "Недавние"),
        new("_phoneContacts", "Contacts", "Контакты"),
        new("_phoneServices", "Services", "Службы"),
        new("_phoneSearch", "Search", "Поиск"),
        new("_phoneNobody", "Nobody here.", "Здесь никого."),
        new("_phoneNewContact", "New contact", "Новый контакт"),
        new("_phoneNumberField", "Number", "Номер"),
        new("_phoneNameField", "Name", "Имя"),
        new("_phoneSave", "Save", "Сохранить"),
        new("_phoneDelete", "Delete", "Удалить"),

        new("_phoneMute", "Mute", "Без звука"),
        new("_phoneHangUp", "Hang up", "Завершить"),
        new("_phoneAccept", "Accept", "Ответить"),
        new("_phoneDecline", "Decline", "Отклонить"),
        new("_phoneCallsYou", "is calling you", "звонит вам"),

        new("_phoneYourNumber", "Your number", "Ваш номер"),
        new("_phoneSimBalance", "Phone balance", "Баланс телефона"),
        new("_phoneSimPrices", "Message $1, call $3 a minute", "Сообщение 1\u00A0$, минута звонка 3\u00A0$"),
        new("_phoneTopUp", "Top up", "Пополнить"),

        new("_phoneBankBalance", "In your account", "На счёте"),
        new("_phoneBankTransfer", "Send money", "Перевести деньги"),
        new("_phoneBankPhone", "Top up the phone", "Пополнить телефон"),
        new("_phoneBankHouse", "Pay for the house", "Оплатить дом"),
        new("_phoneBankBusiness", "Pay for the business", "Оплатить бизнес"),
        new("_phoneBankHouseBalance", "House account", "Счёт дома"),
        new("_phoneBankBusinessBalance", "Business account", "Счёт бизнеса"),
        new("_phoneBankPerHour", "Each hour", "В час"),
        new("_phoneBankAmount", "Amount", "Сумма"),
        new("_phoneBankReceiver", "First and last name", "Имя и фамилия"),
        new("_phoneBankPay", "Pay", "Оплатить"),
        new("_phoneBankConfirm", "Send the money? It won't come back by itself.", "Отправить деньги? Сами они не вернутся."),
        new("_phoneBankIncorrectAmount", "That is no amount. Type a whole number above 0.", "Это не сумма. Введите целое число больше 0."),
        new("_phoneBankNoHouse", "You have no house to pay for yet.", "У вас пока нет дома."),
        new("_phoneBankNoBusiness", "You have no business to pay for yet.", "У вас пока нет бизнеса."),
        new("_phoneBankNoApartment", "You have no flat to pay for yet.", "У вас пока нет квартиры."),

        new("_phoneFlightMode", "Flight mode", "Режим полёта"),
        new("_phoneFlightOn", "On", "Включён"),
        new("_phoneFlightOnHint", "Nobody can reach you, and you can't reach anybody.", "До вас не дозвониться, и вам не дозвониться."),
        new("_phoneFlightOff", "Off", "Выключен"),
        new("_phoneFlightOffHint", "Calls and messages come through.", "Звонки и сообщения проходят."),
        new("_phoneBlackList", "Blocked numbers", "Чёрный список"),
        new("_phoneNobodyBlocked", "Nobody is blocked.", "Никто не заблокирован."),
        new("_phoneBlock", "Block a number", "Заблокировать"),
        new("_phoneCancel", "Cancel", "Отмена"),

        new("_phoneNoPlaces", "The map knows no places yet.", "На карте пока нет мест."),
        new("_phoneKilometres", "km", "км"),
        new("_phoneSortedByName", "Sorted by name", "По названию"),
        new("_phoneSortedByDistance", "Sorted by distance", "По расстоянию"),
        new("_phoneRouteSet", "The way is on your map.", "Путь показан на карте."),

        new("_phoneNoVehicles", "You own no vehicles yet.", "У вас пока нет транспорта."),
        new("_phoneLevel", "Level {0}", "Уровень {0}"),
        new("_phoneKv", "KV", "KV"),
        new("_phoneProperty", "Property", "Имущество"),
        new("_phoneAchievements", "Achievements", "Достижения"),
        new("_phoneGifts", "Gifts", "Подарки"),
        new("_phoneNoGifts", "No gifts are waiting.", "Подарков пока нет."),
        new("_phoneEstateCount", "Houses and businesses: {0}", "Домов и бизнесов: {0}"),
        new("_phoneVehicleCount", "Vehicles: {0}", "Транспорт: {0}"),
        new("_phoneHomeNumber", "House No.\u00A0{0}", "Дом №\u00A0{0}"),
        new("_phoneNoHome", "No house yet", "Дома пока нет"),
        new("_phoneNoBusiness", "No business yet", "Бизнеса пока нет"),

        new("_phoneOwnFlightMode", "Your phone is in flight mode. Switch it off in the settings.", "Телефон в режиме полёта. Выключите его в настройках."),
        new("_phoneUnreachable", "This number can't be reached now. Send a message instead.", "Номер сейчас недоступен. Можно написать сообщение."),
        new("_phoneBusy", "The line is busy. Try again in a while.", "Линия занята. Попробуйте чуть позже."),
        new("_phoneNoAnswer", "Nobody answers. Try again later.", "Никто не отвечает. Попробуйте позже."),
        new("_phoneDeclined", "The call was declined.", "Звонок отклонён."),
        new("_phoneLost", "The connection is gone.", "Связь прервалась."),
        new("_phoneSaid", "{0}: {1}", "{0}: {1}"),
        new("_phoneCantBlock", "This number can't be blocked.", "Этот номер нельзя заблокировать."),
        new(PhoneBook.WrongNumberKey, "Wrong number, but nice to hear from you.", "Вы ошиблись номером, но всё равно приятно."),
        new("_phoneBankGreeting", "Welcome. Your account is open, and so is our door.", "Добро пожаловать. Счёт открыт, дверь тоже."),
        new("_phoneBankGreeted", "Harbour Bank has written to you.", "Вам пишет Портовый банк."),
    ];
}
