/*
 * Measures what a route costs per frame while a player follows it across the city and is thrown
 * off it every 500 frames. Run moves the player towards the route's second point, then times one
 * host frame and counts its allocations. Across builds the path and runs the host until a road
 * exists, so its callers get a path that is ready; ScreenBench uses it for the small map as well.
 * Start and Goal take their height from the shared city plan and wait for it to load.
 */
using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.Game.UI.Map.PathService;
using Korvane.Plan;
using Quillon.Desktop;
using Quillon.Testing;

namespace Quillon.Benchmarks;

/// <summary>A drive across the whole city, from one corner to the other, by the line on the map.</summary>
internal static class RouteBench
{
    private const float MetresPerFrame = 0.4f; // 87 km/h
    private const int Frames = 6_000, FramesBetweenTurns = 500, MetresAside = 60;

    public static Vector3 Start { get; } = OnGround(Places.Named("farm_2").Position);

    private static Vector3 Goal { get; } = OnGround(Places.Named("store_1").Position);

    public static void Run(Table table)
    {
        using var folder = new TempFolder();
        var (times, bytes, player) = (new double[Frames], 0L, Start);
        using (var host = new Host(new HostOptions { DataFolder = folder.Path }))
        {
            using var entered = host.Enter();
            // The lambda captures the variable itself, so the path sees each later move of the
            // player.
            using var way = Across(host, () => player);
            for (var i = 0; i < Frames; i++)
            {
                // The step is cut to the distance that is left, so the player can't overshoot the
                // point. With fewer than two points there is nothing to head for, and the player
                // stands still.
                if (way.Points.Count > 1)
                    player += Vector3.Normalize(way.Points[1] - player) * Math.Min(MetresPerFrame, Vector3.Distance(way.Points[1], player));
                if (i % FramesBetweenTurns == FramesBetweenTurns - 1)
                    player += new Vector3(MetresAside, 0, 0); // a wrong turn, after which a new way is looked for
                // Both counters are read after the player has moved, so only the frame is
                // measured. The bytes are those of this thread alone.
                var (before, start) = (GC.GetAllocatedBytesForCurrentThread(), ThreadClock.Milliseconds);
                host.Frame(1 / 60.0);
                times[i] = ThreadClock.Milliseconds - start;
                bytes += GC.GetAllocatedBytesForCurrentThread() - before;
            }
        }

        table.Add("a way across the city, with a wrong turn every 8 seconds", times.Average(), "ms", 0.1);
        // Of 6,000 sorted times this takes index 5,940, which leaves 59 slower frames above it.
        table.Add("  in 99 of 100 frames", times.Order().ElementAt(Frames * 99 / 100), "ms", 1);
        table.Add("  allocated in a frame on average", bytes / (double)Frames, "bytes");
    }

    /// <summary>Has its line already.</summary>
    public static AutoPath Across(Host host, Func<Vector3> player)
    {
        var config = new MapPathServiceConfig();
        var ways = new NavmeshSampler(config, static place => OnGround(new(place.X, place.Z)).Y);
        ways.Use(SharedCity.GetWaysAsync().Result);
        var way = new AutoPath(new(config, ways, Probe, player, host.Tasks, host.Time), Goal, TargetHeightState.Confirmed);
        way.Begin();
        while (!way.IsRoadExist)
        {
            host.Frame(1 / 60.0);
            Thread.Sleep(1);
        }

        return way;

        static bool Probe(Vector3 place, out Vector3 ground)
        {
            ground = place;
            return false;
        }
    }

    private static Vector3 OnGround(Vector2 place) => new(place.X, SharedCity.GetPlanAsync().Result.Terrain.LandAt(place), place.Y);
}
