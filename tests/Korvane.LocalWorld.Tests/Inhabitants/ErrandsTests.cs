/*
 * Checks how people called by Errands walk: round cars and players, on after a shock, up again
 * once a car has gone, and along free ground away from doors. Most tests call an Extra near a
 * player, begin GoAsync and step the city until the walk ends. The condition given to RunUntil
 * often doubles as a probe that notes the smallest distance on the way.
 */
using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.Inhabitants.Extras;
using Korvane.LocalWorld.Vehicles;
using Korvane.Plan;
using Quillon.Maths;

namespace Korvane.LocalWorld.Tests.Inhabitants;

public sealed class ErrandsTests
{
    /// <summary>
    /// The extra starts 5 m on one side of the car and is sent 5 m beyond it on the other, so the
    /// straight line leads through its middle. The angle turns that line while the car stays as it
    /// is.
    /// </summary>
    [Theory]
    [InlineData(0, Label = "lengthwise")]
    [InlineData(35, Label = "aslant")]
    [InlineData(90, Label = "from the side")]
    public void Who_leaves_walks_round_a_car_that_stands_in_the_way(float degrees)
    {
        const float Metres = 5;
        using var city = new TestCity();
        city.Enter(1);
        var way = Vector3.Transform(Vector3.UnitZ, Rotations.FromEuler(0, degrees, 0)) * Metres;
        WorldVehicle car;
        Extra extra;
        Task walk;
        using (city.World.Host.Enter())
        {
            car = city.Resolve<WorldVehicles>().Spawn(2, city.Resolve<WorldPlayers>().FindCharacter(1)!.Position + Vector3.UnitX * Metres, Quaternion.Identity);
            extra = city.Resolve<Errands>().Call(car.Position - way);
            walk = extra.GoAsync([car.Position + way], 1.5f, CancellationToken.None);
        }

        // Half the extents of the car, so size.X is half its width, which the message below
        // doubles again.
        var (size, nearest) = (car.Config.LocalBounds.Scale / 2, float.MaxValue);
        var ground = Footprint.Along(new(car.Position.X, car.Position.Z), Vector2.UnitY, size.Z, size.X);
        city.RunUntil(() =>
        {
            // Measured at each check, since the closest moment lies somewhere in the middle of the
            // walk.
            nearest = Math.Min(nearest, Vector2.Distance(ground.Nearest(extra.Body.Place), extra.Body.Place));
            return walk.IsCompleted;
        }, 20);

        Assert.True(nearest > size.X, $"{nearest} m from the middle line of a car that is {size.X * 2} m wide");
    }

    /// <summary>
    /// From 2 m before the player to 4 m behind, straight through them. A straight walk would bring
    /// the distance near 0, and more than 1.5 m would be a needlessly wide detour.
    /// </summary>
    [Fact]
    public void Who_leaves_walks_round_a_player()
    {
        using var city = new TestCity();
        city.Enter(1);
        Extra extra;
        Task walk;
        Vector3 player;
        using (city.World.Host.Enter())
        {
            player = city.Resolve<WorldPlayers>().FindCharacter(1)!.Position;
            extra = city.Resolve<Errands>().Call(player - Vector3.UnitX * 2);
            walk = extra.GoAsync([player + Vector3.UnitX * 4], 1.5f, CancellationToken.None);
        }

        var nearest = float.MaxValue;
        city.RunUntil(() =>
        {
            nearest = Math.Min(nearest, Vector3.Distance(extra.Body.Position, player));
            return walk.IsCompleted;
        }, 20);

        Assert.InRange(nearest, 0.5f, 1.5f);
    }

    /// <summary>
    /// The errand is given after the shock. Half a second later the body must still be on the exact
    /// spot and show the reaction, and only then does the walk go on and end in Idle.
    /// </summary>
    [Theory]
    [InlineData(null, EAnimationState.Flinch, Label = "a shot near by")]
    [InlineData(EHitType.Melee, EAnimationState.Flinch)]
    [InlineData(EHitType.Firearm, EAnimationState.Ragdoll)]
    public void Who_is_struck_goes_on_with_the_errand_afterwards(EHitType? kind, EAnimationState expected)
    {
        using var city = new TestCity();
        city.Enter(1);
        using var entered = city.World.Host.Enter();
        var player = city.Resolve<WorldPlayers>().FindCharacter(1)!;
        var extra = city.Resolve<Errands>().Call(player.Position + Vector3.UnitX * 3);
        // Start and goal are fixed before the blow, so that any shift it causes would show.
        var (shown, start, goal) = (extra.Body.Networked.Object.Get<SyncDataFromClient>(), extra.Body.Position, extra.Body.Position + Vector3.UnitX * 3);
        if (kind is { } hit)
            Assert.True(city.Resolve<StreetLife>().TryStrike(new NetworkHitData(player.Object!.NetId, extra.NetId, EHitAction.Damage, hit, 10, start, Vector3.UnitZ)));
        else
            city.Resolve<StreetLife>().HearShot(player.Position);
        var walk = extra.GoAsync([goal], 1.5f, CancellationToken.None);
        city.Run(0.5);
        Assert.Equal((expected, start), (shown.AnimationState, extra.Body.Position));

        city.RunUntil(() => walk.IsCompleted, 20);
        Assert.Equal(EAnimationState.Idle, shown.AnimationState);
    }

    /// <summary>
    /// The car is put right on top of the extra. After 15 seconds the body must still lie there,
    /// and only removing the car lets it stand up.
    /// </summary>
    [Fact]
    public void Who_lies_below_a_car_gets_up_when_it_has_gone()
    {
        using var city = new TestCity();
        city.Enter(1);
        using var entered = city.World.Host.Enter();
        var player = city.Resolve<WorldPlayers>().FindCharacter(1)!;
        var extra = city.Resolve<Errands>().Call(player.Position + Vector3.UnitX * 5);
        var car = city.Resolve<WorldVehicles>().Spawn(2, extra.Body.Position, Quaternion.Identity);
        city.Run(0.1);
        Assert.True(city.Resolve<StreetLife>().TryStrike(
            new NetworkHitData(player.Object!.NetId, extra.NetId, EHitAction.Damage, EHitType.Firearm, 10, car.Position, Vector3.UnitZ)));
        var shown = extra.Body.Networked.Object.Get<SyncDataFromClient>();
        city.Run(15);
        Assert.Equal(EAnimationState.Ragdoll, shown.AnimationState);

        city.Resolve<WorldVehicles>().Remove(car);
        city.RunUntil(() => shown.AnimationState == EAnimationState.StandUp, 8);
    }

    /// <summary>
    /// Follows the way from each door in steps of half a metre and asks for room for two at each of
    /// them. The first 3 m are exempt, as it may be narrow right at the door.
    /// </summary>
    [Fact]
    public void Who_is_led_away_from_a_door_has_room_beside_the_officer()
    {
        const float Metres = 14, FromDoor = 3, TwoPeople = 0.55f, Step = 0.5f;
        using var city = new TestCity();
        using var entered = city.World.Host.Enter();
        var (errands, plan, blocks) = (city.Resolve<Errands>(), city.Resolve<CitySurvey>().Plan, new Dictionary<Block, Furnishing>());
        Vector3 besideWall = new(-2998, 6, -696);
        // Places without a door give null, which OfType drops. The spot beside a wall is put in
        // front as a case of its own, and it alone must yield a way of at least 3 m.
        foreach (var start in Places.All.Where(place => place.Kind is not ("gas_station" or "townhall")).Select(place => plan.FindDoor(place)?.Step).OfType<Vector3>().Prepend(besideWall))
        {
            var (from, walked) = (start, 0f);
            foreach (var corner in errands.FindWayAlong(start, Metres))
            {
                // Stops within half a metre of a corner and takes the rest into the next leg: with
                // a corner 1.2 m away it walks 1 m and turns 0.2 m early. The distance is added
                // after the check, so the first point checked is the seventh, 3.5 m from the
                // start.
                for (; Vector3.Distance(from, corner) > Step; walked += Step)
                {
                    from += Vector3.Normalize(corner - from) * Step;
                    Assert.True(walked < FromDoor || IsFree(new(from.X, from.Z)), $"{from} on the way from {start}");
                }
            }

            Assert.InRange(walked, start == besideWall ? FromDoor : 0, Metres); // far out there is no pavement
        }

        // Ground outside any block counts as free. The furnishing of a block is built once and
        // kept, since many steps fall into the same block.
        bool IsFree(Vector2 place) => plan.BlockAt(place) is not { } block
            || (blocks.TryGetValue(block, out var known) ? known : blocks[block] = new(plan, block)).IsFree(place, TwoPeople);
    }
}
