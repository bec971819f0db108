/*
 * Checks that VehicleCameraFollow holds its point 1.3 above the vehicle in world space, however
 * the vehicle rolls. The point hangs below the turn and the turn below the car, and a frame has to
 * pass after the car is turned before the point is read.
 */
using System.Numerics;
using Korvane.Game.Infrastructure.Camera;
using Quillon;
using Quillon.Testing;

namespace Korvane.Game.Tests.Camera;

public sealed class VehicleCameraFollowTests
{
    [Theory]
    [InlineData(0)]
    [InlineData(90)]
    [InlineData(180, Label = "on its roof")]
    public void The_view_stays_above_the_vehicle(float roll)
    {
        using var test = new TestHost();
        var (car, turn, point) = (new GameObject("Car"), new GameObject("Turn"), new GameObject("Point"));
        turn.Transform.LocalPosition = new(0, 1.3f, 0);
        point.Add(new VehicleCameraFollow { Parent = turn.Transform });
        turn.Add(point);
        car.Add(turn);
        test.Scene.Add(car);
        test.Frames(1);

        car.Transform.Euler = new(0, 30, roll);
        test.Frames(1);
        // Plain parenting would carry the point along: at a roll of 180 it would end at -1.3,
        // under the car.
        Assert.Equal(0, Vector3.Distance(new(0, 1.3f, 0), point.Transform.Position), 0.01f);
    }
}
