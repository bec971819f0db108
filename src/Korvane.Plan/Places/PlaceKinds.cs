/*
 * Finds what a place has in common with its kind from the place's id. The table is built once,
 * keyed by the word before the number, and Place calls Of in a field initializer, so an id without
 * a row here stops the place from being created.
 */
using static Korvane.Plan.InteriorKind;

namespace Korvane.Plan;

/// <summary>What places there can be. Their houses are dressed by PlaceLooks of the scenery, and their signs on the maps are in MapMarks.</summary>
internal static class PlaceKinds
{
    /// <summary>
    /// A row without a room leaves it null, and one without a reach gets 15 metres. ToDictionary
    /// throws on a repeated name, so each word can have just one row.
    /// </summary>
    private static readonly Dictionary<string, PlaceKind> All = ((PlaceKind[])
    [
        new("spawn", Reach: 45),
        new("cafe", Cafe),
        new("shop", Grocery),
        new("clothes", ClothesShop),
        new("boutique", Boutique),
        new("mask", ClothesShop),
        new("barber", Barber),
        new("gunshop", GunShop),
        new("blackmarket", Hideout),
        new("tackle", TackleShop),
        new("fishmarket", FishMarket),
        new("fish"),
        new("farm", Barn, Reach: 60),
        new("gas_station", Grocery, Reach: 25),
        new("cars", Showroom),
        new("rent", Rental),
        new("garage", Garage),
        new("parts", Garage),
        new("impound", Garage),
        new("parking", Garage),
        new("taxi", Garage),
        new("truck", Garage),
        new("store", Warehouse),
        new("port", Warehouse, Reach: 60),
        new("bank", BankHall),
        new("townhall", TownHall),
        new("licence", Office),
        new("realtor", Office),
        new("hospital", HospitalWard, Reach: 60),
        new("police", PoliceStation, Reach: 60),
        new("jail", PoliceStation),
        new("media", Studio, Reach: 60),
        new("army", GunShop, Reach: 60),
        new("gang", Hideout, Reach: 60),
        new("house", Villa),
        new("mark", Reach: 60),

        // Of the camp, see CampPoints.
        new("guard"),
        new("steal"),
        new("wall"),
    ]).ToDictionary(static kind => kind.Name);

    /// <summary>
    /// Cuts at the last underscore, so gas_station_3 gives gas_station and not gas. An id without
    /// any underscore throws at the cut, before the lookup.
    /// </summary>
    public static PlaceKind Of(string placeId) => All.TryGetValue(placeId[..placeId.LastIndexOf('_')], out var kind) ? kind
        : throw new ArgumentException($"PlaceKinds has no row for the kind of place {placeId}");
}
