/*
 * Holds the fixed data of the chat: which channels can be written to, how each kind of message is
 * coloured, which words are filtered, and the texts in English and Russian. The parts are tied
 * together by two kinds of key: EChatType joins a channel to its formatter, and the text keys join
 * a channel to its name in Texts. A new channel therefore needs a row in Channels, a Look and a
 * name. The three configs are built once and shared by all readers.
 */
using Korvane.Content.Texts;
using Korvane.Game.Core.ChatSystem;
using Korvane.Game.Meta.Chat;
using Quillon;
using static Korvane.Game.Core.ChatSystem.EChatType;

namespace Korvane.Content.Chat;

/// <summary>The channels of the chat with their colours, commands and words.</summary>
public static class ChatWords
{
    /// <summary>
    /// Each row gives the type, the key of its name in Texts and its commands, of which the gallery
    /// shows the first. The two faction channels share one name and differ in type and commands.
    /// Rows with UseButton false still have commands, so those are what a writer has to know. The
    /// order here is the order in which the rows are handed on.
    /// </summary>
    public static ChatsConfig Channels { get; } = new()
    {
        Chats =
        [
            new(LongDistance, "_chatAloudName", ["/s"]),
            new(MeAction, "_chatActionName", ["/me"]),
            new(DoSituationDescription, "_chatSceneName", ["/do"]),
            new(TryDoAction, "_chatTryName", ["/try"]),
            new(ShortDistance, "_chatWhisperName", ["/w"]),
            new(BMetaCommunication, "_chatAsideName", ["/b"]),
            new(EChatType.Fraction, "_chatFractionName", ["/r", "/f"], UseButton: false),
            new(FractionNonRp, "_chatFractionName", ["/rb", "/fb"], UseButton: false),
            new(Department, "_chatServicesName", ["/d"], UseButton: false),
            new(Advertisements, "_chatAdvertName", ["/ad"], CostsMoney: true),
        ],
    };

    /// <summary>
    /// Has more types than Channels: Family, Log and Default have a colour but no row there, so
    /// nobody picks them by a command from that list. Log has a formatter config of its own. The
    /// sample lines in ChatContent repeat some of these colours as literals and don't follow a
    /// change made here.
    /// </summary>
    public static ChatServiceConfig Looks { get; } = new()
    {
        Formatters =
        [
            Look(LongDistance, "F4F1EA"), Look(MeAction, "C9A6F0"), Look(DoSituationDescription, "8FB8E8"), Look(TryDoAction, "F2C14E"),
            Look(ShortDistance, "A7B3BD"), Look(BMetaCommunication, "7F8C97"), Look(EChatType.Fraction, "4CC38A"), Look(FractionNonRp, "7FB89A"),
            Look(Family, "F4F1EA"), Look(Department, "58A6E8"), Look(Advertisements, "FFB454"),
            new LogChatFormatterConfig(EChatType.Log, Color.FromHex("A7B3BD")), Look(Default, "FFD98A"),
        ],
    };

    /// <summary>
    /// The phrases are listed in both languages, and the Russian for cheap both with ё and with е,
    /// since these are different characters. Each symbol row starts with a Latin letter, followed
    /// by the signs that pass for it, itself included. The second sign for k is the Cyrillic к, and
    /// the last one for v is two characters, a backslash and a slash.
    /// </summary>
    public static MessageFilterServiceConfig Filter { get; } = new()
    {
        BanWords = ["untaxed", "knock twice", "free kv", "cheap kv", "без акциза", "стучать дважды", "бесплатн* kv", "дешёв* kv", "дешев* kv"],
        SymbolChanges = [new("a", "a", "@", "4"), new("e", "e", "3"), new("o", "o", "0"), new("i", "i", "1", "!"), new("k", "k", "к"), new("v", "v", "\\/")],
    };

    /// <summary>
    /// Each row is a key, the English and the Russian. In the message patterns {0} is who writes
    /// and {1} what is written, and a translation must keep both. The scene turns them round: with
    /// "Ann" and "It rains" it gives "It rains (Ann)". The price in the advert's name is plain
    /// text, so it has to be changed by hand along with the real one; its no-break space in Russian
    /// keeps the sum and the sign on one line.
    /// </summary>
    public static IEnumerable<GameText> Texts =>
    [
        new("_chatWrite", "Write", "Написать"),
        new("_chatTalk", "Talk", "Говорить"),
        new("_chatHint", "Say something", "Скажите что-нибудь"),
        new("_chatGreeting", "Welcome to Korvane. The soup is ready, the tunnel isn't.", "Добро пожаловать в Корвейн. Суп готов, тоннель — нет."),
        new("_chatAloudName", "Aloud", "Вслух"),
        new("_chatActionName", "Action", "Действие"),
        new("_chatSceneName", "Scene", "Обстановка"),
        new("_chatTryName", "Attempt", "Попытка"),
        new("_chatWhisperName", "Whisper", "Шёпот"),
        new("_chatAsideName", "Out of character", "Вне роли"),
        new("_chatFractionName", "Faction", "Фракция"),
        new("_chatServicesName", "Services", "Службы"),
        new("_chatAdvertName", "Advert, $200", "Объявление, 200\u00A0$"),
        new("_chatAdvert", "Advert, {0}: {1}", "Объявление, {0}: {1}"),
        new("_chatAloud", "{0}: {1}", "{0}: {1}"),
        new("_chatHello", "{0}: Hello, and welcome! You go first, I'm out of ideas.", "{0}: Здравствуйте, с приездом! Начните вы, у меня мысли кончились."),
        new("_chatEcho", "{0}: That's what I always say: {1}", "{0}: Вот и я всегда говорю: {1}"),
        new("_chatAction", "{0} {1}", "{0} {1}"),
        new("_chatScene", "{1} ({0})", "{1} ({0})"),
        new("_chatTryWorks", "{0} {1}, and it works", "{0} {1} — получилось"),
        new("_chatTryFails", "{0} {1}, and it doesn't", "{0} {1} — не вышло"),
        new("_chatWhisper", "{0} whispers: {1}", "{0} шепчет: {1}"),
        new("_chatAside", "(( {0}: {1} ))", "(( {0}: {1} ))"),
        new("_chatFraction", "Faction, {0}: {1}", "Фракция, {0}: {1}"),
        new("_chatFractionAside", "Faction (( {0}: {1} ))", "Фракция (( {0}: {1} ))"),
        new("_chatServices", "Services, {0}: {1}", "Службы, {0}: {1}"),
        new("_chatTooFast", "Slow down. People are still reading.", "Не так быстро. Люди ещё читают."),
        new("_chatTooLong", "That's too long. Say it in two lines.", "Слишком длинно. Разделите на две строки."),
        new("_chatUnreadable", "Nobody could read that. Write it in letters.", "Этого никто не прочтёт. Напишите буквами."),
        new("_chatRefusedWord", "Nobody writes that here. Find other words.", "Здесь так не пишут. Подберите другие слова."),
        new("_chatNoChannel", "Nobody reads this channel. Choose another.", "Этот канал никто не читает. Выберите другой."),
        new("_chatNoFraction", "You have no faction to write to. Choose another channel.", "У вас нет фракции. Выберите другой канал."),
        new("_chatNoServices", "Only the city's services write here. Choose another channel.", "Сюда пишут только городские службы. Выберите другой канал."),
        new("_optionChatTime", "Time in the chat", "Время в чате"),
        new("_optionChatTimeInfo", "Each new line says when it was written.", "У каждой новой строки видно, когда её написали."),
    ];

    private static BaseChatFormatterConfig Look(EChatType type, string color) => new(type, Color.FromHex(color));
}
