using Korvane.Game.Meta.Fraction;
using Korvane.LocalWorld.Players;

namespace Korvane.LocalWorld.Factions;

/// <summary>Where members make things of the faction's material.</summary>
public sealed class Workshops
{
    public void Create(WorldPlayer player, EFraction code, bool isSelf, string? category, uint item) => player.Answer(new("_notAllowed"));
}
