/*
 * Puts people into fights in a simulated city and checks what comes of them: a player knocked out
 * in a territory fight gets up again, a blow against another player brings guilt unless such a
 * fight is on, and a Fighter lands no blow on somebody in a car. Each test builds its own
 * TestCity, enters characters and sets up the scene inside a Host.Enter scope. Time passes only
 * through Run or RunUntil, so a result is asserted after one of them has had time to bring it
 * about.
 */
using System.Numerics;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.PlayerSpawn;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Meta.Fraction;
using Korvane.LocalWorld.Fraction;
using Korvane.LocalWorld.Fraction.Gang;
using Korvane.LocalWorld.Fraction.Police;
using Korvane.LocalWorld.Health;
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
            // First would throw on an empty list, hence the wait for regions. The player belongs
            // to gang1, so the region has to be another fraction's before Begin raises no
            // objection, which is what null stands for.
            city.Resolve<Travels>().Put(players.All[0], turf.Regions.First(static region => region.Fraction!.Code != EFraction.Gang1).Position);
            Assert.Null(city.Resolve<Captures>().Begin(players.All[0]));
        }

        city.Run(1);
        city.Say("knock");
        if (comesBack)
        {
            ada.Client.Disconnect();
            // The old entry must be gone before the same character enters again, or players.All[0]
            // could still be the player from before.
            city.RunUntil(() => players.All.Count == 0);
            city.Enter(1, place: EPlayerSpawnPositionType.LastExit);
        }
        else
        {
            using (city.World.Host.Enter())
                city.Resolve<Memberships>().SetRank(1, 4);
        }

        // Without this check a knock that was lost on the way would let the wait below end at once
        // and the test pass for nothing.
        Assert.True(players.All[0].Get<SyncDataFromServer>().IsKnocked);
        city.RunUntil(() => !players.All[0].Get<SyncDataFromServer>().IsKnocked);
    }

    [Theory]
    [InlineData(true, false, Label = "in a fight for a territory, from which the police look away")]
    [InlineData(false, true, Label = "without one")]
    public void Whoever_strikes_another_player_is_guilty(bool isFight, bool isGuilty)
    {
        using var city = new TestCity { ThrowsOnFault = false }; // these clients have no screens for a fight
        foreach (var character in (uint[])[1, 2])
            city.Enter(character);
        var (players, turf) = (city.Resolve<WorldPlayers>().All, city.Resolve<Turf>());
        city.Say("as 1 join gang1 5");
        city.Say("as 2 join gang2 5");
        city.RunUntil(() => turf.Regions.Count > 0);
        using (city.World.Host.Enter())
        {
            // Both stand on the same spot in either case, on ground of the second player's gang,
            // so that only the call of Begin separates guilt from no guilt.
            foreach (var player in players)
                city.Resolve<Travels>().Put(player, turf.Regions.First(static region => region.Fraction!.Code == EFraction.Gang2).Position);
            if (isFight)
                Assert.Null(city.Resolve<Captures>().Begin(players[0]));
        }

        city.Run(1);
        using (city.World.Host.Enter())
            city.Resolve<Bodies>().Hurt(players[1], new(players[0].Object!.NetId, players[1].Object!.NetId, EHitAction.Damage, EHitType.Melee, 5, players[1].Position, Vector3.UnitZ));
        Assert.Equal(isGuilty, city.Resolve<Wanted>().IsGuilty(players[0]));
    }

    [Fact]
    public void Nobody_is_beaten_through_the_roof_of_a_car()
    {
        using var city = new TestCity { ThrowsOnFault = false }; // these clients have no bodies to seat
        var body = city.Enter(1).Client.LocalPlayer!.Transform;
        // The largest float lets the first measured distance replace it in Math.Min.
        var (seating, player, blows, nearest) = (city.Resolve<Seating>(), city.Resolve<WorldPlayers>().FindCharacter(1)!, 0, float.MaxValue);
        Fighter fighter;
        WorldVehicle car;
        using (city.World.Host.Enter())
        {
            car = city.Resolve<WorldVehicles>().Spawn(2, player.Position + Vector3.UnitX * 2, Quaternion.Identity);
            Assert.Null(seating.TryKeep(player, car, car.Config.Layout.DriverSeat));
            seating.Follow(player, EVehicleSeatState.GotIn);
            // The car stands 2 along X from the player and the fighter 12, so the fighter starts
            // 10 away from the car.
            fighter = new Fighter(city.Resolve<Errands>(), player.Position + Vector3.UnitX * 12);
        }

        Fight(10);
        Assert.Equal(0, blows);
        // The upper bound proves that the fighter came closer than the 10 at the start, the lower
        // one that they stopped outside the car. It has to be checked before the car is moved onto
        // them, as nearest is never reset.
        Assert.InRange(nearest, car.Config.LocalBounds.Scale.X / 2, 6);

        car.Networked.Object.Transform.Position = fighter.Position; // drives at them
        Fight(2);
        // The distance was 0 when the car was set down, so at least 1 means that the fighter has
        // stepped aside.
        Assert.InRange(Vector3.Distance(car.Position, fighter.Position), 1, 6);

        using (city.World.Host.Enter())
            seating.Follow(player, EVehicleSeatState.GotOut);
        body.Position = fighter.Position + Vector3.UnitX * 3;
        Fight(10);
        Assert.InRange(blows, 1, 10);

        // Fighter and city advance by the same step, about 50 times a second, so that neither runs
        // ahead of the other. Both blows and nearest keep counting over all calls.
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
