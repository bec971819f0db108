/*
 * Adds to street sides what marks a district, such as oriels, net lofts, banners or billboards,
 * and places the lamps of the ground floors. Draw goes through the street sides of one house:
 * lamps first, then the feature named by the house's look, and last what belongs to a corner.
 * DrawAdverts is a separate pass over the whole list, since it compares a house with its
 * neighbours. Sizes are measured from where the sketch stands, so it has to be placed, by the
 * caller or the method itself, before a feature is drawn.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>What tells the inner districts from the end of the street, and the lights of their ground floors.</summary>
internal static class TownFeatures
{
    private static readonly (string English, string Russian)[] Works =
        [("Brick & Tile", "Кирпич"), ("Soap Works", "Мыловарня"), ("Button Mill", "Пуговицы"), ("Printers", "Типография"), ("Cannery", "Консервы"), ("Lemonade", "Лимонад")];

    public static void Draw(Sketch s, Building house)
    {
        var (look, chance) = (house.Look, new Chance(house.Seed, 59));
        foreach (var side in Frontage.OnStreets(house))
        {
            Lights(s, house, side);
            // Lights has moved the sketch from front to front, so it is set back to the middle of
            // the side, which the features take as x 0.
            side.Stand(s, side.Bays / 2f);
            switch (look.Feature)
            {
                case Feature.NetLoft when side.Length > 7: NetLoft(s, house, chance); break;
                case Feature.Oriels when side.Bays > 2: Oriels(s, house, side); break;
                case Feature.Offices when side.Bays > 3: Offices(s, house, side, chance); break;
                case Feature.Campus when side.Bays > 3: Banners(s, house, side, chance); break;
                case Feature.RoofGarden when side.Length > 12: Downtown(s, house, side.Length, chance); break;
                case Feature.Factory when side.Length > 14 && look.Roof == RoofKind.Flat && chance.Is(0.35f): RoofLetters(s, house, chance); break;
            }

            // Moves the generator on, whatever the feature drew, so the next side does not begin
            // with the same choices.
            chance.Next();
        }

        // Three front corners mean two street sides meeting at Outline[1]. The terms on floors and
        // balconies repeat those in Oriels, so a house that fails them there gets no turret
        // either.
        if (house.FrontCount == 3 && look.UpperFloors > 2 && !look.HasBalconies && look.Feature == Feature.Oriels)
            Turret(s, house);
        else if (house.FrontCount == 3 && look.Feature == Feature.RoofGarden && chance.Is(0.2f))
            TurningSign(s, house, chance);
    }

    /// <summary>Where a house looks over its neighbour, somebody has rented the wall.</summary>
    public static void DrawAdverts(Sketch s, IReadOnlyList<Building> houses)
    {
        foreach (var house in houses.Where(house => house.Look.IsAttached && house.Seed % 4 != 0))
        {
            // The walls that lead from the street front to the back, at both ends: 1 and 3 for a
            // house with four corners, two of them in front. The first starts at a street corner
            // and the second ends at one, and there the neighbour is sought.
            foreach (var wall in (ReadOnlySpan<int>)[house.FrontCount - 1, house.Outline.Length - 1])
            {
                var (from, to) = (house.Outline[wall], house.Outline[(wall + 1) % house.Outline.Length]);
                var corner = wall == house.FrontCount - 1 ? from : to;
                // The limit is squared: corners less than half a metre apart count as touching.
                if (houses.FirstOrDefault(other => other != house && Array.Exists(other.Outline, point => Vector2.DistanceSquared(point, corner) < 0.25f)) is not { } neighbour)
                    continue;

                // What shows above the neighbour, less a margin for its roof. A house with its top
                // at 14 beside a flat roof at 8 has 4.6 metres free. A higher neighbour makes this
                // negative, and the test for 2.2 below drops the wall.
                var (free, length) = (house.Top - neighbour.Top - (neighbour.Look.Roof == RoofKind.Flat ? 1.4f : 2.6f), Vector2.Distance(from, to));
                var tall = Math.Min(Math.Min(free, 5.5f), (length - 2) / Posters.BoardAspect);
                if (tall < 2.2f)
                    continue;

                var x = tall * Posters.BoardAspect / 2 + 1;
                // The seed is divided by 4 because its remainder has already served to choose the
                // houses. Mirroring x for one of the walls keeps both boards equally far from the
                // street corner.
                s.AtWall(from, to, house.Top - tall - 0.3f).Large(Skin.Billboards, Color.Lerp(house.Look.Tint, Color.White, 0.5f) * 0.9f)
                    .Picture(Posters.Board(house.Seed / 4 + wall), corner == to ? x : length - x, 0, 0.12f, tall * Posters.BoardAspect, tall);
            }
        }
    }

    private static void Lights(Sketch s, Building house, Frontage side)
    {
        foreach (var front in side.Fronts)
        {
            var middle = front.First + front.Bays / 2f;
            // The first match wins, so a front gets one lamp at most: neon before plain shop
            // light, then the door of a house without a place, then a single roller door. Without
            // the warehouse feature, that last one is lit at bays 1, 5, 9 and so on.
            if (front.Shop is not null && Neon.At(side.At(middle)) is { } neon)
                side.Stand(s, middle).Light(Neon.LampOf(neon), 0, 3.6f, 2.2f);
            else if (front.Shop is not null)
                side.Stand(s, middle).Light(LampKind.Shop, 0, 3.2f, 1.8f);
            else if (front.Door >= 0 && house.Place is null)
                side.Stand(s, front.Door + 0.5f).Light(LampKind.Window, 0, 2.6f, 1.4f);
            else if (front is { Skin: Skin.Roller, Bays: 1 } && (house.Look.Feature == Feature.Warehouse || front.First % 4 == 1))
                side.Stand(s, middle).Light(LampKind.Shop, 0, 4.2f, 2).Large(Skin.Glow, Hues.Bulb).Relief(-0.3f, 0.3f, house.Look.GroundFloorHeight * 0.85f, house.Look.GroundFloorHeight * 0.85f + 0.16f, 0.45f);
        }
    }

    /// <summary>A gable of planks with a hoist, from which the nets hang to dry.</summary>
    private static void NetLoft(Sketch s, Building house, Chance chance)
    {
        var (top, paint) = (house.Height, Color.Lerp(Hues.Cloth(chance.Below(5)), Color.White, 0.45f));
        s.Large(Skin.Planks, paint).Plate(Outlines.Of(-1.7f, top - 0.4f, 1.7f, top - 0.4f, 1.7f, top + 1.6f, 0, top + 2.9f, -1.7f, top + 1.6f), -4.5f, 0.45f);
        foreach (var x in (ReadOnlySpan<float>)[-2, 2])
            s.Large(house.Look.RoofSkin, house.Look.RoofTint).Sheet(new(x, top + 1.45f, 0.8f), new(0, top + 3, 0.8f), new(0, top + 3, -4.5f), new(x, top + 1.45f, -4.5f));
        s.Large(Skin.Planks, "6A5040").Relief(-0.55f, 0.55f, top - 0.1f, top + 1.6f, 0.5f).Box(0, top + 1.9f, 0.9f, 0.18f, 0.2f, 1.6f);
        // The net reaches down to 4.2 below the top but stays 0.4 above the ground floor. At a
        // height of 9 over a ground floor of 3.5 it begins at 4.8. On lower houses the gable
        // stands without a net.
        var low = Math.Max(house.Look.GroundFloorHeight + 0.4f, top - 4.2f);
        if (top - low < 2)
            return;

        s.Small(Skin.Paint, Hues.Cream).Rod(new(0, top + 1.9f, 1.5f), new(0, top - 0.6f, 1.3f), 0.02f, 3).Small(Skin.Planks, Hues.Wood).Rod(new(-2.4f, top - 0.6f, 1.3f), new(2.4f, top - 0.6f, 1.3f), 0.05f);
        s.Small(Skin.Nets, chance.Pick((string[])["F0E0C0", "8FD0C0", "F0A080"])).Panel(new(2.3f, low, 1.3f), new(-2.3f, low, 1.3f), top - 0.6f - low, 4.6f, isHanging: true);
    }

    private static void Oriels(Sketch s, Building house, Frontage side)
    {
        var look = house.Look;
        if (look.HasBalconies || look.UpperFloors < 3)
            return;

        // The topmost floor is left out: four upper floors give an oriel of three.
        var (half, floors) = (side.BayWidth / 2, look.UpperFloors - 1);
        var outline = Outlines.Of(half + 0.45f, -0.1f, half - 0.35f, 1, 0.35f - half, 1, -half - 0.45f, -0.1f);
        // Sides of 3 or 4 bays get one oriel, at bay 1 or 2. From 5 on there are two, in the
        // second bay from both ends: with 8 bays the step is 5 and they stand at 1 and 6.
        for (var bay = side.Bays > 4 ? 1 : side.Bays / 2; bay < side.Bays - 1; bay += Math.Max(side.Bays - 3, 2))
        {
            side.Stand(s, bay + 0.5f).Large(Skin.Oriel, Color.Lerp(look.Tint, Color.White, 0.35f)).Walls(outline, look.GroundFloorHeight + 0.3f, floors * look.FloorHeight - 0.3f, 1.3f, floors);
            s.Large(Skin.Plaster, Color.Lerp(look.Tint, Color.White, 0.5f)).Slab(outline, look.GroundFloorHeight + 0.1f, 0.2f);
            s.Large(Skin.Metal, Hues.Copper).Slab(Array.ConvertAll(outline, at => at * 1.1f), look.GroundFloorHeight + floors * look.FloorHeight, 0.3f);
        }
    }

    private static void Turret(Sketch s, Building house)
    {
        const float Radius = 2.1f;
        var (look, top) = (house.Look, house.Height + 1.2f);
        var outward = Vector2.Normalize(house.Outline[1] - house.Behind(1));
        // The centre lies 1.1 metres behind the corner, so with a radius of 2.1 the turret juts
        // out by about one.
        s.Stand(Pen.At(house.Outline[1] - outward * 1.1f, house.Ground), outward);
        s.Large(Skin.Oriel, Color.Lerp(look.Tint, Color.White, 0.35f)).Walls(Outlines.Oval(0, 0, Radius, Radius, 8), look.GroundFloorHeight + 0.9f, top - look.GroundFloorHeight - 0.9f, 1.6f, look.UpperFloors);
        s.Large(Skin.Plaster, Color.Lerp(look.Tint, Color.White, 0.5f)).Turn(0, 0, 8, 0.9f, look.GroundFloorHeight - 0.2f, Radius * 1.1f, look.GroundFloorHeight + 0.9f);
        s.Large(Skin.Metal, Hues.Copper).Turn(0, 0, 8, 0, top, Radius * 1.25f, top, Radius * 0.95f, top + 1.7f, 0.35f, top + 3, 0, top + 6);
    }

    /// <summary>Hangs at a corner and shows each street three things in turn.</summary>
    private static void TurningSign(Sketch s, Building house, Chance chance)
    {
        const float Wide = 2.2f, Tall = Wide / Posters.BillAspect;
        var (y, bill) = (house.Look.GroundFloorHeight + 1.4f, chance.Below(99));
        s.Stand(Pen.At(house.Outline[1], house.Ground), Vector2.Normalize(house.Outline[1] - house.Behind(1)));
        s.Large(Skin.Metal, Hues.Iron).Box(0, y - 0.2f, 0.7f, 0.25f, 0.2f, 2).Box(0, y + Tall, 0.7f, 0.25f, 0.2f, 2).Moving(0, y, 1.5f, Mover.Spin(Vector3.UnitY, 14), drum =>
        {
            // In a triangle with sides of one, 0.577 is the distance from the centre to a corner
            // and 0.289 that to the middle of a side. The three bills thus lie on the faces of the
            // prism and meet at its edges.
            drum.Large(Skin.Metal, Hues.Iron).Turn(0, 0, 3, 0, 0, Wide * 0.577f, 0);
            for (var side = 0; side < 3; side++)
                drum.Part(0, 0, 0, side * 120, face => face.Large(Skin.Bills, Color.White).Picture(Posters.Bill(bill + side), 0, 0, Wide * 0.289f, Wide, Tall));
        });
    }

    /// <summary>Pilasters and a gable, lit from below at night; the others are dressed by whoever works there.</summary>
    private static void Offices(Sketch s, Building house, Frontage side, Chance chance)
    {
        var (look, stone) = (house.Look, Color.Lerp(house.Look.Tint, Color.White, 0.6f));
        if (chance.Is(0.45f))
        {
            DressOffices(s, house, side);
            return;
        }

        // The number must be odd or even like the side's own, since the sketch stands in the
        // middle and the columns are to fall on the borders of bays: 4 bays give 2, 5 give 3, 6
        // and 8 give 4.
        var bays = side.Bays % 2 == 0 ? Math.Min(side.Bays - 2, 4) : 3;
        var (half, low, top) = (bays * side.BayWidth / 2, look.GroundFloorHeight + 0.15f, house.Height - 0.4f);
        s.Large(Skin.Plaster, stone).Relief(-half - 0.6f, half + 0.6f, low, low + 0.5f, 0.75f).Light(LampKind.Wash, 0, top, 2.5f);
        for (var column = 0; column <= bays; column++)
            s.Post(column * side.BayWidth - half, low + 0.5f, 0.25f, 0.42f, top - low - 0.5f, 0.35f, 7);
        s.Plate(Outlines.Of(-half - 0.6f, top, half + 0.6f, top, half + 0.9f, top + 1.1f, 0, top + 1.3f + half * 0.36f, -half - 0.9f, top + 1.1f), -0.3f, 0.85f);
        s.Large(Skin.Metal, Hues.Copper).Plate(Outlines.Of(-half + 0.6f, top + 1.1f, half - 0.6f, top + 1.1f, 0, top + 0.85f + half * 0.36f), 0.9f, 0.9f);
    }

    private static void DressOffices(Sketch s, Building house, Frontage side)
    {
        // The remainder by 4 picks the kind of dressing below and the quotient its colour, so one
        // does not settle the other.
        var (floor, paint) = (house.Look.GroundFloorHeight, Hues.Cloth(house.Seed / 4));
        for (var bay = 0; bay < side.Bays; bay++)
        {
            switch (house.Seed % 4)
            {
                case 0 when bay % 3 == 1:
                    Flag(side.Stand(s, bay), floor + 4.4f, paint);
                    break;
                case 1:
                    side.Stand(s, bay + 0.5f).Large(Skin.Canvas, bay % 2 == 0 ? paint : Color.FromHex(Hues.Cream)).Sheet(new(-1, floor + 3.5f, 0.05f), new(1, floor + 3.5f, 0.05f), new(1, floor + 2.3f, 0.75f), new(-1, floor + 2.3f, 0.75f))
                        .Sheet(new(-1, floor + 2.3f, 0.75f), new(1, floor + 2.3f, 0.75f), new(1, floor + 2.05f, 0.75f), new(-1, floor + 2.05f, 0.75f));
                    break;
                case 2 when bay % 2 == 1:
                    side.Stand(s, bay + 0.5f).Large(Skin.Plaster, Hues.White).Relief(-1.2f, 1.2f, floor + 0.1f, floor + 0.3f, 1).Large(Skin.Fence, Color.White).Panel(new(1.2f, floor + 0.3f, 1), new(-1.2f, floor + 0.3f, 1), 0.9f);
                    s.Large(Skin.LimeCrown, Color.White).Tuft(-0.7f, floor + 0.9f, 0.8f, 0.9f).Tuft(0.7f, floor + 0.9f, 0.8f, 0.9f).Small(Skin.Blooms, Hues.Flower(house.Seed / 4)).Tuft(-0.7f, floor + 0.9f, 0.8f, 0.96f).Tuft(0.7f, floor + 0.9f, 0.8f, 0.96f);
                    break;
                case 3 when bay > 0: // above what turns and swings there
                    side.Stand(s, bay).Large(Skin.Plaster, paint).Plate(Outlines.Oval(0, floor + 3.7f, 0.72f, 0.72f, 12), 0, 0.16f).Large(Skin.Plaster, Hues.Cream).Plate(Outlines.Oval(0, floor + 3.7f, 0.58f, 0.58f, 12), 0.18f, 0.18f);
                    Motifs.Orange.Paint(s, Motifs.Orange.ColorOf(0), new(0, floor + 3.25f, 0.2f), 0.9f);
                    break;
            }
        }
    }

    private static void Flag(Sketch s, float y, Color color)
    {
        s.Large(Skin.Metal, Hues.Iron).Rod(new(0, y, 0), new(0, y, 1.5f), 0.035f, 3);
        // Hung at 4.4 above the ground floor and 3.4 long, the cloth ends a metre above the shops.
        s.Large(Skin.Cloth, color).Cloth(new(0, y, 0.4f), new(0, y, 1.4f), new(0, -3.4f, 0), 0.15f, 4);
    }

    /// <summary>Something is always on.</summary>
    private static void Banners(Sketch s, Building house, Frontage side, Chance chance)
    {
        const float Tall = 2.6f, Wide = Tall * Posters.BillAspect;
        if (chance.Is(0.45f))
            return;

        var (bill, y) = (chance.Pick((int[])[1, 6, 6, 8, 9, 10, 10, 11]), house.Look.GroundFloorHeight + 1.9f);
        foreach (var bay in (ReadOnlySpan<int>)[1, side.Bays - 1])
        {
            side.Stand(s, bay).Large(Skin.Metal, Hues.Iron).Rod(new(0, y + Tall, 0), new(0, y + Tall, Wide + 0.4f), 0.04f, 3);
            // The same bill on two faces set back to back, each 0.01 off the middle, so it reads
            // from both directions.
            foreach (var turn in (ReadOnlySpan<float>)[90, -90])
                s.Part(0, y, Wide / 2 + 0.3f, turn, face => face.Large(Skin.Bills, Color.White).Picture(Posters.Bill(bill), 0, 0, 0.01f, Wide, Tall));
        }
    }

    /// <summary>Bands of light, and a billboard above the shops.</summary>
    private static void Downtown(Sketch s, Building house, float wide, Chance chance)
    {
        var (look, neon) = (house.Look, Neon.At(house.Doorway.Middle));
        // The chance is drawn only where there is no neon, so the two cases go on with different
        // draws.
        s.Large(Skin.Glow, neon ?? Color.FromHex(chance.Is(0.6f) ? "D8B078" : "A8C0D0")).Relief(-wide / 2, wide / 2, house.Height - 0.6f, house.Height - 0.4f, 0.4f);
        if (look.Wall == Skin.Stately)
        {
            s.Light(LampKind.Wash, 0, house.Height, 2.5f);
            return;
        }

        if (!chance.Is(neon is null ? 0.45f : 0.85f))
            return;

        // Half the frame's width is tall as well. The limit of 0.36 of the side keeps the range
        // for x positive: a side of 12 metres allows at most 4.32 and leaves 0.68 to shift.
        var (tall, y) = (Math.Min(chance.Range(4.2f, 6.5f), wide * 0.36f), look.GroundFloorHeight + look.FloorHeight * (0.9f + chance.Below(2) * 0.4f));
        var x = chance.Range(-1, 1) * (wide / 2 - tall - 1);
        s.Large(Skin.Metal, "24282E").Relief(x - tall - 0.2f, x + tall + 0.2f, y - 0.2f, y + tall + 0.2f, 0.6f);
        s.Large(Skin.Billboards, Color.White).Picture(Posters.Board(chance.Below(99)), x, y, 0.68f, tall * Posters.BoardAspect, tall);
    }

    /// <summary>The firm is gone; the club below keeps its name burning.</summary>
    private static void RoofLetters(Sketch s, Building house, Chance chance)
    {
        var (english, russian) = chance.Pick(Works);
        var name = chance.Is(0.5f) ? english : russian;
        // Keeps the name within 13 metres, on sides longer than 14: one that is 10 times as wide
        // as tall gets a height of 1.3. Short names stop at 1.7.
        var (tall, y) = (Math.Min(13 / Lettering.WidthOf(name), 1.7f), house.Height + 1.1f);
        var half = Lettering.WidthOf(name) * tall / 2;
        s.Large(Skin.Metal, "2A2630").Box(0, y - 0.4f, -0.1f, half * 2 + 0.8f, tall + 0.8f, 0.25f).Large(Skin.Glow, Neon.Any(ref chance)).Text(name, 0, y, 0.1f, tall);
    }
}
