/*
 * Checks that a body keeps its shading texture when the paint is first put on and when it is
 * changed, whether the texture came from the model or from the paint material.
 */
using Korvane.Game.Core.Vehicle.PaintColor;
using Quillon;
using Quillon.Rendering;
using Quillon.Testing;

namespace Korvane.Game.Tests.Vehicles;

public sealed class VehiclePaintTests
{
    [Theory]
    [InlineData(false, Label = "the model's, loaded before the parts stand")]
    [InlineData(true, Label = "the paint's own")]
    public void The_shading_of_a_body_stays_under_each_paint_that_it_wears(bool isOwn)
    {
        using var test = new TestHost();
        test.Host.Add(new RenderWorld(test.Host));
        var (source, shading) = (new Quillon.Rendering.Material("VehiclePaint"), new Texture("Shading", 1, 1));
        if (isOwn)
            source.BaseMap = shading;
        var car = new GameObject("Car");
        var body = car.Add(new MeshRenderer(new Mesh("Body", [], [], []), source));
        var paint = car.Add(new VehiclePaint());
        test.Scene.Add(car);

        // The model's shading is handed over before Initialize, which must still put it on the
        // body.
        if (!isOwn)
            paint.SetAmbientOcclusion(shading);
        paint.Initialize();
        // Where the shading is the model's, the source stays without it, so the body must wear
        // another material than the source.
        Assert.Same(shading, body.Materials[0].BaseMap);

        paint.EnableReflectivePaint(new Quillon.Rendering.Material("VehiclePaint reflective"));
        Assert.Same(shading, body.Materials[0].BaseMap);
        Assert.Equal(isOwn, source.BaseMap is not null); // other cars wear that
    }
}
