/*
 * Draws the doorway of a house into a pen: step, mat, frame, then a wooden leaf or the room behind
 * the glass, and last the roof and lanterns. Draw first stores the doorway's middle, directions
 * and ground height in fields, and the private helpers measure from them, so they only work after
 * that. The glass leaves are not part of this drawing; BuildLeaf makes their mesh separately, and
 * SlidingDoors places and moves it. Both take their size from the same constants and their paint
 * from the same method, so they fit together.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>Draws the way into a house with a name.</summary>
internal sealed class DoorShapes(Pen pen)
{
    public const float GlassWidth = 2.1f, GlassHeight = 2.5f;

    /// <summary>Tints of wooden doors and of those of planks.</summary>
    public const string Varnish = "A9744C", Rough = "C8C0B0";

    /// <summary>From the wall to the leaves that slide.</summary>
    public const float LeafAhead = 0.1f;

    /// <summary>From the top of the door to the little roof above it.</summary>
    private const float Roof = 0.3f;

    private static readonly Color Iron = Color.FromHex("33393D");
    private static readonly Color Brass = Color.FromHex("D8B068");

    /// <summary>
    /// Overwritten for each house, so one instance can draw many, one after another.
    /// </summary>
    private Vector2 _middle, _outward, _along;
    private float _ground;

    /// <summary>Has glass leaves, which are things of their own.</summary>
    public static bool Slides(Building house) => house.Look.Door == DoorKind.Glass;

    /// <summary>One of the two glass leaves, around the middle of its lower edge, with the street ahead.</summary>
    public static Mesh BuildLeaf(Building house)
    {
        const float Width = GlassWidth / 2, Rim = 0.07f;
        var pen = new Pen();
        pen.With(Skin.Metal, PaintOf(house));
        // The posts stand 0.49 m from the middle, so their outer edges end at half the leaf's
        // width, 0.525 m.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            pen.Box(new(side * (Width - Rim) / 2, 0, 0), Vector2.UnitX, Rim, 0.05f, GlassHeight);
        // The bottom rail is 0.2 m tall and the others 0.07 m; the top one starts at 2.43 m to end
        // level with the glass. Rails are 1 cm thinner than the posts, so their faces don't
        // coincide.
        foreach (var height in (ReadOnlySpan<float>)[0, 0.95f, GlassHeight - Rim])
            pen.Box(new(0, height, 0), Vector2.UnitX, Width, 0.04f, height == 0 ? 0.2f : Rim, bottom: true);
        return pen.ToMesh("Door leaf")!;
    }

    /// <summary>Where a name above the door may begin.</summary>
    public static float TopOf(Building house) => SizeOf(house).Height + (HasRoof(house) ? Roof + 0.25f : 0.2f);

    public void Draw(Building house)
    {
        (_middle, _outward) = house.Doorway;
        (_along, _ground) = (Polygon.LeftOf(_outward), house.Ground);
        var isHome = house.Look.Door == DoorKind.Wood;
        var isYard = house.Look.Door == DoorKind.Planks;
        var (width, height) = SizeOf(house);
        var paint = PaintOf(house);

        // Starts 12 cm below the ground and ends 2 cm above it, which is where the mat on the next
        // line begins.
        Box(isHome ? Skin.Stone : Skin.Kerb, Color.White, 0.5f, 0, -0.12f, width + 0.7f, 1, 0.14f);
        Box(Skin.Paint, Iron, 0.55f, 0, 0.02f, width * 0.75f, 0.5f, 0.02f);
        // Each post is 0.16 m wide and centred 0.08 m outside the opening, so its inner edge meets
        // the door. The beam across the top is 0.32 m wider than the opening to cover both posts.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            Box(Skin.Paint, paint, 0.08f, side * (width / 2 + 0.08f), 0, 0.16f, 0.24f, height);
        Box(Skin.Paint, paint, 0.08f, 0, height, width + 0.32f, 0.24f, 0.18f);
        if (isHome || isYard)
            DrawLeaf(width, height, isYard);
        else
            DrawRoom(width, height, Trades.RowOf(Trades.RoomOf(house.Place!), neverCloses: true));

        // Centred 0.55 m ahead and 1.1 m deep, so it begins right at the wall.
        if (HasRoof(house))
            Box(Skin.Paint, paint, 0.55f, 0, height + Roof, width + 0.9f, 1.1f, 0.07f);
        var front = new Sketch(pen, pen).Stand(Pen.At(_middle, _ground), _outward);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            StreetThings.WallLantern(front, side * (width / 2 + 0.35f), height - 0.4f, 0.2f);
    }

    private static (float Width, float Height) SizeOf(Building house) => house.Look.Door switch
    {
        DoorKind.Wood => (1.1f, 2.2f),
        DoorKind.Planks => (1.3f, 2.2f),
        _ => (GlassWidth, GlassHeight),
    };

    /// <summary>Elsewhere an awning hangs there already.</summary>
    private static bool HasRoof(Building house) => house.Look.GroundFloor != Skin.Shop;

    /// <summary>What is seen behind the glass: the lower pane of a shop window.</summary>
    private void DrawRoom(float width, float height, int room)
    {
        var half = _along * (width / 2);
        pen.With(Skin.ShowcaseWindow, Color.White);
        // The whole part of the second texture coordinate picks the row of the room: row 3 reads
        // from 3.06 to 3.62. The picture lies 5 cm ahead of the wall, behind the sliding leaves at
        // 10 cm.
        pen.Wall(_middle + _outward * 0.05f - half, _middle + _outward * 0.05f + half, _ground, _ground + height, new(0.15f, room + 0.06f), new(0.85f, room + 0.62f));
    }

    private void DrawLeaf(float width, float height, bool isRough)
    {
        pen.With(Skin.Planks, Color.FromHex(isRough ? Rough : Varnish));
        // Planks, lower panel and window lie at 5, 5.5 and 6 cm, because surfaces at the same
        // depth would flicker through each other.
        Panel(0.05f, 0, width, 0, height);
        if (!isRough)
        {
            pen.With(Skin.Planks, Color.FromHex(Varnish) * 0.8f);
            Panel(0.055f, 0, width * 0.68f, 0.25f, 0.95f);
        }

        pen.With(Skin.Glass, Color.White);
        // On a door of 2.2 m the window reaches from 1.36 to 1.98 m.
        Panel(0.06f, 0, width * 0.5f, height * 0.62f, height * 0.9f);
        Box(Skin.Metal, Brass, 0.1f, width * 0.38f, 1.02f, 0.13f, 0.05f, 0.04f);
    }

    /// <summary>
    /// Needs a house with a place. One whose place has no room gets the varnish colour.
    /// </summary>
    private static Color PaintOf(Building house) => Color.FromHex(house.Place!.Room is { } room ? PlaceRooms.PaintOf(room) : Varnish);

    private void Panel(float ahead, float aside, float width, float low, float high)
    {
        var (middle, half) = (_middle + _outward * ahead + _along * aside, _along * (width / 2));
        // The texture is stretched once over the whole panel, whatever its size.
        pen.Wall(middle - half, middle + half, _ground + low, _ground + high, default, Vector2.One);
    }

    private void Box(Skin skin, Color tint, float ahead, float aside, float up, float wide, float deep, float tall)
    {
        pen.With(skin, tint);
        // Undersides are drawn only for boxes that start more than 0.3 m up, such as the beam and
        // the roof; those of the step, mat and posts are left out.
        pen.Box(At(ahead, aside, up), _along, wide, deep, tall, 2, bottom: up > 0.3f);
    }

    private Vector3 At(float ahead, float aside, float up) => Pen.At(_middle + _outward * ahead + _along * aside, _ground + up);
}
