using System.Numerics;
using Korvane.Content.People.Body;

namespace Korvane.Content.People.Wardrobe;

/// <summary>What jackets show of the shirt or skin below them. The rest isn't made, so nothing can poke through.</summary>
internal static class JacketFront
{
    /// <summary>Negative where something shows.</summary>
    public static float Distance(Proportions joints, Fit fit, Vector3 p)
    {
        var (aside, behind) = (MathF.Abs(p.X), -0.02f - p.Z);
        return fit.HasFlag(Fit.UnderButtons)
            ? MathF.Max(MathF.Max(aside - 0.12f, behind), joints.Neck.Y - 0.26f - p.Y)
            : MathF.Max(aside - float.Lerp(0.20f, 0.12f, Shaping.Solid.Step(1.12f, 1.28f, p.Y)), MathF.Min(behind, p.Y - 1.06f));
    }
}
