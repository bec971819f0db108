/*
 * Checks which moves of a driver are believed, given the old and new place, the top speed and the
 * times at which the move was sent and heard. The check remembers earlier calls, so the tests feed
 * it whole series.
 */
using System.Numerics;
using Korvane.Game.Core.Vehicle.Network;

namespace Korvane.Game.Tests.Vehicles;

public sealed class VehicleMotionCheckTests
{
    private const float TopSpeed = 180; // km/h
    private const double Interval = 0.05;

    private readonly VehicleMotionCheck _check = new();
    private readonly object _driver = new();

    [Theory]
    [InlineData(50, 0, 0, true)]
    [InlineData(50, 0, 1.5, true)] // the line was stuck, then all came at once
    [InlineData(50, -40, 0, true)] // off a high bridge
    [InlineData(150, 0, 0, false)]
    [InlineData(0, 400, 0, false)]
    [InlineData(150, 0, 1.5, false)]
    public void A_minute_on_the_way_is_believed_at_possible_speeds(float ahead, float up, double stuck, bool isBelieved)
    {
        var (place, refused) = (new Vector3(0, 2_500, -4_000), 0);
        for (var sent = 0.0; sent < 60; sent += Interval)
        {
            var next = place + new Vector3(0, up, ahead) * (float)Interval;
            // With 1.5 the reports of each 1.5 s are all heard at its end, about 30 at once. The
            // sender's clock has another zero, 700 s away.
            var heard = stuck > 0 ? Math.Ceiling(sent / stuck) * stuck : sent;
            if (_check.Believes(place, next, TopSpeed, _driver, sent + 700, heard))
                place = next;
            else
                refused++;
        }

        Assert.Equal(isBelieved, refused == 0);
    }

    [Theory]
    [InlineData(4, 0, 0, true)] // a blow
    [InlineData(60, 0, 0, false)]
    [InlineData(float.NaN, 0, 0, false)]
    [InlineData(0, float.PositiveInfinity, 0, false)]
    [InlineData(0, 0, 60, false)]
    public void Nobody_leaps(float x, float y, float z, bool isBelieved)
    {
        // Three seconds at rest save up no leap: 60 m in one step is refused, while 4 m is
        // believed.
        for (var now = 0.0; now < 3; now += Interval)
            Assert.True(_check.Believes(default, default, TopSpeed, _driver, now, now));
        Assert.Equal(isBelieved, _check.Believes(default, new(x, y, z), TopSpeed, _driver, 3, 3));
    }

    [Fact]
    public void A_made_up_clock_gains_nothing()
    {
        var place = Vector3.Zero;
        for (var i = 0; i < 200; i++)
        {
            // By the sent clock 10 s pass per step, so 40 m looks like 4 m/s; by the heard one it
            // is 800 m/s.
            var next = place + new Vector3(40, 0, 0);
            if (_check.Believes(place, next, TopSpeed, _driver, i * 10, i * Interval))
                place = next;
        }

        // The 200 steps last 10 s as heard; 12 s at the most speed and 10 m leave some room.
        Assert.InRange(place.X, 0, 12 * VehicleMotionCheck.MostSpeed(TopSpeed) + 10);
    }
}
