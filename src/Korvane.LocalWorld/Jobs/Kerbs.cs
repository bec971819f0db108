using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.Plan;
using Quillon.Maths;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Jobs;

/// <summary>Where a driver can stop, and where somebody waits beside it.</summary>
/// <param name="Heading">Degrees, of somebody who looks at the road.</param>
public sealed record Kerb(Vector3 Road, Vector3 Pavement, float Heading);

/// <summary>Finds places at the sides of the streets.</summary>
public sealed class Kerbs(CitySurvey city, RandomSource random, FrameTasks tasks)
{
    private const float OnPavement = 0.9f, FromCrossing = 12, Walk = 100; // metres
    private const int Tries = 40;

    /// <summary>The nearest one to a place of the map, where all can drive.</summary>
    public Kerb Near(Vector2 place) => Near(place, city.Lanes.All.Where(static lane => lane.LeadsOn));

    /// <summary>The same, or at the side of a dust road: farms have no other.</summary>
    public Kerb NearestOfAll(Vector2 place) => Near(place, WithTracks);

    /// <summary>The one to which somebody comes first on foot: the nearest may lie behind a row of houses.</summary>
    public async Task<Kerb> FindOnFootAsync(Vector2 place)
    {
        var (yards, lanes) = (new YardWays(city.Plan), WithTracks.Where(lane => lane.DistanceTo(place) < Walk).ToArray());
        return NearestOfAll(lanes.Length == 0 ? place : await tasks.Run(() => yards.FindCorners(place, to: null, IsAtKerb)[^1]));

        bool IsAtKerb(Vector2 step) => Array.Exists(lanes, lane => lane.DistanceTo(step) < lane.ToKerb + OnPavement);
    }

    /// <summary>Somewhere in a ring around a place.</summary>
    public Kerb Around(Vector2 place, float least, float most)
    {
        var found = Near(place + random.OnUnitCircle * random.Range(least, most));
        for (var tries = Tries; tries > 0 && Vector2.Distance(new(found.Road.X, found.Road.Z), place) is var far && (far < least || far > most); tries--)
            found = Near(place + random.OnUnitCircle * random.Range(least, most));
        return found;
    }

    private IEnumerable<Lane> WithTracks => city.Lanes.All.Where(static lane => lane.LeadsOn).Concat(city.Lanes.Tracks);

    private Kerb Near(Vector2 place, IEnumerable<Lane> lanes)
    {
        var lane = lanes.Where(static lane => lane.Length > 2 * FromCrossing).MinBy(lane => lane.DistanceTo(place))!;
        return At(lane, Math.Clamp(lane.Along(place), FromCrossing, lane.Length - FromCrossing));
    }

    private Kerb At(Lane lane, float along)
    {
        var (terrain, road, aside) = (city.Plan.Terrain, lane.At(along), lane.Left);
        var pavement = road - aside * (lane.ToKerb + OnPavement);
        return new(new(road.X, terrain.LandAt(road) + lane.LiftAt(road, terrain), road.Y),
            new(pavement.X, terrain.LandAt(pavement) + Footways.KerbHeight, pavement.Y), float.RadiansToDegrees(MathF.Atan2(aside.X, aside.Y)));
    }
}
