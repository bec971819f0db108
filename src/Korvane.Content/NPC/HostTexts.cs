/*
 * Holds the hosts' fixed lines in two languages: the greetings, the labels of common answers, and
 * the questions and replies that SmallTalk adds. NpcContent hands the list on as its Texts. An
 * entry is a key, then the English, then the Russian, and a dialog carries only the key, as
 * "_npc1Hello" in the sample dialog of NpcContent.Gallery. The greetings are numbered from 1 to
 * 21, and SmallTalk puts the same numbers into its keys, so a number has to mean the same person
 * in both.
 */
using Korvane.Content.Texts;

namespace Korvane.Content.NPC;

internal static class HostTexts
{
    /// <summary>
    /// The list is put together once, when the class is first used, and SmallTalk.Texts is read at
    /// that moment; later reads return the same list. The keys that come from SmallTalk have Talk
    /// or Later after the number, such as "_npc1Talk1" or "_npc1Later", so they can't collide with
    /// "_npc1Hello". Keys are plain strings, so renaming one here means renaming it in the dialogs
    /// that use it too.
    /// </summary>
    public static IReadOnlyList<GameText> All { get; } =
    [
        .. SmallTalk.Texts,
        new("_clerkHello", "The boss is at the door. I do the same work, only with fewer words.", "Начальство у дверей. Я делаю то же самое, только молча."),
        new("_dialogBack", "Back", "Назад"),
        new("_dialogLeave", "Goodbye", "До свидания"),
        new("_npc12Process", "Make material from my car parts", "Разобрать автодетали на материал"),
        new("_offerTalk", "Talk", "Поговорить"),
        new("_npc1Hello", "Sit. Eat. Then panic, if there's time.", "Сначала суп, потом трагедия. Порядок такой."),
        new("_npc2Hello", "Lift with your knees. Complain with your mouth.", "Спину бережём, чаек не злим. Вопросы? Нет? Жаль, я люблю вопросы."),
        new("_npc3Hello", "Car seven, the client is tall. Send a tall car. Over.", "Седьмой, клиент опаздывает на свадьбу. На свою. Приём."),
        new("_npc4Hello", "Twelve tonnes of tomatoes! Brake… with feeling.", "Помидоры, друг мой, не прощают фальши. И резкого тормоза."),
        new("_npc5Hello", "Wrong. But beautifully wrong.", "Неверно. Зато как уверенно. Ещё раз, душа моя."),
        new("_npc6Hello", "Had him on the hook. Let him go. He had plans.", "Вот такая была. Нет, руки не врут, это рукава короткие."),
        new("_npc7Hello", "Strawberries hear everything. Be nice.", "Капусту не ругай. Она потом неделю не растёт."),
        new("_npc8Hello", "Sorry. It's five hundred. Sorry. Receipt? Sorry.", "Простите, с вас пятьсот. И за погоду тоже простите."),
        new("_npc9Hello", "You'll live. I checked twice. It's a habit.", "Жить будете. Бегать после обеда. Геройствовать никогда."),
        new("_npc10Hello", "Hands where I can see them. Now hold this wool.", "Штраф триста. Шарф бесплатно. Наденьте, ветер."),
        new("_npc11Hello", "Breaking: nothing broke. We're as shaken as you are.", "Срочно! Подробностей нет, но какие интонации!"),
        new("_npc12Hello", "I don't ask where it's from. I ask where it's going.", "Деталь не краденая. Деталь самостоятельная."),
        new("_npc13Hello", "Sea view! If you lean. If someone holds your legs.", "Вид на море есть. С табуретки. Табуретка в подарок."),
        new("_npc14Hello", "Forty-one steps from the gate. You took forty-two. We'll work on it.", "От ворот сорок один шаг. У вас вышло сорок два. Поправим."),
        new("_npc15Hello", "It's flour. I say this before you ask.", "Это мука. Говорю сразу, пока никто не спросил."),
        new("_npc16Hello", "Hubcap. Left one. Left ones are shy.", "Колпак. Левый. Левые стеснительные."),
        new("_npc17Hello", "You're on time. The tram sends its regrets.", "Вы вовремя. Трамвай просил его извинить."),
        new("_npc18Hello", "This knot means yes. Yours isn't done yet.", "Этот узел значит «да». Твой я ещё не довязал."),
        new("_npc19Hello", "Softly. It's midnight, people are waking up.", "Тише. Полночь, люди только встают."),
        new("_npc20Hello", "A new face, mirror. $3,000. We keep the eyebrows.", "Слышишь, зеркало: новое лицо, три тысячи. Брови оставляем."),
        new("_npc21Hello", "Mind the spoon. It isn't mine. What spoon?", "Осторожно, ложка. Не моя. Какая ложка?"),
    ];
}
