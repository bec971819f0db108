/*
 * Keeps the news pieces in two languages and the rule by which their keys are spelled. A caller
 * picks a piece from 1 to Count, gets its three keys from Title, Teaser and Story, and finds the
 * wording in the rows of All that bear those keys. Only the spelling joins the two sides: the rows
 * write their keys out as literals, so a changed suffix has to be changed in the methods and in
 * the rows alike.
 */
namespace Korvane.Content.Texts;

/// <summary>What the lobby's paper writes: for each piece a title, one sentence for the card, and the whole story.</summary>
public static class NewsTexts
{
    /// <summary>
    /// Has to equal the number of pieces in All, since it isn't computed from them: 9 pieces with 3
    /// rows each make 27 rows. A tenth piece needs its three rows and a 10 here. As a constant it
    /// is copied into the assemblies that use it when they are compiled, so those must be rebuilt
    /// after a change.
    /// </summary>
    public const int Count = 9;

    /// <summary>
    /// Pieces count from 1, so a loop runs from 1 up to and including Count. The number isn't
    /// checked: 0 gives _news0, a key that no row has. The title's key has no suffix and is
    /// therefore also the beginning of the piece's other two keys, so it must be compared whole and
    /// not as a prefix.
    /// </summary>
    public static string Title(int piece) => $"_news{piece}";
    /// <summary>
    /// The suffix Info marks the one sentence for the card: piece 4 gives _news4Info. It too
    /// accepts any number without complaint.
    /// </summary>
    public static string Teaser(int piece) => $"_news{piece}Info";
    /// <summary>
    /// Piece 4 gives _news4Story. This text is the long one, with \n\n between its paragraphs, so
    /// whatever shows it has to cope with line breaks, which titles and teasers don't contain.
    /// </summary>
    public static string Story(int piece) => $"_news{piece}Story";

    /// <summary>
    /// Rows stand in threes: title, Info, Story. The keys decide which belong together, the order
    /// only helps the reader. Stories mention people and factions by name, such as Rosa Field and
    /// the Night Bakers, as plain words that aren't looked up in NameTexts. Whoever renames one
    /// there has to search these stories as well, in both languages, and in Russian also for
    /// inflected forms such as «Ансельма».
    /// </summary>
    public static IReadOnlyList<GameText> All { get; } =
    [
        new("_news1", "Tunnel to open next month, says sign", "Тоннель откроют в следующем месяце, сообщает табличка"),
        new("_news1Info", "The sign was repainted this morning. The month was not.", "Табличку утром покрасили. Месяц на ней прежний."),
        new("_news1Story", "The sign at the northern tunnel has announced the opening for 31 years. This morning a worker gave it a fresh coat of paint and went home early.\n\n\"People ask whether they should wait,\" he said. \"I tell them to sit down first.\"\n\nTwo benches and a soup stand are already open.", "Табличка у северного тоннеля обещает открытие уже 31 год. Сегодня утром рабочий заново её покрасил и ушёл пораньше.\n\n«Люди спрашивают, стоит ли ждать, — говорит он. — Я отвечаю: присядьте».\n\nДве скамейки и киоск с супом уже открыты."),
        new("_news2", "Late Clock repaired, city demands old time back", "Часы починили, город требует вернуть старое время"),
        new("_news2Info", "For eleven minutes everybody was four minutes late.", "Одиннадцать минут весь город опаздывал на четыре."),
        new("_news2Story", "A visiting watchmaker set the Late Clock right on Tuesday. Within minutes bread burned, a wedding began without its groom, and the ferry left people on the quay.\n\nThe watchmaker apologised and put the four minutes back. He keeps spares in a drawer.", "Во вторник приезжий часовщик поставил Опаздывающие часы точно. Через несколько минут подгорел хлеб, свадьба началась без жениха, а паром ушёл без пассажиров.\n\nЧасовщик извинился и вернул четыре минуты на место. Запасные лежат у него в ящике."),
        new("_news3", "Gull elected employee of the month at fish market", "Чайка стала сотрудником месяца на рыбном рынке"),
        new("_news3Info", "It was the only one who came every day.", "Только она приходила каждый день."),
        new("_news3Story", "The fish market counted attendance, enthusiasm and knowledge of the goods. One name led all three lists.\n\nThe prize, a mackerel, was handed over before the ceremony began. Nobody had planned it that way.", "На рыбном рынке сравнили посещаемость, рвение и знание товара. Во всех трёх списках первым стояло одно и то же имя.\n\nПриз, скумбрию, вручили ещё до начала церемонии. Вообще-то планировали иначе."),
        new("_news4", "Pantry Works unveils Saffron: \"It also goes slowly\"", "«Кладовая» показала «Шафран»: «Медленно он тоже умеет»"),
        new("_news4Info", "The fastest car ever named after a spice.", "Самая быстрая машина, названная в честь приправы."),
        new("_news4Story", "The Saffron needs four seconds to reach a speed that no street in Korvane allows. Its designer was asked what it is for.\n\n\"Parking,\" he said after a while. \"People look so happy when it finally stands still.\"", "«Шафран» за четыре секунды набирает скорость, запрещённую на всех улицах Корвейна. Конструктора спросили, зачем это нужно.\n\n«Чтобы парковаться, — сказал он, подумав. — Люди так радуются, когда он наконец стоит»."),
        new("_news5", "Strawberry season opens, fields ask for quiet", "Начался сезон клубники, поля просят тишины"),
        new("_news5Info", "Pickers wanted. Singing only in the key of D.", "Нужны сборщики. Петь только в ре мажоре."),
        new("_news5Story", "Rosa Field opened the season at sunrise by whispering good morning to the first row.\n\nHelpers will find baskets at the gate. Pay is by the basket, and berries eaten on the way count as tuition.", "Роза Филд открыла сезон на рассвете, шёпотом поздоровавшись с первой грядкой.\n\nКорзины для помощников стоят у ворот. Платят за корзину, а съеденное по дороге считается обучением."),
        new("_news6", "Night Bakers deny everything, offer rolls", "Ночные пекари всё отрицают и угощают булочками"),
        new("_news6Info", "The police took statements, and then seconds.", "Полиция взяла показания, а потом добавку."),
        new("_news6Story", "Asked about forty crates of untaxed coffee, the Night Bakers answered that they had never heard of coffee and that it goes well with cinnamon.\n\nThe investigation continues tomorrow at seven, when the ovens open.", "На вопрос о сорока ящиках кофе без акциза Ночные пекари ответили, что о кофе впервые слышат и что к нему хороша корица.\n\nСледствие продолжится завтра в семь, когда откроют печи."),
        new("_news7", "Lost: one giant slipper. Found: one giant slipper", "Потерян гигантский тапок. Найден гигантский тапок"),
        new("_news7Info", "They are not the same slipper.", "Это разные тапки."),
        new("_news7Story", "The lost-property office compared both slippers for an hour. Both are left ones.\n\nThe owners are asked to come together and talk about it like adults.", "Бюро находок сравнивало тапки целый час. Оба оказались левыми.\n\nВладельцев просят прийти вместе и поговорить спокойно."),
        new("_news8", "Garrison counts its crates again, gets a new number", "Гарнизон пересчитал ящики и получил новое число"),
        new("_news8Info", "It is the best number so far.", "Пока это лучшее число."),
        new("_news8Story", "The third count in a week ended with more crates than the first and fewer than the second. The commander called the result encouraging.\n\nNeighbours who have recently bought very sturdy furniture are asked to look underneath it.", "Третий подсчёт за неделю дал больше ящиков, чем первый, и меньше, чем второй. Командир назвал итог обнадёживающим.\n\nСоседей, недавно купивших очень крепкую мебель, просят заглянуть под неё."),
        new("_news9", "Soup contest: winner at sea, runner-up at peace", "Конкурс супа: победитель в море, второе место в раздумьях"),
        new("_news9Info", "First prize was a cruise. The soup is still here.", "Первым призом был круиз. Суп остался."),
        new("_news9Story", "Anselm's fish soup won by a spoonful. He left on the evening ship with a thermos.\n\nVera Marsh, second, says that she never cooked against anybody. She then asked for the jury's addresses.", "Рыбный суп Ансельма победил с перевесом в одну ложку. Автор отбыл вечерним рейсом с термосом.\n\nВера Марш, второе место, говорит, что ни с кем не соревновалась. Потом она спросила адреса жюри."),
    ];
}
