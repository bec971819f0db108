using System.Numerics;
using Korvane.Content.People.Body;
using Korvane.Content.People.Shaping;
using Quillon;

namespace Korvane.Content.People.Wardrobe;

/// <summary>Collars are sheets that run round the neck: their edges stay clean however coarse the cloth below is.</summary>
/// <param name="cloth">The outside of the garment.</param>
/// <param name="neckline">How far a point lies above the garment's edge.</param>
internal sealed class Collars(Tailor tailor, Func<Vector3, float> cloth, Func<Vector3, float> neckline)
{
    private const int Columns = 40;

    private static readonly Vector3 Axis = Vector3.Normalize(new Vector3(0, 1, 0.5f)), Front = Vector3.Cross(Vector3.UnitX, Axis);

    /// <summary>A flat hem that follows the neckline.</summary>
    public void AddBand() => Add(0, 0.8f, (outward, _) =>
    {
        var edge = OnCloth(outward, 0.002f, 0.0045f);
        var height = Math.Max(Vector3.Dot(edge - tailor.Joints.Neck, Axis) - 0.003f, 0);
        return [OnNeck(outward, height - 0.003f, -0.006f), OnNeck(outward, height, 0.003f), edge, OnCloth(outward, -0.011f, 0.0045f), OnCloth(outward, -0.013f, -0.005f)];
    });

    public void AddStanding(float height) => Add(0, 0.8f, (outward, _) =>
    [
        OnNeck(outward, height - 0.002f, -0.002f), OnNeck(outward, height, 0.013f), OnCloth(outward, -0.004f, 0.008f),
        OnCloth(outward, -0.014f, -0.002f),
    ]);

    /// <summary>Stands up, folds over, and ends in two points.</summary>
    /// <param name="gap">Degrees that stay open to each side of the throat.</param>
    /// <param name="room">For a shirt's collar inside.</param>
    /// <param name="fall">How far it covers the cloth behind its points, in metres.</param>
    public void AddTurnedDown(float height, float gap, float room, float fall = 0.016f) => Add(gap, 0.92f, (outward, end) =>
    {
        var (top, edge) = (height * (1 - 0.55f * end), float.Lerp(-fall, -0.046f, end));
        return
        [
            OnNeck(outward, top - 0.004f, -0.002f), OnNeck(outward, top, 0.008f + room), OnCloth(outward, edge, 0.009f),
            OnCloth(outward, edge - 0.001f, -0.002f),
        ];
    });

    /// <param name="section">From the neck outwards, for a direction and how near it is to an end, 0 to 1.</param>
    private void Add(float gap, float tone, Func<Vector3, float, Vector3[]> section)
    {
        var sections = Enumerable.Range(0, Columns + 1).Select(i =>
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(float.Lerp(gap, 360 - gap, i / (float)Columns)));
            return section(Vector3.UnitX * sin + Front * cos, Solid.Step(0.15f, 0, Math.Min(i, Columns - i) / (float)Columns));
        }).ToArray();
        var rows = sections[0].Length - 1;
        tailor.Sew(new Sheet
        {
            Point = (u, v) =>
            {
                var (column, row) = (Math.Min((int)(u * Columns), Columns - 1), Math.Min((int)(v * rows), rows - 1));
                Vector3 At(int i) => Vector3.Lerp(sections[i][row], sections[i][row + 1], v * rows - row);
                return Vector3.Lerp(At(column), At(column + 1), u * Columns - column);
            },
            Behind = tailor.Joints.Neck - Axis * 0.07f,
            Columns = Columns,
            Rows = rows,
            Paint = (_, _) => Color.White * tone, // a dark hem is thinner than a pixel and would fall into dashes
            Weights = p => HumanSkin.WeightsBelow(tailor.Figure, p),
        });
    }

    private Vector3 OnNeck(Vector3 outward, float height, float gap) =>
        Tailor.Outwards(p => tailor.Figure.Torso(p with { X = MathF.Abs(p.X) }) - gap, tailor.Joints.Neck + Axis * (height + 0.008f), outward);

    /// <summary>Steps onto the cloth and onto a height above the neckline in turn, until it is on both.</summary>
    private Vector3 OnCloth(Vector3 outward, float above, float gap)
    {
        var point = tailor.Joints.Neck + outward * 0.075f;
        var across = Vector3.Cross(Axis, outward);
        for (var i = 0; i < 24; i++)
        {
            point -= Flat(Surface.Normal(neckline, point)) * (neckline(point) - above) * 0.7f;
            point -= Flat(Surface.Normal(cloth, point)) * (cloth(point) - gap);
        }

        return point;

        Vector3 Flat(Vector3 way) => way - across * Vector3.Dot(way, across);
    }
}
