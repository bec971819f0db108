using System.Numerics;
using Korvane.Content.City;
using Korvane.Plan;

namespace Korvane.Content.Traffic;

/// <summary>
/// What is solid around a place, for whoever sets somebody down there: inside of a house or a tower they would fall through the ground,
/// and beyond a parapet into the water.
/// </summary>
public sealed class StandingRoom
{
    private const float Shoulders = 0.5f, Head = 2.5f, Step = 0.4f; // metres; one stands on what is lower
    private const float Parapet = 0.4f, Wading = 1;

    private readonly Terrain _land;
    private readonly Vector2[][] _houses;
    private readonly Obstacle[] _sights, _things;
    private readonly Bridge[] _bridges;

    /// <param name="reach">Metres within which somebody will ask.</param>
    public StandingRoom(CityPlan plan, Vector2 around, float reach)
    {
        var sketch = Sketch.Blind(_land = plan.Terrain);
        foreach (var sight in Sights.All.Where(sight => sight.IsNear(around, reach)))
            sight.Draw(sketch);
        int[] blocks = [.. plan.BlocksNear(CityPlan.CellAt(around)).Where(number => Vector2.Distance(around,
            Vector2.Clamp(around, plan.Streets.Blocks[number].Min, plan.Streets.Blocks[number].Max)) <= reach)];
        _houses = [.. blocks.SelectMany(number => plan.Houses[number]).Select(static house => house.Outline)];
        _bridges = [.. plan.Streets.Bridges.Where(bridge => Polygon.Distance(around, bridge.From, bridge.To) <= reach + bridge.HalfWidth)];
        _sights = [.. sketch.Obstacles];
        _things = [.. _sights.Concat(blocks.SelectMany(plan.ObstaclesOf)).Where(static solid => !solid.IsFloor)];
    }

    public bool IsFree(Vector2 place)
    {
        var ground = _land.LandAt(place);
        return HasGround(place) && !Array.Exists(_houses, house => Polygon.Contains(house, place))
            && !Array.Exists(_things, solid => solid.DistanceTo(place) < Shoulders
                && solid.Foot.Y < ground + Head && solid.Foot.Y + solid.Size.Y > ground + Step);
    }

    /// <summary>The land goes on above water as if there were none. There one stands on bridges, and on the rock of the lighthouse.</summary>
    private bool HasGround(Vector2 place) => _land.GroundAt(place) > Waters.LevelAt(place) - Wading
        || Array.Exists(_bridges, bridge => Polygon.Distance(place, bridge.From, bridge.To) < bridge.HalfWidth - Parapet - Shoulders)
        || Array.Exists(_sights, solid => solid.DistanceTo(place) == 0 && MathF.Abs(solid.Foot.Y + solid.Size.Y - _land.LandAt(place)) < Step);
}
