using System.Numerics;
using Korvane.Plan;

namespace Korvane.Content.City;

/// <summary>Railings on the walls of river and sea, with steps between them on which a swimmer gets out again.</summary>
internal static class Banks
{
    /// <summary>The sea has a wall between these two values of x: sand lies west of it, rocks east.</summary>

    private const float Piece = 10, BetweenSteps = 65, BetweenArrows = 9, Probe = 0.25f, BesideShip = Ferry.Length / 2 + 14;

    /// <summary>The water lies to the right of the way from one point to the other.</summary>
    public static IEnumerable<(Vector2 From, Vector2 To)> WallsOf(BlockShape shape)
    {
        if (!shape.Block.IsWater)
            return CoastOf(shape.Block).Where(side => (side.From.X + side.To.X) / 2 is >= Waters.QuayFrom and < Waters.QuayTo);

        var points = shape.Inside?.Points ?? [];
        return Enumerable.Range(0, points.Length).Where(i => shape.StreetInFront(i) is { IsDriven: true, Kind: not StreetKind.Bridge })
            .Select(i => (points[(i + 1) % points.Length], points[i]));
    }

    public static IEnumerable<(Vector2 From, Vector2 To)> CoastOf(Block block)
    {
        for (var i = 0; i < block.Outline.Length; i++)
        {
            var (from, to) = (block.Outline[i], block.Outline[(i + 1) % block.Outline.Length]);
            if (block.Sides[i].Kind == StreetKind.None && (from.Y + to.Y) / 2 <= -1500 && MathF.Abs(Waters.DistanceToSea((from + to) / 2)) <= 2)
                yield return (from, to);
        }
    }

    public static void Add(List<Prop> props, BlockShape shape, Terrain terrain, IReadOnlyList<Bridge> bridges)
    {
        var (walls, feet) = (new List<(Vector2 From, Vector2 Along, float Length, List<Vector2> Feet)>(), new List<Vector2>());
        foreach (var wall in WallsOf(shape))
        {
            var along = Vector2.Normalize(wall.To - wall.From);
            var (from, to) = (Clear(wall.From, along, wall.To), Clear(wall.To, -along, wall.From));
            var (length, done, own) = (Vector2.Dot(to - from, along), 0f, new List<Vector2>());
            for (int i = 0, flights = (int)(length / BetweenSteps) + 1; i < flights; i++)
            {
                // The flight leads down towards the beginning of the wall.
                var at = BesideFerry(length * (i + 0.75f) / flights, from, along);
                var place = from + along * at;
                var drop = terrain.LandAt(place) + Terrain.KerbHeight - Waters.LevelAt(place);
                if (at - done < BankThings.LengthOfSteps(drop) + 2 || at > length - BankThings.Landing)
                    continue;

                props.RemoveAll(prop => prop.Kind != PropKind.Railing && Vector2.Distance(prop.Place, place) < BankThings.Landing * 0.75f); // nothing stands in the gap
                AddRailing(props, from + along * done, along, at - done - BankThings.Landing / 2);
                props.Add(new(PropKind.WaterSteps, place, -Polygon.LeftOf(along), 0, drop));
                done = at + BankThings.Landing / 2;
                own.Add(place - along * (BankThings.ToWater(drop) + BankThings.Landing / 2));
            }

            AddRailing(props, from + along * done, along, length - done);
            walls.Add((from, along, length, own));
            feet.AddRange(own);
        }

        foreach (var (from, along, length, own) in walls)
            AddArrows(props, terrain, from, along, length, own is [] ? feet : own); // not those of the other bank

        // Walls run on below the bridges, railings don't.
        Vector2 Clear(Vector2 end, Vector2 way, Vector2 other)
        {
            while (Vector2.Dot(other - end, way) > 0 && bridges.Any(bridge => Polygon.Distance(end, bridge.From, bridge.To) < bridge.HalfWidth))
                end += way * Probe;
            return end;
        }
    }

    /// <summary>Steps behind the ship would lead nowhere, so they are at its ends.</summary>
    private static float BesideFerry(float at, Vector2 from, Vector2 along)
    {
        var berth = Vector2.Dot(FerrySquare.Berth - from, along);
        return Vector2.Distance(from + along * at, FerrySquare.Berth) > BesideShip ? at : at < berth ? berth - BesideShip : berth + BesideShip;
    }

    /// <param name="feet">Where flights meet the water.</param>
    private static void AddArrows(List<Prop> props, Terrain terrain, Vector2 from, Vector2 along, float length, List<Vector2> feet)
    {
        if (feet is []) // behind the ship; its neighbours have some
            feet = [FerrySquare.Berth - along * BesideShip, FerrySquare.Berth + along * BesideShip];
        for (var at = BetweenArrows / 2; at < length; at += BetweenArrows)
        {
            var place = from + along * at;
            var nearest = feet.MinBy(foot => Vector2.DistanceSquared(foot, place));
            var drop = terrain.LandAt(place) + Terrain.KerbHeight - Waters.LevelAt(place);
            if (Vector2.Distance(nearest, place) is > BetweenArrows and < BetweenSteps * 2 && drop > BankThings.ArrowRoom)
                props.Add(new(PropKind.BankArrow, place, -Polygon.LeftOf(along), Vector2.Dot(nearest - place, along) > 0 ? -1 : 1, drop));
        }
    }

    private static void AddRailing(List<Prop> props, Vector2 from, Vector2 along, float length)
    {
        for (int i = 0, pieces = (int)(length / Piece) + 1; i < pieces && length > Probe; i++)
            props.Add(new(PropKind.Railing, from + along * (length * (i + 0.5f) / pieces), -Polygon.LeftOf(along), props.Count, length / pieces));
    }
}
