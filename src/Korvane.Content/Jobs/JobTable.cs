using Korvane.Game.Core.Jobs;

namespace Korvane.Content.Jobs;

/// <summary>What both sides know of the jobs.</summary>
public static class JobTable
{
    /// <summary>From which on a job is open.</summary>
    public static uint LevelFor(EJobType job) => job switch
    {
        EJobType.Taxi => 2,
        EJobType.Truck => 4,
        _ => 1,
    };
}
