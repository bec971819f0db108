/*
 * Words the bills, warnings and licence names that concern the player, as key, English and
 * Russian. PassingNotices refers to _safeZoneNoFight by its key.
 */
namespace Korvane.Content.Texts;

/// <summary>What happens to the player's body and purse.</summary>
public static class PlayerTexts
{
    /// <summary>
    /// The hospital bill is just {0}, a colon and {1}, so the first value has to name what is being
    /// charged and the second the sum. The taxi number 4040 is typed into both languages and must
    /// be changed by hand in each.
    /// </summary>
    public static IReadOnlyList<GameText> All { get; } =
    [
        new("_hospitalBill", "{0}: {1}. Get well soon. For a taxi, call 4040.", "{0}: {1}. Выздоравливайте. Такси: 4040."),
        new("_ambulanceBill", "Ambulance call-out: {0}.", "Вызов скорой: {0}."),
        new("_moneyReceived", "{0} has sent you {1}.", "{0} переводит вам {1}."),
        new("_bedTaken", "Somebody is already asleep here.", "Здесь уже кто-то спит."),
        new("_safeZoneNoFight", "Nobody fights here. Ask the gulls.", "Здесь не дерутся. Спросите чаек."),

        new("_licenseDriverA", "Motorcycle licence", "Права на мотоцикл"),
        new("_licenseDriverB", "Car licence", "Права на автомобиль"),
        new("_licenseDriverD", "Lorry licence", "Права на грузовик"),
        new("_licenseDriverPlane", "Pilot's licence", "Лицензия пилота"),
        new("_licenseGun", "Weapons licence", "Лицензия на оружие"),
        new("_licenseBusiness", "Business licence", "Лицензия на бизнес"),
        new("_licenseLawyer", "Lawyer's licence", "Лицензия адвоката"),
        new("_licenseArmyTicket", "Service card", "Военный билет"),
        new("_licenseFishing", "Fishing licence", "Лицензия на рыбалку"),
    ];
}
