/*
 * Checks the third-person camera in the places where it is hard to get right: against walls, under
 * the mouse, beside a body on the floor, in water and on stairs. Each test builds its scene in a
 * Gym, moves the player or the mouse frame by frame, and compares the camera's transform with the
 * frame before or with fixed limits.
 */
using System.Numerics;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Camera;
using Quillon;
using Quillon.Input;
using Quillon.Physics;

namespace Korvane.Scenarios.Bodies;

public class CameraTests
{
    [Fact]
    public void In_a_narrow_yard_it_never_sees_through_a_wall()
    {
        using var gym = new Gym(static scene =>
        {
            // The near face of this wall is at Z -1 and that of the next at X 0.9, so the camera
            // has little room behind the player or on that side.
            Gym.AddBox(scene, new(0, 2, -1.2f), new(12, 4, 0.4f)); // right behind the back
            Gym.AddBox(scene, new(1.1f, 2, 3), new(0.4f, 4, 8));
            Gym.AddBox(scene, new(0, 2, 9), new(12, 4, 0.4f));
        });
        var eye = gym.Service<ICameraService>().Transform!;
        var before = eye.Position;
        gym.Hold("w");
        for (var i = 0; i < 600; i++)
        {
            // Sideways the mouse goes 900 pixels one way and 400 back in every 200 frames, so the
            // view swings and still works its way round. Up and down cancel out every 60 frames.
            gym.Host.Get<InputSystem>().State.MoveMouse(default, new Vector2(i % 200 < 100 ? 9 : -4, i % 60 < 30 ? 2 : -2));
            gym.Frame();
            var head = gym.Player.Position + Vector3.UnitY * 1.6f;
            var way = eye.Position - head;
            Assert.False(gym.Host.Get<PhysicsWorld>().Ray(head, Vector3.Normalize(way), out _, way.Length(), LayerMask.Of(Layers.Default)),
                $"a wall stands between head and camera in frame {i}");
            // Frame 0 is exempt, because its earlier position was read before the camera had run a
            // frame in the yard.
            Assert.True(Vector3.Distance(before, eye.Position) < 0.7f || i == 0, $"jumps {Vector3.Distance(before, eye.Position):0.0} m in frame {i}");
            before = eye.Position;
        }
    }

    [Fact]
    public void The_mouse_turns_the_view_and_keys_follow_it()
    {
        using var gym = new Gym();
        gym.Frame(30);
        var view = gym.Service<ICameraService>().Transform!;
        Assert.Equal(0, view.Euler.Y, 0.5f);
        for (var i = 0; i < 60; i++)
        {
            gym.Host.Get<InputSystem>().State.MoveMouse(default, new Vector2(10, 0));
            gym.Frame();
        }

        gym.Frame(30);
        Assert.Equal(90, view.Euler.Y, 1f); // 600 pixels at 0.15 degrees
        gym.Hold("w");
        gym.Frame(120);
        Assert.Equal(90, gym.Player.Transform.Euler.Y, 2f);
        // After a quarter turn forward is +X, so the walk shows in X.
        Assert.True(gym.Place.X > 4);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(10, 60)]
    [InlineData(400, 1, Label = "at one stroke")]
    public void Whoever_lies_there_and_looks_up_sees_no_floor_from_below_nor_only_sky_when_up_again(float pixels, int frames)
    {
        using var gym = new Gym(static scene => Gym.AddBox(scene, new(0, 0.1f, 0), new(12, 0.2f, 12)));
        var eye = gym.Service<ICameraService>().Transform!;
        gym.Frame(30);
        using (gym.Host.Enter())
            gym.Player.ActionStateMachine!.Enter<RagdollState, RagdollStateData>(new(false, false, EActiveRagdollAnimation.None, default, false));
        gym.Frame(120);
        for (var i = 0; i < 60; i++)
        {
            // The mouse moves for the first frames only: 60 times 10 pixels, or 400 in a single
            // frame. The height is checked through all 60 frames, also after the mouse has
            // stopped.
            gym.Host.Get<InputSystem>().State.MoveMouse(default, new Vector2(0, i < frames ? pixels : 0));
            gym.Frame();
            // The floor's top is at 0.2 m, so the eye keeps at least 15 cm above it.
            Assert.InRange(eye.Position.Y, 0.35f, 3);
        }

        using (gym.Host.Enter())
            gym.Player.ActionStateMachine!.Enter<StandUpState>();
        gym.RunUntil(() => gym.Doing == typeof(IdleState), 10);
        gym.Frame(60);
        // This allows a view from 30 degrees down to about 11 degrees up.
        Assert.InRange(eye.Forward.Y, -0.5f, 0.2f);
    }

    [Fact]
    public void Whoever_is_knocked_out_while_swimming_sees_themselves_until_they_come_to()
    {
        using var gym = new Gym(SwimmingTests.BuildPool);
        var eye = gym.Service<ICameraService>().Transform!;
        gym.Player.Transform.Position = new(0, SwimmingTests.Surface - 1.3f, 25);
        gym.Frame(120);
        // Taken only after two seconds of floating, as the camera must return to within 10 cm of
        // this place at the end.
        var before = eye.Position;

        gym.OnServer<SyncDataFromServer>().Server.IsKnocked = true;
        gym.Frame(120);
        // A dot product of 0.95 allows the hips to be about 18 degrees off the middle of the view.
        Assert.InRange(Vector3.Dot(eye.Forward, Vector3.Normalize(gym.Player.Ragdoll.Hips.Position - eye.Position)), 0.95f, 1);

        gym.OnServer<SyncDataFromServer>().Server.IsKnocked = false;
        gym.Frame(180);
        Assert.InRange(Vector3.Distance(before, eye.Position), 0, 0.1f);
    }

    [Fact]
    public void On_stairs_it_glides()
    {
        using var gym = new Gym(static scene =>
        {
            // All boxes share their centre at Z 12 and get shorter as they get higher, which makes
            // steps 18 cm high and 40 cm deep, from Z 6 on.
            for (var i = 0; i < 10; i++)
                Gym.AddBox(scene, new(0, (i + 1) * 0.09f, 12), new(20, (i + 1) * 0.18f, 12 - i * 0.8f));
        });
        var eye = gym.Service<ICameraService>().Transform!;
        gym.Hold("w");
        gym.Frame(60);
        var before = eye.Position.Y;
        for (var i = 0; i < 240; i++)
        {
            gym.Frame();
            // The limit of 7 cm a frame is well below the 18 cm of a step, so a camera that copied
            // the body's step at once would fail.
            Assert.True(MathF.Abs(eye.Position.Y - before) < 0.07f, $"jumps by {eye.Position.Y - before:0.00} m in frame {i}");
            before = eye.Position.Y;
        }
    }
}
