/*
 * Feel looks for a pushing car that touches this one and turns its direction into a sideways
 * speed, kept in _slide until the next call. GoOn bends the route by that speed times delta, so it
 * does nothing unless Feel found a push to follow. IsBumped stands apart and only compares what
 * moves with two points of the route.
 */
using System.Numerics;

namespace Korvane.LocalWorld.Traffic;

/// <summary>Players' cars that touch one of the traffic: it slides aside from whoever leans against it.</summary>
internal sealed class Shove(LaneDriver driver, Claim claim, Route route, Roadway roadway, Strangers strangers)
{
    private const float SlidingSpeed = 1.5f; // m/s

    private float _slide; // to the right, in m/s

    public bool IsOn { get; private set; }

    /// <param name="isParked">Then it stays where it is.</param>
    public void Feel(bool isParked)
    {
        _slide = 0;
        IsOn = !isParked && IsPushed();
    }

    public void GoOn(float delta)
    {
        if (_slide != 0)
            route.Bend(claim.Here - Claim.Body - 1, claim.Here + Claim.Body + 1, _slide * delta);
    }

    public bool IsBumped()
    {
        foreach (var (shape, _) in roadway.Moving)
        {
            if (shape.IsWithin(Route.HalfWidth, route[claim.Here - 1].Place) || shape.IsWithin(Route.HalfWidth, route[claim.Here + Claim.Body].Place))
                return true;
        }

        return false;
    }

    private bool IsPushed()
    {
        const float Touch = 0.4f, LeastAngle = 0.35f; // metres, and a sine
        var (shape, ahead) = (driver.Shape, route[claim.Here].Ahead);
        foreach (var (bumper, way) in roadway.Pushing)
        {
            if (!shape.IsWithin(Touch, bumper))
                continue;

            // Cross product of both directions: ahead (0, 1) and way (1, 0) give 1, a slide to the
            // right at 1.5 m/s. At 0.35 or less, about 20 degrees, the car counts as pushed but
            // stays in line.
            var right = way.X * ahead.Y - way.Y * ahead.X;
            if (MathF.Abs(right) > LeastAngle && HasRoomAside(MathF.Sign(right)))
                _slide = right * SlidingSpeed;
            return true;
        }

        return false;
    }

    /// <param name="side">1 is the right.</param>
    private bool HasRoomAside(int side)
    {
        const float Gap = 0.5f;
        var here = route[claim.Here];
        if (here.RoomAside(side) < 0)
            return false;

        for (var i = claim.Here - Claim.Body; i <= claim.Here + Claim.Body; i++)
        {
            // RoomAt has already taken off HalfWidth, so this asks whether the point itself, half
            // a metre beyond the car's side, lies within a stranger.
            var beside = route[i].Place + here.Right * (side * (Route.HalfWidth + Gap));
            if (strangers.RoomAt(beside) < -Route.HalfWidth || roadway.IsTaken(beside, driver))
                return false;
        }

        return true;
    }
}
