/*
 * Draws the props of a camp into a sketch, around the foot on which that stands. The methods do
 * not depend on each other; each picks a pen, adds shapes, and makes solid only what should stop
 * somebody, by Solid right after a shape or by a separate Barrier. What has to follow sloping land
 * asks GroundAt or goes through Beside. Turning parts are handed to Moving as drawings of their
 * own, around their pivot.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>What keeps the garrison busy.</summary>
internal static class CampThings
{
    private const string Olive = "5E6B46", Sand = "B8AC88";

    /// <summary>Wire on posts that lean outwards, behind stones that somebody has to paint every spring.</summary>
    public static void Fence(Sketch s, float length)
    {
        // Only the two ends ask for the height of the land; posts, wire and barrier follow the
        // straight line between them.
        var (left, right) = (new Vector3(-length / 2, s.GroundAt(-length / 2, 0), 0), new Vector3(length / 2, s.GroundAt(length / 2, 0), 0));
        // Four posts at any length, both ends included: 12 m gives -6, -2, 2 and 6.
        for (var post = 0; post <= 3; post++)
        {
            var foot = Vector3.Lerp(left, right, post / 3f);
            s.Large(Skin.Paint, "C8C6BC").Rod(foot, foot + Vector3.UnitY * 2, 0.07f).Small(Skin.Paint, "C8C6BC").Rod(foot + Vector3.UnitY * 2, foot + new Vector3(0, 2.45f, 0.35f), 0.06f);
        }

        s.Small(Skin.Fence, Color.White).Panel(left, right, 2, 1.5f).Barrier(left, right, 0.15f, 2.2f).Small(Skin.Paint, Hues.Iron).Rod(left + new Vector3(0, 2.4f, 0.3f), right + new Vector3(0, 2.4f, 0.3f), 0.02f, 3);
        // Each stone finds its own ground and sinks 5 cm into it. A length of 6 gives stones at
        // -2, 0 and 2.
        for (var x = 1 - length / 2; x < length / 2; x += 2)
            s.Small(Skin.Paint, Hues.White).Post(x, s.GroundAt(x, 0.7f) - 0.05f, 0.7f, 0.22f, 0.24f, 0.1f, 4);
    }

    /// <summary>With a barrier across half of the way: vehicles stop, and who walks passes before the eyes of the sentry.</summary>
    public static void SentryBox(Sketch s)
    {
        const float Side = 1.1f, Stripe = 0.55f;
        // Four stripes of 0.55 reach 2.2, where the roof begins. The lowest starts 0.2 below the
        // foot and is as much taller, so its top stays at 0.55.
        for (var stripe = 0; stripe < 4; stripe++)
            s.Large(Skin.Planks, stripe % 2 == 0 ? Olive : Hues.White).Box(0, stripe * Stripe - (stripe == 0 ? 0.2f : 0), 0, Side, stripe == 0 ? Stripe + 0.2f : Stripe, Side);
        s.Large(Skin.Corrugated, Olive).Roof(0, 2.2f, 0, 1.5f, 0.5f, 1.5f).Barrier(0, -0.2f, 0, Side, 2.3f, Side).Small(Skin.Paint, "24261E").Relief(-0.38f, 0.38f, 0, 1.95f, Side / 2 + 0.02f);
        const float Hinge = 0.85f, Band = 0.4f, High = 0.9f, Ahead = 0.3f;
        s.Large(Skin.Paint, Hues.Iron).Post(Hinge, -0.2f, Ahead, 0.09f, 1.2f, sides: 4);
        for (var band = 0; band < 4; band++)
            s.Large(Skin.Paint, band % 2 == 0 ? Hues.Coral : Hues.White).Rod(new(Hinge + band * Band, High, Ahead), new(Hinge + (band + 1) * Band, High, Ahead), 0.05f, 3);
        // Has to match the four bands above: they run from 0.85 to 2.45, so the middle is at Hinge
        // + 2 * Band. Its top is at 0.95, the upper side of the bar.
        s.Barrier(Hinge + Band * 2, -0.2f, Ahead, Band * 4, High + 0.25f, 0.1f);
    }

    public static void AssaultCourse(Sketch s)
    {
        s.Large(Skin.Earth, Hues.White).Patch(0, 0, 5, 20).Beside(0, -7, 0, wall => wall.Large(Skin.Planks, "A89878").Box(0, -0.3f, 0, 4, 2.4f, 0.3f).Solid());
        for (var tyre = 0; tyre < 6; tyre++)
            s.Beside(tyre % 2 - 0.5f, tyre * 0.6f - 4, 0, at => at.Small(Skin.Paint, "24262A").Turn(0, 0, 7, 0.45f, 0, 0.45f, 0.22f, 0.24f, 0.22f, 0.24f, 0));
        // Only the four posts are solid, as Solid follows each of them; the bars overhead stop
        // nobody.
        s.Beside(0, 3, 0, bars =>
        {
            foreach (var x in (ReadOnlySpan<float>)[-0.6f, 0.6f])
                bars.Large(Skin.Paint, Olive).Post(x, -0.3f, -2, 0.06f, 2.7f, sides: 4).Solid().Post(x, -0.3f, 2, 0.06f, 2.7f, sides: 4).Solid().Rod(new(x, 2.4f, -2), new(x, 2.4f, 2), 0.05f);
            for (var z = -2f; z < 2.1f; z += 0.5f)
                bars.Small(Skin.Paint, Hues.Amber).Rod(new(-0.6f, 2.4f, z), new(0.6f, 2.4f, z), 0.025f, 3);
        }).Beside(0, 8, 0, FarmyardThings.Logs);
    }

    /// <summary>In a ring of sandbags. It has found nothing but gulls so far.</summary>
    public static void Dish(Sketch s, Chance chance)
    {
        // Solid must come straight after Turn, since it takes the last shape: behind Post it would
        // apply to the mast instead of the sandbags.
        s.Large(Skin.Stone, Sand).Turn(0, 0, 10, 3.6f, -0.4f, 3.4f, 1, 2.8f, 1, 2.7f, 0).Solid().Large(Skin.Paint, Olive).Post(0, 0, 0, 0.7f, 5, 0.25f).Large(Skin.Glow, "FF6A4A").Box(0, 4.6f, 0, 0.7f, 0.15f, 0.7f);
        // Chance goes into the motion and not into the drawing, which captures nothing, so all
        // dishes share one mesh.
        s.Moving(0, 5, 0, Mover.Spin(Vector3.UnitY, chance.Range(5, 9)), dish =>
        {
            // Bends the sides ahead and tips the upper edge back: at x 2.4 and y 0.8, z is 0.92 -
            // 0.2 = 0.72.
            static Vector3 On(float x, float y) => new(x, y + 0.9f, x * x * 0.16f - y * 0.25f);
            for (var x = -2.4f; x < 2; x += 1.2f)
                dish.Large(Skin.Paint, "D8D8CC").Sheet(On(x, -0.8f), On(x, 0.8f), On(x + 1.2f, 0.8f), On(x + 1.2f, -0.8f));
            dish.Large(Skin.Paint, Olive).Rod(default, new(0, 1.2f, 1.8f), 0.07f).Box(0, 1.1f, 1.8f, 0.3f, 0.3f, 0.3f);
        });
    }

    public static void Helicopter(Sketch s, Color paint, Chance chance)
    {
        // The crossbar, 4.7 wide, ends at 2.35, just where the inner edges of the two long bars
        // lie. Paint lies 4 cm above the asphalt.
        s.Large(Skin.Asphalt, Color.White).Patch(Outlines.Oval(0, 0, 8.5f, 8.5f), 0.04f).Small(Skin.RoadPaint, Hues.Amber).Patch(-2.6f, 0, 0.5f, 7, 0.08f).Patch(2.6f, 0, 0.5f, 7, 0.08f).Patch(0, 0, 4.7f, 0.5f, 0.08f);
        // The barrier covers z from -2.3 to 2.3, which leaves out the thin tail.
        s.Large(Skin.Paint, paint).Body(8, 2.1f, -6.4f, 0.02f, 0.05f, 2, -6, 0.14f, 0.2f, 1.8f, -2.4f, 0.3f, 0.36f, 1.5f, -1, 0.95f, 1, 1.45f, 1, 1, 1, 1.25f, 2.2f, 0.6f, 0.6f, 1.15f, 2.6f, 0.02f, 0.02f).Barrier(0, 0, 0, 2, 2.5f, 4.6f);
        s.Box(0, 2, -6.1f, 0.08f, 1.3f, 0.6f).Post(0, 2.3f, 0, 0.4f, 0.7f, 0.12f).Large(Skin.Metal, "24384A").Ball(0, 1.7f, 1.45f, new Vector3(0.82f, 0.62f, 0.95f));
        foreach (var x in (ReadOnlySpan<float>)[-1, 1])
        {
            s.Large(Skin.Paint, Hues.Iron).Rod(new(x, 0.1f, -1.3f), new(x, 0.1f, 1.9f), 0.06f).Rod(new(x, 0.1f, -0.6f), new(x * 0.5f, 0.8f, -0.6f), 0.05f).Rod(new(x, 0.1f, 1), new(x * 0.5f, 0.8f, 1), 0.05f);
            // At 7 across and 5 along, the lamps stand 8.6 m from the middle, just off the pad of
            // 8.5.
            s.Beside(x * 7, 5, 0, lamp => Airfield.Beacon(lamp, LampKind.GreenNeon, "4FE0A0")).Beside(x * 7, -5, 0, lamp => Airfield.Beacon(lamp, LampKind.Lantern, "FFE9C4"));
        }

        // The pivot at 3 is the top of the mast, 2.3 + 0.7. The blades leave out the paint, so
        // that this drawing too captures nothing and is shared.
        s.Moving(0, 3, 0, Mover.Spin(Vector3.UnitY, chance.Range(2, 5)), rotor => rotor.Large(Skin.Paint, "303438").Box(0, 0, 0, 10.5f, 0.05f, 0.3f).Box(0, 0, 0, 0.3f, 0.05f, 10.5f));
    }
}
