/*
 * Draws the street side of a place, with the door at the origin and the street towards +z. Draw
 * lights the door and then hands over to the place's own Front, if it has one; the methods that
 * take a sketch, a place and a width fit that call. Most of them are put together from props of
 * other classes, set in pairs by Both at a distance found by SideOf. Random choices come from
 * ChanceOf, which depends on the place's position. Forecourt, the paving before the door, is
 * separate from Draw.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>What tells from the street what a place is for. The sketch stands at its door.</summary>
internal static class PlaceFronts
{
    /// <summary>Each district paves in its own way.</summary>
    public static void Forecourt(Sketch s, Place place, float length)
    {
        // A yard gets asphalt whatever its district. Otherwise the district's forecourt is used,
        // and where there is no district, or it names none, plain setts are laid with an edge
        // chosen by whether the name's length is even.
        var (skin, paint, edge, wide) = place.Look.IsYard ? (Skin.Asphalt, "FFFFFF", "D8A840", 8)
            : Districts.At(place.Position)?.Look.Forecourt ?? (Skin.Setts, "D2C2A2", place.Name.Length % 2 == 0 ? "B06A4C" : "4A6C76", 6);
        s.Large(skin, paint).Patch(0, 0, wide, length, 0.03f, 3.5f);
        // Each edge strip is 0.4 wide and centred 0.2 outside the paving, so the two meet without
        // overlapping: a width of 8 puts them at -4.2 and 4.2.
        s.Large(Skin.Setts, edge).Patch(-wide / 2 - 0.2f, 0, 0.4f, length, 0.03f).Patch(wide / 2 + 0.2f, 0, 0.4f, length, 0.03f);
    }

    public static void Draw(Sketch s, Place place, float wide)
    {
        s.Light(LampKind.Window, -1.4f, 2.6f, 1.6f).Light(LampKind.Window, 1.4f, 2.6f, 1.6f);
        // A place without a Front keeps just the two lights.
        place.Look.Front?.Invoke(s, place, wide);
    }

    public static void Planters(Sketch s, Place place, float wide)
    {
        var chance = ChanceOf(place);
        // They stand 2 m further in than other props, but at least 2.6 from the middle, which
        // leaves the door free. A front 20 wide gives 7 - 2 = 5; one 8 wide would give 0 and gets
        // 2.6.
        Both(s, Math.Max(SideOf(wide) - 2, 2.6f), 0.7f, at => GardenThings.Planter(at, chance));
    }

    public static void Cargo(Sketch s, Place place, float wide)
    {
        var chance = ChanceOf(place);
        Both(s, SideOf(wide) + 1, 1.4f, at => HarbourThings.Cargo(at, chance));
    }

    public static void Hideout(Sketch s, Place place, float wide)
    {
        // The glowing strip and its two lamps appear only where Neon has a colour for this
        // position; the cargo comes either way.
        if (Neon.At(place.Position) is { } neon)
            s.Large(Skin.Glow, neon).Relief(-wide / 2, wide / 2, 5.4f, 5.52f, 0.3f).Light(Neon.LampOf(neon), -7, 5, 3).Light(Neon.LampOf(neon), 7, 5, 3);
        Cargo(s, place, wide);
    }

    /// <summary>
    /// The name's length chooses the cloth, so both flags match: nine letters give cloth 2.
    /// </summary>
    public static void Flags(Sketch s, Place place, float wide) => Both(s, SideOf(wide) + 2, 2, at => StreetThings.Flagpole(at, Hues.Cloth(place.Name.Length)));

    /// <param name="right">What this stall sells, see <see cref="Stalls"/>.</param>
    public static void Market(Sketch s, float wide, int right, int left) =>
        s.Beside(SideOf(wide), 4, -20, stall => Stalls.Draw(stall, right)).Beside(-SideOf(wide) - 0.6f, 4, 20, stall => Stalls.Draw(stall, left));

    public static void Farm(Sketch s, Place place, float wide)
    {
        // At 0.015 the grass lies lower than the 0.03 of Forecourt, so paving covers it where they
        // meet.
        s.Large(Skin.Grass, Color.White).Patch(Outlines.Oval(0, 0, 26, 24), 0.015f, 5);
        Market(s, wide, 0, 4);
    }

    public static void Tackle(Sketch s, Place place, float wide)
    {
        var chance = ChanceOf(place);
        s.Beside(SideOf(wide), 3, 15, boat => ShoreThings.Dinghy(boat, chance)).Beside(-SideOf(wide), 2, 0, cargo => HarbourThings.Cargo(cargo, chance));
    }

    public static void Cafe(Sketch s, Place place, float wide)
    {
        var chance = ChanceOf(place);
        s.Part(0, 6.6f, 0.3f, 0, sign => sign.Large(Skin.Glow, Hues.White).Plate(Outlines.Of(-2, 0.7f, -0.8f, 0.8f, 0, 0.2f, 0.8f, 0.8f, 2, 0.7f, 0.8f, 0.35f, 0, -0.35f, -0.8f, 0.35f), 0, 0.1f));
        s.Beside(-2.2f, 2.6f, 20, SquareThings.MenuBoard);
        // The bunting's 8.8 is twice 4.4, the distance of each lantern from the middle, so change
        // them together.
        Both(s, 8, 9.8f, at => StreetThings.Bunting(at.Beside(-4.4f, 0, 0, lamp => StreetThings.Lantern(lamp, chance)).Beside(4.4f, 0, 0, lamp => StreetThings.Lantern(lamp, chance)), 8.8f, 1));
    }

    public static void Hospital(Sketch s, Place place, float wide)
    {
        var chance = ChanceOf(place);
        // A cross 3 m wide and high with arms 1 m thick, given as the twelve corners of its
        // outline in order.
        Emblem(s, 8, "7FD8BE", Outlines.Of(-0.5f, -1.5f, 0.5f, -1.5f, 0.5f, -0.5f, 1.5f, -0.5f, 1.5f, 0.5f, 0.5f, 0.5f, 0.5f, 1.5f, -0.5f, 1.5f, -0.5f, 0.5f, -1.5f, 0.5f, -1.5f, -0.5f, -0.5f, -0.5f));
        Both(s, 9, 1, at => GardenThings.Planter(at, chance));
    }

    /// <summary>A shield over the door, between two flags.</summary>
    public static void Guarded(Sketch s, float wide, string shield, string flag)
    {
        Emblem(s, 6.6f, shield, Outlines.Of(0, -1.4f, 1.1f, -0.4f, 1.1f, 1.1f, 0, 1.4f, -1.1f, 1.1f, -1.1f, -0.4f));
        Both(s, SideOf(wide) + 2, 4, at => StreetThings.Flagpole(at, Color.FromHex(flag)));
    }

    /// <summary>
    /// The mast starts at 21 and is 26 tall, so the red light belongs at 47.
    /// </summary>
    public static void Mast(Sketch s) =>
        s.Large(Skin.Metal, Hues.Coral).Post(0, 21, -8, 1.4f, 26, 0.1f, 3).Large(Skin.Paint, Hues.White).Drum(new(4, 24, -4), new(4.2f, 24.2f, -3.6f), 2).Large(Skin.Glow, "FF6A4A").Lump(0, 47, -8, 0.5f);

    public static void TownHall(Sketch s, Place place, float wide)
    {
        Monuments.Portico(s, 20, 11, place.Name, place.RussianName);
        WideSteps(s, ChanceOf(place));
        // The roof's first ring is at 30, where the tower of 17 + 13 ends. The dial is set 3.55
        // from the tower's axis, just outside its half depth of 3.5.
        s.Large(Skin.Stone, Hues.Cream).Box(0, 17, -6, 7, 13, 7).Large(Skin.Metal, Hues.Copper).Turn(0, -6, 8, 4.8f, 30, 4, 32.5f, 1.4f, 35, 0.1f, 40).Part(0, 26, -6, 0, tower => Monuments.Dial(tower, 3.55f, 2.2f));
        s.Light(LampKind.Wash, -14, 16, 3).Light(LampKind.Wash, 14, 16, 3).Light(LampKind.Wash, 0, 22, 5);
        Both(s, 17, 8, at => StreetThings.Flagpole(at, Color.FromHex(Hues.Teal)));
    }

    /// <summary>From the columns down to the square, between two walls with lanterns and flowers.</summary>
    private static void WideSteps(Sketch s, Chance chance)
    {
        const float Wide = 24, Top = 5.2f, Rise = 0.16f, Tread = 0.38f;
        // The lower of the two outer corners counts, so the stairs reach the ground on both sides
        // of a slope.
        var ground = Math.Min(s.GroundAt(-Wide / 2, Top + 3), s.GroundAt(Wide / 2, Top + 3));
        // Steps are added until the next one would be in the ground. With ground at -0.4 the tops
        // are 0.05, -0.11 and -0.27, and -0.43 ends the loop. Ground at 0.05 or higher gives no
        // steps.
        for (var step = 0; 0.05f - step * Rise > ground; step++)
        {
            var (top, deep) = (0.05f - step * Rise, Top + step * Tread);
            // Every step is a full block from the door outwards, and each lower one reaches 0.38
            // further, so only its front edge shows as a tread.
            s.Large(Skin.Plaster, step % 2 == 0 ? Hues.White : Hues.Cream).Box(0, ground - 0.5f, deep / 2, Wide, top - ground + 0.5f, deep).Solid().Floor();
            // The carpet is 0.015 above the tread and 0.015 in front of the riser, so it covers
            // both.
            s.Small(Skin.Paint, "B0453A").Box(0, top - Rise, deep / 2, 3, Rise + 0.015f, deep + 0.03f);
        }

        foreach (var x in (ReadOnlySpan<float>)[-Wide / 2 - 0.8f, Wide / 2 + 0.8f])
        {
            // The height 0.9 - ground, from a base at ground - 0.5, puts the top at 0.4 on any
            // ground. The lanterns and planters below rely on that 0.4.
            s.Large(Skin.Stone, Hues.Cream).Box(x, ground - 0.5f, 4, 1.6f, 0.9f - ground, 8).Solid();
            s.Part(x, 0.4f, 7.2f, 0, wall => StreetThings.Lantern(wall, chance)).Part(x, 0.4f, 4, 90, wall => GardenThings.Planter(wall, chance));
        }
    }

    /// <summary>
    /// Seeded by position and a fixed number, so a place looks the same each time it is drawn.
    /// </summary>
    private static Chance ChanceOf(Place place) => new(place.Position, 73);

    /// <summary>Metres from the door to what stands beside it.</summary>
    private static float SideOf(float wide) => Math.Min(wide / 2 - 2, 7);

    private static void Both(Sketch s, float x, float z, Action<Sketch> draw) => s.Beside(-x, z, 0, draw).Beside(x, z, 0, draw);

    private static void Emblem(Sketch s, float y, string paint, Vector2[] outline) => s.Part(0, y, 0.3f, 0, sign => sign.Large(Skin.Glow, paint).Plate(outline, 0, 0.3f));
}
