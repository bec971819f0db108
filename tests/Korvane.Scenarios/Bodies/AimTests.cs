/*
 * Checks what a player aims at and when the weapon is lowered. Each test builds a Gym, puts other
 * people before the player with Meet, and gets from Look an AimService that has already run behind
 * a made-up camera. The aim tests read its target points, and the obstacle test hands it to a
 * WeaponObstacleDetector. Everybody has to stand in place before Look is called, as the tests
 * don't update the service afterwards.
 */
using System.Numerics;
using System.Reflection;
using Korvane.Game.Core.Player.HitBox;
using Korvane.Game.Core.Weapon.Aiming;
using Korvane.Game.Core.Weapon.System;
using Korvane.Game.Infrastructure.Camera;
using Quillon;
using Quillon.Physics;

namespace Korvane.Scenarios.Bodies;

public class AimTests
{
    /// <summary>
    /// Shoulder is how far the camera looks past the player's side, and Meet uses it too, so that
    /// people stand under the crosshair unless a test says otherwise.
    /// </summary>
    private const float Shoulder = 0.35f, BehindPlayer = 3; // metres

    /// <summary>
    /// With 5 degrees down, the eye is about 3 m behind the player and the person at -1 stands
    /// between the two, where nobody may be spotted. With 60 degrees the line of sight meets the
    /// floor about 0.9 m ahead, well short of the person at 3 m.
    /// </summary>
    [Theory]
    [InlineData(0.7f, 5, true, Label = "face to face")]
    [InlineData(1.5f, 5, true)]
    [InlineData(6, 5, true)]
    [InlineData(-1, 5, false, Label = "between the player and the camera")]
    [InlineData(3, 60, false, Label = "at one's own feet")]
    public void Whoever_stands_before_the_weapon_can_be_hit_however_near(float metres, float down, bool isSpotted)
    {
        using var gym = new Gym();
        Meet(gym, metres);
        using var entered = gym.Host.Enter();
        var aim = Look(gym, down);

        Assert.Equal(isSpotted, aim.IsEnemySpotted);
        Assert.InRange(aim.RaycastTargetPoint.Z, 0.1f, 100);
        Assert.InRange(aim.RaycastTargetPoint.Y, -0.01f, 2);
    }

    [Theory]
    [InlineData(1, 0, true, Label = "bullets pass it")]
    [InlineData(1, 0.2f, false, Label = "armour behind it")]
    [InlineData(0, 0, false, Label = "bullets end there")]
    public void Bullets_are_for_whoever_sits_behind_a_door_and_the_weapon_points_at_the_door(float thin, float armor, bool isSpotted)
    {
        // With thin at 1 the penetrable box covers the whole door, and at 0 it has no extent. The
        // armour box is centred 0.4 m beyond the door, at 1.9 m, and thus still before the person
        // at 2.5 m.
        const float Door = 1.5f, Person = 2.5f;
        using var gym = new Gym(scene => AddWall(scene, Door).Add(new PartiallyPenetrableHitTarget
        {
            PenetrableBoxes = [new(Vector3.Zero, new Vector3(9 * thin))], ArmorBoxes = armor > 0 ? [new(new(0, 0, 0.4f), new Vector3(9, 9, armor))] : [],
        }));
        Meet(gym, Person);
        using var entered = gym.Host.Enter();
        var aim = Look(gym, down: 5);

        Assert.Equal(isSpotted, aim.IsEnemySpotted);
        // RaycastTargetPoint moves on to the person only if bullets get through, whereas
        // LerpTargetPoint stays at the door in every case.
        Assert.Equal(isSpotted ? Person : Door, aim.RaycastTargetPoint.Z, 0.2f);
        Assert.Equal(Door, aim.LerpTargetPoint.Z, 0.1f);
    }

    [Theory]
    [InlineData(1.05f, null, false, Label = "somebody with the fists up")]
    [InlineData(0.7f, 1f, false, Label = "somebody with the back to a wall")]
    [InlineData(null, 0.9f, true, Label = "a wall")]
    [InlineData(1.3f, 0.9f, true, Label = "somebody behind a wall")]
    [InlineData(4f, null, true, 0.8f, Label = "somebody behind a friend")]
    [InlineData(4f, null, true, 0.9f, -0.3f, Label = "somebody beside a friend, who stands before the muzzle")]
    [InlineData(4f, null, false, 0.8f, -0.7f, Label = "somebody beside a friend, who stands clear")]
    public void All_that_is_in_the_way_lowers_a_weapon_but_not_whoever_one_aims_at(float? person, float? wall, bool isLowered, float? friend = null, float aside = 0)
    {
        using var gym = new Gym(scene =>
        {
            if (wall is { } metres)
                AddWall(scene, metres);
        });
        // Without a person to aim at, somebody still joins but stands 3 m behind the player, out
        // of the way.
        Meet(gym, person ?? -3);
        // A friend stands at aside 0 by default, before the player's middle and not under the
        // crosshair at 0.35. At -0.3 they still block the weapon, at -0.7 no longer.
        if (friend is { } near)
            Meet(gym, near, aside);
        using var entered = gym.Host.Enter();
        var obstacles = new WeaponObstacleDetector(new() { Distance = 1.1f }, new RaycastConfig(), gym.Player.Transform, Look(gym, down: 5));
        for (var frame = 0; frame < 30; frame++)
            obstacles.BatchedUpdate();

        Assert.Equal(isLowered, obstacles.IsObstacleDetected);
    }

    /// <summary>
    /// Adds a thin upright wall across the player's way and returns it, so that a test can still
    /// add a hit target to it.
    /// </summary>
    private static GameObject AddWall(Scene scene, float metres)
    {
        var wall = new GameObject("Wall");
        wall.Transform.Position = new(0, 1, metres);
        wall.Add(new BoxCollider { Size = new(4, 3, 0.05f) });
        scene.Add(wall);
        return wall;
    }

    /// <summary>Somebody stands before the player, by default under the crosshair.</summary>
    private static void Meet(Gym gym, float metres, float aside = Shoulder)
    {
        var other = gym.AddClient();
        other.LocalPlayer!.Transform.Position = new(aside, 0, metres);
        // SeenBy takes the onlooker first, so these are the hit boxes of the other person as they
        // exist on the player's own client, where the aiming happens.
        gym.SeenBy(gym.Client, other).Transform.Object.Get<HitBoxes>().Enabled = true; // as soon as somebody near by is armed
        gym.Frame(60);
    }

    private static AimService Look(Gym gym, float down)
    {
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(down));
        var (eye, target) = (new GameObject("Eye"), new GameObject("Target"));
        // The eye starts beside the player at 1.5 m and goes back 3 m along its own line of sight.
        // A steeper look therefore also raises it: to about 1.8 m at 5 degrees and 4.1 m at 60.
        eye.Transform.SetPose(gym.Place + new Vector3(Shoulder, 1.5f, 0) - Vector3.Transform(Vector3.UnitZ, turn) * BehindPlayer, turn);
        var camera = DispatchProxy.Create<ICameraService, Eye>();
        ((Eye)camera).Transform = eye.Transform;
        var aim = new AimService(new(), new RaycastConfig(), camera, gym.Player.Transform, target.Transform);
        aim.BatchedFixedUpdate();
        for (var frame = 0; frame < 60; frame++)
            aim.BatchedUpdate();
        return aim;
    }

    /// <summary>
    /// DispatchProxy derives a class from this one at run time, so it can't be sealed and needs a
    /// parameterless constructor. It answers only the Transform getter and returns null for other
    /// calls.
    /// </summary>
    public class Eye : DispatchProxy
    {
        public Quillon.Transform? Transform { get; set; }

        protected override object? Invoke(MethodInfo? method, object?[]? arguments) => method!.Name == "get_Transform" ? Transform : null;
    }
}
