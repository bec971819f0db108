/*
 * Models the relief on one wall of a house, such as sills, shutters, doors and pipes, over the
 * flat picture of that wall. Draw is the way in: it fills the fields for the wall at hand, sets
 * the sketch at its foot and hands bay after bay to DrawBay, which picks the parts by skin. The
 * helpers read those fields and the sketch's current paint, so they need Draw to have set both.
 * Random choices come from one generator seeded by house and wall, so a draw added or moved
 * changes the choices that follow it.
 */
using System.Globalization;
using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>
/// What gives a wall depth for whoever stands before it: sills, shutters, piers, pipes and flowers. The measures are those of the
/// pictures in <see cref="Walls"/>.
/// </summary>
/// <param name="pavement">For pots and wares.</param>
internal sealed class HouseTrim(Sketch s, Sketch pavement)
{
    /// <summary>Nobody looks closely at higher floors.</summary>
    private const int UpperFloors = 3;

    /// <summary>
    /// Chosen by the house's seed and not by _chance, so the walls of one house share a paint. The
    /// remainder is an index, so the seed must not be negative.
    /// </summary>
    private static readonly Color[] Shutters = Hues.List("5E8A78 4F7C94 7A9A6A 8A5A44 6A8C9C 4A6E5E");

    private static readonly Color[] Doors = Hues.List("4F7F68 3F6A94 A8483C 9A6A40 D0A040 3F8488 6A4A38");

    private Chance _chance;
    private Color _stone, _shutter;
    private float _bay, _flowers;
    private int _number;

    /// <param name="number">Beside its doors. They are counted around the block.</param>
    public void Draw(Building house, int wall, int number)
    {
        var (a, b, look) = (house.Outline[wall], house.Outline[(wall + 1) % house.Outline.Length], house.Look.OfWall(wall));
        // Corners 0 to FrontCount - 1 lie on the street, so a house with two of them has one
        // street wall, number 0, and a corner house with three has walls 0 and 1.
        var (length, isStreet) = (Vector2.Distance(a, b), wall < house.FrontCount - 1);
        if (length < 2 || (!isStreet && HouseFeatures.HasMural(house, wall)))
            return;

        // Whole bays are fitted to the wall: 10 metres at a width of 3 give 3 bays of 3.33. The
        // least of one keeps the division below from a zero.
        var bays = Math.Max((int)MathF.Round(length / look.BayWidth), 1);
        (_chance, _bay, _number) = (new(house.Seed, wall), length / bays, number);
        (_stone, _shutter) = (Color.Lerp(look.Tint, Color.White, 0.55f) * 0.95f, Shutters[house.Seed % Shutters.Length]);
        _flowers = look.Wall == Skin.Cottage ? 0.45f : look.HasFlowers ? 0.3f : 0.08f;
        s.AtWall(a, b, house.Ground);
        _flowers *= isStreet ? 1 : 0.4f;
        var side = new Frontage(house, wall, s.Land);
        var fronts = side.Fronts;
        if (!isStreet && look.IsAttached)
        {
            foreach (var front in fronts.Where(static front => front.Door >= 0))
                DrawBay(front.DoorSkin, length - (front.Door + 0.5f) * _bay, 0, look.GroundFloorHeight, look);
            return;
        }

        foreach (var front in fronts)
        {
            for (var bay = front.First; bay < front.End; bay++)
            {
                // Bays count from one end of the wall and x from the other: bay 0 of a 10 metre
                // wall with bays of 2.5 has its middle at 8.75.
                var x = length - (bay + 0.5f) * _bay;
                // Leaves the middle of the street wall free for what a place puts around its door:
                // with 3 metre bays, those whose middle is less than 3.6 metres from the centre.
                // The floors above are drawn as usual.
                if (house.Place is null || !isStreet || MathF.Abs(x - length / 2) >= _bay + 0.6f)
                    DrawBay(front.SkinOf(bay), x, 0, look.GroundFloorHeight, look);
                for (var floor = 0; floor < Math.Min(look.UpperFloors, isStreet ? UpperFloors : 1); floor++)
                    DrawBay(look.Wall, x, look.GroundFloorHeight + floor * look.FloorHeight, look.FloorHeight, look);
            }

            if (front.Skin is Skin.ShopWindow or Skin.ShowcaseWindow)
            {
                foreach (var x in (ReadOnlySpan<float>)[length - front.First * _bay - 0.14f, length - front.End * _bay + 0.14f])
                    s.Small(Skin.Paint, front.Skin == Skin.ShopWindow ? front.Tint * 0.85f : _stone).Relief(x - 0.14f, x + 0.14f, -0.6f, look.GroundFloorHeight - 0.1f, 0.19f);
            }
        }

        if (isStreet && look.Wall is not (Skin.Glass or Skin.GlassFins or Skin.Hotel))
            s.Small(Skin.Metal, "7C8484").Rod(new(0.14f, -0.5f, 0.09f), new(0.14f, house.Height - 0.3f, 0.09f), 0.055f, 5);
        // The last front ends near x 0, where the creeper climbs, so a shop there rules it out.
        // The limit of 0.2 lets through cottages and looks with flowers, but not the 0.08 of the
        // rest.
        if (isStreet && _flowers > 0.2f && fronts[^1].Shop is null && _chance.Is(0.35f))
            DrawCreeper(Math.Min(house.Height - 0.6f, _chance.Range(3.5f, 7)));
        if (isStreet)
            Doorsteps.Draw(s, pavement, house, side);
    }

    /// <summary>
    /// Heights are shares of the storey, so that the relief meets what the picture shows at that
    /// share. A skin without a case gets no relief. The stone paint is set first because several
    /// cases call Relief or DrawSurround without choosing a paint.
    /// </summary>
    private void DrawBay(Skin skin, float x, float y, float tall, BuildingLook look)
    {
        var (left, right) = (x - _bay / 2, x + _bay / 2);
        s.Small(Skin.Paint, _stone);
        switch (skin)
        {
            case Skin.Shuttered:
                DrawSill(x, y + tall * 0.2f, 0.18f);
                DrawShutters(x, y + tall * 0.19f, y + tall * 0.81f);
                break;
            case Skin.FrenchWindows:
                DrawSurround(x, 0.21f, y, y + tall * 0.85f, 0.13f);
                break;
            case Skin.Stately:
                DrawSurround(x, 0.18f, y + tall * 0.14f, y + tall * 0.8f, 0.18f);
                // After the surround, since a flower box would leave its own paint on the sketch.
                DrawSill(x, y + tall * 0.15f, 0.28f);
                break;
            case Skin.Cottage or Skin.Timber or Skin.LowWindows:
                DrawSurround(x, skin == Skin.LowWindows ? 0.18f : 0.215f, y + tall * 0.3f, y + tall * 0.765f, 0.1f);
                DrawSill(x, y + tall * 0.3f, 0.26f);
                break;
            case Skin.Arched:
                s.Relief(x - 0.12f, x + 0.12f, y + tall * 0.82f, y + tall * 0.92f, 0.14f);
                DrawSill(x, y + tall * 0.17f, 0.25f);
                break;
            case Skin.Panel:
                DrawSill(x, y + tall * 0.28f, 0.32f);
                break;
            case Skin.Ribbon:
                s.Relief(left, right, y + tall * 0.33f, y + tall * 0.36f, 0.14f).Relief(left, right, y + tall * 0.84f, y + tall * 0.865f, 0.4f);
                break;
            case Skin.Loft:
                // The pier stands on the left edge and the next bay adds its own, so neighbours
                // don't draw their border twice.
                s.Small(look.Blank, look.Tint * 0.8f).Relief(left - 0.22f, left + 0.22f, y - 0.3f, y + tall, 0.2f);
                break;
            case Skin.Glass or Skin.GlassFins:
                s.Small(Skin.Metal, _stone * 0.8f).Relief(left - 0.05f, left + 0.05f, y, y + tall, 0.2f);
                break;
            case Skin.Arcade or Skin.ArcadeWindow or Skin.Portico:
                // Plinth, column and capital start from the foot of the wall and not from y, which
                // suits the ground floor. At a height of 4 the column runs from 0.5 to 2.2, where
                // the capital begins.
                s.Small(Skin.Plaster, _stone).Relief(left - 0.34f, left + 0.34f, -0.4f, 0.5f, 0.3f).Post(left, 0.5f, 0.02f, 0.25f, tall * 0.55f - 0.5f, 0.21f, 8)
                    .Relief(left - 0.34f, left + 0.34f, tall * 0.55f, tall * 0.55f + 0.22f, 0.3f);
                break;
            case Skin.Entrance:
                DrawSurround(x, 0.19f, -0.3f, tall * 0.77f, 0.2f);
                DrawDoor(x, tall * 0.6f);
                DrawNumber(x - _bay * 0.35f);
                break;
        }
    }

    /// <param name="half">Of its width, as a share of the bay.</param>
    private void DrawSill(float x, float y, float half)
    {
        s.Small(Skin.Paint, _stone).Relief(x - half * _bay, x + half * _bay, y - 0.11f, y, 0.2f);
        if (!_chance.Is(_flowers))
            return;

        var color = _chance.Below(3);
        s.Small(Skin.Paint, "B06A48").Relief(x - 0.5f, x + 0.5f, y - 0.2f, y + 0.02f, 0.3f);
        for (var plant = -1; plant <= 1; plant++)
            GardenThings.Flowers(s, x + plant * 0.32f, y + 0.14f, 0.26f, 0.21f, color);
    }

    private void DrawSurround(float x, float half, float low, float high, float deep)
    {
        const float Wide = 0.13f;
        half *= _bay;
        s.Relief(x - half - Wide, x - half, low, high, deep).Relief(x + half, x + half + Wide, low, high, deep).Relief(x - half - Wide * 2, x + half + Wide * 2, high, high + 0.18f, deep + 0.09f);
    }

    // Each stands a little off the wall, and none like the next.
    private void DrawShutters(float x, float low, float high)
    {
        s.Small(Skin.Corrugated, _shutter);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            var (hinge, edge, open) = (x + side * _bay * 0.15f, x + side * _bay * 0.32f, _chance.Range(0.08f, 0.3f));
            s.Slats(new(hinge, low, 0.05f), new(edge, low, open), high - low);
        }
    }

    /// <summary>Leaves in a paint of their own, and a lantern beside them.</summary>
    private void DrawDoor(float x, float tall)
    {
        var (paint, half, lantern) = (_chance.Pick(Doors), _bay * 0.19f, x + _bay * 0.34f);
        s.Small(Skin.Paint, paint * 0.72f).Plate(Outlines.Oblong(x, tall / 2, half * 2, tall), 0.03f, 0.03f).Small(Skin.Paint, paint);
        foreach (var middle in (ReadOnlySpan<float>)[x - half / 2, x + half / 2])
            s.Plate(Outlines.Oblong(middle, tall * 0.22f, half * 0.7f, tall * 0.28f), 0.045f, 0.045f).Plate(Outlines.Oblong(middle, tall * 0.68f, half * 0.7f, tall * 0.5f), 0.045f, 0.045f);
        s.Small(Skin.Metal, "D8B068").Relief(x - 0.06f, x + 0.06f, 0.95f, 1.02f, 0.09f);
        StreetThings.WallLantern(s, lantern, tall, 0.17f);
    }

    private void DrawNumber(float x)
    {
        const float Half = 0.15f, Low = 1.8f, High = 2.02f, Tall = 0.13f, Deep = 0.03f;
        var text = _number.ToString(CultureInfo.InvariantCulture);
        s.Small(Skin.Paint, Hues.Navy).Relief(x - Half, x + Half, Low, High, Deep);
        // The foot of the digits comes to 1.845, which leaves 0.045 below and above them on the
        // plate.
        s.Small(Skin.Paint, Hues.White).Text(text, x, (Low + High - Tall) / 2, Deep + 0.01f, Tall);
    }

    private void DrawCreeper(float height)
    {
        var color = _chance.Pick((int[])[1, 4, 4, 0, 3]);
        for (var y = s.GroundAt(0, 0) + 0.3f; y < height; y += 0.4f)
        {
            // Grows with the square of the height, so the plant is narrow at its foot: halfway up,
            // spread is 0.25 and one tuft fits, near the top up to four. Where the ground lies
            // below the wall's foot y is negative, and the clamp keeps the spread at zero.
            var spread = Math.Max(y, 0) / height * y / height;
            for (var x = 0f; x <= spread * 2.4f; x += 0.7f)
            {
                var (size, at) = (_chance.Range(0.55f, 0.8f) + spread * 0.55f, 0.25f + x + _chance.Range(-0.15f, 0.15f));
                s.Small(Skin.LimeCrown, Color.White).Tuft(at, y, size * 0.25f, size);
                if (y > 1.6f)
                    s.Small(Skin.Blooms, Hues.Flower(color)).Tuft(at, y, size * 0.25f + 0.05f, size + 0.1f);
            }
        }
    }
}
