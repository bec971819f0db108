/*
 * Dresses the houses of Exchange with flat roofs, roof gardens and shops at street level. Dress
 * takes the look that the base class began and replaces its number of floors, so only the colour
 * drawn there lives on in the walls.
 */
using Korvane.Plan;
using Quillon;
using static Korvane.Content.City.HouseFixtures;

namespace Korvane.Content.City;

/// <summary>Downtown: glass towers on banks of stone, neon and roof gardens.</summary>
internal sealed class Exchange() : DistrictLook(minFloors: 12, maxFloors: 42, walls: "9FB7C6 D5DCE0 54697A", roof: "FFB454")
{
    public override (Skin Skin, string Paint, string Edge, float Width)? Forecourt => (Skin.Setts, "6A747C", "E8E4DC", 10);
    public override float? BetweenTrees => 22;
    public override Shop[] Shops { get; } =
        Trades.Of("cafe soup bar hotel bank tailor coats coats jeweller jeweller optician radio books toys shoes clocks gallery chemist gelato flowers");
    public override (float Metres, WallFixture[] Kinds) WallFixtures { get; } = (24, [Lift, Lift, Clock, Fan, Coin, Stovepipe]);

    public override PropKind? TreeOn(Street street, bool isSunny) => PropKind.Plane;

    /// <summary>
    /// Below(5) gives 0 to 4, hence 3 to 7 upper floors, at most 5.2 + 7 × 3.8 = 31.8 m. The tint
    /// was already a tenth white; with 45% more, about half of the wall's own colour is left (0.9 ×
    /// 0.55).
    /// </summary>
    private protected override BuildingLook Dress(BuildingLook look, bool hasShops, ref Chance chance) => look with
    {
        Feature = Feature.RoofGarden,
        Wall = chance.Pick((Skin[])[Skin.Stately, Skin.Ribbon, Skin.GlassFins]), FloorHeight = 3.8f, GroundFloorHeight = 5.2f, Blank = Skin.Stone,
        GroundFloor = chance.Is(0.2f) ? Skin.Arcade : Skin.Showcase, HasShops = true, Roof = RoofKind.Flat, UpperFloors = 3 + chance.Below(5), Tint = Color.Lerp(look.Tint, Color.White, 0.45f),
    };
}
