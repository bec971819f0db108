/*
 * Dresses the old town in arcades and arched walls over cobbles, and lets its houses lean across
 * the lanes. Floors and colours come from the base class.
 */
using Korvane.Plan;
using static Korvane.Content.City.HouseFixtures;

namespace Korvane.Content.City;

/// <summary>The old town: arcades, courtyards, and arches across the lanes.</summary>
internal sealed class Saltgate() : DistrictLook(minFloors: 3, maxFloors: 5, walls: "EFE3CB E3B888 C98B7B", roof: "A84E38")
{
    public override Skin StreetSkin => Skin.Cobbles;
    public override (Skin Skin, string Paint, string Edge, float Width)? Forecourt => (Skin.Setts, "B87858", "E0D0B0", 7);
    public override bool HasArches => true;
    public override Shop[] Shops { get; } = Trades.Of($"{Trades.Everywhere} antiques antiques antiques antiques clocks clocks books tools shoes gallery");
    public override (float Metres, WallFixture[] Kinds) WallFixtures { get; } = (19, [Basket, Basket, Cage, Lanterns, Clock, Pinwheel, Fan, Vane]);

    /// <summary>
    /// Only proper streets get orange trees; other kinds, such as lanes, stay without.
    /// </summary>
    public override PropKind? TreeOn(Street street, bool isSunny) => street.Kind == StreetKind.Street ? PropKind.Orange : null;

    /// <summary>
    /// Arcades come up two times in three whether or not there are shops, so hasShops changes only
    /// the flag. No height is set for the ground floor, which keeps the value of BuildingLook.
    /// </summary>
    private protected override BuildingLook Dress(BuildingLook look, bool hasShops, ref Chance chance) => look with
    {
        Wall = chance.Pick((Skin[])[Skin.Shuttered, Skin.Arched, Skin.Arched, Skin.FrenchWindows]), FloorHeight = 3.2f,
        GroundFloor = chance.Pick((Skin[])[Skin.Arcade, Skin.Arcade, Skin.Entrance]), HasShops = hasShops, HasBalconies = chance.Is(0.3f), HasLaundry = chance.Is(0.25f),
    };
}
