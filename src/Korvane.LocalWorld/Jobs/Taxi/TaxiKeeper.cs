using System.Numerics;
using Korvane.Content.City;
using Korvane.Game.Core.Jobs;
using Korvane.Game.Core.Jobs.Taxi;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Chronicles;
using Korvane.LocalWorld.Extras;
using Korvane.LocalWorld.Goods;
using Korvane.LocalWorld.Money;
using Korvane.LocalWorld.Notices;
using Korvane.LocalWorld.Papers;
using Korvane.LocalWorld.Phone;
using Korvane.LocalWorld.Players;
using Korvane.LocalWorld.Vehicles;
using Quillon;
using Quillon.Maths;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Jobs.Taxi;

/// <summary>Who waits for a taxi, who comes for them, and what the ride brings.</summary>
public sealed class TaxiKeeper(JobKeeper jobs, Wages wages, TaxiGuests guests, CityTaxis cityTaxis, Exchange exchange, Deals deals, Purses purses,
    Licences licences, Seating seating, Kerbs kerbs, Errands errands, WorldPlayers players,
    RandomSource random, FrameTasks tasks, Clock time) : INetworkTaxiJobProviderCommands, IScopeStart, IUpdate
{
    private const int FewestCalls = 3, MostCalls = 5, LeastSeats = 4, MostOffers = 3;
    private const float NewCallSeconds = 30, WaitSeconds = 300, Reach = 10, StillSpeed = 0.6f; // metres and metres a second
    private const float NearestCall = 200, FarthestCall = 800, ShockSeconds = 1.5f, ShortestRide = 900, LongestRide = 2600, MostTip = 0.15f;

    private readonly List<TaxiCall> _open = [];
    private readonly HashSet<WorldPlayer> _listeners = [];
    private readonly Dictionary<WorldPlayer, Fare> _fares = [];
    private uint _lastId;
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
                Order(caller);
        };
    }

    public void Update(float delta)
    {
        if ((_toNewCall -= delta) > 0)
            return;

        _toNewCall = NewCallSeconds;
        foreach (var late in _open.Where(call => call.Until < time.RealTime).ToArray())
            Close(late);
        if (players.All.Where(player => jobs.IsWorking(player, EJobType.Taxi)).ToArray() is { Length: > 0 } drivers && _open.Count < MostCalls)
            OpenNear(random.Pick(drivers));
    }

    public void CmdRequestCalls(NetworkTaxiJobProvider provider, ClientConnection sender)
    {
        if (!jobs.IsWorking(sender.Player(), EJobType.Taxi))
            return;

        _listeners.Add(sender.Player());
        provider.Server.TargetSendCalls([.. _open.Select(static call => call.Data)]);
    }

    public void CmdStopListenCalls(NetworkTaxiJobProvider provider, ClientConnection sender) => _listeners.Remove(sender.Player());

    public void CmdRequestApplyCall(NetworkTaxiJobProvider provider, uint id, ClientConnection sender)
    {
        var driver = sender.Player();
        var call = _open.Find(open => open.Id == id);
        if (call is null || _fares.ContainsKey(driver) || !jobs.IsWorking(driver, EJobType.Taxi) || driver.Answer(CheckCar(driver)) != EResult.Success)
        {
            provider.Server.TargetApplyCall(false, default);
            return;
        }

        Close(call); // before the answer, or the driver would take it for a guest who has gone
        JobKeeper.Expect(driver, call.Kerb.Road);
        provider.Server.TargetApplyCall(true, call.Data);
        _fares[driver] = new(call);
        tasks.Detach(call.Caller is { } caller ? ServeAsync(driver, caller, _fares[driver]) : ServeAsync(driver, _fares[driver]));
    }

    public void CmdCancelAppliedCall(NetworkTaxiJobProvider provider, uint id, ClientConnection sender)
    {
        if (_fares.GetValueOrDefault(sender.Player()) is { } fare && fare.Call.Id == id)
            fare.End();
    }

    public void CmdSendPrice(NetworkTaxiJobProvider provider, bool isAccepted, long price, ClientConnection sender) =>
        _fares.GetValueOrDefault(sender.Player())?.Price?.TrySetResult(isAccepted ? price : null);

    public void CmdSendDestination(NetworkTaxiJobProvider provider, bool isAccepted, Vector3 destination, ClientConnection sender) =>
        guests.Answer(sender.Player(), isAccepted ? destination : null);

    /// <summary>A driver among the players comes first; the city's taxis come where there is none.</summary>
    private void Order(WorldPlayer caller)
    {
        var kerb = kerbs.Near(caller.Place);
        if (_open.Exists(call => call.Caller == caller))
            return;
        if (players.All.Any(player => player != caller && jobs.IsWorking(player, EJobType.Taxi) && !_fares.ContainsKey(player)))
            Open(new(++_lastId, kerb, caller, time.RealTime + WaitSeconds));
        else
            tasks.Detach(cityTaxis.SendAsync(caller, kerb));
    }

    private void Begin(WorldPlayer player)
    {
        while (_open.Count < FewestCalls)
            OpenNear(player);
        player.Notify(ENotificationType.Log, "_taxiBegun");
    }

    private void End(WorldPlayer player)
    {
        _listeners.Remove(player);
        _fares.GetValueOrDefault(player)?.End();
        player.Notify(ENotificationType.Log, "_taxiEnded");
    }

    private void OpenNear(WorldPlayer driver) =>
        Open(new(++_lastId, kerbs.Around(driver.Place, NearestCall, FarthestCall), Caller: null, time.RealTime + WaitSeconds));

    private void Open(TaxiCall call)
    {
        _open.Add(call);
        foreach (var driver in _listeners)
            driver.Get<NetworkTaxiJobProvider>().Server.TargetCallAdded(call.Data);
    }

    private void Close(TaxiCall call)
    {
        _open.Remove(call);
        foreach (var driver in _listeners)
            driver.Get<NetworkTaxiJobProvider>().Server.TargetCallRemoved(call.Id);
    }

    private Refusal? CheckCar(WorldPlayer driver) =>
        seating.DrivenBy(driver) is { } car && car.Config.Layout.Seats.Count >= LeastSeats ? null : new("_taxiNoCar");

    private async Task ServeAsync(WorldPlayer driver, Fare fare)
    {
        var (guest, goal) = (new Guest(errands, fare.Call.Kerb, tasks, time), fare.Call.Kerb);
        using (fare)
        {
            try
            {
                guest.Wave();
                var car = await MeetAsync(driver, guest, fare);
                goal = ChooseGoal(goal);
                if (await AgreeAsync(driver, fare, goal) is { } price)
                    await DriveAsync(driver, car, fare, goal, price);
                else
                    goal = fare.Call.Kerb;
            }
            catch (OperationCanceledException) when (!fare.IsAboard)
            {
                Open(fare.Call with { Until = time.RealTime + WaitSeconds });
            }
            catch (OperationCanceledException)
            {
                // The ride has been paid as far as it went.
            }

            _fares.Remove(driver);
            if (driver.Object is not null && fare.IsAboard)
                driver.Get<NetworkTaxiJobProvider>().Server.TargetCallCompleted(fare.Call.Id);
        }

        if (!fare.IsAboard)
        {
            guest.Dispose();
            return;
        }

        await guest.GetOutAsync();
        await guest.PartAsync(kerbs.Near(guest.Place));
    }

    /// <summary>A guest who plays too: they get in by themselves, choose on the map, and pay out of their own pocket.</summary>
    private async Task ServeAsync(WorldPlayer driver, WorldPlayer guest, Fare fare)
    {
        using (fare)
        {
            try
            {
                guest.Notify(ENotificationType.Log, "_taxiComes");
                await tasks.Until(() => seating.DrivenBy(driver) is { } car && guests.SitsIn(guest, car), token: fare.Token);
                fare.IsAboard = true;
                if (await guests.AskWhereAsync(guest, fare.Token) is { } goal && await AgreeAsync(driver, guest, fare, goal) is { } price)
                    await DriveAsync(driver, guest, fare, goal, price);
            }
            catch (OperationCanceledException)
            {
                guest.Notify(ENotificationType.Warning, "_taxiLeft");
            }

            _fares.Remove(driver);
            if (driver.Object is not null)
                driver.Get<NetworkTaxiJobProvider>().Server.TargetCallCompleted(fare.Call.Id);
        }
    }

    private async Task<ulong?> AgreeAsync(WorldPlayer driver, WorldPlayer guest, Fare fare, Kerb goal)
    {
        fare.Price = new(TaskCreationOptions.RunContinuationsAsynchronously);
        driver.Get<NetworkTaxiJobProvider>().Server.TargetSetPrice(goal.Road);
        await tasks.Until(() => fare.Price.Task.IsCompleted, token: fare.Token);
        if (fare.Price.Task.Result is { } price and > 0 && await guests.AgreesAsync(guest, (ulong)price))
            return (ulong)price;

        driver.Notify(ENotificationType.Log, "_taxiNoDeal");
        return null;
    }

    /// <summary>Whoever gets out on the way pays for the way so far.</summary>
    private async Task DriveAsync(WorldPlayer driver, WorldPlayer guest, Fare fare, Kerb goal, ulong price)
    {
        foreach (var player in (ReadOnlySpan<WorldPlayer>)[driver, guest])
            player.Get<NetworkTaxiJobProvider>().Server.TargetStartRide(goal.Road);
        var (hasArrived, here) = (false, driver.Position);
        try
        {
            await tasks.Until(() =>
            {
                here = driver.Object is null ? here : driver.Position;
                return (hasArrived = HasStoppedAt(driver, goal)) || seating.DrivenBy(driver) is not { } car || !guests.SitsIn(guest, car);
            }, token: fare.Token);
        }
        finally
        {
            foreach (var player in (WorldPlayer[])[driver, guest])
            {
                if (player.Object is not null)
                    player.Get<NetworkTaxiJobProvider>().Server.TargetStopRide();
            }

            var wage = hasArrived ? price : TaxiFares.ForPart(price, fare.Call.Kerb.Road, here, goal.Road);
            tasks.Detach(PayAsync());

            async Task PayAsync()
            {
                var refusal = await deals.CloseAsync(new(driver.Holder, Verb.Carried, "guest", Money: (long)wage, With: guest.Holder), purses.Bill(guest.Holder, driver.Holder, wage));
                if (driver.Answer(refusal) == EResult.Success)
                    driver.Notify(ENotificationType.Success, "_taxiPaid", MoneyFormatter.Format(wage));
            }
        }
    }

    /// <summary>Until the guest sits in the car.</summary>
    private async Task<WorldVehicle> MeetAsync(WorldPlayer driver, Guest guest, Fare fare)
    {
        while (true)
        {
            await tasks.Until(() => HasStoppedAt(driver, fare.Call.Kerb) && CheckCar(driver) is null, token: fare.Token);
            if (seating.DrivenBy(driver) is { } car && await guest.BoardAsync(car, fare.Token))
            {
                fare.IsAboard = true;
                return car;
            }

            guest.Wave();
        }
    }

    /// <summary>Some place that has a name.</summary>
    private Kerb ChooseGoal(Kerb from)
    {
        var here = new Vector2(from.Road.X, from.Road.Z);
        var places = Places.All.Where(place => Vector2.Distance(place.Position, here) is > ShortestRide and < LongestRide).ToArray();
        return places.Length == 0 ? kerbs.Around(here, ShortestRide, LongestRide) : kerbs.Near(random.Pick(places).Position);
    }

    /// <returns>Null when they can't agree.</returns>
    private async Task<ulong?> AgreeAsync(WorldPlayer driver, Fare fare, Kerb goal)
    {
        var fair = TaxiFares.FairFor(fare.Call.Kerb.Road, goal.Road);
        for (var offers = MostOffers; offers > 0; offers--)
        {
            fare.Price = new(TaskCreationOptions.RunContinuationsAsynchronously);
            driver.Get<NetworkTaxiJobProvider>().Server.TargetSetPrice(goal.Road);
            await tasks.Until(() => fare.Price.Task.IsCompleted, token: fare.Token);
            if (fare.Price.Task.Result is not { } price)
                break;
            if (TaxiFares.IsAccepted(price, fair))
                return (ulong)price;

            driver.Notify(ENotificationType.Warning, "_taxiTooMuch", MoneyFormatter.Format(fair));
            await tasks.Delay(ShockSeconds, fare.Token);
        }

        driver.Notify(ENotificationType.Log, "_taxiNoDeal");
        return null;
    }

    private async Task DriveAsync(WorldPlayer driver, WorldVehicle car, Fare fare, Kerb goal, ulong price)
    {
        var provider = driver.Get<NetworkTaxiJobProvider>();
        JobKeeper.Expect(driver, goal.Road);
        provider.Server.TargetStartRide(goal.Road);
        var hasArrived = false;
        try
        {
            await tasks.Until(() => car.Networked.Object.IsDestroyed || (hasArrived = HasStoppedAt(driver, goal)), token: fare.Token);
        }
        finally
        {
            var wage = hasArrived ? price : TaxiFares.ForPart(price, fare.Call.Kerb.Road, driver.Position, goal.Road);
            var tip = hasArrived ? (ulong)(price * random.Range(0, MostTip)) : 0;
            if (driver.Object is not null)
                provider.Server.TargetStopRide();
            tasks.Detach(PayAsync(driver, wage, tip));
        }
    }

    private async Task PayAsync(WorldPlayer driver, ulong wage, ulong tip)
    {
        if (wage == 0)
            return;

        var refusal = await wages.PayAsync(new(driver.Holder, Verb.Carried, "guest", At: "taxi_1"), wage + tip);
        if (refusal is not null)
            driver.Answer(refusal);
        else if (tip > 0)
            driver.Notify(ENotificationType.Success, "_taxiPaidTip", MoneyFormatter.Format(wages.For(driver.Holder, wage)), MoneyFormatter.Format(wages.For(driver.Holder, tip)));
        else
            driver.Notify(ENotificationType.Success, "_taxiPaid", MoneyFormatter.Format(wages.For(driver.Holder, wage)));
    }

    private bool HasStoppedAt(WorldPlayer driver, Kerb kerb) => seating.DrivenBy(driver) is { } car
        && Vector3.Distance(car.Position, kerb.Road) <= Reach && car.Velocity.Length() < StillSpeed;
}
