using System.Globalization;
using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.Measuring;
using Korvane.Plan;
using Korvane.Showing;
using Quillon.Streaming;

namespace Korvane.Sheets;

/// <summary>Takes pictures from eye height in every district, by day, at sunset, at night and in the rain.</summary>
/// <param name="frames">So many are measured after each picture.</param>
internal sealed class Tour(Display display, int frames)
{
    private static readonly (string Name, float Time, float Wetness, float? Clouds)[] Lights =
        [("day", 0.42f, 0, null), ("sunset", 0.735f, 0, null), ("night", 0.9f, 0, null), ("rain", 0.46f, 1, 0.95f), ("wet-night", 0.9f, 1, 0.7f)];

    private readonly CityPlan _plan = SharedCity.GetPlanAsync().Result;
    private readonly FreeFlight _eye = display.Host.Scenes.Find<FreeFlight>()!;

    /// <param name="stops">
    /// A file with other stops than the districts, one a line: name, lights joined by "+", and then either a district, with or without the
    /// number of a house to stand opposite, or x, z, metres above the ground, yaw and pitch, all divided by commas.
    /// </param>
    public void Take(string folder, string? stops)
    {
        Directory.CreateDirectory(folder);
        var lines = stops is null ? Districts.All.Select(district => $"{district.Name},day+sunset+night+rain,{district.Name}") : File.ReadLines(stops);
        foreach (var stop in lines.Select(line => line.Split(',')))
        {
            if (stop.Length == 3)
                Stand(_eye, _plan, Districts.Named(stop[2]));
            else if (stop.Length == 4)
                Stand(Districts.Named(stop[2]), int.Parse(stop[3], CultureInfo.InvariantCulture));
            else
                Stand(Array.ConvertAll(stop[2..], number => float.Parse(number, CultureInfo.InvariantCulture)));
            Shoot(Path.Combine(folder, stop[0]), stop[1].Split('+'));
        }
    }

    /// <summary>Numbers that follow each other lie far apart.</summary>
    public static Building HouseOf(CityPlan plan, District district, int number)
    {
        const int Stride = 7919;
        var houses = plan.Streets.Blocks.Where(block => block.District == district).SelectMany(block => plan.Houses[block.Number]).ToList();
        return houses[number * Stride % houses.Count];
    }

    private void Shoot(string path, string[] lights)
    {
        var streaming = display.Host.Scenes.Find<StreamingManager>()!;
        display.IsDrawing = false;
        display.Frame(1 / 60.0);
        display.Run(until: () => !streaming.IsBusy);
        display.IsDrawing = true;

        for (var frame = 0; frame < 16; frame++)
            display.Host.Frame(0.1, isSeen: false); // fountains begin to play
        foreach (var (name, time, wetness, clouds) in Lights.Where(light => lights.Contains(light.Name)))
        {
            var sky = display.World.Sky;
            (sky.Time, sky.Wetness, sky.Clouds) = (time, wetness, clouds);
            display.SavePicture($"{path} {name}.jpg");
            if (frames > 0)
                new FrameMeter(display).Print(frames);
        }
    }

    private void Stand(float[] at)
    {
        _eye.Transform.LocalPosition = _plan.ArrivalAt(new(at[0], at[1])) + Vector3.UnitY * at[2];
        (_eye.Yaw, _eye.Pitch) = (at[3], at[4]);
    }

    /// <summary>Before any house, looking along its row.</summary>
    private void Stand(District district, int number)
    {
        var house = HouseOf(_plan, district, number);
        var along = Vector2.Normalize(house.Outline[1] - house.Outline[0]);
        var outward = new Vector2(along.Y, -along.X);
        var away = district.Style switch { DistrictStyle.Terraces => 4.6f, DistrictStyle.Slabs or DistrictStyle.Docks => 14, _ => 7.5f };
        var (place, look) = (house.Outline[0] + outward * away - along * 3, along - outward * 0.5f);
        Stand([place.X, place.Y, View.EyeHeight, float.RadiansToDegrees(MathF.Atan2(look.X, look.Y)), 7]);
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{district.Name} {number}: {place.X:0},{place.Y:0} towards {_eye.Yaw:0}"));
    }

    /// <summary>In the street nearest to the middle, looking along it.</summary>
    private static void Stand(FreeFlight eye, CityPlan plan, District district)
    {
        const float Shortest = 45;
        var nodes = plan.Streets.Nodes;
        var middle = district.Border.Aggregate(Vector2.Zero, static (sum, corner) => sum + corner) / district.Border.Count;
        var ((a, b), street) = plan.Streets.Lines
            .Where(line => line.Value.IsDriven && Vector2.Distance(nodes[line.Key.A], nodes[line.Key.B]) > Shortest)
            .Where(line => Districts.At((nodes[line.Key.A] + nodes[line.Key.B]) / 2) == district)
            .MinBy(line => Vector2.Distance((nodes[line.Key.A] + nodes[line.Key.B]) / 2, middle));
        var along = Vector2.Normalize(nodes[b] - nodes[a]);
        var place = nodes[a] + along * 6 + new Vector2(along.Y, -along.X) * (street.HalfWidth * 0.3f);
        eye.Transform.LocalPosition = plan.ArrivalAt(place) + Vector3.UnitY * View.EyeHeight;
        (eye.Yaw, eye.Pitch) = (MathF.Atan2(along.X, along.Y) * (180 / MathF.PI), 3);
    }
}
