/*
 * Builds steps up a slope and a level garden on one. Both methods ask the sketch for the height of
 * the ground and fit their masonry to it, so they need a sketch that already stands in its place.
 * Stairs leaves the division into steps to Flight and only clothes each one, while Terrace levels
 * a square from the heights of its corners.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>What people build on hills.</summary>
internal static class SlopeThings
{
    /// <summary>They climb ahead.</summary>
    public static void Stairs(Sketch s, float length, Chance chance)
    {
        const float Half = Flight.Width / 2, Below = 0.5f;
        // Made an array because the loop looks ahead to the next step.
        var (paint, isRainbow, steps) = (chance.Below(7), chance.Is(0.5f), Flight.StepsOf(length, s.GroundAt).ToArray());
        foreach (var (step, (start, end, top)) in steps.Index())
        {
            // Without the rainbow, steps alternate between paint and paint + 2. "inside" is a
            // point within the step that tells Face which way is outward. Only the side with the
            // lower ground gets a cheek; on a tie that is the right.
            var (color, inside, lower) = (Hues.Cloth(isRainbow ? paint + step : paint + step % 2 * 2), new Vector3(0, top, (start + end) / 2), s.GroundAt(-Half, end) < s.GroundAt(Half, end) ? -1 : 1);
            Vector3 On(float side, float down, float ahead) => new(side * Half, top - down, ahead);
            s.Large(Skin.Paint, color).Face(On(-1, Below, start), On(-1, 0, start), On(1, 0, start), On(1, Below, start), inside)
                .Face(On(lower, Below, start), On(lower, 0, start), On(lower, 0, end), On(lower, Below, end), inside);
            // A back is drawn only where it can be seen: on the last step, or before a gap.
            if (step + 1 == steps.Length || steps[step + 1].From > end)
                s.Face(On(-1, Below, end), On(-1, 0, end), On(1, 0, end), On(1, Below, end), inside);
            // "inside" lies in the plane of the tread, so it is moved down 1 m to mark a side.
            s.Large(Skin.Plaster, Color.Lerp(color, Color.FromHex(Hues.Cream), 0.55f)).Face(On(-1, 0, start), On(-1, 0, end), On(1, 0, end), On(1, 0, start), inside - Vector3.UnitY);
            s.Barrier(0, top - 0.5f, inside.Z, Flight.Width, 0.5f, end - start).Floor();
        }
    }

    /// <summary>A level garden behind a wall that holds the slope.</summary>
    public static void Terrace(Sketch s, float side, Chance chance)
    {
        var corners = Array.ConvertAll(Outlines.Oblong(0, 0, side, side), at => s.GroundAt(at.X, at.Y));
        // Corners at 1, 1, 3 and 3 give a wall from 0.6 to 3.3.
        var (low, top, reach) = (corners.Min() - 0.4f, corners.Max() + 0.3f, side / 2 - 0.7f);
        s.Large(Skin.Stone, "E8DCC8").Box(0, low, 0, side, top - low, side, tile: 2).Solid().Large(Skin.Grass, Color.White).Box(0, top, 0, side - 0.5f, 0.05f, side - 0.5f);
        // The tree is drawn even when a parasol wins, so the flowers get the same draws either
        // way.
        var (flower, tree) = (chance.Below(6), chance.Pick((PropKind[])[PropKind.Orange, PropKind.Orange, PropKind.Pear, PropKind.Cypress, PropKind.Palm]));
        if (chance.Is(0.65f))
            s.Tree(tree, 0, 0, top - s.GroundAt(0, 0));
        else
            s.Part(0, top, 0, 0, shade => SquareThings.Parasol(shade, Hues.Cloth(flower), 1.4f, 2.7f)).Light(LampKind.Window, 0, top + 2.6f, 0);
        for (var i = 0; i < side * 2; i++)
        {
            var way = Outlines.Around(i * 180 / side);
            // Dividing by the larger part pushes the circle out to a square: 45 degrees gives (1,
            // 1), a corner. The flowers stand 0.4 inside the wall's edge.
            var at = way / Math.Max(MathF.Abs(way.X), MathF.Abs(way.Y)) * (reach + 0.3f);
            GardenThings.Flowers(s, at.X, top + chance.Range(0.05f, 0.35f), at.Y, chance.Range(0.35f, 0.55f), flower + i % 2);
        }
    }
}
