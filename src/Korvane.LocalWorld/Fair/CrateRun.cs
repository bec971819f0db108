/*
 * Leads a player through four stops in order, with a hint, a pointer and a trigger for each. Show
 * sets up one stop, and its trigger calls Show for the next, until enough reports at the last one
 * lead to Finish and the wage. The set of runners serves a sweep every second that ends the run of
 * whoever has gone too far or left the world. Disposing stops that sweep.
 */
using System.Numerics;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Core.Triggers;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Jobs;
using Korvane.LocalWorld.Triggers;
using Korvane.Plan;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Fair;

/// <summary>A run along the lane from stop to stop, one of each kind. At the last one somebody has to stand still for a while.</summary>
public sealed class CrateRun(ConsoleWords words, PlayerTriggers triggers, Travels travels, Wages wages, FrameTasks tasks) : IScopeStart, IDisposable
{
    /// <summary>
    /// Earshot is measured from the first stop, so every stop has to lie well within 150 metres of
    /// it; the farthest now is 52 metres away.
    /// </summary>
    private const float Radius = 2, VehicleRadius = 4, Earshot = 150; // metres; who is farther from the lane has given up
    private const int ReportsToFinish = 20;
    private const ulong Pay = 20;
    private const string Stop = "crate_run";

    /// <summary>
    /// The order is the order of the run, and the last entry is the one to stand still at.
    /// </summary>
    private static readonly (float X, ETriggerType Type, string Hint)[] Stops =
    [
        (-2760, ETriggerType.Default, "_fairRunBegin"),
        (-2795, ETriggerType.DefaultWithNoBottom, "_fairRunOn"),
        (-2812, ETriggerType.LocalInteraction, "_fairRunPress"),
        (-2748, ETriggerType.VehiclePoint, "_fairRunRest"),
    ];

    private readonly HashSet<WorldPlayer> _runners = [];
    private readonly CancellationTokenSource _end = new();

    public void OnScopeStart()
    {
        words.Add("run", "run: from stop to stop along Fair Lane", call => Begin(call.Player));
        // HasLeft does more than test: it also takes down the trigger and pointer of those it
        // reports as gone.
        tasks.Every(1, () => _runners.RemoveWhere(HasLeft), _end.Token);
    }

    public void Dispose() => _end.Cancel();

    public void Begin(WorldPlayer player)
    {
        // Beginning again during a run adds no second entry and leads back to the first stop.
        _runners.Add(player);
        Show(player, 0);
    }

    private bool HasLeft(WorldPlayer player)
    {
        if (player.Object is not null && Vector2.Distance(new(player.Position.X, player.Position.Z), FairLane.MiddleAt(Stops[0].X)) < Earshot)
            return false;

        // Without an object there is no provider left to clear a pointer on, so the runner is only
        // dropped from the set.
        if (player.Object is not null)
            End(player);
        return true;
    }

    private void Show(WorldPlayer player, int stop)
    {
        var (x, type, hint) = Stops[stop];
        var isLast = stop == Stops.Length - 1;
        // Belongs to this one showing of the stop, and the callback below counts it up; a new run
        // begins at zero.
        var reports = 0;
        var place = travels.FindStreet(FairLane.MiddleAt(x)) - Vector3.UnitY * (Travels.AboveKerb - FairLane.Paving);
        player.Notify(ENotificationType.Log, hint);
        player.Get<NetworkCommonProvider>().Server.TargetSetPointer(place);
        triggers.Add(player, new TriggerNetworkData(Stop, place, type, type == ETriggerType.VehiclePoint ? VehicleRadius : Radius, Retry: isLast), () =>
        {
            // The last trigger is added with Retry and reports repeatedly. Comparing for equality
            // pays on the twentieth report alone, even if another follows.
            if (!isLast)
                Show(player, stop + 1);
            else if (++reports == ReportsToFinish)
                Finish(player);
        });
    }

    private void Finish(WorldPlayer player)
    {
        // Taken out first, so the sweep doesn't end a finished run when the player walks away.
        _runners.Remove(player);
        End(player);
        tasks.Detach(RewardAsync(player));
    }

    private void End(WorldPlayer player)
    {
        triggers.Remove(player, Stop);
        player.Get<NetworkCommonProvider>().Server.TargetRemovePointer();
    }

    private async Task RewardAsync(WorldPlayer player)
    {
        var wage = wages.Earn(player, PaidWork.CrateRun, Pay);
        // The success notice depends on the payment having gone through.
        if (await wages.PayAsync(wage, new(player.Holder, Verb.Earned, "crate run")))
            wage.Tell("_fairRunDone");
    }
}
