/*
 * Adds to a house what its district is known for: signs, roofs, terraces, stairs, murals. Draw
 * puts the sketch's foot at the middle of the first street side and hands the house to one method
 * by its Feature. In that frame X runs along the wall, positive Z points to the street and
 * negative Z into the house, and size holds width, height and depth. Random choices come from a
 * Chance seeded by the house, so a house looks the same each time it is drawn. Doorsteps draws the
 * same features into a blind sketch to collect obstacles, so what is solid follows from the
 * drawing.
 */
using System.Globalization;
using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>What the houses of each district are known for; see also <see cref="TownFeatures"/>.</summary>
internal static class HouseFeatures
{
    private static readonly string[] Hotels = ["Meringue", "Eclair", "Зефир", "Marzipan", "Пастила", "Vanilla", "Нуга", "Souffle"];
    private static readonly string[] Firms = ["Salt", "Лимоны", "Olives", "Канаты", "Coffee", "Сардины", "Soap", "Краски", "Мука", "Buttons"];
    /// <summary>
    /// The length of a word sets the height of its sign: five letters need 5.65 m above the ground
    /// floor, see NeonSign.
    /// </summary>
    private static readonly string[] Clubs = ["Kiln", "Джаз", "Loft", "Танцы", "Live", "Печь", "Moth", "Late", "Бар", "Soup"];

    private const float WidthOfSign = 7; // metres of wall that a club needs for one

    /// <summary>The ends of the long slabs have no windows worth keeping.</summary>
    public static bool HasMural(Building house, int wall) => house.Look.Feature == Feature.Mural && wall % 2 == 1;

    /// <summary>
    /// Follows from the seed alone, so the shafts and the windows in them match, as does anything
    /// else that asks.
    /// </summary>
    public static Color PaintOfStairs(Building house) => Color.Lerp(Hues.Cloth(house.Seed), Color.White, 0.15f);

    /// <summary>Whose sign is read along the wall.</summary>
    public static Color? NeonOf(Building house)
    {
        // Only the first street side counts, and a wall of exactly WidthOfSign is still too short.
        var (from, to) = house.FrontSide(0);
        return house.Look.HasShops && Vector2.Distance(from, to) > WidthOfSign ? Neon.At(from) : null;
    }

    /// <summary>In the middle of its front, with letters one below the other.</summary>
    public static bool HasNeonSign(Building house) => NeonOf(house) is not null
        || (house is { Look: { Feature: Feature.Factory, HasShops: false }, FrontCount: 2 } && IsClub(new Chance(house.Seed, 57).Below(7)) && Vector2.Distance(house.Outline[0], house.Outline[1]) > WidthOfSign);

    /// <summary>Metres to both sides of the middle of a wall that belong to a name, so that nothing else hangs there.</summary>
    public static float RoomForName(BuildingLook look, bool onRoof) => look.Feature switch
    {
        Feature.Warehouse => 7,
        Feature.Factory => onRoof ? 7.5f : 3,
        _ => 0,
    };

    public static void Draw(Sketch s, Building house)
    {
        var (from, to) = house.FrontSide(0);
        // HasNeonSign starts a Chance from the same seed and 57 to foretell what Factory will
        // draw. Change the numbers in both places or in neither.
        var (wide, deep, chance) = (Vector2.Distance(from, to), Vector2.Distance(to, house.Behind(1)), new Chance(house.Seed, 57));
        var size = new Vector3(wide, house.Height, deep);
        s.Stand(Pen.At((from + to) / 2, house.Ground), house.Doorway.Facing);
        if (NeonOf(house) is { } neon)
            NeonSign(s, house.Look, neon, chance.Pick(Clubs));
        else if (house.Look.Feature == Feature.Villa)
            s.Light(LampKind.Window, 0, 2.6f, 2);
        // A house with more than one street side keeps its sign or lamp but gets no feature, since
        // those are laid out around a single front.
        if (house.FrontCount > 2)
            return;

        switch (house.Look.Feature)
        {
            case Feature.Patches: Patches(s, house, size, chance); break;
            case Feature.Porch: Porch(s, house, size); break;
            case Feature.Cake: Cake(s, house.Look, size, chance); break;
            case Feature.Mural: Slab(s, house, size); break;
            case Feature.RoofGarden: RoofGarden(s, size, chance); break;
            case Feature.Tower: Tower(s, house.Look, size, chance); break;
            case Feature.Villa: Villa(s, house, size); break;
            case Feature.Warehouse: Warehouse(s, house.Look, size, chance); break;
            case Feature.Barracks: Barracks(s, house, size); break;
            case Feature.Factory: Factory(s, house.Look, size, chance); break;
        }
    }

    /// <summary>Sticks out over the pavement, to be read from both ends of the street.</summary>
    private static void NeonSign(Sketch s, BuildingLook look, Color color, string word)
    {
        // Letters count down from the top. "Loft" makes a board 4.6 tall with letters at 3.55,
        // 2.5, 1.45 and 0.4 above its foot, and the spare 0.25 of each step is the gap between
        // them.
        const float Letter = 0.8f, Step = 1.05f;
        var (low, tall) = (look.GroundFloorHeight + 0.2f, word.Length * Step + 0.4f);
        s.Large(Skin.Paint, "24202A").Box(0, low, 0.95f, 0.3f, tall, 1.3f).Large(Skin.Glow, color).Box(0, low, 1.64f, 0.12f, tall, 0.1f).Light(Neon.LampOf(color), 0, 4, 2.5f);
        foreach (var turn in (ReadOnlySpan<float>)[90, -90])
        {
            s.Part(0, low, 0.95f, turn, side =>
            {
                // Each letter is a text of its own, so it stands upright while the word runs
                // downwards.
                for (var i = 0; i < word.Length; i++)
                    side.Text(word[i..(i + 1)], 0, tall - (i + 1) * Step, 0.18f, Letter);
            });
        }
    }

    // Somebody always builds on.
    private static void Patches(Sketch s, Building house, Vector3 size, Chance chance)
    {
        if (house.Look.Roof != RoofKind.Flat || chance.Is(0.45f))
            return;

        s.Large(Skin.Corrugated, Color.Lerp(Hues.Cloth(chance.Below(7)), Color.White, 0.3f)).Box(size.X * 0.18f, size.Y, -size.Z * 0.6f, size.X * 0.5f, 2.3f, size.Z * 0.5f);
        s.Large(Skin.Canvas, Hues.Cloth(chance.Below(7))).Canopy(new(-size.X * 0.4f, size.Y + 2, -0.4f), new(-size.X * 0.4f, size.Y + 2.4f, -size.Z * 0.8f), new(size.X * 0.45f, size.Y + 2.4f, -size.Z * 0.8f), new(size.X * 0.45f, size.Y + 2, -0.4f));
        // The poles carry the low front edge of the awning, so their 2 m must equal its height
        // there.
        s.Large(Skin.Paint, Hues.Wood).Post(-size.X * 0.4f, size.Y, -0.4f, 0.05f, 2, sides: 3).Post(size.X * 0.45f, size.Y, -0.4f, 0.05f, 2, sides: 3);
    }

    private static void Porch(Sketch s, Building house, Vector3 size)
    {
        var x = DoorAt(house, size.X);
        s.Part(x, 2.5f, 0.6f, 90, roof => roof.Large(Skin.RoofTiles, house.Look.RoofTint).Roof(0, 0, 0, 1.3f, 0.7f, 2.5f));
        s.Large(Skin.Setts, Hues.Stone).Patch(x, 2.4f, 1.4f, 4.8f);
        // The parlour goes to the other side of the door. On a wall of 12 with the door at 4.5 it
        // is centred on -1.5. Walls above 11 move it by at least 5.5, more than the 3.45 that half
        // the room and half the porch roof take up.
        if (house.Seed % 5 < 3 && house.Look.UpperFloors == 0 && size.X > 11 && MathF.Abs(x) > 1.6f)
            Parlour(s, house.Look, x > 0 ? x - Math.Min(size.X / 2, 7) : x + Math.Min(size.X / 2, 7));
    }

    private static float DoorAt(Building house, float wide)
    {
        // The same rounding as in Frontage, which places the real door; if they differ, porch and
        // door part ways. Bay 0 lies at positive X: a wall of 12 with four bays has its centre at
        // 6 - 1.5 = 4.5, and that of bay 3 at -4.5.
        var bays = Math.Max((int)MathF.Round(wide / house.Look.BayWidth), 1);
        return wide / 2 - (house.DoorBay(bays) + 0.5f) * wide / bays;
    }

    /// <summary>A room that looks out under a gable of its own.</summary>
    private static void Parlour(Sketch s, BuildingLook look, float x)
    {
        const float Wide = 4.4f, Ahead = 1.4f;
        s.Large(look.Wall, Color.Lerp(look.Tint, Color.White, 0.25f)).Walls(Outlines.Oblong(x, Ahead / 2, Wide, Ahead), -0.3f, look.GroundFloorHeight + 0.4f, Wide).Barrier(x, -0.3f, Ahead / 2, Wide, look.GroundFloorHeight, Ahead);
        // The roof reaches 2.6 back into that of the house and 0.4 beyond the front of the room.
        s.Part(x, look.GroundFloorHeight, -0.4f, 90, roof => roof.Large(look.RoofSkin, look.RoofTint).Roof(0, 0, 0, 4.4f, 1.6f, Wide + 0.7f));
    }

    private static void Barracks(Sketch s, Building house, Vector3 size)
    {
        var (letter, paint) = GannetCamp.CompanyAt(house.Centre);
        // The digit runs from 1 to 9: seed 20 gives 3.
        var number = $"{letter}{house.Seed % 9 + 1}";
        s.Large(Skin.Paint, paint).Box(0, house.Look.GroundFloorHeight - 0.3f, -size.Z / 2, size.X + 0.16f, 0.5f, size.Z + 0.16f);
        // Each part stands in the middle of an end wall and is turned to look outwards, so both
        // ends are drawn by the same code. Slab and Warehouse do likewise.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            s.Part(side * size.X / 2, 0, -size.Z / 2, side * 90, end => end.Large(Skin.Paint, paint).Relief(-1.9f, 1.9f, size.Y - 2.2f, size.Y + 0.2f, 0.1f).Large(Skin.Paint, Hues.White).Text(number, 0, size.Y - 1.8f, 0.13f, 1.6f));
    }

    /// <summary>Layers of sponge and icing, and a cherry with the name.</summary>
    private static void Cake(Sketch s, BuildingLook look, Vector3 size, Chance chance)
    {
        var (x, z) = (size.X / 2 + 1.3f, size.Z / 2 + 1.3f);
        // A rectangle with its corners cut, 1.3 larger than the house on all sides. It is moved
        // back by half the depth because the sketch's foot is on the front wall, not in the
        // middle.
        var outline = Array.ConvertAll(Outlines.Of(-x + 1.2f, -z, x - 1.2f, -z, x, -z + 1.2f, x, z - 1.2f, x - 1.2f, z, -x + 1.2f, z, -x, z - 1.2f, -x, -z + 1.2f), at => at - new Vector2(0, size.Z / 2));
        for (var floor = 0; floor <= look.UpperFloors; floor++)
        {
            var y = look.GroundFloorHeight + floor * look.FloorHeight;
            // Accent and pale layers alternate, but the top one is always in the accent. With
            // three upper floors that gives accent, pale, accent, accent.
            s.Large(Skin.Paint, floor % 2 == 0 || floor == look.UpperFloors ? look.Accent : Color.Lerp(look.Accent, Color.White, 0.75f)).Slab(outline, y - 0.15f, 1.1f);
        }

        s.Large(Skin.Paint, Hues.White).Slab(Outlines.Oval(0, -size.Z / 2, size.X * 0.3f, size.Z * 0.36f, 10), size.Y, 3.4f).Large(Skin.Paint, "D8382F").Lump(0, size.Y + 4.5f, -size.Z / 2, 1.3f);
        // Letters grow with the house, 1.5 tall on a front of 18, and stop at 2 from 24 on. The
        // board is sized from the name, with 0.45 to spare at each end.
        var (name, tall) = (chance.Pick(Hotels), Math.Min(size.X / 12, 2));
        s.Large(Skin.Paint, look.Accent * 0.42f).Box(0, size.Y + 0.8f, 0.8f, Lettering.WidthOf(name) * tall + 0.9f, tall + 0.8f, 0.2f).Large(Skin.Glow, Hues.White).Text(name, 0, size.Y + 1.2f, 1, tall);
    }

    private static void Slab(Sketch s, Building house, Vector3 size)
    {
        // The murals come first, while the sketch still stands at the middle of the front; the
        // loop below moves its foot to each stair in turn.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            // The two ends get seed and seed + 2, so they don't ask for the same picture.
            s.Part(side * size.X / 2, 0, -size.Z / 2, side * 90, end =>
                Murals.Paint(end.Light(LampKind.Wash, 0, Math.Min(size.Y, 20), 3), size.Z, size.Y + 0.85f, house.Seed + (int)side + 1));
        }

        var front = new Frontage(house, 0);
        foreach (var stair in Frontage.StairsOf(front.Bays))
        {
            // The shaft starts at 3.2 to leave the door free, and ends 2 above the roof.
            front.Stand(s, stair + 0.5f).Large(Skin.Plaster, PaintOfStairs(house)).Box(0, 3.2f, 0, 3, size.Y - 1.2f, 0.9f).Box(0, 2.8f, 0.9f, 4.4f, 0.25f, 2);
            // Drawn from the foot that Stand has just set. The shaft at the back and the ridge
            // across the roof end at the same height as the one in front.
            s.Box(0, 0, -size.Z, 3, size.Y + 2, 0.9f).Box(0, size.Y, -size.Z / 2, 3, 2, size.Z);
            s.Large(Skin.Oriel, PaintOfStairs(house)).Walls(Outlines.Oblong(0, 0.3f, 1.3f, 0.4f), 4.2f, size.Y - 4.2f, 3, house.Look.UpperFloors).Large(Skin.Glow, Hues.Bulb).Box(0, 2.72f, 0.9f, 0.9f, 0.08f, 0.3f);
        }
    }

    private static void RoofGarden(Sketch s, Vector3 size, Chance chance)
    {
        if (chance.Is(0.4f))
            return;

        s.Large(Skin.Leafage, Hues.Leaf).Box(0, size.Y + 0.3f, -0.3f, size.X - 0.4f, 1.2f, 1.1f);
        // The gap is drawn anew after each tree. Trees keep 2.5 from the first end and 2 from the
        // other, so a front of 4.5 or less has none.
        for (var x = 2.5f - size.X / 2; x < size.X / 2 - 2; x += chance.Range(3, 6))
            s.Large(Skin.LimeCrown, Color.White).Tuft(x, size.Y + chance.Range(2.2f, 3.2f), -1.2f, chance.Range(3.4f, 5)).Tuft(x + 1, size.Y - 0.2f, 0.5f, 2.2f);
    }

    private static void Tower(Sketch s, BuildingLook look, Vector3 size, Chance chance)
    {
        var (middle, crown) = (-size.Z / 2, chance.Range(5, 13));
        s.Large(Skin.Paint, Color.Lerp(look.Tint, Color.White, 0.5f));
        // The piers begin at 20 and end 2 above the roof, which takes a tower well over 20 high
        // for granted.
        foreach (var corner in Outlines.Oblong(0, middle, size.X, size.Z))
            s.Box(corner.X, 20, corner.Y, 1.3f, size.Y - 18, 1.3f);
        // The crown is at least 5 high, so the division leaves one to three rows of windows and
        // never none.
        s.Large(Skin.GlassFins, look.Tint).Walls(Outlines.Oblong(0, middle, size.X * 0.66f, size.Z * 0.66f), size.Y, crown, 3, (int)(crown / 3.6f));
        s.Large(Skin.Glow, chance.Is(0.5f) ? "FFB454" : "CFE6F4").Box(0, size.Y + crown, middle, size.X * 0.68f, 0.5f, size.Z * 0.68f);
        // The hat decides both the kind of top and the height of the pyramid. Above 5 it tapers to
        // a needle, whose tip is 20 above the crown whatever the hat.
        var (hat, shade) = (chance.Range(1, 12), chance.Pick((string[])[Hues.Copper, "C9A45C", "7E8C98", "B4664A"]));
        if (hat > 5) // the others end in a helipad that nobody has landed on
            s.Large(Skin.Metal, shade).Turn(0, middle, 4, size.X * 0.48f, size.Y + crown + 0.5f, 0.3f, size.Y + crown + hat, 0.05f, size.Y + crown + 20);
        else
            s.Large(Skin.Paint, Hues.White).Slab(Outlines.Oval(0, middle, size.X * 0.3f, size.X * 0.3f, 8), size.Y + crown + 0.5f, 0.8f).Large(Skin.Metal, Hues.Iron).Post(size.X * 0.28f, size.Y + crown, middle, 0.2f, 9, 0.05f, 3);
    }

    /// <summary>A terrace all round, with a pergola towards the view.</summary>
    private static void Villa(Sketch s, Building house, Vector3 size)
    {
        var look = house.Look;
        // Slabs are counted down from the eaves. Only a flat roof gets one at floor 0; the last
        // lies on top of the ground floor and carries the railing below.
        for (var floor = look.Roof == RoofKind.Flat ? 0 : 1; floor <= look.UpperFloors; floor++)
            s.Large(Skin.Paint, Hues.White).Box(0, size.Y - floor * look.FloorHeight - 0.2f, 0.4f - size.Z / 2, size.X + 1.6f, 0.3f, size.Z + 2.4f);
        if (look.UpperFloors > 0)
            s.Large(Skin.Fence, Color.White).Panel(new(size.X / 2 + 0.7f, look.GroundFloorHeight + 0.1f, 1.5f), new(-size.X / 2 - 0.7f, look.GroundFloorHeight + 0.1f, 1.5f), 0.95f);
        // The pergola takes the half without the door; a door in the very middle leaves it at
        // positive X.
        Pergola(s, size.X / 2, DoorAt(house, size.X) > 0 ? -1 : 1);
    }

    /// <summary>Bougainvillea on beams that run from the wall to two posts, from a corner of the house to its middle.</summary>
    private static void Pergola(Sketch s, float half, int side)
    {
        const float Ahead = 2.8f, Height = 2.69f, BetweenBeams = 1.3f;
        // Rounding up keeps the last beam more than 1 from the middle. Half a front of 6 gives
        // four beams, at 6, 4.7, 3.4 and 2.1.
        var beams = (int)MathF.Ceiling((half - 1) / BetweenBeams);
        var wide = (beams - 1) * BetweenBeams;
        for (var beam = 0; beam < beams; beam++)
        {
            var x = side * (half - beam * BetweenBeams);
            s.Large(Skin.Planks, Hues.Wood).Box(x, Height + 0.16f, 1.5f, 0.12f, 0.18f, 3);
            s.Large(Skin.LimeCrown, Color.White).Tuft(x, Height + 0.35f, 2, 1.4f).Small(Skin.Blooms, "D0549A").Tuft(x, Height + 0.35f, 2, 1.46f);
        }

        // White is set here for the posts of the loop, so it has to stay the last skin chosen
        // before them.
        s.Large(Skin.Planks, Hues.Wood).Box(side * (half - wide / 2), Height, Ahead, wide + 0.4f, 0.16f, 0.14f).Large(Skin.Paint, Hues.White);
        foreach (var x in (ReadOnlySpan<float>)[side * half, side * (half - wide)])
        {
            // Each post starts 0.2 below the ground at its own spot and is as long as needed to
            // reach the beam. Where the ground lies at -1, it is 3.89 long.
            var ground = s.GroundAt(x, Ahead) - 0.2f;
            s.Post(x, ground, Ahead, 0.1f, Height - ground, sides: 4).Solid();
        }
    }

    private static void Warehouse(Sketch s, BuildingLook look, Vector3 size, Chance chance)
    {
        const float Proud = 0.22f; // before the piers of the wall
        // The band is the wall above the canopy at 4.6, at most 2.6 of it. The number has two
        // digits, 10 to 98.
        var (name, number, band) = (chance.Pick(Firms), (chance.Below(89) + 10).ToString(CultureInfo.InvariantCulture), Math.Min(size.Y - 4.6f, 2.6f));
        s.Large(Skin.Corrugated, Color.Lerp(look.Accent, Color.FromHex("8A9094"), 0.4f)).Box(0, 4.6f, 0.5f, size.X, 0.15f, 1);

        // What is written stands above the windows.
        var (paint, foot, tall, ahead) = (Hues.White, size.Y - 0.45f, 0.9f, 0.05f);
        // Above a height of 5.6 there is room for a painted band with the name; the letters take
        // three fifths of it, with a fifth left above and below. Lower houses show only the
        // number, small and white below the eaves.
        if (band > 1)
        {
            (paint, foot, tall, ahead) = (Hues.Navy, size.Y - band * 0.8f - 0.4f, band * 0.6f, Proud + 0.03f);
            s.Large(Skin.Paint, Hues.Cream).Box(0, size.Y - band - 0.4f, -size.Z / 2, size.X + Proud * 2, band, size.Z + Proud * 2);
            s.Large(Skin.Paint, paint).Text(name, 0, foot, ahead, tall);
        }

        // Uses the foot and size settled above, so the number lines up with the name where there
        // is one.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            s.Part(side * size.X / 2, 0, -size.Z / 2, side * 90, end => end.Large(Skin.Paint, paint).Text(number, 0, foot, ahead, tall));
    }

    /// <summary>
    /// Shared by HasNeonSign and Factory, so that the answer and the drawing agree on which uses
    /// are clubs.
    /// </summary>
    private static bool IsClub(int use) => use is 2 or 3;

    private static void Factory(Sketch s, BuildingLook look, Vector3 size, Chance chance)
    {
        // Must stay the first draw for a factory without shops, because HasNeonSign repeats it
        // with a fresh Chance. The sign in Draw also takes from chance, but only for houses with
        // shops. Numbers without a case, and those whose condition fails, leave the roof and wall
        // bare.
        switch (chance.Below(7))
        {
            case 0:
                var tall = chance.Range(9, 16);
                s.Large(Skin.Brick, look.Tint).Post(0, size.Y, -3, 1.1f, tall, 0.7f, 8);
                if (chance.Is(0.3f))
                    s.Spray(Smoke.Steam, new(0, size.Y + tall, -3), new(0.5f, 1, 0), 160);
                break;
            case 1:
                // Pairs of radius and height, from the bottom up: a tank 3 high under a pointed
                // lid, closed at both ends by a radius of 0. It rests on an iron stand of 2.
                s.Large(Skin.Planks, Hues.Wood).Turn(0, -3, 9, 0, size.Y + 2, 1.8f, size.Y + 2, 1.8f, size.Y + 5, 0, size.Y + 6.2f).Large(Skin.Metal, Hues.Iron).Post(0, size.Y, -3, 0.5f, 2, 1.2f, 4);
                break;
            case var use when IsClub(use) && !look.HasShops && size.X > WidthOfSign:
                // The colour is drawn before the word, as arguments are evaluated from left to
                // right.
                NeonSign(s, look, Neon.Any(ref chance), chance.Pick(Clubs));
                break;
            case 4 when size.Y > 9 && !look.HasShops:
                // The picture starts above the ground floor, keeps half a metre free at each end
                // of the wall, and is at most 9 by 14.
                s.Part(0, look.GroundFloorHeight, 0.22f, 0, wall => Murals.Paint(wall, Math.Min(size.X - 1, 9), Math.Min(size.Y - look.GroundFloorHeight - 0.6f, 14), chance.Below(99)));
                break;
        }
    }
}
