/*
 * Derives from a block's outline the kerb, the land behind the pavement and the rounded kerb
 * corners. The constructor does it all in order: pavement widths per side, then the kerb, then the
 * inner ring, then the arcs, each step using the ones before. Sides can vanish at each inset, so
 * an index of one ring must be translated through Sides before it is used on the ring outside it.
 */
using System.Numerics;

namespace Korvane.Plan;

/// <summary>The rings of a block: road up to the kerb, pavement, and the land behind it.</summary>
internal sealed class BlockShape
{
    private const float QuayWidth = 11;

    private readonly float[] _pavements;

    public BlockShape(Block block)
    {
        Block = block;
        _pavements = new float[block.Sides.Length];
        for (var i = 0; i < _pavements.Length; i++)
            _pavements[i] = PavementOf(i);

        Kerb = Inset.Of(block.Outline, i => block.Sides[i].Kind == StreetKind.Bridge && block.IsWater ? 0 : block.Sides[i].HalfWidth);
        // Streets may leave no room at all; then Inside stays null and KerbArcs empty, and the
        // lookups by side must not be called.
        if (Kerb is null)
            return;

        Inside = Inset.Of(Kerb.Points, i => _pavements[Kerb.Sides[i]]);
        KerbArcs = new Vector2[Kerb.Points.Length][];
        for (var i = 0; i < KerbArcs.Length; i++)
            KerbArcs[i] = RoundCorner(i);
    }

    public Block Block { get; }
    public Inset? Kerb { get; }

    /// <summary>Null on traffic islands.</summary>
    public Inset? Inside { get; }

    /// <summary>For each corner of the kerb the points that round it off.</summary>
    public Vector2[][] KerbArcs { get; } = [];

    public Street StreetAt(int kerbSide) => Block.Sides[Kerb!.Sides[kerbSide]];
    public float PavementAt(int kerbSide) => _pavements[Kerb!.Sides[kerbSide]];

    /// <summary>The street in front of a side of <see cref="Inside"/>.</summary>
    public Street StreetInFront(int insideSide) => StreetAt(Inside!.Sides[insideSide]);

    private float PavementOf(int side)
    {
        var street = Block.Sides[side];
        // The half width is already gone at the kerb, so kerb and pavement together end
        // EmbankmentWidth from the middle of the street.
        if (Block.IsWater)
            return street.Kind == StreetKind.Bridge || !street.IsDriven ? 0 : Waters.EmbankmentWidth - street.HalfWidth;
        if (street.Kind == StreetKind.Seam)
            return 0;
        if (street.IsDriven || Block.Use == BlockUse.Beach)
            return street.Pavement;

        var middle = (Block.Outline[side] + Block.Outline[(side + 1) % Block.Outline.Length]) / 2;
        // A side that isn't driven on gets a quay only if its middle lies within 2 of the sea's
        // edge, on either side, and in this stretch of X.
        return middle.X is > -3900 and < 300 && MathF.Abs(Waters.DistanceToSea(middle)) < 2 ? QuayWidth : 0;
    }

    private Vector2[] RoundCorner(int corner)
    {
        var points = Kerb!.Points;
        var (before, at, after) = (points[(corner + points.Length - 1) % points.Length], points[corner], points[(corner + 1) % points.Length]);
        var (back, ahead) = (Vector2.Normalize(before - at), Vector2.Normalize(after - at));
        var pavement = Math.Min(PavementAt((corner + points.Length - 1) % points.Length), PavementAt(corner));
        // The cross product is the sine of the left turn. Nearly straight corners, those turning
        // right and very sharp spikes stay a single point, as do those with hardly any pavement.
        if (pavement < 0.8f || Polygon.Cross(-back, ahead) < 0.25f)
            return [at];

        // At most 0.4 of the shorter side is used, so arcs at both ends of a side can't overlap.
        // Pavement 3 with sides of 20 and 10 gives min(5.7, 4) = 4.
        var reach = Math.Min(pavement * 1.9f, 0.4f * Math.Min(Vector2.Distance(before, at), Vector2.Distance(after, at)));
        var arc = new Vector2[5];
        for (var i = 0; i < arc.Length; i++)
        {
            var t = i / (arc.Length - 1f);
            arc[i] = Vector2.Lerp(Vector2.Lerp(at + back * reach, at, t), Vector2.Lerp(at, at + ahead * reach, t), t);
        }

        return arc;
    }
}
