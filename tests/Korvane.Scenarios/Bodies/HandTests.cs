/*
 * Plays out what a player does with weapons, loads, phones, cuffs and gestures, and checks it both
 * on the player's own machine and on that of a second client. The constructor builds the gym and
 * the two views shared by the tests: `_seen` is the gym's player as the added client has it,
 * `_other` is that client's player as the gym's machine has it. Actions start through server-side
 * objects, input or the scripted animation service; then frames are run until the change has
 * reached `_seen`, and hand positions are compared. The private helpers at the end hold these
 * steps, and most of them wait for the observer before they return.
 */
using System.Numerics;
using Korvane.Content.People.Body;
using Korvane.Game.Core.Fishing.System;
using Korvane.Game.Core.Jobs.CarryJobs;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.HitBox;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.ScriptedAnimation;
using Korvane.Game.Core.PlayerEffects;
using Korvane.Game.Core.Weapon.System;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Meta.Fraction.Mechanics.Convoy;
using Quillon;
using Quillon.Animation;
using Quillon.Input;
using Quillon.Physics;
using static Korvane.Game.Core.Player.IK.IKServiceData;

namespace Korvane.Scenarios.Bodies;

/// <summary>What people do with their hands, as they and another client see it.</summary>
public sealed class HandTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of this class for each test case, so no weapon, load or gesture
    /// is left over from another test.
    /// </summary>
    private readonly Gym _gym = new();
    private readonly IPlayer _seen, _other;

    public HandTests()
    {
        var client = _gym.AddClient();
        // Out of the way of the gym's player, who walks along +Z from the origin in several tests.
        // The frames that follow let both machines take over the new place before a test starts.
        client.LocalPlayer!.Object.Transform.Position = new(-3, 0, 6);
        (_seen, _other) = (_gym.SeenBy(client, _gym.Client), _gym.SeenBy(_gym.Client, client));
        _gym.Frame(30);
    }

    public void Dispose() => _gym.Dispose();

    [Theory]
    [InlineData(201u)]
    [InlineData(211u)]
    public void Who_aims_faces_the_view_steps_aside_and_strikes_no_blows(uint weapon)
    {
        Arm(weapon);
        // With a weapon in hand the state machine must refuse the melee state, even before aiming.
        Assert.False(_gym.Player.ActionStateMachine!.CanEnter<MeleeCombatState>());
        Aim();
        // Sideways only: X has to grow while the body keeps facing +Z. A forward Z of 0.95 allows
        // a turn of about 18 degrees, so somebody who turned to walk to the right would fail.
        _gym.Hold("d");
        _gym.Frame(90);

        Assert.Equal((typeof(WeaponState), ECameraType.Weapon), (_gym.Doing, _gym.Service<ICameraService>().CurrentCameraType));
        Assert.True(_gym.Place.X > 0.6f && _gym.Player.Forward.Z > 0.95f, $"at {_gym.Place}, facing {_gym.Player.Forward}");
        // Hand positions are relative to the player, so this means at least 1.25 m up and 15 cm in
        // front of the body, wherever the sidestep has led.
        Assert.True(HandOf(_seen, "Right") is { Y: > 1.25f, Z: > 0.15f }, "others see no raised weapon");

        Arm(0);
        _gym.Release("d");
        // Putting the weapon away has to end the aiming by itself. The observer's hand must also
        // sink below 1 m, which shows that the pose was left there too and not just on the own
        // machine.
        _gym.RunUntil(() => _gym.Doing == typeof(IdleState) && HandOf(_seen, "Right").Y < 1);
        Assert.Equal(ECameraType.Player, _gym.Service<ICameraService>().CurrentCameraType);
    }

    [Fact]
    public void Who_comes_by_sees_a_weapon_held_at_the_hip_like_those_who_were_there()
    {
        Arm(211);
        _gym.Player.Animation.GetState<Game.Core.Weapon.Animation.WeaponState>()!.ChangeAnimationState(EWeaponAnimationStateType.HipAim);
        _gym.Frame(60);
        // This client joins when the change to the hip is long over, so it can know the pose only
        // from the state it is given on joining. The two observers may differ by 5 cm.
        var seen = _gym.SeenBy(_gym.AddClient(), _gym.Client);
        _gym.Frame(60);
        Assert.InRange(Vector3.Distance(HandOf(_seen, "Right"), HandOf(seen, "Right")), 0, 0.05f);
    }

    [Theory]
    [InlineData(202u, 1.9f)]
    [InlineData(203u, 2f)]
    [InlineData(213u, 2.8f)]
    public void Others_see_each_weapon_reloaded_in_its_own_time(uint weapon, float seconds)
    {
        Arm(weapon);
        _gym.Player.Animation.GetState<Game.Core.Weapon.Animation.WeaponState>()!.ChangeAnimationState(EWeaponAnimationStateType.Reload);
        // The remaining time is read as soon as the observer has the new state, while it is still
        // close to the full length. The tolerance of 0.1 s covers what has run off by then.
        _gym.RunUntil(() => _seen.SyncClientData.WeaponAnimationState == EWeaponAnimationStateType.Reload);
        Assert.Equal(seconds, _seen.Animation.GetState<Game.Core.Weapon.Animation.WeaponState>()!.ActionRemainingDuration, 0.1f);
    }

    [Theory]
    [InlineData("Head", 0.08f, 2f)]
    [InlineData("Spine2", 0.05f, 1f)]
    [InlineData("LeftLeg", -0.2f, 0.7f)]
    public void A_shot_would_meet_the_part_of_the_body_that_is_there(string bone, float above, float damage)
    {
        // Taken once, before arming, so both rays go through the same point in the world and the
        // other player has to stand still in between.
        var part = _other.Transform.ToWorldPoint(_other.Transform.Object.Get<SkeletonAnimator>().Body.PositionOf(HumanRig.Bone(bone)));
        // Unarmed, the same ray meets nothing on the hit box layer; it finds the body only after
        // `Arm`.
        Assert.Null(Trace());

        Arm(201);

        Assert.Equal((_other.NetworkIdentity.NetId, damage), (Trace()!.NetId, Trace()!.DamageMultiplier));

        // Casts anew at each call, from 3 m before the bone and 5 m along +Z, so it reaches 2 m
        // past it. `above` shifts the ray from the joint to the flesh: for the left leg, -0.2 aims
        // 20 cm below the joint.
        IHitBox? Trace() => _gym.Host.Get<PhysicsWorld>().Ray(part + new Vector3(0, above, -3), Vector3.UnitZ, out var hit, 5, LayerMask.Of(Layers.HitBox))
            ? hit.Object.Get<IHitBox>()
            : null;
    }

    [Fact]
    public void An_angler_casts_and_waits_until_a_blow_ends_it()
    {
        _gym.OnServer<NetworkFishingSystem>().Server.TargetSetCastRodState();
        // Two waits in a row prove the order: the observer must see the cast first and the idle
        // clip after it.
        _gym.RunUntil(() => ClipOf(_seen) == "fish_cast");
        _gym.RunUntil(() => ClipOf(_seen) == "fish_idle");
        _gym.Frame(30);
        Assert.True(Holds(_seen));

        _gym.OnServer<NetworkPlayerEffectProvider>().Server.TargetFlinch(Vector3.UnitZ);
        // The blow has to end the fishing on the server and also empty the hand that the observer
        // sees. Either one alone is not enough.
        _gym.RunUntil(() => _gym.OnServer<NetworkFishingSystem>().CurrentState == EInteractionState.Empty && !Holds(_seen));
    }

    [Fact]
    public void A_porter_takes_a_load_along_and_puts_it_down()
    {
        TakeLoad();
        _gym.Hold("w");
        _gym.Frame(45);
        _gym.Release("w");
        Assert.True(_gym.Place.Z > 1 && Carries(_gym.Player) && Carries(_seen));

        LoseLoad();
        // The item must be gone on both machines, and the observer's action layer must be on its
        // way out, or the arms would stay bent around nothing.
        _gym.RunUntil(() => !Carries(_gym.Player) && !Carries(_seen) && _seen.Animation.ActionLayer.TargetWeight == 0);

        static bool Carries(IPlayer player) => player.Transform.Object.FindInChildren<PortableItem>() is not null;
    }

    [Fact]
    public void A_porter_phones_with_the_load_on_the_left_arm_and_holds_it_with_both_afterwards()
    {
        TakeLoad();
        _gym.Frame(60);
        // The own view comes first and the observer's second. Each `Zip` below relies on this
        // order to compare a view with its own earlier measurement.
        IPlayer[] porters = [_gym.Player, _seen];
        var before = Array.ConvertAll(porters, static player => (Load: LoadOf(player), Right: HandOf(player, "Right")));

        foreach (var gesture in (string[])["phone", "phone_call"]) // first they look for the number
        {
            Phone(gesture);
            WatchLoads();
        }

        // The right hand has left the load and is at least 10 cm higher than while carrying with
        // both.
        Assert.All(porters.Zip(before), static porter => Assert.True(HandOf(porter.First, "Right").Y > porter.Second.Right.Y + 0.1f));
        using (_gym.Host.Enter())
            _gym.Service<ScriptedAnimationService>().Stop();
        WatchLoads();
        Assert.All(porters.Zip(before), static porter => Assert.InRange(Vector3.Distance(HandOf(porter.First, "Right"), porter.Second.Right), 0, 0.05f));

        // Checks each frame and not just the last one, so a load that jerks while the hands change
        // over is caught even if it comes back to its place.
        void WatchLoads()
        {
            for (var frame = 0; frame < 60; frame++)
            {
                _gym.Frame();
                Assert.All(porters.Zip(before), static porter => Assert.InRange(Vector3.Distance(LoadOf(porter.First), porter.Second.Load), 0, 0.1f));
            }
        }
    }

    [Fact]
    public void A_porter_whose_load_is_gone_keeps_the_phone_at_the_ear()
    {
        TakeLoad();
        Phone();
        _gym.Frame(60);
        IPlayer[] porters = [_gym.Player, _seen];
        var atEar = Array.ConvertAll(porters, static player => HandOf(player, "Right"));

        LoseLoad();
        _gym.Frame(60);
        // Losing the load ends the carrying pose, which must not pull down the hand with the
        // phone: it may move by 5 cm at most.
        Assert.All(porters.Zip(atEar), static porter => Assert.InRange(Vector3.Distance(HandOf(porter.First, "Right"), porter.Second), 0, 0.05f));
    }

    [Fact]
    public void Who_comes_by_sees_a_porter_phone_and_hold_the_load_like_those_who_were_there()
    {
        TakeLoad();
        Phone();
        _gym.Frame(60);
        // Joins in the middle of the call, so it has to build up both the load and the gesture
        // from synced state. The second comparison, after the stop, shows that it also follows the
        // way back.
        var late = _gym.SeenBy(_gym.AddClient(), _gym.Client);
        _gym.Frame(60);
        Assert.InRange(Vector3.Distance(HandOf(_seen, "Right"), HandOf(late, "Right")), 0, 0.05f);

        using (_gym.Host.Enter())
            _gym.Service<ScriptedAnimationService>().Stop();
        _gym.Frame(60);
        Assert.InRange(Vector3.Distance(HandOf(_seen, "Right"), HandOf(late, "Right")), 0, 0.05f);
    }

    [Fact]
    public void Cuffed_hands_stay_behind_the_back_on_the_way_and_come_free_again()
    {
        var state = _gym.OnServer<SyncDataFromServer>().Server;
        // Set on the server, from where it has to reach the player's own machine and the observer.
        state.ConvoyData = new(EConvoyState.Handcuffed, EStartType.Start, default, default);
        _gym.Frame(60);
        _gym.Hold("w");
        _gym.Frame(60);
        _gym.Release("w");
        foreach (var player in (IPlayer[])[_gym.Player, _seen])
        {
            // The wrists stay 9 to 13 cm apart and, by the negative Z below, behind the body, even
            // after a walk of 60 frames that would otherwise swing the arms.
            Assert.InRange(Vector3.Distance(HandOf(player, "Left"), HandOf(player, "Right")), 0.09f, 0.13f);
            Assert.True(HandOf(player, "Left").Z < -0.08f);
        }

        state.ConvoyData = new(EConvoyState.Idle, EStartType.Stop, default, default);
        // Free again means both: the right hand hangs out at the side, and the inverse kinematics
        // of the cuffs is off for the observer.
        _gym.RunUntil(() => HandOf(_seen, "Right").X > 0.18f && !_seen.IKService.HandcuffsIK!.IsActive);
    }

    [Fact]
    public void A_gesture_of_the_arms_goes_on_while_running_but_not_in_a_jump()
    {
        var (animations, stops) = (_gym.Service<ScriptedAnimationService>(), 0);
        // Counts endings of any kind, replacement included. An unknown id leaves the count at 0,
        // digging replaces the wave (1), the call replaces digging (2) and the jump ends the call
        // (3).
        animations.Stopped += () => stops++;
        Assert.False(Play("no such thing"));
        Assert.True(Play("wave") && Play("farm_dig"));
        Assert.Equal(1, stops); // the wave
        _gym.RunUntil(() => Holds(_seen));

        Assert.True(Play("phone_call")); // puts the shovel away
        _gym.Hold("w");
        _gym.Frame(60);
        // Running goes on in the legs while the call stays in the arms: the state is locomotion
        // and the observer still has the id of the gesture.
        Assert.Equal((typeof(LocomotionState), "phone_call", 2), (_gym.Doing, _seen.SyncClientData.AdditiveAnimationId, stops));

        _gym.Tap("space");
        _gym.RunUntil(() => _seen.SyncClientData.AdditiveAnimationId == "" && !Holds(_seen));
        Assert.Equal((false, 3), (animations.IsPlaying, stops));

        bool Play(string id)
        {
            using var entered = _gym.Host.Enter();
            return animations.TryPlay(id, returnToMotionOnEnd: false, null);
        }
    }

    /// <summary>
    /// Adds up the way of the observer's right hand over 60 frames for each of four salutes, as the
    /// end pose alone would look the same whether or not the gesture was repeated.
    /// </summary>
    [Fact]
    public void Whoever_salutes_again_before_the_end_is_seen_to_salute_again()
    {
        var animations = _gym.Service<ScriptedAnimationService>();
        for (var salute = 1; salute <= 4; salute++)
        {
            using (_gym.Host.Enter())
            {
                // No frame passes between stopping and starting, so the observer gets the same
                // gesture again without a gap and still has to notice the restart.
                animations.Stop();
                Assert.True(animations.TryPlay("salute", returnToMotionOnEnd: true, null));
            }

            var (hand, way) = (HandOf(_seen, "Right"), 0f);
            for (var i = 0; i < 60; i++, hand = HandOf(_seen, "Right"))
            {
                _gym.Frame();
                way += Vector3.Distance(hand, HandOf(_seen, "Right"));
            }

            // The first salute starts with the arm hanging, so one way up of 0.6 m will do. The
            // later ones start from a raised hand, hence twice as much; 2.5 m is the limit for a
            // hand that flails.
            Assert.InRange(way, salute == 1 ? 0.6f : 1.2f, 2.5f); // down first, and up again
        }
    }

    [Theory]
    [InlineData("farm_dig")]
    [InlineData("phone_call")]
    [InlineData("carry")]
    public void Whatever_needs_the_hands_hides_the_weapon_which_then_returns(string what)
    {
        Arm(211);
        var rifles = (IPlayer[])[_gym.Player, _seen];
        // The objects themselves are kept, so that the end of the test can tell a weapon that was
        // hidden and shown again from one that was destroyed and replaced.
        var guns = Array.ConvertAll(rifles, static player => player.Transform.Object.Get<PlayerPropSlots>().Slots[EPropSlot.RightHand].Object.Children[^1]);
        var (animations, job) = (_gym.Service<ScriptedAnimationService>(), _gym.OnServer<NetworkCarryJobsProvider>().Server);

        if (what == "carry")
        {
            // The assignment is also the argument: the item is set on the server and passed on in
            // one go.
            job.TargetTriggerStartPoint(job.ItemId = 381);
        }
        else
        {
            using var entered = _gym.Host.Enter();
            Assert.True(animations.TryPlay(what, returnToMotionOnEnd: true, null));
        }

        _gym.RunUntil(() => guns.All(static gun => !gun.Active));
        Assert.False(_gym.Player.NetworkSystems.Get<INetworkWeaponSystem>()!.HasWeapon);
        _gym.Frame(60);
        Assert.All(rifles, static player => Assert.Equal(0, player.IKService.TwoBoneMap[ETwoBoneIK.LeftArm].Weight)); // or that hand would go on holding it

        // Both endings run in all three cases, whichever of the two has begun.
        job.TargetResultJob(0);
        _gym.Frame();
        using (_gym.Host.Enter())
            animations.Stop();
        _gym.RunUntil(() => guns.All(static gun => gun is { Active: true, IsDestroyed: false }), 15);
        // Full weight of the left arm means that this hand is back on the weapon, for both views.
        _gym.RunUntil(() => rifles.All(static player => player.IKService.TwoBoneMap[ETwoBoneIK.LeftArm].Weight == 1));
        Assert.True(_gym.Player.NetworkSystems.Get<INetworkWeaponSystem>()!.HasWeapon);
    }

    [Fact]
    public void Who_takes_a_call_while_reloading_keeps_the_phone_at_the_ear()
    {
        Arm(211);
        var weapon = _gym.Player.Animation.GetState<Game.Core.Weapon.Animation.WeaponState>()!;
        weapon.ChangeAnimationState(EWeaponAnimationStateType.Reload);
        _gym.Frame(20);
        using (_gym.Host.Enter())
            Assert.True(_gym.Service<ScriptedAnimationService>().TryPlay("phone_call", returnToMotionOnEnd: true, null));
        // The call has to win over a reload that is still under way and bring the hand above 1.35
        // m for both.
        _gym.RunUntil(() => HandOf(_gym.Player, "Right").Y > 1.35f && HandOf(_seen, "Right").Y > 1.35f);

        // Leaves the reload during the call. This change of the weapon's animation must not take
        // the hand down from the ear.
        weapon.ChangeAnimationState(EWeaponAnimationStateType.Handle);
        _gym.Frame(60);
        Assert.All((IPlayer[])[_gym.Player, _seen], static player => Assert.True(HandOf(player, "Right").Y > 1.35f, $"The phone is at {HandOf(player, "Right")}"));
    }

    [Fact]
    public void A_rifle_is_carried_before_the_chest_and_rises_with_the_eyes()
    {
        Arm(211);
        _gym.Hold("w");
        for (var frame = 0; frame < 60; frame++)
        {
            _gym.Frame();
            // The first 25 frames are left out, as the arms are still moving into the carrying
            // pose. After that a single frame with the hand too low, or behind the chest on the
            // own machine, fails.
            Assert.True(frame < 25 || HandOf(_seen, "Right").Y > 0.8f && HandOf(_gym.Player, "Right") is { Y: > 0.8f, Z: > 0.05f }, "swings");
        }

        _gym.Release("w");
        Aim();
        _gym.Frame(40);
        var level = HandOf(_gym.Player, "Right").Y;
        for (var i = 0; i < 10; i++)
        {
            // Ten moves of 30 pixels each, 300 in all, with a frame after each so that none is
            // lost. A positive vertical delta turns the view upwards here.
            _gym.Host.Get<InputSystem>().State.MoveMouse(new(640, 360 + i * 30), new(0, 30));
            _gym.Frame();
        }

        _gym.Frame(40);
        Assert.True(HandOf(_gym.Player, "Right").Y > level + 0.08f, $"{level:0.00} -> {HandOf(_gym.Player, "Right").Y:0.00} m");
    }

    /// <summary>
    /// In the player's own space, where Y is the height above their feet and Z points forward, so
    /// walking and turning do not change it.
    /// </summary>
    private static Vector3 HandOf(IPlayer player, string side) =>
        player.Transform.Object.Get<SkeletonAnimator>().Body.PositionOf(HumanRig.Bone(side + "Hand"));

    /// <summary>
    /// Local to its parent, so the steps of the porter do not count as movement of the load.
    /// </summary>
    private static Vector3 LoadOf(IPlayer player) => player.Animation.GetState<Game.Core.Player.States.CarryState>().HoldItemPoint.Transform.LocalPosition;

    private static string? ClipOf(IPlayer player) => player.Animation.BaseLayer.Current?.Motion.Clips[0].Name;

    /// <summary>
    /// Looks for something visible in the right hand slot, whatever it is: a weapon, a fishing rod
    /// or a shovel.
    /// </summary>
    private static bool Holds(IPlayer player) =>
        player.Transform.Object.Get<PlayerPropSlots>().Slots[EPropSlot.RightHand].Object.FindInChildren<Quillon.Rendering.MeshRenderer>() is not null;

    private void TakeLoad()
    {
        var job = _gym.OnServer<NetworkCarryJobsProvider>().Server;
        job.TargetTriggerStartPoint(job.ItemId = 381);
        _gym.RunUntil(() => _seen.SyncClientData.CarryState == ECarryState.Hold);
    }

    /// <summary>
    /// Returns at once, unlike `TakeLoad`; the caller has to run the frames in which the load
    /// disappears.
    /// </summary>
    private void LoseLoad() => _gym.OnServer<NetworkCarryJobsProvider>().Server.TargetResultJob(0);

    private void Phone(string gesture = "phone_call")
    {
        using (_gym.Host.Enter())
            Assert.True(_gym.Service<ScriptedAnimationService>().TryPlay(gesture, returnToMotionOnEnd: false, null));
    }

    /// <summary>
    /// Sets the weapon on the server and waits until the observer sees it, or sees an empty hand
    /// for 0. It tells armed from unarmed but not one weapon from another, so start with empty
    /// hands when arming.
    /// </summary>
    private void Arm(uint weapon)
    {
        _gym.OnServer<NetworkWeaponSystem>().Server.WeaponId = weapon;
        _gym.RunUntil(() => Holds(_seen) == (weapon != 0));
        _gym.Frame(5);
    }

    private void Aim()
    {
        var input = _gym.Host.Get<InputSystem>().State;
        input.Write("gamepad/leftTrigger", 1);
        // The frame between the two writes is needed for the press to be noticed. Aiming goes on
        // after the trigger is let go, as the tests rely on.
        _gym.Frame();
        input.Write("gamepad/leftTrigger", 0);
    }
}
