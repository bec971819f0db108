using System.Numerics;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.PlayerSpawn;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Meta.Fraction;
using Korvane.LocalWorld.Fraction;
using Korvane.LocalWorld.Fraction.Gang;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Inhabitants.Extras;
using Korvane.LocalWorld.Vehicles;

namespace Korvane.LocalWorld.Tests.Fraction;

public sealed class FighterTests
{
    [Theory]
    [InlineData(false, Label = "who has got another rank meanwhile")]
    [InlineData(true, Label = "who has lost the line and come back")]
    public void Friends_pull_up_whoever_lies_in_a_fight(bool comesBack)
    {
        using var city = new TestCity { ThrowsOnFault = false }; // these clients have no screens for a fight
        var (ada, players, turf) = (city.Enter(1), city.Resolve<WorldPlayers>(), city.Resolve<Turf>());
        city.Say("join gang1 5");
        city.RunUntil(() => turf.Regions.Count > 0);
        using (city.World.Host.Enter())
        {
            city.Resolve<Travels>().Put(players.All[0], turf.Regions.First(static region => region.Fraction!.Code != EFraction.Gang1).Position);
            Assert.Null(city.Resolve<Captures>().Begin(players.All[0]));
        }

        city.Run(1);
        city.Say("knock");
        if (comesBack)
        {
            ada.Client.Disconnect();
            city.RunUntil(() => players.All.Count == 0);
            city.Enter(1, place: EPlayerSpawnPositionType.LastExit);
        }
        else
        {
            using (city.World.Host.Enter())
                city.Resolve<Memberships>().SetRank(1, 4);
        }

        Assert.True(players.All[0].Get<SyncDataFromServer>().IsKnocked);
        city.RunUntil(() => !players.All[0].Get<SyncDataFromServer>().IsKnocked);
    }

    [Fact]
    public void Nobody_is_beaten_through_the_roof_of_a_car()
    {
        using var city = new TestCity { ThrowsOnFault = false }; // these clients have no bodies to seat
        var body = city.Enter(1).Client.LocalPlayer!.Transform;
        var (seating, player, blows, nearest) = (city.Resolve<Seating>(), city.Resolve<WorldPlayers>().FindCharacter(1)!, 0, float.MaxValue);
        Fighter fighter;
        WorldVehicle car;
        using (city.World.Host.Enter())
        {
            car = city.Resolve<WorldVehicles>().Spawn(2, player.Position + Vector3.UnitX * 2, Quaternion.Identity);
            Assert.Null(seating.TryKeep(player, car, car.Config.Layout.DriverSeat));
            seating.Follow(player, EVehicleSeatState.GotIn);
            fighter = new Fighter(city.Resolve<Errands>(), player.Position + Vector3.UnitX * 12);
        }

        Fight(10);
        Assert.Equal(0, blows);
        Assert.InRange(nearest, car.Config.LocalBounds.Scale.X / 2, 6);

        car.Networked.Object.Transform.Position = fighter.Position; // drives at them
        Fight(2);
        Assert.InRange(Vector3.Distance(car.Position, fighter.Position), 1, 6);

        using (city.World.Host.Enter())
            seating.Follow(player, EVehicleSeatState.GotOut);
        body.Position = fighter.Position + Vector3.UnitX * 3;
        Fight(10);
        Assert.InRange(blows, 1, 10);

        void Fight(double seconds)
        {
            const float Step = 0.02f;
            for (var passed = 0.0; passed < seconds; passed += Step)
            {
                using (city.World.Host.Enter())
                    fighter.Update(Step, player, (_, _) => blows++);
                city.Run(Step);
                nearest = Math.Min(nearest, Vector3.Distance(car.Position, fighter.Position));
            }
        }
    }
}
