/*
 * Adds small moving, blinking, spraying or lying things to props outside the built-up street.
 * Fixtures.Draw comes here with the kinds it does not handle itself, and passes a chance made from
 * the prop's place. Draw picks by kind, moves the sketch to the right spot on the prop, and leaves
 * the drawing to a method below or to the street, house and shop fixtures. Still parts go straight
 * into the sketch, while moving ones go through Moving, whose lambda draws around the point given
 * to it.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>What moves on the things of gardens, farms, yards and the camp, and what lies under the pines.</summary>
internal static class CountryFixtures
{
    /// <summary>The sketch stands at the thing's foot.</summary>
    public static void Draw(Sketch s, Prop prop, Chance chance)
    {
        // No kind stands in two cases, so a prop whose guard fails gets nothing. Guards run only
        // after the kind matches, and from left to right: a verge asks chance only on an airfield,
        // and one outside any district gives null and is passed over. Barn, cabin, tractor and
        // pool have no guard and are given their fixture each time.
        switch (prop.Kind)
        {
            case PropKind.Pear or PropKind.Tamarisk when chance.Is(0.12f): StreetFixtures.Falling(s, chance, isBlossom: true); break;
            case PropKind.Pine when prop.Length <= 0 && Habitats.Of(Districts.At(prop.Place)) == Habitat.Woods: ForestFloor(s, chance); break;
            case PropKind.Pickets or PropKind.Hedge when chance.Is(0.04f): s.Part(0, 0, 0, 90, post => Whirligig(post, 1.9f, chance)); break;
            case PropKind.TinFence when chance.Is(0.25f): Whirligig(s, 2.8f, chance); break;
            case PropKind.Scarecrow or PropKind.Vegetables when chance.Is(0.5f): s.Beside(1.8f, 1, 0, post => Whirligig(post, 1.7f, chance)); break;
            case PropKind.Barn: s.Part(0, 8.3f, 6.2f, 0, ridge => HouseFixtures.Vane(ridge, chance)); break;
            case PropKind.Cabin: s.Part(-3.3f, 1, 4.2f, 0, porch => HouseFixtures.Lanterns(porch, chance)); break;
            case PropKind.ArmyTent when chance.Is(0.3f): s.Part(1.2f, 2.2f, 1, 0, roof => HouseFixtures.Stovepipe(roof, chance)); break;
            case PropKind.CampFence when chance.Is(0.14f): Camera(s, chance); break;
            case PropKind.Forklift when chance.Is(0.5f): s.Part(0, 2.1f, 0.15f, 0, roof => Beacon(roof, chance)); break;
            case PropKind.Tractor: s.Spray(Smoke.Kitchen, new(0.3f, 2.1f, 1.1f), Vector3.UnitY, 45); break;
            case PropKind.Lorry or PropKind.ArmyLorry when chance.Is(0.35f): Blinkers(s, chance); break;
            case PropKind.Cargo or PropKind.Scrap when chance.Is(0.12f): s.Beside(0, 2.5f, 0, yard => StreetFixtures.Newspaper(yard, chance)); break;
            case PropKind.Pool: s.Part(-0.3f, GardenThings.PoolLevel(s), 0, 0, water => SwimRing(water, chance)); break;
            case PropKind.BeachBar or PropKind.BeachHuts when chance.Is(0.5f): s.Part(1.3f, 0.9f, 1.1f, 0, wall => ShopFixtures.Balloons(wall, chance)); break;
            case PropKind.CropBed when chance.Is(0.25f): s.Beside(FarmThings.CropSize.X / 2 + 0.7f, 0, -90, WaterGun); break;
            case PropKind.Verge when Districts.At(prop.Place)?.Style == DistrictStyle.Airfield && chance.Is(0.16f): s.Beside(0, -1, 0, mast => WindGauge(mast, chance)); break;
        }
    }

    /// <summary>Young trees around the old one, a fallen branch, and toadstools where nobody has looked yet.</summary>
    private static void ForestFloor(Sketch s, Chance chance)
    {
        for (var sapling = chance.Below(4); sapling > 0; sapling--)
        {
            var (at, size) = (Outlines.Around(chance.Range(0, 360)) * chance.Range(1.4f, 3), chance.Range(1.3f, 2.4f));
            // Three tiers, each higher, narrower and lighter. For a size of 2 they start 0.5, 1.1
            // and 1.7 above the ground and are 2, 1.44 and 0.88 in size. The ground is asked for
            // at the sapling's own spot, since it may differ from that at the old tree.
            for (var tier = 0; tier < 3; tier++)
                s.Small(Skin.Needles, Color.White * (0.8f + tier * 0.1f)).Tuft(at.X, s.GroundAt(at.X, at.Y) + size * (0.25f + tier * 0.3f), at.Y, size * (1 - tier * 0.28f));
        }

        // Each end takes its own ground height, so the branch follows a slope.
        if (chance.Is(0.2f))
            s.Small(Skin.Bark, "B8B0A0").Drum(new(-1.6f, s.GroundAt(-1.6f, 1.5f) + 0.08f, 1.5f), new(1.3f, s.GroundAt(1.3f, 2.3f) + 0.08f, 2.3f), 0.17f, 6);
        // Either four toadstools or none.
        for (var cap = chance.Is(0.35f) ? 4 : 0; cap > 0; cap--)
        {
            var size = chance.Range(0.08f, 0.17f);
            // The stem ends at 1.5 times the size, inside the cap, which begins at 1.3, so no gap
            // shows between them. For a size of 0.1 the cap spans 0.13 to 0.2.
            s.Beside(chance.Range(0.5f, 1.3f), chance.Range(-0.7f, 0.7f), 0, toadstool => toadstool.Small(Skin.Paint, Hues.Cream).Post(0, 0, 0, size * 0.3f, size * 1.5f, sides: 4)
                .Small(Skin.Paint, "D8402C").Turn(0, 0, 6, 0, size * 1.3f, size, size * 1.3f, size * 0.6f, size * 1.85f, 0, size * 2));
        }
    }

    /// <summary>Keeps moles away, in theory.</summary>
    private static void Whirligig(Sketch s, float tall, Chance chance) => s.Small(Skin.Paint, Hues.White).Post(0, 0, 0, 0.025f, tall, sides: 4).Rod(new(0, tall, -0.5f), new(0, tall, 0.12f), 0.02f, 3)
        .Small(Skin.Paint, Hues.Coral).Box(0, tall - 0.1f, -0.5f, 0.02f, 0.26f, 0.3f)
        .Moving(0, tall, 0.13f, Mover.Spin(Vector3.UnitZ, chance.Range(0.9f, 1.6f)), static whirligig => HouseFixtures.Blades(whirligig, 5, 0.5f, Hues.Cloth));

    /// <summary>
    /// The housing slopes down towards the front, from 0.22 to 0.08. The dark lens starts inside it
    /// and ends at z = 0.47, just beyond the housing's 0.45, so that it can be seen.
    /// </summary>
    private static void Camera(Sketch s, Chance chance) => s.Small(Skin.Metal, "9AA3A6").Post(0, 0, -0.2f, 0.05f, 3.5f, sides: 5)
        .Moving(0, 3.5f, -0.2f, Mover.Rock(Vector3.UnitY, 65, chance.Range(7, 11)), static camera => camera.Small(Skin.Paint, Hues.White).Drum(new(0, 0.22f, -0.2f), new(0, 0.08f, 0.45f), 0.13f, 6)
            .Small(Skin.Paint, Hues.Iron).Drum(new(0, 0.09f, 0.4f), new(0, 0.075f, 0.47f), 0.09f, 6).Small(Skin.Glow, "FF4030").Ball(0, 0.33f, 0, 0.055f));

    /// <summary>
    /// The light itself never changes. The box behind the ball reaches back to z = -0.13, past the
    /// ball's -0.09, and hides it from that side, so turning both makes the beacon seem to flash.
    /// </summary>
    private static void Beacon(Sketch s, Chance chance) => s.Small(Skin.Paint, Hues.Iron).Post(0, 0, 0, 0.15f, 0.05f)
        .Moving(0, 0.05f, 0, Mover.Spin(Vector3.UnitY, chance.Range(0.8f, 1.1f)), static beacon => beacon.Small(Skin.Glow, "FF8A20").Ball(0, 0.13f, 0.04f, 0.13f).Small(Skin.Paint, "7A4010").Box(0, 0, -0.07f, 0.3f, 0.28f, 0.12f));

    /// <summary>The driver will be back in a minute.</summary>
    private static void Blinkers(Sketch s, Chance chance)
    {
        // Drawn once for both ends, so that front and rear keep the same beat.
        var beat = chance.Range(0.4f, 0.5f);
        foreach (var (turn, z) in (ReadOnlySpan<(float, float)>)[(0, 3.2f), (180, 3.78f)])
        {
            // The lamps blink by jumping 0.2 outwards and back, not by changing colour. The two
            // ends need their own z, because they are not equally far from the lorry's foot.
            s.Part(0, 0, 0, turn, end => end.Moving(0, 1.22f, z, Mover.Jump(beat, Vector3.UnitZ * 0.2f, default),
                static blinkers => blinkers.Small(Skin.Glow, "FFA020").Box(-0.88f, 0, 0, 0.24f, 0.16f, 0.1f).Box(0.88f, 0, 0, 0.24f, 0.16f, 0.1f)));
        }
    }

    /// <summary>
    /// The ring's lower edge is at -0.08 and its origin 0.08 above the sketch, which Draw puts at
    /// the pool's level, so the edge just meets the water. The outline is left open underneath.
    /// </summary>
    private static void SwimRing(Sketch s, Chance chance) => s.Moving(0, 0.08f, 0, Mover.Slide(new(0.8f, 0, 3), chance.Range(24, 34)), static swimRing =>
        swimRing.Small(Skin.Paint, "F27FA8").Turn(0, 0, 10, 0.6f, -0.08f, 0.6f, 0.08f, 0.45f, 0.16f, 0.3f, 0.08f, 0.3f, -0.08f).Rod(new(0, 0.1f, 0.45f), new(0, 0.75f, 0.55f), 0.08f, 5).Ball(0, 0.8f, 0.62f, 0.13f)
            .Small(Skin.Paint, Hues.Iron).Rod(new(0, 0.8f, 0.7f), new(0, 0.68f, 0.88f), 0.035f));

    /// <summary>
    /// The spray starts at the barrel's tip, (0, 1.8, 0.3); move one and the other has to follow.
    /// </summary>
    private static void WaterGun(Sketch s) => s.Small(Skin.Metal, "9AA3A6").Post(0, 0, 0, 0.05f, 1.5f, sides: 5).Rod(new(0, 1.5f, -0.2f), new(0, 1.8f, 0.3f), 0.04f)
        .Spray(Smoke.Irrigation, new(0, 1.8f, 0.3f), new(0, 0.7f, 1), CityFixtures.Sight);

    /// <summary>
    /// Only the three arms, 120 degrees apart, are in the moving part; mast and lamp stand still.
    /// The arms turn at y = 4, where the two posts of 2 end.
    /// </summary>
    private static void WindGauge(Sketch s, Chance chance) => s.Small(Skin.Paint, Hues.White).Post(0, 0, 0, 0.05f, 2, sides: 5).Small(Skin.Paint, Hues.Coral).Post(0, 2, 0, 0.05f, 2, sides: 5)
        .Small(Skin.Glow, "FF5040").Ball(0, 4.3f, 0, 0.1f).Moving(0, 4, 0, Mover.Spin(Vector3.UnitY, chance.Range(1, 1.6f)), static gauge =>
        {
            for (var cup = 0; cup < 3; cup++)
                gauge.Part(0, 0, 0, cup * 120, static arm => arm.Small(Skin.Paint, Hues.White).Rod(default, new(0, 0, 0.55f), 0.02f, 3).Small(Skin.Paint, Hues.Amber).Ball(0, 0, 0.6f, 0.15f));
        });
}
