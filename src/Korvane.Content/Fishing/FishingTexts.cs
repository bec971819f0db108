/*
 * Holds the words of fishing in English and Russian, from the offers at the water to the talk with
 * the seller of licences. FishingContent passes the whole list on as its Texts, and other code
 * names a line only by its key, as FishingTable.Skill does with "_skillFishing". A key that is
 * renamed here must therefore be renamed wherever it is used.
 */
using Korvane.Content.Texts;

namespace Korvane.Content.Fishing;

internal static class FishingTexts
{
    public static IReadOnlyList<GameText> All { get; } =
    [
        new("_offerFish", "Cast the line", "Забросить"),
        new("_offerReelIn", "Reel in", "Смотать"),
        new("_fishingNoWater", "No water in front of you. Turn towards it.", "Перед вами нет воды. Повернитесь к ней."),
        new("_fishingNoRod", "You need a rod, and a licence for it. Simon at Pike's Tackle has both.", "Нужны удочка и лицензия. Всё есть у Саймона в «Снастях Пайка»."),
        new("_fishingNoLicence", "You need a fishing licence. Simon at Pike's Tackle has them.", "Нужна лицензия на рыбалку. Она есть у Саймона в «Снастях Пайка»."),
        new("_fishingTooHard", "These fish want fishing level {0}.", "Здешняя рыба клюёт с уровня рыбалки {0}."),
        new("_fishingWeakRod", "These fish want a better rod. Simon knows which.", "Здесь нужна удочка покрепче. Саймон подскажет какая."),
        new("_fishingLearnt", "Fishing level {0}. Rarer fish have heard of you.", "Уровень рыбалки: {0}. О вас узнала рыба поинтереснее."),
        new("_skillFishing", "Fishing", "Рыбалка"),
        new("_fishingCaught", "Landed: {0}", "Улов: {0}"),
        new("_fishingKeep", "Keep the hook under the fish", "Держите крючок под рыбой"),
        new("_fishingStick", "to that side", "в ту сторону"),
        new("_fishingKeys", "or hold the mouse button on that side", "или держите кнопку мыши с той стороны"),
        new("_fishingFinger", "Hold a finger on that side", "Держите палец с той стороны"),
        new("_fishingLicence", "A fishing licence, please ($400)", "Лицензию на рыбалку (400\u00A0$)"),
        new("_fishingAsk", "How does one fish?", "Как тут рыбачить?"),
        new("_fishingWay", "Show me the way to the mole", "Покажите дорогу на мол"),
        new("_fishingMarket", "Where is the fish market?", "А где Рыбный рынок?"),
        new("_fishingTold",
            "A licence from me, a rod from my shelf. Then the mole, south of here: stand on a ring, face the water. When it bites, keep the hook under it. The fish market pays. I'd tell you about the big one, but you have plans.",
            "Лицензия у меня, удочка в лавке. Потом на мол, это к югу: встаньте на круг, лицом к воде. Клюнет — держите крючок под рыбой. Улов берут на Рыбном рынке. Про ту, большую, расскажу потом: вы торопитесь."),
    ];
}
