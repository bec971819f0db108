using System.Numerics;

namespace Korvane.Plan;

/// <summary>Where the garrison stands guard, where its crates lie and where its wall is thin.</summary>
public static class CampPoints
{
    /// <summary>Metres around a post in which nothing stands but the guard.</summary>
    public const float GuardRoom = 2;

    public static IReadOnlyList<Place> All { get; } =
    [
        new("guard_1", "Main Gate", "Главные ворота", new(1843, 1248)), new("guard_2", "Radar", "Радар", new(1930, 2050)),
        new("guard_3", "Armoury", "Оружейная", new(2180, 1600)), new("guard_4", "Fuel Store", "Склад топлива", new(2137, 706)),
        .. Outlines.Of(2220, 1660, 2230, 1440, 2080, 660, 1700, 2000).Select((at, i) => new Place($"steal_{i + 1}", "Crates", "Ящики", at)),
        .. Outlines.Of(2050, 450, 1500, 1900, 1900, 2350).Select((at, i) => new Place($"wall_{i + 1}", "Wall", "Стена", at)),
    ];

    /// <summary>Where the things of these points stand, in the order of the points, with their fronts ahead.</summary>
    public static IReadOnlyList<(Place Point, Vector3 Foot, Vector2 Facing)> Find(CityPlan plan, string kind) =>
    [
        .. All.Where(point => point.Kind == kind).Select(point =>
        {
            var near = plan.BlockAt(point.Position) is { } block ? plan.Props[block.Number].Where(prop => prop.Kind == KindOf(point)) : [];
            var prop = near.OrderBy(prop => Vector2.DistanceSquared(prop.Place, point.Position)).FirstOrDefault(new Prop(KindOf(point), point.Position, Vector2.UnitY, 0));
            return (point, plan.FootOf(prop), prop.Facing);
        }),
    ];

    internal static PropKind KindOf(Place point) => point.Kind switch { "guard" => PropKind.WatchTower, "steal" => PropKind.Cargo, _ => PropKind.WallFooting };
}
