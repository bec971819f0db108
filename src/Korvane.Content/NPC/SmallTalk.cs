/*
 * Keeps the optional questions for each host with their replies, and the later greetings that some
 * of them have, and turns both into texts and dialog answers. The tables hold only words; keys are
 * worked out from positions, with person and question counted from 1. Texts and AnswersOf walk the
 * same Line records, one through Write and the other through ToAnswer, and have to arrive at the
 * same keys, because an answer carries only a key and its words are found under it. HostTexts
 * takes in Texts, so these lines reach the game along with the fixed ones.
 */
using Korvane.Content.Texts;
using Korvane.Game.Meta.NPC;

namespace Korvane.Content.NPC;

/// <summary>What one can ask those who do business about besides it, and how they greet whoever has been here longer than a day.</summary>
internal static class SmallTalk
{
    /// <summary>
    /// ToAnswer gives this to the questions at the top and to the follow-ups beneath them alike, so
    /// changing it resizes both. It is chosen for rows of two questions; a person with a third one
    /// would need the number thought over again, together with the size of whatever button leads
    /// out of the dialog.
    /// </summary>
    private const float Size = 0.4f; // two beside the way out

    /// <summary>In the order of their ids.</summary>
    private static readonly Line[][] All =
    [
        [
            new("What's in the soup?", "А что в супе?",
                "Fish, pepper, patience. The fourth thing is a secret, and so is the fifth. Eat.",
                "Рыба, перец, терпение. Остальное тайна. Ешь, а то остынет и обидится.",
                new Line("And if I don't like fish?", "А если я не ем рыбу?",
                    "Then you've been introduced to the wrong one. Sit down, I know a nicer one.",
                    "Значит, вас плохо познакомили. Садись, сейчас исправим.")),
            new("Who is the third gull?", "Кто такая третья чайка?",
                "Two sit on the sign, you can see them. The third one has your sandwich.",
                "Две сидят на вывеске, их видно. Третья уже с твоим бутербродом."),
        ],
        [
            new("Are you looking at the sky?", "Что там, в небе?",
                "Nothing. Eleven of them. One has a plan.",
                "Ничего. Одиннадцать штук. У одной план.",
                new Line("Which one?", "У которой?",
                    "Don't point! Never point. She remembers hands.",
                    "Пальцем не показывай! Она руки запоминает.")),
            new("Is it hard work?", "Работа тяжёлая?",
                "A crate is honest: it weighs what it weighs. People are harder.",
                "Ящик честный: сколько весит, столько и весит. С людьми труднее."),
        ],
        [
            new("Do you really write poems?", "Вы правда пишете стихи?",
                "Between calls. \"The meter runs, the lamp burns low, the client's gone, the tip was, too.\" Doesn't rhyme yet. Over.",
                "Между вызовами. «Мигнул зелёный огонёк, клиент ушёл, остался долг». Приём.",
                new Line("I like it", "А мне нравится",
                    "Copy. I'm pretending I didn't blush. Over.",
                    "Приняла. Делаю вид, что щёки от чая. Приём.")),
            new("Why four cups of tea?", "Зачем четыре чашки чая?",
                "One for each direction. North is cold already. Over.",
                "По одной на сторону света. Северная уже остыла. Приём."),
        ],
        [
            new("Did you sing at the opera?", "Вы пели в опере?",
                "For twenty years I died every evening at nine! Here I'm not allowed. The tomatoes would never get over it.",
                "Двадцать лет я умирал ежевечерне в девять! Здесь нельзя: помидоры не переживут.",
                new Line("Sing something!", "Спойте что-нибудь!",
                    "\"Bra-a-ake before the corner…\" Thank you. Thank you. Flowers to the office, please.",
                    "«Тормози-и-и до поворота…» Благодарю. Благодарю. Цветы в контору.")),
            new("Why lorries?", "Почему грузовики?",
                "Like me, they need room to turn, and an audience that steps back in time.",
                "Им, как и мне, нужно место для разворота и публика, которая вовремя отходит."),
        ],
        [
            new("Why a red pen?", "Почему ручка красная?",
                "Blue is for people who might be right, my dear.",
                "Синей пишут те, кто сомневается, душа моя."),
            new("Has anybody ever failed?", "Кто-нибудь не сдавал?",
                "One gentleman. He corrected my comma. He was right, so I passed him. We don't speak of it.",
                "Один господин. Исправил мне запятую и был прав. Пришлось зачесть. Мы об этом не говорим."),
        ],
        [
            new("Show me a fish", "Покажите рыбу",
                "Just sold the last one. To that man there. He's gone. Fast walker.",
                "Только что продал последнюю. Вон тому человеку. Уже ушёл. Быстро ходит.",
                new Line("I believe you", "Я вам верю",
                    "You do? Nobody ever… Wait here. I'll show you how long the tail was. Stand back. Further.",
                    "Правда? Мне ещё никто… Стойте тут, я покажу, докуда был хвост. Отойдите. Дальше.")),
            new("Where do they bite?", "Где клюёт?",
                "At the Mole at sunrise, in the lake at sunset. In between they laugh at us.",
                "На рассвете у мола, на закате в озере. А между ними рыба над нами смеётся."),
        ],
        [
            new("Do you talk to the cabbages?", "Вы говорите с капустой?",
                "She starts it. I only say sorry, and keep the knife behind my back.",
                "Она первая начинает. Я только извиняюсь и нож за спиной держу."),
            new("What grows best here?", "Что тут лучше растёт?",
                "Strawberries, if you sing. Carrots, if you don't.",
                "Клубника, если петь. Морковь, если не петь."),
        ],
        [
            new("Why are you sorry?", "За что вы извиняетесь?",
                "Oh, does it show? Sorry. I'll do it more quietly. …Sorry.",
                "Ой, заметно? Простите. Я буду потише. …Простите."),
            new("How do cars get here?", "Как сюда попадают машины?",
                "On a hook. They look so sad. I leave a light on for them at night. Sorry, that's private.",
                "На крюке. Грустные такие. Я им на ночь свет оставляю. Простите, это личное."),
        ],
        [
            new("I have a cough", "У меня кашель",
                "You have a conversation about a cough. Soup, sleep, and stop listening to it.",
                "У вас не кашель, у вас о нём разговоры. Суп, сон и меньше прислушиваться."),
            new("Why three pens?", "Зачем вам три ручки?",
                "One writes, one is lent, one is being looked for. It's a system.",
                "Одна пишет, одну взяли, одну ищу. Система работает."),
        ],
        [
            new("What are you knitting?", "Что вы вяжете?",
                "A scarf for suspect number nine. He confessed that he was cold.",
                "Шарф подозреваемому номер девять. Он сознался, что мёрзнет."),
            new("Is the city dangerous?", "В городе опасно?",
                "For sandwiches, very. For you: walk in the light, and don't race past my window.",
                "Бутербродам очень. А вы ходите где светло и не гоняйте под моим окном."),
        ],
        [
            new("What's the news?", "Какие новости?",
                "Our sources confirm that it is today. We'll stay with this story all day.",
                "Источники подтверждают: сегодня наступило сегодня. Мы следим за событиями весь день."),
            new("How does your hair hold?", "Как держится ваша причёска?",
                "Off the record? A wind came up once. We talked. It hasn't come back.",
                "Не для эфира? Однажды подул ветер. Мы поговорили. Больше не дул."),
        ],
        [
            new("What are you counting?", "Что вы считаете?",
                "Bolts… forty-two. Steps behind me… two. Ah. Those are yours.",
                "Болты… сорок два. Шаги за спиной… два. А, это ваши."),
            new("Why only at night?", "Почему только ночью?",
                "By day you see the rust. By night, the character.",
                "Днём видно ржавчину. Ночью характер."),
        ],
        [
            new("What's wrong with the cheap one?", "А что не так с дешёвой?",
                "Wrong? It has a ceiling that listens and a neighbour who drips. Company, all year round!",
                "Не так? Потолок умеет слушать, сосед умеет капать. Круглый год не скучно!"),
            new("Where do you live yourself?", "А вы сами где живёте?",
                "Between two viewings. Excellent connections, flexible walls.",
                "Между двумя показами. Отличная транспортная доступность."),
        ],
        [
            new("How many crates are there?", "Сколько у вас ящиков?",
                "Three hundred and twelve. Yesterday, three hundred and fourteen. We don't discuss yesterday.",
                "Триста двенадцать. Вчера было триста четырнадцать. Вчерашний день мы не обсуждаем."),
            new("What's behind the gate?", "А что за воротами?",
                "Gravel. Raked. Nine lines to the metre. You may look at it for ten seconds. One.",
                "Гравий. Расчёсанный. Девять полос на метр. Смотреть разрешаю десять секунд. Раз."),
        ],
        [
            new("What's in the sack?", "Что в мешке?",
                "Flour. In the other one, also flour. The third is for people who ask.",
                "Мука. Во втором тоже мука. Третий для тех, кто спрашивает."),
            new("It smells of coffee here", "Пахнет кофе",
                "Wonderful, what flour can do when it's happy.",
                "Удивительно, на что способна счастливая мука."),
        ],
        [
            new("What's your name?", "Как вас зовут?",
                "This is a doorknob. Brass. Turns left. Likes rain.",
                "Это дверная ручка. Латунь. Крутится влево. Любит дождь."),
            new("Where is it from?", "Откуда она?",
                "It shone. Then it was here. Things travel.",
                "Блестела. Потом оказалась тут. Вещи путешествуют."),
        ],
        [
            new("Does the tram run?", "Трамвай ходит?",
                "It stands. On time, to the minute, for eleven years now.",
                "Стоит. Строго по расписанию, одиннадцатый год."),
            new("May I sit down?", "Можно присесть?",
                "With a ticket. …Was that a smile? That's valid until the end of the line.",
                "По билету. …Это улыбка? Годится, до конечной."),
        ],
        [
            new("What does that knot say?", "Что значит этот узел?",
                "\"Ask my cousin.\" He ties the talkative ones.",
                "«Спроси у двоюродного». Разговорчивые вяжет он."),
            new("And that big one?", "А вон тот, большой?",
                "Headphones. Three generations have tried.",
                "Наушники. Три поколения пробовали."),
        ],
        [
            new("Why are you whispering?", "Почему шёпотом?",
                "The morning might hear us. It bears grudges.",
                "Утро услышит. Оно злопамятное."),
            new("What lovely velvet", "Какой красивый бархат",
                "It's older than the music. Please don't tell it.",
                "Он старше музыки. Только ему не говорите."),
        ],
        [
            new("Just a trim, please", "Только подровнять",
                "Hear that, mirror? They all say so. Afterwards they say \"oh\". Step into the ring by the chairs.",
                "Слышишь, зеркало? Все так говорят. А потом говорят «ой». Встаньте в круг у кресел."),
            new("Why do you talk to the mirror?", "Почему вы говорите с зеркалом?",
                "Tell them, mirror. Because you never move your head.",
                "Скажи им, зеркало. Потому что ты головой не вертишь."),
        ],
        [
            new("What are you in for?", "За что сидишь?",
                "A tunnel. It opens next month.",
                "За тоннель. Откроется в следующем месяце.",
                new Line("Where does it lead?", "А куда он ведёт?",
                    "Next door. They say the other cell has more sun.",
                    "В соседнюю камеру. Говорят, там солнце чаще.")),
            new("When do we get out?", "Когда нас выпустят?",
                "By that clock, four minutes late. Lie down, it's good for the bruises.",
                "По этим часам на четыре минуты позже. Приляг, синяки пройдут."),
        ],
    ];

    /// <summary>Of the first of them, in the order of their ids.</summary>
    private static readonly Greeting[] Later =
    [
        new("There you are. Your chair is where it was. Nobody sits on it, I've seen to that.",
            "Вот и ты. Стул твой на месте. Никто не садится, я предупредила."),
        new("My favourite back in the whole port! Don't look up. Just keep smiling.",
            "Лучшая спина порта! Вверх не смотри. Просто улыбайся."),
        new("All cars, a friend is at the window. Drive past nicely. Over.",
            "Всем машинам: у окна свои. Проезжаем красиво. Приём."),
        new("Bravo! The second act, and the same brave heart. The lorries remember you.",
            "Браво! Второй акт, и то же храброе сердце. Грузовики тебя помнят."),
        new("You drive better than you park, my dear. I can see it from this window.",
            "Ездите вы лучше, чем паркуетесь, душа моя. Мне из окна видно."),
        new("You again! The big one was asking about you. I said you were busy.",
            "Снова вы! Большая про вас спрашивала. Я сказал, что вы заняты."),
        new("The tomatoes went red when you came round the corner. They like you.",
            "Помидоры покраснели, как тебя увидели. Нравишься."),
        new("Sorry, I'm glad to see you. Sorry. It slipped out.",
            "Простите, я вам рад. Простите, вырвалось."),
        new("Pulse, colour, shoes: all better than on your first day. I'm almost proud.",
            "Пульс, цвет лица, обувь: всё лучше, чем в первый день. Почти горжусь."),
        new("Ah, the car that whistles. No complaints. Well, four. Mind the wool.",
            "А, свистящая машина. Жалоб нет. Ну, четыре. Осторожно, клубок."),
        new("Exclusive: you stayed! I'd ask how you feel, but then I'd need an answer.",
            "Эксклюзив: вы остались! Спросил бы, что вы чувствуете, но тогда нужен ответ."),
        new("Forty-three… I've counted you in.",
            "Сорок три… Вас я уже посчитала."),
        new("A local at last! I say that to everybody, but this time it's true.",
            "Теперь вы отсюда! Я всем так говорю, но сегодня это правда."),
    ];

    public static IEnumerable<GameText> Texts =>
    [
        .. All.SelectMany(static (lines, i) => lines.SelectMany((line, k) => line.Write($"_npc{i + 1}Talk{k + 1}"))),
        .. Later.Select(static (greeting, i) => new GameText($"_npc{i + 1}Later", greeting.English, greeting.Russian)),
    ];

    /// <summary>
    /// Later is shorter than All: it has 13 greetings, while 21 people have questions. Ask here
    /// before using a key such as "_npc14Later", since Texts writes none for that person. The test
    /// is only a comparison with the length, so 13 gives true and 14 gives false. It holds because
    /// the greetings belong to the first people without a gap; one for person 15 alone would need a
    /// different test or an entry for 14 as well. The number is expected to start at 1.
    /// </summary>
    public static bool HasLater(int person) => person <= Later.Length;

    /// <summary>
    /// Gives the questions for one person, with the follow-ups already nested inside them. The
    /// number counts from 1, so person 1 reads row 0; a number below 1 or beyond the last row
    /// throws at once, when the row is looked up. The answers themselves are made only while the
    /// result is being walked, and walking it twice makes two separate sets, so copy it to a list
    /// if the same objects have to be kept. The Talk part and the i + 1 here must match the ones in
    /// Texts, or the buttons would ask for keys that have no words.
    /// </summary>
    public static IEnumerable<Answer> AnswersOf(int person) => All[person - 1].Select((line, i) => line.ToAnswer($"_npc{person}Talk{i + 1}"));

    /// <summary>
    /// One greeting in both languages, without a key of its own: its place in Later decides whose
    /// it is. The order of the two strings matters, since both have the same type and swapping them
    /// would still build, only showing each language to the wrong readers.
    /// </summary>
    private sealed record Greeting(string English, string Russian);

    /// <summary>
    /// A question with its reply, and the questions that the reply opens in turn. Then is a params
    /// array, so a line written with four strings gets an empty array and not null, and both
    /// methods below can walk it without a check. The depth is not limited: each level adds a
    /// number to the key, and the walk ends at lines whose Then is empty. The strings go in pairs,
    /// first what the player asks in English and Russian, then what the host says in English and
    /// Russian.
    /// </summary>
    private sealed record Line(string Ask, string AskRussian, string Say, string SayRussian, params Line[] Then)
    {
        /// <summary>
        /// Gives two texts for this line and then those of its follow-ups, parents first. The
        /// question gets the key with Ask on its end, and the reply gets the bare key. For the soup
        /// the key "_npc1Talk1" yields "_npc1Talk1Ask" and "_npc1Talk1", and its follow-up about
        /// not liking fish goes in with "_npc1Talk1_1", yielding "_npc1Talk1_1Ask" and
        /// "_npc1Talk1_1". The underscore before the number keeps a follow-up apart from a top
        /// question: "_npc1Talk1_1" is the first beneath question 1, while "_npc1Talk11" would be
        /// an eleventh question.
        /// </summary>
        public IEnumerable<GameText> Write(string key) =>
            [new($"{key}Ask", Ask, AskRussian), new(key, Say, SayRussian), .. Then.SelectMany((line, i) => line.Write($"{key}_{i + 1}"))];

        /// <summary>
        /// Builds the button for the question and, as its child dialog, the reply with the buttons
        /// for its follow-ups. No words are passed, only the keys that Write has filled, so the
        /// suffix Ask, the underscore and the count from 1 must stay the same in both methods. For
        /// the soup, the button is "_npc1Talk1Ask", it opens the dialog "_npc1Talk1", and that one
        /// offers "_npc1Talk1_1Ask". A line without follow-ups still gets a child dialog, for its
        /// reply has to be shown, but with an empty list of answers; nothing here adds a way back
        /// or out.
        /// </summary>
        public Answer ToAnswer(string key) => new($"{key}Ask")
        {
            ButtonSize = Size, ChildDialog = new(key, [.. Then.Select((line, i) => line.ToAnswer($"{key}_{i + 1}"))]),
        };
    }
}
