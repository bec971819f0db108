/*
 * Holds the text of the web pages and the names by which they are found. An entry of Pages goes
 * through Title and Text to become two keys, and the rows of All with those keys carry the heading
 * and the body. A new page therefore needs its name in Pages and two rows in All; nothing checks
 * that they match.
 */
namespace Korvane.Content.Texts;

/// <summary>The pages that the menu opens in a browser. An empty line begins a paragraph.</summary>
public static class SiteTexts
{
    /// <summary>
    /// These short names are the middle part of the keys, so they must be spelled exactly as in the
    /// rows below, in lower case.
    /// </summary>
    public static readonly IReadOnlyList<string> Pages = ["rules", "privacy", "agreement", "support", "account", "update"];

    /// <summary>
    /// For "rules" this gives _site_rules. A name that isn't in Pages still gives a key, but one
    /// without a row, so check the name against Pages first.
    /// </summary>
    public static string Title(string page) => $"_site_{page}";
    /// <summary>
    /// Adds Text to the title's key: "rules" gives _site_rulesText.
    /// </summary>
    public static string Text(string page) => $"_site_{page}Text";

    /// <summary>
    /// Two rows for each of the six pages. Bodies separate paragraphs with \n\n, which has to be
    /// turned into markup wherever they are shown as HTML, since a browser folds plain line breaks
    /// into spaces. Some bodies quote other parts of the game, such as the button "Forgot
    /// password?", the Tab key and the file world.json; these are plain words and have to be edited
    /// here when the thing itself changes.
    /// </summary>
    public static IReadOnlyList<GameText> All { get; } =
    [
        new("_site_rules", "House rules", "Правила города"),
        new("_site_rulesText", "Play a person, not a weapon. Even the loser of a fight, a race or a trade should have fun.\n\nNo insults that are meant for the player instead of the character. No hatred, no threats, no adverts.\n\nNo programs that play for you or see through walls. No selling of money, cars or accounts for real money.\n\nBreak a rule and you are warned, then sent on holiday, then sent away.", "Играйте за человека, а не за его оружие. Интересно должно быть и тому, кто проиграл в драке, гонке или сделке.\n\nНикаких оскорблений, адресованных игроку, а не персонажу. Никакой ненависти, угроз и рекламы.\n\nНикаких программ, которые играют за вас или видят сквозь стены. Никакой торговли деньгами, машинами и аккаунтами за настоящие деньги.\n\nЗа нарушение сначала предупреждают, потом отправляют в отпуск, потом просят не возвращаться."),
        new("_site_privacy", "What we know about you", "Что мы о вас знаем"),
        new("_site_privacyText", "Your username, your e-mail address, a scrambled form of your password, the network address you came from, and what your characters own and did.\n\nA local world keeps all of this in one folder on this computer and sends it nowhere. Delete the folder, and we have never met.", "Логин, адрес почты, зашифрованный пароль, сетевой адрес, с которого вы пришли, и то, чем владеют и что сделали ваши персонажи.\n\nЛокальный мир хранит всё это в одной папке на этом компьютере и никуда не отправляет. Удалите папку, и мы незнакомы."),
        new("_site_agreement", "Our agreement", "Наше соглашение"),
        new("_site_agreementText", "You may play as long as you like and stop whenever you like. The city may change while you sleep.\n\nWhat you earn in the city belongs to your character and has no value outside of it.\n\nThe game comes as it is. We mend what breaks, but we can't promise that the tunnel opens next month.", "Играйте сколько хотите и уходите когда хотите. Пока вы спите, город может измениться.\n\nВсё, что заработано в городе, принадлежит вашему персонажу и вне города ничего не стоит.\n\nИгра предоставляется как есть. Что сломается, мы починим, но открытие тоннеля в следующем месяце не обещаем."),
        new("_site_support", "Help", "Помощь"),
        new("_site_supportText", "Stuck in the city? Press Tab and choose \"I'm stuck\".\n\nIf the game doesn't start, look at the log next to your saved games. Its last lines usually know why.", "Застряли в городе? Нажмите Tab и выберите «Не могу выбраться».\n\nЕсли игра не запускается, загляните в журнал рядом с сохранениями. Причина обычно в последних строках."),
        new("_site_account", "Your account", "Ваш аккаунт"),
        new("_site_accountText", "To change your password, log out and choose \"Forgot password?\".\n\nA local account lives in the file world.json on this computer.", "Чтобы сменить пароль, выйдите из аккаунта и нажмите «Забыли пароль?».\n\nЛокальный аккаунт живёт в файле world.json на этом компьютере."),
        new("_site_update", "A newer version", "Новая версия"),
        new("_site_updateText", "The game and the city need the same version, or they misunderstand each other.\n\nDownload the new version from the same place as this one, then start it. Your characters and all they own will wait for you.\n\nIf yours is the newer one, whoever keeps this world has to take it too. Until then, the old game still opens this world.", "У игры и города должна быть одна версия, иначе они не поймут друг друга.\n\nВозьмите свежую игру там же, где взяли эту, и запустите снова. Ваши персонажи и всё их имущество дождутся вас.\n\nЕсли новее ваша, обновить игру нужно тому, кто держит этот мир. А пока сюда пустит и старая."),
    ];
}
