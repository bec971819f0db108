using Quillon;
using static Korvane.Content.City.HouseFixtures;

namespace Korvane.Content.City;

/// <summary>Factories that became clubs, lofts and workshops.</summary>
internal sealed class Brickworks() : District(
    "Brickworks", "Кирпичный", DistrictStyle.Works, "d1 e1 f1 f2 s7 e2 d2",
    minFloors: 2, maxFloors: 6, walls: "A6523C 8B4332 C9B9A6", roof: "E85CA8", blockWidth: 120, blockDepth: 80, turn: -3)
{
    public override float Crowd => 5;
    public override float ShareAtNight => 2;
    internal override float? BetweenTrees => 22;
    internal override bool HasNeon => true;
    internal override Shop[] Shops { get; } = Trades.Of("bar bar bar cafe records records bikes bikes tools radio gallery barber");
    internal override (float Metres, WallFixture[] Kinds) WallFixtures { get; } =
        (13, [Cogs, Arrow, Clock, Stovepipe, Fan, Vane, Lanterns, ShopFixtures.MirrorBall]);

    internal override PropKind? TreeOn(Street street, bool isSunny) => street is { IsLocal: true, Pavement: >= 3 } && isSunny ? PropKind.Pear : null;

    private protected override BuildingLook Dress(BuildingLook look, bool hasShops, ref Chance chance) => look with
    {
        Feature = Feature.Factory, Wall = chance.Is(0.8f) ? Skin.Loft : Skin.Ribbon, FloorHeight = 4, GroundFloorHeight = 4.6f, Blank = Skin.Brick, RoofSkin = Skin.Corrugated,
        GroundFloor = chance.Is(0.5f) ? Skin.Roller : Skin.Loft, HasShops = chance.Is(0.35f), Roof = chance.Pick((RoofKind[])[RoofKind.Flat, RoofKind.Flat, RoofKind.Saw]),
        RoofTint = Color.FromHex("A7A29B"), Tint = Looks.Brick(look.Tint),
    };
}
