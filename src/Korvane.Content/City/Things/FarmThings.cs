using System.Numerics;

namespace Korvane.Content.City;

/// <summary>What stands on fields.</summary>
internal static class FarmThings
{
    public static void HayBale(Sketch s) => s.Large(Skin.Wheat, "FFF2D8").Drum(new(-0.7f, 0.7f, 0), new(0.7f, 0.7f, 0), 0.75f).Barrier(0, 0, 0, 1.4f, 1.4f, 1.3f);

    public static void Windmill(Sketch s, Chance chance, float height = 16)
    {
        var (wall, radius) = (height * 0.78f, height * 0.22f);
        s.Large(Skin.Plaster, Hues.White).Turn(0, 0, 14, radius, -1, radius * 0.68f, wall).Solid();
        s.Large(Skin.Stone, Hues.Stone).Turn(0, 0, 14, radius + 0.15f, -1, radius + 0.05f, 1.2f, radius - 0.3f, 1.3f);
        s.Large(Skin.RoofTiles, "8A5440").Turn(0, 0, 14, radius * 0.6f, wall, radius * 0.82f, wall, radius * 0.5f, height * 0.92f, 0, height);
        s.Large(Skin.Planks, "5F8FA8").Box(0, 0, radius - 0.1f, 1.2f, 2.2f, 0.6f);
        s.Large(Skin.Glow, "6A5230").Box(0, wall * 0.42f, radius * 0.8f, 0.7f, 1, 0.4f).Light(LampKind.Lantern, 1, 2.6f, radius + 0.4f);
        var length = height * 0.58f;
        s.Moving(0, wall, radius + 0.5f, Mover.Spin(Vector3.UnitZ, chance.Range(11, 16), chance.Next()), sails =>
        {
            sails.Large(Skin.Planks, "8A6A4A").Drum(new(0, 0, -radius * 0.6f), new(0, 0, 0.4f), 0.35f);
            for (var sail = 0; sail < 4; sail++)
            {
                var (outward, across) = (new Vector3(Outlines.Around(sail * 90), 0), new Vector3(Outlines.Around(sail * 90 + 90), -0.15f) * length * 0.22f);
                sails.Large(Skin.Planks, "8A6A4A").Rod(default, outward * length, 0.13f);
                for (var bar = 2; bar <= 9; bar++)
                    sails.Rod(outward * (length * bar / 9), outward * (length * bar / 9) + across, 0.05f, 3);
                sails.Large(Skin.Paint, Hues.Cream).Sheet(outward * length * 0.22f, outward * length, outward * length + across * 0.85f, outward * length * 0.22f + across * 0.85f);
            }
        });
    }
}
