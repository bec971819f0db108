using System.Numerics;
using Korvane.Plan;

namespace Korvane.Content.City;

/// <summary>
/// A field slopes down to its dust roads, which have no kerbstones, and so does the end of a pavement. Two slopes that meet at a corner
/// share its foot.
/// </summary>
internal sealed class FieldEdges(Pen pen, Terrain terrain)
{
    private const float Wide = 0.35f;

    /// <summary>The foot lies a little below the road, so that no gap is left where the land bends.</summary>
    private const float Sunk = 0.04f;

    private readonly Carpet _carpet = new(pen, terrain);

    /// <param name="field">Draws with the field's ground.</param>
    /// <param name="tile">Metres that one picture of the field covers, which goes on over the edge.</param>
    /// <param name="turn">Of the picture, in radians.</param>
    public void Draw(BlockShape shape, Action field, float tile, float turn)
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
            var (start, end) = (ShareAt(i), ShareAt(next));
            Slope(0, start, isPaved: true);
            Slope(start, end, isPaved: false);
            Slope(end, 1, isPaved: true);

            // Beside a paved road one looks at the end of the slope.
            if (!IsOpen((i + count - 1) % count))
                Close(from, fromFoot, start > 0, isFirst: true);
            if (!IsOpen(next))
                Close(to, toFoot, end < 1, isFirst: false);

            // The field begins and ends where the pavements beside it do.
            float ShareAt(int corner)
            {
                var inside = shape.Inside!.Points[shape.Inside.CornerOf[corner]];
                return MathF.Round(Math.Clamp(Vector2.Dot(inside - from, to - from) / Vector2.DistanceSquared(from, to), 0, 1), 4);
            }

            void Slope(float first, float last, bool isPaved)
            {
                if (first >= last)
                    return;

                Choose(isPaved);
                var (left, right) = (Vector2.Lerp(from, to, first), Vector2.Lerp(from, to, last));
                var folds = _carpet.FoldsAlong(left, right);
                for (var fold = 0; fold < folds.Count; fold++)
                {
                    var foot = Put(Vector2.Lerp(fromFoot, toFoot, float.Lerp(first, last, folds[fold])), -Sunk);
                    var top = Put(Vector2.Lerp(left, right, folds[fold]), Terrain.KerbHeight);
                    if (fold == 0)
                        continue;

                    pen.Triangle(foot - 2, top - 2, top);
                    pen.Triangle(foot - 2, top, foot);
                }
            }
        }

        bool IsOpen(int side) => IsDust(shape, side);

        void Choose(bool isPaved)
        {
            if (isPaved)
                pen.With(GroundShapes.PavementSkin(shape.Block));
            else
                field();
        }

        Vector2 FootOf(int corner) => feet.Points[feet.CornerOf[corner]];

        uint Put(Vector2 at, float lift)
        {
            var (sin, cos) = MathF.SinCos(turn);
            return pen.Vertex(Pen.At(at, terrain.LandAt(at) + lift), terrain.Land.NormalAt(at), new Vector2(at.X * cos + at.Y * sin, at.Y * cos - at.X * sin) / tile);
        }

        void Close(Vector2 corner, Vector2 foot, bool isPaved, bool isFirst)
        {
            Choose(isPaved);
            var (top, low, end) = (Put(corner, Terrain.KerbHeight), Put(corner, -Sunk), Put(foot, -Sunk));
            pen.Triangle(top, isFirst ? end : low, isFirst ? low : end);
        }
    }

    public static bool IsDust(BlockShape shape, int kerbSide) => shape.StreetAt(kerbSide).IsDriven && GroundShapes.RoadSkin(shape.Block, shape.StreetAt(kerbSide)) == Skin.Earth;
}
