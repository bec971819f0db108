/*
 * Keeps every written exam as one table and derives two things from it: the translated texts, and
 * the settings that the exam screen works with. Both sides build their text keys from the exam
 * type and the place of a rule, question or answer in the table, so they have to follow the same
 * numbering. All yields the words under those keys, while Config holds only the keys, the colours
 * and the mark on the right answer. Moving the right answer away from first place happens only
 * while settings are built, after its key is fixed.
 */
using Korvane.Content.Texts;
using Korvane.Game.Meta.WrittenExam;
using Korvane.Game.Meta.WrittenExam.ScriptableObjects;
using Quillon;

namespace Korvane.Content.Documents;

/// <summary>Every exam, with its questions: English, a stroke, Russian. The right answer stands first here; in the game it moves.</summary>
public static class ExamTexts
{
    /// <summary>
    /// The main colour and the wave colour of the two results, green for passed and red for failed.
    /// They are read only when Settings is built, not while the table below is filled.
    /// </summary>
    private static readonly Color Green = Color.FromHex("4CC38A"), Red = Color.FromHex("F0716A");

    /// <summary>
    /// Each string needs one stroke between its two languages, with no spaces around it, because
    /// nothing is trimmed. A string without a stroke throws when the texts are read, and a second
    /// stroke would end up in the Russian half. Exam types must not repeat, since Config uses them
    /// as dictionary keys. Inserting or reordering rules, questions or answers renumbers the keys
    /// after them; texts and settings stay in step because both are derived from here.
    /// </summary>
    private static readonly Exam[] Exams =
    [
        new(ELicenseExamType.Drive, "The driving test|Экзамен по вождению", "Licence printed. The photo is nobody's fault.|Права напечатаны. В фотографии никто не виноват.",
            ["Keep right; the ring is 90, avenues 60, small streets 40.|Держитесь правой стороны; кольцо — 90, проспекты — 60, улицы — 40.",
             "People on a crossing go first. So do ducks.|Пешеход на переходе всегда первый. Утка тоже.",
             "Give way to cars already on a roundabout.|На круге уступайте тем, кто уже едет по нему.",
             "Let sirens pass on your left.|Пропускайте машины с сиреной слева от себя.",
             "After a crash: stop, hazard lights, help, papers.|После аварии: стоп, аварийка, помощь, документы.",
             "Wet cobbles double your braking distance.|Мокрая брусчатка удваивает тормозной путь."],
            new("Someone is waiting at a crossing.|У перехода ждёт человек.", "Stop and let them walk|Остановиться и пропустить", "Honk hello|Посигналить в знак приветствия", "Go faster, so it's over sooner|Ускориться, чтобы не задерживать"),
            new("How fast on an avenue?|Скорость на проспекте?", "60 km/h|60 км/ч", "90 km/h|90 км/ч", "As fast as the gull|Как чайка впереди"),
            new("A siren behind you.|Сзади сирена.", "Move right, let it pass|Принять вправо и пропустить", "Race it|Поехать наперегонки", "Brake at once in your lane|Резко встать в своей полосе"),
            new("Who goes first on a roundabout?|Кто первый на круге?", "Whoever is already on it|Кто уже на круге", "The bigger car|Кто больше", "The better music|У кого лучше музыка"),
            new("You touched a parked car, nobody saw.|Вы задели чужую машину, никто не видел.", "Stay and report it|Остаться и сообщить", "Forgive yourself and drive on|Простить себя и уехать", "Blame the third gull|Сослаться на третью чайку"),
            new("The fuel lamp lights up.|Загорелась лампочка топлива.", "Next petrol station|На ближайшую заправку", "Sing louder|Петь громче", "Switch off the lights to save fuel|Выключить фары ради экономии"),
            new("Rain on cobbles.|Дождь на брусчатке.", "Slow down, keep more distance|Сбросить скорость, увеличить дистанцию", "Drift, it's pretty|В занос, это красиво", "Brake hard to test them|Резко тормозить для проверки"),
            new("Your phone rings at the wheel.|За рулём звонит телефон.", "Let it ring, or stop first|Не брать или сначала остановиться", "Answer, it's Vera|Взять, это же Вера", "Write \"driving\" back|Написать «я за рулём»")),
        new(ELicenseExamType.Gun, "The weapons exam|Экзамен на оружие", "Passed. Mabel prints the licence as soon as it is paid for: ask her for a licence.|Сдано. Мейбл напечатает лицензию, как только вы её оплатите: спросите о лицензиях.",
            ["A weapon stays in the bag until it's needed. Mostly it isn't.|Оружие лежит в сумке, пока не понадобится. Обычно до этого не доходит.",
             "Nothing fires in the hospital, the town hall, the café and on Ferry Square.|В больнице, ратуше, кафе и на Паромной площади ничего не стреляет.",
             "Shooting in town costs three stars.|За стрельбу в городе — три звезды.",
             "Practise at the range. The cans are used to it.|Тренируйтесь в тире. Банки привыкли."],
            new("Where does a pistol live?|Где живёт пистолет?", "In the bag|В сумке", "Beside the soup|Рядом с супом", "In the pear tree|На груше"),
            new("You hear a shot in the street.|На улице раздался выстрел.", "Take cover, call 2020|Укрыться и позвонить 2020", "Shoot at the noise|Стрелять на звук", "Ask for an encore|Крикнуть «бис»"),
            new("What does a shot in town cost?|Что бывает за выстрел в городе?", "Three stars|Три звезды", "A stern look|Строгий взгляд", "Nothing on Sundays|По воскресеньям ничего"),
            new("Where may you practise?|Где можно тренироваться?", "At the range|В тире", "On the roof, quietly|На крыше, потихоньку", "On Ferry Square|На Паромной площади"),
            new("A friend wants to hold it.|Друг просит подержать.", "Only with a licence|Только с лицензией", "For a photo|Для фотографии", "For a pie|За пирожок")),
        new(ELicenseExamType.Medic, "City Medics: the exam|Скорая: экзамен", "You're in. Supper at eight.|Вы приняты. Ужин в восемь.",
            ["Look, then run, then treat.|Сначала посмотреть, потом бежать, потом лечить.",
             "Whoever is knocked out has a minute, and two more when you're on your way.|У лежащего есть минута, а если вы уже едете — ещё две.",
             "Everybody is treated: police, gangs, the mayor, gulls.|Лечим всех: полицию, банды, мэра, чаек."],
            new("Two calls at once.|Два вызова сразу.", "The urgent one first|Сначала срочный", "The one with the view|Тот, где красивее вид", "Both by telephone|Оба по телефону"),
            new("Somebody is lying in the road.|На дороге лежит человек.", "Stop the traffic, then help|Остановить движение и помочь", "Honk until they get up|Сигналить, пока не встанет", "Take another street|Объехать по другой улице"),
            new("What brings people round?|Чем приводят в чувство?", "A first-aid kit|Аптечкой", "Cold soup|Холодным супом", "A loud question|Громким вопросом"),
            new("Your patient is from a gang, and the police are at the door.|Пациент из банды, у дверей полиция.", "Treat first, talk later|Сначала лечить, потом говорить", "Hide them in the laundry|Спрятать в бельевой", "Ask who pays more|Спросить, кто больше платит"),
            new("Your shift ends, one call is open.|Смена кончилась, вызов остался.", "Take it or hand it on|Взять или передать", "Turn the radio down|Сделать рацию потише", "Leave it till morning|Оставить до утра")),
        new(ELicenseExamType.Army, "Coast Garrison: the exam|Гарнизон: экзамен", "You're in. Supper at eight.|Вы приняты. Ужин в восемь.",
            ["A guard stays within two steps of the post.|Часовой не отходит от поста дальше двух шагов.",
             "A report is \"all clear\", \"attention\" or \"help\".|В докладе одно из трёх: «спокойно», «внимание», «помощь».",
             "The crates are counted every evening. The number may surprise you.|Ящики считают каждый вечер. Число бывает неожиданным."],
            new("You guard the radar. It's dull.|Вы у радара, и там скучно.", "Stay, report \"all clear\"|Остаться, доложить: «спокойно»", "Count gulls by the sea|Уйти к морю считать чаек", "Swap posts with a friend|Поменяться постами с другом"),
            new("Somebody is carrying a crate to the fence.|Кто-то несёт ящик к забору.", "Report \"attention\"|Доложить: «внимание»", "Hold the gate|Придержать калитку", "Ask for half|Попросить половину"),
            new("There's a hole in the wall.|В стене дыра.", "Mend it|Заделать", "Hang a picture over it|Повесить картину", "Call it a gate|Назвать калиткой"),
            new("How long is a turn on guard?|Сколько длится караул?", "Thirty minutes|Тридцать минут", "Until lunch|До обеда", "Until the tunnel opens|До открытия тоннеля"),
            new("An order says go, a friend says wait.|Приказ — идти, друг просит подождать.", "The order|Выполнить приказ", "The friend, who has biscuits|Подождать, у друга печенье", "Sleep on it|Решить утром")),
        new(ELicenseExamType.Police, "Korvane Police: the exam|Полиция: экзамен", "You're in. Supper at eight.|Вы приняты. Ужин в восемь.",
            ["First a question, handcuffs last.|Сначала вопрос, наручники в последнюю очередь.",
             "A ticket gives the reason and the amount.|В штрафе указаны причина и сумма.",
             "Two minutes of jail a star, ten at most.|Две минуты изолятора за звезду, не больше десяти.",
             "Whoever wears your handcuffs is in your care.|Кто в ваших наручниках, тот под вашей защитой."],
            new("A car is parked on an orange tree.|Машина припаркована на апельсиновом дереве.", "A ticket with a reason|Штраф с причиной", "Take the oranges|Забрать апельсины", "Handcuff the tree|Надеть наручники на дерево"),
            new("A wanted man says good evening.|Разыскиваемый говорит: «Добрый вечер».", "Good evening. Papers, please|«Добрый вечер. Ваши документы»", "Hide behind a palm|Спрятаться за пальму", "Ask them in for tea|Позвать на чай"),
            new("Your prisoner fell into the river.|Задержанный упал в реку.", "Go in after them|Прыгнуть следом", "Fine them for swimming|Оштрафовать за купание", "Whistle|Свистнуть"),
            new("How long for three stars?|Сколько сидят за три звезды?", "Six minutes|Шесть минут", "Until they're sorry|До раскаяния", "Until the scarf is done|Пока не довязан шарф"),
            new("A search turns up blue cheese.|При обыске нашёлся сыр с плесенью.", "Seize it, write it down|Изъять и записать", "Seize it, find bread|Изъять и найти хлеб", "Smell nothing|Ничего не почуять")),
        new(ELicenseExamType.Gang1, "Night Bakers: three questions|Ночные пекари: три вопроса", "You're in. Supper at eight.|Вы приняты. Ужин в восемь.",
            ["Warm rolls, closed mouths.|Булочки тёплые, рты закрыты."],
            new("What's in the flour sacks?|Что в мешках с мукой?", "Flour|Мука", "Coffee|Кофе", "A colleague|Коллега"),
            new("Four in the morning, police at the door.|Четыре утра, у дверей полиция.", "Offer rolls|Угостить булочками", "Run|Убежать", "Offer coffee|Угостить кофе"),
            new("When does the day begin?|Когда начинается день?", "When the ovens go out|Когда гаснут печи", "At seven|В семь", "After coffee|После кофе")),
        new(ELicenseExamType.Gang2, "Tin Crows: three questions|Жестяные вороны: три вопроса", "You're in. Supper at eight.|Вы приняты. Ужин в восемь.",
            ["What shines is ours. What is ours is sorted.|Что блестит, то наше. Что наше, то по цветам."],
            new("A red bumper lies in the road.|На дороге лежит красный бампер.", "On the red heap|В красную кучу", "On the blue heap|В синюю кучу", "Leave it, it's rusty|Оставить, он ржавый"),
            new("It shines less than you hoped.|Блестит меньше, чем хотелось.", "Polish it|Отполировать", "Drop it|Бросить", "Look away|Отвернуться"),
            new("A real crow asks for half.|Настоящая ворона просит половину.", "Share|Поделиться", "Count again|Пересчитать", "Caw|Каркнуть")),
        new(ELicenseExamType.Gang3, "Seventh Tram: three questions|Седьмой трамвай: три вопроса", "You're in. Supper at eight.|Вы приняты. Ужин в восемь.",
            ["The tram may be late. You may not.|Трамваю опаздывать можно, вам нельзя."],
            new("The meeting is at eight.|Встреча в восемь.", "Come at eight|Прийти в восемь", "Come at nine with flowers|Прийти в девять с цветами", "Come with the tram|Приехать на трамвае"),
            new("What do you show at the door?|Что показывают на входе?", "A ticket|Билет", "Teeth|Зубы", "A map|Карту"),
            new("Somebody is sitting in the driver's seat.|Кто-то сел на место вожатого.", "Ask them to stand|Попросить встать", "Ring the bell|Позвонить в звонок", "Get off|Выйти")),
        new(ELicenseExamType.Gang4, "Rope Walkers: three questions|Канатчики: три вопроса", "You're in. Supper at eight.|Вы приняты. Ужин в восемь.",
            ["A knot holds, a word holds longer.|Узел держит, слово держит дольше."],
            new("Which knot for a promise?|Каким узлом вяжут обещание?", "One that never slips|Который не развяжется", "A bow|Бантиком", "None, I'll remember|Никаким, я и так запомню"),
            new("Your cousin dropped the crate.|Ящик уронил двоюродный брат.", "We dropped it|Уронили мы", "My cousin did|Двоюродный брат", "Which crate?|Какой ящик?"),
            new("The rope is too short.|Верёвка коротка.", "Tie on another|Привязать ещё одну", "Pull harder|Тянуть сильнее", "Move the quay|Подвинуть причал")),
        new(ELicenseExamType.Gang5, "Velvet Moths: three questions|Бархатные мотыльки: три вопроса", "You're in. Supper at eight.|Вы приняты. Ужин в восемь.",
            ["We come late and leave last.|Приходим поздно, уходим последними."],
            new("It's nine in the morning.|Девять утра.", "Close the curtains|Задёрнуть шторы", "Go for a run|Выйти на пробежку", "Open a window|Открыть окно"),
            new("The music stops.|Музыка смолкла.", "Hum|Напеть самим", "Go home|Пойти домой", "Sue the band|Подать на оркестр в суд"),
            new("Somebody is wearing the same jacket.|Кто-то пришёл в такой же куртке.", "Pay a compliment|Сделать комплимент", "Change|Переодеться", "Turn off the light|Погасить свет")),
    ];

    /// <summary>
    /// Runs lazily, so the texts are built again on every enumeration. An exam gives its title, its
    /// passed line, its rules, and for each question one text plus its answers: the driving test
    /// has 2 + 6 + 8 × (1 + 3) = 40, a gang's exam 2 + 1 + 3 × 4 = 15.
    /// </summary>
    public static IEnumerable<GameText> All => Exams.SelectMany(static exam => exam.Texts);

    /// <summary>
    /// Builds a new config with new settings on every read, so a caller that needs one shared
    /// instance has to keep it. ToDictionary throws on a repeated exam type, and a type without a
    /// row in the table is simply absent from the map.
    /// </summary>
    public static WrittenExamsConfig Config => new() { ExamsMap = Exams.ToDictionary(static exam => exam.Type, static exam => exam.Settings) };

    /// <summary>
    /// The type must have a row in the table: First throws InvalidOperationException otherwise.
    /// ELicenseExamType.None, the default of LicenceOffer.Exam, has no row, so callers have to rule
    /// it out before asking. For Drive the result is 8, for Gang1 it is 3.
    /// </summary>
    public static int CountQuestions(ELicenseExamType type) => Exams.First(exam => exam.Type == type).Questions.Length;

    /// <summary>
    /// Text and answers are both in the two-language form. The first answer is the right one, and
    /// at least one is required because ToData reads it without a check; every question in the
    /// table has three.
    /// </summary>
    private sealed record Question(string Text, params string[] Answers);

    /// <summary>
    /// One row of the table together with everything derived from it. Title, Passed and each rule
    /// hold both languages; the order of Rules and Questions matters because their positions become
    /// part of the keys. Questions come last so that a row can list them without an array around
    /// them.
    /// </summary>
    private sealed record Exam(ELicenseExamType Type, string Title, string Passed, string[] Rules, params Question[] Questions)
    {
        /// <summary>
        /// The enum member's name goes into the key, so Drive gives "_examDrive", which is also the
        /// key of the title. Everything else is appended to it, as in "_examDriveRule1" or
        /// "_examDriveAnswer2_1". Renaming an enum member therefore renames all the keys of its
        /// exam.
        /// </summary>
        private string Key => $"_exam{Type}";

        /// <summary>
        /// Numbers start at 1, and answers are counted in the order of the table, not in the order
        /// on screen. Prepend puts the question before its own answers. For the second driving
        /// question this gives "_examDriveQuestion2", then "_examDriveAnswer2_1" for 60 km/h,
        /// "_examDriveAnswer2_2" for 90 km/h and "_examDriveAnswer2_3" for the gull.
        /// </summary>
        public IEnumerable<GameText> Texts =>
        [
            Text(Key, Title), Text($"{Key}Passed", Passed),
            .. Rules.Select((rule, i) => Text($"{Key}Rule{i + 1}", rule)),
            .. Questions.SelectMany((question, i) => question.Answers.Select((answer, k) => Text($"{Key}Answer{i + 1}_{k + 1}", answer))
                .Prepend(Text($"{Key}Question{i + 1}", question.Text))),
        ];

        /// <summary>
        /// Holds keys instead of words, so each pattern here must match the one in Texts, or the
        /// screen would ask for a key that has no text. "_examPassed", "_examFailed" and
        /// "_examFailedInfo" carry no exam type: all exams share them, and Texts doesn't produce
        /// them. Only the line under a passed result belongs to the single exam.
        /// </summary>
        public WrittenExamHolderSettings Settings => new()
        {
            TitleKey = Key,
            Articles = [.. Rules.Select((_, i) => $"{Key}Rule{i + 1}")],
            QuestionsSettings = new() { Questions = [.. Questions.Select(ToData)] },
            Correct = new() { ExamStateText = "_examPassed", HelperText = $"{Key}Passed", Color1 = Green, Color2 = Color.FromHex("1F6B55"), WaveColor = Green },
            Wrong = new() { ExamStateText = "_examFailed", HelperText = "_examFailedInfo", Color1 = Red, Color2 = Color.FromHex("7A3030"), WaveColor = Red },
        };

        /// <summary>
        /// Turns a row into the data of the exam screen and moves the right answer to a place that
        /// depends on the question's index, counted from 0. With three answers the right one stands
        /// first, second, third, then first again, so it isn't always on top even when nothing is
        /// shuffled. The result is the same on every run.
        /// </summary>
        private QuestionData ToData(Question question, int index)
        {
            // Keys and the mark of the right answer are set while the answers still stand in table
            // order. Both travel with the answer when it moves, so its key still leads to its own
            // words.
            var answers = question.Answers.Select((_, i) => new AnswerData($"{Key}Answer{index + 1}_{i + 1}", IsCorrect: i == 0)).ToList();
            // Has to be taken before the removal, which shifts the remaining answers down by one.
            var right = answers[0];
            answers.RemoveAt(0);
            // The remainder uses the full number of answers, because the list is one shorter by
            // now. For index 1 the order becomes Answer2_2, Answer2_1, Answer2_3. For index 2 the
            // place is 2, equal to the shortened list's count, and Insert then appends at the end.
            answers.Insert(index % question.Answers.Length, right);
            return new($"{Key}Question{index + 1}", answers);
        }

        /// <summary>
        /// Cuts at the first stroke and drops it: in "60 km/h|60 км/ч" it is at position 7, so the
        /// English is the first seven characters and the Russian starts at 8. Without a stroke
        /// IndexOf gives −1 and the slice throws.
        /// </summary>
        private static GameText Text(string key, string both) => new(key, both[..both.IndexOf('|')], both[(both.IndexOf('|') + 1)..]);
    }
}
