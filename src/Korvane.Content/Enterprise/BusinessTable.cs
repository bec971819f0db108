using Korvane.Game.Meta.Business;
using Korvane.Plan;

namespace Korvane.Content.Enterprise;

/// <param name="StartPrice">Of the first bid, and what all else goes by.</param>
public sealed record Business(uint Id, Place Place, EBusinessType Type, ulong StartPrice)
{
    public string NameKey => $"_place_{Place.Id}";
    public string TypeKey => $"_businessType{(int)Type}";

    /// <summary>With its kind and its part of the city, for those who don't stand before it.</summary>
    public string LotKey => $"_lot_{Place.Id}";

    /// <summary>For nearly two days with an owner who is there a lot.</summary>
    public uint SupplyCapacity => (uint)(StartPrice * 72 / 1_000);

    /// <summary>What the people of the city buy there.</summary>
    public uint UnitsIn(double busyHours, double quietHours) =>
        (uint)(BusinessProfit.For(StartPrice, busyHours, quietHours) / (BusinessTable.UnitPrice - BusinessTable.UnitCost));
}

/// <summary>Every business that can be owned, by the number of its place.</summary>
public static class BusinessTable
{
    public const uint UnitCost = 5, UnitPrice = 10, DeliveryPrice = 300, LeastOrder = 1_000;
    public const uint LeaseDays = 14, EmptySupplyDaysToSeize = 3, OfflineDaysToSeize = 7;
    public const byte CommissionPercent = 10;

    public static IReadOnlyList<Business> All { get; } =
    [
        .. Places.All.Where(static place => Describe(place).Type != EBusinessType.None)
            .Select(static (place, i) => new Business((uint)i + 1, place, Describe(place).Type, Describe(place).StartPrice)),
    ];

    public static Business? Find(uint id) => id > 0 && id <= All.Count ? All[(int)id - 1] : null;

    private static (EBusinessType Type, ulong StartPrice) Describe(Place place) => place.Kind switch
    {
        "shop" => (EBusinessType.Shop, 120_000),
        "clothes" => (EBusinessType.ClothesShop, 150_000),
        "gas_station" => (EBusinessType.GasStation, 260_000),
        "cars" => (EBusinessType.VehicleShop, 600_000),
        "gunshop" => (EBusinessType.GunShop, 300_000),
        "boutique" => (EBusinessType.PremiumClothesShop, 350_000),
        "mask" => (EBusinessType.MaskShop, 90_000),
        "barber" => (EBusinessType.Barbershop, 80_000),
        _ => default,
    };
}
