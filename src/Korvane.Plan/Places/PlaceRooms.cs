namespace Korvane.Plan;

/// <summary>Says which room lies behind the door of a place.</summary>
public static class PlaceRooms
{
    /// <summary>The colour of a room's door from both sides, and of the shop front around it.</summary>
    public static string PaintOf(InteriorKind room) => room switch
    {
        InteriorKind.Grocery => "3F8F6C",
        InteriorKind.FishMarket => "35709E",
        InteriorKind.TackleShop => "A87038",
        InteriorKind.ClothesShop => "C8735A",
        InteriorKind.Boutique => "7A2F4C",
        InteriorKind.Barber => "A8483A",
        InteriorKind.GunShop => "62784A",
        InteriorKind.Showroom or InteriorKind.Rental => "4A5258",
        InteriorKind.BankHall or InteriorKind.TownHall => "4F8A7C",
        InteriorKind.Office => "C8963F",
        InteriorKind.Studio => "D8AC38",
        InteriorKind.HospitalWard => "5FB8A0",
        InteriorKind.PoliceStation => "3B5FB8",
        InteriorKind.Cafe => "35888E",
        InteriorKind.Club => "B8508A",
        InteriorKind.Garage => "B8543E",
        InteriorKind.Warehouse => "3F8796",
        InteriorKind.Nook or InteriorKind.GardenHouse or InteriorKind.Villa or InteriorKind.Barn => "F4ECDC",
        _ => "4A4442",
    };

    /// <summary>Null for what lies in the open air.</summary>
    public static InteriorKind? Behind(Place place) => place.Kind switch
    {
        _ when place.Id == "gang_5" => InteriorKind.Club,
        "shop" or "gas_station" => InteriorKind.Grocery,
        "fishmarket" => InteriorKind.FishMarket,
        "tackle" => InteriorKind.TackleShop,
        "clothes" or "mask" => InteriorKind.ClothesShop,
        "boutique" => InteriorKind.Boutique,
        "barber" => InteriorKind.Barber,
        "gunshop" or "army" => InteriorKind.GunShop,
        "cars" => InteriorKind.Showroom,
        "rent" => InteriorKind.Rental,
        "bank" => InteriorKind.BankHall,
        "townhall" => InteriorKind.TownHall,
        "licence" or "realtor" => InteriorKind.Office,
        "media" => InteriorKind.Studio,
        "hospital" => InteriorKind.HospitalWard,
        "police" or "jail" => InteriorKind.PoliceStation,
        "garage" or "taxi" or "truck" or "parts" or "impound" or "parking" => InteriorKind.Garage,
        "port" or "store" => InteriorKind.Warehouse,
        "gang" or "blackmarket" => InteriorKind.Hideout,
        "farm" => InteriorKind.Barn,
        "cafe" => InteriorKind.Cafe,
        "house" => place.Id switch
        {
            "house_1" or "house_2" or "house_3" => InteriorKind.Nook,
            "house_4" or "house_5" or "house_6" => InteriorKind.GardenHouse,
            _ => InteriorKind.Villa,
        },
        _ => null,
    };
}
