/*
 * Checks how PivotLook turns mouse movement and the attitude of a vehicle into yaw and pitch.
 * Mouse movement is applied in one call to Turn, while TurnAhead is repeated in steps of 1/60
 * second until the angle has settled.
 */
using System.Numerics;
using Korvane.Game.Infrastructure.Camera;
using Quillon;

namespace Korvane.Game.Tests.Camera;

public class PivotLookTests
{
    private readonly PivotLook _look = new() { Config = new CameraConfig(), Sensitivity = new(0.5f, 0.5f) };

    [Theory]
    [InlineData(false, -600, 70, Label = "pulling the mouse back looks down")]
    [InlineData(true, -600, -70, Label = "or up, for those who fly")]
    [InlineData(false, 80, -20)]
    public void Looking_up_and_down_has_an_end(bool isInverted, float pixels, float pitch)
    {
        _look.IsYAxisInverted = isInverted;
        // A speed of pixels * 50 over 0.02 seconds gives back pixels: 80 lead to a pitch of -20,
        // while 600 run into the limit of 70.
        _look.Turn(new Vector2(0, pixels * 50), 0.02f);

        Assert.Equal(pitch, _look.Pitch, 0.01f);
    }

    [Theory]
    [InlineData(350, 10, 372)]
    [InlineData(10, 350, -8)]
    [InlineData(730, 10, 732)]
    public void A_vehicles_camera_turns_the_short_way(float yaw, float heading, float expected)
    {
        // Yaw is not wrapped at 360. From 350 to a heading of 10 the short way leads up to 370,
        // and 2 more make 372; from 10 to 350 it leads down to -10, hence -8.
        var vehicle = new GameObject("Car").Transform;
        vehicle.LocalEuler = new(0, heading, 0);
        _look.Start(yaw, 0);
        for (var i = 0; i < 300; i++)
            _look.TurnAhead(vehicle, 1 / 60f);

        Assert.Equal(expected, _look.Yaw, 0.1f); // 2 degrees beside the heading, as configured
    }

    [Fact]
    public void Uphill_it_looks_up_but_not_into_the_sky()
    {
        var vehicle = new GameObject("Car").Transform;
        // One look goes through all three slopes, each starting from the pitch before it. A slope
        // of 60 stops at -25, the upper limit while following.
        foreach (var (slope, pitch) in new[] { (15f, -15f), (60f, -25f), (-10f, 10f) })
        {
            // A negative angle about x lifts the nose, and a negative pitch looks up, so both have
            // the same sign here.
            vehicle.LocalEuler = new(-slope, 0, 0);
            for (var i = 0; i < 600; i++)
                _look.TurnAhead(vehicle, 1 / 60f);
            Assert.Equal(pitch, _look.Pitch, 0.2f);
        }
    }
}
