using System.Numerics;

namespace Korvane.Content.City;

/// <summary>What stands in yards.</summary>
internal static class WorkThings
{
    public static void Pumps(Sketch s)
    {
        foreach (var x in (ReadOnlySpan<float>)[-3.4f, 3.4f])
        {
            foreach (var z in (ReadOnlySpan<float>)[-4, 4])
            {
                s.Large(Skin.Metal, Hues.White).Post(x, 0, z, 0.2f, 5).Solid().Large(Skin.Metal, Hues.Coral).Box(x, 0, z + 1.2f, 0.6f, 1.7f, 0.9f).Solid();
                s.Small(Skin.Glow, "DFF2F0").Box(x, 1.15f, z + 1.2f, 0.63f, 0.36f, 0.62f);
                s.Small(Skin.Paint, Hues.Iron).Rod(new(x, 1.4f, z + 1.68f), new(x, 0.4f, z + 1.85f), 0.03f).Rod(new(x, 0.4f, z + 1.85f), new(x, 1, z + 1.7f), 0.03f);
            }
        }

        s.Large(Skin.Paint, Hues.White).Box(0, 5, 0, 12, 0.35f, 16).Large(Skin.Paint, Hues.Coral).Box(0, 5.2f, 0, 12.2f, 0.6f, 16.2f);
        s.Large(Skin.Glow, "FFF1D8").Box(0, 4.94f, 0, 0.8f, 0.05f, 9).Light(LampKind.Street, 0, 4.9f, 0);
        foreach (var turn in (ReadOnlySpan<float>)[90, -90])
            s.Part(0, 0, 0, turn, side => side.Small(Skin.Glow, Hues.White).Text("Petrol", 0, 5.3f, 6.13f, 0.4f));
    }

    public static void SaltHeap(Sketch s, Chance chance)
    {
        var (radius, height) = (chance.Range(4, 7), chance.Range(2.5f, 5));
        s.Large(Skin.Plaster, "FFF4F2").Turn(0, 0, 11, radius, -0.4f, radius * 0.8f, height * 0.14f, 0.5f, height * 0.94f, 0, height);
        s.Obstacles.Add(new(s.At(0, 0, 0), Vector2.UnitY, new(radius * 1.4f, height * 0.6f, radius * 1.4f), IsRound: true));
    }
}
