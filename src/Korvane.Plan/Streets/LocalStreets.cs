/*
 * Between turns one block into straight pieces of street: seams on water and beach, rings and
 * stairs on slopes, two crossing sets of rows elsewhere. The pieces are uncut and may cross each
 * other, which PlanarMap.Add resolves. Bend works on a map that already has its lines, and shifts
 * the nodes at which just local streets meet. Both rely on IsLocal, which StreetIn sets on
 * whatever it returns.
 */
using System.Numerics;

namespace Korvane.Plan;

/// <summary>Fills the land between main roads with streets in the grain of its district.</summary>
internal static class LocalStreets
{
    public static IEnumerable<(Vector2 From, Vector2 To, Street Street)> Between(Block land)
    {
        var district = land.District;
        // Along a river a seam would meet the bank at so flat an angle that the water reached over the street.
        if (land.Use == BlockUse.River)
            return Rows(land.Outline, Vector2.UnitX, 240, Street.Seam).Where(seam => !IsNearBridge(land, seam.Item1) && !IsNearBridge(land, seam.Item2));
        // Two sets at right angles, so that wide water or sand falls into cells of about 240
        // metres.
        if (land.IsWater || land.Use == BlockUse.Beach)
            return Rows(land.Outline, Vector2.UnitY, 240, Street.Seam).Concat(Rows(land.Outline, Vector2.UnitX, 240, Street.Seam));

        var street = StreetIn(district.Style);
        // Each hill draws rings over the whole outline, and Rings keeps what lies nearest to its
        // own hill, so the hills don't overlap.
        if (district.FollowsSlope)
            return district.Hills.SelectMany(hill => Rings(land.Outline, hill, district, street));

        // Turn is in degrees. At 0 the first rows run along x and lie BlockSize.X apart, and the
        // second run along y, BlockSize.Y apart.
        var (sin, cos) = MathF.SinCos(district.Turn * MathF.PI / 180);
        var across = new Vector2(cos, sin);
        return Rows(land.Outline, across, district.BlockSize.X, street).Concat(Rows(land.Outline, Polygon.LeftOf(across), district.BlockSize.Y, street));
    }

    /// <summary>Old streets are never quite straight.</summary>
    public static void Bend(PlanarMap map)
    {
        // Both ends of every line that isn't local stay put, or main roads and borders would be
        // bent along with the lanes.
        var isFixed = new HashSet<int>(map.Lines.Where(line => !line.Value.IsLocal).SelectMany(line => (int[])[line.Key.A, line.Key.B]));
        // Becomes the length of the shortest line at each node. A node without lines keeps
        // float.MaxValue, so that district.Bend alone limits it.
        var room = new float[map.Nodes.Count];
        Array.Fill(room, float.MaxValue);
        foreach (var (a, b) in map.Lines.Keys)
        {
            var length = Vector2.Distance(map.Nodes[a], map.Nodes[b]);
            (room[a], room[b]) = (Math.Min(room[a], length), Math.Min(room[b], length));
        }

        for (var node = 0; node < map.Nodes.Count; node++)
        {
            if (isFixed.Contains(node) || Districts.At(map.Nodes[node]) is not { } district)
                continue;

            // If the shortest line is 20 metres long, the node may move 4.4 metres on each axis.
            // Even when both ends move towards each other, the line can't turn around.
            var reach = Math.Min(district.Bend, room[node] * 0.22f);
            var chance = new Chance(map.Nodes[node], 5);
            var moved = map.Nodes[node] + new Vector2(chance.Range(-reach, reach), chance.Range(-reach, reach));
            // Back to whole sixteenths of a metre, the grid on which PlanarMap.NodeAt puts new
            // nodes.
            map.Move(node, new(MathF.Round(moved.X * 16) / 16, MathF.Round(moved.Y * 16) / 16));
        }
    }

    /// <summary>
    /// Side i runs from corner i to the next, and the modulo leads the last one back to the first.
    /// A seam goes if either of its ends comes within 30 metres of a bridge.
    /// </summary>
    private static bool IsNearBridge(Block river, Vector2 place) => river.Sides.Index().Any(side =>
        side.Item.Kind == StreetKind.Bridge && Polygon.Distance(place, river.Outline[side.Index], river.Outline[(side.Index + 1) % river.Outline.Length]) < 30);

    /// <summary>
    /// IsLocal lets Bend move these streets and lets PlanarMap.Keep prefer a main line on the same
    /// way. An unlisted style gets a local copy of Street.None, so its land is still divided.
    /// </summary>
    private static Street StreetIn(DistrictStyle style) => style switch
    {
        DistrictStyle.Terraces => new(StreetKind.Lane, 3.6f, 2.2f, 2, 40) { IsLocal = true },
        DistrictStyle.Hillside => new(StreetKind.Path, 1.7f, 0, 0, 0) { IsLocal = true },
        DistrictStyle.Gardens => new(StreetKind.Street, 4.4f, 1.8f, 2, 40) { IsLocal = true },
        DistrictStyle.Resort or DistrictStyle.Civic => new(StreetKind.Street, 5, 3, 2, 40) { IsLocal = true },
        DistrictStyle.Towers => new(StreetKind.Street, 5.4f, 3.6f, 2, 40) { IsLocal = true },
        DistrictStyle.Slabs => new(StreetKind.Street, 5.2f, 2.4f, 2, 40) { IsLocal = true },
        DistrictStyle.Works or DistrictStyle.Docks => new(StreetKind.Street, 5.2f, 1.6f, 2, 40) { IsLocal = true },
        DistrictStyle.Barracks => new(StreetKind.Street, 4, 1.4f, 2, 30) { IsLocal = true },
        DistrictStyle.Fields => new(StreetKind.Path, 2.2f, 0, 1, 30) { IsLocal = true },
        _ => Street.None with { IsLocal = true },
    };

    /// <summary>
    /// Rows are counted from the origin of the map and not from the block, so those of neighbouring
    /// blocks with the same direction and spacing continue each other. With a spacing of 60, land
    /// from 130 to 250 gets rows 3 and 4, at 180 and 240 before their shift.
    /// </summary>
    private static IEnumerable<(Vector2, Vector2, Street)> Rows(Vector2[] outline, Vector2 direction, float spacing, Street street)
    {
        var aside = Polygon.LeftOf(direction);
        var (from, to) = (outline.Min(point => Vector2.Dot(point, aside)), outline.Max(point => Vector2.Dot(point, aside)));
        for (var row = (int)MathF.Ceiling(from / spacing); row * spacing < to; row++)
        {
            // Up to 14% of the spacing either way: rows meant to be 50 metres apart end up 36 to
            // 64 apart and keep their order.
            var shift = new Chance(row, (int)(spacing + direction.X * 100)).Range(-0.14f, 0.14f);
            var on = aside * ((row + shift) * spacing);
            // Start and end are metres from "on" along the direction. An outline with a notch can
            // give several pieces in one row.
            foreach (var (start, end) in Lines.Inside(outline, on, direction))
                yield return (on + direction * start, on + direction * end, street);
        }
    }

    // Lanes follow the hill around, stairs join them. Between two hills they meet in the saddle.
    private static IEnumerable<(Vector2, Vector2, Street)> Rings(Vector2[] outline, Hill hill, District district, Street street)
    {
        var size = district.BlockSize;
        // The farthest corner is enough as a limit, since the stretch in At makes rings wider but
        // not narrower.
        var reach = outline.Max(point => Vector2.Distance(point, hill.Top));
        for (var ring = 1; ring * size.Y < reach; ring++)
        {
            var (inner, outer) = (ring * size.Y, (ring + 1) * size.Y);
            // As many corners as fit at about size.X apart, but at least five. A radius of 60 with
            // size.X 50 gives 377 / 50, so seven.
            var steps = Math.Max((int)(MathF.Tau * inner / size.X), 5);
            // Each ring starts at its own angle, so that stairs don't run on in one line from ring
            // to ring.
            var turn = new Chance(ring, 17).Range(0, MathF.Tau);
            for (var i = 0; i < steps; i++)
            {
                var from = At(i, inner);
                // First the lane to the next corner of this ring, then the stairs straight out to
                // the radius of the next ring. The stairs usually meet that ring between two
                // corners, so the lane there has to be cut.
                foreach (var to in (Vector2[])[At(i + 1, inner), At(i, outer)])
                {
                    // A piece with one end on our land is shortened to the border; one with both
                    // ends outside is dropped.
                    var (fromInside, toInside) = (IsOurs(from), IsOurs(to));
                    if (fromInside || toInside)
                        yield return (fromInside ? from : Border(to, from), toInside ? to : Border(from, to), street);
                }
            }

            Vector2 At(int step, float radius)
            {
                // Step number "steps" is a full turn from step 0, which closes the ring.
                var (sin, cos) = MathF.SinCos(turn + step * MathF.Tau / steps);
                // Wider from west to east, as the hill is.
                return hill.Top + new Vector2(cos * 1.25f, sin) * radius;
            }
        }

        // Taking just the hills further east handles a pair once and not from both sides.
        foreach (var other in district.Hills.Where(other => other.Top.X > hill.Top.X))
        {
            var middle = (hill.Top + other.Top) / 2;
            // The line halfway between both tops, at right angles to their connection: for tops at
            // (0, 0) and (200, 0) it is x = 100.
            var along = Polygon.LeftOf(Vector2.Normalize(other.Top - hill.Top));
            foreach (var (start, end) in Lines.Inside(outline, middle, along))
                yield return (middle + along * start, middle + along * end, street);
        }

        bool IsOurs(Vector2 at) => Polygon.Contains(outline, at) && Hill.Nearest(at) == hill;

        Vector2 Border(Vector2 inside, Vector2 outside)
        {
            // Halves the piece twelve times, which leaves 1/4096 of it: 2 centimetres of 80
            // metres.
            for (var i = 0; i < 12; i++)
            {
                var middle = (inside + outside) / 2;
                if (IsOurs(middle))
                    inside = middle;
                else
                    outside = middle;
            }

            // The point just past the border, so that the street reaches it and doesn't stop
            // short.
            return outside;
        }
    }
}
