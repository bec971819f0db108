using System.Numerics;
using Korvane.Content.Phone;
using Korvane.Content.Vehicles;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Vehicle.Ownership;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Phone.Services;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.Traffic;
using Korvane.LocalWorld.Vehicles;
using Quillon;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Jobs.Taxi;

/// <summary>The city's own taxis, which know a short cut: one comes when no player does, and others drive past.</summary>
public sealed class CityTaxis(TaxiGuests guests, WorldVehicles vehicles, Seating seating, Townsfolk townsfolk, Travels travels, Deals deals, Purses purses, CitySurvey city,
    Roadside roadside, Kerbs kerbs, FrameTasks tasks, Clock time) : IScopeStart
{
    private const double ComesAfter = 6, Waits = 120, Honks = 0.6; // seconds
    private const float Near = 12, Gone = 150, StillKmh = 3; // metres: whoever goes away by the second has found another way

    public static readonly uint Number = PhoneBook.NumberOf(EContactType.Taxi);

    public void OnScopeStart() => seating.Seated += (guest, car) =>
    {
        if (IsPassing(car) && MayRide(guest, car))
            tasks.Detach(PickUpAsync(guest, car));
    };

    public async Task SendAsync(WorldPlayer guest, Kerb kerb)
    {
        var order = guest.Visit<Order>();
        if (order.IsServed)
            return;

        order.IsServed = true;
        try
        {
            await ServeAsync(guest, kerb);
        }
        finally
        {
            order.IsServed = false;
        }
    }

    private async Task ServeAsync(WorldPlayer guest, Kerb kerb)
    {
        await tasks.Delay(ComesAfter);
        if (guest.Object is null)
            return;

        var terrain = (await city.GetPlanAsync()).Terrain;
        var (position, rotation) = roadside.FindLane(BehindBackOf(guest, kerb), Fleet.Taxi.Id);
        var car = vehicles.Spawn(Fleet.Taxi.Id, position, rotation, prepare: static built => built.GiveTo(OwnerData.CreateRentData(0)));
        var driver = new DrivenCar(car, Fleet.Taxi.Model.Car!, townsfolk.Invite(), terrain);
        driver.Driver.Object.Transform.Position = position; // or nobody would see who drives
        car.TurnEngine(true);
        tasks.Detach(HonkAsync(car));
        try
        {
            var (end, gone) = (time.RealTime + Waits, Vector3.Distance(guest.Position, position) + Gone); // farms lie far from any road
            await guests.BeckonAsync(guest, position, () => guests.SitsIn(guest, car) || guest.Object is null
                || Vector3.Distance(guest.Position, position) > (time.RealTime > end ? Near : gone));
            if (guest.Object is null)
                return;
            if (guests.SitsIn(guest, car) ? !await TryRideAsync(guest, car, kerb) : !seating.IsSeated(guest)) // in another car they no longer need it
                guest.Notify(ENotificationType.Warning, "_taxiGoneWithout");
        }
        finally
        {
            foreach (var friend in seating.AllIn(car).Where(friend => friend != guest))
                friend.Notify(ENotificationType.Warning, "_taxiGoneWithout");
            vehicles.Remove(car);
            townsfolk.SendHome(driver.Driver);
        }
    }

    private async Task HonkAsync(WorldVehicle car)
    {
        vehicles.Honk(car, true);
        await tasks.Delay(Honks);
        vehicles.Honk(car, false);
    }

    /// <summary>In traffic, with somebody at the wheel who lives here. One that was called belongs to who has called it.</summary>
    private bool IsPassing(WorldVehicle car) =>
        car.Config.Ref.Id == Fleet.Taxi.Id && car.Ownership.OwnerData.IsPublic && car.DriverId is { } driver && townsfolk.Find(driver) is Resident;

    /// <summary>Whoever doesn't say where to, or doesn't pay, gets out where it next stands.</summary>
    private async Task PickUpAsync(WorldPlayer guest, WorldVehicle car)
    {
        if (await TryRideAsync(guest, car, kerbs.NearestOfAll(guest.Place)))
            return;

        await tasks.Until(() => !guests.SitsIn(guest, car) || car.SpeedKmh < StillKmh);
        if (guests.SitsIn(guest, car))
            seating.PutOut(guest);
    }

    /// <summary>Up or down the street, wherever they don't look: nothing comes out of nothing. They hear it and turn round.</summary>
    private static Vector2 BehindBackOf(WorldPlayer guest, Kerb kerb)
    {
        const float Away = 16; // metres
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(kerb.Heading));
        var (street, ahead) = (new Vector2(cos, -sin), guest.Object!.Object.Transform.Forward);
        return new Vector2(kerb.Road.X, kerb.Road.Z) - street * MathF.CopySign(Away, Vector2.Dot(street, new(ahead.X, ahead.Z)));
    }

    /// <summary>The short cut would be a way out of handcuffs, whenever they were put on.</summary>
    private bool MayRide(WorldPlayer guest, WorldVehicle car) => guests.SitsIn(guest, car) && travels.Check(guest) is null;

    /// <summary>False when they close the map, or get out before they have agreed on the price. Too much for one goal, they may choose another.</summary>
    private async Task<bool> TryRideAsync(WorldPlayer guest, WorldVehicle car, Kerb from)
    {
        while (MayRide(guest, car) && await guests.AskWhereAsync(guest, CancellationToken.None, isPointless: () => !MayRide(guest, car)) is { } goal && MayRide(guest, car))
        {
            var price = TaxiFares.OfCity(from.Road, goal.Road);
            if (await guests.AgreeAsync(guest, price, isPointless: () => !MayRide(guest, car)) is not { } pocket || !MayRide(guest, car))
                continue;

            if (await RideAsync(guest, car, goal))
                await PayAsync(guest, price, pocket);
            return true;
        }

        return false;
    }

    /// <summary>At the goal: a world that ends on the way has taken nothing. Guests may have spent their money meanwhile.</summary>
    private async Task PayAsync(WorldPlayer guest, ulong price, EBalanceType pocket) => await deals.CloseAsync(
        new(guest.Holder, Verb.Paid, "taxi", Money: (long)purses.PartOf(price, guest.Holder)), purses.Bill(guest.Holder, Holder.City, price, pocket));

    /// <summary>Friends who have got in with whoever called it come along. In one that drove past, each says where to.</summary>
    /// <returns>
    /// False when they have left the city on the way, and will come back to where they got in, or when somebody has taken them elsewhere.
    /// </returns>
    private async Task<bool> RideAsync(WorldPlayer guest, WorldVehicle car, Kerb goal)
    {
        var (hasArrived, isFetched, place) = (false, false, goal.Pavement + Vector3.UnitY * Travels.AboveKerb);
        foreach (var friend in seating.AllIn(car).Where(friend => friend != guest && !IsPassing(car) && MayRide(friend, car)))
            travels.Go(friend, who => travels.Send(who, place));
        if (!travels.Go(guest, who => travels.Send(who, place, arrived: () => hasArrived |= who == guest)))
            return false;

        travels.Departing += Notice;
        await tasks.Until(() => (hasArrived |= IsThere()) || isFetched || guest.Object is null);
        travels.Departing -= Notice;
        return hasArrived;

        void Notice(WorldPlayer player) => isFetched |= player == guest;
        bool IsThere() => guest.Object is not null && Vector3.Distance(guest.Position, place) < Near; // or whoever quits before their game says so would ride for nothing
    }

    /// <summary>One taxi for each.</summary>
    private sealed class Order
    {
        public bool IsServed { get; set; }
    }
}
