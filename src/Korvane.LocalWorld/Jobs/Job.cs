using Korvane.Game.Core.Jobs;
using Korvane.Game.Core.Player.Network;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;

namespace Korvane.LocalWorld.Jobs;

/// <summary>Something that people work as, once, by the feature that it belongs to.</summary>
public sealed record Job(EJobType Type)
{
    /// <summary>It ends by itself when one of these is forbidden.</summary>
    public IReadOnlyList<EPossibility> Needs { get; init; } = [];

    /// <summary>What else has to be true, such as a licence; null when all is well.</summary>
    public Func<WorldPlayer, Refusal?>? Check { get; init; }

    public required Action<WorldPlayer> Began { get; init; }

    /// <summary>Also when they fall or are taken away. Whoever leaves the city is still there for a moment.</summary>
    public required Action<WorldPlayer> Ended { get; init; }
}
