/*
 * Makes people go limp through cars, falls, water and knockouts, and compares what other machines
 * show with the body on the victim's own machine. Tests with cars use a yard of several motorists;
 * the others use a gym with added clients, each of which needs the same scenery built for it.
 * `Track` follows one person on one machine: its places can be read at any time, but the
 * smoothness it reports covers just the frames in which `Look` was called. Most tests let things
 * settle first and spoil the line afterwards, so that only the movement in question is judged.
 */
using System.Numerics;
using Korvane.Content.People.Body;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.WaterSystem;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Scenarios.Driving;
using Quillon;
using Quillon.Animation;
using Quillon.Network;
using Quillon.Physics;

namespace Korvane.Scenarios.Bodies;

/// <summary>Who is thrown, falls or floats does so for everybody else as on their own machine: without a leap, and to the same place.</summary>
public class LimpBodyTests
{
    private const uint Walnut = 3;
    private const float Leap = 0.3f, BadLeap = 1.1f; // metres by which a step differs from the one before it

    /// <summary>
    /// For the bad line cases. They get the wider limits where a car throws somebody, but the same
    /// `Leap` as a good line for falls from the tower and into the water.
    /// </summary>
    private static readonly LinkFaults BadLine = new() { DelaySeconds = 0.12, JitterSeconds = 0.05, Loss = 0.1, SilentSeconds = 0.4 };

    /// <summary>
    /// No speed is set: the car starts from rest at full throttle, and the run-up in `metres`
    /// decides how fast it is at the victim.
    /// </summary>
    [Theory]
    [InlineData(25, false, Label = "at 37 km/h")]
    [InlineData(50, false, Label = "at 50 km/h")]
    [InlineData(25, true)]
    public void Whoever_is_run_over_is_thrown_along_the_road(float metres, bool isBadLine)
    {
        using var yard = new Yard();
        // The victim stands 0.4 m off the middle of the car's path. Driver and friend are 6 m to
        // the side, out of its way.
        var (victim, driver, friend) = (yard.Invite(new(0.4f, 0, 0)), yard.Invite(new(-6, 0, -metres)), yard.Invite(new(-6, 0, 3)));
        var parked = yard.Park(Walnut, new(0, 0.1f, -metres));
        yard.Find<Car>(victim, parked);
        yard.Find<Car>(friend, parked);
        var car = yard.LetDrive<Car>(driver, parked);
        Track[] seen = [new(SeenBy(driver)), new(SeenBy(friend))];
        yard.Faults = isBadLine ? BadLine : new() { DelaySeconds = 0.05 };

        driver.Input = new(1, 0, 0);
        // `Look` comes first in the condition so that the tracks are also sampled while the car
        // approaches, and the blow itself is part of what they measure.
        yard.RunUntil(() => Look() && victim.Body.Ragdoll.Enabled);
        driver.Input = default;
        for (var i = 0; i < 300; i++)
        {
            // One step at a time, as `HardestChange` compares neighbouring samples and would grow
            // if steps were skipped. The 300 steps make 5 seconds.
            yard.Run(1 / 60.0);
            Look();
        }

        Assert.All(seen, track =>
        {
            Assert.InRange(track.HardestChange, 0, isBadLine ? BadLeap : Leap);
            Assert.InRange(track.Highest, 1.5f, 1.9f); // the head; nobody is lifted by the car
            Assert.InRange(Vector3.Distance(track.Hips, victim.Body.Ragdoll.Hips.Position), 0, isBadLine ? 5 : 3); // both still slide, one as late as the line
        });
        // By then the car must be more than 8 m further on than the body, or it would have caught
        // on the car.
        Assert.True(car.Transform.Position.Z - victim.Body.Ragdoll.Hips.Position.Z > 8, "the car takes them along");

        // Each track returns true, so `TrueForAll` never stops early and samples them all.
        bool Look() => Array.TrueForAll(seen, static track => track.Look());
        // The victim as that motorist's machine has them, found by the network id that is the same
        // for everybody.
        IPlayer SeenBy(Motorist who) => who.Client.Objects[victim.Client.LocalPlayer!.NetId].Object.Get<IPlayer>();
    }

    [Theory]
    [InlineData(1.55f, Label = "on the roof")]
    [InlineData(8, Label = "onto the roof")]
    public void Who_falls_down_on_a_parked_car_lies_there_also_for_latecomers(float height)
    {
        using var yard = new Yard();
        var (victim, friend) = (yard.Invite(new(4, 0, 0)), yard.Invite(new(-6, 0, 3)));
        var parked = yard.Park(Walnut, new(0, 0.1f, 0));
        yard.Find<Car>(victim, parked);
        yard.Find<Car>(friend, parked);
        using (victim.Client.Host.Enter())
        {
            // Moved on the victim's own machine, from beside the car to above its middle. At 1.55
            // m the fall begins at the roof, at 8 m it ends there.
            victim.Body.Transform.Position = new(0, height, 0);
            victim.Body.ActionStateMachine!.Enter<RagdollState, RagdollStateData>(new(false, false, EActiveRagdollAnimation.None, default, false));
        }

        yard.Run(4);
        // Joins after the fall is over and the body has had 4 seconds to come to rest, so this
        // machine has to place it on the roof without having seen how it got there.
        var latecomer = yard.Invite(new(-6, 0, -3));
        yard.Find<Car>(latecomer, parked);

        // Between 1.2 and 1.7 m the hips are on the roof, neither on the ground nor sunk into the
        // car.
        Assert.InRange(victim.Body.Ragdoll.Hips.Position.Y, 1.2f, 1.7f);
        Assert.All([friend, latecomer], who => Assert.InRange(Vector3.Distance(victim.Body.Ragdoll.Hips.Position,
            who.Client.Objects[victim.Client.LocalPlayer!.NetId].Object.Get<IPlayer>().Ragdoll.Hips.Position), 0, 0.35f));
    }

    [Fact]
    public void Who_lies_on_a_car_rides_along_when_it_sets_out()
    {
        using var yard = new Yard();
        var (victim, driver) = (yard.Invite(new(4, 0, 0)), yard.Invite(new(-6, 0, 3)));
        var parked = yard.Park(Walnut, new(0, 0.1f, 0));
        yard.Find<Car>(victim, parked);
        yard.LetDrive<Car>(driver, parked);
        using (victim.Client.Host.Enter())
        {
            victim.Body.Transform.Position = new(0, 1.55f, 0);
            victim.Body.ActionStateMachine!.Enter<RagdollState, RagdollStateData>(new(false, false, EActiveRagdollAnimation.None, default, false));
        }

        // Two seconds to come to rest on the roof, so the ride starts with somebody who lies
        // still.
        yard.Run(2);
        var seen = new Track(driver.Client.Objects[victim.Client.LocalPlayer!.NetId].Object.Get<IPlayer>());
        driver.Input = new(0.6f, 0, 0);
        for (var i = 0; i < 180; i++)
        {
            yard.Run(1 / 60.0);
            // Checked at every step of the 3 seconds as the driver sees it: below 1 m the body
            // would have slid off or through, above 1.8 m it would have been tossed up.
            Assert.InRange(seen.Hips.Y, 1, 1.8f);
        }

        Assert.True(seen.Hips.Z > 5);
    }

    [Fact]
    public void Who_comes_back_knocked_out_lies_there_from_the_first_moment()
    {
        using var gym = new Gym(); // where nobody lays them down, as on a machine that still loads the city
        // Set before the observer joins, so for that machine there is no moment of falling; it has
        // to start with somebody who lies.
        gym.OnServer<SyncDataFromServer>().Server.IsKnocked = true;
        var seen = new Track(gym.SeenBy(gym.AddClient(), gym.Client));
        gym.Frame(30);
        // The first watch comes before the player's own machine has gone limp, so the observer has
        // nothing but the knocked-out flag to go by. The second shows that the real body, once
        // laid down, takes over without a jump in height.
        Watch();

        using (gym.Host.Enter())
        {
            gym.Player.ActionStateMachine!.Enter<RagdollState, RagdollStateData>(new(false, false, EActiveRagdollAnimation.None, default, false));
            gym.Player.Ragdoll.LayDown();
        }

        Watch();
        Assert.InRange(Vector3.Distance(seen.Hips, gym.Player.Ragdoll.Hips.Position), 0, 0.35f);

        void Watch()
        {
            for (var i = 0; i < 150; i++)
            {
                gym.Frame();
                Assert.InRange(seen.Hips.Y, 0.05f, 0.4f);
            }
        }
    }

    [Fact]
    public void Who_comes_back_knocked_out_and_is_helped_up_at_once_stands()
    {
        using var gym = new Gym();
        gym.OnServer<SyncDataFromServer>().Server.IsKnocked = true;
        var seen = new Track(gym.SeenBy(gym.AddClient(), gym.Client));
        gym.Frame(30);
        gym.OnServer<SyncDataFromServer>().Server.IsKnocked = false;
        gym.Frame(60);
        // Hips between 0.8 and 1.1 m belong to somebody upright; lying would put them below 0.4 m,
        // as in the test above.
        Assert.InRange(seen.Hips.Y, 0.8f, 1.1f);
    }

    [Fact]
    public void Whoever_lands_while_their_line_is_silent_comes_down_on_the_ground()
    {
        using var gym = new Gym();
        var seen = gym.SeenBy(gym.AddClient(), gym.Client);
        gym.Faults = BadLine;
        // Eight falls from 3 m give the landing several chances to meet a gap in the line, when
        // the observer has to go on without news and might carry the fall on into the ground.
        for (var fall = 0; fall < 8; fall++)
        {
            gym.Player.Transform.Position = new(0, 3, 0);
            for (var i = 0; i < 135; i++)
            {
                gym.Frame();
                Assert.True(seen.Position.Y > -0.1f, $"{-seen.Position.Y:0.00} m in the ground");
            }
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_falls_from_a_tower_falls_without_a_stop(bool isBadLine)
    {
        const float height = 12;
        using var gym = new Gym(BuildTower);
        var seen = new Track(gym.SeenBy(gym.AddClient(BuildTower), gym.Client));
        gym.Player.Transform.Position = new(0, height, 0);
        // Settles on the tower while the line is still good. Neither the jump up there nor these
        // frames are sampled.
        gym.Frame(60);
        gym.Faults = isBadLine ? BadLine : LinkFaults.None;
        gym.Hold("w");
        gym.RunUntil(() => seen.Look() && gym.Player.Ragdoll.Enabled);
        gym.Release("w");
        gym.RunUntil(() => seen.Look() && gym.Doing == typeof(IdleState), 10);

        // From the first step to standing again, through edge, fall and landing, one frame's
        // movement may differ from the last by 0.3 m at most. A body that stopped in mid-air and
        // then caught up would exceed that.
        Assert.InRange(seen.HardestChange, 0, Leap);

        // The centre is at half the height, so the box stands on the ground and its top is at 12
        // m. Observers get it too, or they would see the player stand on nothing.
        static void BuildTower(Scene scene) => Gym.AddBox(scene, new(0, height / 2, 0), new(3, height, 3));
    }

    [Theory]
    [InlineData(2.3f, false, Label = "off a low quay")]
    [InlineData(6.5f, false)]
    [InlineData(3.7f, true)]
    public void Who_is_limp_in_the_water_floats_where_the_swimmer_is(float height, bool isBadLine)
    {
        using var gym = new Gym(SwimmingTests.BuildPool);
        var eye = gym.Service<ICameraService>().Transform!;
        // A list, as a latecomer is added further down. The first entry is the player on their own
        // machine, which has to meet the same limits.
        var seen = new List<Track> { new(gym.Player), new(gym.SeenBy(gym.AddClient(SwimmingTests.BuildPool), gym.Client)) };
        gym.Player.Transform.Position = new(0, height, 25);
        // Not sampled, so that being set down at the start does not count as a leap.
        gym.Frame(12);
        gym.Faults = isBadLine ? BadLine : LinkFaults.None;
        Watch(240); // falls, comes up and swims

        gym.OnServer<SyncDataFromServer>().Server.IsKnocked = true;
        Watch(120);
        seen.Add(new(gym.SeenBy(gym.AddClient(SwimmingTests.BuildPool), gym.Client)));
        Watch(60);
        Assert.All(seen, track =>
        {
            Assert.True(track.Head > SwimmingTests.Surface, $"the head is {SwimmingTests.Surface - track.Head:0.00} m under water");
            Assert.InRange(Vector3.Distance(track.Hips, gym.Player.Ragdoll.Hips.Position), 0, 0.1f);
        });

        gym.OnServer<SyncDataFromServer>().Server.IsKnocked = false;
        Watch(150);
        // Covers everything watched: the fall, swimming, going limp and coming to. For the
        // latecomer it covers the time since they joined.
        Assert.All(seen, static track => Assert.InRange(track.HardestChange, 0, Leap));

        void Watch(int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                // The player's own camera is checked along with the bodies: it may move half a
                // metre per frame, which leaves room for a fast fall but not for a jump to another
                // place.
                var before = eye.Position;
                gym.Frame();
                Assert.InRange(Vector3.Distance(before, eye.Position), 0, 0.5f);
                seen.ForEach(static track => track.Look());
            }
        }
    }

    [Fact]
    public void Who_comes_to_in_the_water_on_a_bad_line_keeps_their_head_above_it()
    {
        using var gym = new Gym(SwimmingTests.BuildPool);
        var seen = new Track(gym.SeenBy(gym.AddClient(SwimmingTests.BuildPool), gym.Client));
        gym.Player.Transform.Position = new(0, SwimmingTests.Surface - 1.3f, 25);
        gym.Frame(120);
        gym.Faults = BadLine;
        for (var time = 0; time < 8; time++)
        {
            gym.OnServer<SyncDataFromServer>().Server.IsKnocked = true;
            gym.Frame(160);
            gym.OnServer<SyncDataFromServer>().Server.IsKnocked = false;
            // Just the time after coming to is checked. Eight rounds let the change arrive at
            // different moments of the bad line.
            for (var i = 0; i < 150; i++)
            {
                gym.Frame();
                Assert.InRange(seen.Head, SwimmingTests.Surface, SwimmingTests.Surface + 0.7f); // or they would stand on it
            }
        }
    }

    [Theory]
    [InlineData(0.4f)]
    [InlineData(0.9f)]
    [InlineData(1.35f)]
    public void Who_is_knocked_out_where_one_can_stand_in_the_water_floats_for_everybody_and_gets_up_on_the_ground(float depth)
    {
        using var gym = new Gym(Flood);
        List<Track> seen = [new(gym.Player), new(gym.SeenBy(gym.AddClient(Flood), gym.Client))];
        gym.Frame(30);
        using (gym.Host.Enter())
            gym.Player.ActionStateMachine!.Enter<RagdollState, RagdollStateData>(new(false, false, EActiveRagdollAnimation.None, gym.Player.Forward * 20, false));
        gym.Frame(240);
        seen.Add(new(gym.SeenBy(gym.AddClient(Flood), gym.Client)));
        gym.Frame(120);
        Assert.All(seen, track =>
        {
            // The head has to follow the surface at each depth: with 1.35 m of water it must be
            // between 1.2 and 1.65 m up. Lying on the ground would be too low there.
            Assert.InRange(track.Head, depth - 0.15f, depth + 0.3f);
            Assert.InRange(Vector3.Distance(track.Hips, gym.Player.Ragdoll.Hips.Position), 0, 0.35f);
        });

        using (gym.Host.Enter())
            gym.Player.ActionStateMachine!.Enter<StandUpState>();
        gym.RunUntil(() => gym.Doing == typeof(IdleState), 6);
        // Standing up leads to the ground at 0, not to the surface on which the body floated.
        Assert.Equal(0, gym.Place.Y, 0.1f);

        void Flood(Scene scene)
        {
            // Centre at half the depth and height equal to the depth, so the water reaches from
            // the ground to `depth`: for 0.9 the centre is at 0.45 and the surface at 0.9.
            var water = new GameObject("Water") { Layer = Layers.Water, Transform = { Position = new(0, depth / 2, 0) } };
            water.Add(new BoxCollider { IsTrigger = true, Size = new(40, depth, 40) });
            water.Add<WaterTrigger>();
            scene.Add(water);
        }
    }

    [Fact]
    public void Whoever_falls_over_a_fence_lies_behind_it_for_everybody()
    {
        using var gym = new Gym(BuildFence);
        var seen = gym.SeenBy(gym.AddClient(BuildFence), gym.Client);
        using (gym.Host.Enter())
            gym.Player.ActionStateMachine!.Enter<RagdollState, RagdollStateData>(new(false, false, EActiveRagdollAnimation.None, default, false));
        gym.Frame(120);
        // Lifts the limp body across the fence, which stands at 1.3 m and is 2 m high. The
        // observer has the same fence in the way, so a copy that is merely pulled after the
        // original would be stuck in front of it.
        gym.Player.Ragdoll.Hips.Position += new Vector3(0, 0.3f, 2.5f);
        gym.Frame(240);

        Assert.InRange(Vector3.Distance(gym.Player.Ragdoll.Hips.Position, seen.Ragdoll.Hips.Position), 0, 0.35f);

        static void BuildFence(Scene scene) => Gym.AddBox(scene, new(0, 1, 1.3f), new(20, 2, 0.1f));
    }

    /// <summary>Somebody in the eyes of one machine, frame by frame.</summary>
    private sealed class Track(IPlayer player)
    {
        private readonly PosedBody _body = player.Transform.Object.Get<SkeletonAnimator>().Body;
        private Vector3 _hips, _step;
        private int _frames;

        public Vector3 Hips => PlaceOf("Hips");
        public float Head => PlaceOf("Head").Y;
        public float Highest { get; private set; }

        /// <summary>Of the hips' way from one frame to the next.</summary>
        public float HardestChange { get; private set; }

        /// <summary>
        /// Takes one sample, so call it once per frame. The first step is measured from zero and
        /// means nothing, the second is the first real one, and so changes count from the third
        /// call on. It returns true so that it can stand in the condition of a `RunUntil`.
        /// </summary>
        public bool Look()
        {
            var step = Hips - _hips;
            if (++_frames > 2)
                HardestChange = Math.Max(HardestChange, Vector3.Distance(step, _step));
            (_hips, _step, Highest) = (Hips, step, Math.Max(Highest, Head));
            return true;
        }

        /// <summary>
        /// Reads the pose as it is now, in world space, so `Hips` and `Head` are current even if
        /// `Look` was never called.
        /// </summary>
        private Vector3 PlaceOf(string bone) => player.Transform.ToWorldPoint(_body.PositionOf(HumanRig.Bone(bone)));
    }
}
