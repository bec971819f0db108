using System.Numerics;

namespace Korvane.Content.City;

/// <summary>A field slopes down to its dust roads, which have no kerbstones. Two slopes that meet at a corner share its foot.</summary>
internal sealed class FieldEdges(Pen pen, Terrain terrain)
{
    private const float Wide = 0.35f;

    /// <summary>The foot lies a little below the road, so that no gap is left where the land bends.</summary>
    private const float Sunk = 0.04f;

    private readonly Carpet _carpet = new(pen, terrain);

    /// <param name="tile">Metres that one picture of the field covers, which goes on over the edge.</param>
    /// <param name="turn">Of the picture, in radians.</param>
    public void Draw(BlockShape shape, float tile, float turn)
    {
        var (tops, count) = (shape.Kerb!.Points, shape.Kerb.Points.Length);
        if (!Enumerable.Range(0, count).Any(IsOpen) || Inset.Of(tops, side => IsOpen(side) ? -Wide : 0) is not { } feet)
            return;

        for (var i = 0; i < count; i++)
        {
            if (!IsOpen(i))
                continue;

            var next = (i + 1) % count;
            var (from, to, fromFoot, toFoot) = (tops[i], tops[next], FootOf(i), FootOf(next));
            var folds = _carpet.FoldsAlong(from, to);
            for (var fold = 0; fold < folds.Count; fold++)
            {
                var foot = Put(Vector2.Lerp(fromFoot, toFoot, folds[fold]), -Sunk);
                var top = Put(Vector2.Lerp(from, to, folds[fold]), GroundShapes.KerbHeight);
                if (fold == 0)
                    continue;

                pen.Triangle(foot - 2, top - 2, top);
                pen.Triangle(foot - 2, top, foot);
            }

            // Beside a paved road one looks at the end of the slope.
            if (!IsOpen((i + count - 1) % count))
                Close(from, fromFoot, isFirst: true);
            if (!IsOpen(next))
                Close(to, toFoot, isFirst: false);
        }

        bool IsOpen(int side) => IsDust(shape, side);

        Vector2 FootOf(int corner) => feet.Points[feet.CornerOf[corner]];

        uint Put(Vector2 at, float lift)
        {
            var (sin, cos) = MathF.SinCos(turn);
            return pen.Vertex(Pen.At(at, terrain.LandAt(at) + lift), terrain.Land.NormalAt(at), new Vector2(at.X * cos + at.Y * sin, at.Y * cos - at.X * sin) / tile);
        }

        void Close(Vector2 corner, Vector2 foot, bool isFirst)
        {
            var (top, low, end) = (Put(corner, GroundShapes.KerbHeight), Put(corner, -Sunk), Put(foot, -Sunk));
            pen.Triangle(top, isFirst ? end : low, isFirst ? low : end);
        }
    }

    public static bool IsDust(BlockShape shape, int kerbSide) => shape.StreetAt(kerbSide).IsDriven && GroundShapes.RoadSkin(shape.Block, shape.StreetAt(kerbSide)) == Skin.Earth;
}
