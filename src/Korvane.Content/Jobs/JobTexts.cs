/*
 * Keeps the words for port, taxi and lorry work in one table, which JobsContent passes on as its
 * Texts. An entry has its key, the English and the Russian wording, and long ones carry the
 * Russian on a second line. Code refers to them by key: JobsContent puts "_taxiGone", "_taxiRide"
 * and "_taxiRideOver" into the taxi's notifications. A key that is renamed here must be renamed
 * there as well, since both are plain strings.
 */
using Korvane.Content.Texts;

namespace Korvane.Content.Jobs;

/// <summary>
/// The groups follow the work: first what is said about jobs in general, then what the people who
/// give them tell and what they say during the work, then the port with its dropbox game, the taxi
/// and the lorry. Some facts are written into the sentences themselves, such as the four seats a
/// taxi needs or the way to the calls behind “Controls”. When the game changes there, the sentences
/// in both languages have to change with it.
/// </summary>
internal static class JobTexts
{
    /// <summary>
    /// Placeholders must match in both languages: "_jobPortSetDown" and "_taxiPaidTip" take two
    /// amounts, {0} and then {1}, the others one at most. The fair price in "_taxiPriceHint" is
    /// fixed text, $250 and $220 for each km, and nothing here ties it to the calculation. For a
    /// ride of 1840 m it comes to 250 + 1.84 × 220 = 654.8, which agrees with the 655 on the
    /// gallery's price page. A new tariff therefore needs a new hint, twice.
    /// </summary>
    public static IReadOnlyList<GameText> All { get; } =
    [
        new("_jobBegin", "I'd like to work", "Хочу поработать"),
        new("_jobAsk", "What's the job?", "А что делать?"),
        new("_jobEnd", "That's it for today", "На сегодня всё"),
        new("_jobAlready", "You already have a job. Finish it first, with whoever gave it to you.", "У вас уже есть работа. Сначала закончите её у того, кто её дал."),
        new("_jobNone", "You have no job at the moment.", "Сейчас у вас нет работы."),

        new("_jobPortTold", "Lemons, salt, olives. Off the quay, into the warehouse, gently onto the pile. Pay when you've had enough. If a gull looks at you, you saw nothing.",
            "Лимоны, соль, оливки. С причала на склад, там аккуратно в штабель. Деньги — когда устанешь. Чайка смотрит? Не смотри в ответ."),
        new("_npc2AtWork", "Still standing? Good. The ship has more, and I have your money.", "Стоишь ещё? Молодец. На судне есть ещё, а деньги твои у меня."),
        new("_jobTaxiTold", "You bring a car with four seats. I bring the clients, they bring the stories. You name the price, nobody names the driver. Over.",
            "С вас машина на четыре места, с меня клиенты, с них истории. Цену называете вы. Приём."),
        new("_npc3AtWork", "I hear an engine and a rhyme. Carry on, or come home. Over.", "Слышу мотор и рифму. Продолжайте или возвращайтесь. Приём."),
        new("_jobTruckTold", "Act one: a store, they load you. Act two: you choose who waits for it. Act three: applause, money, curtain. The lorry is mine, so are the tears if you scratch it.",
            "Акт первый: склад, погрузка. Акт второй: выбираешь, кто заждался. Акт третий: аплодисменты, деньги, занавес. Машина моя, слёзы за царапину тоже."),
        new("_npc4AtWork", "You return! Is it the finale, or only the interval?", "Ты вернулся! Это финал или только антракт?"),

        new("_dropboxTitle", "Easy now", "Аккуратно"),
        new("_dropboxHint", "Let go when it hangs over the pallet.", "Отпускайте, когда ящик над поддоном."),
        new("_dropboxLetGo", "Let go", "Отпустить"),
        new("_jobPortBegun", "Follow the sign to the quay. The next load is waiting in the ring.", "Идите по знаку на причал: груз ждёт в круге."),
        new("_jobPortSetDown", "{0} for this one. This shift: {1}.", "За этот груз {0}. За смену: {1}."),
        new("_jobPortLost", "That load is lost. The next one is waiting on the quay.", "Этот груз пропал. Следующий ждёт на причале."),
        new("_jobPortSlow", "Not so fast. Take the load the way it wants to go.", "Не так быстро. С грузом идут шагом."),

        new("_taxiThere", "Your taxi is here, below the arrow.", "Такси подано: оно под стрелкой."),
        new("_taxiGoneWithout", "The taxi has driven off without you. Call again.", "Такси уехало без вас. Позвоните ещё раз."),
        new("_taxiComes", "A taxi is on its way to you.", "Такси уже едет к вам."),
        new("_taxiLeft", "The taxi isn't coming after all. Call again.", "Такси не приедет. Позвоните ещё раз."),
        new("_taxiAskTitle", "Taxi", "Такси"),
        new("_taxiAskCard", "The ride costs {0}, paid by card. Shall we go?", "Поездка стоит {0}, оплата картой. Едем?"),
        new("_taxiAskCash", "The ride costs {0}, paid in cash. Shall we go?", "Поездка стоит {0}, оплата наличными. Едем?"),
        new("_taxiTooDear", "The ride costs {0}, and you don't have that much. Choose somewhere nearer.", "Поездка стоит {0}, столько у вас нет. Выберите место поближе."),
        new("_taxiNotThere", "The driver won't go there. Choose another place.", "Туда водитель не поедет. Выберите другое место."),
        new("_taxiCalls", "Who needs a taxi?", "Кому такси?"),
        new("_taxiNoCalls", "Nobody is waiting. Ines recites a poem meanwhile.", "Никто не ждёт. Инес пока читает стихи."),
        new("_taxiApply", "I'm coming", "Еду"),
        new("_taxiCancel", "Give back", "Отказаться"),
        new("_taxiPrice", "What does it cost?", "Сколько возьмёте?"),
        new("_taxiPriceHint", "Fair: $250, and $220 for each km", "Честно: 250\u00A0$ и по 220\u00A0$ за км"),
        new("_taxiOffer", "Name the price", "Назвать цену"),
        new("_taxiRefuse", "Not there", "Не поеду"),
        new("_taxiBegun", "Sit at the wheel of any car with four seats. Behind “Controls”, the taxi shows who is waiting.",
            "Садитесь за руль любой машины на четыре места. Вызовы — в «Управлении», под значком такси."),
        new("_taxiEnded", "You're off duty. Ines keeps your cup warm.", "Смена окончена. Инес сбережёт вашу кружку."),
        new("_taxiNoCar", "Sit at the wheel of a car with four seats first.", "Сначала сядьте за руль машины на четыре места."),
        new("_taxiGone", "The guest has gone. Take another call.", "Клиент ушёл. Возьмите другой вызов."),
        new("_taxiRide", "Off you go. The ring at the end of the line is the goal.", "Поехали. Цель — круг в конце линии."),
        new("_taxiRideOver", "You've arrived.", "Приехали."),
        new("_taxiTooMuch", "“For that I'd buy the car.” {0} would be fair.", "«За такие деньги я куплю машину». Честная цена: {0}."),
        new("_taxiNoDeal", "No deal. The guest walks.", "Не договорились. Клиент идёт пешком."),
        new("_taxiPaid", "The ride has brought {0}.", "За поездку: {0}."),
        new("_taxiYouPaid", "You've paid {0} for the ride.", "Вы заплатили за поездку {0}."),
        new("_taxiPaidTip", "{0} for the ride, and {1} because you listened.", "За поездку {0} и ещё {1} за то, что слушали."),

        new("_truckOrders", "Who gets the tomatoes?", "Кому везём помидоры?"),
        new("_truckOther", "Another one", "Другой заказ"),
        new("_truckGo", "On the road", "В путь"),
        new("_truckBegun", "Your lorry is parked at the end of the line.", "Ваш грузовик стоит в конце линии."),
        new("_truckToStore", "Stop at a store. The line leads to the nearest one, the map shows the others.", "Остановитесь у склада. Линия ведёт к ближайшему, остальные есть на карте."),
        new("_truckLoading", "They're loading", "Идёт погрузка"),
        new("_truckStay", "Half a crate is on the road. Stand still while they load.", "Полящика на дороге. Во время погрузки стойте на месте."),
        new("_truckPaid", "Delivered. Applause, and {0}.", "Доставлено. Аплодисменты и {0}."),
        new("_truckLost", "The lorry is gone, and the job with it.", "Грузовика нет, а с ним и работы."),
        new("_truckEnded", "Curtain. Boris takes the lorry back.", "Занавес. Борис забирает грузовик."),
    ];
}
