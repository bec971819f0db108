namespace Korvane.Plan;

/// <summary>By what rooms are known from the street.</summary>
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
}
