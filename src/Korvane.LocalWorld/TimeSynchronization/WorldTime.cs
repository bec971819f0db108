using Korvane.LocalWorld.Goods;
using Korvane.LocalWorld.Notices;
using Korvane.LocalWorld.Storage;
using Quillon;

namespace Korvane.LocalWorld.TimeSynchronization;

/// <summary>How long the world has run since its first day. It stands still while the world is off, and nobody can turn it.</summary>
public sealed class WorldTime(WorldState state, Clock clock) : IUpdate
{
    private readonly State _state = state.World.Get<State>();
    private readonly List<(string Name, double Seconds, Action Due)> _regular = [];

    public double Now => _state.Now;

    /// <summary>For clients, who show dates.</summary>
    public DateTime ToUtc(double moment) => clock.UtcNow.AddSeconds(moment - Now);

    /// <summary>Goes on after a restart where it was.</summary>
    /// <param name="name">Saved under it.</param>
    public void Every(string name, double seconds, Action due)
    {
        _state.Next.TryAdd(name, Now + seconds);
        _regular.Add((name, seconds, due));
    }

    /// <summary>Null once; then, for so many seconds, what the player reads.</summary>
    public Refusal? Again(Holder who, string what, double seconds)
    {
        var last = state.Of(who).Get<LastTimes>().Until;
        if (last.GetValueOrDefault(what) is var until && until > Now)
            return new Refusal("_notYet", Parameters: [$"{until - Now:0}"]);

        last[what] = Now + seconds;
        return null;
    }

    /// <summary>In a deal: refuses it while it is too early, and counts only when the rest has worked.</summary>
    public Step Once(Holder who, string what, double seconds) => new(who, who, () =>
    {
        var before = state.Of(who).Get<LastTimes>().Until.GetValueOrDefault(what);
        return () => state.Of(who).Get<LastTimes>().Until[what] = before;
    }, () => Again(who, what, seconds), static () => null);

    public void Update(float delta)
    {
        _state.Now += delta;
        foreach (var (name, seconds, due) in _regular)
        {
            if (_state.Next[name] > Now)
                continue;

            _state.Next[name] += seconds;
            due();
        }
    }

    private sealed class State
    {
        public double Now { get; set; }
        public Dictionary<string, double> Next { get; init; } = [];
    }

    private sealed class LastTimes
    {
        public Dictionary<string, double> Until { get; init; } = [];
    }
}
