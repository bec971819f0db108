using System.Numerics;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Players;

namespace Korvane.LocalWorld.Quests;

/// <summary>What ends a step of a story, where it leads, and what happens around it. Everything else stands in the content.</summary>
public sealed record QuestStep(string Id)
{
    /// <summary>How much of it somebody has done by that; null for what isn't done but is so.</summary>
    public Func<Fact, long>? Counts { get; init; }

    /// <summary>What was done before the step began counts as well.</summary>
    public bool CountsEarlier { get; init; } = true;

    /// <summary>It is so now, however that came about.</summary>
    public Func<WorldPlayer, bool>? IsDone { get; init; }

    /// <summary>Where to go now; null while there is nothing to look for.</summary>
    public Func<WorldPlayer, Vector3?> Goal { get; init; } = static _ => null;

    /// <summary>False at hours in which nobody needs to go there: its words say when, and only who asks is led.</summary>
    public Func<bool> IsOpen { get; init; } = static () => true;

    /// <summary>Time to find the way alone.</summary>
    public float LeadsAfterSeconds { get; init; }

    /// <summary>Once, at its begin.</summary>
    public Action<WorldPlayer>? Began { get; init; }

    /// <summary>Every now and then: keeps the step possible, whatever the player has lost, sold or eaten.</summary>
    public Action<WorldPlayer>? Meanwhile { get; init; }

    /// <summary>Somebody says something. Not to those who had done it long ago.</summary>
    public Action<WorldPlayer>? Ended { get; init; }
}
