using System.Numerics;

namespace Korvane.Plan;

/// <summary>Between two houses of a row, from the pavement to the courtyard behind them.</summary>
/// <param name="Mouth">The middle of its end on the street.</param>
public readonly record struct Passageway(Vector2 Mouth, Vector2 Outward, float Depth)
{
    public Vector2 End => Mouth - Outward * Depth;
}
