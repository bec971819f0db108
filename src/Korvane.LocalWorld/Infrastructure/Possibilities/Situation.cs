using Korvane.Game.Core.Player.Network;
using Korvane.LocalWorld.Infrastructure.Players;

namespace Korvane.LocalWorld.Infrastructure.Possibilities;

/// <summary>What somebody is in for a while: handcuffs, jail, a trade, a shop, a job.</summary>
/// <param name="Name">Saved under it.</param>
/// <param name="WhyKey">What the player reads when it forbids something.</param>
public sealed record Situation(string Name, string WhyKey)
{
    public IReadOnlyList<EPossibility> Forbids { get; init; } = [];

    /// <summary>It ends by itself when one of these is forbidden.</summary>
    public IReadOnlyList<EPossibility> Needs { get; init; } = [];

    /// <summary>Nobody is in two of the same group, such as "work".</summary>
    public string? Group { get; init; }

    /// <summary>It ends others of its group instead of waiting for them: jail takes the place of work.</summary>
    public bool IsForced { get; init; }

    /// <summary>Another of its group takes its place: whoever begins other work leaves this one.</summary>
    public bool MakesWay { get; init; }

    /// <summary>Whoever leaves comes back to it, with as many seconds left.</summary>
    public bool IsKept { get; init; }

    public Action<Person>? Began { get; init; }
    public Action<Person>? Ended { get; init; }
}
