using System.Numerics;
using Korvane.Content.Audio;
using Korvane.Plan;
using Quillon.Physics;

namespace Korvane.Content.City;

/// <param name="Radius">Metres from the middle to the rim.</param>
/// <param name="Depth">Metres from the top of the rim to the floor.</param>
internal readonly record struct Basin(float Radius, float Depth);

/// <summary>Something solid on its foot: a box, or a column as thick as the box is wide.</summary>
internal readonly record struct Obstacle(Vector3 Foot, Vector2 Ahead, Vector3 Size, bool IsRound = false)
{
    /// <summary>Thinner columns are capsules, which cost least. A thick one would be a ball to walk into.</summary>
    private const float ThickestCapsule = 0.7f;

    private static readonly PhysicsMaterial Smooth = new(nameof(GroundKind.Metal)) { Friction = 0.08f, FrictionRule = CombineRule.Minimum };

    private const float LeastRise = 0.08f;
    private const int Sides = 12;

    /// <summary>Metres by which the end of a box that lies ahead is higher than the other.</summary>
    public float Rise { get; init; }

    /// <summary>How wide a box is from back to front at its left and its right end, as shares of its size: the side of a ship.</summary>
    public (float Left, float Right) Ends { get; init; } = (1, 1);

    /// <summary>Metres cut off each corner of a box with smooth sides: who only brushes it slides past.</summary>
    public float Corner { get; init; }

    /// <summary>People walk on it, not around it: a step, a ramp.</summary>
    public bool IsFloor { get; init; }

    /// <summary>Somebody who climbs over the rim stands in water. Whoever lives here walks around the whole.</summary>
    public Basin? Basin { get; init; }

    /// <summary>The corners of a rock, which is neither box nor column.</summary>
    public Vector3[]? Hull { get; init; }

    /// <summary>What feet and bullets meet there.</summary>
    public Skin Skin { get; init; } = Skin.Plaster;

    public bool IsPlant => Skin is Skin.Leafage or Skin.Leaves;

    private PhysicsMaterial Material => Ground.MaterialOf(Ground.KindOf(Skin));

    public static Obstacle Trunk(Vector3 foot) => new(foot, Vector2.UnitY, new(0.44f, 4, 0.44f), IsRound: true) { Skin = Skin.Bark };

    public static Quaternion TurnOf(Vector2 ahead) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(ahead.X, ahead.Y));

    public void AddTo(StaticGeometry solids)
    {
        if (Hull is { } hull)
        {
            solids.AddConvex(hull, Material);
            return;
        }

        if (MathF.Abs(Rise) > LeastRise)
        {
            AddSlope(solids);
            return;
        }

        if (Ends != (1, 1))
        {
            AddTapered(solids);
            return;
        }

        if (Corner > 0)
        {
            AddSmooth(solids);
            return;
        }

        if (!IsRound)
        {
            solids.AddBox(Foot + Vector3.UnitY * (Size.Y / 2), Size, TurnOf(Ahead), Material);
            return;
        }

        if (Basin is { } basin)
        {
            AddBasin(solids, basin);
            return;
        }

        if (Size.X < ThickestCapsule && Size.Y > Size.X)
        {
            solids.AddColumn(Foot - Vector3.UnitY * (Size.X / 2), Size.X / 2, Size.Y + Size.X / 2, Material);
            return;
        }

        AddDrum(solids, Size.Y, Material);
    }

    /// <summary>Metres from a place on the ground; 0 inside.</summary>
    public float DistanceTo(Vector2 place)
    {
        var way = place - new Vector2(Foot.X, Foot.Z);
        if (IsRound)
            return Math.Max(way.Length() - Size.X / 2, 0);

        var local = Vector2.Abs(new(Polygon.Cross(Ahead, way), Vector2.Dot(Ahead, way)));
        return Vector2.Max(local - new Vector2(Size.X, Size.Z) / 2, Vector2.Zero).Length();
    }

    private void AddDrum(StaticGeometry solids, float height, PhysicsMaterial material)
    {
        Span<Vector3> corners = stackalloc Vector3[Sides * 2];
        for (var i = 0; i < Sides; i++)
            (corners[i * 2], corners[i * 2 + 1]) = (CornerAt(i, Size.X / 2, 0), CornerAt(i, Size.X / 2, height));
        solids.AddConvex(corners, material);
    }

    private void AddBasin(StaticGeometry solids, Basin basin)
    {
        AddDrum(solids, Size.Y - basin.Depth, Ground.MaterialOf(GroundKind.Water));
        Span<Vector3> corners = stackalloc Vector3[8];
        for (var i = 0; i < Sides; i++)
        {
            for (var j = 0; j < corners.Length; j++)
                corners[j] = CornerAt(i + (j & 1), (j & 2) == 0 ? Size.X / 2 : basin.Radius, (j & 4) == 0 ? 0 : Size.Y);
            solids.AddConvex(corners, Material);
        }
    }

    private Vector3 CornerAt(int side, float radius, float height) => Foot + Pen.At(Outlines.Around(side * 360f / Sides) * radius, height);

    private void AddTapered(StaticGeometry solids)
    {
        var right = -Polygon.LeftOf(Ahead) * (Size.X / 2);
        Span<Vector3> corners = stackalloc Vector3[8];
        for (var i = 0; i < corners.Length; i++)
        {
            var (end, share) = (i & 1) == 0 ? (-right, Ends.Left) : (right, Ends.Right);
            corners[i] = Foot + Pen.At(end + Ahead * (Size.Z * share * ((i >> 1 & 1) - 0.5f)), Size.Y * (i >> 2));
        }

        solids.AddConvex(corners, Material);
    }

    private void AddSmooth(StaticGeometry solids)
    {
        var (right, half) = (-Polygon.LeftOf(Ahead), new Vector2(Size.X, Size.Z) / 2);
        Span<Vector3> corners = stackalloc Vector3[16];
        for (var i = 0; i < corners.Length; i++)
        {
            var cut = (i & 4) == 0 ? new Vector2(Corner, 0) : new(0, Corner);
            var at = (half - cut) * new Vector2((i & 1) * 2 - 1, (i & 2) - 1);
            corners[i] = Foot + Pen.At(right * at.X + Ahead * at.Y, Size.Y * (i >> 3));
        }

        solids.AddConvex(corners, Smooth);
    }

    private void AddSlope(StaticGeometry solids)
    {
        var (along, aside) = (Pen.At(Ahead * Size.Z, Rise), Pen.At(Polygon.LeftOf(Ahead) * Size.X, 0));
        Span<Vector3> corners = stackalloc Vector3[8];
        for (var i = 0; i < corners.Length; i++)
            corners[i] = Foot + along * ((i & 1) - 0.5f) + aside * ((i >> 1 & 1) - 0.5f) + Vector3.UnitY * (Size.Y * (i >> 2));
        solids.AddConvex(corners, Material);
    }
}
