/*
 * Picks, by the feature of a house, what one of its sides gets: a fire escape and marked gates,
 * numbered loading bays, or columns of balconies near the stairs. Draw is the way in: it seeds one
 * Chance from the side's start and moves the sketch to a bay with side.Stand, and the helpers draw
 * there around x = 0, with y upwards and z out from the wall. Decorate and Loggias take the Chance
 * by ref, so that their draws carry on its sequence. A house with another feature gets nothing
 * here.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>What those who live and work in a house have fixed to it: fire escapes, loggias, lanterns, bills and paint.</summary>
internal static class WallThings
{
    private static readonly string[] Numbers = [.. Enumerable.Range(1, 20).Select(number => $"{number}")];

    public static void Draw(Sketch s, Building house, Frontage side)
    {
        var (look, chance) = (house.Look, new Chance(side.From, 67));
        switch (look.Feature)
        {
            case Feature.Factory:
                // The draws come last in the condition, so a side that fails the first tests takes
                // none. A draw added or moved here changes what the gates below get.
                if (look.UpperFloors > 1 && side.Bays > 3 && !look.HasShops && chance.Is(0.7f))
                    FireEscape(side.Stand(s, chance.Is(0.5f) ? 1.2f : side.Bays - 1.2f), look);
                foreach (var gate in side.Fronts.Where(front => front.Skin == Skin.Roller))
                    Decorate(side.Stand(s, gate.First + 0.5f), side.BayWidth, ref chance);
                break;
            case Feature.Warehouse:
                // Gates count on from the house's seed and wrap after 20: with seed 18, three
                // gates read 19, 20 and 1. The sum must not be negative, as it picks from an
                // array.
                foreach (var (number, gate) in side.Fronts.Where(front => front.Skin == Skin.Roller).Index())
                    LoadingBay(side.Stand(s, gate.First + 0.5f), side.BayWidth, Numbers[(house.Seed + number) % Numbers.Length], house.Seed + number);
                break;
            case Feature.Mural:
                foreach (var stair in Frontage.StairsOf(side.Bays))
                {
                    foreach (var bay in (ReadOnlySpan<int>)[stair - 2, stair + 2])
                    {
                        // A stair near the end of the side may have a bay on one hand only: for a
                        // stair at bay 1, bay -1 is left out and bay 3 gets its column.
                        if (bay >= 0 && bay < side.Bays)
                            Loggias(side.Stand(s, bay + 0.5f), look, side.BayWidth, HouseFeatures.PaintOfStairs(house), ref chance);
                    }
                }

                break;
        }
    }

    private static void FireEscape(Sketch s, BuildingLook look)
    {
        const float Half = 2.3f, Deep = 1.15f;
        for (var floor = 0; floor < look.UpperFloors; floor++)
        {
            var y = look.GroundFloorHeight + floor * look.FloorHeight + 0.4f;
            s.Small(Skin.Metal, Hues.Iron).Box(0, y - 0.1f, Deep / 2, Half * 2, 0.1f, Deep).Small(Skin.Fence, Color.White).Panel(new(Half, y, Deep), new(-Half, y, Deep), 1);
            s.Panel(new(Half, y, 0), new(Half, y, Deep), 1).Panel(new(-Half, y, 0), new(-Half, y, Deep), 1);
            // The top landing has no flight. Elsewhere the flight ends at y + FloorHeight, which
            // is the height of the next landing.
            if (floor == look.UpperFloors - 1)
                break;

            var (foot, head) = (new Vector3(-1.6f, y, 0.35f), new Vector3(1.6f, y + look.FloorHeight, 0.35f));
            var aside = Vector3.UnitZ * 0.65f;
            // The slope is drawn while the fence skin is still set; only then does Small change to
            // metal, for the cheeks and treads that follow.
            s.Panel(foot + aside, head + aside, 1, 2.4f).Small(Skin.Metal, Hues.Iron);
            foreach (var cheek in (ReadOnlySpan<Vector3>)[default, aside])
                s.Sheet(foot + cheek - Vector3.UnitY * 0.1f, head + cheek - Vector3.UnitY * 0.1f, head + cheek + Vector3.UnitY * 0.06f, foot + cheek + Vector3.UnitY * 0.06f);
            // Both ends are left out, since a landing lies there: with floors 3.2 high, steps is
            // 10 and nine treads are drawn.
            for (var (step, steps) = (1, (int)(look.FloorHeight / 0.3f)); step < steps; step++)
            {
                var (front, back) = (Vector3.Lerp(foot, head, (float)step / steps), Vector3.UnitX * 0.24f);
                s.Sheet(front, front + back, front + back + aside, front + aside);
            }
        }
    }

    /// <summary>No gate stays bare for long.</summary>
    private static void Decorate(Sketch s, float wide, ref Chance chance)
    {
        if (chance.Is(0.45f))
        {
            s.Small(Skin.Graffiti, Color.White).Picture(Posters.Tag(chance.Below(99)), 0, chance.Range(0.4f, 0.8f), 0.04f, wide * 0.8f, wide * 1.1f / Posters.TagAspect);
            return;
        }

        // Bills hang side by side from the left: three take x = -0.75, 0 and 0.75, and a draw of 0
        // adds none.
        for (var (left, x) = (chance.Below(4), -0.75f); left > 0; left--, x += 0.75f)
            s.Small(Skin.Bills, Color.White * 0.85f).Picture(Posters.Bill(chance.Below(99)), x, chance.Range(0.8f, 1.1f), 0.04f, Posters.BillAspect * 0.95f, 0.95f);
    }

    private static void LoadingBay(Sketch s, float wide, string number, int seed)
    {
        s.Small(Skin.Paint, Hues.White).Text(number, 0, 2.95f, 0.05f, 0.9f);
        foreach (var x in (ReadOnlySpan<float>)[-wide * 0.46f, wide * 0.46f])
        {
            // Bands of 0.35 alternate up to 1.4. The lowest starts at -0.8, so that the post still
            // meets ground that falls away.
            for (var band = 0; band < 4; band++)
                s.Small(Skin.Paint, band % 2 == 0 ? Hues.Amber : Hues.Iron).Relief(x - 0.2f, x + 0.2f, band == 0 ? -0.8f : band * 0.35f, band * 0.35f + 0.35f, 0.32f);
        }

        if (seed % 3 == 0)
            return;

        // An even seed puts the door on the positive side of the gate, an odd one on the other. At
        // 0.8 of a bay from the gate's middle it stands in the bay next to it.
        var (door, half) = (wide * (seed % 2 == 0 ? 0.8f : -0.8f), 0.5f);
        s.Small(Skin.Planks, Color.Lerp(Hues.Cloth(seed), Color.FromHex("6A7478"), 0.5f)).Relief(door - half, door + half, -0.3f, 2.1f, 0.06f)
            .Small(Skin.Glow, Hues.Bulb).Relief(door - 0.15f, door + 0.15f, 2.3f, 2.42f, 0.2f);
    }

    /// <summary>A column of balconies, on each whatever had no room inside.</summary>
    private static void Loggias(Sketch s, BuildingLook look, float wide, Color paint, ref Chance chance)
    {
        const float Deep = 1.1f;
        for (var floor = 0; floor < look.UpperFloors; floor++)
        {
            var y = look.GroundFloorHeight + floor * look.FloorHeight;
            s.Small(Skin.Corrugated, Color.Lerp(paint, Color.White, chance.Range(0.1f, 0.7f))).Relief(-wide / 2, wide / 2, y - 0.1f, y + 1, Deep);
            // A draw without a matching case leaves the balcony empty: 5 and 6 on any floor, 0 and
            // 1 once floor reaches 2. From floor 7 on the draw is out of 30, which makes each
            // thing rarer.
            switch (chance.Below(floor < 7 ? 7 : 30))
            {
                case 0 or 1 when floor < 2:
                    s.Small(Skin.Laundry, Color.White).Panel(new(wide * 0.45f, y + 0.2f, Deep + 0.3f), new(-wide * 0.45f, y + 0.2f, Deep + 0.3f), 0.9f, 3.6f, isHanging: true);
                    break;
                case 2:
                    s.Small(Skin.Paint, Hues.White).Drum(new(wide * 0.35f, y + 1.3f, Deep), new(wide * 0.35f + 0.03f, y + 1.33f, Deep + 0.06f), 0.36f, 7);
                    break;
                case 3:
                    // Starts just below the parapet's top at y + 1 and stands 0.12 further out, so
                    // that no gap shows between them.
                    s.Small(Skin.Leafage, Hues.Leaf).Relief(-wide * 0.4f, wide * 0.2f, y + 0.9f, y + 1.25f, Deep + 0.12f);
                    break;
                case 4:
                    ShopFronts.Awning(s, wide, y + look.FloorHeight - 0.25f, Hues.Cloth(chance.Below(7)));
                    break;
            }
        }
    }
}
