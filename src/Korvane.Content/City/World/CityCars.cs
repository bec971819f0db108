using System.Numerics;
using Korvane.Content.Vehicles;
using Korvane.Plan;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>Shows the cars around the target that stand in the streets for good: the same as those that drive, thinned by distance.</summary>
/// <param name="isNear">Those at arm's length, with all that is in them. They take much memory, so its cells are small.</param>
public sealed class CityCars(CityArt art, bool isNear) : CityLayer(reach: ReachOf(isNear, 1), parts: isNear ? 10 : 5), IUpdate
{
    /// <summary>Metres that somebody in a hurry covers until the next cells are there.</summary>
    private const float Headway = 20;

    private readonly ParkedCars _parked = new(art.Cars);

    public void Update(float delta) => Reach = ReachOf(isNear, Host.Get<RenderWorld>().Quality.DetailBias);

    protected override GameObject Build(int cell)
    {
        var (corner, cars) = (CornerOf(cell), new GameObject($"Cars {cell}"));
        foreach (var car in CarsNear(CityPlan.CellAt(corner + new Vector2(CellSize / 2))))
        {
            if (new Vector2(car.Place.X, car.Place.Z) - corner is { X: >= 0, Y: >= 0 } at && at.X < CellSize && at.Y < CellSize)
                cars.Add(isNear ? _parked.BuildNear(car) : _parked.BuildPlain(car, CarShapes.BlocksFrom));
        }

        return cars;
    }

    private static float ReachOf(bool isNear, float detail) => (isNear ? ParkedCars.Near : CarShapes.BlocksFrom) * detail + Headway;

    private IEnumerable<ParkedCar> CarsNear(int cell)
    {
        var sketch = Sketch.Blind(art.Plan.Terrain);
        foreach (var prop in art.Plan.BlocksNear(cell).SelectMany(block => art.Plan.Props[block]).Where(static prop => prop.Kind is PropKind.Car or PropKind.CarPark or PropKind.Lorry or PropKind.ArmyLorry))
            PropShapes.Draw(sketch, prop, art.Plan.FootOf(prop));
        return sketch.Cars.Concat(art.Landmarks.Cars);
    }
}
