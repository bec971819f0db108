/*
 * Checks how a pedestrian answers blows, greetings, talk, crowding, cars and horns. The
 * constructor takes a stranger from StreetWatch and StandAt puts them on the square for a long
 * visit, with the player 8 m in front. Each test then acts through the player, a car or the person
 * directly, steps the watch and reads the animation in _shown or the place of the person. Changes
 * to the person are made inside Host.Enter, and time is run after it.
 */
using System.Numerics;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.Inhabitants.Pastimes;
using Korvane.LocalWorld.Nickname;
using Korvane.LocalWorld.Vehicles;
using Korvane.Plan;
using static Korvane.LocalWorld.Tests.Inhabitants.StreetLifeTests;

namespace Korvane.LocalWorld.Tests.Inhabitants;

/// <summary>Somebody stands on the open ground before the fountain, and a player does something to them.</summary>
public sealed class ReactionTests : IDisposable
{
    /// <summary>
    /// The fixed seed and time of day keep the choice of strangers the same from run to run.
    /// </summary>
    private readonly StreetWatch _watch = new(seed: 9, dayPart: 0.05f);
    private readonly Pedestrian _person;
    private readonly SyncDataFromClient _shown;
    private readonly Vector2 _place = FerrySquare.Arrival;

    /// <summary>
    /// The player has to be moved first, because the strangers are looked up around the new place.
    /// </summary>
    public ReactionTests()
    {
        _watch.MoveTo(_place + new Vector2(0, 8));
        _person = _watch.Strangers.First();
        _shown = ShownBy(_person);
        StandAt(_place);
    }

    public void Dispose() => _watch.Dispose();

    /// <summary>
    /// One blow makes the person flinch, and the third brings them down. About 7.3 seconds after
    /// that they are getting up, and then they walk again.
    /// </summary>
    [Fact]
    public void Who_is_hit_too_often_lies_there_for_a_while()
    {
        Strike();
        Assert.Equal(EAnimationState.Flinch, _shown.AnimationState);

        Strike();
        Strike();
        Assert.Equal(EAnimationState.Ragdoll, _shown.AnimationState);
        _watch.Run(7);
        Assert.Equal(EAnimationState.StandUp, _shown.AnimationState);
        Assert.True(_watch.RunUntil(() => _shown.AnimationState == EAnimationState.Locomotion, seconds: 10));

        // The short run after each blow lets the animation show before it is read.
        void Strike()
        {
            Assert.True(_watch.City.Resolve<StreetLife>().TryStrike(new NetworkHitData(
                _watch.Player.Object!.NetId, _person.Body.Networked.NetId, EHitAction.Damage, EHitType.Melee, 10, default, Vector3.UnitZ)));
            _watch.Run(0.3f);
        }
    }

    /// <summary>
    /// The car covers the person before the blow. After 20 seconds they must still lie there; then
    /// it drives 6 m off at 3 m/s, about two seconds, and they may rise.
    /// </summary>
    [Fact]
    public void Who_lies_below_a_car_gets_up_when_it_has_gone()
    {
        var car = _watch.BringCar(_place, Vector2.UnitX);
        _watch.Run(0.1f);
        using (_watch.City.World.Host.Enter())
            _person.Strike(isHeavy: true);
        _watch.Run(20);
        Assert.Equal(EAnimationState.Ragdoll, _shown.AnimationState);

        for (var driven = 0f; driven < 6; driven += 3 * StreetWatch.Step)
            _watch.Drive(car, Vector2.UnitX * 3);
        Assert.True(_watch.RunUntil(() => _shown.AnimationState == EAnimationState.StandUp, seconds: 8));
    }

    /// <summary>
    /// The same request is made twice, and only the end of the Beating pastime lies between refusal
    /// and consent.
    /// </summary>
    [Fact]
    public void Nobody_gives_their_name_to_whoever_has_just_struck_them()
    {
        INetworkFriendshipProviderCommands people = _watch.City.Resolve<FriendshipKeeper>();
        _watch.MoveTo(_place + new Vector2(0, 3));
        using (_watch.City.World.Host.Enter())
            _person.Strike(isHeavy: true);
        Ask();
        Assert.False(IsKnown());

        Assert.True(_watch.RunUntil(() => _person.Pastime is not Beating, seconds: 20));
        Ask();
        Assert.True(IsKnown());

        // Three seconds pass because the answer does not come at once.
        void Ask()
        {
            using (_watch.City.World.Host.Enter())
                people.CmdRequestFriendship(null!, _person.Body.Networked.NetId, _watch.Player.Connection);
            _watch.City.Run(3);
        }

        bool IsKnown() => _watch.Player.Get<NetworkFriendshipProvider>().Friends.FindIndex(friend => friend.PlayerNetId == _person.Body.Networked.NetId) >= 0;
    }

    [Theory]
    [InlineData("wave", "wave")]
    [InlineData("dance_disco", "clap")]
    public void What_a_player_does_is_answered(string done, string answer)
    {
        _watch.Player.Get<SyncDataFromClient>().AdditiveAnimationId = done;
        Assert.True(_watch.RunUntil(() => _shown.AdditiveAnimationId == answer, seconds: 2));
    }

    /// <summary>
    /// The person is addressed while walking, pausing or looking at a view. Pause and visit last 3
    /// seconds, so staying for 40 shows that the talk holds them and not the pastime.
    /// </summary>
    [Theory]
    [InlineData("walk", true)]
    [InlineData("phone", true)]
    [InlineData("view", true)]
    [InlineData("walk", false, Label = "nobody waits for ever")]
    public void Whoever_is_spoken_to_stays_until_that_is_over(string doing, bool isEnded)
    {
        const float Reach = 6; // metres
        INetworkFriendshipProviderCommands people = _watch.City.Resolve<FriendshipKeeper>();
        _watch.MoveTo(_place + new Vector2(0, 4));
        using (_watch.City.World.Host.Enter())
        {
            _person.Begin(doing switch
            {
                "walk" => null,
                "phone" => new Pause(doing, seconds: 3),
                _ => new Visit(_person.Street, new Haunt(HauntKind.View, _place, Vector2.UnitY), seconds: 3),
            });
            people.CmdAddress(null!, _person.Body.Networked.NetId, _watch.Player.Connection);
        }

        _watch.Run(40);
        Assert.InRange(Vector2.Distance(_person.Place, _watch.Player.Place), 1, Reach);
        // Addressing the id 0 ends the talk. In the other case nobody ends it, and the person has
        // to leave by themselves after a long wait.
        if (isEnded)
            people.CmdAddress(null!, 0, _watch.Player.Connection);
        else
            _watch.City.Run(100);
        Assert.True(_watch.RunUntil(() => Vector2.Distance(_person.Place, _watch.Player.Place) > Reach, seconds: 60));
    }

    /// <summary>
    /// The player steps to about 0.4 m from the person, who must make way to between 1 and 3 m, and
    /// return to within 0.1 m once the player is gone.
    /// </summary>
    [Fact]
    public void People_make_room_for_a_player_and_come_back()
    {
        _watch.MoveTo(_place + new Vector2(0.1f, 0.4f));
        _watch.Run(4);
        Assert.InRange(Vector2.Distance(_person.Place, _watch.Player.Place), 1, 3);

        _watch.MoveTo(_place + new Vector2(0, 8));
        Assert.True(_watch.RunUntil(() => Vector2.Distance(_person.Place, _place) < 0.1f, seconds: 10));
    }

    /// <summary>
    /// At 5 m/s the 15 m to the person take 3 seconds, enough to step aside; at 40 m/s the 12 m
    /// take 0.3. Both cars go 18 m and so pass the spot.
    /// </summary>
    [Theory]
    [InlineData(5, false, Label = "a slow car is dodged")]
    [InlineData(40, true, Label = "from a fast one there is no time to get away")]
    public void A_car_comes_across_the_square(float speed, bool isHit)
    {
        // Gathered at every step, since a state in the middle of the drive may be over by the end.
        var states = new HashSet<EAnimationState>();
        var car = _watch.BringCar(_place + new Vector2(0.3f, speed < 10 ? 15 : 12), -Vector2.UnitY);
        for (var driven = 0f; driven < 18; driven += speed * StreetWatch.Step)
        {
            _watch.Drive(car, -Vector2.UnitY * speed);
            states.Add(_shown.AnimationState);
        }

        Assert.Equal(isHit, states.Contains(EAnimationState.Ragdoll));
        Assert.Contains(isHit ? EAnimationState.Ragdoll : EAnimationState.Locomotion, states);
    }

    /// <summary>
    /// A car runs over the far end of a bench for two from behind. The near seat must be given up
    /// as well, because the bench breaks as a whole.
    /// </summary>
    [Fact]
    public void Nobody_sits_on_a_bench_that_a_car_has_run_over()
    {
        var street = _person.Street;
        var bench = street.FurnishingOf(street.Plan.BlockAt(_place)!).Haunts.First(static haunt => haunt is { Kind: HauntKind.Bench, Group.Length: 2 }).Group;
        var (seat, other) = (bench[0], bench[1]);
        var along = Vector2.Normalize(other.Place - seat.Place);
        using (_watch.City.World.Host.Enter())
        {
            var visit = new Visit(street, seat, seconds: 100);
            _person.Begin(visit);
            visit.Settle(_person);
        }

        // It starts 6 m behind the bench and 0.9 m beyond the other seat, heading the way the
        // sitter looks.
        var car = _watch.BringCar(other.Place + along * 0.9f - seat.Facing * 6, seat.Facing); // it catches only the other end
        // A single step first, to show that the bench is whole while the car is still far off.
        _watch.Drive(car, seat.Facing * 1.5f);
        Assert.False(street.Broken.Has(seat));
        for (var driven = 0f; driven < 6; driven += 1.5f * StreetWatch.Step)
            _watch.Drive(car, seat.Facing * 1.5f);

        Assert.NotEqual(seat, (_person.Pastime as Visit)?.Haunt);
        // Nobody sits there now, so the seat is refused because it is broken. Once the player is
        // 400 m away it stands again.
        Assert.False(street.IsFree(seat));
        _watch.MoveTo(_place + new Vector2(400, 0));
        Assert.True(street.IsFree(seat), "It never stands again");
    }

    /// <summary>
    /// The car never moves here. A person stays put before an empty one for 3 seconds, and steps
    /// more than 1.2 m to the side once its driver's seat is taken.
    /// </summary>
    [Fact]
    public void Nobody_holds_up_a_car_that_pushes_slowly()
    {
        var car = _watch.BringCar(_place + new Vector2(0.3f, 2.6f), -Vector2.UnitY);
        _watch.Run(3);
        Assert.True(Vector2.Distance(_person.Place, _place) < 0.5f, "Somebody leaves a car without a driver");

        car.Seats.SeatsSyncData.Add(new(EVehicleSeatState.GotIn, uint.MaxValue, car.Config.Layout.DriverSeat.Index)); // somebody whom no client knows
        Assert.True(_watch.RunUntil(() => MathF.Abs(_person.Place.X - car.Position.X) > 1.2f, seconds: 5));
    }

    /// <summary>
    /// The person has a car 2.5 m behind them along the pavement, so the way out is sideways to the
    /// road. Honking must not keep them from it.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true, Label = "also while it honks")]
    public void Who_stands_between_a_wall_and_a_car_along_the_pavement_steps_down_from_the_kerb(bool honks)
    {
        const float ToBumper = 2.5f, Aside = 1.1f;
        var lane = _watch.Streets.Lanes.Near(new(-2615, -296));
        // The point on the lane nearest to the given spot, moved to the right as far as the kerb
        // and 1.2 m more, which puts it on the pavement.
        var place = lane.At(lane.Along(new(-2615, -296))) - lane.Left * (lane.ToKerb + 1.2f);
        _watch.MoveTo(place + lane.Left * 6);
        StandAt(place);
        var car = _watch.BringDriver(place - lane.Direction * ToBumper, lane.Direction);
        if (honks)
            _watch.City.Resolve<WorldVehicles>().Honk(car, isHonking: true);
        // Only the part of the movement towards the road counts, so walking ahead of the car would
        // not do.
        Assert.True(_watch.RunUntil(() => Vector2.Dot(_person.Place - place, lane.Left) > Aside, seconds: 6));
    }

    [Fact]
    public void A_horn_is_answered_with_a_fist()
    {
        _watch.City.Resolve<WorldVehicles>().Honk(_watch.BringCar(_place + new Vector2(6, 0), Vector2.UnitY), isHonking: true);
        _watch.Run(0.5f);
        Assert.Equal("scold", _shown.ScriptedAnimationId);
    }

    /// <summary>
    /// Appear needs a way near the place and fails without one. Settle puts the person into the
    /// visit at once instead of letting them walk there, and its 100 seconds keep it from ending by
    /// itself during the shorter tests.
    /// </summary>
    private void StandAt(Vector2 place)
    {
        using var entered = _watch.City.World.Host.Enter();
        _person.Appear(_person.Street.WayNear(place)!.Value, place, speed: 1.3f);
        var visit = new Visit(_person.Street, new Haunt(HauntKind.View, place, Vector2.UnitY), seconds: 100);
        _person.Begin(visit);
        visit.Settle(_person);
    }
}
