/*
 * Takes a car through purchase, fuel, lending, parking, fetching and sale by working the interface
 * as a player would, and checks cash and ownership on the way. The long test has two halves: the
 * first visits end, and new ones open over the same folder, so car, cash and place must come from
 * what was saved. Buy has to come first, since Refuel, Lend and Park count on an owned car. GoTo,
 * Board and Leave do the moving; CarsOf and CashOf read what the player's client knows, while Find
 * and NameOf ask the world.
 */
using System.Globalization;
using System.Numerics;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.Shop;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.ColorPicker;
using Korvane.Game.UI.Map.PathService;
using Korvane.Plan;
using Quillon.Input;
using Quillon.Interface;
using Quillon.Maths;
using Quillon.Testing;

namespace Korvane.Scenarios.Visiting;

/// <summary>All that happens to somebody's first own car.</summary>
public sealed class OwnCarTests : IDisposable
{
    /// <summary>
    /// Typed into the colour picker and later compared with ToHex as text, so it has to be written
    /// just as that returns it: capitals and no sign in front.
    /// </summary>
    private const string Paint = "3070B0";
    /// <summary>
    /// Price is the test's own choice, typed in by the seller. The others have to match what the
    /// game charges, because the waits and checks ask for exact differences in cash.
    /// </summary>
    private const ulong Kettle = 12_000, Place = 250, Key = 500, Tow = 300, Fine = 500, Price = 5_000;

    /// <summary>
    /// xUnit makes a new instance for each test, so the visits of one test can share this folder
    /// while the tests stay apart.
    /// </summary>
    private readonly TempFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void A_car_is_painted_tried_bought_filled_lent_parked_towed_fetched_and_after_a_restart_sold_to_a_friend()
    {
        string anna, boris;
        VehicleSyncData papers;
        Vector3 place;
        ulong cash;
        // The block ends both visits, the friend's before the owner's, before the folder is opened
        // again.
        using (var owner = new Visit(folder: _folder))
        {
            // What Enter returns is handed to Enter again after the restart, which brings back the
            // same person.
            anna = owner.Enter(null);
            using var friend = new Visit(owner);
            boris = friend.Enter(null);
            Buy(owner);
            papers = CarsOf(owner).Single();

            Board(owner, papers.Id);
            Refuel(owner);
            Leave(owner);
            Lend(owner, friend);
            Board(friend, papers.Id);
            Leave(friend);
            Park(owner);
            Fetch(owner);
            cash = CashOf(owner);
            place = Find(owner, papers.Id);
            owner.Run(1.5);
            // Read again at the end, because the papers taken after the purchase still have the
            // old fuel.
            papers = CarsOf(owner).Single();
        }

        using var seller = new Visit(folder: _folder);
        seller.Enter(anna);
        using var buyer = new Visit(seller);
        buyer.Enter(boris);
        Assert.Equal((papers, cash), (CarsOf(seller).Single(), CashOf(seller)));
        Assert.InRange(Vector3.Distance(place, Find(seller, papers.Id)), 0, 0.1f);

        // 5,000 for the car and 250 for the parking place make 5,250. The buyer's cash is noted
        // only after the place is there, so the sale must lower it by the price alone.
        buyer.Say($"money {Price + Place}");
        buyer.Say("park parking_1");
        buyer.RunUntil(() => OwnershipOf(buyer).ParkingLotSyncData.Count == 1);
        var saved = CashOf(buyer);
        GoTo(seller, papers.Id);
        Sell(seller, buyer, papers.Id);
        // The whole price changes hands: the seller gains 5,000, the buyer loses 5,000, and the
        // car leaves one list for the other.
        Assert.Equal((0, cash + Price, saved - Price), (CarsOf(seller).Count, CashOf(seller), CashOf(buyer)));
        Assert.Equal((papers.Id, papers.ColorId), (CarsOf(buyer)[0].Id, CarsOf(buyer)[0].ColorId));
        Board(buyer, papers.Id);
    }

    /// <summary>
    /// Needs a purse smaller than the bill, which the range check makes sure of first. The wait
    /// asks for less than 20 rather than for 0, so a small rest may stay in the bank.
    /// </summary>
    [Fact]
    public void The_pumps_fill_a_tank_as_far_as_the_purse_allows()
    {
        using var visit = new Visit(folder: _folder);
        visit.Enter(null);
        var money = visit.Player!.NetworkProviders.Get<INetworkMoneyProvider>()!;
        Assert.InRange(money.GetMoney(EBalanceType.Bank), 100u, 2_000u); // less than the tank of a lorry takes
        visit.Say("drive cauldron");
        visit.RunUntil(() => visit.Get<IVehicleInteractionService>().InVehicle);

        DriveUp(visit);
        visit.Click("_pumpFull");
        Assert.NotNull(visit.Hands.Find("_pumpPurse"));
        visit.Click("_popUpCard");
        visit.RunUntil(() => money.GetMoney(EBalanceType.Bank) < 20);
    }

    private static void Buy(Visit visit)
    {
        visit.Say("money 20000");
        visit.Say("park parking_1");
        visit.RunUntil(() => OwnershipOf(visit).ParkingLotSyncData.Count == 1);
        // Counted after the parking place is paid, so the check at the end sees only the price of
        // the car: 19,750 would have to become 7,750.
        var cash = CashOf(visit);

        visit.Say("tp cars_1");
        visit.Run(1);
        visit.Say("dealer cars_1");
        visit.Click("_carPaint");
        visit.Read();
        visit.Hands.Click(visit.Host.Scenes.Find<ColorPickerView>()!.Object.FindInChildren<TextInput>()!);
        // Selects the text already in the field, so that the typed colour replaces it instead of
        // being added to it.
        visit.Hands.Key("a", KeyModifiers.Control);
        visit.Hands.Type(Paint);
        visit.Hands.Key("enter");
        visit.Click("_colorApply");

        visit.Click("_carTry");
        var vehicles = visit.Get<IVehicleInteractionService>();
        visit.RunUntil(() => vehicles.InVehicle);
        visit.Run(1);
        visit.Hands.Key("f"); // brought back early
        // The purchase goes on only when the same dealer's showroom stands again; being out of the
        // vehicle alone wouldn't show that.
        visit.RunUntil(() => visit.Get<VehicleShopService>() is { CurrentShopId: "cars_1", Interior: not null });

        visit.Click("_carBuy");
        visit.Click("_popUpCash");
        visit.RunUntil(() => CarsOf(visit).Count == 1 && visit.Hands.Find("_carBuy") is null);
        Assert.Equal(cash - Kettle, CashOf(visit));
        // ColorId is a whole number kept as text. It goes through a colour back to hex, so that it
        // can be compared with what was typed.
        Assert.Equal(Paint, int.Parse(CarsOf(visit)[0].ColorId!, CultureInfo.InvariantCulture).IntToColor().ToHex());
    }

    /// <summary>
    /// The driver must already sit in the car. DriveUp leaves 10 in the tank, so more than 40 can
    /// only come from the pumps.
    /// </summary>
    private static void Refuel(Visit visit)
    {
        DriveUp(visit);
        visit.Click("_pumpFull");
        visit.Click("_popUpCash");
        visit.RunUntil(() => CarsOf(visit)[0].Fuel > 40);
    }

    /// <summary>To the pumps, with little in the tank.</summary>
    private static void DriveUp(Visit visit)
    {
        visit.Say("fuel 10");
        var station = Places.Named("gas_station_1").Position;
        // The line wants two ground coordinates, which for the station are X and Y but for a place
        // in the world X and Z. The invariant format keeps the decimal point whatever the
        // machine's culture.
        visit.Say(FormattableString.Invariant($"tp {station.X} {station.Y} car"));
        visit.Accept("_offerRefuel");
    }

    /// <summary>
    /// The fee of 500 leaving the owner's cash is the sign that the key was given. The garage is
    /// closed at the end, or it would take the keys meant for the next step.
    /// </summary>
    private static void Lend(Visit owner, Visit friend)
    {
        var cash = CashOf(owner);
        owner.OpenGarage();
        owner.Click("_carsKeys");
        owner.Click("_carGiveKey");
        owner.Hands.Type(NameOf(friend));
        owner.Hands.Key("enter");
        owner.RunUntil(() => CashOf(owner) == cash - Key);
        owner.Hands.Key("escape");
        owner.RunUntil(() => owner.Hands.Find("_carsTitle") is null);
    }

    /// <summary>
    /// Waits for the fee of 300 before asking for the place, which must then lie within 1 of the
    /// owner's parking point. The map must also show a path that ends there.
    /// </summary>
    private static void Park(Visit visit)
    {
        var (id, cash) = (CarsOf(visit)[0].Id, CashOf(visit));
        visit.OpenGarage();
        visit.Click("_carEvacuate");
        visit.Click("_carApply");
        visit.RunUntil(() => CashOf(visit) == cash - Tow);
        var place = Find(visit, id);
        Assert.InRange(Vector3.Distance(OwnershipOf(visit).ParkingLotSyncData[0].Point.Position, place), 0, 1);
        visit.RunUntil(() => visit.Get<MapPathService>().Paths.Any(path => Vector3.Distance(path.TargetPosition, place) < 1));
    }

    /// <summary>
    /// Cash is noted before the car is towed, and in the end exactly 500 may be missing, so no
    /// other step here may cost anything.
    /// </summary>
    private static void Fetch(Visit visit)
    {
        var cash = CashOf(visit);
        visit.Say("tow");
        visit.Say("meet 8");
        visit.See("_offerTalk");
        visit.Read();
        visit.Hands.Key("e");
        visit.Click("_carFetch");
        visit.Click("_vehiclesSpawn");
        visit.Click("_popUpCash");
        visit.RunUntil(() => CashOf(visit) == cash - Fine && visit.Hands.Find("_vehiclesSpawn") is null);
    }

    /// <summary>
    /// The seller must already stand at the car, since the first key opens the ring for what is
    /// near. Then come the buyer's number, the price and the slider, and last the buyer's consent.
    /// </summary>
    private static void Sell(Visit seller, Visit buyer, uint car)
    {
        seller.Read();
        seller.Hands.Key("x");
        seller.Click("_ringSell");
        seller.Click("_carToPlayer");
        GoTo(buyer, car); // not earlier, or the key would mean the person
        seller.Read();
        seller.Hands.Type($"{buyer.Player!.OrderedPlayerId}");
        seller.Hands.Key("enter");
        seller.Read();
        seller.Hands.Type($"{Price}");
        seller.Hands.Key("enter");
        seller.See("_popUpSlide");
        seller.Read();
        for (var i = 0; i < 12 && seller.Hands.Find("_popUpSlide") is not null; i++) // the first press only marks the slider
            seller.Hands.Key("right");

        // Whoever is boxing just then doesn't pay by the next blow.
        buyer.Hands.Press(true);
        buyer.Hands.Press(false);
        buyer.See("_popUpCash");
        buyer.Run(0.3);
        // This click comes 0.3 s after the question appeared and must not count: a second later
        // the buyer still has no car. Only the next click pays.
        buyer.Hands.Click("_popUpCash");
        buyer.Run(1);
        Assert.Empty(CarsOf(buyer));
        buyer.Click("_popUpCash");
        buyer.RunUntil(() => CarsOf(buyer).Count == 1 && CarsOf(seller).Count == 0);
        buyer.Run(0.5);
    }

    /// <summary>
    /// Waits for the driver's seat, so getting in as a passenger wouldn't do.
    /// </summary>
    private static void Board(Visit who, uint car)
    {
        GoTo(who, car);
        who.See("_offerBoard");
        who.Hands.Key("f");
        who.RunUntil(() => who.Get<IVehicleInteractionService>() is { InVehicle: true, Seat.IsDriver: true });
        who.Run(1);
    }

    /// <summary>
    /// Being out isn't enough; the transition has to end too, or the next step would begin in the
    /// middle of getting out.
    /// </summary>
    private static void Leave(Visit who)
    {
        who.Hands.Key("f");
        who.RunUntil(() => who.Get<IVehicleInteractionService>() is { InVehicle: false, IsInTransition: false });
        who.Run(1);
    }

    /// <summary>To its door, from whichever side the street is.</summary>
    private static void GoTo(Visit who, uint car)
    {
        var place = Find(who, car);
        who.Say(FormattableString.Invariant($"tp {place.X:0.0} {place.Z:0.0}"));
        // After the jump the car may not yet be in this visitor's scene, and the walk below needs
        // its transform.
        who.RunUntil(() => Seen() is { IsInitialized: true });
        who.Read();
        var feet = who.Player!.Transform;
        who.Hands.Input.State.Key("w", true, default);
        // The condition also steers: at each check it turns the player and the camera towards the
        // car while "w" is held, so the walk corrects itself. It ends within 2.2, measured without
        // height.
        who.RunUntil(() =>
        {
            var way = (Seen()!.Transform.Position - feet.Position).X0Z();
            feet.Rotation = Rotations.Look(way);
            who.Get<ICameraService>().LookAhead();
            return way.Length() < 2.2f;
        });
        // Without this the player would walk on into the car and through all later steps.
        who.Hands.Input.State.Key("w", false, default);
        who.Read();

        IVehicle? Seen() => who.Host.Scenes.FindAll<IVehicle>().FirstOrDefault(vehicle => vehicle.NetworkVehicle.Id == car);
    }

    /// <summary>As its keeper knows it, whoever asks.</summary>
    private static Vector3 Find(Visit who, uint car)
    {
        // Asks the world's garages and not the scene, so the answer doesn't depend on the car
        // being near or loaded for the visitor.
        using (who.World.Enter())
            return who.World.Scopes.Newest.Resolve<LocalWorld.Vehicles.Ownership.Garages>().PositionOf(LocalWorld.Infrastructure.Storage.Holder.Vehicle(car));
    }

    private static string NameOf(Visit who)
    {
        // The numbers link the client's player with the world's record; First throws if nobody has
        // that number.
        using (who.World.Enter())
            return who.World.Scopes.Newest.Resolve<LocalWorld.Infrastructure.Players.WorldPlayers>().All.First(player => player.OrderedId == who.Player!.OrderedPlayerId).Nickname;
    }

    /// <summary>
    /// Looked up anew at each call, so a condition given to RunUntil sees changes as they arrive.
    /// </summary>
    private static INetworkVehicleOwnershipProvider OwnershipOf(Visit visit) => visit.Player!.NetworkProviders.Get<INetworkVehicleOwnershipProvider>()!;
    private static IReadOnlyList<VehicleSyncData> CarsOf(Visit visit) => OwnershipOf(visit).VehiclesSyncData;
    private static ulong CashOf(Visit visit) => visit.Player!.NetworkProviders.Get<INetworkMoneyProvider>()!.GetMoney(EBalanceType.Cash);
}
