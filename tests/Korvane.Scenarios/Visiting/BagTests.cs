/*
 * Plays through the bag as a player would: opening, sorting, eating, wearing, splitting, dropping,
 * picking up and storing. Commands given with Say set the stage, then keys and clicks do the work,
 * and RunUntil lets the game run until the result shows. Order matters throughout, because each
 * step starts from the counts and windows the last one left. The last test also brings in a friend
 * and a second start on the same folder, to see what others see and what is kept.
 */
using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.UI.Inventory;
using Korvane.Plan;
using Korvane.Visitors;
using Quillon;
using Quillon.Interface;
using Quillon.Maths;
using Quillon.Physics;
using Quillon.Testing;

namespace Korvane.Scenarios.Visiting;

public sealed class BagTests
{
    private const uint Soup = 4, StripedTee = 1702;

    [Fact]
    public void A_bag_is_opened_sorted_worn_eaten_from_and_emptied_by_hand()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Say($"give {Soup} 5");
        visit.Say($"give {StripedTee}");
        // Eating needs some hunger; without this the soup would be refused.
        visit.Say("hunger 60");
        visit.Hands.Key("i");
        // Waits for the gifts as well as the cells, since the later counts start from five soups.
        visit.RunUntil(() => visit.Cells.Count() == 40 && visit.CellOf(Soup)?.Data?.Count == 5);

        // It begins with all things, whatever was looked for the last time.
        visit.Click("_bagFood");
        visit.Hands.Key("i");
        visit.RunUntil(() => visit.Hands.Find("_bagTitle") is null);
        visit.Hands.Key("i");
        visit.RunUntil(() => visit.Hands.Find("_bagTitle") is not null);
        // The bag was closed with the food tab chosen, so a remembered choice would show here.
        Assert.True(visit.Hands.Find("_bagAll")!.Object.FindInParent<Tab>()!.Checked);

        // Thrown into another cell, it stays there.
        Drag(visit.CellOf(Soup)!, visit.Cells.ElementAt(20));
        visit.RunUntil(() => visit.Cells.ElementAt(20).Data?.Item.Id == Soup);

        // One portion is eaten from the stack, so 5 becomes 4, still in the cell it was dragged
        // to.
        visit.Choose(Soup, "_itemEat");
        visit.RunUntil(() => visit.CellOf(Soup)!.Data!.Count == 4);
        visit.Choose(StripedTee, "_bagWear");
        visit.RunUntil(() => visit.Host.Get<Quillon.Network.NetworkClient>().LocalPlayer!.Object.Get<CustomizationBehaviour>()
            .Clothes.GetValueOrDefault(EGeometry.Shirt).Id == StripedTee);

        visit.Choose(Soup, "_bagDrop");
        // The first click was in the cell's menu; with four soups a window then asks how many, and
        // this second click confirms it. All four go, so no soup cell is left.
        visit.Click("_bagDrop");
        visit.RunUntil(() => visit.CellOf(Soup) is null && visit.Host.Scenes.Find<NetworkInventoryDropItem>() is not null);
        // The bag is closed before the offer to pick up is accepted.
        visit.Hands.Key("i");
        visit.RunUntil(() => visit.Hands.Find("_bagTitle") is null);
        visit.Accept("_offerPickUp");
        visit.RunUntil(() => visit.Host.Scenes.Find<NetworkInventoryDropItem>() is null);

        void Drag(InventoryItemUIElement cell, InventoryItemUIElement target)
        {
            var (from, to) = (cell.Center, target.Center);
            visit.Hands.Move(from.X, from.Y);
            visit.Hands.Press(true);
            // Moves in four steps with the button held, so the game sees a drag and not a jump.
            // From 100 to 300 the pointer passes 150, 200 and 250; quarters are exact in floating
            // point, so the last step lands right on the target.
            for (var share = 0.25f; share <= 1; share += 0.25f)
                visit.Hands.Move(float.Lerp(from.X, to.X, share), float.Lerp(from.Y, to.Y, share));
            visit.Hands.Press(false);
        }
    }

    /// <summary>As in a boot into which a friend reaches too.</summary>
    [Fact]
    public void A_menu_closes_when_something_else_lies_there()
    {
        using var visit = new Visit();
        visit.Enter();
        // Clears the bag first, so that what is given next doesn't lie behind other things.
        visit.Say("empty");
        visit.Say($"give {Soup}");
        visit.Hands.Key("i");
        visit.RunUntil(() => visit.CellOf(Soup) is not null);
        visit.ClickCell(Soup);
        visit.See("_bagDrop");

        // Swaps the contents while the menu is still open. The menu belonged to the soup, so it
        // must go rather than act on the shirt that came instead.
        visit.Say("empty");
        visit.Say($"give {StripedTee}");
        visit.RunUntil(() => visit.CellOf(StripedTee) is not null && visit.Hands.Find("_bagDrop") is null);
    }

    [Fact]
    public void What_is_dropped_lies_on_a_doorstep_or_floats_and_E_picks_it_up()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Say($"give {Soup}");
        visit.Say("tp cafe_1");
        visit.Run(3);
        var door = SharedCity.GetPlanAsync().Result.FindDoor(Places.Named("cafe_1"))!.Value;
        var feet = visit.Client.LocalPlayer!.Transform;
        visit.WalkTo(door.Step, runs: false);
        // Facing points out of the house, so its opposite turns the player towards the door. It is
        // a flat direction whose Y is the world's Z.
        feet.Rotation = Rotations.Look(new(-door.Facing.X, 0, -door.Facing.Y));
        visit.Get<ICameraService>().LookAhead();
        visit.Hands.Input.State.Key("w", true); // until the nose is at the door
        // Pressed against the door, a thing dropped straight ahead would end up inside the house,
        // which is the case to be tested.
        visit.Run(1.5);
        visit.Hands.Input.State.Key("w", false);
        visit.Run(0.5);

        visit.Hands.Key("i");
        visit.RunUntil(() => visit.CellOf(Soup) is not null);
        visit.Choose(Soup, "_bagDrop");
        visit.RunUntil(() => visit.Host.Scenes.Find<NetworkInventoryDropItem>() is not null);
        visit.Hands.Key("i");
        visit.Run(1.5);
        // Read only after 1.5 s, when the thing has come to rest.
        var thing = visit.Host.Scenes.Find<NetworkInventoryDropItem>()!.Position;
        var house = SharedCity.GetPlanAsync().Result;
        // It must lie where somebody could stand, not in a wall or behind the door.
        Assert.True(new StandingRoom(house, new(thing.X, thing.Z), 1).IsFree(new(thing.X, thing.Z)));
        // Looks for the ground from a metre above the thing, down to two metres below it; the
        // thing may be at most 5 cm off.
        Assert.True(visit.Host.Get<PhysicsWorld>().Ray(thing + Vector3.UnitY, -Vector3.UnitY, out var ground, 3, LayerMask.Ground));
        Assert.Equal(ground.Point.Y, thing.Y, 0.05f);

        visit.Hands.Input.State.MoveMouse(default, new(0, -400)); // down to it
        visit.Accept("_offerPickUp");
        visit.RunUntil(() => visit.Host.Scenes.Find<NetworkInventoryDropItem>() is null);

        visit.Say("spot 1"); // on the mole
        visit.Run(3);
        // Puts the player under the surface, and the wait below makes sure that swimming has begun
        // before anything is dropped.
        visit.Player!.Transform.Position = new(-2864, -1, -2383);
        visit.RunUntil(() => visit.Player.SyncClientData.IsSwimming);
        visit.Run(1);
        visit.Hands.Key("i");
        visit.RunUntil(() => visit.CellOf(Soup) is not null);
        visit.Choose(Soup, "_bagDrop");
        visit.RunUntil(() => visit.Host.Scenes.Find<NetworkInventoryDropItem>() is not null);
        // The thing floats at height 0, the water's surface, rather than sinking to the ground.
        Assert.Equal(0, visit.Host.Scenes.Find<NetworkInventoryDropItem>()!.Position.Y, 0.1f);
        visit.Hands.Key("i");
        visit.Accept("_offerPickUp");
        visit.RunUntil(() => visit.Host.Scenes.Find<NetworkInventoryDropItem>() is null);
    }

    [Fact]
    public void The_answer_to_a_click_in_the_bag_comes_before_older_notices()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Run(8); // until the notices of the arrival are gone
        visit.Say($"give {Soup}");
        visit.Hands.Key("i");
        visit.RunUntil(() => visit.CellOf(Soup) is not null);
        foreach (var news in (string[])["The ferry is late", "The ferry is here", "The ferry is gone"])
            visit.Say($"notice 0 {news}");

        // Nobody is hungry here, so eating is refused and the refusal is the answer looked for.
        visit.Choose(Soup, "_itemEat");
        // Too short for three notices to pass one after another, so the answer must have gone
        // ahead of them.
        visit.Run(1.5);
        Assert.True(visit.Reads(visit.Host.Texts.Get("_foodUnavailable")));
    }

    [Fact]
    public void A_friend_sees_what_is_worn_and_dropped_and_all_of_it_is_there_after_a_new_start()
    {
        // Outlives both visits, since the second start has to find what the first one saved.
        using var folder = new TempFolder();
        string login;
        using (var visit = new Visit(folder: folder))
        {
            login = visit.Enter(null);
            // Declared after the visit it joins, so it is disposed first and never outlives its
            // host.
            using var friend = new Visit(visit);
            friend.Enter();
            visit.Say($"give {Soup} 6");
            visit.Say($"give {StripedTee}");
            visit.Say("hunger 60");
            visit.Hands.Key("i");
            visit.RunUntil(() => Soups(visit) is [6]);
            visit.Choose(Soup, "_itemEat");
            visit.RunUntil(() => Soups(visit) is [5]);
            visit.Choose(Soup, "_bagSplit");
            visit.Click("_bagSplit"); // all but one, as the window offers
            visit.RunUntil(() => Soups(visit) is [1, 4]);
            visit.Choose(StripedTee, "_bagWear");
            // The friend may not know this player yet; until then the lookup gives null and the
            // wait goes on.
            friend.RunUntil(() => friend.Client.Objects.GetValueOrDefault(visit.Client.LocalPlayer!.NetId)?.Object.Get<CustomizationBehaviour>()
                .Clothes.GetValueOrDefault(EGeometry.Shirt).Id == StripedTee);
            visit.Choose(Soup, "_bagDrop"); // only one, so nobody asks how many
            friend.RunUntil(() => friend.Host.Scenes.Find<NetworkInventoryDropItem>() is { Data: { Id: Soup, Count: 1 } });
            visit.Hands.Key("i");
            visit.RunUntil(() => visit.Hands.Find("_bagTitle") is null);

            visit.Say("store house");
            visit.See("_storeHouse");
            visit.Choose(Soup, "_storePut");
            // Four soups are shown before and after the move, so there is no change to wait for.
            // The check is that none got lost or doubled.
            visit.Run(1);
            Assert.Equal([4], Soups(visit));
        }

        using (var again = new Visit(folder: folder))
        {
            again.Enter(login);
            again.Read();
            // Read without waiting: the shirt must already be on when the player arrives.
            Assert.Equal(StripedTee, again.Client.LocalPlayer!.Object.Get<CustomizationBehaviour>().Clothes[EGeometry.Shirt].Id);
            again.RunUntil(() => again.Host.Scenes.Find<NetworkInventoryDropItem>() is { Data: { Id: Soup, Count: 1 } });
            again.Say("store house");
            again.RunUntil(() => Soups(again) is [4]);

            // The store closes when nobody can be told any more, which is no error.
            again.Say("drop Lunch");
            again.RunUntil(() => again.IsInMenu);
        }

        // Counts of all soup stacks in the cells shown, smallest first, so that it doesn't matter
        // which cell holds which stack.
        static uint[] Soups(Visit visit) => [.. visit.Cells.Where(static cell => cell.Data?.Item.Id == Soup).Select(static cell => cell.Data!.Count).Order()];
    }
}
