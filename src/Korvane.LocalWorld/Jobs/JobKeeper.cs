using System.Numerics;
using Korvane.Game.Core.Jobs;
using Korvane.Game.Core.Teleport;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Quests;
using Korvane.LocalWorld.Vehicles;
using Quillon;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Jobs;

/// <summary>Who works as what. A job begins and ends with a talk, and ends with whatever else keeps somebody from it.</summary>
public sealed class JobKeeper(Situations situations, Travels travels, Seating seating, WorldPlayers players, ConsoleWords words) : IScopeStart, IUpdate
{
    private const string Work = "work";
    private const float Beside = 14, Missed = 25, StillSpeed = 0.6f; // metres and metres a second

    private readonly Dictionary<EJobType, (Job Job, Situation Situation)> _jobs = [];

    public void OnScopeStart()
    {
        words.Add("jobstop", "jobstop: takes you and your car to where the job wants you next", call =>
            travels.Send(call.Player, call.Player.Visit<NextStop>().Place ?? throw new ConsoleException("Nobody waits for you"), withVehicle: true));
        words.Add("job", "job porter, job taxi, job lorry, job off: whatever the level", call =>
        {
            End(call.Player);
            var wanted = call.Text(0) switch
            {
                "porter" => EJobType.Port,
                "taxi" => EJobType.Taxi,
                "lorry" => EJobType.Truck,
                "off" => EJobType.None,
                var other => throw new ConsoleException($"Nobody works as {other}"),
            };
            if (wanted != EJobType.None && Begin(call.Player, _jobs[wanted]) is { } refusal)
                call.Player.Answer(refusal);
        });
    }

    /// <summary>The line on the map ends where it leads to. Whoever drives past, or off again too early, is led back.</summary>
    public void Update(float delta)
    {
        foreach (var player in players.All)
        {
            if (player.Object is null || player.Visit<NextStop>() is not { Place: { } place, What: { } what } stop)
                continue;

            var metres = Vector3.Distance(player.Position, place);
            if (stop.IsDone?.Invoke() ?? (metres <= Beside && seating.DrivenBy(player)?.Velocity.Length() < StillSpeed))
            {
                stop.What = null;
            }
            else if (metres <= Beside)
            {
                stop.IsNear = true;
            }
            else if (stop.IsNear && metres > Missed)
            {
                stop.IsNear = false;
                PresentStep.LeadBack(player, what);
            }
        }
    }

    /// <summary>The line on the map leads to the next stop of a job or a ride, until that is over.</summary>
    /// <param name="what">As for <see cref="PresentStep.GiveWay"/>.</param>
    /// <param name="isDone">Until then they are still needed there, also after a stop; null where a stop is enough.</param>
    public static void Lead(WorldPlayer player, object what, Vector3 place, Func<bool>? isDone = null)
    {
        var stop = player.Visit<NextStop>();
        (stop.Place, stop.What, stop.IsDone, stop.IsNear) = (place, what, isDone, false);
        PresentStep.GiveWay(player, what, () => player.Get<NetworkCommonProvider>().Server.TargetSetNavigationMarkerPath(place));
    }

    public void Add(Job job) => _jobs.Add(job.Type, (job, situations.Add(new($"job {job.Type}", "_jobAlready")
    {
        Group = Work,
        MakesWay = true,
        Needs = job.Needs,
        Began = who => Change(who, job.Type, job.Began),
        Ended = who => Change(who, EJobType.None, job.Ended),
    })));

    public bool IsWorking(Person who, EJobType job) => _jobs.TryGetValue(job, out var known) && situations.Has(who, known.Situation);

    public Refusal? Begin(WorldPlayer player, EJobType type)
    {
        if (!_jobs.TryGetValue(type, out var known))
            return new("_notAllowed");

        return IsWorking(player, type) ? new(known.Situation.WhyKey) : known.Job.Check?.Invoke(player) ?? Begin(player, known);
    }

    public Refusal? End(WorldPlayer player)
    {
        foreach (var (_, situation) in _jobs.Values)
        {
            if (!situations.Has(player, situation))
                continue;

            situations.End(player, situation);
            return null;
        }

        return new("_jobNone");
    }

    private Refusal? Begin(WorldPlayer player, (Job Job, Situation Situation) known) => situations.Begin(player, known.Situation);

    private static void Change(Person who, EJobType type, Action<WorldPlayer> tell)
    {
        if (who is not WorldPlayer { Object: not null } player)
            return;

        player.Visit<NextStop>().Place = null;
        player.Get<NetworkJobsSystem>().Server.CurrentJobType = type;
        tell(player);
    }

    private sealed class NextStop
    {
        public Vector3? Place { get; set; }

        /// <summary>Null as soon as they may drive on.</summary>
        public object? What { get; set; }

        public Func<bool>? IsDone { get; set; }

        public bool IsNear { get; set; }
    }
}
