using System.Numerics;
using Quillon;

namespace Korvane.Content.City;

/// <summary>What people build on hills.</summary>
internal static class SlopeThings
{
    /// <summary>They climb ahead.</summary>
    public static void Stairs(Sketch s, float length, float wide, Chance chance)
    {
        var (paint, isRainbow) = (chance.Below(7), chance.Is(0.5f));
        foreach (var (step, (start, z, top)) in Flight.StepsOf(length, along => s.GroundAt(0, along)).Index())
        {
            var color = Hues.Cloth(isRainbow ? paint + step : paint + step % 2 * 2);
            Vector3 On(float side, float down, float ahead) => new(side * wide / 2, top - down, ahead);
            s.Large(Skin.Paint, color).Face(On(-1, 0.4f, start), On(-1, 0, start), On(1, 0, start), On(1, 0.4f, start), new(0, top, z));
            s.Large(Skin.Plaster, Color.Lerp(color, Color.FromHex(Hues.Cream), 0.55f)).Face(On(-1, 0, start), On(-1, 0, z + 0.3f), On(1, 0, z + 0.3f), On(1, 0, start), new(0, top - 9, z));
            s.Barrier(0, top - 0.5f, (start + z) / 2, wide, 0.5f, z - start).Floor();
        }
    }

    /// <summary>A level garden behind a wall that holds the slope.</summary>
    public static void Terrace(Sketch s, float side, Chance chance)
    {
        var corners = Array.ConvertAll(Outlines.Oblong(0, 0, side, side), at => s.GroundAt(at.X, at.Y));
        var (low, top, reach) = (corners.Min() - 0.4f, corners.Max() + 0.3f, side / 2 - 0.7f);
        s.Large(Skin.Stone, "E8DCC8").Box(0, low, 0, side, top - low, side, tile: 2).Solid().Large(Skin.Grass, Color.White).Box(0, top, 0, side - 0.5f, 0.05f, side - 0.5f);
        var (flower, tree) = (chance.Below(6), chance.Pick((PropKind[])[PropKind.Orange, PropKind.Orange, PropKind.Pear, PropKind.Cypress, PropKind.Palm]));
        if (chance.Is(0.65f))
            s.Tree(tree, 0, 0, top - s.GroundAt(0, 0));
        else
            s.Part(0, top, 0, 0, shade => SquareThings.Parasol(shade, Hues.Cloth(flower), 1.4f, 2.7f)).Light(LampKind.Window, 0, top + 2.6f, 0);
        for (var i = 0; i < side * 2; i++)
        {
            var way = Outlines.Around(i * 180 / side);
            var at = way / Math.Max(MathF.Abs(way.X), MathF.Abs(way.Y)) * (reach + 0.3f);
            GardenThings.Flowers(s, at.X, top + chance.Range(0.05f, 0.35f), at.Y, chance.Range(0.35f, 0.55f), flower + i % 2);
        }
    }
}
