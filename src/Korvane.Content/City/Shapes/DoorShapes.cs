using System.Numerics;
using Quillon;

namespace Korvane.Content.City;

/// <summary>Draws the way into a house with a name: glass where people are served, wood where they live, planks where they work.</summary>
internal sealed class DoorShapes(Pen pen)
{
    private static readonly Color Iron = Color.FromHex("33393D");
    private static readonly Color Brass = Color.FromHex("D8B068");
    private static readonly Color Warm = Color.FromHex("FFD9A0");

    private Vector2 _middle, _outward, _along;
    private float _ground;

    public void Draw(Building house)
    {
        (_middle, _outward) = house.Doorway;
        (_along, _ground) = (Polygon.LeftOf(_outward), house.Ground);
        var isHome = house.Look.GroundFloor == Skin.Entrance;
        var isYard = house.Look.GroundFloor == Skin.Roller;
        var (width, height) = isHome ? (1.1f, 2.2f) : isYard ? (1.3f, 2.2f) : (2.1f, 2.5f);
        var paint = Color.Lerp(house.Look.Accent, Iron, 0.25f);

        Box(isHome ? Skin.Stone : Skin.Kerb, Color.White, 0.5f, 0, -0.12f, width + 0.7f, 1, 0.14f);
        Box(Skin.Paint, Iron, 0.55f, 0, 0.02f, width * 0.75f, 0.5f, 0.02f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            Box(Skin.Paint, paint, 0.08f, side * (width / 2 + 0.08f), 0, 0.16f, 0.24f, height);
        Box(Skin.Paint, paint, 0.08f, 0, height, width + 0.32f, 0.24f, 0.18f);
        if (isHome || isYard)
            DrawLeaf(width, height, paint, isYard);
        else
            DrawGlass(width, height, paint);

        if (house.Look.GroundFloor != Skin.Shop) // an awning hangs there already
            Box(Skin.Paint, paint, 0.55f, 0, height + 0.3f, width + 0.9f, 1.1f, 0.07f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            pen.With(Skin.Glow, Warm);
            pen.Ball(At(0.28f, side * (width / 2 + 0.35f), height * 0.82f), new(0.09f, 0.13f, 0.09f), 4, 7);
        }
    }

    /// <summary>Two leaves with the room behind them.</summary>
    private void DrawGlass(float width, float height, Color paint)
    {
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            pen.With(Skin.Glass, Color.White);
            Panel(0.06f, side * width / 4, width / 2 - 0.06f, 0.05f, height - 0.05f);
            Box(Skin.Paint, paint, 0.07f, side * width / 4, 0, width / 2, 0.06f, 0.22f);
            Box(Skin.Metal, Brass, 0.12f, side * 0.12f, 0.95f, 0.035f, 0.035f, 0.7f);
        }

        Box(Skin.Paint, paint, 0.07f, 0, 0, 0.07f, 0.06f, height);
    }

    private void DrawLeaf(float width, float height, Color paint, bool isRough)
    {
        pen.With(isRough ? Skin.Planks : Skin.Paint, isRough ? Color.Lerp(paint, Color.White, 0.35f) : paint);
        Panel(0.05f, 0, width, 0, height);
        if (!isRough)
        {
            pen.With(Skin.Paint, paint * 0.78f);
            Panel(0.055f, 0, width * 0.68f, 0.25f, 0.95f);
        }

        pen.With(Skin.Glass, Color.White);
        Panel(0.06f, 0, width * 0.5f, height * 0.62f, height * 0.9f);
        Box(Skin.Metal, Brass, 0.1f, width * 0.38f, 1.02f, 0.13f, 0.05f, 0.04f);
    }

    private void Panel(float ahead, float aside, float width, float low, float high)
    {
        var (middle, half) = (_middle + _outward * ahead + _along * aside, _along * (width / 2));
        pen.Wall(middle - half, middle + half, _ground + low, _ground + high, default, Vector2.One);
    }

    private void Box(Skin skin, Color tint, float ahead, float aside, float up, float wide, float deep, float tall)
    {
        pen.With(skin, tint);
        pen.Box(At(ahead, aside, up), _along, wide, deep, tall, 2, bottom: up > 0.3f);
    }

    private Vector3 At(float ahead, float aside, float up) => Pen.At(_middle + _outward * ahead + _along * aside, _ground + up);
}
