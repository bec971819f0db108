/*
 * Drives the vehicle in which the visit already sits to a goal, ignoring speed limits. Plan
 * searches the city's lanes and lays the route into _way as a row of points; DriveTo then lets the
 * game run while Steer uses up those points and sets throttle, brake and steering. IsCaught
 * watches for a standstill through _rest and _back and makes Steer reverse for a while. The
 * controls are overridden from the end of planning until the goal is reached.
 */
using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Plan;
using Quillon.Physics.Vehicles;

namespace Korvane.Scenarios.Visiting;

/// <summary>Drives through the streets as somebody does who wants to arrive soon, and with all doors.</summary>
internal sealed class Wheel(Visit visit, float kmh)
{
    private const float Corner = 6, Braking = 4; // metres a second, and how many of them are lost in one
    private const float Sight = 3.5f, Reach = 8, Across = 25, Unsigned = 400; // metres; the last is the detour that a way without a marked turn is worth
    /// <summary>
    /// Seconds: for the whole drive, for staying on one spot before it counts as caught, and for
    /// reversing after that.
    /// </summary>
    private const double MostSeconds = 500, Patience = 2.5, Backwards = 2;
    private const int Foresight = 60, Bend = 8; // points of the way, which are a metre apart

    /// <summary>
    /// The front is the next point to head for. Steer takes points off there but leaves the last
    /// one, since it steers by _way[0].
    /// </summary>
    private readonly List<Vector2> _way = [];
    private (Vector2 Place, double Since) _rest;
    private double _back; // until when

    public void DriveTo(Vector3 goal, Func<bool> isThere)
    {
        var vehicles = visit.Get<IVehicleInteractionService>();
        var car = ((Car)vehicles.Vehicle!).Controller;
        if (!car.IsEngineRunning)
            vehicles.TurnEngine();
        visit.RunUntil(() => car.IsEngineRunning);
        Plan(Flat(car.Body.Position), Flat(car.Body.Forward), Flat(goal));
        car.OverridesInputs = true;
        _rest = default;
        var late = visit.Host.Time.RealTime + MostSeconds;
        while (!isThere())
        {
            // Checked between stretches only, so a drive may last up to 20 seconds longer than
            // MostSeconds.
            Assert.True(visit.Host.Time.RealTime < late, $"Caught at {car.Body.Position:0}, {_way.Count} m from {goal:0}");
            var pause = visit.Host.Time.RealTime + 20; // each stretch has a patience of its own
            visit.RunUntil(() =>
            {
                Steer(car);
                return visit.Host.Time.RealTime > pause || isThere();
            });
        }

        car.OverridesInputs = false;
    }

    public static Vector2 Flat(Vector3 place) => new(place.X, place.Z);

    /// <summary>To the right.</summary>
    public static float Degrees(Vector2 way, Vector2 ahead) => float.RadiansToDegrees(MathF.Atan2(way.X * ahead.Y - way.Y * ahead.X, Vector2.Dot(way, ahead)));

    private void Steer(CarController car)
    {
        var (place, ahead, speed) = (Flat(car.Body.Position), Flat(car.Body.Forward), car.ForwardSpeed);
        // A faster car lets go of points earlier: at 20 m/s it is 3.5 + 5 = 8.5 metres before
        // them.
        while (_way.Count > 1 && Vector2.Distance(_way[0], place) < Sight + speed * 0.25f)
            _way.RemoveAt(0);

        var wanted = kmh / 3.6f;
        for (var i = 0; i < Math.Min(_way.Count, Foresight); i++)
        {
            // The bend is the angle between two neighbouring stretches of four points. From 25
            // degrees on it allows only Corner; 12.5 degrees at 72 km/h give the middle of 20 and
            // 6, so 13 m/s. Near the end there aren't enough points to measure, and the last three
            // ask for a stop.
            var there = i + Bend >= _way.Count ? _way.Count - i > 3 ? wanted : 0
                : float.Lerp(kmh / 3.6f, Corner, Math.Min(MathF.Abs(Degrees(_way[i + Bend] - _way[i + Bend / 2], _way[i + Bend / 2] - _way[i])) / 25, 1));
            // The speed from which braking still gets down to there in i metres: for 6 m/s 20
            // metres ahead it is the root of 36 + 160, so 14 m/s.
            wanted = Math.Min(wanted, MathF.Sqrt(there * there + 2 * Braking * i));
        }

        (car.Throttle, car.Brake, car.Handbrake, car.Direction) = (Math.Clamp((wanted - speed) / 2, 0, 1), Math.Clamp((speed - wanted) / 2, 0, 1), 0, 1);
        // Full lock from 25 degrees on. A point to the right gives a positive angle; reversing
        // turns the sign round, so that the nose still swings towards the way.
        car.Steer = Math.Clamp(Degrees(_way[0] - place, ahead) / 25, -1, 1);
        if (IsCaught(place, wanted))
            (car.Throttle, car.Brake, car.Direction, car.Steer) = (0.6f, 0, -1, -car.Steer);
    }

    /// <summary>Before a fence, for instance. Whoever waits at the goal isn't.</summary>
    private bool IsCaught(Vector2 place, float wanted)
    {
        var now = visit.Host.Time.RealTime;
        // A car that is meant to stand isn't caught, and 1.5 metres of movement start the patience
        // anew.
        if (wanted < 1 || Vector2.Distance(place, _rest.Place) > 1.5f)
            _rest = (place, now);
        // The rest is dated to the end of the reversing. Caught at second 10, the car reverses
        // until 12, and if it hasn't got away it is caught again only after 14.5.
        if (now > _rest.Since + Patience)
            (_rest, _back) = ((place, now + Backwards), now + Backwards);
        return now < _back;
    }

    /// <summary>
    /// Searches for the cheapest row of lanes, taking the open lane with the lowest cost first, and
    /// then walks back from the last lane to the first to lay the points.
    /// </summary>
    private void Plan(Vector2 from, Vector2 ahead, Vector2 goal)
    {
        var lanes = SharedCity.GetLanesAsync().Result.All;
        var first = lanes.Where(lane => Vector2.Dot(lane.Direction, ahead) > 0.3f).MinBy(lane => lane.DistanceTo(from))!;
        var before = new Dictionary<Lane, (Lane Lane, Turn? Turn)?>();
        var open = new PriorityQueue<(Lane Lane, (Lane, Turn?)? From), float>([((first, null), 0)]);
        Lane? last = null;
        while (last is null && open.TryDequeue(out var step, out var cost))
        {
            // The first time a lane is taken out is the cheapest way to it; later entries for it
            // are dropped.
            if (!before.TryAdd(step.Lane, step.From))
                continue;
            // On the first lane the goal has to lie ahead. With the car at metre 40 and the goal
            // at metre 10, the search goes on to other lanes.
            if (step.Lane.DistanceTo(goal) < Reach && (step.Lane != first || first.Along(goal) > first.Along(from)))
                last = step.Lane;
            foreach (var turn in step.Lane.Turns)
                open.Enqueue((turn.To, (step.Lane, turn)), cost + turn.To.Length);
            // Lanes that begin near this one's end can be reached without a marked turn, but at
            // 400 metres extra, so a marked detour of 300 metres is still preferred.
            foreach (var lane in lanes.Where(lane => Vector2.Distance(lane.Start, step.Lane.End) < Across))
                open.Enqueue((lane, (step.Lane, null)), cost + lane.Length + Unsigned);
        }

        _way.Clear();
        // If no lane near the goal was found, the way simply goes to the end of the first lane.
        for (var (lane, end) = (last ?? first, last?.Along(goal) ?? first.Length); ;)
        {
            var start = lane == first ? first.Along(from) : 0;
            // A stretch of 12.7 metres gives 13 points, from 0 to 12. At least one point comes
            // from each lane, so _way is never empty after planning.
            _way.InsertRange(0, Enumerable.Range(0, Math.Max((int)(end - start), 0) + 1).Select(metre => lane.At(start + metre)));
            if (before[lane] is not { } step)
                break;

            // Only the inside of the turn, from 0.1 to 0.9. A change without a turn adds nothing,
            // and the car heads straight across the gap.
            if (step.Turn is { } turn)
                _way.InsertRange(0, Enumerable.Range(1, 9).Select(tenth => turn.At(tenth / 10f)));
            (lane, end) = (step.Lane, step.Lane.Length);
        }
    }
}
