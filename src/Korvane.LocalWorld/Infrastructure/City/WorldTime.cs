using Korvane.Game.Infrastructure.Utils;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon;

namespace Korvane.LocalWorld.Infrastructure.City;

/// <summary>
/// How long the world has run since its first day. It stands still while the world is off, and nobody can turn it. What is
/// due by the player's own time counts only while they are in the city.
/// </summary>
public sealed class WorldTime(WorldState state, WorldPlayers players, CityClock city, Clock clock, CitySurvey survey) : IUpdate
{
    private const float SecondsBetweenLooks = 0.2f; // at each player's own time

    private readonly State _state = state.World.Get<State>();
    private readonly List<(string Name, double Seconds, Action Due)> _regular = [];
    private readonly List<(string Name, double Seconds, Action<WorldPlayer> Due)> _personal = [];
    private float _unlived;

    public double Now => _state.Now;

    /// <summary>For screens that show real dates.</summary>
    public DateTime ToUtc(double moment) => clock.UtcNow.AddSeconds(moment - Now);

    /// <summary>For screens that show it beside the city's clock, such as auctions.</summary>
    public DateTime ToCity(double moment) => city.Now.AddSeconds((moment - Now) * city.Speed);

    /// <summary>Goes on after a restart where it was.</summary>
    /// <param name="name">Saved under it.</param>
    public void Every(string name, double seconds, Action due)
    {
        _state.Next[name] = Math.Min(_state.Next.GetValueOrDefault(name, double.MaxValue), Now + seconds);
        _regular.Add((name, seconds, due));
    }

    /// <summary>For each player, after so many seconds of their own in the city: payday, stars that fade.</summary>
    public void Every(string name, double seconds, Action<WorldPlayer> due) => _personal.Add((name, seconds, due));

    /// <summary>What is due by the player's own time has its whole time before it again.</summary>
    public void Restart(string name, WorldPlayer who) => who.State.Get<OwnTimes>().Passed[name] = 0;

    /// <summary>What is due by the player's own time comes again after so many seconds.</summary>
    public void Repeat(string name, WorldPlayer who, double seconds) =>
        who.State.Get<OwnTimes>().Passed[name] = _personal.Find(regular => regular.Name == name).Seconds - seconds;

    /// <summary>Until it is due again, for "payday in 12 minutes".</summary>
    /// <param name="who">For what is due by the player's own time.</param>
    public double SecondsTo(string name, WorldPlayer? who = null)
    {
        if (who is null)
            return _state.Next[name] - Now;

        var seconds = _personal.Find(regular => regular.Name == name).Seconds;
        return seconds - Math.Min(who.State.Get<OwnTimes>().Passed.GetValueOrDefault(name), seconds);
    }

    /// <summary>Null once; then, for so many seconds, what the player reads. Also after coming back.</summary>
    public Refusal? Again(Holder who, string what, double seconds)
    {
        if (Check(who, what) is { } refusal)
            return refusal;

        var last = state.Of(who).Get<LastTimes>().Until;
        foreach (var (name, until) in last)
        {
            if (until <= Now)
                last.Remove(name); // or saves would remember every patient for good
        }

        last[what] = Now + seconds;
        return null;
    }

    /// <summary>The same without beginning to wait.</summary>
    public Refusal? Check(Holder who, string what) => SecondsLeft(who, what) is > 0 and var left
        ? new("_notYet", Parameters: [FormatUtils.TimerMinutesFormat((uint)Math.Ceiling(left))]) : null;

    /// <summary>How long they still wait for it; 0 for those who don't.</summary>
    public double SecondsLeft(Holder who, string what) => Math.Max((state.Find(who)?.Find<LastTimes>()?.Until.GetValueOrDefault(what) ?? 0) - Now, 0);

    /// <summary>In a deal: refuses it while it is too early, and counts only when the rest has worked.</summary>
    public Step Once(Holder who, string what, double seconds) => new(who, who, () =>
    {
        var before = state.Of(who).Get<LastTimes>().Until.GetValueOrDefault(what);
        return () => state.Of(who).Get<LastTimes>().Until[what] = before;
    }, () => Again(who, what, seconds), static () => null)
    {
        Finish = () => state.Keep(who), // deals don't write what the city waits for, and a killed world would forget it
    };

    public void Update(float delta)
    {
        _state.Now += delta;
        if (!survey.IsReady)
            return; // what is due may need the plan of the city, for which everybody would wait

        for (var i = 0; i < _regular.Count; i++)
        {
            var (name, seconds, due) = _regular[i];
            if (_state.Next[name] > Now)
                continue;

            _state.Next[name] = Now + seconds;
            var promises = state.Promises;
            due();
            if (state.Promises > promises)
                state.Keep(Holder.City); // in one line with it, or a killed world would do it again
        }

        if ((_unlived += delta) < SecondsBetweenLooks)
            return;

        var lived = _unlived;
        _unlived = 0;
        for (var i = players.All.Count - 1; i >= 0 && _personal.Count > 0; i--)
        {
            if (players.All[i].HasEntered)
                Live(players.All[i], lived);
        }
    }

    private void Live(WorldPlayer player, float delta)
    {
        var passed = player.State.Get<OwnTimes>().Passed;
        foreach (var (name, seconds, due) in _personal)
        {
            if ((passed[name] = passed.GetValueOrDefault(name) + delta) < seconds)
                continue;

            passed[name] = 0;
            due(player);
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

    private sealed class OwnTimes
    {
        public Dictionary<string, double> Passed { get; init; } = [];
    }
}
