using System.Numerics;
using Quillon;

namespace Korvane.Content.City;

/// <summary>What people build on hills.</summary>
internal static class SlopeThings
{
    /// <summary>As high as a kerb, so that no step stands out above the ground beside it.</summary>
    public const float Riser = GroundShapes.KerbHeight;

    /// <summary>Rise per metre from which a path has steps.</summary>
    public const float LeastSlope = 0.06f;

    /// <summary>They climb ahead, wherever the path is steep enough. Each step ends where the slope has caught up with it.</summary>
    public static void Stairs(Sketch s, float length, float wide, Chance chance)
    {
        const float Probe = 0.05f;
        var (paint, isRainbow) = (chance.Below(7), chance.Is(0.5f));
        for (var (z, step) = (-length / 2, 0); z < length / 2; step++)
        {
            var (top, start) = (s.GroundAt(0, z), z);
            while (z < length / 2 && z - start < Riser / LeastSlope && s.GroundAt(0, z) < top + Riser)
                z += Probe;
            if (s.GroundAt(0, z) < top + Riser)
                continue;

            var color = Hues.Cloth(isRainbow ? paint + step : paint + step % 2 * 2);
            Vector3 On(float side, float down, float ahead) => new(side * wide / 2, top - down, ahead);
            s.Large(Skin.Paint, color).Face(On(-1, 0.4f, start), On(-1, 0, start), On(1, 0, start), On(1, 0.4f, start), new(0, top, z));
            s.Large(Skin.Plaster, Color.Lerp(color, Color.FromHex(Hues.Cream), 0.55f)).Face(On(-1, 0, start), On(-1, 0, z + 0.3f), On(1, 0, z + 0.3f), On(1, 0, start), new(0, top - 9, z));
            s.Barrier(0, top - 0.5f, (start + z) / 2, wide, 0.5f, z - start).Floor();
        }
    }
}
