/*
 * Holds the city's fixed correspondents in one table and derives the rest from it: the texts of
 * their names and answers, the services configuration, and lookups by number or by service. A
 * Correspondent builds the keys, and Texts pairs those same keys with the English and Russian
 * words, so both sides agree. Config is built once from All, whereas Texts is worked out anew at
 * each enumeration. A new row in All is enough to give somebody a name, answers and an entry among
 * the services.
 */
using Korvane.Content.Texts;
using Korvane.Game.Meta.Phone.Services;

namespace Korvane.Content.Phone;

/// <summary>Somebody of the city who has a number.</summary>
/// <param name="Lines">What they answer, one after the other.</param>
public sealed record Correspondent(uint Number, EContactType Type, string English, string Russian, params (string English, string Russian)[] Lines)
{
    /// <summary>
    /// The number tells the keys apart, so two rows must not share one: 5050 gives _phoneBook5050.
    /// </summary>
    public string NameKey => $"_phoneBook{Number}";

    /// <summary>
    /// The index wraps round, so a caller can count on without knowing how many lines there are:
    /// for Vera's three, 0, 1, 2, 3 lead to Line0, Line1, Line2 and Line0 again. It must not be
    /// negative, and Lines needs at least one entry, since a remainder by zero throws.
    /// </summary>
    public string LineKey(int index) => $"_phoneBook{Number}Line{index % Lines.Length}";
}

/// <summary>Whom one can call and write to besides players.</summary>
public static class PhoneBook
{
    public const string WrongNumberKey = "_phoneWrongNumber";

    /// <summary>
    /// Config reads this list while the class is initialised, and static initialisers run in the
    /// order they are written, so All has to stay above it. Find and NumberOf take the first match;
    /// many rows share Default, so NumberOf only makes sense for a type with a single row.
    /// </summary>
    public static IReadOnlyList<Correspondent> All { get; } =
    [
        new(1010, EContactType.Ambulance, "Ambulance", "Скорая", ("Lie down comfortably, tell us where.", "Лягте поудобнее и скажите, где вы.")),
        new(2020, EContactType.Police, "Police", "Полиция", ("Go ahead. She's only counting stitches.", "Говорите, она просто считает петли.")),
        new(3030, EContactType.Fire, "Fire Brigade", "Пожарные", ("Is it the soup again?", "Опять суп?")),
        new(4040, EContactType.Taxi, "Taxi", "Такси", ("Three minutes, by the Late Clock.", "Три минуты по Опаздывающим часам.")),
        new(5050, EContactType.Bank, "Harbour Bank", "Портовый банк", ("Please hold. The kettle is boiling.", "Подождите, чайник закипает.")),
        new(555100, EContactType.Default, "Uncle Anselm", "Дядя Ансельм",
            ("On deck 9. No soup up here, only views.", "Я на девятой палубе. Супа тут нет, одни виды."), ("Is she whistling?", "Она свистит?")),
        new(555101, EContactType.Default, "Vera", "Вера",
            ("Eat first, write later.", "Сначала поешь, потом пиши."), ("Soup's on. That's an order.", "Суп на плите. Это приказ."),
            ("Take the raincoat.", "Плащ возьми.")),
        new(555102, EContactType.Default, "Toby", "Тоби",
            ("Ten crates at the Port Office, no gulls. Come.", "Десять ящиков у конторы порта, чаек нет. Приходи."),
            ("Is there a gull behind you?", "За тобой чайка не идёт?"), ("My back says hello.", "Спина передаёт привет.")),
        new(555103, EContactType.Default, "Ines", "Инес",
            ("Copy. A poem, or a shift at the Taxi Base? Over.", "Приняла. Стихи или смена в таксопарке? Приём."),
            ("Car nine is on page ninety. Over.", "Девятая на девяностой странице. Приём."),
            ("Your rhyme limps. Send another. Over.", "Рифма хромает, пришлите другую. Приём.")),
        new(555105, EContactType.Default, "Mabel", "Мейбл",
            ("A comma is missing. Otherwise correct.", "Не хватает запятой. В остальном верно."),
            ("I hope you're not driving, my dear.", "Надеюсь, вы не за рулём, душа моя."),
            ("Correct. Don't get used to it.", "Верно. Не привыкайте.")),
        new(555106, EContactType.Default, "Simon", "Саймон",
            ("Can't write. Something's biting at the Mole.", "Не могу писать, на молу клюёт."), ("It was this long: ————", "Вот такая была: ————"),
            ("It got away. So did my pencil.", "Сорвалась. Карандаш тоже.")),

        // Whose adverts one reads in the chat.
        new(555214, EContactType.Default, "Tom Reed", "Том Рид",
            ("Sold an hour ago. The opinions stay with me.", "Продан час назад. Мнения остались у меня.")),
        new(555330, EContactType.Default, "Clara Bell", "Клара Белл",
            ("Already let. The lift had the last word.", "Уже сдана. Последнее слово было за лифтом.")),
        new(555418, EContactType.Default, "Bruno Miller", "Бруно Миллер",
            ("We've found one. His rice burns in tune.", "Уже нашли. Рис у него подгорает в такт.")),
        new(555507, EContactType.Default, "Gil Shaw", "Гил Шоу",
            ("All lessons are taken this week. Stay calm.", "На этой неделе всё занято. Сохраняйте спокойствие.")),
        new(555623, EContactType.Default, "Ada Lark", "Ада Ларк",
            ("Only right ones? What a pity.", "Только правые? Какая жалость.")),
    ];

    /// <summary>
    /// Rests on the row with 5050 in All: if the number changes there, it has to change here too,
    /// or this gives null in spite of its type.
    /// </summary>
    public static Correspondent Bank => Find(5050)!;

    /// <summary>Of a service that there is once in the city.</summary>
    public static uint NumberOf(EContactType service) => All.First(somebody => somebody.Type == service).Number;

    /// <summary>Vera stands in every book; the bank and the others are known by name as soon as they write.</summary>
    public static ContactsServiceConfig Config { get; } = new()
    {
        DefaultContacts = [new("Vera", 555101, EContactType.Default)],
        ServicesContacts =
        [
            .. All.Select(static somebody => new ServiceContactData(
                somebody.NameKey, somebody.Number, somebody.Type, HideInServices: somebody.Type is EContactType.Default or EContactType.Bank)),
        ],
    };

    /// <summary>
    /// Vera yields four texts: her name first, then Line0 to Line2, numbered as LineKey expects
    /// them.
    /// </summary>
    public static IEnumerable<GameText> Texts => All.SelectMany(static somebody =>
        somebody.Lines.Select((line, index) => new GameText(somebody.LineKey(index), line.English, line.Russian))
            .Prepend(new GameText(somebody.NameKey, somebody.English, somebody.Russian)));

    /// <summary>
    /// Null means that nobody in the book has this number, as with 318442.
    /// </summary>
    public static Correspondent? Find(uint number) => All.FirstOrDefault(somebody => somebody.Number == number);
}
