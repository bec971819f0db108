using System.Numerics;
using System.Reflection;
using Korvane.Game.Core.Player.HitBox;
using Korvane.Game.Core.Weapon.Aiming;
using Korvane.Game.Core.Weapon.System;
using Korvane.Game.Infrastructure.Camera;
using Quillon;

namespace Korvane.Scenarios.Bodies;

public class AimTests
{
    private const float Shoulder = 0.35f, BehindPlayer = 3; // metres

    [Theory]
    [InlineData(0.8f, 5, true, Label = "face to face")]
    [InlineData(1.5f, 5, true)]
    [InlineData(6, 5, true)]
    [InlineData(-1, 5, false, Label = "between the player and the camera")]
    [InlineData(3, 60, false, Label = "at one's own feet")]
    public void Whoever_stands_before_the_weapon_can_be_hit_however_near(float metres, float down, bool isSpotted)
    {
        using var gym = new Gym();
        var other = gym.AddClient();
        other.LocalPlayer!.Transform.Position = new(Shoulder, 0, metres);
        gym.SeenBy(gym.Client, other).Transform.Object.Get<HitBoxes>().Enabled = true; // as soon as somebody near by is armed
        gym.Frame(60);

        using var entered = gym.Host.Enter();
        var way = Vector3.Transform(Vector3.UnitZ, Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(down)));
        var (eye, target) = (new GameObject("Eye"), new GameObject("Target"));
        eye.Transform.SetPose(gym.Place + new Vector3(Shoulder, 1.5f, 0) - way * BehindPlayer, Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(down)));
        var camera = DispatchProxy.Create<ICameraService, Eye>();
        ((Eye)camera).Transform = eye.Transform;
        var aim = new AimService(new(), new RaycastConfig(), camera, gym.Player.Transform, target.Transform);
        aim.BatchedFixedUpdate();

        Assert.Equal(isSpotted, aim.IsEnemySpotted);
        Assert.InRange(aim.RaycastTargetPoint.Z, 0.1f, 100);
        Assert.InRange(aim.RaycastTargetPoint.Y, -0.01f, 2);
    }

    public class Eye : DispatchProxy
    {
        public Quillon.Transform? Transform { get; set; }

        protected override object? Invoke(MethodInfo? method, object?[]? arguments) => method!.Name == "get_Transform" ? Transform : null;
    }
}
