/*
 * Holds the English and Russian words for the HUD lessons, the report to the staff and the request
 * for a new name. Each entry is a key followed by the two languages, English first.
 * TutorialContent passes the whole list on through Texts, and its lesson steps refer to entries by
 * key, as "_tutorialWalk" does, so a key renamed here has to be renamed there too.
 */
using Korvane.Content.Texts;

namespace Korvane.Content.Tutorial;

internal static class LessonTexts
{
    /// <summary>
    /// Built once and then shared. Numbers such as five stations, ten litres for five kilometres or
    /// one report a minute are plain words here, so they don't follow when the rules of the game
    /// change. The {0} in the last entry marks where the name of whoever asks belongs and has to
    /// stay in both languages; the gallery in TutorialContent shows the English sentence with a
    /// name filled in.
    /// </summary>
    public static IReadOnlyList<GameText> All { get; } =
    [
        new("_tutorialGoOn", "or click into the light", "или щёлкните по светлому месту"),
        new("_tutorialTap", "Tap into the light", "Коснитесь светлого места"),
        new("_tutorialGoOnPad", "Go on", "Дальше"),
        new("_tutorialWalk", "Push the stick to walk. Further out, you run.", "Ведите стик, чтобы идти. Дальше от центра — бегом."),
        new("_tutorialMap", "You are the arrow. The amber line leads to what comes next, and the big map knows every street.",
            "Стрелка — это вы. Янтарная линия ведёт к следующему делу, а большая карта знает каждую улицу."),
        new("_tutorialChat", "Here you read what people around you say. They read you too.", "Здесь видно, что говорят вокруг. Ваши слова тоже увидят."),
        new("_tutorialRing", "Whatever you want to do, it stands in the ring: your bag, your papers, a gesture, help.",
            "Что бы вы ни задумали, ищите в кольце: сумка, документы, жесты, помощь."),
        new("_tutorialSpeed", "Your speed, and below it the fuel. An empty tank always stops you in the wrong place.",
            "Это скорость, а под ней топливо. Машина с пустым баком всегда встаёт не там, где надо."),
        new("_tutorialRadio", "Five stations. Everybody in the car chooses their own.", "Пять станций. Каждый в машине выбирает свою."),
        new("_tutorialFuel", "Stop beside a pump and fill up. Ten litres last for about five kilometres.", "Встаньте у колонки и заправьтесь. Десяти литров хватит километров на пять."),

        new("_pauseReport", "Write to the staff", "Написать администрации"),
        new("_reportTitle", "To the staff", "Письмо администрации"),
        new("_reportHint", "What happened, where, and who was there?", "Что случилось, где и с кем?"),
        new("_reportInfo", "Short is fine. Name people by the number above their head. One report a minute; the answer arrives as a notice.",
            "Можно коротко. Людей называйте по номеру над головой. Одно обращение в минуту, ответ придёт уведомлением."),
        new("_reportSend", "Send", "Отправить"),
        new("_reportCancel", "Never mind", "Отмена"),

        new("_notificationsReportSendFailed", "The report didn't get through. Try again in a moment.", "Обращение не дошло. Попробуйте чуть позже."),

        new("_nicknameTitle", "A new name, please", "Нужно новое имя"),
        new("_nicknameFirst", "First name", "Имя"),
        new("_nicknameLast", "Last name", "Фамилия"),
        new("_nicknameConfirm", "That's me", "Это я"),
        new("_nicknameChangeRequestDescription", "{0} asks you to choose another name, one that could stand on a letterbox. Latin letters only.",
            "{0} просит вас выбрать другое имя, такое, какое бывает на почтовом ящике. Только латинские буквы."),
    ];
}
