/*
 * Walks the free-flying eye through the districts and saves one picture per light in each. It
 * needs a scene that already holds a StreamingManager and a FreeFlight, and moves that eye itself.
 * The place is loaded once per district, and then only the sky changes.
 */
using System.Numerics;
using Korvane.Content.City;
using Quillon;
using Quillon.Streaming;

namespace Korvane;

/// <summary>Takes pictures from eye height in every district, by day, at sunset, at night and in the rain.</summary>
internal sealed class Tour(Display display)
{
    private const float EyeHeight = 1.7f;

    private static readonly (string Name, float Time, float Wetness, float? Clouds)[] Lights =
        [("day", 0.42f, 0, null), ("sunset", 0.735f, 0, null), ("night", 0.9f, 0, null), ("rain", 0.46f, 1, 0.95f)];

    public void Take(string folder)
    {
        Directory.CreateDirectory(folder);
        var plan = SharedCity.GetPlanAsync().Result;
        var (streaming, eye) = (display.Host.Scenes.Find<StreamingManager>()!, display.Host.Scenes.Find<FreeFlight>()!);
        foreach (var district in Districts.All)
        {
            Stand(eye, plan, district);
            // One frame passes before the question, because IsBusy may still speak of the last
            // place right after the jump.
            display.Frame(1 / 60.0);
            display.Run(until: () => !streaming.IsBusy);
            foreach (var (name, time, wetness, clouds) in Lights)
            {
                var sky = display.World.Sky;
                (sky.Time, sky.Wetness, sky.Clouds) = (time, wetness, clouds);
                // Eight frames, about 0.13 s, let the new light settle before the picture.
                for (var i = 0; i < 8; i++)
                    display.Frame(1 / 60.0);
                display.SavePicture(Path.Combine(folder, $"{district.Name} {name}.jpg"));
            }
        }
    }

    /// <summary>On the pavement of the street nearest to the middle, looking along it.</summary>
    private static void Stand(FreeFlight eye, CityPlan plan, District district)
    {
        const float Shortest = 45;
        var nodes = plan.Streets.Nodes;
        // The mean of the corners: (0,0), (100,0), (100,60) and (0,60) give (50,30).
        var middle = district.Border.Aggregate(Vector2.Zero, static (sum, corner) => sum + corner) / district.Border.Count;
        var ((a, b), street) = plan.Streets.Lines
            .Where(line => line.Value.IsDriven && Vector2.Distance(nodes[line.Key.A], nodes[line.Key.B]) > Shortest)
            .Where(line => Districts.At((nodes[line.Key.A] + nodes[line.Key.B]) / 2) == district)
            .MinBy(line => Vector2.Distance((nodes[line.Key.A] + nodes[line.Key.B]) / 2, middle));
        var along = Vector2.Normalize(nodes[b] - nodes[a]);
        // Six metres in from node a, and one beyond the edge of the road on its right. Looking
        // along (0,1), the sidestep is (1,0) and the yaw 0; along (1,0) they are (0,-1) and 90.
        var place = nodes[a] + along * 6 + new Vector2(along.Y, -along.X) * (street.HalfWidth + 1);
        eye.Transform.LocalPosition = plan.ArrivalAt(place) + Vector3.UnitY * EyeHeight;
        (eye.Yaw, eye.Pitch) = (MathF.Atan2(along.X, along.Y) * (180 / MathF.PI), 3);
    }
}
