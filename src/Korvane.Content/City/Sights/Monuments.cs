/*
 * Draws the tall landmarks, a method for each, mostly by working down from the height passed in:
 * upper parts hang from the top at fixed distances, and the shaft or wall between takes up what is
 * left. That gives a landmark a least height, below which its parts would run into each other.
 * Dial and Portico are shared pieces drawn against a wall. Moving parts draw their shapes around
 * their own pivot, and the clock hands alone take their angle from the time through HandAt.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>The tall and the serious.</summary>
internal static class Monuments
{
    private const string Sandstone = "F0D8B0";

    /// <summary>Part of a day by which the whole city is late.</summary>
    private const float FourMinutes = 4f / (24 * 60);

    /// <summary>Clockwise from twelve, in radians, for a hand that goes round so many times a day.</summary>
    public static float HandAt(float timeOfDay, int turnsPerDay) => (timeOfDay - FourMinutes + 1) * turnsPerDay % 1 * MathF.Tau;

    public static void LateClock(Sketch s, float height)
    {
        // The dial's centre and the belfry hang from the top, and the shaft below fills the rest.
        // Its walls are dial - 9.5 high, so the tower needs more than 27.5 m.
        var (dial, belfry) = (height - 18, height - 12.5f);
        s.Large(Skin.Waves, Color.White).Patch(Outlines.Oval(0, 0, 16, 16), tile: 3.5f);
        s.Large(Skin.Arcade, Sandstone).Walls(Outlines.Oblong(0, 0, 11, 11), -0.2f, 5.4f, 3.7f, room: Trades.RoomOf("clocks")).Barrier(0, -1, 0, 11, 6, 11).Barrier(0, 0, 0, 8.4f, height - 5, 8.4f);
        s.Large(Skin.Arched, "E8B890").Walls(Outlines.Oblong(0, 0, 8, 8), 5, dial - 9.5f, 8 / 3f, 4).Large(Skin.Stone, Sandstone).Box(0, dial - 4.5f, 0, 9, 9, 9).Large(Skin.Plaster, Hues.White);
        // Draws in the white plaster set at the end of the chain above. The ledges cover the
        // joints: the second lies under the dial block, the third on its top at height - 13.5, and
        // the last ends at belfry + 5.4, where the roof starts.
        foreach (var (y, side) in (ReadOnlySpan<(float, float)>)[(5, 12), (dial - 5, 10), (belfry - 1, 10.4f), (belfry + 4.6f, 9.6f)])
            s.Box(0, y, 0, side, 0.8f, side);
        foreach (var corner in Outlines.Oblong(0, 0, 7.6f, 7.6f))
            s.Large(Skin.Stone, Sandstone).Box(corner.X, 5, corner.Y, 1.2f, belfry, 1.2f).Large(Skin.Metal, Hues.Copper).Post(corner.X, belfry + 5.4f, corner.Y, 0.7f, 2.4f, 0.02f, 4);
        s.Large(Skin.RoofTiles, "B85A40").Turn(0, 0, 4, 6, belfry + 5.4f, 0.1f, height + 1).Large(Skin.Metal, "D8B068").Ball(0, height + 1.2f, 0, 0.45f);
        // The origin is the point the bell hangs from, and its profile runs down to -3, so it
        // swings from the top and not about its middle.
        s.Moving(0, belfry + 4.2f, 0, Mover.Rock(Vector3.UnitZ, 14, 3), bell => bell.Large(Skin.Metal, "C89A50").Turn(0, 0, 10, 0, -2.8f, 1.6f, -3, 1, -2, 0.8f, -0.6f, 0, 0));
        for (var side = 0; side < 4; side++)
            s.Part(0, dial, 0, side * 90, face => Dial(face.Light(LampKind.Wash, 0, -6, 8), 4.55f, 3.3f));
        for (var i = 0; i < 16; i++)
        {
            // Sixteen places 22.5 degrees apart. Every fourth, at 0, 90, 180 and 270, stays empty
            // as a way in; lanterns stand halfway between those, and benches fill the other eight.
            var at = Outlines.Around(i * 22.5f) * 14;
            s.Beside(at.X, at.Y, 90 - i * 22.5f, (i % 4) switch { 2 => lamp => StreetThings.Lantern(lamp, new(3)), 0 => _ => { }, _ => Seaside.SolidBench });
        }
    }

    /// <summary>Shows the city's time, on a wall "z" metres ahead.</summary>
    public static void Dial(Sketch s, float z, float radius)
    {
        // The spacing between layers follows the radius but stops at 0.05 m: a radius of 1 gives
        // 0.025, and the clock tower's 3.3 gives 0.05.
        var gap = Math.Min(radius * 0.025f, 0.05f);
        s.Large(Skin.Paint, Hues.Navy).Plate(Outlines.Oval(0, 0, radius * 1.12f, radius * 1.12f, 24), z, z).Large(Skin.Glow, "B0A488").Plate(Outlines.Oval(0, 0, radius, radius, 24), z + gap, z + gap).Large(Skin.Paint, "2A2622");
        // The variable counts degrees, 30 to an hour. The marks at 0, 90, 180 and 270 begin
        // further in and so come out longer.
        for (var hour = 0; hour < 360; hour += 30)
            s.Rod(new(Outlines.Around(hour) * radius * (hour % 90 == 0 ? 0.7f : 0.8f), z + gap), new(Outlines.Around(hour) * radius * 0.94f, z + gap), radius * 0.03f);
        // Two turns a day make the hour hand and 24 the minute hand. Dividing the width by the
        // length makes the short hand the broader one.
        foreach (var (turns, length) in (ReadOnlySpan<(int, float)>)[(2, 0.55f), (24, 0.86f)])
        {
            // The angle is worked out anew from the time handed in. HandAt adds a whole day before
            // taking the remainder, as % keeps a minus sign and the first four minutes after
            // midnight would go negative. At time 0 the hour hand gets 1.9944 % 1 = 0.9944 of a
            // turn, which is 11:56.
            s.Moving(0, 0, z + gap * 4, (_, time) => (default, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, HandAt(time, turns))), hand => hand.Large(Skin.Paint, "2A2622")
                .Plate(Outlines.Of(0, -radius * 0.2f, radius * 0.045f / length, 0, 0, radius * length, -radius * 0.045f / length, 0), -gap, gap));
        }
    }

    public static void Pencil(Sketch s, float height)
    {
        const float Radius = 15, Rubber = 7, Ferrule = 14;
        // The pencil stands on its rubber with the point up. The sharpened end takes the top 34 m,
        // so the painted shaft from 14 m up needs a height of more than 48.
        var (shaft, outline) = (height - 34, Outlines.Oval(0, 0, Radius, Radius, 6));
        // The round obstacle is 28 m across, between the hexagon's 26 over the flats and 30 over
        // the corners. Add ends the chain, so it has to come last.
        s.Large(Skin.Waves, Color.White).Patch(Outlines.Oval(0, 0, 27, 27), tile: 5).Large(Skin.Showcase, "F4A0A8").Walls(outline, 0, Rubber, 5, room: Trades.RoomOf("bank")).Obstacles.Add(new(s.At(0, -1, 0), Vector2.UnitY, new(28, height, 28), IsRound: true));
        // The cast comes before the division, so both round down: a shaft of 42 m gives 42 / 4 =
        // 10.
        s.Large(Skin.Metal, "C8CED0").Walls(outline, Rubber, Ferrule - Rubber).Large(Skin.Ribbon, "FFC83A").Walls(outline, Ferrule, shaft - Ferrule, 5, (int)(shaft - Ferrule) / 4);
        foreach (var corner in outline)
            s.Large(Skin.Glow, "E8A828").Post(corner.X, Ferrule, corner.Y, 0.5f, shaft - Ferrule, sides: 4).Light(LampKind.Street, corner.X * 1.3f, 6, corner.Y * 1.3f);
        // Steps of 3.5 are exact in binary, so the loop does reach 14 and draws rings at 7, 10.5
        // and 14.
        for (var y = Rubber; y <= Ferrule; y += 3.5f)
            s.Large(Skin.Metal, "9AA3A6").Slab(Outlines.Oval(0, 0, Radius + 0.6f, Radius + 0.6f, 6), y - 0.3f, 0.6f);
        s.Large(Skin.Plaster, "F0D2A4").Turn(0, 0, 6, Radius, shaft, 4.2f, height - 9).Large(Skin.Metal, "34393E").Turn(0, 0, 6, 4.2f, height - 9, 0, height).Large(Skin.Glow, "FF6A4A").Lump(0, height, 0, 0.8f);
    }

    public static void Dome(Sketch s, float height)
    {
        const float Side = 44, Eaves = 16, Radius = 16;
        // Keeps 7 m above the dome's radius for the lantern and its cap. The drum rises from Eaves
        // to here, so the height must exceed 39.
        var drum = height - Radius - 7;
        s.Large(Skin.Stone, Sandstone).Box(0, -2, 0, Side + 1, 3, Side + 1).Large(Skin.Stately, "F4DCC0").Walls(Outlines.Oblong(0, 0, Side, Side), 1, Eaves - 1, 4, 3).Barrier(0, -1, 0, Side + 1, Eaves + 1, Side + 1);
        s.Large(Skin.Plaster, Hues.White).Box(0, Eaves, 0, Side + 1.6f, 1.2f, Side + 1.6f).Turn(0, 0, 24, Radius, drum - 1, Radius + 2.4f, drum - 0.8f, Radius + 2.4f, drum + 0.4f, Radius, drum + 0.6f);
        s.Large(Skin.Arched, "F4DCC0").Walls(Outlines.Oval(0, 0, Radius, Radius, 20), Eaves, drum - Eaves, 5);
        foreach (var column in Outlines.Oval(0, 0, Radius + 1.4f, Radius + 1.4f, 20))
            s.Large(Skin.Plaster, Hues.White).Post(column.X, Eaves, column.Y, 0.6f, drum - Eaves, 0.5f);
        // The shell is stretched by 1.08 and ends at drum + 17.28, or height - 5.72. The lantern
        // starts at height - 7, inside the shell, so no gap shows, and its cap begins where it
        // ends, at height - 2.5.
        s.Large(Skin.Metal, Hues.Copper).Ball(0, drum, 0, new Vector3(Radius, Radius * 1.08f, Radius), 12).Turn(0, 0, 8, 2.8f, height - 2.5f, 0, height + 1).Large(Skin.Glow, "D8C090").Post(0, height - 7, 0, 2, 4.5f, sides: 8);
        for (var side = 0; side < 4; side++)
            s.Part(0, 0, 0, side * 90, front => front.Part(0, 0, Side / 2, 0, portico => Portico(portico, 22, Eaves - 2, "Lyceum", "Лицей")));
    }

    /// <summary>Steps, columns and a gable before a wall.</summary>
    public static void Portico(Sketch s, float wide, float tall, string name, string russianName)
    {
        const float Deep = 4;
        s.Large(Skin.Stone, Hues.White).Box(0, -1, Deep / 2 + 0.6f, wide + 2, 1.04f, Deep + 1.2f).Light(LampKind.Lantern, 0, tall - 1, Deep + 2);
        for (var column = 0; column < 6; column++)
        {
            // Six columns have five gaps, centred on 0. With a width of 22 they stand from -10.2
            // to 10.2, 4.08 m apart.
            var x = (column - 2.5f) * (wide - 1.6f) / 5;
            s.Large(Skin.Plaster, Hues.White).Turn(x, Deep - 0.7f, 10, tall * 0.06f, 0, tall * 0.06f, 0.5f, tall * 0.045f, 0.6f, tall * 0.038f, tall - 0.6f, tall * 0.06f, tall).Solid();
        }

        // Still uses the white plaster of the columns. The barrier covers the beam from "tall"
        // upwards and leaves the space between the columns open.
        s.Plate(Outlines.Of(-wide / 2, tall, wide / 2, tall, wide / 2, tall + 1.6f, wide / 2 + 0.6f, tall + 1.7f, 0, tall + 1.7f + wide * 0.17f, -wide / 2 - 0.6f, tall + 1.7f, -wide / 2, tall + 1.6f), 0, Deep).Barrier(0, tall, Deep / 2, wide, 1.6f, Deep).Floor();
        s.Large(Skin.Glow, "8A6A30").Text(name, 0, tall + 0.35f, Deep + 0.04f, 0.95f).Text(russianName, 0, tall + 1.85f, Deep + 0.04f, 0.6f);
    }

    public static void Sisters(Sketch s, float height)
    {
        s.Large(Skin.Loft, "F0B8A0").Walls(Outlines.Oblong(0, -11, 40, 13), -0.5f, 11, 4, 2).Barrier(0, -1, -11, 40, 12, 13).Large(Skin.Corrugated, "8A8480").Roof(0, 10.5f, -11, 41, 4, 14);
        s.Large(Skin.Paint, "24202A").Box(0, 8.2f, 2, 15, 3.4f, 0.3f).Large(Skin.Glow, "4FE0D0").Text("Две сестры", 0, 8.6f, 2.2f, 0.8f)
            .Large(Skin.Glow, "FF5FA2").Text("Two Sisters", 0, 10, 2.2f, 1.2f).Light(LampKind.PinkNeon, 0, 4, 2).Large(Skin.Setts, "B07860").Patch(0, 8, 44, 26);
        foreach (var (x, tall, scarf) in (ReadOnlySpan<(float, float, string)>)[(-9, height, "E85CA8"), (9, height - 4, "4FC0B4")])
        {
            s.Large(Skin.Brick, "F0B8A0").Box(x, -1, 0, 8, 8, 8).Solid().Turn(x, 0, 14, 3.5f, 7, 2.2f, tall - 2, 2.7f, tall - 1.4f, 2.6f, tall, 1.8f, tall).Large(Skin.Plaster, Hues.Stone).Box(x, 7, 0, 8.8f, 0.6f, 8.8f);
            // The scarf must lie outside the tapering brick, which gets thicker at this level as
            // the chimney gets shorter. At 49 m the brick is about 2.53 wide in radius at the
            // scarf's lower edge, just under 2.55.
            s.Large(Skin.Glow, scarf).Turn(x, 0, 14, 2.55f, tall - 12, 2.5f, tall - 9).Large(Skin.Cloth, scarf).Cloth(new(x + 2.4f, tall - 9, 0), new(x + 2.4f, tall - 12, 0), new(9, -3, 1), 0.2f, 8);
            s.Light(x < 0 ? LampKind.PinkNeon : LampKind.GreenNeon, x, 20, 6).Beside(x * 0.6f, 17, 0, lamp => StreetThings.Lantern(lamp, new(1)));
            s.Spray(Smoke.Steam, new(x, tall, 0), new(0.5f, 1, 0), 900).Beside(x * 1.6f, 12, 0, stall => Stalls.Draw(stall, (int)tall));
        }
    }

    public static void Observatory(Sketch s, float height)
    {
        const float Radius = 8;
        var wall = height - Radius - 1;
        // The barrier is a square in a round wall: its corners are 9.19 m from the middle, just
        // within the foot's radius of 9.2.
        s.Large(Skin.Court, Color.White).Patch(Outlines.Oval(0, 0, 24, 24), tile: 6).Large(Skin.Stone, Hues.Stone).Turn(0, 0, 16, Radius + 1.2f, -4, Radius + 1, 1, Radius, 1.2f).Solid().Barrier(0, 0, 0, 13, wall, 13);
        s.Large(Skin.Arched, Hues.White).Walls(Outlines.Oval(0, 0, Radius, Radius, 14), 1, wall - 1, 4, 2).Large(Skin.Paint, Hues.Navy).Turn(0, 0, 16, Radius, wall - 0.4f, Radius + 0.6f, wall, Radius, wall + 0.5f);
        s.Moving(0, wall, 0, Mover.Spin(Vector3.UnitY, 300), dome =>
        {
            // The dark shape is nearly as big as the shell but shifted 0.5 m up and ahead. It
            // reaches 8.2 there against the shell's 7.8 and shows as a slit, while its back stays
            // hidden inside.
            dome.Large(Skin.Metal, "E4E8EA").Ball(0, 0, 0, new Vector3(Radius - 0.2f), 12).Large(Skin.Paint, "1C2436").Ball(0, 0.5f, 0.5f, new Vector3(2.6f, Radius - 0.3f, Radius - 0.3f), 10);
            dome.Large(Skin.Metal, "D8B068").Drum(new(0, 2, 2), new(0, 8, 9), 0.9f);
        });
        // Goes from 20 to 160 degrees, so the other half of the court stays free. The remainder by
        // 60 gives telescopes at 20, 80 and 140, benches at 40, 100 and 160, and lanterns at 60
        // and 120.
        for (var degrees = 20; degrees < 180; degrees += 20)
        {
            var at = Outlines.Around(degrees) * 21;
            s.Beside(at.X, at.Y, 90 - degrees, degrees % 60 == 20 ? HarbourThings.Telescope : degrees % 60 == 40 ? Seaside.SolidBench : lamp => StreetThings.Lantern(lamp, new(3)));
        }
    }

    public static void Radar(Sketch s, float height)
    {
        const float Radius = 9;
        s.Large(Skin.Gravel, Color.White).Patch(Outlines.Oval(0, 0, 19, 19)).Large(Skin.Ribbon, "C8C3A8").Walls(Outlines.Oval(0, 0, 7.5f, 7.5f, 10), -1, 8, 4, 2).Large(Skin.Paint, "5E6B46").Turn(0, 0, 10, 7.5f, 6.6f, 8.6f, 7, 5, 8);
        s.Obstacles.Add(new(s.At(0, -1, 0), Vector2.UnitY, new(15, height, 15), IsRound: true));
        // The ball's top is at the full height and its bottom 18 m lower. Above a height of 26 the
        // bottom would leave the roof, which ends at 8 m, and the ball would hang free.
        s.Large(Skin.Tiles, Color.White).Ball(0, height - Radius, 0, new Vector3(Radius), 10).Large(Skin.Glow, "FF6A4A").Lump(0, height + 0.2f, 0, 0.4f).Light(LampKind.Flood, 0, 10, 11);
        s.Large(Skin.Metal, "8A9094").Post(13, -1, 4, 0.5f, 9, 0.25f).Solid();
        // The pivot is the top of the mast, which starts at -1 and is 9 m long; move or stretch
        // one and the other must follow.
        s.Moving(13, 8, 4, Mover.Spin(Vector3.UnitY, 5), dish => dish.Large(Skin.Paint, Hues.Coral).Plate(Outlines.Oval(0, 1, 3, 1, 10), -0.1f, 0.1f).Rod(new(0, 0.2f, 0), new(0, 1, 1.6f), 0.08f));
    }
}
