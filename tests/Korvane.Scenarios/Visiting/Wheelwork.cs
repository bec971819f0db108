/*
 * Drives a given car to a goal at the speed limits times a haste, and returns the metres covered.
 * FindWay searches the lanes and gives points with a speed for each; DriveTo moves an index along
 * them and sets the car's inputs whenever RunUntil asks whether it has arrived. If the car hardly
 * moves for a while, it backs off and tries again. At the end it brakes to a stop before the
 * controls are given back.
 */
using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.Game.Core.Vehicle;
using Korvane.Plan;

namespace Korvane.Scenarios.Visiting;

/// <summary>Drives through the city on the right-hand side, and slowly round corners.</summary>
internal static class Wheelwork
{
    private const float Spacing = 2, Reached = 5; // metres
    private const float RoundCorners = 8, Sharply = 7, Braking = 6; // metres a second, and how many of them are lost in one
    /// <summary>
    /// Along a lane, 20 points are 40 metres of looking ahead, and a bend is measured over two
    /// stretches of 8 metres.
    /// </summary>
    private const int Foresight = 20, Bend = 4; // points of the way
    private const double Patience = 3, Backwards = 2.5; // seconds

    /// <summary>The engine runs already.</summary>
    /// <param name="toTheDoor">Otherwise one parks in the street.</param>
    /// <param name="haste">1 keeps to the speed limits.</param>
    /// <returns>How many metres it was.</returns>
    public static float DriveTo(this Visit visit, Car car, Vector2 goal, bool toTheDoor, float haste)
    {
        var (wheel, next, metres, last) = (car.Controller, 0, 0f, Place(car));
        var way = FindWay(Place(car), Ahead(car), goal);
        // Without this point the way ends on the last lane, level with the goal.
        if (toTheDoor)
            way.Add((goal, Sharply));
        var (moved, back) = (visit.Host.Time.RealTime, 0d);
        wheel.OverridesInputs = true;
        visit.RunUntil(() =>
        {
            var place = Place(car);
            (metres, last) = (metres + Vector2.Distance(last, place), place);
            // Only goes forward, and stops at the last point, which stays the target until the car
            // is there.
            while (next < way.Count - 1 && Vector2.Distance(way[next].Place, place) < Reached)
                next++;

            var (now, turn, left) = (visit.Host.Time.RealTime, DegreesTo(way[next].Place), Vector2.Distance(place, way[^1].Place));
            // Reversing counts as moving, so patience starts anew when it ends. Last moved at
            // second 10, the car reverses from 13 to 15.5 and can be caught again only after 18.5.
            moved = now < back || MathF.Abs(wheel.ForwardSpeed) > 0.5f ? now : moved;
            if (now > moved + Patience) // caught on a kerb or a wall
                back = now + Backwards;
            // Reverses with full lock away from the next point, which turns the nose towards it.
            // Returning here keeps the usual steering below from overwriting these inputs.
            if (now < back)
            {
                (wheel.Throttle, wheel.Brake, wheel.Steer, wheel.Handbrake, wheel.Direction) = (0.6f, 0, turn > 0 ? -1 : 1, 0, -1);
                return false;
            }

            // Slows down to Sharply when the next point is 30 degrees or more to the side, and
            // towards the goal: 30 metres before it 12 m/s are allowed, 3 metres before it 3.
            var speed = Math.Min(float.Lerp(way[next].Speed * haste, Sharply, Math.Min(MathF.Abs(turn) / 30, 1)), 2 + left / 3);
            // Brakes in time for slower points: 7 m/s ten points ahead, which is 20 metres, allow
            // the root of 49 + 240, so 17 m/s now. The loop ends early because SpeedAt reads 2 *
            // Bend points further on.
            for (var i = 0; i < Foresight && next + i + 2 * Bend < way.Count; i++)
                speed = Math.Min(speed, MathF.Sqrt(MathF.Pow(SpeedAt(next + i), 2) + 2 * Braking * Spacing * i));
            (wheel.Throttle, wheel.Brake) = (Math.Clamp((speed - wheel.ForwardSpeed) / 2, 0, 1), Math.Clamp((wheel.ForwardSpeed - speed) / 3, 0, 1));
            (wheel.Steer, wheel.Handbrake, wheel.Direction) = (Math.Clamp(turn / 25, -1, 1), 0, 1);
            // Being near isn't enough, as the way may pass close to its end before it gets there.
            return next == way.Count - 1 && left < Reached;
        });
        (wheel.Throttle, wheel.Brake) = (0, 1);
        // The brake holds only while the inputs are overridden, so the car has to stand before
        // they are handed back.
        visit.RunUntil(() => wheel.SpeedKmh < 1);
        wheel.OverridesInputs = false;
        return metres;

        float DegreesTo(Vector2 point) => Wheel.Degrees(point - Place(car), Ahead(car));

        // A bend of 15 degrees where 13 m/s are allowed gives the middle of 13 and 7, so 10 m/s.
        float SpeedAt(int i)
        {
            var bend = MathF.Abs(Wheel.Degrees(way[i + 2 * Bend].Place - way[i + Bend].Place, way[i + Bend].Place - way[i].Place));
            return float.Lerp(way[i].Speed * haste, Sharply, Math.Min(bend / 30, 1));
        }
    }

    private static Vector2 Place(Car car) => new(car.Transform.Position.X, car.Transform.Position.Z);

    private static Vector2 Ahead(Car car) => new(car.Transform.Forward.X, car.Transform.Forward.Z);

    /// <summary>The shortest way through the streets, and how fast one may go there.</summary>
    private static List<(Vector2 Place, float Speed)> FindWay(Vector2 from, Vector2 heading, Vector2 goal)
    {
        var lanes = SharedCity.GetLanesAsync().Result.All;
        // A lane without turns would end the search at once. The heading weighs up to 3 metres
        // each way: a lane 2 metres off that runs against the car scores 5, one 4 metres off that
        // runs with it scores 1 and wins.
        var first = lanes.Where(static lane => lane.Turns.Count > 0).MinBy(lane => lane.DistanceTo(from) - 3 * Vector2.Dot(lane.Direction, heading))!;
        var last = lanes.MinBy(lane => lane.DistanceTo(goal))!;
        var before = new Dictionary<Lane, (Lane From, Turn? Turn)>();
        var open = new PriorityQueue<(Lane Lane, Lane From, Turn? Turn), float>([((first, first, null), 0)]);
        // Ends once the last lane has been taken out, which by then is the cheapest way to it.
        while (open.TryDequeue(out var step, out var cost) && !before.ContainsKey(last))
        {
            if (!before.TryAdd(step.Lane, (step.From, step.Turn)))
                continue;
            // Costs are metres, and narrow lanes count a fifth more: 100 metres weigh as much as
            // 120 of a wide one.
            foreach (var turn in step.Lane.Turns)
                open.Enqueue((turn.To, step.Lane, turn), cost + turn.To.Length * (turn.To.IsNarrow ? 1.2f : 1));
        }

        List<(Vector2, float)> way = [];
        // Goes from the goal back to the start, with the points within lanes and turns backwards
        // too, so one Reverse at the end puts all of them in order.
        for (var lane = last;; lane = before[lane].From)
        {
            var (start, end) = (lane == first ? lane.Along(from) : 0, lane == last ? lane.Along(goal) : lane.Length);
            for (var along = end; along >= start; along -= Spacing)
                way.Add((lane.At(along), lane.SpeedLimit));
            if (lane == first)
                break;
            // Only the first lane is recorded without a turn, and the loop has ended there, so the
            // turn exists here.
            for (var share = 1f; share > 0; share -= 0.2f)
                way.Add((before[lane].Turn!.At(share), RoundCorners));
        }

        way.Reverse();
        return way;
    }
}
