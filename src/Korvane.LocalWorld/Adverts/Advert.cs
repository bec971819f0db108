using Korvane.Game.Meta.Fraction.Media;
using Korvane.LocalWorld.Players;
using Korvane.LocalWorld.Storage;

namespace Korvane.LocalWorld.Adverts;

/// <summary>Something that somebody wants everybody to read.</summary>
/// <param name="Owner">The city for those who live here.</param>
internal sealed record Advert(int Id, Holder Owner, string Name, string Text, double Since)
{
    /// <summary>Null while nobody is at it.</summary>
    public WorldPlayer? Editor { get; set; }

    public EAdStatus Status => Editor is null ? EAdStatus.Waiting : EAdStatus.Editing;

    public CardAdMessageData ToCard() => new(Id, Name, Text, Status);
}
