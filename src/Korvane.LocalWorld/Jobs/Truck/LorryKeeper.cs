/*
 * Runs the lorry job. OnScopeStart registers it, and a player who begins gets a WorkAsync, which
 * lends a lorry and then repeats LoadAsync, ChooseAsync and DeliverAsync until its token is
 * cancelled. The Shift kept with each player joins that loop to the outside: CmdSelectOrder sets
 * Chosen, for which ChooseAsync waits, and the job's Ended callback cancels End. _drivers lists
 * those at work, so that an order one of them takes can be struck from the others' lists.
 * WatchAsync runs beside the loop and ends the job when the lorry is lost.
 */
using System.Numerics;
using Korvane.Content.Vehicles;
using Korvane.Game.Core.Jobs;
using Korvane.Game.Core.Jobs.Truck;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Documents;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Quests;
using Korvane.LocalWorld.Vehicles;
using Korvane.Plan;
using Quillon;
using Quillon.Maths;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Jobs.Truck;

/// <summary>Lends a lorry, has it loaded at a store, and pays for what arrives.</summary>
public sealed class LorryKeeper(JobKeeper jobs, Wages wages, Licences licences, Kerbs kerbs, Roadside roadside, WorldVehicles vehicles, Loans loans, Seating seating,
    RandomSource random, FrameTasks tasks, Clock time) : INetworkTruckJobProviderCommands, IScopeStart
{
    private const float Reach = 14, StillSpeed = 0.5f, LoadSeconds = 5, AskAgainSeconds = 12; // metres and metres a second
    private const double AloneSeconds = 180;
    private const float AloneMetres = 150, BesideDoor = 2.4f;

    private readonly Orders _orders = new(kerbs, random);
    private readonly List<WorldPlayer> _drivers = [];

    public void OnScopeStart()
    {
        jobs.Add(new(EJobType.Truck)
        {
            Needs = [EPossibility.VehicleDriver],
            Check = player => licences.Has(player, ELicense.DriverD) ? loans.Check(player) : new("_notificationsNoLicence"),
            Began = player => tasks.Detach(WorkAsync(player)),
            Ended = player => player.Visit<Shift>().End?.Cancel(),
        });
        loans.WhyKept = static player => player.Visit<Shift>().Offered.Length > 0 ? new("_truckLoaded") : null;
    }

    public void CmdSelectOrder(NetworkTruckJobProvider provider, uint businessId, ClientConnection sender)
    {
        var shift = sender.Player().Visit<Shift>();
        if (shift.Chosen != 0 || shift.Offered.Length == 0)
            return;
        // The order may have been struck while the screen was open, so the driver gets the present
        // list to choose from again.
        if (!shift.Offered.Any(order => order.BusinessId == businessId))
        {
            sender.Player().Notify(ENotificationType.Warning, "_truckTaken");
            provider.Server.TargetShowOrders(shift.Offered);
            return;
        }

        // Must be set before the loop: Strike passes over drivers who have chosen, which keeps the
        // chooser's own order in Offered, where ChooseAsync looks it up.
        shift.Chosen = businessId;
        foreach (var other in _drivers)
            Strike(other, businessId);
    }

    /// <summary>Nobody else is offered that order any more, unless it is the city's.</summary>
    private static void Strike(WorldPlayer driver, uint businessId)
    {
        var shift = driver.Visit<Shift>();
        // FindAll builds a new array, so equal lengths mean that nothing was struck and no refresh
        // is due. Three offers with one match become two and are sent; three without a match are
        // not sent again.
        var left = Array.FindAll(shift.Offered, order => order.BusinessId != businessId || order.IsGovernment);
        if (driver.Object is null || shift.Chosen != 0 || left.Length == shift.Offered.Length)
            return;

        shift.Offered = left;
        driver.Get<NetworkTruckJobProvider>().Server.TargetRefreshOrders(left);
    }

    private async Task WorkAsync(WorldPlayer driver)
    {
        using var end = new CancellationTokenSource();
        var (shift, provider) = (driver.Visit<Shift>(), driver.Get<NetworkTruckJobProvider>());
        (shift.End, shift.Chosen, shift.Offered) = (end, 0, []);
        _drivers.Add(driver);
        var place = roadside.FindKerb(Places.Named("truck_1").Position, Fleet.Lorry.Id);
        var lorry = loans.Lend(driver, Fleet.Lorry.Id, place);
        tasks.Detach(WatchAsync(driver, lorry, end.Token));
        try
        {
            driver.Notify(ENotificationType.Log, "_truckBegun");
            // The marker stands 2.4 metres from the lorry along its own negative X axis: for an
            // unturned lorry at X = 10 that is X = 7.6.
            JobKeeper.Lead(driver, lorry, lorry.Position - Vector3.Transform(Vector3.UnitX, place.Rotation) * BesideDoor);
            await tasks.Until(() => seating.DrivenBy(driver) == lorry, token: end.Token);
            while (true)
            {
                var store = await LoadAsync(driver, provider, lorry, end.Token);
                var order = await ChooseAsync(driver, provider, shift, lorry, store, end.Token);
                await DeliverAsync(driver, provider, lorry, order, end.Token);
                (shift.Offered, shift.Chosen) = ([], 0);
            }
        }
        catch (OperationCanceledException)
        {
            if (driver.Object is not null)
                Clear(driver, provider, lorry);
        }
        finally
        {
            // The source is disposed when the method returns, so End mustn't go on pointing at it:
            // Cancel on a disposed source throws.
            if (shift.End == end) // else the next one has begun
                (shift.End, shift.Chosen, shift.Offered) = (null, 0, []);
            _drivers.Remove(driver);
            // Runs without the shift's token, which may be cancelled by now and would end the wait
            // for empty seats at once.
            tasks.Detach(TakeBackAsync(lorry));
        }
    }

    private async Task<Vector3> LoadAsync(WorldPlayer driver, NetworkTruckJobProvider provider, WorldVehicle lorry, CancellationToken token)
    {
        Vector3[] stores = [.. Places.All.Where(static place => place.Kind == "store").Select(place => kerbs.Near(place.Position).Road)];
        // The map names all four without more marks.
        JobKeeper.Lead(driver, lorry, stores.MinBy(store => Vector3.DistanceSquared(store, lorry.Position)));
        driver.Notify(ENotificationType.Log, "_truckToStore");
        while (true)
        {
            var store = Vector3.Zero;
            // Array.Find returns Vector3.Zero when the lorry stands at no store, so the wait goes
            // on until a match is kept in store.
            await tasks.Until(() => (store = Array.Find(stores, place => StandsAt(driver, lorry, place))) != default, token: token);
            provider.Server.TargetLoadingProgress(LoadSeconds, "_truckLoading");
            var loaded = time.RealTime + LoadSeconds;
            await tasks.Until(() => time.RealTime >= loaded || !StandsAt(driver, lorry, store), token: token);
            // Either the time is up or the lorry no longer stands there. Stopped at 100, it is
            // loaded at 105; driving off at 103 stops the bar, and the next stop at any of the
            // stores starts a full 5 seconds again.
            if (time.RealTime >= loaded)
                return store;

            provider.Server.TargetStopLoadingProgress();
            driver.Notify(ENotificationType.Warning, "_truckStay");
        }
    }

    /// <summary>
    /// Asks again after a while: the screen can be closed, but the goods have to go somewhere. It takes the pedals, so nobody is
    /// asked on the way.
    /// </summary>
    private async Task<SupplyOrderData> ChooseAsync(
        WorldPlayer driver, NetworkTruckJobProvider provider, Shift shift, WorldVehicle lorry, Vector3 store, CancellationToken token)
    {
        var taken = _drivers.Select(static other => other.Visit<Shift>().Chosen);
        // wages.For is applied here, so the list shows the adjusted wage, and DeliverAsync passes
        // order.Money on without applying it a second time.
        shift.Offered = [.. _orders.ChooseFrom(store, taken).Select(order => order with { Money = (uint)wages.For(driver.Holder, order.Money) })];
        while (shift.Chosen == 0)
        {
            provider.Server.TargetShowOrders(shift.Offered);
            var again = time.RealTime + AskAgainSeconds;
            // Shown at 100, the list comes up again from 112 on, once the driver is at the wheel
            // and the lorry stands still.
            await tasks.Until(() => shift.Chosen != 0 || (time.RealTime >= again && HasStopped(driver, lorry)), token: token);
        }

        // First finds its match because CmdSelectOrder accepts just what is in Offered, and Strike
        // leaves the list alone once Chosen is set.
        return shift.Offered.First(order => order.BusinessId == shift.Chosen);
    }

    private async Task DeliverAsync(WorldPlayer driver, NetworkTruckJobProvider provider, WorldVehicle lorry, SupplyOrderData order, CancellationToken token)
    {
        var goal = _orders.GoalOf(order.BusinessId).Road;
        provider.Server.TargetStartRide(goal);
        JobKeeper.Lead(driver, lorry, goal);
        await tasks.Until(() => StandsAt(driver, lorry, goal), token: token);
        provider.Server.TargetStopRide();
        var wage = wages.Earn(driver, PaidWork.Lorry, order.Money);
        if (await wages.PayAsync(wage, new(driver.Holder, Verb.Carried, "lorry", Count: 3, At: "truck_1")))
            wage.Tell("_truckPaid");
    }

    private bool StandsAt(WorldPlayer driver, WorldVehicle lorry, Vector3 place) =>
        HasStopped(driver, lorry) && Vector3.Distance(lorry.Position, place) <= Reach;

    /// <summary>
    /// Being at the wheel is part of it: a parked lorry with its driver outside doesn't count as
    /// stopped, so it neither loads nor delivers.
    /// </summary>
    private bool HasStopped(WorldPlayer driver, WorldVehicle lorry) => seating.DrivenBy(driver) == lorry && lorry.Velocity.Length() < StillSpeed;

    /// <summary>A lorry that is gone, or that nobody comes back to, ends the job.</summary>
    private async Task WatchAsync(WorldPlayer driver, WorldVehicle lorry, CancellationToken token)
    {
        // Checked about once a second. A driver within 150 metres starts the count anew; last near
        // at 100, they lose the lorry at 280. A destroyed or sunken one ends the loop at the next
        // check.
        for (var seen = time.RealTime; time.RealTime - seen < AloneSeconds && !lorry.Networked.Object.IsDestroyed && !lorry.State.IsSunken;)
        {
            // A cancelled delay means that the shift is ending already, so no loss is reported.
            if (!await tasks.Delay(1, token).Quietly())
                return;

            if (lorry.IsInReach(driver, AloneMetres))
                seen = time.RealTime;
        }

        driver.Notify(ENotificationType.Warning, "_truckLost");
        jobs.End(driver);
    }

    /// <summary>Whoever still sits in it may get out first.</summary>
    private async Task TakeBackAsync(WorldVehicle lorry)
    {
        await tasks.Until(() => lorry.Networked.Object.IsDestroyed || lorry.Seats.IsEmpty);
        await tasks.Delay(AskAgainSeconds);
        vehicles.Remove(lorry);
    }

    private static void Clear(WorldPlayer driver, NetworkTruckJobProvider provider, WorldVehicle lorry)
    {
        // Cancellation can come during loading or on the way, so both displays are taken down,
        // whichever was up.
        provider.Server.TargetStopLoadingProgress();
        provider.Server.TargetStopRide();
        PresentStep.LeadAgain(driver, lorry);
        driver.Notify(ENotificationType.Log, "_truckEnded");
    }

    private sealed class Shift
    {
        /// <summary>Null when there is none.</summary>
        public CancellationTokenSource? End { get; set; }

        /// <summary>Empty while the lorry is.</summary>
        public SupplyOrderData[] Offered { get; set; } = [];

        /// <summary>0 while the driver thinks.</summary>
        public uint Chosen { get; set; }
    }
}
