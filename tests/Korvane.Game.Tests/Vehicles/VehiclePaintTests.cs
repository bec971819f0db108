using Korvane.Game.Core.Vehicle.PaintColor;
using Quillon;
using Quillon.Rendering;
using Quillon.Testing;

namespace Korvane.Game.Tests.Vehicles;

public sealed class VehiclePaintTests
{
    [Fact]
    public void The_shading_of_a_body_stays_under_each_paint_that_it_wears()
    {
        using var test = new TestHost();
        test.Host.Add(new RenderWorld(test.Host));
        var (source, shading) = (new Quillon.Rendering.Material("VehiclePaint"), new Texture("Shading", 1, 1));
        var car = new GameObject("Car");
        var body = car.Add(new MeshRenderer(new Mesh("Body", [], [], []), source));
        var paint = car.Add(new VehiclePaint());
        test.Scene.Add(car);

        paint.SetAmbientOcclusion(shading); // loaded before the parts stand
        paint.Initialize();
        Assert.Same(shading, body.Materials[0].BaseMap);

        paint.EnableReflectivePaint(new Quillon.Rendering.Material("VehiclePaint reflective"));
        Assert.Same(shading, body.Materials[0].BaseMap);
        Assert.Null(source.BaseMap); // other cars wear that
    }
}
