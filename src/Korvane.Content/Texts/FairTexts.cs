/*
 * Provides the booth signs of Fair Lane, the prompts for using the booths and the messages that
 * follow. Signs are put together by Sign from the booth's name in the city plan and an offer
 * written here, so a booth renamed in FairLane gets its new sign without an edit. All other
 * entries are plain pairs. Everything is worked out once, when the class is first used, and reads
 * FairLane.Booths at that moment.
 */
using Korvane.Plan;

namespace Korvane.Content.Texts;

/// <summary>The signs of Fair Lane, and what its booths say.</summary>
public static class FairTexts
{
    /// <summary>
    /// Sign makes its keys from the kind, so they are not found by searching for the full key:
    /// BoothKind.Pies gives _fairPies, which is a different entry from _fairPie further down.
    /// Durations and counts, such as fifteen seconds or six carrots, are fixed words in both
    /// languages and have to be kept in step with the booths by hand.
    /// </summary>
    public static IReadOnlyList<GameText> All { get; } =
    [
        Sign(BoothKind.Pond, "Dive in, come up at the lighthouse", "Нырните и вынырните у маяка"),
        Sign(BoothKind.PaddlingPool, "Take a dare", "Решитесь на подвиг"),
        Sign(BoothKind.VegetableBed, "Borrow a watering can", "Возьмите лейку"),
        Sign(BoothKind.Plates, "Three throws for free", "Три броска бесплатно"),
        Sign(BoothKind.PhotoCell, "Fifteen seconds behind bars", "Пятнадцать секунд за решёткой"),
        Sign(BoothKind.Pies, "Have a pie", "Угощайтесь"),
        Sign(BoothKind.Hats, "Find out where to get dry clothes", "Узнайте, где взять сухую одежду"),
        Sign(BoothKind.Crates, "Run an errand, earn a little", "Сбегайте по делу и заработайте"),
        Sign(BoothKind.FirstAid, "Practise fainting", "Порепетируйте обморок"),
        Sign(BoothKind.Wheels, "Borrow a car", "Возьмите машину"),
        new("_fairOfferPond", "Dive in", "Нырнуть"),
        new("_fairOfferPool", "Jump in", "Прыгнуть"),
        new("_fairOfferCan", "Water the bed", "Полить грядку"),
        new("_fairOfferPlates", "Throw", "Бросить"),
        new("_fairOfferPhoto", "Get a photo", "Сделать фото"),
        new("_fairOfferPie", "Eat a pie", "Съесть пирог"),
        new("_fairOfferHats", "Ask the way", "Узнать дорогу"),
        new("_fairOfferCrates", "Run an errand", "Доставить"),
        new("_fairOfferFaint", "Faint", "В обморок"),
        new("_fairOfferCar", "Borrow a car", "Взять машину"),
        new("_fairWayBack", "Back to Fair Lane", "Назад в Ярмарочный переулок"),
        new("_alertLighthouse", "The pond is deeper than it looks", "Пруд глубже, чем кажется"),
        new("_alertLighthouseInfo", "Step into the ring when you have seen enough sea.", "Насмотритесь на море — шагните в круг."),
        new("_fairPoolDone", "That was cold. The ducks are impressed.", "Холодно! Утки под впечатлением."),
        new("_fairCan", "The watering can is yours. Press again to water.", "Лейка ваша. Нажмите ещё раз, чтобы полить."),
        new("_fairCanBack", "All six carrots thank you.", "Все шесть морковок вас благодарят."),
        new("_fairFirstPlate", "Hit! It was cracked already.", "Попали! Она уже была с трещиной."),
        new("_fairSecondPlate", "Hit again! The keeper puts his soup aside.", "Снова попали! Хозяин отставляет суп."),
        new("_fairThirdPlate", "Missed. The third gull did it.", "Мимо. Это всё третья чайка."),
        new("_fairSmileBy", "Innocent Smile", "Улыбка невиновного"),
        new("_fairSmile", "That smile is too innocent.", "Слишком невинная улыбка."),
        new("_fairPie", "Still warm. The third gull has seen it.", "Ещё тёплый. Третья чайка его заметила."),
        new("_fairHatsWay", "The amber line on the map leads to Dry Socks.", "Янтарная линия на карте ведёт к «Сухим носкам»."),
        new("_fairRunBegin", "Run to the ring of light.", "Бегите к светящемуся кругу."),
        new("_fairRunOn", "And on to the next.", "И дальше, к следующему."),
        new("_fairRunPress", "At the next one, press the key to sign for the crate.", "У следующего нажмите клавишу: распишитесь за ящик."),
        new("_fairRunRest", "Back to the large ring, and stand in it for five seconds.", "Вернитесь в большой круг и постойте в нём пять секунд."),
        new("_fairRunDone", "Delivered: {0}.", "Доставлено: {0}."),
        new("_fairFaintTitle", "Try a practice faint?", "Порепетировать обморок?"),
        new("_fairFaintText", "Lie still for ten seconds and we'll help you up. It's free.", "Полежите десять секунд, потом мы вас поднимем. Это бесплатно."),
        new("_fairCar", "Your car is waiting in the lane. Walk up to it and get in.", "Ваша машина стоит в переулке. Подойдите и садитесь."),
    ];

    /// <summary>Its name, and below that what it is for.</summary>
    private static GameText Sign(BoothKind kind, string offer, string russianOffer)
    {
        // Takes the first booth of this kind. With none in the plan, First throws while All is
        // being initialised, and the whole class becomes unusable, not just this sign.
        var booth = FairLane.Booths.First(known => known.Kind == kind);
        // The enum member's name becomes part of the key, so renaming a BoothKind also renames its
        // text.
        return new($"_fair{kind}", Lines(booth.Name, offer), Lines(booth.RussianName, russianOffer));

        // Gives two lines, with the lower one smaller and coloured. Both strings go in unchanged,
        // so tags inside them would count as markup.
        static string Lines(string name, string below) => $"{name}<br><size=85%><color=#FFB454>{below}</color></size>";
    }
}
