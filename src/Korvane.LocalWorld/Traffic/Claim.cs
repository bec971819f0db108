using System.Numerics;

namespace Korvane.LocalWorld.Traffic;

/// <summary>
/// Where a car is on its route, and as far as that is its own. A claim ends where the car can stand, never in a crossing:
/// whoever enters one also gets out, so nobody waits for somebody who waits for them.
/// </summary>
internal sealed class Claim(LaneDriver driver, Route route, Roadway roadway, Strangers strangers)
{
    /// <summary>Metres that the car covers before and behind its middle.</summary>
    public const int Body = 2;

    /// <summary>Metres that it stays from strangers.</summary>
    public const int Distance = 8;

    /// <summary>Metres a second, each second.</summary>
    public const float Braking = 3;

    private const int LongestCrossing = 150, KeptBehind = 64; // metres

    private int _keptFrom;

    /// <summary>The middle of the car, like the next ones in metres of the route.</summary>
    public double At { get; private set; }

    /// <summary>Where the car is, or farther back while it may have to get there.</summary>
    public int Start => Math.Min(Here, _keptFrom);

    public int End { get; private set; }

    /// <summary>Where it can stand next, beyond the end.</summary>
    public int Next { get; private set; }

    /// <summary>The first metre with a stranger; the greatest number while there is none.</summary>
    public int Blocked { get; private set; }

    public int Here => (int)At;

    /// <summary>Neither beyond its claim nor too near to strangers.</summary>
    public int Goal => Math.Min(End, Blocked - Distance);

    /// <summary>At which it can still stop there.</summary>
    public float SafeSpeed => MathF.Sqrt(2 * Braking * (float)Math.Max(Goal - At, 0));

    public void Begin(int metre, int end) => (At, End, Next) = (metre, end, end);

    public void KeepFrom(int metre) => _keptFrom = metre;

    public void GoOn(float metres) => At = Math.Min(At + metres / Vector2.Distance(route[Here].Place, route[Here + 1].Place), End);

    /// <summary>False once it is there.</summary>
    public bool GoBack(float metres, int goal)
    {
        At = Math.Max(At - metres, goal);
        if (At > goal)
            return true;

        End = goal;
        return false;
    }

    /// <summary>Leaves to others what it doesn't need while it stands.</summary>
    public void Shrink() => End = Math.Min(End, Here + 1);

    /// <summary>As far as it takes to stop gently, and on to where it can stand.</summary>
    public void Extend(bool isResting)
    {
        var wanted = isResting ? 0 : Here + 3 + driver.Speed * 0.6f + driver.Speed * driver.Speed / (2 * Braking);
        var farthest = Here + Route.Longest - KeptBehind;
        Blocked = int.MaxValue;
        var (free, room) = (default(Vector2), -1f); // nobody is within so many metres of that place
        for (var i = Here + Body; i < farthest; i++)
        {
            var middle = i - Distance;
            if (middle > End && (End >= wanted || route[End].IsBay))
                return;
            if (Vector2.Distance(route[i].Place, free) >= room && (room = strangers.RoomAt(free = route[i].Place)) < 0)
            {
                Blocked = i;
                return;
            }

            if (middle <= End)
                continue;
            if (roadway.IsTaken(route[middle + Body].Place, driver))
            {
                if (route[middle + Body].Aside > 0 && route[End + Body].Aside == 0 && roadway.HasParked(route[middle + Body].Place))
                    route.Straighten(End + Body); // others drive on too when a bay is taken
                return;
            }

            if (MayStandAt(middle) || i == farthest - 1)
                End = middle;
        }
    }

    public void FindNext()
    {
        Next = End + 1;
        while (Next < End + LongestCrossing && !MayStandAt(Next))
            Next++;
    }

    /// <summary>The metre beside which the car stands, of its route or, if it was turned round, of one that begins in the other lane. Null far from both.</summary>
    public int? FindWay(Vector2 ahead)
    {
        if (route.FindBeside(driver.Place, Here) is { } metre && Vector2.Dot(route[metre].Ahead, ahead) >= 0)
            return metre;
        if (roadway.FindLane(driver.Place, ahead) is not var (lane, along))
            return null;

        const int Behind = 2 * Distance;
        route.Begin(lane, along - Behind);
        At = Behind;
        return route.FindBeside(driver.Place, Behind);
    }

    private bool MayStandAt(int metre) => route[metre].IsBay || (route[metre].Aside == 0 && route.MayStandAt(metre, Body + 1));
}
