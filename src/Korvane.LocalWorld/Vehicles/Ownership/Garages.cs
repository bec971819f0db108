using System.Globalization;
using System.Numerics;
using Korvane.Content.Vehicles;
using Korvane.Content.Vehicles.Ownership;
using Korvane.Game.Core.Data;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.Ownership;
using Korvane.Game.Core.Vehicle.Parts;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Premium;
using Korvane.Plan;
using Quillon;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Vehicles.Ownership;

/// <summary>
/// Every vehicle that belongs to somebody. It stands in its street only while people are near, and is found there again
/// after a restart, as it was left.
/// </summary>
public sealed class Garages(
    WorldState state, Titles titles, ParkingLots lots, WorldVehicles vehicles, Roadside roadside, WorldPlayers players, Tidings tidings,
    ICharacterBook characters, CitySurvey city, Perks perks) : IScopeStart, IUpdate
{
    /// <summary>Why somebody can't own another vehicle.</summary>
    public const string NoPlace = "_caseTakeNoParkingSlot";

    private const float Near = 200, Far = 280, Length = 4; // metres. City cars turn up nearer than the first, so they find the place taken
    private const float SecondsBetweenLooks = 1, AwaySeconds = 300;

    private readonly Dictionary<Holder, WorldVehicle> _standing = [];
    private readonly Dictionary<Holder, float> _inTheWay = []; // seconds since nobody was left who could move it
    private float _toLook;

    /// <summary>What the owner reads about a vehicle is no longer true.</summary>
    public event Action? Changed;

    public void OnScopeStart()
    {
        titles.Allow(HolderKind.Vehicle, who => who.Kind != HolderKind.Character || HasPlace(who) ? null : new(NoPlace),
            vehicle => CarTable.PriceOf(StateOf(vehicle).ModelId));
        titles.HandedOver += (thing, _) =>
        {
            if (_standing.TryGetValue(thing, out var vehicle))
                GiveKeys(thing, vehicle);
        };
        state.Removing += gone =>
        {
            if (gone.Kind != HolderKind.Character)
                return;

            foreach (var vehicle in Of(gone).ToArray())
                Forget(vehicle);
        };
        vehicles.Removing += vehicle =>
        {
            if (_standing.GetValueOrDefault(vehicle.Holder) == vehicle)
            {
                Remember(vehicle, StateOf(vehicle.Holder));
                _standing.Remove(vehicle.Holder);
            }
        };
    }

    /// <summary>Of a number that no vehicle has, an empty one that nobody keeps.</summary>
    public OwnedVehicle StateOf(Holder vehicle) => state.Find(vehicle)?.Find<OwnedVehicle>() ?? new();

    /// <summary>In the order in which they were built.</summary>
    public IEnumerable<Holder> Of(Holder owner) => titles.Of(owner, HolderKind.Vehicle)
        .Where(vehicle => state.Of(vehicle).Find<OwnedVehicle>() is { ModelId: > 0 }).OrderBy(static vehicle => vehicle.Id);

    /// <summary>For one more.</summary>
    public bool HasPlace(Holder owner) => Of(owner).Count() < lots.Of(owner).Count() + perks.Of(owner).ExtraVehicles;

    /// <summary>Null while nobody is near it.</summary>
    public WorldVehicle? FindStanding(Holder vehicle) => _standing.GetValueOrDefault(vehicle);

    /// <summary>For deals: the works build one for its first owner, who needs a parking place.</summary>
    /// <param name="findPlace">Where it will stand. Asked when the deal is sure.</param>
    public IEnumerable<Step> Build(Holder owner, OwnedVehicle built, Func<PointData> findPlace)
    {
        var register = state.World.Get<Register>();
        do
            register.LastId++; // a refused one leaves a gap
        while (state.Find(Holder.Vehicle(register.LastId)) is not null); // a killed world no longer knows which number it gave last

        var vehicle = Holder.Vehicle(register.LastId);
        yield return new(vehicle, Holder.City, () => () => state.Erase(vehicle), static () => null, () =>
        {
            state.Of(vehicle).Set(built);
            return null;
        }) { Finish = () => built.Place = findPlace() };
        foreach (var step in titles.HandOver(vehicle, Holder.City, owner))
            yield return step;
    }

    /// <summary>For deals: a present.</summary>
    /// <param name="withPlace">Who has no place for it gets one at the garage, where it waits. Else it has to be refused.</param>
    public IEnumerable<Step> Give(Holder owner, uint model, float fuel, bool withPlace = true)
    {
        var garage = Places.Named("garage_1");
        var lot = HasPlace(owner) || !withPlace ? null : lots.FindFree(garage);
        return
        [
            .. lot is null ? [] : titles.HandOver(lot.Holder, Holder.City, owner),
            .. Build(owner, new()
            {
                ModelId = model, Fuel = fuel, ColorId = Pack(Fleet.All.First(car => car.Id == model).Paint),
            }, () => lot?.Point ?? lots.Of(owner).Select(static place => (PointData?)place.Point).FirstOrDefault(place => !IsTaken(place!.Value))
                ?? roadside.FindKerb(garage.Position, model)),
        ];
    }

    /// <summary>For deals: the works take it back. Whoever sits in it has to get out first.</summary>
    public IEnumerable<Step> Scrap(Holder vehicle, Holder owner)
    {
        var model = StateOf(vehicle).ModelId;
        return titles.HandOver(vehicle, owner, Holder.City).Append(new(vehicle, Holder.City, () => () => StateOf(vehicle).ModelId = model, () => CheckEmpty(vehicle), () =>
        {
            StateOf(vehicle).ModelId = 0;
            return null;
        })
        {
            Finish = () => // or a friend could still put things into its boot while the disk is busy
            {
                if (FindStanding(vehicle) is { } standing)
                    vehicles.Remove(standing);
            },
        });
    }

    /// <summary>When the deal is done.</summary>
    public void Forget(Holder vehicle)
    {
        if (FindStanding(vehicle) is { } standing)
            vehicles.Remove(standing);
        state.Remove(vehicle);
    }

    /// <summary>For deals, of any vehicle that stands there. Somebody's own is saved with what is in the tank now, or a killed world would only remember the payment.</summary>
    public Step Fill(WorldVehicle vehicle, int units) => new(Holder.City, vehicle.Holder, () =>
    {
        var before = vehicle.Fuel;
        return () => vehicle.Fuel = before;
    }, static () => null, () =>
    {
        vehicle.Fuel += units;
        if (FindStanding(vehicle.Holder) == vehicle)
            Remember(vehicle, StateOf(vehicle.Holder));
        return null;
    });

    /// <summary>For deals: somebody has it brought to a place, from wherever it is. Whoever sits in it has to get out first, unless it was taken away.</summary>
    /// <param name="findPlace">Asked when the deal is sure.</param>
    public Step Bring(Holder vehicle, Func<PointData> findPlace) => new(vehicle, Holder.City, () =>
    {
        var (before, wasImpounded) = (StateOf(vehicle).Place, StateOf(vehicle).IsImpounded);
        return () => (StateOf(vehicle).Place, StateOf(vehicle).IsImpounded) = (before, wasImpounded);
    }, () => IsTakenAway(vehicle) ? null : CheckEmpty(vehicle), () =>
    {
        if (FindStanding(vehicle) is { } standing)
        {
            foreach (var rider in players.All.Where(player => player.Object is not null && standing.Seats.ContainsPlayer(player.Object.NetId)))
                rider.Notify(ENotificationType.Warning, "_carTakenBack");
            vehicles.Remove(standing);
        }

        StateOf(vehicle).IsImpounded = false;
        _toLook = 0;
        return null;
    }) { Finish = () => StateOf(vehicle).Place = findPlace() };

    /// <summary>Somebody without a key sits at the wheel, who found it open or had one before.</summary>
    public bool IsTakenAway(Holder vehicle) => FindStanding(vehicle) is { DriverId: { } atWheel } standing && players.FindObject(atWheel) is { } driver && !standing.MayBeDrivenBy(driver);

    public void Impound(Holder vehicle)
    {
        if (FindStanding(vehicle) is { } standing)
            vehicles.Remove(standing);
        StateOf(vehicle).IsImpounded = true;
        state.Keep(vehicle);
        tidings.Tell(titles.OwnerOf(vehicle), ENotificationType.Warning, "_carTowed");
    }

    public Vector3 PositionOf(Holder vehicle) => FindStanding(vehicle)?.Position
        ?? (StateOf(vehicle).IsImpounded ? city.Plan.ArrivalAt(Places.Named("impound_1").Position) : StateOf(vehicle).Place.Position);

    /// <summary>Whatever stands within so many metres, or will when people come near.</summary>
    public IEnumerable<(uint Model, PointData Place)> FindNear(Vector3 place, float metres) => vehicles.All
        .Select(static vehicle => (vehicle.Config.Ref.Id, new PointData(vehicle.Position, vehicle.Networked.Object.Transform.Rotation)))
        .Concat(state.All(HolderKind.Vehicle).Where(vehicle => !_standing.ContainsKey(vehicle)).Select(vehicle => state.Of(vehicle).Find<OwnedVehicle>())
            .Where(static kept => kept is { ModelId: > 0, IsImpounded: false }).Select(static kept => (kept!.ModelId, kept.Place)))
        .Where(near => Vector3.Distance(near.Item2.Position, place) < metres);

    /// <summary>That place, or the nearest kerb where another vehicle stands on it, or will when people come near.</summary>
    /// <param name="but">The one that wants to stand there.</param>
    public PointData FindRoom(PointData place, uint model, Holder? but = null)
    {
        var ground = new Vector2(place.Position.X, place.Position.Z);
        while (IsTaken(place, but)) // the roadside doesn't know of those that nobody is near; it keeps each kerb for a while, so the next one is another
            place = roadside.FindKerb(ground, model);
        return place;
    }

    private bool IsTaken(PointData place, Holder? but = null) => vehicles.All.Any(other => other.Holder != but && Vector3.Distance(other.Position, place.Position) < Length)
        || state.All(HolderKind.Vehicle).Any(other => other != but && state.Of(other).Find<OwnedVehicle>() is { ModelId: > 0, IsImpounded: false } kept
            && Vector3.Distance(kept.Place.Position, place.Position) < Length);

    /// <summary>For deals: who has a key besides the owner.</summary>
    public Step Share(Holder vehicle, IEnumerable<uint> characterIds)
    {
        return new(vehicle, Holder.City, () =>
        {
            var before = StateOf(vehicle).CoOwners;
            return () => Set(before);
        }, static () => null, () =>
        {
            Set([.. characterIds]);
            return null;
        });

        void Set(List<uint> keys)
        {
            StateOf(vehicle).CoOwners = keys;
            if (FindStanding(vehicle) is { } standing)
                GiveKeys(vehicle, standing);
        }
    }

    public CoOwnerData[] CoOwnersOf(Holder vehicle) =>
    [
        .. StateOf(vehicle).CoOwners.Select(characters.Find).Where(static who => who is not null).Select(static who => new CoOwnerData(who!.Id, who.FirstName, who.LastName)),
    ];

    public void Update(float delta)
    {
        if ((_toLook -= delta) > 0)
            return;

        _toLook = SecondsBetweenLooks;
        foreach (var vehicle in state.All(HolderKind.Vehicle))
        {
            if (state.Of(vehicle).Find<OwnedVehicle>() is { ModelId: > 0 } kept)
                Look(vehicle, kept);
        }
    }

    private Refusal? CheckEmpty(Holder vehicle) => FindStanding(vehicle) is { Seats.IsEmpty: false } ? new("_carInUse") : null;

    private void Look(Holder vehicle, OwnedVehicle kept)
    {
        if (kept.IsImpounded)
            return;

        var distance = DistanceToPeople(PositionOf(vehicle));
        if (!_standing.TryGetValue(vehicle, out var standing))
        {
            if (distance < Near)
                Stand(vehicle, kept);
            return;
        }

        Remember(standing, kept);
        if (!standing.Seats.IsEmpty)
            _inTheWay.Remove(vehicle);
        else if (standing.State.IsSunken || IsLeftInTheWay(vehicle, standing))
            Impound(vehicle);
        else if (distance > Far && !standing.Streaming.HasStreamer)
            vehicles.Remove(standing);
    }

    /// <summary>Traffic can't pass, and its owner left the city some minutes ago.</summary>
    private bool IsLeftInTheWay(Holder vehicle, WorldVehicle standing)
    {
        var place = new Vector2(standing.Position.X, standing.Position.Z);
        if (players.FindCharacter(titles.OwnerOf(vehicle).Id) is not null || city.Streets?.Lanes.Near(place) is not { IsNarrow: false } lane
            || lane.DistanceTo(place) > Lane.Width / 3)
        {
            _inTheWay.Remove(vehicle);
            return false;
        }

        return (_inTheWay[vehicle] = _inTheWay.GetValueOrDefault(vehicle) + SecondsBetweenLooks) > AwaySeconds && _inTheWay.Remove(vehicle);
    }

    private float DistanceToPeople(Vector3 place)
    {
        var least = float.PositiveInfinity;
        foreach (var player in players.All)
        {
            if (player.Object is not null)
                least = Math.Min(least, Vector2.Distance(player.Place, new(place.X, place.Z)));
        }

        return least;
    }

    private void Stand(Holder vehicle, OwnedVehicle kept)
    {
        var ground = new Vector2(kept.Place.Position.X, kept.Place.Position.Z);
        if (vehicles.All.FirstOrDefault(other => Vector3.Distance(other.Position, kept.Place.Position) < Length) is { } other)
        {
            // A car of the city makes room, anybody else's was here first, and so was one that somebody has rented or borrowed.
            if (other.Holder == Holder.City && other.Ownership.OwnerData.Drivers.All(static driver => driver == 0) && other.Seats.IsEmpty && !other.Streaming.HasStreamer)
                vehicles.Remove(other);
            else
                kept.Place = roadside.FindKerb(ground, kept.ModelId);
        }

        var place = kept.Place;
        if (Vector3.Transform(Vector3.UnitY, place.Rotation).Y < 0.5f) // left on its roof
        {
            var ahead = Vector3.Transform(Vector3.UnitZ, place.Rotation);
            var (position, rotation) = city.Plan.Terrain.PoseAt(ground, new Vector2(ahead.X, ahead.Z) is var facing && facing != default ? Vector2.Normalize(facing) : Vector2.UnitY);
            place = new(position + Roadside.Drop + Vector3.UnitY * city.Lanes.Near(ground).LiftAt(ground, city.Plan.Terrain), rotation);
        }

        _standing[vehicle] = vehicles.Spawn(kept.ModelId, place.Position, place.Rotation, kept.Color, built =>
        {
            built.Holder = vehicle;
            built.State.Server.Id = vehicle.Id;
            built.State.Server.IsLocked = kept.IsLocked;
            built.Fuel = kept.Fuel;
            kept.Blows.ForEach(built.Dent);
            if (kept.Parts != default && kept.Parts != PartsData.Empty && built.Networked.Object.Find<NetworkPartialCarModel>() is { } tuned)
                tuned.Server.PartsData = kept.Parts;
            GiveKeys(vehicle, built);
        });
    }

    private void GiveKeys(Holder vehicle, WorldVehicle standing)
    {
        if (titles.OwnerOf(vehicle) is { Kind: HolderKind.Character, Id: var owner })
            standing.GiveTo(OwnerData.CreatePrivateData(owner, StateOf(vehicle).CoOwners));
    }

    private void Remember(WorldVehicle standing, OwnedVehicle kept)
    {
        if (kept.ModelId == 0 || standing.State.IsSunken)
            return;

        var isChanged = MathF.Ceiling(kept.Fuel) != MathF.Ceiling(standing.Fuel) || (standing.Paint != default && kept.ColorId != Pack(standing.Paint));
        var body = standing.Networked.Object.Transform;
        (kept.Place, kept.Fuel, kept.IsLocked) = (new(body.Position, body.Rotation), standing.Fuel, standing.State.IsLocked);
        kept.Blows.Clear();
        kept.Blows.AddRange(standing.Blows);
        if (standing.Paint != default)
            kept.ColorId = Pack(standing.Paint);
        if (isChanged)
            Changed?.Invoke();
    }

    public static string Pack(Color color) => color.ColorToInt().ToString(CultureInfo.InvariantCulture);

    private sealed class Register
    {
        public uint LastId { get; set; }
    }
}
