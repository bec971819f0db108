using System.Numerics;
using Korvane.Content.Vehicles;
using Korvane.Plan;
using Quillon;
using Quillon.Collections;
using Quillon.Maths;

namespace Korvane.LocalWorld.Vehicles;

/// <summary>Where somebody always parks the same car.</summary>
/// <param name="Facing">Unit vector towards the car's front.</param>
/// <param name="IsLocked">Its owner is fond of it.</param>
public sealed record ParkingSpot(Vector2 Place, Vector2 Facing, uint ModelId, Color Paint, bool IsLocked);

/// <summary>Which cars stand in which street.</summary>
public sealed class ParkingPlan
{
    private const int CellSize = 200;
    private const float ShareOfWideStreets = 0.045f, ShareOfNarrowStreets = 0.2f; // of their places
    private const float ShortestLane = 16;
    private const int DearestUnlocked = 9; // a Chestnut

    private readonly CellIndex<ParkingSpot> _cells = new();

    public ParkingPlan(CityPlan plan, Lanes lanes)
    {
        var random = new RandomSource(17); // the same cars on every day
        foreach (var (place, facing, isNarrow) in PlacesIn(plan, lanes))
            Add(place, facing, isNarrow ? ShareOfNarrowStreets : ShareOfWideStreets);

        void Add(Vector2 place, Vector2 facing, float share)
        {
            if (!random.Chance(share) || Districts.At(place) is not { } district)
                return;

            var model = random.Pick(LocalCars.In(district));
            _cells.Add(new(place, facing, model, random.Pick(Paints.All).Color, model is > DearestUnlocked and <= 13), CellAt(place));
        }
    }

    /// <summary>Everywhere where a car can stand at the side of a street.</summary>
    /// <param name="isWanted">By their place; null for all.</param>
    public static IEnumerable<(Vector2 Place, Vector2 Facing, bool IsNarrow)> PlacesIn(CityPlan plan, Lanes lanes, Func<Vector2, bool>? isWanted = null) =>
        plan.ParkingPlaces.Where(place => isWanted?.Invoke(place.Place) != false).Select(static place => (place.Place, place.Facing, false)).Concat(lanes.All
            .Where(lane => lane.IsNarrow && isWanted?.Invoke(lane.ParkingPlace) != false
                && lane.Length > ShortestLane && lane.Open.From < lane.Length / 2 - 3 && lane.Open.To > lane.Length / 2 + 3
                && Bays.HasRoom(plan, lane.ParkingPlace, lane.Direction))
            .Select(static lane => (lane.ParkingPlace, lane.Direction, true)));

    /// <summary>Adds all up to 200 m away, and some beyond.</summary>
    public void CollectNear(Vector2 place, ICollection<ParkingSpot> found) => _cells.CollectNeighbours(CellAt(place), found);

    private static Cell CellAt(Vector2 place) => Cell.At(place.X, place.Y, CellSize);
}
