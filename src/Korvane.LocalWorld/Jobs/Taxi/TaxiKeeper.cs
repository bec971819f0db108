/*
 * Runs the taxi job and matches callers with drivers. OnScopeStart hooks it into the jobs, the
 * telephone exchange, the seats and the console; after that the Cmd methods take what drivers and
 * guests send, while Update brings new calls and moves late ones on. An accepted call becomes a
 * Fare in the driver's Shift, where FareOf finds it for the other methods. ServeAsync hands it to
 * the residents' or the players' rides, and its Ended event clears it again.
 */
using System.Numerics;
using Korvane.Game.Core.Jobs;
using Korvane.Game.Core.Jobs.Taxi;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Documents;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Phone;
using Korvane.LocalWorld.Quests;
using Korvane.LocalWorld.Vehicles;
using Quillon;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Jobs.Taxi;

/// <summary>Brings those who wait and those who drive together.</summary>
internal sealed class TaxiKeeper(JobKeeper jobs, Licences licences, TaxiCalls calls, Cabs cabs, ResidentRides residents, PlayerRides friends, TaxiGuests guests,
    CityTaxis cityTaxis, Kerbs kerbs, Exchange exchange, WorldPlayers players, Seating seating, FrameTasks tasks, ConsoleWords words) : INetworkTaxiJobProviderCommands, IScopeStart, IUpdate
{
    private const float NewCallSeconds = 30;

    private float _toNewCall;

    public void OnScopeStart()
    {
        jobs.Add(new(EJobType.Taxi)
        {
            Needs = [EPossibility.VehicleDriver],
            Check = player => licences.Has(player, ELicense.DriverB) ? null : new("_notificationsNoLicence"),
            Began = Begin,
            Ended = End,
        });
        exchange.Answered += (caller, number) =>
        {
            if (number == CityTaxis.Number)
                tasks.Detach(OrderAsync(caller));
        };
        seating.HasComeFor = (car, guest) => car.DriverId is { } driver && players.FindObject(driver) is { } player && FareOf(player)?.Call.Caller == guest;
        seating.PutOutGuest = static driver => FareOf(driver)?.End(); // the ride is paid as far as it went
        words.Add("taxi", "taxi: one comes for you, as if you had called", call => tasks.Detach(OrderAsync(call.Player)));
    }

    public void Update(float delta)
    {
        SendOwnTaxis();
        // The count starts at 0, so the first update already reaches GoOn, and later ones every 30
        // seconds. GoOn adds nothing without a working driver or with five calls open.
        if ((_toNewCall -= delta) > 0)
            return;

        _toNewCall = NewCallSeconds;
        calls.GoOn([.. players.All.Where(player => jobs.IsWorking(player, EJobType.Taxi))]);
    }

    public void CmdRequestCalls(NetworkTaxiJobProvider provider, ClientConnection sender)
    {
        if (jobs.IsWorking(sender.Player(), EJobType.Taxi))
            calls.Listen(sender.Player());
    }

    public void CmdStopListenCalls(NetworkTaxiJobProvider provider, ClientConnection sender) => calls.StopListening(sender.Player());

    public void CmdRequestApplyCall(NetworkTaxiJobProvider provider, uint id, ClientConnection sender)
    {
        var driver = sender.Player();
        // The order matters: cabs.Check and its answer to the driver come last, so both are
        // skipped when the call is gone, the driver has a fare or isn't working.
        if (calls.Find(id) is not { } call || FareOf(driver) is not null || !jobs.IsWorking(driver, EJobType.Taxi) || driver.Answer(cabs.Check(driver)) != EResult.Success)
        {
            provider.Server.TargetApplyCall(false, default);
            return;
        }

        calls.Close(call); // before the answer, or the driver would take it for a guest who has gone
        provider.Server.TargetApplyCall(true, call.Data);
        // ServeAsync runs up to its first await right here, so the Shift holds the fare before
        // this returns and a second request from the same driver is refused.
        tasks.Detach(ServeAsync(driver, call));
    }

    public void CmdCancelAppliedCall(NetworkTaxiJobProvider provider, uint id, ClientConnection sender)
    {
        // The id must match, so a late cancel of an earlier call leaves the present ride alone.
        if (FareOf(sender.Player()) is { } fare && fare.Call.Id == id)
            fare.End();
    }

    /// <summary>
    /// Completes the wait for the driver's price. A second answer to the same question is ignored
    /// by TrySetResult, and without a fare or a question nothing happens.
    /// </summary>
    public void CmdSendPrice(NetworkTaxiJobProvider provider, bool isAccepted, long price, ClientConnection sender) =>
        FareOf(sender.Player())?.Price?.TrySetResult(isAccepted ? price : null);

    public void CmdSendDestination(NetworkTaxiJobProvider provider, bool isAccepted, Vector3 destination, ClientConnection sender) =>
        guests.Answer(sender.Player(), isAccepted ? destination : null);

    /// <summary>Null while they drive nobody.</summary>
    private static Fare? FareOf(WorldPlayer driver) => driver.Visit<Shift>().Fare;

    private async Task ServeAsync(WorldPlayer driver, TaxiCall call)
    {
        var fare = driver.Visit<Shift>().Fare = new(call);
        calls.Remember(fare);
        // Raised when the fare is disposed. Until then FareOf finds it, and the driver can't
        // accept another call.
        fare.Ended += () =>
        {
            driver.Visit<Shift>().Fare = null;
            PresentStep.LeadAgain(driver, fare);
        };
        JobKeeper.Lead(driver, fare, call.Kerb.Road, isDone: () => fare.IsAboard);
        await (call.Caller is { } caller ? friends.ServeAsync(driver, caller, fare) : residents.ServeAsync(driver, fare));
    }

    /// <summary>A driver among the players comes first; the city's taxis come where there is none.</summary>
    /// <param name="isLate">No player has fetched them.</param>
    private async Task OrderAsync(WorldPlayer caller, bool isLate = false)
    {
        // Finding the kerb takes time, in which the caller may have left or got a call into the
        // list, so both are checked after the await.
        var kerb = await kerbs.FindOnFootAsync(caller.Place);
        if (caller.Object is null || calls.WaitsFor(caller))
            return;

        // A player's call that nobody took within 45 seconds comes back with isLate and goes
        // straight to a city taxi, even if a driver is free by now.
        if (!isLate && players.All.Any(player => player != caller && jobs.IsWorking(player, EJobType.Taxi) && FareOf(player) is null))
            calls.Open(kerb, caller);
        else
            await cityTaxis.SendAsync(caller, kerb);
    }

    /// <summary>To players whom no player has fetched; others walk.</summary>
    private void SendOwnTaxis()
    {
        // CloseLate takes one expired call off the list each time, so the loop runs out. The call
        // must be off before OrderAsync runs, or WaitsFor would turn its caller away.
        while (calls.CloseLate() is { } late)
        {
            if (late.Caller is { Object: not null } caller)
                tasks.Detach(OrderAsync(caller, isLate: true));
        }
    }

    private void Begin(WorldPlayer player)
    {
        calls.FillFor(player);
        player.Notify(ENotificationType.Log, "_taxiBegun");
    }

    private void End(WorldPlayer player)
    {
        calls.StopListening(player);
        if (FareOf(player) is { } fare)
        {
            player.Get<NetworkTaxiJobProvider>().Server.TargetCallCompleted(fare.Call.Id); // soon they are told of no calls any more
            fare.End();
        }

        player.Notify(ENotificationType.Log, "_taxiEnded");
    }

    private sealed class Shift
    {
        public Fare? Fare { get; set; }
    }
}
