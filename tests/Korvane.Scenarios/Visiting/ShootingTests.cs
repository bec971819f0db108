/*
 * Lets Anna shoot while Boris watches or is the target, with both visits sharing one world. The
 * constructor enters both and puts them at the range, and xUnit repeats that for each test.
 * Actions run through As, which enters the visit's host first; Put moves a player on the world's
 * side. Pull sets a trigger and lets time pass, and LookAt both steers Anna's camera and returns
 * the error, so waits that call it aim while they poll.
 */
using System.Numerics;
using Korvane.Content.Audio;
using Korvane.Content.City;
using Korvane.Content.Traffic;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Core.Weapon.Animation;
using Korvane.Game.Core.Weapon.System;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.SurfaceDetector;
using Korvane.Game.UI.Effects;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon.Maths;

namespace Korvane.Scenarios.Visiting;

/// <summary>One plays at the Tin Can Range, and somebody else looks on.</summary>
public sealed class ShootingTests : IDisposable
{
    /// <summary>
    /// Ids of the items that are given and then looked up in the bag.
    /// </summary>
    private const uint Pebble = 201, Rounds = 101;
    /// <summary>
    /// Has to match what the weapon holds when full, as the shots, the marks and the rounds left
    /// are all reckoned from it.
    /// </summary>
    private const int Clip = 12;

    /// <summary>
    /// Boris can't be made in an initializer, because his visit is built from Anna's.
    /// </summary>
    private readonly Visit _anna = new(), _boris;
    private readonly Vector3 _stand;

    public ShootingTests()
    {
        _boris = new Visit(_anna);
        foreach (var visit in (Visit[])[_anna, _boris])
            As(visit, visit.Enter);
        var (place, ahead) = TinCanRange.Stand;
        // A constructor can't await, so it blocks for the plan.
        _stand = SharedCity.GetPlanAsync().Result.ArrivalAt(place - ahead * 0.5f);
        Put(_anna, _stand);
        Put(_boris, _stand + new Vector3(3, 0, 2));
        _anna.Run(4);
    }

    /// <summary>
    /// Anna as Boris's client knows her, found by her net id. Checks made through this show that
    /// her state has travelled, not just that she has it herself.
    /// </summary>
    private IPlayer SeenAnna => _boris.Client.Objects[_anna.Client.LocalPlayer!.NetId].Object.Get<IPlayer>();
    private INetworkWeaponSystem Weapons => _anna.Player!.NetworkSystems.Get<INetworkWeaponSystem>()!;

    public void Dispose()
    {
        // The reverse of creation, as Boris was built upon Anna's visit.
        _boris.Dispose();
        _anna.Dispose();
    }

    [Fact]
    public void A_clip_from_the_bag_goes_into_a_plate_and_a_friend_sees_each_shot()
    {
        _anna.Say($"give {Pebble}");
        _anna.Say($"give {Rounds} {Clip * 2}");
        As(_anna, () =>
        {
            _anna.Hands.Key("i");
            _anna.Choose(Pebble, "_itemLoad");
            // Of the 24 rounds given, 12 go into the weapon and 12 stay in the bag.
            _anna.RunUntil(() => Count(Rounds) == Clip);
            _anna.Choose(Pebble, "_bagAtHand");
            _anna.RunUntil(() => Count(Pebble) == 0);
            _anna.Hands.Key("i");
            _anna.RunUntil(() => _anna.Hands.Find("_bagTitle") is null);
            _anna.Hands.Key("q");
        });
        _anna.RunUntil(() => Weapons.HasWeapon && SeenAnna.NetworkSystems.Get<INetworkWeaponSystem>()!.HasWeapon);

        // A short pull is enough: the aim is expected to last after the trigger is released.
        Pull("leftTrigger", true);
        Pull("leftTrigger", false);
        _anna.RunUntil(() => SeenAnna.SyncClientData.WeaponAnimationState == EWeaponAnimationStateType.Aim);
        _anna.RunUntil(() => LookAtPlate() < 0.3f);
        Pull("rightTrigger", true);
        // The comparison with 0 is always true; the call is there to correct the aim on each poll
        // while the trigger is held. It must stand first, or && would skip it until the clip is
        // empty.
        _anna.RunUntil(() => LookAtPlate() >= 0 && Weapons.Weapon!.Ammo.IsEmpty);
        Pull("rightTrigger", false);
        _anna.Run(0.5);
        Assert.Equal((Clip, Clip), (MarksOnPlate(_anna), MarksOnPlate(_boris)));
        // The height is measured in Anna's own space as Boris sees her, so it shows a raised
        // weapon whatever the ground beneath.
        Assert.True(SeenAnna.Animation.GetState<WeaponState>() is { HasWeapon: true } && HandOf(SeenAnna).Y > 1.2f);

        As(_anna, () => _anna.Hands.Key("r"));
        _anna.RunUntil(() => SeenAnna.SyncClientData.WeaponAnimationState == EWeaponAnimationStateType.Reload);
        _anna.RunUntil(() => Weapons.Weapon!.Ammo.IsFull);
        _anna.RunUntil(() => SeenAnna.SyncClientData.WeaponAnimationState == EWeaponAnimationStateType.Aim);

        _anna.Say("flinch"); // breaks off the aim, and the weapon stays in the hand
        _anna.RunUntil(() => SeenAnna.SyncClientData is { AnimationState: EAnimationState.Flinch, WeaponAnimationState: not EWeaponAnimationStateType.Aim });
        _anna.RunUntil(() => SeenAnna.SyncClientData.AnimationState == EAnimationState.Idle);
        Assert.True(Weapons.HasWeapon);

        // Sums over all cells, because one kind of item may be spread over several.
        uint Count(uint id) => (uint)_anna.Cells.Where(cell => cell.Data?.Item.Id == id).Sum(static cell => cell.Data!.Count);
    }

    [Fact]
    public void Who_wants_their_weapon_in_the_middle_of_a_blow_draws_it_right_after()
    {
        _anna.Say($"weapon {Pebble}");
        _anna.RunUntil(() => Weapons.HasWeapon);
        As(_anna, () => _anna.Hands.Key("q"));
        _anna.RunUntil(() => !Weapons.HasWeapon);
        _anna.Say("flinch");
        _anna.RunUntil(() => _anna.Player!.SyncClientData.AnimationState == EAnimationState.Flinch);
        // Pressed while the flinch still runs, so the wish has to be kept until the weapon can be
        // drawn.
        As(_anna, () => _anna.Hands.Key("q"));
        _anna.RunUntil(() => Weapons.HasWeapon);
    }

    [Fact]
    public void Who_is_hit_sees_from_where_loses_the_armour_first_and_falls_the_way_the_bullet_flew()
    {
        _anna.Say($"weapon {Pebble}");
        _anna.RunUntil(() => Weapons.HasWeapon);
        var (health, target) = (_boris.Player!.NetworkSystems.Get<INetworkHealth>()!, _boris.Player.Transform);
        var crosshair = _anna.Get<WeaponInteractionService>();
        var isSpotted = false;
        crosshair.EnemySpotted += spotted => isSpotted = spotted;

        // A click is a shot from the hip, however few frames it lasts.
        _anna.RunUntil(() => Weapons.Weapon!.Ammo.IsFull);
        for (var frames = 1; frames < 4; frames++)
        {
            // A tenth of a frame less than 1, 2 or 3 frames at 60 a second, so 0.015 s for the
            // first. Each click must cost exactly one round: 11, 10, then 9 are left.
            Pull("rightTrigger", true, seconds: (frames - 0.1) / 60);
            Pull("rightTrigger", false);
            _anna.Run(0.5);
            Assert.Equal(Clip - frames, Weapons.Weapon!.Ammo.Count);
        }

        Pull("leftTrigger", true);
        Pull("leftTrigger", false);
        _anna.RunUntil(() => LookAt(target.Position + Vector3.UnitY * 1.1f) < 0.3f && isSpotted);
        Pull("rightTrigger", true);
        Pull("rightTrigger", false);
        _boris.RunUntil(() => health.CurrentHealth < 100 && _boris.Host.Scenes.Find<DamageIndicator>() is { Alpha: > 0.5f });

        var (start, way) = (target.Position, Vector3.Normalize((target.Position - _anna.Player!.Position) with { Y = 0 }));
        Pull("rightTrigger", true);
        // LookAt is called for its effect again: the aim is brought back after each kick until
        // Boris is down.
        _anna.RunUntil(() => LookAt(target.Position + Vector3.UnitY * 1.1f) >= 0 && _boris.Player.SyncDataFromServer.IsKnocked);
        Pull("rightTrigger", false);
        _boris.Run(1.5);
        // The dot product measures only the movement along the bullet's way: 0.3 forward passes
        // however far he slid sideways, and a fall towards Anna is negative.
        Assert.True(Vector3.Dot(target.Position - start, way) > 0.1f, $"fell from {start} to {target.Position}");
    }

    [Fact]
    public void Each_bullet_through_the_door_of_a_car_meets_the_driver_at_whom_one_aims()
    {
        _boris.Say("drive kettle");
        _boris.RunUntil(() => _boris.Get<IVehicleInteractionService>().InVehicle);
        var (health, driver) = (_boris.Player!.NetworkSystems.Get<INetworkHealth>()!, _boris.Player.Transform);
        Put(_anna, driver.Position + driver.Right * 3); // at the other door, where the way behind it is longest
        _anna.Say($"weapon {Pebble}");
        _anna.RunUntil(() => Weapons.HasWeapon);
        Pull("leftTrigger", true);
        Pull("leftTrigger", false);
        _anna.Run(1);

        for (var shots = 0; shots < 3; shots++)
        {
            var before = health.CurrentHealth;
            _anna.RunUntil(() => LookAt(driver.Position + Vector3.UnitY * 0.7f) < 0.3f);
            Assert.True(_anna.Get<WeaponInteractionService>().IsEnemySpotted);
            Pull("rightTrigger", true);
            Pull("rightTrigger", false, seconds: 0.5);
            // Each shot must take at least one point and leave at least one, so from 100 the
            // result lies between 1 and 99. The driver has to survive all three.
            Assert.InRange(health.CurrentHealth, 1, before - 1);
        }
    }

    private static void As(Visit visit, Action act)
    {
        using (visit.Host.Enter())
            act();
    }

    /// <summary>
    /// Sends the player from the world's side, then waits until the visit's own client shows them
    /// within 3 units. The world is left before the visit's host is entered.
    /// </summary>
    private static void Put(Visit visit, Vector3 place)
    {
        var world = visit.World;
        using (world.Enter())
        {
            var player = world.Scopes.Newest.Resolve<WorldPlayers>().FindObject(visit.Client.LocalPlayer!.NetId)!;
            world.Scopes.Newest.Resolve<Travels>().Send(player, place);
        }

        As(visit, () => visit.RunUntil(() => Vector3.Distance(visit.Player!.Position, place) < 3));
    }

    private static Vector3 HandOf(IPlayer player) =>
        player.Transform.ToLocalPoint(player.NetworkSystems.Get<INetworkWeaponSystem>()!.Weapon!.ShootPoint.Position);

    private int MarksOnPlate(Visit visit) =>
        visit.Host.Scenes.FindAll<PoolObject>().Count(mark => Vector3.Distance(mark.Transform.Position, Plate()) < 0.8f);

    /// <summary>
    /// Turns the plate's place within the range into one in the city. Ground positions are X and Z
    /// in a Vector2, and (ahead.Y, -ahead.X) points to the right: with ahead (0, 1) that is (1, 0),
    /// so a plate at X 2 and Z 20 lies 2 to the right and 20 ahead.
    /// </summary>
    private Vector3 Plate()
    {
        var (place, ahead) = TinCanRange.Stand;
        var local = TinCanRange.PlateOf(GroundKind.Metal);
        var flat = place + ahead * local.Z + new Vector2(ahead.Y, -ahead.X) * local.X;
        return new(flat.X, _stand.Y + local.Y, flat.Y);
    }

    /// <summary>As a hand on the mouse brings the crosshair back after each kick.</summary>
    /// <returns>Degrees that are missing.</returns>
    private float LookAtPlate() => LookAt(Plate());

    private float LookAt(Vector3 target)
    {
        // Waits call this from outside As, so it enters Anna's host itself and leaves it on
        // return.
        using var entered = _anna.Host.Enter();
        var camera = _anna.Get<ICameraService>();
        var eye = camera.Transform!;
        var (now, wanted) = (Rotations.ToEuler(eye.Rotation), Rotations.ToEuler(Rotations.Look(target - eye.Position)));
        var way = new Vector2(Smooth.DeltaAngle(now.Y, wanted.Y), Smooth.DeltaAngle(now.X, wanted.X));
        // Only 30 percent of the error is fed in per call, so the aim closes in over several
        // polls. At 10 degrees off it passes 3 to the camera and returns 10, the error before this
        // correction.
        camera.AddInputAxesValues(way.X * 0.3f, way.Y * 0.3f);
        return way.Length();
    }

    /// <summary>
    /// The trigger keeps its value until the next Pull, so each pull needs its release. The time
    /// run afterwards gives the game frames in which to notice the change.
    /// </summary>
    private void Pull(string trigger, bool isDown, double seconds = 0.1)
    {
        _anna.Hands.Input.State.Write($"gamepad/{trigger}", isDown ? 1 : 0);
        _anna.Run(seconds);
    }
}
