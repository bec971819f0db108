/*
 * Leads a soldier through a watch at a guard post and passes wall repairs on to ArmyWallKeeper.
 * CmdRequestGuardDuty enters the soldier in _watches with null, CmdSetGuardPoint has the arrival
 * at the post confirmed, and Begin then fills in the post and the end time. Update goes through
 * the entries, adds up the pay and finds the watches that are over. Every ending goes through
 * Stop, which drops the entry, resets both flags and pays what is owed.
 */
using System.Numerics;
using Korvane.Content.Fraction.Army;
using Korvane.Game.Core.ChatSystem;
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Fraction.Army;
using Korvane.LocalWorld.Chat;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Jobs;
using Korvane.LocalWorld.Quests;
using Korvane.LocalWorld.Triggers;
using Korvane.Plan;
using Quillon;
using Quillon.Network;

namespace Korvane.LocalWorld.Fraction.Army;

/// <summary>Gives soldiers on duty a post, hears their reports, and ends the watch of those who walk away. What they have stood of it is paid.</summary>
public sealed class GuardKeeper(WorldPlayers players, ArmyWallKeeper walls, Wages wages, ArrivalCheck arrivals, WorldTime time)
    : INetworkArmyFractionProviderCommands, IUpdate
{
    private const float Seconds = 1800, Reach = 5; // metres, since a corner of the ring is four away
    private const double ReportSeconds = 20;
    /// <summary>
    /// For a full watch. Update owes it in parts: half a second is worth 2500 * 0.5 / 1800, about
    /// 0.69.
    /// </summary>
    private const ulong Pay = 2500;

    private readonly Dictionary<WorldPlayer, Watch?> _watches = []; // null for who still walks to a post
    /// <summary>
    /// Filled while Update walks through _watches and worked off afterwards, since Stop removes
    /// entries from that dictionary.
    /// </summary>
    private readonly List<(WorldPlayer Soldier, EGuardStopReason Reason)> _over = [];

    public void CmdRequestGuardDuty(NetworkArmyFractionProvider provider, ClientConnection sender)
    {
        var soldier = sender.Player();
        if (!IsSoldierOnDuty(soldier))
        {
            soldier.Notify(ENotificationType.Warning, "_armyNotOnDuty");
            return;
        }

        // Whoever is already on guard keeps the watch, and no new request is left open.
        provider.Server.GuardRequested = !provider.OnGuard;
        if (provider.OnGuard)
            return;

        // With an entry from now on, Update also ends the request of a soldier who goes off duty
        // or leaves on the way.
        _watches[soldier] = null;
        // Its counterpart is LeadAgain in Stop, so a request has to end there too.
        PresentStep.GiveWay(soldier, this);
        soldier.Notify(ENotificationType.Log, "_guardAsked");
        provider.Server.TargetRequestGuardPoint();
    }

    public void CmdSetGuardPoint(NetworkArmyFractionProvider provider, string pointId, ClientConnection sender)
    {
        var soldier = sender.Player();
        if (CampPoints.All.FirstOrDefault(point => point.Id == pointId && point.Kind == "guard") is { } post)
            arrivals.Confirm(soldier, new(post.Position.X, soldier.Position.Y, post.Position.Y), Reach, () => Begin(soldier, provider, post));
    }

    private void Begin(WorldPlayer soldier, NetworkArmyFractionProvider provider, Place post)
    {
        // Asked again because the soldier may have withdrawn or gone off duty before the arrival
        // is confirmed. The flag is cleared below, so a second confirmation does not start the
        // watch anew.
        if (!provider.GuardRequested || !IsSoldierOnDuty(soldier))
            return;

        _watches[soldier] = new(post, time.Now + Seconds);
        (provider.Server.GuardRequested, provider.Server.OnGuard) = (false, true);
        // The start goes out as real time in Unix seconds, along with the shift to the city's
        // clock. That shift is cut to the nearest day: 1500 minutes ahead become 60, sent as 3600
        // seconds, and 1000 become -440, sent as -26400.
        provider.Server.TargetConfirmGuardDuty(new(
            ArmyContent.KeyOf(post.Id), new DateTimeOffset(time.ToUtc(time.Now)).ToUnixTimeSeconds(), Seconds, SecondsToCity, soldier.Nickname));
    }

    /// <summary>From real time to the city's clock, of which only the time of day is shown. In whole minutes.</summary>
    private int SecondsToCity => 60 * (int)Math.IEEERemainder(Math.Round((time.ToCity(time.Now) - time.ToUtc(time.Now)).TotalMinutes), 24 * 60);

    public void CmdLeaveGuardDuty(NetworkArmyFractionProvider provider, ClientConnection sender)
    {
        if (provider.OnGuard || provider.GuardRequested)
            Stop(sender.Player(), EGuardStopReason.Interrupted);
    }

    public void CmdSetGuardReportCode(NetworkArmyFractionProvider provider, EGuardDutyCode code, ClientConnection sender)
    {
        // No entry and an entry of null look the same here, so those who still walk to their post
        // cannot report either.
        if (_watches.GetValueOrDefault(sender.Player()) is not { } watch || !Enum.IsDefined(code))
            sender.Player().Notify(ENotificationType.Warning, "_notAllowed");
        else if (time.Again(sender.Player().Holder, "guard report", ReportSeconds) is { } refusal)
            sender.Player().Notify(ENotificationType.Warning, refusal.Key, refusal.Parameters);
        else
            Report(sender.Player(), watch.Post, code);
    }

    /// <summary>All who serve with the soldier read it.</summary>
    private void Report(WorldPlayer soldier, Place post, EGuardDutyCode code)
    {
        soldier.Notify(ENotificationType.Success, "_guardReported");
        // Asks for the army feature and not for duty, so soldiers off duty read it as well, and so
        // does the sender.
        foreach (var other in players.All.Where(static other => other.Object is not null && other.Get<NetworkFractionProvider>().HasFeature(EFractionFeature.Army)))
        {
            other.WriteLine(EChatType.Fraction, "_chatSoldierPostReport", new(false, soldier.Nickname), new(true, ArmyContent.KeyOf(post.Id)),
                new(true, code switch { EGuardDutyCode.Clear => "_guardClear", EGuardDutyCode.Attention => "_guardAttention", _ => "_guardHelp" }));
        }
    }

    public void CmdRequestRepairArmyWall(NetworkArmyFractionProvider provider, int index, ClientConnection sender) => walls.Mend(sender.Player(), index);

    public void Update(float delta)
    {
        foreach (var (soldier, watch) in _watches)
        {
            // Absence comes first, as the later checks need a player who is there. Comparing the
            // time with a null end is false, so a soldier on the way never completes a watch, is
            // not held to a distance and earns nothing, but still has to be on duty.
            if (!players.All.Contains(soldier) || soldier.Object is null)
                _over.Add((soldier, EGuardStopReason.Disconnected));
            else if (time.Now >= watch?.End)
                _over.Add((soldier, EGuardStopReason.Completed));
            else if ((watch is { } kept && Vector2.Distance(kept.Post.Position, soldier.Place) > Reach) || !IsSoldierOnDuty(soldier))
                _over.Add((soldier, EGuardStopReason.Interrupted));
            else if (watch is not null)
                wages.Owe(soldier, PaidWork.Guard, Pay * delta / Seconds);
        }

        foreach (var (soldier, reason) in _over)
            Stop(soldier, reason);
        _over.Clear();
    }

    private void Stop(WorldPlayer soldier, EGuardStopReason reason)
    {
        _watches.Remove(soldier);
        // For those who have left, only the entry goes.
        if (soldier.Object is null)
            return;

        var provider = soldier.Get<NetworkArmyFractionProvider>().Server;
        (provider.GuardRequested, provider.OnGuard) = (false, false);
        provider.TargetStopGuard(reason);
        PresentStep.LeadAgain(soldier, this);
        // A watch broken off is paid as well: 900 of the 1800 seconds are worth 1250.
        wages.PayOwed(soldier, PaidWork.Guard);
    }

    private static bool IsSoldierOnDuty(WorldPlayer player) => Memberships.IsOnDuty(player, EFractionFeature.Army);

    private readonly record struct Watch(Place Post, double End);
}
