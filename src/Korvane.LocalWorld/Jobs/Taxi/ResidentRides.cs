/*
 * Serves one resident's call, from the taxi's arrival until the guest walks away. ServeAsync
 * leads: MeetAsync waits for the cab and gets the guest in, ChooseGoal picks a destination,
 * AgreeAsync haggles over the price, and DriveAsync waits for the arrival and hands the wage to
 * PayAsync. The steps share the Fare: its token cancels whichever one is waiting, and IsAboard
 * decides whether a cancelled call goes back to the list or counts as served.
 */
using System.Numerics;
using Korvane.Game.Core.Jobs.Taxi;
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Inhabitants.Extras;
using Korvane.LocalWorld.Vehicles;
using Korvane.Plan;
using Quillon;
using Quillon.Maths;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Jobs.Taxi;

/// <summary>Rides of those who live here, from the kerb where they wave to a place with a name.</summary>
internal sealed class ResidentRides(TaxiCalls calls, Cabs cabs, Wages wages, Kerbs kerbs, Errands errands, RandomSource random, FrameTasks tasks, Clock time)
{
    private const int MostOffers = 3;
    private const float ShockSeconds = 1.5f, PatienceSeconds = 60, LongestRide = 1700, MostTip = 0.15f; // metres

    public async Task ServeAsync(WorldPlayer driver, Fare fare)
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
                // Cancelled before boarding, so the same call returns to the list under its old id
                // and with a full new wait.
                calls.Open(fare.Call);
            }
            catch (OperationCanceledException)
            {
                // The ride has been paid as far as it went.
            }

            // Sent whenever the guest got aboard, also without a deal or after a ride broken off.
            // Dispose then raises Ended, which frees the driver for the next fare.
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

    /// <summary>Until the guest sits in the car.</summary>
    private async Task<WorldVehicle> MeetAsync(WorldPlayer driver, Guest guest, Fare fare)
    {
        while (true)
        {
            // If the cab is gone by now or boarding fails, the guest waves again and the wait for
            // a stop at the kerb starts over.
            await tasks.Until(() => cabs.HasStoppedAt(driver, fare.Call.Kerb), token: fare.Token);
            if (cabs.Find(driver) is { } car && await guest.BoardAsync(car, fare.Token))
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
        // Both bounds are exclusive straight-line metres on the ground plane: a place 800 away is
        // left out, one 900 away can be picked. With none in range, a kerb from the same ring will
        // do.
        var places = Places.All.Where(place => Vector2.Distance(place.Position, here) is > TaxiFares.ShortestRide and < LongestRide).ToArray();
        return places.Length == 0 ? kerbs.Around(here, TaxiFares.ShortestRide, LongestRide) : kerbs.Near(random.Pick(places).Position);
    }

    /// <returns>Null when they can't agree.</returns>
    private async Task<ulong?> AgreeAsync(WorldPlayer driver, Fare fare, Kerb goal)
    {
        var fair = TaxiFare.For(fare.Call.Kerb.Road, goal.Road);
        for (var offers = MostOffers; offers > 0; offers--)
        {
            // Each offer needs a fresh source, since a completed one takes no second answer, and
            // it must be in place before the price's screen opens, or the answer would miss it.
            fare.Price = new(TaskCreationOptions.RunContinuationsAsynchronously);
            driver.Get<NetworkTaxiJobProvider>().Server.TargetSetPrice(goal.Road);
            await tasks.Until(() => fare.Price.Task.IsCompleted, token: fare.Token);
            if (await fare.Price.Task is not { } price)
                break;
            // With a fair price of 100, 120 is accepted and 140 is not. Negative prices are turned
            // down too, so the cast can't wrap.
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
        JobKeeper.Lead(driver, fare, goal.Road, isDone: () => cabs.HasStoppedAt(driver, goal));
        provider.Server.TargetStartRide(goal.Road);
        var (hasArrived, here, seen) = (false, car.Position, time.RealTime);
        try
        {
            // Each check also notes the car's place and the time while the driver is at its wheel.
            // Once they leave it both stand still, so the wait ends after 60 seconds and the wage
            // counts up to where they left.
            await tasks.Until(() =>
            {
                var isAtWheel = cabs.Find(driver) == car; // in another one they come without the guest
                (here, seen) = isAtWheel ? (car.Position, time.RealTime) : (here, seen);
                return (hasArrived = isAtWheel && cabs.HasStoppedAt(driver, goal)) || time.RealTime - seen > PatienceSeconds;
            }, token: fare.Token);
        }
        finally
        {
            // Reached on cancellation too. A ride priced 200 over 1000 metres that ends 250 short
            // of the goal pays 200 * (1 - 0.25) = 150; one that ends farther from the goal than it
            // began pays 0.
            var wage = hasArrived ? price : TaxiFares.ForPart(price, fare.Call.Kerb.Road, here, goal.Road);
            if (driver.Object is not null)
                provider.Server.TargetStopRide();
            tasks.Detach(PayAsync(driver, wage, hasArrived));
        }
    }

    /// <param name="hasArrived">Else it is paid, but no work: whoever let each guest out at the next corner would learn most.</param>
    private async Task PayAsync(WorldPlayer driver, ulong price, bool hasArrived)
    {
        if (price == 0)
            return;

        var tip = hasArrived ? (ulong)(price * random.Range(0, MostTip)) : 0;
        var (ride, extra) = (wages.For(driver.Holder, price), wages.For(driver.Holder, tip));
        var wage = wages.Earn(driver, PaidWork.Taxi, ride + extra);
        if (!await wages.PayAsync(wage, new(driver.Holder, Verb.Carried, "guest", hasArrived ? 1 : 0, At: "taxi_1")))
            return;

        // What wages.For has added to price and tip together: 200 and 20 turned into 220 and 22
        // leave a premium of 22.
        var premium = ride + extra - price - tip;
        if (wage.Less is not null)
            wage.Tell("_taxiPaid");
        else
            driver.Notify(ENotificationType.Success, (extra > 0, premium > 0) switch
            {
                (true, true) => "_taxiPaidTipPremium",
                (true, false) => "_taxiPaidTip",
                (false, true) => "_taxiPaidPremium",
                _ => "_taxiPaid",
            }, MoneyFormatter.Format(ride), MoneyFormatter.Format(extra), MoneyFormatter.Format(premium));
    }
}
