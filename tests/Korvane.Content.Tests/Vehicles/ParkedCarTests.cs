using System.Numerics;
using Korvane.Content.City;
using Korvane.Content.Vehicles;
using Korvane.Content.Vehicles.Fitting;
using Quillon;
using Quillon.Physics;
using Quillon.Physics.Vehicles;

namespace Korvane.Content.Tests.Vehicles;

/// <summary>Parked cars of the scenery never move.</summary>
public sealed class ParkedCarTests
{
    private static readonly VehicleMeshes Meshes = new();

    /// <param name="overlap">Metres by which the driver has misjudged the gap.</param>
    [Theory]
    [InlineData("Kettle", 25, 0.15f)]
    [InlineData("Kettle", 50, 0.4f)]
    [InlineData("Dumpling", 25, 0.4f)]
    [InlineData("Dumpling", 50, 0.15f)]
    public void Who_brushes_a_parked_car_slides_past(string name, float kmh, float overlap)
    {
        using var track = new TestTrack(Meshes, VehicleModels.Get(name));
        track.Drive(40, new CarInput(1, 0, 0), () => track.SpeedKmh >= kmh);
        var (start, ahead) = (track.Body.Position, new Vector2(track.Body.Forward.X, track.Body.Forward.Z));
        var sketch = new Sketch(Pen.Dry(), Pen.Dry());
        CarShapes.Park(sketch, seed: 1);
        var parked = sketch.Obstacles[0];
        var place = new Vector2(start.X, start.Z) + ahead * 10 - Polygon.LeftOf(ahead) * ((VehicleFitter.BoundsOf(VehicleModels.Get(name)).Size.X + parked.Size.X) / 2 - overlap);
        var solids = new StaticGeometry();
        (parked with { Foot = Pen.At(place, 0.05f), Ahead = ahead }).AddTo(solids);
        var scenery = new GameObject("scenery") { Layer = Layers.Props };
        scenery.Add(solids);
        track.Vehicle.Host.Scenes.Active.Add(scenery);

        track.Drive(2, new CarInput(0.5f, 0, 0));
        Assert.True(track.SpeedKmh > kmh * 0.6f, $"{track.SpeedKmh:0} km/h are left");
    }
}
