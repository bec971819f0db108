using Korvane.Game.Core.Jobs.Taxi;
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Quests;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Jobs.Taxi;

/// <summary>Guests who play too: they get in by themselves, choose on the map, and pay out of their own pocket.</summary>
internal sealed class PlayerRides(Cabs cabs, TaxiGuests guests, Deals deals, Purses purses, FrameTasks tasks)
{
    public async Task ServeAsync(WorldPlayer driver, WorldPlayer guest, Fare fare)
    {
        using (fare)
        {
            try
            {
                guest.Notify(ENotificationType.Log, "_taxiComes");
                if (!await MeetAsync(driver, guest, fare))
                {
                    driver.Get<NetworkTaxiJobProvider>().Server.TargetCallRemoved(fare.Call.Id);
                    return;
                }

                fare.IsAboard = true;
                if (await guests.AskWhereAsync(guest, fare.Token) is { } goal && await AgreeAsync(driver, guest, fare, goal) is { } price)
                    await DriveAsync(driver, guest, fare, goal, price);
            }
            catch (OperationCanceledException)
            {
                guest.Notify(ENotificationType.Warning, "_taxiLeft");
            }

            if (driver.Object is not null)
                driver.Get<NetworkTaxiJobProvider>().Server.TargetCallCompleted(fare.Call.Id);
        }
    }

    /// <returns>False when the guest has left the city.</returns>
    private async Task<bool> MeetAsync(WorldPlayer driver, WorldPlayer guest, Fare fare)
    {
        await tasks.Until(() => IsSettled() || cabs.HasStoppedAt(driver, fare.Call.Kerb), token: fare.Token);
        if (!IsSettled())
            await guests.BeckonAsync(guest, driver.Position, IsSettled, fare.Token);
        return guest.Object is not null;

        bool IsSettled() => guest.Object is null || (cabs.Find(driver) is { } car && guests.SitsIn(guest, car));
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
        PresentStep.StepAside(guest);
        foreach (var player in (ReadOnlySpan<WorldPlayer>)[driver, guest])
            player.Get<NetworkTaxiJobProvider>().Server.TargetStartRide(goal.Road);
        var (hasArrived, here) = (false, driver.Position);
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

            PresentStep.LeadAgain(guest); // the driver's turn comes when the call is over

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
}
