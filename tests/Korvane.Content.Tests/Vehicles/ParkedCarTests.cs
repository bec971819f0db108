/*
 * Checks how parked cars are drawn at three levels of detail and how a moving car gets past one.
 * The drawing tests go through the models that have a car design and compare meshes, bounds and
 * draw distances without a track. The brushing test drives a real vehicle along the solid shape
 * that CarShapes.Park leaves in a sketch.
 */
using System.Numerics;
using Korvane.Content.City;
using Korvane.Content.Vehicles;
using Korvane.Content.Vehicles.Fitting;
using Korvane.Plan;
using Quillon;
using Quillon.Physics;
using Quillon.Physics.Vehicles;
using Quillon.Rendering;

namespace Korvane.Content.Tests.Vehicles;

/// <summary>Parked cars of the scenery never move.</summary>
public sealed class ParkedCarTests
{
    private static readonly VehicleMeshes Meshes = new();

    /// <summary>Each block of a street's mesh is seen or left out by itself, so all have to be equally long.</summary>
    [Fact]
    public void Every_model_becomes_one_piece_of_the_street()
    {
        foreach (var model in VehicleModels.All.Where(static model => model.Car is not null))
        {
            var pen = new Pen();
            new CarBlock(model).Draw(pen, new(new(50, 3, 0), Quaternion.Identity, model.Id, Paint: 0));
            var (block, car) = (pen.ToMesh(model.Name)!, VehicleFitter.BoundsOf(model).Size);

            Assert.Equal(CarBlock.Triangles * 3, block.IndexCount);
            // The difference is taken over the three axes together: 0.7 m on each would already be
            // 1.21 m and fail.
            Assert.True(Vector3.Distance(block.Bounds.Size, car) < 1.2f, $"{model}: {block.Bounds.Size} instead of {car}");
        }
    }

    /// <summary>Distances are measured from the middle of each shape, and are shortest on weak machines.</summary>
    [Fact]
    public void At_no_distance_a_parked_car_is_missing()
    {
        foreach (var model in VehicleModels.All.Where(static model => model.Car is not null))
        {
            var car = new ParkedCar(default, Quaternion.Identity, model.Id, Paint: 0);
            var (parked, pen) = (new ParkedCars(Meshes), new Pen());
            new CarBlock(model).Draw(pen, car);
            var (near, plain) = (parked.BuildNear(car).Get<MeshRenderer>(), parked.BuildPlain(car, CarShapes.BlocksFrom).Get<MeshRenderer>());

            // Near shape, plain shape and street block take over from one another as the viewer
            // moves away, so the two changes between them are checked in turn.
            AssertMeet(near.Mesh!.Bounds, near.DrawDistance, plain.Mesh!.Bounds, plain.DrawFrom);
            AssertMeet(plain.Mesh!.Bounds, plain.DrawDistance, pen.ToMesh(model.Name)!.Bounds, CarShapes.BlocksFrom - ParkedCars.Overlap);

            // When the fine shape vanishes, the viewer is to * bias from its middle, and may be
            // nearer to the coarse one by the distance between the middles. The coarse shape is
            // there by then if that distance is less than the biased overlap: 8 m of overlap at a
            // bias of 0.5 would allow 4 m.
            void AssertMeet(Bounds fine, float to, Bounds coarse, float from) =>
                Assert.True(Vector3.Distance(fine.Center, coarse.Center) < (to - from) * QualitySettings.Low.DetailBias, $"{model.Name} is gone {to} metres away");
        }
    }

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
        // The parked car stands 10 m ahead on the right. Half of both widths would make the sides
        // just touch, and the overlap brings them closer: widths of 1.6 and 1.8 m with 0.15 m
        // overlap give 1.55 m between the middle lines.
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
