/*
 * Draws the furniture of yards into a given Sketch: a petrol station, garages, silos, a tank, a
 * floodlight, a tent, a watchtower and a drill square. FirmOf numbers a petrol station by how many
 * come before it in Places.All, matching its position exactly; a position that matches none gets
 * the count of them all. Pumps takes a firm number and derives colour, roof and sign from it
 * without any chance, then leaves the roadside sign to PriceSign. Garages and Tank draw their
 * paint from a Chance, and the rest look the same each time.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>What stands in yards.</summary>
internal static class WorkThings
{
    /// <summary>No two petrol stations on the same road belong to the same firm.</summary>
    public static int FirmOf(Vector2 station) => Places.All.Where(static place => place.Kind == "gas_station").TakeWhile(place => place.Position != station).Count();

    /// <summary>Each firm has a roof of its own: a slab, two mushrooms, wings or a pair of gables. Its sign tells from afar which.</summary>
    public static void Pumps(Sketch s, int firm)
    {
        var brand = Hues.Cloth(firm);
        foreach (var x in (ReadOnlySpan<float>)[-3.4f, 3.4f])
        {
            foreach (var z in (ReadOnlySpan<float>)[-4, 4])
            {
                s.Large(Skin.Metal, brand).Box(x, 0, z + 1.2f, 0.6f, 1.7f, 0.9f).Solid();
                // Slightly wider than the pump, 0.63 against 0.6, so the lit panel shows on both
                // sides.
                s.Small(Skin.Glow, "DFF2F0").Box(x, 1.15f, z + 1.2f, 0.63f, 0.36f, 0.62f);
                s.Small(Skin.Paint, Hues.Iron).Rod(new(x, 1.4f, z + 1.68f), new(x, 0.4f, z + 1.85f), 0.03f).Rod(new(x, 0.4f, z + 1.85f), new(x, 1, z + 1.7f), 0.03f);
                // Roof 1 stands on its own stems, so it gets no posts. For the others the posts
                // end at 5, where the roofs begin.
                if (firm % 4 != 1)
                    s.Large(Skin.Metal, Hues.White).Post(x, 0, z, 0.2f, 5).Solid();
            }
        }

        // Height of the lettering, set anew by the roofs that need another one; 5.3 suits the flat
        // slab, whose coloured band begins at 5.2.
        var sign = 5.3f;
        // The remainder picks the roof, so firms 2 and 6 share a shape and differ by what
        // Hues.Cloth gives them.
        switch (firm % 4)
        {
            case 0:
                s.Large(Skin.Paint, Hues.White).Box(0, 5, 0, 12, 0.35f, 16).Large(Skin.Paint, brand).Box(0, 5.2f, 0, 12.2f, 0.6f, 16.2f);
                break;
            case 1:
                foreach (var z in (ReadOnlySpan<float>)[-4.6f, 4.6f])
                {
                    // Solid is called after the stem and before the flaring cap, so it covers the
                    // part up to 2.6 that stands in the way.
                    s.Large(Skin.Plaster, Hues.White).Turn(0, z, 12, 0.75f, 0, 0.55f, 2.6f).Solid().Turn(0, z, 12, 0.55f, 2.6f, 1.3f, 4.2f, 4.9f, 5);
                    s.Large(Skin.Paint, brand).Turn(0, z, 16, 4.9f, 5, 5.1f, 5.6f, 1.5f, 6.5f, 0.05f, 6.6f);
                }

                // Means no lettering, since the round rims offer no flat face to write on.
                sign = float.NaN;
                break;
            case 2:
                // The side, -1 or 1, mirrors one wing into the other; both meet at x = 0 and rise
                // outwards from 5 to 6.9.
                foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                {
                    s.Large(Skin.Paint, Hues.White).Sheet(new(0, 5, -8), new(side * 7, 6.9f, -8.6f), new(side * 7, 6.9f, 8.6f), new(0, 5, 8));
                    // The coloured sheet lies 0.35 above the white one, and the box along the
                    // outer edge, from 6.75 to 7.4, covers the gap between them.
                    s.Large(Skin.Paint, brand).Sheet(new(0, 5.35f, -8), new(side * 7, 7.25f, -8.6f), new(side * 7, 7.25f, 8.6f), new(0, 5.35f, 8)).Box(side * 7, 6.75f, 0, 0.3f, 0.65f, 17.4f);
                }

                sign = 6.85f;
                break;
            default:
                s.Large(Skin.Paint, Hues.White).Box(0, 5, 0, 12, 0.5f, 16);
                // Each gable is 8.4 deep around 4 or -4, so the pair overlaps by 0.4 in the middle
                // and leaves no slit.
                foreach (var z in (ReadOnlySpan<float>)[-4, 4])
                    s.Large(Skin.RoofTiles, brand).Roof(0, 5.5f, z, 12.4f, 2.2f, 8.4f);
                s.Large(Skin.Paint, brand).Box(0, 4.95f, 0, 12.2f, 0.6f, 16.2f);
                sign = 5.05f;
                break;
        }

        // Hangs just under the roofs' lowest height of 5, so one lamp serves the four shapes.
        s.Large(Skin.Glow, "FFF1D8").Box(0, 4.9f, 0, 0.8f, 0.05f, 9).Light(LampKind.Street, 0, 4.9f, 0);
        foreach (var turn in (ReadOnlySpan<float>)[90, -90])
        {
            // NaN is not equal even to itself, so a plain comparison would not find it. The
            // distance puts the letters 0.03 before the band: its face is at 7.15 on the wings and
            // at 6.1 on the straight roofs.
            if (!float.IsNaN(sign))
                s.Part(0, 0, 0, turn, side => side.Small(Skin.Glow, Hues.White).Text("Petrol - Бензин", 0, sign, firm % 4 == 2 ? 7.18f : 6.13f, 0.4f));
        }

        PriceSign(s, brand, firm);
    }

    /// <summary>Tall enough to be seen from the next crossing.</summary>
    private static void PriceSign(Sketch s, Color brand, int firm) => s.Part(10.6f, 0, 9.2f, 90, sign =>
    {
        // The board spans 4.1 to 7.4, level with the top of the post, and its faces lie 0.2 from
        // the middle, where the emblem below begins.
        sign.Large(Skin.Metal, Hues.White).Post(0, 0, 0, 0.16f, 7.4f).Solid().Large(Skin.Paint, brand).Box(0, 4.1f, 0, 2, 3.3f, 0.4f);
        foreach (var face in (ReadOnlySpan<float>)[0, 180])
        {
            // Even firms show a round emblem and odd ones a diamond.
            sign.Part(0, 0, 0, face, side => side.Large(Skin.Glow, Hues.White).Plate(firm % 2 == 0 ? Outlines.Oval(0, 6.4f, 0.62f, 0.62f, 10) : Outlines.Of(0, 5.7f, 0.7f, 6.4f, 0, 7.1f, -0.7f, 6.4f), 0.2f, 0.23f)
                .Small(Skin.Glow, "FFE3A0").Text("Petrol", 0, 5, 0.22f, 0.3f).Text("Бензин", 0, 4.45f, 0.22f, 0.3f));
        }
    });

    /// <summary>A row of them, each door in its owner's colour.</summary>
    public static void Garages(Sketch s, Chance chance)
    {
        s.Large(Skin.Brick, "D8C8BC").Box(0, -0.6f, 0, 19.5f, 3.3f, 6).Solid().Large(Skin.RoofFlat, "9A948C").Box(0, 2.7f, 0.2f, 20, 0.15f, 6.8f).Large(Skin.Asphalt, Color.White).Patch(0, 5.5f, 19.5f, 5);
        // Six doors 3.2 apart, from -8 to 8, are centred on the wall and sit in its front at z =
        // 3. Each draws its own paint, so neighbours may match.
        for (var door = 0; door < 6; door++)
            s.Large(Skin.Container, chance.Pick(HarbourThings.Paints)).Box(door * 3.2f - 8, -0.3f, 3, 2.6f, 2.6f, 0.1f);
    }

    public static void Silos(Sketch s)
    {
        // The centres are 8.4 apart and the radius is 4.4, so neighbouring silos run into each
        // other a little. The coral band is 0.05 wider than the wall to stay visible.
        foreach (var at in Outlines.Oblong(0, 0, 8.4f, 8.4f))
            s.Large(Skin.Plaster, Hues.Cream).Turn(at.X, at.Y, 12, 4.4f, -1, 4.4f, 25, 0.6f, 27.5f).Solid().Large(Skin.Paint, Hues.Coral).Turn(at.X, at.Y, 12, 4.45f, 20, 4.45f, 22);
        s.Large(Skin.Corrugated, Hues.Teal).Box(0, 26.5f, 0, 13, 3, 4).Large(Skin.Metal, Hues.Iron).Rod(new(6, 27, 0), new(12, 0, 0), 0.5f).Large(Skin.Glow, "FF6A4A").Lump(0, 30, 0, 0.4f);
    }

    public static void Tank(Sketch s, Chance chance)
    {
        s.Large(Skin.Paint, Hues.White).Turn(0, 0, 16, 9, -1, 9, 9, 0, 10.5f).Solid().Large(Skin.Paint, chance.Pick(HarbourThings.Paints)).Turn(0, 0, 16, 9.06f, 6.5f, 9.06f, 8);
        // Five flights of 18 degrees and 1.8 in height climb a quarter of the way round to 9,
        // where the wall ends. Flight 2 goes from 36 to 54 degrees and from 3.6 to 5.4, so each
        // begins where the last one stopped.
        for (var flight = 0; flight < 5; flight++)
            s.Large(Skin.Metal, Hues.Iron).Rod(Pen.At(Outlines.Around(flight * 18) * 9.3f, flight * 1.8f), Pen.At(Outlines.Around(flight * 18 + 18) * 9.3f, flight * 1.8f + 1.8f), 0.25f);
    }

    public static void Floodlight(Sketch s)
    {
        s.Large(Skin.Metal, "9AA3A6").Post(0, 0, 0, 0.3f, 16, 0.14f).Solid().Box(0, 16, 0, 3, 0.3f, 1);
        // The glowing box fills the space right under the crossbar, and the light starts just
        // below it.
        s.Large(Skin.Glow, "FFE9C4").Box(0, 15.5f, 0, 2.8f, 0.5f, 0.8f).Light(LampKind.Flood, 0, 15.4f, 0);
    }

    public static void Tent(Sketch s)
    {
        // The outline is the tent's front view, drawn out along z with its feet in the ground. A
        // plain box serves as the barrier in place of the sloping cloth.
        s.Large(Skin.Plaster, "8C9068").Plate(Outlines.Of(-2.6f, -0.4f, 2.6f, -0.4f, 2.4f, 1.7f, 0, 3.1f, -2.4f, 1.7f), -3.6f, 3.6f).Barrier(0, 0, 0, 5, 2.4f, 7.2f);
        // Front and back are the same, so the doorway has no thickness; it lies 0.03 before the
        // cloth.
        s.Large(Skin.Paint, "33382A").Plate(Outlines.Of(-0.8f, 0, 0.8f, 0, 0, 2.2f), 3.63f, 3.63f);
    }

    public static void WatchTower(Sketch s)
    {
        // Sets the skin for the legs and braces in the loop, which choose none themselves.
        s.Large(Skin.Planks, "A89878");
        // A brace ends at (-z, x), a quarter turn from its own leg: from (1.2, 1.2) it climbs to
        // (-1.2, 1.2). That gives each side one brace.
        foreach (var leg in Outlines.Oblong(0, 0, 2.4f, 2.4f))
            s.Post(leg.X, -0.5f, leg.Y, 0.12f, 9.3f, sides: 4).Solid().Rod(new(leg.X, 0.5f, leg.Y), new(-leg.Y, 6, leg.X), 0.06f, 3);
        s.Large(Skin.Planks, "8C9870").Box(0, 6, 0, 3, 1.2f, 3).Large(Skin.Corrugated, "5E6B46").Turn(0, 0, 4, 0, 8.7f, 2.6f, 8.7f, 0, 9.9f);
        s.Large(Skin.Glow, "FFE9C4").Lump(0, 8.4f, 0, 0.22f).Light(LampKind.Street, 0, 8.2f, 0);
    }

    public static void DrillSquare(Sketch s)
    {
        // The closing Small must stay last, as the lines in the loop are drawn with its road
        // paint.
        s.Large(Skin.Asphalt, Color.White).Patch(0, 0, 24, 24).Small(Skin.RoadPaint, Color.White);
        // Seven lines, from z = -10 to 8, which keeps them clear of the flagpoles at 11.
        for (var line = -9; line <= 9; line += 3)
            s.Patch(line, -1, 0.12f, 18, 0.05f);
        for (var pole = -1; pole <= 1; pole++)
            s.Beside(pole * 3, 11, 0, flag => StreetThings.Flagpole(flag, Color.FromHex("8FA352")));
    }
}
