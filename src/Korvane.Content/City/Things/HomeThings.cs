/*
 * Draws garden pieces and yard features into a Sketch, with fences and walls running along z
 * through the origin. Those long pieces read the ground at their two ends, because a street may
 * slope, while beds and courts are laid as patches with their parts set on top. Patches that
 * overlap are kept apart by small differences in height. Path builds its gate from the private
 * GatePost and LetterBox, and Wall gets its ends from Ends. Colours and plants come from the
 * Chance passed in, except in Pickets, which makes its own from a seed.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>What families put around their houses.</summary>
internal static class HomeThings
{
    /// <summary>
    /// Half of a usual piece. The extra 0.1 makes a piece 0.2 longer than HedgeLength, so pieces
    /// set that far apart overlap instead of leaving a gap.
    /// </summary>
    private const float HalfPiece = GardenProps.HedgeLength / 2 + 0.1f;

    /// <param name="seed">A garden has one colour, see <see cref="LooseProps"/>.</param>
    /// <param name="length">Null for the usual piece.</param>
    public static void Pickets(Sketch s, int seed, float? length = null)
    {
        // Only the seed's remainder counts, so pieces whose seeds are equal modulo Variations get
        // the same paint. Drawing from a shared Chance here would give each piece of one fence its
        // own colour.
        var chance = new Chance(seed % LooseProps.Variations, (int)PropKind.Pickets);
        var paint = Color.Lerp(Hues.Cloth(chance.Below(7)), Color.White, chance.Is(0.6f) ? 0.95f : 0.55f) * 0.9f;
        // The division comes before ??, and null / 2 stays null: a length of 6 gives 3, no length
        // gives HalfPiece.
        var half = length / 2 ?? HalfPiece;
        var (from, to) = (new Vector3(0, s.GroundAt(0, -half), -half), new Vector3(0, s.GroundAt(0, half), half));
        s.Large(Skin.Pickets, paint).Panel(from, to, 1.05f, HalfPiece).Barrier(from, to, 0.15f, 1.05f);
        s.Small(Skin.Paint, paint).Box(0, from.Y, from.Z, 0.11f, 1.15f, 0.11f);
        // A usual piece has a post at its -z end only, so a row of them doesn't double its posts.
        // A piece with its own length must close itself at the far end.
        if (length is not null)
            s.Box(0, to.Y, to.Z, 0.11f, 1.15f, 0.11f);
    }

    /// <summary>They stay when the fence doesn't.</summary>
    public static void FenceFlowers(Sketch s, Chance chance)
    {
        // Three clumps, at -1.4, 0 and 1.4, each at the height of the ground below it.
        for (var z = -1.4f; z < 2; z += 1.4f)
            GardenThings.Flowers(s, -0.5f, s.GroundAt(-0.5f, z) + 0.45f, z, 0.42f, chance.Below(6));
    }

    /// <summary>It holds the garden up where that lies higher than the street, and something always flowers over it.</summary>
    public static void Wall(Sketch s, Chance chance)
    {
        var (from, to) = Ends(s);
        // The top is level, so it starts from the higher end. Ground 5 m to the -x side adds up to
        // 0.7: with ends at 0 and 0.2 and that ground at 0.5, the top is 0.2 + 0.85 + 0.5 = 1.55.
        // Lower ground there adds nothing.
        var top = Math.Max(from.Y, to.Y) + 0.85f + Math.Clamp(s.GroundAt(-5, 0), 0, 0.7f);
        // The stone starts 0.8 below the origin to stay buried on a slope, and its height adds the
        // same 0.8 so that it ends exactly at top, where the coping begins.
        s.Large(Skin.Stone, "F2EADC").Box(0, -0.8f, 0, 0.45f, top + 0.8f, HalfPiece * 2, tile: 2).Solid().Small(Skin.Plaster, Hues.White).Box(0, top, 0, 0.6f, 0.08f, HalfPiece * 2);
        // Number 1 is listed twice to come up twice as often. Number 3 means leaves without blooms
        // here, although Hues.Flower has a colour for it.
        var flower = chance.Pick((int[])[1, 4, 1, 3]);
        for (var z = -1.3f; z < 2; z += 1.3f)
        {
            var (size, y) = (chance.Range(1.1f, 1.7f), top + chance.Range(-0.1f, 0.3f));
            s.Large(Skin.Leaves, Color.White * 0.9f).Tuft(-0.35f, y, z, size);
            // Blooms share the centre of the leaves and are 0.1 larger, or the leaves would hide
            // them.
            if (flower != 3)
                s.Small(Skin.Blooms, Hues.Flower(flower)).Tuft(-0.35f, y, z, size + 0.1f);
        }
    }

    /// <summary>From the door to the pavement, which lies ahead, with a lamp on each side of the gate.</summary>
    public static void Path(Sketch s, float length, bool isGrand, Chance chance)
    {
        var half = isGrand ? 2.7f : 0.8f;
        s.Large(isGrand ? Skin.Setts : Skin.Paving, isGrand ? "E4D8C0" : Hues.White).Patch(0, 0, half * 2, length, 0.03f);
        // The patch is centred on the origin, so the street end is at length / 2, and the gate
        // stands 0.55 short of it. A plain path has a letter box on this side and a small lamp on
        // the other; a grand one has two equal posts.
        s.Beside(half + 0.35f, length / 2 - 0.55f, 0, isGrand ? GatePost : post => LetterBox(post, chance));
        if (isGrand)
            s.Beside(-half - 0.35f, length / 2 - 0.55f, 0, GatePost);
        else
            s.Beside(-half - 0.4f, length / 2 - 0.55f, 0, lamp => lamp.Small(Skin.Paint, Hues.Iron).Post(0, 0, 0, 0.035f, 0.9f, sides: 4).Small(Skin.Glow, Hues.Bulb).Box(0, 0.9f, 0, 0.13f, 0.17f, 0.13f));
        s.Light(LampKind.Window, 0, 2.4f, length / 2 - 1);
    }

    public static void Vegetables(Sketch s, Chance chance)
    {
        s.Large(Skin.Earth, "A89888").Patch(0, 0, 4.4f, 4.4f, 0.04f);
        // Four rows, from -1.6 to 1.55, of six plants each. The crop is picked outside the inner
        // loop, so a row holds one kind.
        for (var x = -1.6f; x < 2; x += 1.05f)
        {
            var (skin, size) = chance.Pick(((Skin, float)[])[(Skin.Fern, 0.8f), (Skin.LimeCrown, 0.55f), (Skin.OrangeCrown, 0.95f)]);
            for (var z = -1.7f; z < 2; z += 0.68f)
                s.Small(skin, Color.White).Tuft(x, s.GroundAt(x, z) + size * 0.33f, z, size);
        }
    }

    public static void Trampoline(Sketch s, Chance chance)
    {
        s.Small(Skin.Paint, Hues.Cloth(chance.Below(7))).Turn(0, 0, 10, 1.7f, 0.4f, 1.7f, 0.55f, 1.35f, 0.55f).Small(Skin.Paint, "24282C").Post(0, 0, 0, 1.5f, 0.53f, sides: 10).Solid();
        // Its centre is one radius above the ground at that spot, so the ball rests on the lawn
        // even where it slopes.
        s.Small(Skin.Paint, Hues.White).Ball(2.3f, s.GroundAt(2.3f, 0.6f) + 0.12f, 0.6f, 0.12f);
    }

    public static void Sprinkler(Sketch s) =>
        s.Small(Skin.Paint, Hues.Amber).Post(0, 0, 0, 0.1f, 0.2f, 0.03f, 5).Spray(Smoke.Sprinkles, new(0, 0.2f, 0), new(0, 1, 0.25f), 60);

    /// <summary>Supper is on: a table under a string of bulbs, and smoke that the whole street smells.</summary>
    public static void Pergola(Sketch s, Chance chance)
    {
        s.Large(Skin.Court, Color.White).Patch(0, 0, 5, 5, 0.04f).Large(Skin.Paint, Hues.White);
        // Turning (x, y) into (-y, x) is a quarter turn, which takes each corner of the square to
        // the next: (2, 2) goes to (-2, 2). Four rods so close the frame. This works only while
        // the outline is a square around the origin.
        foreach (var leg in Outlines.Oblong(0, 0, 4, 4))
            s.Post(leg.X, -0.6f, leg.Y, 0.08f, 3.2f, sides: 4).Solid().Rod(new(leg.X, 2.6f, leg.Y), new(-leg.Y, 2.6f, leg.X), 0.07f);
        for (var x = -1.4f; x < 2; x += 0.7f)
            s.Small(Skin.Paint, Hues.White).Rod(new(x, 2.68f, -2.3f), new(x, 2.68f, 2.3f), 0.05f);
        var flower = chance.Below(6);
        // Seven steps of 51 degrees make 357, nearly a full ring. The bulbs hang in the same
        // directions, at 0.85 of the radius and 0.75 lower.
        for (var i = 0; i < 7; i++)
        {
            var at = Outlines.Around(i * 51) * 2.1f;
            s.Large(Skin.LimeCrown, Color.White).Tuft(at.X, 2.7f, at.Y, 1.7f).Small(Skin.Blooms, Hues.Flower(flower)).Tuft(at.X, 2.7f, at.Y, 1.78f);
            s.Small(Skin.Glow, Hues.Bulb).Box(at.X * 0.85f, 1.95f, at.Y * 0.85f, 0.1f, 0.12f, 0.1f);
        }

        GardenThings.Table(s.Barrier(0, 0, 0, 1.7f, 0.76f, 1.8f).Light(LampKind.Window, 0, 2.3f, 0), chance);
        s.Murmur(MurmurKind.Fire, 1).Spray(Smoke.Fire, new(2, 1.1f, 0), Vector3.UnitY, 80);
    }

    public static void TennisCourt(Sketch s, Chance chance)
    {
        // The lines lie at 0.06 and the gravel at 0.03; at equal heights the two surfaces would
        // flicker through each other.
        s.Large(Skin.Gravel, chance.Is(0.6f) ? "D0805C" : "6C9C94").Patch(0, 0, 12, 22, 0.03f).Small(Skin.RoadPaint, Color.White).Patch(0, 0, 0.08f, 10, 0.06f);
        // Each pass draws one half of the mirrored markings, and turns its lamp the opposite way
        // from the other.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            s.Small(Skin.RoadPaint, Color.White).Patch(side * 4.5f, 0, 0.08f, 19, 0.06f).Patch(0, side * 9.5f, 9, 0.08f, 0.06f).Patch(0, side * 5, 9, 0.08f, 0.06f);
            s.Beside(side * 5.6f, 0, side * -90, StreetThings.Lamp);
        }

        // The net follows the ground at both of its ends, and the white rod is its upper edge,
        // raised by the same 0.95 as the panel's height.
        var (left, right) = (new Vector3(-5, s.GroundAt(-5, 0), 0), new Vector3(5, s.GroundAt(5, 0), 0));
        s.Small(Skin.Fence, Color.White).Panel(left, right, 0.95f, 0.8f).Barrier(left, right, 0.1f, 0.95f).Small(Skin.Paint, Hues.White).Rod(left + Vector3.UnitY * 0.95f, right + Vector3.UnitY * 0.95f, 0.035f);
    }

    private static (Vector3 From, Vector3 To) Ends(Sketch s) => (new(0, s.GroundAt(0, -HalfPiece), -HalfPiece), new(0, s.GroundAt(0, HalfPiece), HalfPiece));

    private static void GatePost(Sketch s)
    {
        // The shaft starts at 0.2, inside the base that ends at 0.25, and ends at 1.4, where the
        // cap begins. The lantern sinks 0.02 into that cap.
        s.Large(Skin.Plaster, Hues.White).Box(0, 0.2f, 0, 0.46f, 1.2f, 0.46f).Barrier(0, -0.5f, 0, 0.58f, 2, 0.58f);
        s.Large(Skin.Stone, "D8CDB8").Box(0, -0.5f, 0, 0.58f, 0.75f, 0.58f).Box(0, 1.4f, 0, 0.62f, 0.1f, 0.62f);
        StreetThings.SmallLantern(s, 0, 1.48f, 0);
    }

    private static void LetterBox(Sketch s, Chance chance) =>
        s.Small(Skin.Planks, Hues.Wood).Post(0, 0, 0, 0.045f, 1, sides: 4).Small(Skin.Metal, Hues.Cloth(chance.Below(7))).Box(0, 1, 0, 0.24f, 0.24f, 0.45f);
}
