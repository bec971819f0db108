using Korvane.Content.Catalogue;
using Korvane.Game.Core.Vehicle.ParkingLot;
using Korvane.Game.Core.Vehicle.Shop;
using Korvane.Plan;

namespace Korvane.Content.Vehicles.Ownership;

/// <summary>What it costs to own a vehicle. Screens show these prices, and the world charges them.</summary>
public static class CarTable
{
    public const int CoOwnersLimit = 5, CoOwnerPrice = 500, EvacuationPrice = 300, ImpoundPrice = 500;

    /// <summary>Each of them has so many places.</summary>
    public const int LotsOfParking = 12;

    private const int FirstMotorcycle = 15;

    public static IReadOnlyList<RentDurationPrice> RentPrices { get; } =
        [new(ERentDuration.OneDay, 250), new(ERentDuration.ThreeDays, 700), new(ERentDuration.SevenDays, 1_500)];

    /// <summary>Their order stands in saves.</summary>
    public static IReadOnlyList<Place> Parkings { get; } = [.. Places.All.Where(static place => place.Kind == "parking"), Places.Named("garage_1")];

    /// <summary>The garage gives its places away, the others let them.</summary>
    public static bool IsForRent(Place parking) => parking.Kind == "parking";

    /// <summary>Empty where no vehicles are sold.</summary>
    public static VehicleShopStockData[] StockOf(Place dealer) => dealer.Kind != "cars" ? [] :
    [
        .. VehicleModels.All.Where(model => model.Price > 0 && model.Id >= FirstMotorcycle == (dealer.Id == "cars_2"))
            .Select(static model => new VehicleShopStockData((uint)model.Id, model.Price, KvPrices.Of(model.Price))),
    ];

    /// <summary>For an hour.</summary>
    public static long RentOf(uint model) => model < FirstMotorcycle ? 900 : 400;

    public static long PriceOf(uint model) => VehicleModels.All.FirstOrDefault(known => known.Id == model)?.Price ?? 0;
}
