using Korvane.Content.Catalogue;

namespace Korvane.Content.Texts;

/// <summary>The name of an item and a line about it.</summary>
public sealed record ItemText(int Id, string English, string Russian, string EnglishInfo, string RussianInfo)
{
    public IEnumerable<GameText> Texts =>
    [
        new(Item.NameKeyOf(Id), English, Russian),
        new(Item.InfoKeyOf(Id), EnglishInfo, RussianInfo),
    ];
}
