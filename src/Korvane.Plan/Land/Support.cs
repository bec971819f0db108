using System.Numerics;

namespace Korvane.Plan;

/// <summary>The three points of a <see cref="HeightField"/> that carry a place, and how much of it each carries.</summary>
internal readonly record struct Support(int A, int B, int C, Vector3 Weights)
{
    public float HeightIn(float[] heights) => Vector3.Dot(new(heights[A], heights[B], heights[C]), Weights);

    /// <summary>Each point moves by its weight.</summary>
    public void Raise(float[] heights, float metres)
    {
        heights[A] += metres * Weights.X;
        heights[B] += metres * Weights.Y;
        heights[C] += metres * Weights.Z;
    }

    /// <summary>How far the other place rises when this one is raised by a metre.</summary>
    public float Shares(Support other) => Vector3.Dot(new(other.WeightOf(A), other.WeightOf(B), other.WeightOf(C)), Weights);

    private float WeightOf(int point) => point == A ? Weights.X : point == B ? Weights.Y : point == C ? Weights.Z : 0;
}
