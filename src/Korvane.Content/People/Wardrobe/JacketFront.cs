using System.Numerics;
using Korvane.Content.People.Body;
using Korvane.Content.People.Shaping;

namespace Korvane.Content.People.Wardrobe;

/// <summary>What jackets show of the shirt or skin below them. The rest isn't made, so nothing can poke through.</summary>
internal static class JacketFront
{
    /// <summary>Negative where something shows.</summary>
    public static float Distance(Proportions joints, Fit fit, Vector3 p)
    {
        var (aside, behind, collar) = (MathF.Abs(p.X), -0.02f - p.Z, Solid.Step(joints.Neck.Y - 0.13f, joints.Neck.Y - 0.05f, p.Y));
        var (half, low) = fit.HasFlag(Fit.UnderButtons) ? (0.12f, joints.Neck.Y - 0.26f) : (float.Lerp(0.10f, 0.12f, Solid.Step(1.12f, 1.28f, p.Y)), 0);
        return MathF.Max(MathF.Max(aside - float.Lerp(half, 0.08f, collar), behind), low - p.Y);
    }
}
