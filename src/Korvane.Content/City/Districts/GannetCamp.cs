/*
 * Dresses the camp in two steps. Dress picks a panel block, a plank hut or a brick hall before the
 * place is known; PaintAt later lays the colour of the local company over it. CompanyAt depends on
 * the place alone, so whoever asks about the same spot gets the same letter and paint.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;
using static Korvane.Content.City.HouseFixtures;

namespace Korvane.Content.City;

/// <summary>The army: people sleep behind panels, things lie in huts of planks, and everybody eats in halls of brick.</summary>
internal sealed class GannetCamp() : DistrictLook(minFloors: 1, maxFloors: 3, walls: "A9A98A C8C3A8 B7B294", roof: "5E6B46")
{
    private static readonly Color[] Fatigues = Hues.List("5E6B46 6E6240 46584C");

    public override (float Metres, WallFixture[] Kinds) WallFixtures { get; } = (40, [Fan, Vane, Stovepipe]);

    /// <summary>Each company has a colour and paints whatever stands still.</summary>
    public static (char Letter, Color Paint) CompanyAt(Vector2 place)
    {
        const float Parish = 150;
        // Floor rather than a plain cast keeps the squares even across zero: x = -10 falls in
        // square -1, not 0. The square seeds the draw, and 0 to 6 becomes A to G.
        var number = new Chance((int)MathF.Floor(place.X / Parish), (int)MathF.Floor(place.Y / Parish)).Below(7);
        return ((char)('A' + number), Color.Lerp(Hues.Cloth(number), Color.FromHex("8A8A62"), 0.25f));
    }

    public override BuildingLook PaintAt(Vector2 place, BuildingLook look)
    {
        var paint = CompanyAt(place).Paint;
        // Brick halls, known by their Loft walls, keep their tint and take the paint on the roof
        // only.
        return look with { RoofTint = Color.Lerp(look.RoofTint, paint, 0.8f), Tint = look.Wall == Skin.Loft ? look.Tint : Color.Lerp(look.Tint, paint, 0.3f) };
    }

    private protected override BuildingLook Dress(BuildingLook look, bool hasShops, ref Chance chance)
    {
        look = look with
        {
            Feature = Feature.Barracks, RoofTint = Looks.Weather(chance.Pick(Fatigues), ref chance),
            Wall = Skin.Panel, FloorHeight = 3, GroundFloorHeight = 3.2f, IsAttached = false, HasCornice = false, RoofSkin = Skin.Corrugated,
        };
        var use = chance; // the plan of the camp stays as it is
        // Tested from the top: 0.1 gives a hut, 0.4 a hall, and 0.7 keeps the panels and the drawn
        // floors.
        return use.Next() switch
        {
            < 0.3f => look with { Wall = Skin.Timber, Blank = Skin.Planks, Tint = Color.Lerp(look.Tint, look.RoofTint, 0.25f), UpperFloors = 0, GroundFloorHeight = 3.6f, Roof = RoofKind.Gable },
            < 0.55f => look with
            {
                Wall = Skin.Loft, Blank = Skin.Brick, Tint = Looks.Brick(Color.FromHex("A8604A")), UpperFloors = 0, GroundFloorHeight = 5.4f, BayWidth = 4, Roof = RoofKind.Saw,
            },
            _ => look,
        };
    }
}
