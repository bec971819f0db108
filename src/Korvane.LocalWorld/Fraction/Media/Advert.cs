using Korvane.Content.Texts;
using Korvane.Game.Meta.Fraction.Media;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;

namespace Korvane.LocalWorld.Fraction.Media;

/// <summary>Something that somebody wants everybody to read.</summary>
/// <param name="Owner">The city for those who live here.</param>
internal sealed record Advert(int Id, Holder Owner, string Name, string Text, double Since)
{
    /// <summary>The name and the text in all languages; null for what a player wrote.</summary>
    public (GameText Name, GameText Text)? Citizen { get; init; }

    /// <summary>Null while nobody is at it.</summary>
    public WorldPlayer? Editor { get; set; }

    public EAdStatus Status => Editor is null ? EAdStatus.Waiting : EAdStatus.Editing;

    /// <summary>Or the key of a text, which each reader gets in their own language.</summary>
    public string SentName => Citizen?.Name.Key ?? Name;

    /// <summary>The same of what they write.</summary>
    public string SentText => Citizen?.Text.Key ?? Text;

    public CardAdMessageData ToCard() => new(Id, SentName, SentText, Status);

    /// <summary>The editor has changed nothing, whichever language they read it in.</summary>
    public bool IsAsWritten(string text) => text == Text || text == Citizen?.Text.Russian;
}
