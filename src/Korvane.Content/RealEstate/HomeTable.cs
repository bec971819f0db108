using Korvane.Plan;

namespace Korvane.Content.RealEstate;

/// <param name="InfoPrice">What the realtor takes for the details of one.</param>
public sealed record HomeClass(uint Id, uint Price, uint CarPlaces, uint InfoPrice)
{
    private const uint TaxedPart = 5_000; // 0.02 % an hour

    public string NameKey => $"_home{Id}";
    public uint HourlyTax => Price / TaxedPart;
}

public sealed record Home(uint Id, Place Place, HomeClass Class)
{
    public string NameKey => $"_place_{Place.Id}";
}

/// <summary>Every home that can be owned, by the number of its place.</summary>
public static class HomeTable
{
    public static IReadOnlyList<HomeClass> Classes { get; } = [new(1, 36_000, 1, 200), new(2, 320_000, 2, 600), new(3, 1_400_000, 4, 2_000)];

    public static IReadOnlyList<Home> All { get; } =
    [
        .. Places.All.Where(static place => place.Kind == "house").Select(static (place, i) => new Home((uint)i + 1, place, place.Room switch
        {
            InteriorKind.Nook => Classes[0],
            InteriorKind.GardenHouse => Classes[1],
            _ => Classes[2],
        })),
    ];

    public static Home? Find(uint id) => id > 0 && id <= All.Count ? All[(int)id - 1] : null;
}
