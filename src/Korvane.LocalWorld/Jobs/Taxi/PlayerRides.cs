using System.Numerics;
using Korvane.Game.Core.Jobs.Taxi;
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Quests;
using Korvane.LocalWorld.Vehicles;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Jobs.Taxi;

/// <summary>Guests who play too: they get in by themselves, choose on the map, and pay out of their own pocket.</summary>
internal sealed class PlayerRides(Cabs cabs, TaxiGuests guests, Seating seating, PopUpKeeper popUps, Deals deals, Purses purses, GiftLimits limits, FrameTasks tasks)
{
    private const float Gone = 150; // metres from the kerb

    public async Task ServeAsync(WorldPlayer driver, WorldPlayer guest, Fare fare)
    {
        using (fare)
        {
            try
            {
                guest.Notify(ENotificationType.Log, "_taxiComes");
                var car = await MeetAsync(driver, guest, fare);
                fare.IsAboard = car is not null;
                if (car is not null && await AgreeAsync(driver, guest, car, fare) is { } ride)
                    await DriveAsync(driver, guest, fare, ride);
                else if (car is not null && guests.SitsIn(guest, car))
                    driver.Notify(ENotificationType.Log, "_taxiNoDeal");
                else
                    driver.Get<NetworkTaxiJobProvider>().Server.TargetCallRemoved(fare.Call.Id);
            }
            catch (OperationCanceledException)
            {
                if (!fare.IsAboard)
                {
                    guest.Notify(ENotificationType.Warning, "_taxiLeft");
                }
                else
                {
                    guest.Notify(ENotificationType.Log, "_taxiRideOver"); // first, or they could read it only for a moment
                    TaxiGuests.StopAsking(guest);
                }
            }

            if (driver.Object is not null)
                driver.Get<NetworkTaxiJobProvider>().Server.TargetCallCompleted(fare.Call.Id);
        }
    }

    /// <returns>The car in which both sit. Null when the guest has left the city, or has gone with somebody else, such as a second taxi.</returns>
    private async Task<WorldVehicle?> MeetAsync(WorldPlayer driver, WorldPlayer guest, Fare fare)
    {
        var (car, hasRidden) = (default(WorldVehicle), false);
        await tasks.Until(() => IsSettled() || cabs.HasStoppedAt(driver, fare.Call.Kerb), token: fare.Token);
        while (!IsSettled())
        {
            var place = driver.Position;
            await guests.BeckonAsync(guest, place, () => IsSettled() || HasStoppedElsewhere(place), fare.Token);
        }

        return guest.Object is not null && car is not null && guests.SitsIn(guest, car) ? car : null;

        bool IsSettled() => guest.Object is null || ((car = cabs.Find(driver)) is not null && guests.SitsIn(guest, car)) || HasGone();
        bool HasStoppedElsewhere(Vector3 place) => cabs.FindPlace(driver) is { } now && Vector3.Distance(now, place) > Cabs.Reach // to make room, or nearer to them
            && Vector3.Distance(now, fare.Call.Kerb.Road) < Gone; // at a red light farther off it isn't there
        bool HasGone() => (hasRidden |= seating.IsSeated(guest)) && Vector3.Distance(guest.Position, fare.Call.Kerb.Road) > Gone;
    }

    /// <returns>Null when the guest closes the map or has gone. Until then they may choose another goal, after a no of either.</returns>
    private async Task<Ride?> AgreeAsync(WorldPlayer driver, WorldPlayer guest, WorldVehicle car, Fare fare)
    {
        while (guests.SitsIn(guest, car) && await guests.AskWhereAsync(guest, fare.Token) is { } goal && guests.SitsIn(guest, car))
        {
            var answer = await AskPriceAsync(driver, guest, car, fare, goal);
            if (!guests.SitsIn(guest, car))
                break;

            if (answer is not { } price)
            {
                await guests.RefuseAsync(guest, new("_taxiNotThere"), fare.Token);
                continue;
            }

            var pocket = await guests.AgreeAsync(guest, price, driver, () => fare.Token.IsCancellationRequested || !guests.SitsIn(guest, car));
            fare.Token.ThrowIfCancellationRequested(); // the driver may have gone while the guest thought about it
            if (pocket is not null && guests.SitsIn(guest, car)) // or whoever leaves the city with their yes would keep the driver on that ride for ever
                return new(goal, price, pocket.Value);
        }

        return null;
    }

    /// <returns>Null when the driver doesn't want to go there, or the guest has got out.</returns>
    private async Task<ulong?> AskPriceAsync(WorldPlayer driver, WorldPlayer guest, WorldVehicle car, Fare fare, Kerb goal)
    {
        long? price;
        do
        {
            fare.Price = new(TaskCreationOptions.RunContinuationsAsynchronously);
            driver.Get<NetworkTaxiJobProvider>().Server.TargetSetPrice(goal.Road);
            await tasks.Until(() => fare.Price.Task.IsCompleted || !guests.SitsIn(guest, car), token: fare.Token);
            if (!fare.Price.Task.IsCompleted || (price = await fare.Price.Task) is not >= 0)
                return null;
        }
        while (guests.SitsIn(guest, car) && driver.Answer(popUps.Check(driver, guest)) != EResult.Success);

        return await LowerAsync(driver, guest, car, fare, goal, (ulong)price);
    }

    /// <summary>
    /// Newcomers may pay less than a usual fare. Then the driver says whether that will do; if not, the guest reads why the ride is too dear.
    /// No more than a fair price is ever named to them: how rich somebody is stays their own affair.
    /// </summary>
    private async Task<ulong> LowerAsync(WorldPlayer driver, WorldPlayer guest, WorldVehicle car, Fare fare, Kerb goal, ulong price)
    {
        if (guests.PartOf(price, guest, driver) == price)
            return price;

        var less = guests.PartOf(Math.Min(price, TaxiFare.For(fare.Call.Kerb.Road, goal.Road)), guest, driver);
        var isEnough = await popUps.ConfirmAsync(driver, new("_taxiAskTitle", "_taxiAskLess", MoneyFormatter.Format(less)),
            isPointless: () => fare.Token.IsCancellationRequested || !guests.SitsIn(guest, car));
        fare.Token.ThrowIfCancellationRequested();
        return isEnough ? less : price;
    }

    /// <summary>Whoever gets out on the way pays for the way so far.</summary>
    private async Task DriveAsync(WorldPlayer driver, WorldPlayer guest, Fare fare, Ride ride)
    {
        var goal = ride.Goal;
        foreach (var player in (ReadOnlySpan<WorldPlayer>)[driver, guest])
        {
            JobKeeper.Lead(player, fare, goal.Road, isDone: () => cabs.HasStoppedAt(driver, goal));
            player.Get<NetworkTaxiJobProvider>().Server.TargetStartRide(goal.Road);
        }

        var (hasArrived, start, here) = (false, driver.Position, driver.Position);
        try
        {
            await tasks.Until(() =>
            {
                here = driver.Object is null ? here : driver.Position;
                return (hasArrived = cabs.HasStoppedAt(driver, goal)) || cabs.Find(driver) is not { } car || !guests.SitsIn(guest, car);
            }, token: fare.Token);
        }
        finally
        {
            foreach (var player in (WorldPlayer[])[driver, guest])
            {
                if (player.Object is not null)
                    player.Get<NetworkTaxiJobProvider>().Server.TargetStopRide();
            }

            PresentStep.LeadAgain(guest, fare); // the driver's turn comes when the call is over

            tasks.Detach(PayAsync(driver, guest, hasArrived ? ride.Price : TaxiFares.ForPart(ride.Price, fare.Call.Kerb.Road, here, goal.Road), ride.Pocket, Vector3.Distance(start, here)));
        }
    }

    /// <summary>Guests may have spent their money on the way, or given the driver so much that no more than a part of the price may follow.</summary>
    /// <param name="metres">
    /// In the car together, wherever the guest has called. A short ride is paid, but no work: levels bring KV, and two friends would get them
    /// at the kerb, for a dollar each time.
    /// </param>
    private async Task PayAsync(WorldPlayer driver, WorldPlayer guest, ulong wage, EBalanceType pocket, float metres)
    {
        if (wage == 0)
            return;

        var paid = 0ul;
        var bill = Bill();
        var refusal = await deals.CloseAsync(new(driver.Holder, Verb.Carried, "guest", metres < TaxiFares.ShortestRide ? 0 : 1, (long)paid, With: guest.Holder), bill);
        if (driver.Answer(refusal) != EResult.Success
            && await deals.InsistAsync(new(driver.Holder, Verb.Earned, "fare", Money: (long)paid, With: guest.Holder), Bill) is not null) // nobody could ask for it again
            return;

        driver.Notify(ENotificationType.Success, "_taxiPaid", MoneyFormatter.Format(paid));
        guest.Notify(ENotificationType.Log, "_taxiYouPaid", MoneyFormatter.Format(paid));

        Step[] Bill()
        {
            paid = limits.PartOf(purses.PartOf(wage, guest.Holder), guest.Holder, driver.Holder);
            return [purses.Bill(guest.Holder, driver.Holder, paid, pocket)];
        }
    }

    /// <summary>What both have agreed on.</summary>
    private sealed record Ride(Kerb Goal, ulong Price, EBalanceType Pocket);
}
