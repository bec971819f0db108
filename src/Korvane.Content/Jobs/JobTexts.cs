using Korvane.Content.Texts;

namespace Korvane.Content.Jobs;

internal static class JobTexts
{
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
        new("_dropboxHint", "Let go when it hangs over the pallet. Click, or press Space.", "Отпускайте над поддоном: щелчок или пробел."),
        new("_dropboxLetGo", "Let go", "Отпустить"),
        new("_jobPortBegun", "Follow the sign to the quay. The next load is waiting in the ring.", "Идите по знаку на причал: груз ждёт в круге."),
        new("_jobPortSetDown", "{0} for this one. This shift: {1}.", "За этот груз {0}. За смену: {1}."),
        new("_jobPortSlow", "Not so fast. Take the load the way it wants to go.", "Не так быстро. С грузом идут шагом."),
    ];
}
