using Korvane.Content.City;

namespace Korvane.Content.Interiors;

/// <summary>Says which room lies behind the door of a place.</summary>
public static class PlaceRooms
{
    /// <summary>Null where nobody can go in.</summary>
    public static InteriorKind? Behind(Place place) => place.Kind switch
    {
        "shop" or "tackle" or "fishmarket" => InteriorKind.Grocery,
        "clothes" or "boutique" or "mask" => InteriorKind.ClothesShop,
        "barber" => InteriorKind.Barber,
        "cars" => InteriorKind.Showroom,
        "bank" => InteriorKind.BankHall,
        "licence" or "townhall" or "realtor" or "media" or "port" => InteriorKind.Office,
        "hospital" => InteriorKind.HospitalWard,
        "police" => InteriorKind.PoliceStation,
        "garage" or "taxi" or "truck" or "parts" => InteriorKind.Garage,
        "farm" or "store" => InteriorKind.Barn,
        "cafe" => InteriorKind.Club,
        "house" => place.Id switch
        {
            "house_1" or "house_2" or "house_3" => InteriorKind.Nook,
            "house_4" or "house_5" or "house_6" => InteriorKind.GardenHouse,
            _ => InteriorKind.Villa,
        },
        _ when place.Id == "gang_5" => InteriorKind.Club,
        _ => null,
    };
}
