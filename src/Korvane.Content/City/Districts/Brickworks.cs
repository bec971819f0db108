/*
 * Sets the look of a district of old factories, with neon, workshops and few trees. The override
 * of Dress starts from the floors and colours that District picked, but replaces the roof's colour
 * and passes the wall's through Looks.Brick.
 */
using Korvane.Plan;
using Quillon;
using static Korvane.Content.City.HouseFixtures;

namespace Korvane.Content.City;

/// <summary>Factories that became clubs, lofts and workshops.</summary>
internal sealed class Brickworks() : DistrictLook(minFloors: 2, maxFloors: 6, walls: "A6523C 8B4332 C9B9A6", roof: "E85CA8")
{
    public override float? BetweenTrees => 22;
    public override bool HasNeon => true;
    public override Shop[] Shops { get; } = Trades.Of("bar bar bar cafe records records bikes bikes tools radio gallery barber");
    public override (float Metres, WallFixture[] Kinds) WallFixtures { get; } =
        (13, [Cogs, Arrow, Clock, Stovepipe, Fan, Vane, Lanterns, ShopFixtures.MirrorBall]);

    /// <summary>
    /// A pear needs a local street, a pavement of at least 3 and sun; otherwise there is none.
    /// </summary>
    public override PropKind? TreeOn(Street street, bool isSunny) => street is { IsLocal: true, Pavement: >= 3 } && isSunny ? PropKind.Pear : null;

    /// <summary>
    /// Main street or not, 35% get shops. The district's roof colour stays only as the accent,
    /// because RoofTint is overwritten here.
    /// </summary>
    private protected override BuildingLook Dress(BuildingLook look, bool hasShops, ref Chance chance) => look with
    {
        Feature = Feature.Factory, Wall = chance.Is(0.8f) ? Skin.Loft : Skin.Ribbon, FloorHeight = 4, GroundFloorHeight = 4.6f, Blank = Skin.Brick, RoofSkin = Skin.Corrugated,
        GroundFloor = chance.Is(0.5f) ? Skin.Roller : Skin.Loft, HasShops = chance.Is(0.35f), Roof = chance.Pick((RoofKind[])[RoofKind.Flat, RoofKind.Flat, RoofKind.Saw]),
        RoofTint = Color.FromHex("A7A29B"), Tint = Looks.Brick(look.Tint),
    };
}
