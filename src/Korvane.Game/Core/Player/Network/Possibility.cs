namespace Korvane.Game.Core.Player.Network;

/// <summary>Who grants something to a player, and who forbids it.</summary>
public sealed record Possibility
{
    public HashSet<string> Providers { get; } = [];
    public HashSet<string> Blockers { get; } = [];

    public bool IsAvailable => Providers.Count > Blockers.Count;
}
