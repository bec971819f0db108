using System.Numerics;
using Korvane.Content.City;
using Korvane.Content.Vehicles;
using Quillon;
using Quillon.Maths;

namespace Korvane.LocalWorld.Vehicles;

/// <summary>Where somebody always parks the same car.</summary>
/// <param name="Facing">Unit vector towards the car's front.</param>
/// <param name="IsLocked">Its owner is fond of it.</param>
public sealed record ParkingSpot(Vector2 Place, Vector2 Facing, uint ModelId, Color Paint, bool IsLocked);

/// <summary>Which cars stand in which street: each district has a taste of its own.</summary>
public sealed class ParkingPlan
{
    private const int CellSize = 200;
    private const float ShareOfWideStreets = 0.045f, ShareOfNarrowStreets = 0.2f; // of their places
    private const float ShortestLane = 16;
    private const int DearestUnlocked = 9; // a Chestnut

    private readonly ILookup<(int, int), ParkingSpot> _cells;

    public ParkingPlan(CityPlan plan, Lanes lanes)
    {
        var random = new RandomSource(17); // the same cars on every day
        var spots = new List<ParkingSpot>();
        foreach (var place in plan.ParkingPlaces)
            Add(place.Place, place.Facing, ShareOfWideStreets);
        foreach (var lane in lanes.All)
        {
            if (lane.IsNarrow && lane.Length > ShortestLane)
                Add(lane.ParkingPlace, lane.Direction, ShareOfNarrowStreets);
        }

        _cells = spots.ToLookup(spot => CellAt(spot.Place));

        void Add(Vector2 place, Vector2 facing, float share)
        {
            if (!random.Chance(share) || Districts.At(place) is not { } district)
                return;

            var model = random.Pick(ModelsIn(district));
            spots.Add(new(place, facing, model, random.Pick(Paints.All).Color, model is > DearestUnlocked and <= 13));
        }
    }

    public IEnumerable<ParkingSpot> Around(Vector2 place, float metres)
    {
        var reach = (int)MathF.Ceiling(metres / CellSize);
        var (x, z) = CellAt(place);
        for (var i = x - reach; i <= x + reach; i++)
        {
            for (var j = z - reach; j <= z + reach; j++)
            {
                foreach (var spot in _cells[(i, j)])
                {
                    if (Vector2.Distance(spot.Place, place) < metres)
                        yield return spot;
                }
            }
        }
    }

    private static (int, int) CellAt(Vector2 place) => ((int)MathF.Floor(place.X / CellSize), (int)MathF.Floor(place.Y / CellSize));

    private static uint[] ModelsIn(District district) => district.Style switch
    {
        DistrictStyle.Terraces => [1, 1, 2, 2, 3, 4, 15, 15, 16],
        DistrictStyle.Hillside => [1, 1, 2, 7, 15, 16],
        DistrictStyle.Resort => [2, 5, 8, 11, 12, 15],
        DistrictStyle.Gardens => [4, 5, 9, 9, 10, 13],
        DistrictStyle.Towers => [3, 5, 8, 10, 12, 17],
        DistrictStyle.Civic => [2, 3, 3, 4, 5, 15],
        DistrictStyle.Slabs => [1, 2, 3, 3, 8, 16],
        DistrictStyle.Works or DistrictStyle.Docks => [1, 6, 6, 7, 16],
        _ => [4, 7, 9, 16],
    };
}
