/*
 * Follows privately owned cars through buying, test drives, selling, lending, towing and restarts.
 * Ada enters in the constructor, and most requests go through her client's ownership provider as a
 * player's would, while the helpers hand out money and parking places directly. Requests are
 * answered later, so a test lets the city run until the answer or the new state is there and then
 * compares papers, purses and the car. A car is kept as a stored state under its Holder, and it
 * stands in the street, where FindStanding finds it, only at times, such as when somebody is near.
 * That is why tests go to a car before they look at it.
 */
using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.Content.Vehicles.Ownership;
using Korvane.Game.Core.Data;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.PlayerSpawn;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.ColorPicker;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Vehicles;
using Korvane.LocalWorld.Vehicles.Ownership;
using Korvane.Plan;
using Quillon;
using Quillon.Network;
using Quillon.Physics.Vehicles;

namespace Korvane.LocalWorld.Tests.Vehicles;

public sealed class OwnedCarTests : IDisposable
{
    private const uint Kettle = 1, Torch = StoryTests.Torch;

    private static readonly Holder Ada = Holder.Character(1), Ben = Holder.Character(2);
    private static readonly Color Red = new(0.6f, 0.2f, 0.2f);

    private readonly TestCity _city = new();
    /// <summary>
    /// This belongs to the client that entered in the constructor. After a restart she has to enter
    /// again, and tests then use the provider of the new client.
    /// </summary>
    private readonly NetworkVehicleOwnershipProvider _ada;

    public OwnedCarTests() => _ada = _city.Enter(1).Client.LocalPlayer!.Object.Get<NetworkVehicleOwnershipProvider>();

    public void Dispose() => _city.Dispose();

    [Theory]
    [InlineData("money 12000", EShopPayment.Cash, false, 12_000, Label = "nobody buys without a parking place")]
    [InlineData("money 11999|place", EShopPayment.Cash, false, 11_999, Label = "too little money")]
    [InlineData("money 12000|place", EShopPayment.HardCurrency, false, 12_000, Label = "no KV")]
    [InlineData("money 12000|place", (EShopPayment)7, false, 12_000, Label = "no such money")]
    [InlineData("money 13000|place", EShopPayment.Cash, true, 1_000, Label = "bought")]
    public void Buying(string before, EShopPayment payment, bool isBought, int cash)
    {
        // The preparation is a list of steps with | between them: "place" gives Ada a parking
        // place, anything else is said as a command.
        foreach (var word in before.Split('|'))
            Prepare(word);
        _city.Say("dealer cars_1");
        var common = _ada.Object.Get<NetworkCommonProvider>();
        _city.RunUntil(() => common.CurrentInterior.SceneName == DealerScenes.Showroom);

        bool? answer = null;
        _ada.RequestBuy("cars_1", Kettle, payment, Red, (isSuccess, _) => answer = isSuccess);
        _city.RunUntil(() => answer is not null);
        _city.Run(0.3);

        // The price is 12,000, so 13,000 leaves 1,000 while 11,999 is one too little. After a
        // refusal the money is untouched.
        Assert.Equal((isBought, (ulong)cash, isBought ? 1 : 0), (answer, Purses.Get(Ada), _ada.VehiclesSyncData.Count));
        Assert.Equal(isBought, string.IsNullOrEmpty(common.CurrentInterior.SceneName)); // who has bought is outside again
        Assert.Equal(isBought ? 1 : 0, _city.Resolve<WorldState>().All(HolderKind.Vehicle).Count()); // a refusal leaves nothing behind
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(false, true, Label = "whose line breaks on the way")]
    [InlineData(true, false, Label = "but for a friend in handcuffs")]
    public void A_friend_on_a_test_drive_comes_back_to_the_dealer_with_whoever_drives(bool comesBack, bool isFree)
    {
        _city.Enter(2);
        var (seating, sent) = (_city.Resolve<Seating>(), new Dictionary<WorldPlayer, Vector3>());
        // Ada entered first and is both[0]; the friend is both[1].
        WorldPlayer[] both = [.. _city.Resolve<WorldPlayers>().All];
        _city.Say("as 1 dealer cars_1");
        _ada.RequestTestDrive("cars_1", Kettle, Red, null);
        _city.RunUntil(() => seating.DrivenBy(both[0]) is not null);
        using (_city.World.Host.Enter())
        {
            var car = seating.DrivenBy(both[0])!;
            seating.TryPutIn(both[1], car, seating.FindPassengerSeat(car, both[1])!.Value);
            // Both have to be reported as seated, or they would not count as being on the drive
            // when it ends.
            foreach (var player in both)
                seating.Follow(player, EVehicleSeatState.GotIn);
        }

        // Listening starts after the drive has begun, so only the way back is recorded. Add throws
        // if a player is sent a second time, so this also checks that each is sent once.
        _city.Resolve<Travels>().Sent += sent.Add;
        if (!comesBack)
            _ada.Host.Get<NetworkClient>().Disconnect();
        if (!isFree)
            _city.Say($"as {both[1].OrderedId} cuffs on");
        _city.RunUntil(() => sent.Count > 0, seconds: 70);
        var step = _city.Resolve<CitySurvey>().Plan.StepOf(Places.Named("cars_1"));
        Assert.All(sent.Values, goal => Assert.InRange(Vector3.Distance(goal, step), 0, 1));
        // Whoever has lost the connection can't be sent, and a friend in handcuffs is left where
        // they are. The other one is brought back in both cases.
        Assert.Equal((comesBack, isFree), (sent.ContainsKey(both[0]), sent.ContainsKey(both[1])));
        if (comesBack)
            return;

        // Her way back is made up for when she enters again: her last exit is now the step of the
        // dealer, not the street where the line broke.
        _city.Enter(1, place: EPlayerSpawnPositionType.LastExit);
        Assert.InRange(Vector3.Distance(_city.Resolve<WorldPlayers>().FindCharacter(1)!.Position, step), 0, 1);
    }

    [Fact]
    public void Nobody_looks_for_a_kerb_before_the_purchase_is_sure()
    {
        const double PromiseSeconds = 11; // what has been named is kept for somebody
        var nearest = FindKerb();
        _city.Run(PromiseSeconds);
        Prepare("place");
        _city.Say("dealer cars_1");
        _city.Run(0.3);

        Assert.False(Buy("cars_1", Kettle)); // no money
        // If the refused purchase had already asked for a kerb, that one would now be kept for her
        // and another would be named here.
        Assert.Equal(nearest, FindKerb());

        PointData FindKerb() => _city.Resolve<Roadside>().FindKerb(Places.Named("cars_1").Position, Kettle);
    }

    [Fact]
    public void Whoever_is_stunned_on_a_test_drive_lies_in_the_street()
    {
        var (seating, ada, isSent) = (_city.Resolve<Seating>(), Players.All[0], false);
        _city.Say("dealer cars_1");
        _ada.RequestTestDrive("cars_1", Kettle, Red, null);
        _city.RunUntil(() => seating.DrivenBy(ada) is not null);
        // The flag is set only by journeys after the drive has begun.
        _city.Resolve<Travels>().Sent += (_, _) => isSent = true;
        using (_city.World.Host.Enter())
            seating.Follow(ada, EVehicleSeatState.GotIn);
        _city.Run(0.2);
        _city.Say("shock 3");
        // Being stunned takes her out of the car. Getting out otherwise ends the drive at the
        // dealer, but here she must not be moved.
        using (_city.World.Host.Enter())
            seating.Follow(ada, EVehicleSeatState.GotOut);
        _city.Run(1);
        Assert.False(isSent);
    }

    [Fact]
    public void Nobody_buys_from_afar_or_what_is_not_on_offer()
    {
        // There is more than enough money and a place, so each refusal below has to come from
        // where she is or what she asks for.
        Prepare("money 900000");
        Prepare("place");
        Assert.False(Buy("cars_1", Kettle)); // not inside
        _city.Say("dealer cars_2");
        _city.Run(0.3);
        Assert.False(Buy("cars_1", Kettle));
        Assert.False(Buy("cars_2", Kettle)); // they sell motorcycles
        Assert.True(Buy("cars_2", 15));
        Assert.False(Buy("cars_2", 15)); // it has been left
    }

    [Fact]
    public void Whoever_is_banned_from_driving_tries_no_car_either()
    {
        _city.Say("vehicleban 1 60 rude");
        _city.Say("as 1 dealer cars_1");
        _ada.RequestTestDrive("cars_1", Kettle, Red, null);
        _city.Run(1);
        Assert.Null(_city.Resolve<Seating>().DrivenBy(_city.Resolve<WorldPlayers>().FindCharacter(1)!));
        Assert.Equal(DealerScenes.Showroom, _ada.Object.Get<NetworkCommonProvider>().CurrentInterior.SceneName); // and may go on looking
    }

    [Fact]
    public void A_car_is_as_it_was_left_after_a_restart()
    {
        _city.Say("own kettle");
        _city.RunUntil(() => _ada.VehiclesSyncData.Count == 1);
        var car = Holder.Vehicle(_ada.VehiclesSyncData[0].Id);
        GoTo(Garages.StateOf(car).Place.Position);
        _city.RunUntil(() => Garages.FindStanding(car) is not null);
        var standing = Garages.FindStanding(car)!;
        // The car is moved 5 metres from where it was given, so a restart that puts it back on its
        // first place is noticed.
        var (place, blow) = (standing.Position + new Vector3(3, 0, 4), new CarBlow(new(0, 0.5f, 2), new(0, 0, -9_000)));
        using (_city.World.Host.Enter())
        {
            standing.Networked.Object.Transform.Position = place;
            standing.Fuel = 7.5f;
            standing.Dent(blow);
            standing.Networked.Object.Get<Game.Core.Vehicle.Model.NetworkVehicleModel>().Server.Color = ColorLimits.Default.Clamp(Red);
            _city.Resolve<Stores>().Change(car, boot => boot.TryAddItem(new(Torch, 2, default, null)));
        }

        // The changes get a moment to reach her papers, which are then compared with those after
        // the restart.
        _city.Run(1.2);
        var papers = _ada.VehiclesSyncData[0];
        _city.Restart();

        var ada = _city.Enter(1).Client.LocalPlayer!.Object.Get<NetworkVehicleOwnershipProvider>();
        Assert.Equal(papers, ada.VehiclesSyncData[0]);
        // The papers show whole units, 8 for 7.5, while the car itself must come back with exactly
        // 7.5.
        Assert.Equal(8, papers.Fuel);
        GoTo(place);
        _city.RunUntil(() => Garages.FindStanding(car) is not null);
        var again = Garages.FindStanding(car)!;
        Assert.InRange(Vector3.Distance(again.Position, place), 0, 0.01f);
        Assert.Equal((7.5f, papers.ColorId, 2u), (again.Fuel, Garages.Pack(again.Paint), _city.Resolve<Stores>().Of(car).GetCount(Torch)));
        Assert.Equal([blow], again.Blows);
        Assert.True(again.MayBeDrivenBy(Players.All[0]));
        Assert.Single(ada.ParkingLotSyncData);
    }

    [Fact]
    public void A_car_left_on_its_roof_on_a_bridge_stands_there_on_its_wheels_again()
    {
        var (car, plan) = (Holder.Vehicle(OwnKettle()), _city.Resolve<CitySurvey>().Plan);
        var bridge = plan.Streets.Bridges.First(static bridge => bridge.Name == "Anchor Bridge");
        var middle = new Vector3(bridge.At(0.5f).X, bridge.DeckAt(0.5f, plan.Terrain), bridge.At(0.5f).Y);
        // The stored place is set before anybody comes near: 1.5 metres above the deck and turned
        // by half a circle, so the car lies on its roof.
        Garages.StateOf(car).Place = new(middle + Vector3.UnitY * 1.5f, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI));

        GoTo(middle);
        _city.RunUntil(() => Garages.FindStanding(car) is not null);

        // Its height is measured from the deck, so a car that was set down on the ground or water
        // below the bridge fails, and so does one that still hangs at 1.5 metres.
        Assert.InRange(Garages.FindStanding(car)!.Position.Y - middle.Y, 0, 0.2f);
    }

    [Fact]
    public void A_car_is_always_in_exactly_one_hand()
    {
        _city.ThrowsOnFault = false; // he has no screen for questions
        var ben = _city.Enter(2).Client.LocalPlayer!.Object.Get<NetworkVehicleOwnershipProvider>();
        var id = OwnKettle();
        var number = Players.FindCharacter(2)!.OrderedId;
        // Both go to the car, as a sale between two people takes place beside it.
        GoTo(Garages.PositionOf(Holder.Vehicle(id)));
        GoTo(Garages.PositionOf(Holder.Vehicle(id)), 2);
        _city.RunUntil(() => Garages.FindStanding(Holder.Vehicle(id)) is not null);
        Pay(Ben, 5_000);
        _city.Resolve<WorldState>().Of(Holder.Account(1)).Get<StoredAccount>().Earned = 10_000; // or she couldn't sell a present so cheaply

        ben.RequestSellToServer(id); // not his
        _ada.RequestSellToPlayer(id, number, -1);
        _city.Run(0.5);
        // A sale by somebody who doesn't own the car and a negative price both change nothing.
        Assert.Equal((1, 0ul), (_ada.VehiclesSyncData.Count, Purses.Get(Ada)));

        Offer(_ada, Holder.Vehicle(id), 4_000);
        Assert.Equal((1, 5_000ul), (_ada.VehiclesSyncData.Count, Purses.Get(Ben))); // he has no place for it

        GivePlace(Ben);
        Offer(_ada, Holder.Vehicle(id), 4_000);
        _city.RunUntil(() => ben.VehiclesSyncData.Count == 1);
        _city.Run(0.2);
        Assert.Equal((0, 4_000ul, 1_000ul), (_ada.VehiclesSyncData.Count, Purses.Get(Ada), Purses.Get(Ben)));

        _ada.RequestSellToServer(id); // too late
        var seats = Garages.FindStanding(Holder.Vehicle(id))!.Seats.SeatsSyncData;
        // The seat is filled in by hand, with Ada's NetId, so that Ben tries to sell a car with
        // somebody in it.
        using (_city.World.Host.Enter())
            seats.Add(new(EVehicleSeatState.GotIn, _ada.NetworkObject.NetId, 1));
        ben.RequestSellToServer(id); // with her in it
        _city.Run(0.5);
        Assert.Equal((1, 0ul), (ben.VehiclesSyncData.Count, Purses.Get(Ben, EBalanceType.Bank)));

        using (_city.World.Host.Enter())
            seats.RemoveAt(0);
        ben.RequestSellToServer(id);
        // The same request comes twice before the first is settled, and the 6,000 may be paid only
        // once.
        ben.RequestSellToServer(id);
        _city.RunUntil(() => ben.VehiclesSyncData.Count == 0);
        _city.Run(0.5);
        Assert.Equal((4_000ul, 6_000ul), (Purses.Get(Ada), Purses.Get(Ben, EBalanceType.Bank)));
        Assert.Null(Garages.FindStanding(Holder.Vehicle(id)));
    }

    [Fact]
    public void What_a_friend_puts_into_the_boot_as_the_car_is_sold_stays_in_their_bag()
    {
        _city.Enter(2);
        var car = Holder.Vehicle(OwnKettle());
        GoTo(Garages.PositionOf(car));
        GoTo(Garages.PositionOf(car), 2);
        _city.RunUntil(() => Garages.FindStanding(car) is not null);
        var (ben, bag) = (Players.FindCharacter(2)!, _city.Resolve<Stores>().Of(Ben));
        // All of this happens without letting time pass. The boot is already open to Ben when the
        // sale starts, and his torch is moved while the sale is still under way, since its task is
        // not awaited.
        using (_city.World.Host.Enter())
        {
            bag.TryAddItem(new(Torch, 1, default, null));
            // The request names the cell of the bag, so the torch has to be found first.
            var torch = Array.FindIndex(bag.Data.Cells!, static cell => cell.MatchesId(Torch));
            Garages.FindStanding(car)!.State.Server.IsInventoryLocked = false;
            Assert.Null(_city.Resolve<Boots>().Open(ben, Garages.FindStanding(car)!));
            _ = _city.Resolve<CarSales>().SellToWorksAsync(Players.FindCharacter(1)!, (uint)car.Id);
            _city.Resolve<StoreKeeper>().CmdRequestMoveBetweenInventories(null!, new(EInventoryType.Player, torch, 0), ben.Connection);
        }

        _city.RunUntil(() => _ada.VehiclesSyncData.Count == 0);
        // The torch may neither vanish with the car nor be doubled.
        Assert.Equal(1, (int)bag.GetCount(Torch));
    }

    [Fact]
    public void Who_says_yes_and_leaves_in_the_same_moment_owns_the_car()
    {
        _city.ThrowsOnFault = false; // he has no screen for questions
        var ben = _city.Enter(2);
        var car = Holder.Vehicle(OwnKettle());
        GoTo(Garages.PositionOf(car));
        GoTo(Garages.PositionOf(car), 2);
        _city.RunUntil(() => Garages.FindStanding(car) is not null);
        GivePlace(Ben);
        Pay(Ben, 5_000);
        _city.Resolve<WorldState>().Of(Holder.Account(1)).Get<StoredAccount>().Earned = 10_000; // or she couldn't sell a present so cheaply

        _ada.RequestSellToPlayer((uint)car.Id, Players.FindCharacter(2)!.OrderedId, 4_000);
        _city.Run(0.3);
        ben.Agree(EBalanceType.Cash);
        // The line ends right after the answer is sent, without any time between. The sale then
        // has to be finished for somebody who is no longer there.
        ben.Client.Disconnect();
        _city.RunUntil(() => Players.FindCharacter(2) is null && Purses.Get(Ada) == 4_000);
        _city.Run(1);

        // The title and both purses have to agree: Ben paid 4,000 of his 5,000, and the car is
        // his.
        Assert.Equal((Ben, 1_000ul), (_city.Resolve<Titles>().OwnerOf(car), Purses.Get(Ben)));
        _city.Restart();
        Assert.Equal((uint)car.Id, _city.Enter(2).Client.LocalPlayer!.Object.Get<NetworkVehicleOwnershipProvider>().VehiclesSyncData.Single().Id);
    }

    [Fact]
    public void Friends_drive_towed_cars_wait_and_everything_has_its_price()
    {
        var heard = _city.Enter(2).HearNotices();
        var id = OwnKettle();
        var (car, friend) = (Holder.Vehicle(id), Players.FindCharacter(2)!);
        friend.Nickname = "Ben Dune";
        CoOwnersData[]? keys = null;
        _ada.CoOwnersReceived += data => keys = data;

        Ask(() => _ada.RequestAddCoOwner(id, friend.Nickname));
        // A refusal is answered too, with the list as it is, so an empty list shows that no key
        // was given.
        Assert.Empty(keys![0].CoOwners!); // no money
        Pay(Ada, 2_000);
        Ask(() => _ada.RequestAddCoOwner(id, friend.Nickname));
        Assert.Single(keys![0].CoOwners!);
        GoTo(Garages.PositionOf(car));
        _city.RunUntil(() => Garages.FindStanding(car)?.MayBeDrivenBy(friend) == true);
        var name = keys[0].CoOwners![0];
        Ask(() => _ada.RequestRemoveCoOwner(id, name));
        Assert.False(Garages.FindStanding(car)!.MayBeDrivenBy(friend));
        Assert.Contains("_carKeyLost", heard);
        // The key cost 500 and taking it back another 500, which leaves 1,000 of the 2,000.
        Assert.Equal(1_000ul, Purses.Get(Ada));

        _city.Say("tow");
        Assert.Null(Garages.FindStanding(car));
        Fetch(done => _ada.RequestEvacuate(id, _ada.ParkingLotSyncData[0].Id!, done)); // not from there
        Fetch(done => _ada.RequestSpawnAtImpoundLot(8, id, EBalanceType.Cash, done)); // not from afar
        Assert.Equal((true, 1_000ul), (Garages.StateOf(car).IsImpounded, Purses.Get(Ada)));
        _city.Say("meet 8");
        GoTo(_city.Resolve<LocalWorld.NPC.Hosts>().Find(8)!.Transform.Position);
        _city.Say("cuffs on");
        Fetch(done => _ada.RequestSpawnAtImpoundLot(8, id, EBalanceType.Cash, done)); // not in handcuffs
        Assert.Equal((true, 1_000ul), (Garages.StateOf(car).IsImpounded, Purses.Get(Ada)));
        _city.Say("cuffs off");
        // The file is held open for this process alone while the request runs, so the world can't
        // be saved. The car and the money have to stay as they were, as if nothing had been asked.
        using (File.Open(Path.Combine(_city.World.Host.Options.DataFolder, "world.json.1"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            Fetch(done => _ada.RequestSpawnAtImpoundLot(8, id, EBalanceType.Cash, done)); // the disk refuses
        Assert.Equal((true, 1_000ul), (Garages.StateOf(car).IsImpounded, Purses.Get(Ada)));
        Fetch(done => _ada.RequestSpawnAtImpoundLot(8, id, EBalanceType.Cash, done));
        // Only this one request of five has taken money, 500 for the release.
        Assert.Equal((false, 500ul), (Garages.StateOf(car).IsImpounded, Purses.Get(Ada)));
        Assert.InRange(Vector3.Distance(Garages.PositionOf(car), Players.All[0].Position), 0, 200);

        Vector3? way = null; // to the car, so it has to lead to its new place
        _ada.Object.Get<NetworkCommonProvider>().NavigationPathChanged += place => way = place;
        Fetch(done => _ada.RequestFind(id, _ => done()));
        Fetch(done => _ada.RequestEvacuate(id, _ada.ParkingLotSyncData[0].Id!, done));
        // She asked for the way before the car was moved, so the path must have been changed to
        // follow it.
        Assert.Equal(Garages.PositionOf(car), way);
        // Bringing the car costs 300, so 200 of the 500 are left.
        Assert.Equal((_ada.ParkingLotSyncData[0].Point.Position, 200ul), (Garages.StateOf(car).Place.Position, Purses.Get(Ada)));
        _city.Say("money 300");
        Fetch(done => _ada.RequestEvacuate(id, _ada.ParkingLotSyncData[0].Id!, done)); // it stands there already
        Assert.Equal(500ul, Purses.Get(Ada));

        // Clears the last answer before it asks, or the wait would end at once with an old list.
        void Ask(Action ask)
        {
            keys = null;
            ask();
            _city.RunUntil(() => keys is not null);
        }

        // The answer only says that the request has been dealt with, and it comes after a refusal
        // too. So the caller has to check the car and the purse to see what happened.
        void Fetch(Action<Action> ask)
        {
            var isDone = false;
            ask(() => isDone = true);
            _city.RunUntil(() => isDone);
        }
    }

    [Fact]
    public void A_car_that_is_brought_to_a_taken_place_stands_near_it_and_its_owner_reads_so()
    {
        var ben = _city.Enter(2);
        var (owned, heard) = (ben.Client.LocalPlayer!.Object.Get<NetworkVehicleOwnershipProvider>(), ben.HearNotices());
        _city.Say("as 2 own kettle");
        _city.Say("as 2 own kettle");
        _city.RunUntil(() => owned.VehiclesSyncData.Count == 2);
        Pay(Ben, CarTable.EvacuationPrice);
        var (first, second) = (Garages.Of(Ben).First(), Garages.Of(Ben).Last());
        // This is the place on which the first car already stands, found by its distance of less
        // than a metre.
        var place = owned.ParkingLotSyncData.First(lot => Vector3.Distance(lot.Point.Position, Garages.PositionOf(first)) < 1);
        _city.Run(20); // nobody is near, and no kerb is kept any more

        var isBrought = false;
        owned.RequestEvacuate((uint)second.Id, place.Id!, () => isBrought = true);
        _city.RunUntil(() => isBrought && heard.Count > 0);
        Assert.Equal("_carBroughtNear", heard[^1]);
        // At least 4 metres apart, the two don't stand in each other; at most 100, the second is
        // still near the place that was asked for.
        Assert.InRange(Vector3.Distance(Garages.PositionOf(first), Garages.PositionOf(second)), 4, 100);
    }

    [Theory]
    [InlineData(false, 0, Label = "who found it open")]
    [InlineData(false, 8, Label = "who has driven off with it")]
    [InlineData(true, 8, Label = "a friend with a key has to get out first")]
    public void Nobody_keeps_the_car_of_somebody_else_by_sitting_at_its_wheel(bool hasKey, float metres)
    {
        var heard = _city.Enter(2).HearNotices();
        var (car, seating, ben) = (Holder.Vehicle(OwnKettle()), _city.Resolve<Seating>(), Players.FindCharacter(2)!);
        Pay(Ada, 300);
        // The key is added to the stored state before anybody goes near the car.
        if (hasKey)
            Garages.StateOf(car).CoOwners.Add(2);
        _city.Resolve<WorldState>().Keep(car);
        GoTo(Garages.PositionOf(car), 2);
        _city.RunUntil(() => Garages.FindStanding(car) is not null);
        using (_city.World.Host.Enter())
        {
            var standing = Garages.FindStanding(car)!;
            standing.State.Server.IsLocked = false;
            // With 8 metres the car has left the place where it was parked, and with 0 it still
            // stands there with Ben at the wheel.
            standing.Networked.Object.Transform.Position += Vector3.UnitX * metres;
            _city.Resolve<Travels>().Put(ben, standing.Position + Vector3.UnitX * 2);
            Assert.Null(seating.TryKeep(ben, standing, standing.Config.Layout.DriverSeat));
            seating.Follow(ben, EVehicleSeatState.GotIn);
        }

        var hasAnswered = false;
        _ada.RequestEvacuate((uint)car.Id, _ada.ParkingLotSyncData[0].Id!, () => hasAnswered = true);
        _city.RunUntil(() => hasAnswered);
        _city.Run(0.3);
        // A friend with a key stays at the wheel, and Ada keeps her 300. Anybody else is put out
        // of the car and told so, and the 300 are taken for bringing it.
        Assert.Equal((hasKey, hasKey ? 300ul : 0, !hasKey), (seating.DrivenBy(ben) is not null, Purses.Get(Ada), heard.Contains("_carTakenBack")));
    }

    [Fact]
    public void A_car_that_somebody_leaves_in_the_way_is_towed()
    {
        var ben = _city.Enter(2);
        _city.Say("as 2 own kettle");
        var car = Garages.Of(Ben).Single();
        // The lane is longer than 50 metres, so a point 25 metres along it lies well away from
        // both ends, and a car there blocks the traffic.
        var lane = SharedCity.GetLanesAsync().Result.All.First(static lane => lane is { IsNarrow: false, Length: > 50 });
        var middle = SharedCity.GetPlanAsync().Result.ArrivalAt(lane.At(25));
        Garages.StateOf(car).Place = new(middle, Quaternion.Identity);
        // Ada is the one who stands near, so the street goes on around the car even after its
        // owner has left.
        GoTo(middle);
        _city.Run(320);
        Assert.False(Garages.StateOf(car).IsImpounded); // he may still come and drive on

        ben.Client.Disconnect();
        // The same 320 seconds pass again, and the only difference is that the owner is gone.
        _city.Run(320);
        Assert.True(Garages.StateOf(car).IsImpounded);
    }

    [Fact]
    public void Bought_lent_and_sold_it_belongs_to_the_right_person_after_every_restart()
    {
        _city.ThrowsOnFault = false; // the buyer has no screen for questions
        Prepare("money 14000");
        Prepare("place");
        _city.Say("dealer cars_1");
        _city.RunUntil(() => _ada.Object.Get<NetworkCommonProvider>().CurrentInterior.SceneName == DealerScenes.Showroom);
        Assert.True(Buy("cars_1", Kettle));
        _city.RunUntil(() => _ada.VehiclesSyncData.Count == 1);
        var car = Holder.Vehicle(_ada.VehiclesSyncData[0].Id);
        _city.Enter(3);
        Players.FindCharacter(3)!.Nickname = "Cleo Moss";
        _ada.RequestAddCoOwner((uint)car.Id, "Cleo Moss");
        _city.RunUntil(() => Garages.CoOwnersOf(car).Length == 1);
        _city.Run(0.2);
        var (papers, money) = (_ada.VehiclesSyncData[0], Purses.Get(Ada));
        // The car took 12,000 of the 14,000 and the key for Cleo 500.
        Assert.Equal(1_500ul, money);

        _city.Restart();
        var (ada, ben) = EnterAll();
        Assert.Equal(papers, ada.VehiclesSyncData.Single());
        Assert.Equal((money, 0), (Purses.Get(Ada), ben.VehiclesSyncData.Count));
        Assert.Equal((true, false, true), WhoDrives());

        GivePlace(Ben);
        Pay(Ben, 5_000);
        Offer(ada, car, 4_000);
        _city.RunUntil(() => ben.VehiclesSyncData.Count == 1);
        // With the sale the keys change as well: Cleo had hers from Ada and loses it, as Ada loses
        // her own.
        Assert.Equal((false, true, false), WhoDrives());

        _city.Restart();
        (ada, ben) = EnterAll();
        Assert.Equal((0, papers.Id, papers.ColorId), (ada.VehiclesSyncData.Count, ben.VehiclesSyncData.Single().Id, ben.VehiclesSyncData[0].ColorId));
        Assert.Equal((money + 4_000, 1_000ul), (Purses.Get(Ada), Purses.Get(Ben)));
        Assert.Equal((false, true, false), WhoDrives());

        (NetworkVehicleOwnershipProvider Ada, NetworkVehicleOwnershipProvider Ben) EnterAll()
        {
            var all = new[] { 1u, 2u, 3u }.Select(id => _city.Enter(id).Client.LocalPlayer!.Object.Get<NetworkVehicleOwnershipProvider>()).ToArray();
            GoTo(Garages.PositionOf(car));
            GoTo(Garages.PositionOf(car), 2);
            _city.RunUntil(() => Garages.FindStanding(car) is not null);
            return (all[0], all[1]);
        }

        (bool Ada, bool Ben, bool Cleo) WhoDrives() => (Drives(1), Drives(2), Drives(3));
        bool Drives(uint character) => Garages.FindStanding(car)!.MayBeDrivenBy(Players.FindCharacter(character)!);
    }

    [Fact]
    public void A_car_from_the_last_minute_of_a_killed_world_is_still_there_when_somebody_gets_the_next_one()
    {
        using (_city.World.Host.Enter())
            _ = _city.Resolve<WorldState>().Save();
        var car = OwnKettle();
        _city.Restart(isKilled: true);
        _city.Enter(2);
        _city.Say("own kettle");
        _city.RunUntil(() => Garages.Of(Ben).Any());
        // Ben's new car must not have taken the number of hers, and she must still own just the
        // one.
        Assert.Equal([Holder.Vehicle(car)], Garages.Of(Ada));
    }

    /// <summary>
    /// These are looked up at each use and not kept in fields, because a restart replaces the world
    /// they belong to.
    /// </summary>
    private Garages Garages => _city.Resolve<Garages>();
    private Purses Purses => _city.Resolve<Purses>();
    private WorldPlayers Players => _city.Resolve<WorldPlayers>();

    private uint OwnKettle()
    {
        _city.Say("own kettle");
        // This waits for exactly one car, so it works only while Ada owns none.
        _city.RunUntil(() => _ada.VehiclesSyncData.Count == 1);
        return _ada.VehiclesSyncData[0].Id;
    }

    private bool Buy(string shop, uint model)
    {
        bool? answer = null;
        _ada.RequestBuy(shop, model, EShopPayment.Cash, Red, (isSuccess, _) => answer = isSuccess);
        _city.RunUntil(() => answer is not null);
        // A refusal also answers, with false, so the wait ends either way.
        return answer!.Value;
    }

    private void Prepare(string word)
    {
        if (word == "place")
            GivePlace(Ada);
        else
            _city.Say(word);
    }

    /// <summary>Ben agrees.</summary>
    private void Offer(NetworkVehicleOwnershipProvider seller, Holder car, int price)
    {
        seller.RequestSellToPlayer((uint)car.Id, Players.FindCharacter(2)!.OrderedId, price);
        _city.Run(0.3);
        using (_city.World.Host.Enter())
            ((INetworkPopUpProviderCommands)_city.Resolve<PopUpKeeper>()).CmdResponseConfirmedPayment(null!, true, EBalanceType.Cash, Players.FindCharacter(2)!.Connection);
        _city.Run(0.5);
    }

    private void GivePlace(Holder who)
    {
        using (_city.World.Host.Enter())
        {
            // A free lot at parking_1 passes from the city to the person as a deal like any other,
            // so it is owned just as a bought one would be.
            var lot = _city.Resolve<ParkingLots>().FindFree(Places.Named("parking_1"))!;
            _ = _city.Resolve<Deals>().CloseAsync(new(who, LocalWorld.Infrastructure.Chronicles.Verb.Given), _city.Resolve<Titles>().HandOver(lot.Holder, Holder.City, who));
        }
    }

    private void Pay(Holder who, ulong amount)
    {
        using (_city.World.Host.Enter())
            _ = _city.Resolve<Deals>().CloseAsync(new(who, LocalWorld.Infrastructure.Chronicles.Verb.Given), Purses.Pay(Holder.City, who, amount));
    }

    private void GoTo(Vector3 place, uint character = 1)
    {
        using (_city.World.Host.Enter())
            _city.Resolve<Travels>().Put(Players.FindCharacter(character)!, place + new Vector3(4, 1, 0));
        _city.Run(0.2);
    }
}
