/*
 * Holds what players read about the rented fields: offers, field signs, farming levels, the
 * messages of renting and picking, and the crop names. Each entry joins a key to an English and a
 * Russian wording of the same message. The entries are only templates: {0} and {1} are left for
 * the code that shows them.
 */
using Korvane.Content.Texts;

namespace Korvane.Content.Farm;

/// <summary>
/// Keys are plain strings, so the compiler won't notice when one side of a pair is renamed.
/// _skillFarming, for example, has to stay equal to the NameLocalizationKey of FarmTable.Skill.
/// </summary>
internal static class FarmTexts
{
    public static IReadOnlyList<GameText> All { get; } =
    [
        new("_offerField", "The field", "Поле"),
        new("_offerDig", "Dig and sow", "Посадить"),
        new("_offerWater", "Water", "Полить"),
        new("_offerHarvest", "Pick", "Собрать"),
        new("_farmOccupied", "<color=#FFB84D>Field {0}: rented</color>", "<color=#FFB84D>Поле {0}: сдано</color>"),
        new("_farmOwn", "<color=#4CC38A>Field {0}: yours</color>", "<color=#4CC38A>Поле {0}: ваше</color>"),
        new("_farmVacant", "<color=#4CC38A>Field {0}: free</color>", "<color=#4CC38A>Поле {0}: свободно</color>"),
        new("_farmCrops", "What shall it be?", "Что посадим?"),
        new("_fractionPlayerLevel", "Farming level {0}", "Уровень фермерства: {0}"),
        new("_farmingSkillProgress", "Harvests to the next level: {0}", "Урожаев до следующего уровня: {0}"),
        new("_farmingSkillFull", "Nobody knows more about it than you.", "Больше вас об этом никто не знает."),
        new("_farmExpectedLevel", "from level {0}", "с уровня {0}"),
        new("_farmPick", "Pick everything ripe", "Соберите всё спелое"),
        new("_farmHint", "Pull at the green tops", "Тяните за ботву"),
        new("_farmCollected", "Picked: {0}", "Собрано: {0}"),
        new("_farmTitle", "A field of your own", "Своё поле"),
        new("_farmRent", "Field {0} for an hour costs {1}. What you pick is paid at once.", "Поле {0} на час стоит {1}. За собранное платят сразу."),
        new("_farmFull", "All fields are taken. Come back a little later.", "Все поля заняты. Загляните чуть позже."),
        new("_farmTaken", "Somebody else is working this field.", "На этом поле уже работают."),
        new("_farmOneField", "You have a field already. Finish there first.", "У вас уже есть поле. Сначала закончите там."),
        new("_farmRented", "Field {0} is yours. Dig where the rings are.", "Поле {0} ваше. Копайте там, где круги."),
        new("_farmWatered", "Watered. Ripe in {0}\u00A0s.", "Полито. Созреет через {0}\u00A0с."),
        new("_farmPaid", "Picked and paid: {0}", "Собрано и оплачено: {0}"),
        new("_farmSpoilt", "Time is up. The birds say thank you.", "Не успели. Птицы благодарят."),
        new("_farmOver", "Your work on the field is done. Rosa has put the kettle on.", "Работа на поле окончена. Роза поставила чайник."),
        new("_farmPaidFor", "Your hour on the farm isn't over. For another {0} any free field is yours without paying.",
            "Ваш час на ферме ещё не прошёл. Ещё {0} любое свободное поле ваше, платить не нужно."),
        new("_farmLearnt", "Farming level {0}. Ask what else grows here.", "Уровень фермерства: {0}. Спросите, что ещё тут растёт."),
        new("_skillFarming", "Farming", "Фермерство"),
        new("_farmTold",
            "You rent a field, you choose what grows. Dig, water, wait twenty seconds, pick. I pay for every plant. The strawberries like a good word, but they take bad ones too.",
            "Берёшь поле, выбираешь, что растить. Копаешь, поливаешь, двадцать секунд ждёшь — и собираешь. Плачу за каждый куст. Клубнике приятно доброе слово, но она и на злом растёт."),
        new("_npc7AtWork", "How are they? Did they ask for me? Tell the cabbage I'm sorry.", "Ну как они там? Про меня спрашивали? Передай капусте, что я не со зла."),
        new("_crop1", "Strawberries", "Клубника"),
        new("_crop2", "Apples", "Яблоки"),
        new("_crop3", "Oranges", "Апельсины"),
        new("_crop4", "Carrots", "Морковь"),
        new("_crop5", "Cabbages", "Капуста"),
        new("_crop6", "Raspberries", "Малина"),
        new("_crop7", "Blueberries", "Черника"),
    ];
}
