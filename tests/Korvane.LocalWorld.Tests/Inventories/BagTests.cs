/*
 * Checks what players can do with their things: drop, collect, use, wear, load, sort, store and
 * keep them over a restart. Two citizens, characters 7 and 8, send requests through the providers
 * of their own clients. Nothing is answered until the city runs, so requests made in a row reach
 * the world before either side has seen an answer, and several tests rest on that. Results are
 * then read from the server's Stores, or from a client where it matters what somebody sees. Direct
 * changes to the world are made inside Host.Enter().
 */
using System.Numerics;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.RadialMenu.ButtonHandlers;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Core.Vehicle.Ownership;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Work;
using Korvane.LocalWorld.Health;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Inventories;
using Korvane.LocalWorld.Vehicles;

namespace Korvane.LocalWorld.Tests.Inventories;

public sealed class BagTests : IDisposable
{
    /// <summary>
    /// Ids of things, except Electric, which is the model of a vehicle.
    /// </summary>
    private const uint Soup = 4, Torch = 306, Pistol = 201, Rounds = 101, Tee = 1701, PetrolCan = 301, Electric = 5;

    private readonly TestCity _city = new();
    /// <summary>
    /// Not readonly, since the test that restarts the city has to let both enter again.
    /// </summary>
    private Citizen _ada, _ben;

    /// <summary>
    /// Ada is character 7 and Ben character 8, the numbers that Give, Count and Player take.
    /// </summary>
    public BagTests() => (_ada, _ben) = (_city.Enter(7), _city.Enter(8));

    public void Dispose() => _city.Dispose();

    [Fact]
    public void A_dropped_thing_belongs_to_whoever_is_first()
    {
        Give(7, Soup, 5);
        Bag(_ada).RequestDrop(0, 3);
        _city.RunUntil(() => Drops().Length == 1);
        var drop = Drops()[0];
        Assert.Equal((Soup, 3u), (drop.Data.Id, drop.Data.Count));

        // Ben comes second and gets nothing, but he still has to be sent his bag, so that his
        // client learns how the race ended.
        InventoryData? news = null;
        Bag(_ben).Refreshed += (data, _) => news = data;
        Bag(_ada).RequestCollectDrop(drop.NetId);
        Bag(_ben).RequestCollectDrop(drop.NetId);
        _city.RunUntil(() => Drops().Length == 0 && news is not null);
        // Ada kept 2 of her 5 and gets the 3 back. Ben's request must neither take the drop nor
        // make a second one of it.
        Assert.Equal((5u, 0u), (Count(7, Soup), Count(8, Soup)));
        Assert.Empty(news!.Value.ToItemsData());
    }

    [Fact]
    public void Dropped_things_stay_for_an_hour_also_over_a_restart()
    {
        Give(7, Soup);
        Bag(_ada).RequestDrop(0, 1);
        _city.RunUntil(() => Drops().Length == 1);

        // Neither stretch reaches an hour, but 3500 and 160 seconds together do. The drop has to
        // outlive the restart, and its age has to be kept over it.
        Pass(3500);
        _city.Restart();
        (_ada, _ben) = (_city.Enter(7), _city.Enter(8));
        Assert.Single(Drops());

        Pass(160);
        _city.RunUntil(() => Drops().Length == 0);
        Assert.Empty(_city.Resolve<WorldState>().All(HolderKind.Thing));

        void Pass(float seconds)
        {
            using (_city.World.Host.Enter())
                _city.Resolve<WorldTime>().Update(seconds);
        }
    }

    [Fact]
    public void What_somebody_drops_beyond_three_dozen_stays_in_the_bag()
    {
        Give(7, Soup, 38);
        for (var i = 0; i < 38; i++)
            Bag(_ada).RequestDrop(0, 1); // all at once, before the first is saved
        _city.Run(1);
        Assert.Equal((36, 2u), (Drops().Length, Count(7, Soup)));

        Bag(_ada).RequestCollectDrop(Drops()[0].NetId);
        _city.RunUntil(() => Drops().Length == 35);
        // The limit counts drops, not pieces. Collecting one made room and left 2 + 1 = 3 in the
        // first cell, and these go out together as the 36th drop.
        Bag(_ada).RequestDrop(0, 3);
        _city.RunUntil(() => Drops().Length == 36 && Count(7, Soup) == 0);
    }

    [Fact]
    public void What_a_cheat_asks_for_changes_nothing_and_the_truth_comes_back()
    {
        Give(7, Soup, 2);
        var before = Stores.OfCharacter(7).CopyCells();
        var (bag, answers) = (Bag(_ada), 0);
        bag.Refreshed += (_, _) => answers++;
        // Indexes outside the bag, amounts of nothing or of more than the 2 she has, enum values
        // that don't exist, empty slots and an unknown drop. The last one is the only one that may
        // go unanswered, so its place in the list matters.
        Action[] cheats =
        [
            () => bag.RequestSwapCells(-1, 0), () => bag.RequestSwapCells(0, 4000), () => bag.RequestMerge(0, 0), () => bag.RequestSplit(0, uint.MaxValue),
            () => bag.RequestDrop(0, 0), () => bag.RequestDrop(0, 3), () => bag.RequestDrop(-1, 1), () => bag.RequestEquipClothes(int.MinValue, EGeometry.Hat),
            () => bag.RequestEquipClothes(0, (EGeometry)99), () => bag.RequestUnequipClothes(0, EGeometry.None), () => bag.RequestUnequipClothes((EGeometry)(-4)),
            () => bag.RequestSwapInventoryAndWeapons(0, 7), () => bag.RequestSwapWeapons(-1, 3), () => bag.RequestEquipWeapon(0), () => bag.RequestUnequipWeapon(9),
            () => bag.RequestCollectDrop(12345),
            () => Use(_ada, -1), () => Use(_ada, 0, EUsableItemInventoryCategory.Weapon), () => Use(_ada, 3), () => Use(_ada, 0, (EUsableItemInventoryCategory)50),
        ];
        foreach (var (i, cheat) in cheats.Index())
        {
            // Set back for each request, so that an answer to an earlier one can't stand in for a
            // missing one.
            answers = 0;
            cheat();
            _city.Run(0.3);
            Assert.True(answers > 0 || i == cheats.Length - 1, $"{i} got no answer");
        }

        Assert.Equal(before.Select(static cell => cell.ToItemData()), Stores.OfCharacter(7).Data.Cells!.Select(static cell => cell.ToItemData()));
    }

    [Fact]
    public void Eating_fills_the_stomach_and_nobody_eats_without_hunger()
    {
        Give(7, Soup, 2);
        // A negative meal makes her hungry; without it the first soup would be refused like the
        // second.
        _city.Resolve<Bodies>().Feed(Player(7), -10);
        Use(_ada, 0);
        _city.RunUntil(() => Count(7, Soup) == 1);
        Assert.Equal(100, Player(7).Get<NetworkHealth>().CurrentSatiety);
        Use(_ada, 0);
        // Nothing is meant to change, so there is no condition to wait for, only time for a wrong
        // change to show.
        _city.Run(0.3);
        Assert.Equal(1u, Count(7, Soup));
    }

    [Fact]
    public void A_weapon_takes_its_rounds_from_the_bag_and_gives_them_back()
    {
        Give(7, Pistol);
        Give(7, Rounds, 7);
        Use(_ada, 0);
        _city.RunUntil(() => Count(7, Rounds) == 0);
        // Using a loaded weapon in the bag unloads it, so the same request gives the 7 rounds
        // back.
        Use(_ada, 0);
        _city.RunUntil(() => Count(7, Rounds) == 7);

        Give(7, Rounds, 23);
        Bag(_ada).RequestEquipWeapon(0);
        Use(_ada, 0, EUsableItemInventoryCategory.Weapon);
        // 7 + 23 make 30 rounds. The pistol takes 12 of them, which leaves 18. The 7 before were
        // fewer than it holds, so it took them all.
        _city.RunUntil(() => Stores.OfCharacter(7).GetWeaponAmmo(Pistol) == 12);
        Assert.Equal(18u, Count(7, Rounds));
    }

    [Fact]
    public void A_bag_too_heavy_for_the_rounds_of_a_weapon_says_so()
    {
        Give(7, Pistol);
        Give(7, Rounds, 12);
        Use(_ada, 0);
        _city.RunUntil(() => Count(7, Rounds) == 0);

        Give(7, Soup, 72);
        Give(7, Rounds, 24); // 60 grams more than these fit
        var heard = _ada.HearNotices();
        // The pistol has held 12 rounds since its first use, so this would put them back into a
        // bag without room for their weight. The refusal must leave the 24 as they are.
        Use(_ada, 0);
        _city.RunUntil(() => heard.Contains("_notificationsTooHeavy"));
        Assert.Equal(24u, Count(7, Rounds));
    }

    [Theory]
    [InlineData(2, 1, Label = "a car with petrol")]
    [InlineData(Electric, 0, Label = "an electric one")]
    public void A_petrol_can_fills_what_burns_petrol_from_the_bag_and_from_the_cars_own_ring(uint model, int poured)
    {
        var vehicle = Bring(model);
        Give(7, PetrolCan, 2);
        (vehicle.Fuel, var litres) = (3, 10 * poured);
        var (bag, friend) = (_ada.Client.LocalPlayer!.Object.Get<NetworkUsableItemProvider>(), _ben.Client.LocalPlayer!.NetId);
        bag.RequestUseItem(0, EUsableItemInventoryCategory.Inventory, friend); // who stands between her and the car
        _city.Run(0.3);
        // With petrol the fuel goes from 3 to 13 and one can is left. The electric car stays at 3
        // and both cans stay in the bag.
        Assert.Equal((3 + litres, 2u - (uint)poured), (vehicle.Fuel, Count(7, PetrolCan)));

        Ask(_ada, vehicle, EVehicleOutsideRadialMenuButtonType.Refuel);
        Ask(_ben, vehicle, EVehicleOutsideRadialMenuButtonType.Refuel); // has none
        _city.Run(0.3);
        // Only Ada's request pours: 3 + 2 * 10 = 23, and no can is left. Ben's must not add to it.
        Assert.Equal((3 + 2 * litres, 2u - 2 * (uint)poured), (vehicle.Fuel, Count(7, PetrolCan)));
    }

    [Fact]
    public void Only_members_of_its_faction_go_on_duty_beside_a_vehicle()
    {
        var vehicle = Bring(2);
        using (_city.World.Host.Enter())
        {
            // The vehicle's owner and Ada's membership name the same faction, 4. Ben is given
            // none, so the same request has to leave him off duty.
            vehicle.GiveTo(OwnerData.CreateFractionData(4, 0));
            Player(7).Get<NetworkFractionProvider>().Server.Fraction = new(true, 4, EFraction.Medic, null, 1, [EFractionFeature.WorkDay], EWorkType.Medic);
        }

        var (ada, ben) = (Player(7).Get<NetworkCommonProvider>(), Player(8).Get<NetworkCommonProvider>());
        Ask(_ada, vehicle, EVehicleOutsideRadialMenuButtonType.StartFractionWork);
        Ask(_ben, vehicle, EVehicleOutsideRadialMenuButtonType.StartFractionWork);
        _city.Run(0.3);
        Assert.Equal((true, false), (ada.IsWorking, ben.IsWorking));
    }

    [Fact]
    public void Papers_name_the_owner_of_a_vehicle_also_when_they_have_left()
    {
        // The name is read now, because Player(8) gives null once he has left.
        var (vehicle, name) = (Bring(2), Player(8).Nickname.Trim());
        using (_city.World.Host.Enter())
            vehicle.GiveTo(OwnerData.CreatePrivateData(8));
        _ben.Client.Disconnect();
        _city.RunUntil(() => Player(8) is null);

        var owners = new List<string?>();
        _ada.Client.LocalPlayer!.Object.Get<NetworkVehicleInteractionProvider>().PassportReceived += papers => owners.Add(papers.OwnerName);
        Ask(_ada, vehicle, EVehicleOutsideRadialMenuButtonType.DataSheet);
        _city.RunUntil(() => owners.Count > 0);
        Assert.Equal([name], owners);
    }

    [Fact]
    public void Everybody_who_looks_into_a_store_sees_what_comes_and_goes()
    {
        var house = Holder.House(3);
        var (looks, mayStay) = (new Dictionary<Citizen, InventoryData>(), true);
        foreach (var (citizen, id) in (ReadOnlySpan<(Citizen, uint)>)[(_ada, 7), (_ben, 8)])
        {
            Store(citizen).ServerOpened += (data, _) => looks[citizen] = data;
            Store(citizen).Refreshed += data => looks[citizen] = data;
            // The store stays open for as long as this condition holds. Both share the one
            // variable, so setting it to false below ends it for both.
            using (_city.World.Host.Enter())
                Stores.Open(Player(id), house, () => mayStay);
        }

        Give(7, Soup, 5);
        Store(_ada).RequestMoveBetweenInventories(new(EInventoryType.Player, 0, 39));
        _city.RunUntil(() => looks.GetValueOrDefault(_ben).Cells?[39].Count == 5);

        // Both reach for it at once.
        Store(_ada).RequestMoveBetweenInventories(new(EInventoryType.External, 39, 0));
        Store(_ben).RequestMoveBetweenInventories(new(EInventoryType.External, 39, 0));
        _city.Run(0.5);
        // Whoever gets the soup, there must be five in all: none doubled and none lost.
        Assert.Equal(5u, Count(7, Soup) + Count(8, Soup));
        Assert.True(Stores.Of(house).IsEmpty());

        var isClosed = false;
        Store(_ada).ServerClosed += () => isClosed = true;
        mayStay = false;
        Give(7, Torch);
        // The condition has to be asked again with the move itself, so the torch mustn't get into
        // the house although the store still looks open to her.
        Store(_ada).RequestMoveBetweenInventories(new(EInventoryType.Player, 1, 0)); // before anybody has looked after it
        _city.RunUntil(() => isClosed);
        Assert.True(Stores.Of(house).IsEmpty());

        isClosed = false;
        Store(_ben).ServerClosed += () => isClosed = true;
        _city.RunUntil(() => isClosed); // without a move
    }

    [Fact]
    public void Two_who_fill_the_same_free_cell_keep_out_of_each_others_bags_and_swap_only_for_what_they_see()
    {
        var house = Holder.House(3);
        foreach (var id in (ReadOnlySpan<uint>)[7, 8])
        {
            using (_city.World.Host.Enter())
                Stores.Open(Player(id), house, static () => true);
        }

        Give(7, Pistol);
        Give(8, Soup, 5);
        _city.Run(0.5);
        // Both have seen cell 0 of the store empty. Whoever comes second must not get the other's
        // thing in exchange, so both things have to end up in the store.
        Store(_ada).RequestMoveBetweenInventories(new(EInventoryType.Player, 0, 0));
        Store(_ben).RequestMoveBetweenInventories(new(EInventoryType.Player, 0, 0));
        _city.Run(1);
        Assert.Equal([Soup, Pistol], Stores.Of(house).Data.ToItemsData().Select(static item => item.Id).Order());
        Assert.Equal((0u, 0u), (Count(7, Soup), Count(8, Pistol)));

        Give(8, Torch);
        // Which cell the pistol ended in isn't fixed, so it's looked up. Ben can see it there by
        // now, so this time putting the torch on it is a swap he means.
        var pistol = Array.FindIndex(Stores.Of(house).Data.Cells!, static cell => cell.Id == Pistol);
        Store(_ben).RequestMoveBetweenInventories(new(EInventoryType.Player, 0, pistol));
        _city.RunUntil(() => Count(8, Pistol) == 1);
    }

    [Fact]
    public void What_somebody_wants_of_a_thing_before_they_see_their_bag_sorted_happens_to_no_other()
    {
        Give(7, Soup, 2);
        Give(7, Pistol);
        Give(7, Tee);
        Give(7, Rounds, 5);
        // She has to be hungry, or the soup would be refused for that reason and the test would
        // prove nothing about sorting.
        _city.Resolve<Bodies>().Feed(Player(7), -10);
        using (_city.World.Host.Enter())
            Stores.Open(Player(7), Holder.House(3), static () => true);
        _city.Run(0.5);
        InventoryData? store = null;
        Store(_ada).Refreshed += data => store = data;

        // She sees soup, pistol, shirt and rounds, but sorted by count the bag holds rounds, soup,
        // pistol and shirt. The requests below come before she knows. Use(1) means the pistol to
        // her and would eat the soup, and cell 2 is her shirt but now the pistol. So none of them
        // may be carried out.
        Bag(_ada).RequestSort(EInventorySortType.Count);
        Use(_ada, 1);
        Bag(_ada).RequestEquipWeapon(2);
        Bag(_ada).RequestEquipClothes(3, EGeometry.Shirt);
        Bag(_ada).RequestSplit(0, 1);
        Bag(_ada).RequestDrop(0, 2);
        Bag(_ada).RequestSwapCells(0, 9);
        Store(_ada).RequestMoveBetweenInventories(new(EInventoryType.Player, 0, 0));
        _city.Run(1);
        Assert.Equal([(Rounds, 5u), (Soup, 2u), (Pistol, 1u), (Tee, 1u), (0u, 0u)], Stores.OfCharacter(7).Data.Cells!.Take(5).Select(static cell => (cell.Id, cell.Count)));
        Assert.Empty(store!.Value.ToItemsData()); // where her screen had shown a thing already

        // Now she has seen the sorted bag, and a request for its first cell works again.
        Bag(_ada).RequestDrop(0, 5);
        _city.RunUntil(() => Count(7, Rounds) == 0);
    }

    [Fact]
    public void Others_see_what_somebody_puts_on()
    {
        Give(7, Tee);
        Bag(_ada).RequestEquipClothes(0, EGeometry.Shirt);
        var ada = Player(7).Object!.NetId;
        _city.RunUntil(() => _ben.Client.Objects[ada].Object.Get<CustomizationBehaviour>().Clothes.GetValueOrDefault(EGeometry.Shirt).Id == Tee);
    }

    [Fact]
    public void Bag_clothes_weapons_and_what_lies_around_are_there_after_a_restart()
    {
        Give(7, Tee);
        Give(7, Pistol);
        Give(7, Soup, 5);
        Bag(_ada).RequestEquipClothes(0, EGeometry.Shirt);
        Bag(_ada).RequestEquipWeapon(1);
        Bag(_ada).RequestDrop(2, 2);
        _city.RunUntil(() => Count(7, Soup) == 3);
        _city.Run(0.5);
        _city.Resolve<WorldState>().Save().Wait();

        // A second host reads the same folder while the first city still runs, so what it finds
        // can only come from the saved state.
        using var host = new Quillon.Host(new Quillon.HostOptions { DataFolder = _city.World.Host.Options.DataFolder });
        var again = new WorldState(host, new LocalWorldOptions()); // not disposed: it would save over the first
        var (bag, stores) = (Stores.OfCharacter(7), new Stores(again, new WorldItems()));
        Assert.Equal(bag.Data.ToItemsData(), stores.OfCharacter(7).Data.ToItemsData());
        Assert.Equal(bag.EquipData.GetClothesItems(), stores.OfCharacter(7).EquipData.GetClothesItems());
        Assert.Equal((Tee, Pistol), (stores.OfCharacter(7).EquipData.GetClothesItems()[EGeometry.Shirt].Id, stores.OfCharacter(7).EquipData.WeaponsData![0].ItemId));
        // Assert.Single also makes sure that the drop was saved once.
        Assert.Equal((Soup, 2u), stores.Of(Assert.Single(again.All(HolderKind.Thing))).Data.ToItemsData().Select(static thing => (thing.Id, thing.Count)).Single());
    }

    /// <summary>
    /// Resolved at each use, so nothing from before a restart is held on to.
    /// </summary>
    private Stores Stores => _city.Resolve<Stores>();

    /// <summary>
    /// Read from Ben's client, so what Ada drops counts only once it has reached somebody else.
    /// </summary>
    private NetworkInventoryDropItem[] Drops() =>
        [.. _ben.Client.Objects.Values.Select(seen => seen.Object.Find<NetworkInventoryDropItem>()).OfType<NetworkInventoryDropItem>()];

    private static INetworkPlayerInventoryProvider Bag(Citizen citizen) => citizen.Client.LocalPlayer!.Object.Get<NetworkPlayerInventoryProvider>();
    private static INetworkExternalInventoryProvider Store(Citizen citizen) => citizen.Client.LocalPlayer!.Object.Get<NetworkExternalInventoryProvider>();

    /// <summary>
    /// The 0 at the end names no target; the petrol test passes somebody's id there.
    /// </summary>
    private static void Use(Citizen citizen, int index, EUsableItemInventoryCategory category = EUsableItemInventoryCategory.Inventory) =>
        citizen.Client.LocalPlayer!.Object.Get<NetworkUsableItemProvider>().RequestUseItem(index, category, 0);

    /// <summary>
    /// Null once the character has left, in spite of the exclamation mark; the test about papers
    /// waits for that.
    /// </summary>
    private LocalWorld.Infrastructure.Players.WorldPlayer Player(uint id) => _city.Resolve<LocalWorld.Infrastructure.Players.WorldPlayers>().FindCharacter(id)!;
    /// <summary>
    /// Counts the bag alone: rounds loaded into a weapon are no longer in it.
    /// </summary>
    private uint Count(uint character, uint item) => Stores.OfCharacter(character).GetCount(item);

    private WorldVehicle Bring(uint model)
    {
        using (_city.World.Host.Enter())
            return _city.Resolve<WorldVehicles>().Spawn(model, Player(7).Position + Vector3.UnitX * 3, Quaternion.Identity);
    }

    private static void Ask(Citizen citizen, WorldVehicle vehicle, EVehicleOutsideRadialMenuButtonType what) =>
        citizen.Client.LocalPlayer!.Object.Get<NetworkVehicleInteractionProvider>().RequestOutsideAction(vehicle.NetId, what);

    /// <summary>
    /// Fails at once if the thing doesn't fit, so that a test can't go on with a bag other than it
    /// expects.
    /// </summary>
    private void Give(uint character, uint item, uint count = 1)
    {
        using (_city.World.Host.Enter())
            Assert.Equal(EInventoryChangeResult.Success, Stores.Change(Player(character), bag => bag.TryAddItem(new ItemData(item, count, default, null))));
    }
}
