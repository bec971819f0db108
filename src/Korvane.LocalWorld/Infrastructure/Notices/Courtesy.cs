using Korvane.LocalWorld.Infrastructure.Players;
using Quillon;

namespace Korvane.LocalWorld.Infrastructure.Notices;

/// <summary>Nobody fills somebody else's screen: some seconds pass between two things of one kind from the same player.</summary>
public sealed class Courtesy(Clock time)
{
    private const double PauseSeconds = 5;

    /// <summary>0 when none has come from them lately.</summary>
    public double SecondsLeft(WorldPlayer from, WorldPlayer to, string what) =>
        Math.Max(0, to.Visit<Received>().Until.GetValueOrDefault((from.OrderedId, what)) - time.RealTime);

    public void BeginPause(WorldPlayer from, WorldPlayer to, string what)
    {
        var until = to.Visit<Received>().Until;
        foreach (var (past, end) in until)
        {
            if (end < time.RealTime)
                until.Remove(past);
        }

        until[(from.OrderedId, what)] = time.RealTime + PauseSeconds;
    }

    private sealed class Received
    {
        public Dictionary<(uint From, string What), double> Until { get; } = [];
    }
}
