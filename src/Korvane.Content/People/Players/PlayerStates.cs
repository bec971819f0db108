/*
 * Assembles the character states of one kind of body and binds each to its clips. The constructor
 * runs once per kind: it builds most motions up front and stores a factory for each state. AddTo
 * then runs once per player and calls the factories, so every player gets state components of
 * their own while the motions behind them are shared. Carrying is added apart from the list,
 * because its hold point belongs to a single player and is placed by that player's animator.
 */
using System.Numerics;
using Korvane.Content.Fishing;
using Korvane.Content.Items;
using Korvane.Content.People.Body;
using Korvane.Content.Weapons;
using Korvane.Game.Core.Fishing.System;
using Korvane.Game.Core.Jobs.CarryJobs;
using Korvane.Game.Core.Player.Actions.MeleeCombat;
using Korvane.Game.Core.Player.Actions.Parkour.Actions;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Core.Player.States.VehicleState;
using Korvane.Game.Core.Weapon.Animation;
using Quillon;
using Quillon.Animation;

namespace Korvane.Content.People.Players;

/// <summary>What one kind of body can do, and with which movements. All bodies of that kind share them.</summary>
internal sealed class PlayerStates
{
    private readonly PlayerMotions _motions;
    private readonly HandItems _items;
    /// <summary>
    /// Factories rather than states, since a component belongs to one object. What is created
    /// outside a lambda is shared by the kind; what is created inside one is made anew for each
    /// player.
    /// </summary>
    private readonly List<Func<CharacterState>> _states = [];

    /// <summary>
    /// The fields must be set first, as the Add methods read them. The order of these calls is also
    /// the order in which AddTo adds the states to a player.
    /// </summary>
    public PlayerStates(PlayerMotions motions, HandItems items)
    {
        (_motions, _items) = (motions, items);
        AddWalking();
        AddLeaping();
        AddFighting();
        AddOthers();
    }

    /// <summary>
    /// Needs the player's animator to exist already, for the constraint that CreateHoldPoint adds
    /// to it.
    /// </summary>
    public void AddTo(GameObject player, SkeletonAnimator animator)
    {
        foreach (var create in _states)
            player.Add(create());

        player.Add(new CarryState
        {
            Pick = _motions.Get("carry_pick"), Hold = _motions.Get("carry_hold"), Drop = _motions.Get("carry_drop"),
            HoldItemPoint = CreateHoldPoint(player, animator),
        });
    }

    private void AddWalking()
    {
        var idle = new ClipMotion(_motions["idle"]) { FadeSeconds = 0.3f };
        _states.Add(() => new IdleState { Main = idle });

        // The order of the turns has to match the indices used below. For "_left_90", AtPace picks
        // start_walk_left_90 at speed 1.5, start_run_left_90 at 4 and start_sprint_left_90 at 8.
        var starts = Array.ConvertAll(["", "_left_90", "_right_90", "_left_180", "_right_180"], turn => _motions.AtPace("start", turn));
        _states.Add(() => new StartLocomotionState
        {
            Forward = starts[0], Left90 = starts[1], Right90 = starts[2], Left180 = starts[3], Right180 = starts[4],
        });
        // Locomotion is created when first read and then kept, so reading it inside the lambda
        // still gives all players the same motion.
        _states.Add(() => new LocomotionState { Main = _motions.Locomotion });

        var (leftUp, rightUp) = (_motions.AtPace("stop", "_left"), _motions.AtPace("stop", "_right"));
        MinMaxData[] leftFootUp = [new(0.5f, 1)]; // it lands when the cycle begins
        _states.Add(() => new EndLocomotionState { LeftUp = leftUp, RightUp = rightUp, LeftFootUp = leftFootUp });
    }

    private void AddLeaping()
    {
        // For "jump" and "left" this takes jump_left at speed 0, jump_run_left at 4 and
        // jump_sprint_left at 8.
        var (jumpLeft, jumpRight) = (_motions.Leap("jump", "left"), _motions.Leap("jump", "right"));
        _states.Add(() => new JumpState { Left = jumpLeft, Right = jumpRight });

        // Spelled out because the falling clips have no side, while Leap ends each name with an
        // underscore and a side.
        var fall = new LineMotion((0, _motions["fall"]), (4, _motions["fall_run"]), (8, _motions["fall_sprint"])) { FadeSeconds = 0.2f };
        _states.Add(() => new FallState { Fall = fall });

        var (landLeft, landRight) = (_motions.Leap("land", "left"), _motions.Leap("land", "right"));
        // Landing looks the same whether the player then stands or runs; only a run also needs an
        // offset. The two offsets differ by half a cycle, 0.05 against 0.55, because the other
        // foot lands first.
        _states.Add(() => new LandingState
        {
            ToIdleLeft = landLeft, ToIdleRight = landRight, ToRunLeft = landLeft, ToRunRight = landRight,

            // Half a cycle after the first foot has touched the ground.
            RunOffsetLeft = 0.05f, RunOffsetRight = 0.55f,
        });

        // Get throws for an unknown name, so a missing climb shows when the kind is built and not
        // when somebody first climbs.
        var climbs = new Dictionary<EParkourType, Motion>
        {
            [EParkourType.Vault] = _motions.Get("vault"),
            [EParkourType.GetUp] = _motions.Get("get_up_onto"),
            [EParkourType.ClimbUp] = _motions.Get("climb_up"),
            [EParkourType.Grab] = _motions.Get("grab"),
        };
        _states.Add(() => new ParkourState { Motions = climbs });

        // A swimmer is slower than a runner who makes the same effort.
        var swim = new LineMotion((0, _motions["swim_idle"]), (4, _motions["swim"]), (8, _motions["swim_fast"])) { FadeSeconds = 0.4f };
        _states.Add(() => new SwimmingState { Swim = swim });
    }

    private void AddFighting()
    {
        // Each weapon has its own number of attacks, three for fists and two for bat and knife, so
        // an index has to be checked against the array's length.
        var attacks = new Dictionary<EMeleeCombat, Motion[]>
        {
            [EMeleeCombat.Fists] = [_motions.Get("punch_1"), _motions.Get("punch_2"), _motions.Get("punch_3")],
            [EMeleeCombat.Bat] = [_motions.Get("bat_1"), _motions.Get("bat_2")],
            [EMeleeCombat.Knife] = [_motions.Get("knife_1"), _motions.Get("knife_2")],
        };
        _states.Add(() => new MeleeCombatState { Attacks = attacks });

        // X runs from left to right and Y from back to front, so a hit from the left is (-1, 0)
        // and one from the front (0, 1). The short fade lets the blow show almost at once.
        var flinch = new PlaneMotion((new(0, 1), _motions["hit_front"]), (new(0, -1), _motions["hit_back"]),
            (new(-1, 0), _motions["hit_left"]), (new(1, 0), _motions["hit_right"])) { FadeSeconds = 0.06f, Start = 0 };
        var twitch = new ClipMotion(_motions["hit_belly"]) { FadeSeconds = 0.05f };
        _states.Add(() => new FlinchState { Config = new(flinch, twitch) });
        _states.Add(() => new RagdollState());
        _states.Add(() => new StandUpState { Config = new(_motions.Get("get_up_back"), _motions.Get("get_up_belly")) });

        // Uses the same axes as the flinch, with standing in the centre: (0, 1) walks ahead and
        // (-1, 0) to the left.
        var steps = new PlaneMotion((new(0, 0), _motions["stand"]), (new(0, 1), _motions["walk"]), (new(0, -1), _motions["walk_back"]),
            (new(-1, 0), _motions["walk_left"]), (new(1, 0), _motions["walk_right"]));
        var pivots = new LineMotion((-1, _motions["pivot_left"]), (1, _motions["pivot_right"]));
        // One ArmedHand serves the whole kind. The states receive its Build method, not a finished
        // weapon.
        var weapons = new ArmedHand(_items, _motions).Build;
        _states.Add(() => new WeaponState { MovementMixer = steps, RotationMixer = pivots, Weapons = weapons });
    }

    private void AddOthers()
    {
        // Find returns null for an unknown name where Get throws. The scripted and vehicle states
        // get this lookup itself, so they have to cope with a movement that isn't there.
        var find = _motions.Find;
        var rods = new FishingRods(_items);
        // Get runs inside the lambda here, so the name is looked up when a player is dressed, not
        // when the kind is built.
        _states.Add(() => new GodModeState { Fly = _motions.Get("fly") });
        _states.Add(() => new ScriptedAnimationState { Config = PlayerAnimations.Catalogue, Motions = find });
        _states.Add(() => new VehicleState { Config = new(find) });

        var fishing = new Dictionary<EInteractionState, Motion>
        {
            [EInteractionState.CastFishingRod] = _motions.Get("fish_cast"),
            [EInteractionState.Idle] = _motions.Get("fish_idle"),
            [EInteractionState.StartPull] = _motions.Get("fish_hook"),
            [EInteractionState.Pull] = _motions.Get("fish_pull"),
        };
        _states.Add(() => new FishingState { StateTransitions = fishing, Rod = rods.Build });
    }

    /// <summary>
    /// The point starts as a child of the player, and PlayerSkin later hangs it under its stature
    /// object, so a load's place scales with the body. Its position comes from BetweenHands, which
    /// writes it whenever the constraint is applied.
    /// </summary>
    private static HoldItemPoint CreateHoldPoint(GameObject player, SkeletonAnimator animator)
    {
        var point = new GameObject("Carried");
        player.Add(point);
        animator.Constraints.Add(new BetweenHands(point) { Weight = 1 });
        return point.Add<HoldItemPoint>();
    }

    /// <summary>Keeps a load level between the palms, however the back bends. It lies on the left one, since the right one may phone.</summary>
    private sealed class BetweenHands(GameObject point) : RigConstraint
    {
        private static readonly int Left = HumanRig.Bone("LeftHand"), Right = HumanRig.Bone("RightHand");

        protected override void Apply(PosedBody body, Transform origin, float weight)
        {
            // With nothing carried the point stays where it was last, and the work is saved.
            if (point.Children.Count == 0)
                return;

            var (left, right) = (body.PositionOf(Left), body.PositionOf(Right));
            // Only X is averaged; height and depth come from the left hand. With the left at
            // (-0.2, 1.1, 0.4) and the right at (0.2, 1.3, 0.3), the point is at (0, 1.13, 0.47),
            // so raising the right hand doesn't tilt or lift the load.
            point.Transform.LocalPosition = left with { X = (left.X + right.X) / 2 } + new Vector3(0, 0.03f, 0.07f);
        }
    }
}
