using Korvane.Game.Meta.Fraction.Media;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;

namespace Korvane.LocalWorld.Fraction.Media;

/// <summary>Something that somebody wants everybody to read.</summary>
/// <param name="Owner">The city for those who live here.</param>
internal sealed record Advert(int Id, Holder Owner, string Name, string Text, double Since)
{
    /// <summary>Of the name and the text, for readers of all languages; null for what a player wrote.</summary>
    public (string Name, string Text)? Keys { get; init; }

    /// <summary>Null while nobody is at it.</summary>
    public WorldPlayer? Editor { get; set; }

    public EAdStatus Status => Editor is null ? EAdStatus.Waiting : EAdStatus.Editing;

    public CardAdMessageData ToCard() => new(Id, Name, Text, Status);
}
