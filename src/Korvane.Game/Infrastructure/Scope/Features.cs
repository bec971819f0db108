namespace Korvane.Game.Infrastructure.Scope;

/// <summary>
/// Every feature of the game client, one line each, with its folder: no further line has to be shared. Their order means
/// nothing but the order of networked parts on a player.
/// </summary>
public static class Features
{
    public static IReadOnlyList<Feature> All { get; } =
    [
    ];
}
