using System.Numerics;
using Korvane.Content.People.Body;
using Korvane.Game.Core.Jobs.CarryJobs;
using Korvane.Game.Core.Player.Actions.MeleeCombat;
using Korvane.Game.Core.Player.Actions.Parkour.Actions;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Core.Player.States.VehicleState;
using Quillon;
using Quillon.Animation;

namespace Korvane.Content.People.Players;

/// <summary>What the body of a player can do, and with which movements.</summary>
internal static class PlayerStates
{
    public static void AddTo(GameObject player, PlayerMotions motions, SkeletonAnimator animator)
    {
        AddWalking(player, motions);
        AddLeaping(player, motions);
        player.Add(new SwimmingState
        {
            // A swimmer is slower than a runner who makes the same effort.
            Swim = new LineMotion((0, motions["swim_idle"]), (4, motions["swim"]), (8, motions["swim_fast"])) { FadeSeconds = 0.4f },
        });
        player.Add(new MeleeCombatState
        {
            Attacks = new Dictionary<EMeleeCombat, Motion[]>
            {
                [EMeleeCombat.Fists] = [motions.Get("punch_1"), motions.Get("punch_2"), motions.Get("punch_3")],
                [EMeleeCombat.Bat] = [motions.Get("bat_1"), motions.Get("bat_2")],
                [EMeleeCombat.Knife] = [motions.Get("knife_1"), motions.Get("knife_2")],
            },
        });
        player.Add(new FlinchState
        {
            Flinch = new PlaneMotion((new(0, 1), motions["hit_front"]), (new(0, -1), motions["hit_back"]),
                (new(-1, 0), motions["hit_left"]), (new(1, 0), motions["hit_right"])) { FadeSeconds = 0.06f, Start = 0 },
            HitReaction = new ClipMotion(motions["hit_belly"]) { FadeSeconds = 0.05f },
        });
        player.Add<RagdollState>();
        player.Add(new StandUpState { FromBack = motions.Get("get_up_back"), FromBelly = motions.Get("get_up_belly") });
        player.Add(new GodModeState { Fly = motions.Get("fly") });
        player.Add(new CarryState
        {
            Pick = motions.Get("carry_pick"), Hold = motions.Get("carry_hold"), Drop = motions.Get("carry_drop"),
            HoldItemPoint = CreateHoldPoint(animator),
        });
        player.Add(new ScriptedAnimationState { Config = PlayerAnimations.Catalogue, Motions = motions.Find });
        player.Add(new VehicleState { Motions = motions.Find });
    }

    private static void AddWalking(GameObject player, PlayerMotions motions)
    {
        player.Add(new IdleState { Main = new ClipMotion(motions["idle"]) { FadeSeconds = 0.3f } });
        player.Add(new StartLocomotionState
        {
            Forward = motions.AtPace("start"),
            Left90 = motions.AtPace("start", "_left_90"),
            Right90 = motions.AtPace("start", "_right_90"),
            Left180 = motions.AtPace("start", "_left_180"),
            Right180 = motions.AtPace("start", "_right_180"),
        });
        player.Add(new LocomotionState { Main = motions.Locomotion });
        player.Add(new EndLocomotionState { LeftUp = motions.AtPace("stop", "_left"), RightUp = motions.AtPace("stop", "_right") });
    }

    private static void AddLeaping(GameObject player, PlayerMotions motions)
    {
        player.Add(new JumpState { Left = motions.Leap("jump", "left"), Right = motions.Leap("jump", "right") });
        player.Add(new FallState { Fall = new LineMotion((0, motions["fall"]), (8, motions["fall_sprint"])) { FadeSeconds = 0.25f } });
        player.Add(new LandingState
        {
            ToIdleLeft = motions.Leap("land", "left"),
            ToIdleRight = motions.Leap("land", "right"),
            ToRunLeft = motions.Leap("land", "left"),
            ToRunRight = motions.Leap("land", "right"),
            // Half a cycle after the first foot has touched the ground.
            RunOffsetLeft = 0.05f,
            RunOffsetRight = 0.55f,
        });
        player.Add(new ParkourState
        {
            Motions = new Dictionary<EParkourType, Motion>
            {
                [EParkourType.Vault] = motions.Get("vault"),
                [EParkourType.GetUp] = motions.Get("get_up_onto"),
                [EParkourType.ClimbUp] = motions.Get("climb_up"),
                [EParkourType.Grab] = motions.Get("grab"),
            },
        });
    }

    /// <summary>In front of the chest, where both hands are.</summary>
    private static HoldItemPoint CreateHoldPoint(SkeletonAnimator animator)
    {
        var point = new GameObject("Carried");
        point.Transform.LocalPosition = new Vector3(0, -0.18f, 0.36f);
        animator.BoneTransform(HumanRig.Prefix + "Spine2").Object.Add(point);
        return point.Add<HoldItemPoint>();
    }
}
