/*
 * Checks what a citizen finds on coming back to the city: that a save holds place, name and
 * condition, that a choice which is no longer open leads to a new offer, and that whoever left at
 * the wheel is put beside the vehicle with room to stand. Each test builds its own TestCity,
 * brings in character 1, steers the world through Say and lets time pass with Run or RunUntil.
 * Vehicles are placed and seats filled inside World.Host.Enter(), and the outcome is read from the
 * world's services afterwards.
 */
using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.Game.Core.PlayerSpawn;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Infrastructure.Network.CustomNetworkManager;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.PlayerSpawn;
using Korvane.LocalWorld.Vehicles;
using Korvane.LocalWorld.Vehicles.Ownership;
using Korvane.Plan;
using Quillon.Maths;

namespace Korvane.LocalWorld.Tests.PlayerSpawn;

public sealed class ReturnTests
{
    [Fact]
    public void A_save_knows_where_everybody_stands_how_they_are_and_what_they_are_called_now()
    {
        using var city = new TestCity();
        city.Enter(1);
        city.Say("tp shop_1");
        city.Say("rename Ada Finch");
        city.Say("health 60");
        // Hunger is the reverse of satiety: 70 here is read back from the save as 100 - 70 = 30.
        city.Say("hunger 70");
        city.Run(5);
        using (city.World.Host.Enter())
            city.Resolve<WorldState>().SaveInSteps();

        var saved = city.Resolve<ICharacterBook>().Find(1)!;
        Assert.Equal(("Ada", "Finch", 60, 30), (saved.FirstName, saved.LastName, saved.Health, saved.Satiety));
        var place = new Vector3(saved.LastPosition.X!.Value, saved.LastPosition.Y!.Value, saved.LastPosition.Z!.Value);
        // The saved place is measured against where the player stands now, not against shop_1, so
        // the test doesn't depend on where exactly the command puts somebody.
        Assert.InRange(Vector3.Distance(place, city.Resolve<WorldPlayers>().All.Single().Position), 0, 1);
    }

    [Fact]
    public void Whoever_chooses_a_place_that_has_gone_meanwhile_is_asked_again()
    {
        using var city = new TestCity();
        var citizen = city.Connect(1);
        city.RunUntil(() => citizen.Client.IsAuthenticated);
        citizen.Client.Ready();
        citizen.Client.Send(new PlayerReadyForSpawnMessage());
        city.RunUntil(() => citizen.Offer is not null);
        var before = citizen.Offer;
        // House is answered with another offer instead of a player, which is why the wait is for
        // an offer that differs from the one kept above.
        citizen.Client.Send(new PlayerSpawnMessage((int)EPlayerSpawnPositionType.House));
        city.RunUntil(() => citizen.Offer != before);
        // Taking the index from the new offer itself makes sure that it names a place which is
        // open now.
        citizen.Client.Send(new PlayerSpawnMessage(citizen.Offer![^1].Index));
        city.RunUntil(() => citizen.Client.LocalPlayer is not null);
    }

    [Theory]
    [InlineData("bank_1")]
    [InlineData("cafe_1", Label = "a narrow lane")]
    public void Whoever_left_at_the_wheel_stands_beside_the_car(string place)
    {
        using var city = new TestCity();
        var citizen = city.Enter(1);
        city.Say("own kettle");
        var (ada, kerb) = (Holder.Character(1), city.Resolve<Roadside>().FindKerb(Places.Named(place).Position, 1));
        city.RunUntil(() => Garages().Of(ada).Any());
        var car = Garages().Of(ada).Single();
        using (city.World.Host.Enter())
        {
            var deals = city.Resolve<Deals>();
            // The deal's task is let go, as its outcome shows further down, when the car is found
            // standing at the kerb.
            _ = deals.CloseAsync(new(Holder.City, Verb.Given), Garages().Bring(car, () => kerb));
        }

        city.Say(FormattableString.Invariant($"tp {kerb.Position.X} {kerb.Position.Z}"));
        city.Run(0.3);
        // The command names only X and Z; setting the client's own transform adds the height of
        // the kerb.
        citizen.Client.LocalPlayer!.Transform.Position = kerb.Position;
        city.RunUntil(() => Garages().FindStanding(car) is not null);
        using (city.World.Host.Enter())
        {
            var (player, seating, standing) = (city.Resolve<WorldPlayers>().FindCharacter(1)!, city.Resolve<Seating>(), Garages().FindStanding(car)!);
            Assert.True(seating.TryPutIn(player, standing, standing.Config.Layout.DriverSeat));
            seating.Follow(player, EVehicleSeatState.GotIn);
        }

        city.Run(0.2);
        citizen.Client.Disconnect();
        city.RunUntil(() => Garages().FindStanding(car) is null); // it will stand there again only after its driver
        city.Enter(1, place: EPlayerSpawnPositionType.LastExit);
        city.RunUntil(() => Garages().FindStanding(car) is not null);
        var back = city.Resolve<WorldPlayers>().FindCharacter(1)!;
        // The lower bound matters as much as the upper one: a driver put back inside the car would
        // be nearer than 0.5.
        Assert.InRange(Garages().FindStanding(car)!.MetresTo(back.Position), 0.5f, 1.5f);
        Assert.True(new StandingRoom(SharedCity.GetPlanAsync().Result, back.Place, 2).IsFree(back.Place));

        Garages Garages() => city.Resolve<Garages>();
    }

    [Fact]
    public void Whoever_left_at_the_wheel_against_the_wall_of_the_mole_does_not_come_back_beyond_it()
    {
        using var city = new TestCity();
        city.Enter(1);
        var plan = SharedCity.GetPlanAsync().Result;
        var mole = plan.Streets.Bridges.First(static bridge => bridge.Name == "The Mole");
        // A quarter turn of the direction along the mole: (1, 0) becomes (0, 1). The wheel then
        // stands 1.5 short of the edge on that side, which leaves no room between car and wall.
        var toWall = new Vector2(-mole.Along.Y, mole.Along.X);
        var wheel = mole.At(0.5f) + toWall * (mole.HalfWidth - 1.5f);
        var place = new Vector3(wheel.X, mole.DeckAt(0.5f, plan.Terrain), wheel.Y);
        using (city.World.Host.Enter())
        {
            city.Resolve<WorldVehicles>().Spawn(3, place, Rotations.Look(new(mole.Along.X, 0, mole.Along.Y)));
            var back = city.Resolve<BesideVehicles>().Find(place)!.Value.Position;
            // A negative product means that the place lies on the side of the wheel away from the
            // wall. With toWall (0, 1), an offset of (0, -2) gives -2, while a place beyond the
            // wall would give a positive number.
            Assert.True(Vector2.Dot(new Vector2(back.X, back.Z) - wheel, toWall) < 0);
        }
    }

    [Fact]
    public void Whoever_left_at_the_wheel_below_the_lighthouse_comes_back_beside_the_car()
    {
        using var city = new TestCity();
        city.Enter(1);
        var lighthouse = Places.Named("mark_1").Position;
        // The height is set by hand here, not taken from the terrain, and the place found must lie
        // within 3 of it in all three dimensions.
        var place = new Vector3(lighthouse.X + 14, 3.5f, lighthouse.Y);
        using (city.World.Host.Enter())
        {
            city.Resolve<WorldVehicles>().Spawn(3, place, Quaternion.Identity);
            Assert.InRange(Vector3.Distance(city.Resolve<BesideVehicles>().Find(place)!.Value.Position, place), 1, 3);
        }
    }
}
