/*
 * Gathers the proper names of the game world into one list of GameText rows with generated or
 * fixed keys. Districts, roads, camp points and street names come from their own classes, while
 * the rest is written here as "English/Russian" strings that Numbered and Named split into rows.
 * The list is built once, on first use, and those other classes must not read it while they
 * initialise, as it would still be null. People filters the finished list by the key prefixes _npc
 * and _clerk, afresh at each enumeration, so a new person under either prefix joins it without
 * further work.
 */
using Korvane.Plan;

namespace Korvane.Content.Texts;

/// <summary>What the parts of the city, its people, factions and errands are called.</summary>
public static class NameTexts
{
    /// <summary>
    /// Most keys carry a position, so order matters here. The first district becomes _district1,
    /// and reordering Districts.All or Road.All moves names to other keys; camp points go by their
    /// Id, so their order changes no key. In the written rows, a name put in the middle renumbers
    /// all behind it, while one added at the end disturbs nothing. The number inside a rank prefix
    /// follows the faction's position: _faction2 is Korvane Police and _rank2_1 is its Cadet. The
    /// underscore after it keeps faction and rank apart. Stations count from 0, the other numbered
    /// rows from 1.
    /// </summary>
    public static IReadOnlyList<GameText> All { get; } =
    [
        .. Districts.All.Select((district, i) => new GameText($"_district{i + 1}", district.Name, district.RussianName)),
        .. Road.All.Select((road, i) => new GameText($"_road{i + 1}", road.Name, road.RussianName)),
        .. CampPoints.All.Select(point => new GameText($"_place_{point.Id}", point.Name, point.RussianName)),
        .. Numbered("_bridge", 1, "Anchor Bridge/Якорный мост", "Twelve Arches/Двенадцать арок", "Pencil Bridge/Мост «Карандаш»", "Weir Bridge/Плотинный мост"),
        Named("_river", "Anse/Анса"),
        Named("_tunnel", "Spur Tunnel/Тоннель «Отрог»"),
        Named("_islet", "Gull Rock/Чайкина скала"),
        .. Numbered("_faction", 1, "City Medics/Городская скорая", "Korvane Police/Полиция Корвейна", "Channel Gull/Канал «Чайка»",
            "Coast Garrison/Береговой гарнизон", "Night Bakers/Ночные пекари", "Tin Crows/Жестяные вороны", "Seventh Tram/Седьмой трамвай",
            "Rope Walkers/Канатчики", "Velvet Moths/Бархатные мотыльки"),
        .. Numbered("_rank1_", 1, "Trainee/Стажёр", "Orderly/Санитар", "Paramedic/Фельдшер", "Doctor/Врач", "Surgeon/Хирург",
            "Head of Ward/Заведующий", "Chief Physician/Главврач"),
        .. Numbered("_rank2_", 1, "Cadet/Курсант", "Constable/Патрульный", "Sergeant/Сержант", "Inspector/Инспектор", "Captain/Капитан",
            "Major/Майор", "Chief of Police/Начальник полиции"),
        .. Numbered("_rank3_", 1, "Runner/Практикант", "Reporter/Репортёр", "Camera/Оператор", "Editor/Редактор", "Host/Ведущий",
            "Producer/Продюсер", "Director/Директор"),
        .. Numbered("_rank4_", 1, "Recruit/Новобранец", "Private/Рядовой", "Corporal/Ефрейтор", "Sergeant/Старшина",
            "Lieutenant/Лейтенант", "Captain/Капитан", "Colonel/Полковник"),
        .. Numbered("_rank5_", 1, "Flour/Мука", "Dough/Тесто", "Roll/Булка", "Baker/Пекарь", "Oven/Печь"),
        .. Numbered("_rank6_", 1, "Egg/Яйцо", "Chick/Птенец", "Wing/Крыло", "Beak/Клюв", "Crow/Ворон"),
        .. Numbered("_rank7_", 1, "Passenger/Пассажир", "Ticket/Билет", "Conductor/Кондуктор", "Driver/Вожатый", "Depot/Депо"),
        .. Numbered("_rank8_", 1, "Thread/Нитка", "Cord/Шнур", "Rope/Канат", "Knot/Узел", "Anchor/Якорь"),
        .. Numbered("_rank9_", 1, "Cocoon/Кокон", "Flutter/Трепет", "Wing/Крылышко", "Moth/Мотылёк", "Lamp/Лампа"),
        .. Numbered("_territory", 1, "Stairs/Лестницы", "Pink Ponds/Розовые пруды", "Nine Yards/Девять дворов", "Rope Street/Канатная",
            "Neon Row/Неоновый ряд", "Old Pier/Старый пирс"),
        .. Numbered("_law", 1, "Racing in town/Гонки в городе", "Driving without a licence/Езда без прав",
            "Leaving the scene/Бегство с места аварии", "Brawling/Драка", "Shooting in town/Стрельба в городе",
            "Serious assault/Тяжкий вред здоровью", "Theft/Кража", "Car theft/Угон", "Contraband/Контрабанда",
            "Robbing the garrison/Кража у гарнизона", "Resisting an officer/Сопротивление",
            "Attacking an officer/Нападение на полицейского"),
        .. Numbered("_job", 1, "Porter/Грузчик", "Taxi driver/Таксист", "Lorry driver/Дальнобойщик", "Farmer/Фермер", "Angler/Рыбак"),
        .. Numbered("_npc", 1, "Vera Marsh/Вера Марш", "Toby Crane/Тоби Крейн", "Ines Calder/Инес Колдер", "Boris Hale/Борис Хейл",
            "Mabel Stone/Мейбл Стоун", "Simon Pike/Саймон Пайк", "Rosa Field/Роза Филд", "Hugo Latch/Хьюго Лэтч",
            "Amira Wells/Амира Уэллс", "Edda Storm/Эдда Шторм", "Leo Bright/Лео Брайт", "Mira Thorn/Мира Торн", "Felix Moss/Феликс Мосс",
            "Frieda Post/Фрида Пост", "Rudy Crust/Руди Краст", "Pim Spark/Пим Спарк", "Agnes Rail/Агнес Рейл", "Jonas Hitch/Йонас Хитч",
            "Odette Plume/Одетта Плюм", "Basil Comb/Бэзил Коум", "Wilf Spoon/Уилф Спун"),
        .. Numbered("_clerk", 1, "Lena Wren/Лена Рен", "Gil Dune/Гил Дюн", "Nina Gray/Нина Грей", "Marco Hill/Марко Хилл",
            "Hana Miller/Хана Миллер", "Ivo Fisher/Иво Фишер", "Petra Reed/Петра Рид", "Dario Wren/Дарио Рен", "Clara Vale/Клара Вейл", "Elsa Dune/Эльза Дюн",
            "Omar Bell/Омар Белл", "Lena Ash/Лена Эш", "Bruno Shaw/Бруно Шоу", "Nina Lark/Нина Ларк", "Tom West/Том Уэст", "Gil North/Гил Норт",
            "Ada Fisher/Ада Фишер", "Marco Reed/Марко Рид", "Hana Hill/Хана Хилл", "Ivo Gray/Иво Грей"),
        .. StreetNames.Texts,
        .. Numbered("_home", 1, "Nook/Уголок", "Garden House/Дом с садом", "Villa/Вилла"),
        .. Numbered("_kvService", 1, "New name/Новое имя", "Car licence/Права", "Licence bundle/Набор лицензий", "Clean slate/Чистый лист",
            "New face/Новое лицо"),
        .. Numbered("_case", 1, "Lost Property/Бюро находок", "Captain's Trunk/Сундук капитана"),
        .. Numbered("_station", 0, "Slow Tide/Тихий прилив", "Gravel Road/Гравийка", "The Attic/Чердак", "Orange Soda/Апельсиновая",
            "Corner Table/Столик в углу"),
        .. Numbered("_lawGroup", 1, "Road/Дорога", "Peace/Покой", "Property/Имущество", "Order/Порядок"),
        .. Numbered("_licenseClass", 1, "Motorcycle/Мотоцикл", "Car/Автомобиль", "Lorry and bus/Грузовик и автобус", "Aircraft/Самолёт",
            "Weapons/Оружие", "Business/Бизнес", "Lawyer/Адвокат", "Service card/Военный билет", "Fishing/Рыбалка"),
        .. Numbered("_melee", 1, "Bare hands/Голые руки", "Rolling pin/Скалка", "Oyster knife/Устричный нож"),
        .. Numbered("_phoneApp", 1, "Home/Главный экран", "Calls/Звонки", "Messages/Сообщения", "Call/Вызов", "Bank/Банк", "SIM/Сим-карта",
            "Settings/Настройки", "Map/Карта", "Garage/Гараж", "Me/Я"),
        .. Numbered("_serviceNumber", 1, "Ambulance/Скорая", "Police/Полиция", "Fire Brigade/Пожарные", "Taxi/Такси", "Harbour Bank/Портовый банк"),
        .. Numbered("_achievement", 1, "Second Bowl/Вторая тарелка", "Full Table/Полный стол", "Longer Table/Стол подлиннее",
            "Light Hand/Лёгкая рука", "Still on the Line/Всё ещё на проводе"),
        Named("_uncle", "Great-uncle Anselm/Дядя Ансельм"),
        Named("_quest_first_day", "First Day/Первый день"),
        Named("_quest_arrival", "Dry Land/Твёрдая земля"),
        Named("_quest_vera", "Ask for Vera at the Third Gull/Спросите Веру в «Третьей чайке»"),
        Named("_quest_outfit", "Put on something dry from the lost-property box/Наденьте сухое из коробки забытых вещей"),
        Named("_quest_pie", "Buy two cheese pies and eat one/Купите два пирожка с сыром и съешьте один"),
        Named("_quest_wheels", "Four Wheels/Четыре колеса"),
        Named("_quest_kettle", "Find the Kettle with your phone and read the letter in its boot/Найдите «Чайник» по телефону и прочтите письмо в багажнике"),
        Named("_quest_theory", "Pass the driving test with Mabel/Сдайте Мейбл теорию вождения"),
        Named("_quest_fuel", "Drive to the petrol station and buy 10 litres/Доедьте до заправки и залейте 10 литров"),
        Named("_quest_harbour", "One of Us/Свои люди"),
        Named("_quest_shift", "Carry ten loads for Toby/Перенесите десять грузов для Тоби"),
        Named("_quest_wages", "Pay $300 into your account/Положите на счёт 300\u00A0$"),
        Named("_quest_soup", "Come to supper at the Third Gull/Приходите на ужин в «Третью чайку»"),
        Named("_quest_lighthouse", "See It All/Увидеть всё"),
    ];

    /// <summary>Whole English names of those who stand at the doors and behind the counters.</summary>
    public static IEnumerable<string> People => All.Where(static text => text.Key.StartsWith("_npc", StringComparison.Ordinal) || text.Key.StartsWith("_clerk", StringComparison.Ordinal))
        .Select(static text => text.English);

    /// <summary>
    /// Adds the position to first and lets Named split the text: prefix _station with first 0 gives
    /// _station0 for "Slow Tide" and _station4 for the fifth name. Named cuts at the first slash:
    /// in "Anse/Анса" it is at index 4, so English is characters 0 to 3 and Russian starts at 5. A
    /// second slash would stay in the Russian half. A name without a slash makes IndexOf return -1,
    /// and the range then throws; since this happens while All is being built, the whole class
    /// fails to initialise, so each name needs its slash.
    /// </summary>
    private static IEnumerable<GameText> Numbered(string prefix, int first, params string[] names) => names.Select((name, i) => Named($"{prefix}{first + i}", name));

    /// <param name="name">English, a slash, Russian.</param>
    private static GameText Named(string key, string name) => new(key, name[..name.IndexOf('/')], name[(name.IndexOf('/') + 1)..]);
}
