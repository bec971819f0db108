using System.Numerics;
using System.Runtime.InteropServices;

namespace Korvane.Plan;

/// <summary>
/// Cuts the streets into the slopes, so that they are level from kerb to kerb, never too steep, and the plots take the fall.
/// Each rule moves the land as little as it needs; going through them again and again settles what they disagree on.
/// </summary>
internal static class Terraces
{
    /// <summary>Rise per metre, across and along.</summary>
    private static readonly (float Lean, float Grade) ForCars = (0.025f, 0.15f), ForFeet = (0.04f, 0.55f);

    private const float Step = 2.5f;
    private const int Rounds = 5, Sweeps = 30, KnotCells = 3;

    /// <summary>Rules that are nearly broken take part, since their neighbours are about to move.</summary>
    private const float Nearly = 0.7f;

    public static void Cut(HeightField land, StreetMap map)
    {
        var streets = map.Lines.Where(line => line.Value is { IsDriven: true, Kind: not StreetKind.Bridge }).ToArray();
        var rules = new List<Rule>();
        for (var round = 0; round < Rounds; round++)
        {
            rules.Clear();
            foreach (var ((a, b), street) in streets)
                Collect(rules, land, map.Nodes[a], map.Nodes[b], street);
            Settle(rules, land, Sweeps);

            // Where many paths cross on a steep slope, it takes far longer.
            var knots = rules.Where(rule => rule.IsBadlyBroken(land.Heights)).Select(rule => KnotOf(rule, land))
                .SelectMany(knot => Enumerable.Range(0, 9).Select(i => (knot.X + i % 3 - 1, knot.Y + i / 3 - 1))).ToHashSet();
            rules.RemoveAll(rule => !knots.Contains(KnotOf(rule, land)));
            Settle(rules, land, Sweeps * 12);
        }
    }

    private static (int X, int Y) KnotOf(in Rule rule, HeightField land) => (rule.One.A % land.Columns / KnotCells, rule.One.A / land.Columns / KnotCells);

    private static void Settle(List<Rule> rules, HeightField land, int sweeps)
    {
        for (var sweep = 0; sweep < sweeps; sweep++)
        {
            foreach (ref readonly var rule in CollectionsMarshal.AsSpan(rules))
                rule.Enforce(land.Heights);
        }
    }

    private static void Collect(List<Rule> rules, HeightField land, Vector2 from, Vector2 to, Street street)
    {
        var (length, along) = (Vector2.Distance(from, to), Vector2.Normalize(to - from));
        var (aside, steps) = (Polygon.LeftOf(along) * street.HalfWidth, (int)(length / Step) + 1);
        var (lean, grade) = street.Lanes > 0 ? ForCars : ForFeet;
        for (var i = 0; i <= steps; i++)
        {
            var at = from + along * (length * i / steps);
            Add(at - aside, at + aside, lean);
            if (i < steps)
                Add(at, at + along * (length / steps), grade);
        }

        void Add(Vector2 one, Vector2 other, float slope)
        {
            var most = slope * Vector2.Distance(one, other);
            if (MathF.Abs(land.At(one) - land.At(other)) > most * Nearly)
                rules.Add(new(land.SupportAt(one), land.SupportAt(other), most));
        }
    }

    /// <summary>Two places differ in height by no more than so many metres.</summary>
    private readonly record struct Rule(Support One, Support Other, float Most)
    {
        /// <summary>Going further than needed settles in far fewer sweeps.</summary>
        private const float Eagerness = 1.6f;

        private readonly float _stiffness = One.Shares(One) + Other.Shares(Other) - 2 * One.Shares(Other);

        public bool IsBadlyBroken(float[] heights) => MathF.Abs(One.HeightIn(heights) - Other.HeightIn(heights)) > Most * 1.5f;

        public void Enforce(float[] heights)
        {
            var rise = One.HeightIn(heights) - Other.HeightIn(heights);
            if (MathF.Abs(rise) <= Most)
                return;

            var shift = (rise - MathF.CopySign(Most, rise)) * Eagerness / _stiffness;
            One.Raise(heights, -shift);
            Other.Raise(heights, shift);
        }
    }
}
