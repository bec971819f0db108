using Quillon;
using static Korvane.Content.City.HouseFixtures;

namespace Korvane.Content.City;

/// <summary>Downtown: glass towers on banks of stone, neon and roof gardens.</summary>
internal sealed class Exchange() : District(
    "Exchange", "Биржа", DistrictStyle.Towers, "r2 d2 d3 r3 q2",
    minFloors: 12, maxFloors: 42, walls: "9FB7C6 D5DCE0 54697A", roof: "FFB454", blockWidth: 90, blockDepth: 90, turn: 12)
{
    public override float Crowd => 12;
    public override float ShareAtNight => 1;
    internal override (Skin Skin, string Paint, string Edge, float Width)? Forecourt => (Skin.Setts, "6A747C", "E8E4DC", 10);
    internal override float? BetweenTrees => 22;
    internal override Shop[] Shops { get; } =
        Trades.Of("cafe soup bar hotel bank tailor coats coats jeweller jeweller optician radio books toys shoes clocks gallery chemist gelato flowers");
    internal override (float Metres, WallFixture[] Kinds) WallFixtures { get; } = (24, [Lift, Lift, Clock, Fan, Coin, Stovepipe]);

    internal override PropKind? TreeOn(Street street, bool isSunny) => PropKind.Plane;

    private protected override BuildingLook Dress(BuildingLook look, bool hasShops, ref Chance chance) => look with
    {
        Feature = Feature.RoofGarden,
        Wall = chance.Pick((Skin[])[Skin.Stately, Skin.Ribbon, Skin.GlassFins]), FloorHeight = 3.8f, GroundFloorHeight = 5.2f, Blank = Skin.Stone,
        GroundFloor = chance.Is(0.2f) ? Skin.Arcade : Skin.Showcase, HasShops = true, Roof = RoofKind.Flat, UpperFloors = 3 + chance.Below(5), Tint = Color.Lerp(look.Tint, Color.White, 0.45f),
    };
}
