namespace Korvane.Plan;

public enum InteriorKind
{
    // Homes, from the cheapest to the dearest.
    Nook, GardenHouse, Villa,

    // Shops and services.
    Grocery, ClothesShop, Boutique, Barber, Showroom, Rental, BankHall, Office, HospitalWard, Garage, Barn, Club, Cafe, FishMarket, TackleShop, GunShop, TownHall, Studio, Warehouse, Hideout,

    // Law.
    PoliceStation, Jail,

    /// <summary>Where a new character is made.</summary>
    CreationStage,
}
