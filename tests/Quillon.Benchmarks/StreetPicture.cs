/*
 * Sets up a street with people, cars and 2,500 houses on the caller's host and draws it into an
 * invisible window. Prepare adds the render world and a Draw handler, builds everything under one
 * street object and adds that to the scene when it is complete. An Update handler then moves the
 * cars. The window belongs to this class and the host to the caller.
 */
using System.Numerics;
using Korvane.Content.Vehicles;
using Korvane.Street;
using Quillon.Desktop;
using Quillon.Desktop.Graphics;
using Quillon.Desktop.Rendering;
using Quillon.Rendering;

namespace Quillon.Benchmarks;

/// <summary>The game's people and cars in a street before a town, all in view. The driver hears everything except to draw.</summary>
internal sealed class StreetPicture : IDisposable
{
    private const int People = 100, Cars = 60, HousesAcross = 50;

    private readonly DesktopWindow _window = new(new() { Invisible = true, VerticalSync = false });

    public void Prepare(Host host)
    {
        host.Add(new RenderWorld(host) { Quality = QualitySettings.High });
        host.Loop.Add(FramePhase.Draw, new SceneRenderer(new GlDevice(_window) { IsMuted = true }, host).Draw);
        var street = new GameObject("Street");
        var eye = new GameObject("Eye") { Transform = { LocalPosition = new(0, 6, -95) } };
        eye.Add(new Camera());
        street.Add(eye);
        Passers.Add(street, host.Time, People, Vector3.Zero);
        AddHouses(street);
        var cars = AddCars(street);
        host.Scenes.Active.Add(street);
        host.Loop.Add(FramePhase.Update, () =>
        {
            // Each car advances by 0.2 a frame and wraps within -80 to 160: from 159.9 the sum is
            // 240.1, the remainder 0.1 and the new place -79.9.
            foreach (var car in cars)
                car.LocalPosition = car.LocalPosition with { Z = (car.LocalPosition.Z + 80.2f) % 240 - 80 };
        });
    }

    public void Dispose() => _window.Dispose();

    private static void AddHouses(GameObject street)
    {
        var (shape, wall) = (new MeshBuilder(), new Material("Wall") { Kind = SurfaceKind.Facade });
        shape.Box(Vector3.Zero, new(9, 18, 9));
        // All houses share this one mesh and material, so only their places differ.
        var mesh = shape.ToMesh("House");
        for (var i = 0; i < HousesAcross * HousesAcross; i++)
        {
            // The houses start at Z = 240, beyond the 160 where the cars turn back to the
            // beginning, so no car drives into them.
            var house = new GameObject("House") { Transform = { LocalPosition = new((i % HousesAcross - HousesAcross / 2) * 12, 0, 240 + i / HousesAcross * 12) } };
            house.Add(new MeshRenderer(mesh, wall) { IsStatic = true });
            street.Add(house);
        }
    }

    private static Transform[] AddCars(GameObject street)
    {
        var builder = new VehicleBuilder(new VehicleMeshes());
        return [.. Enumerable.Range(0, Cars).Select(i =>
        {
            var car = builder.Build(VehicleModels.All[i % 8]);
            // Four lanes of 15 cars, 16 apart, fill exactly the 240 over which the cars wrap, so
            // the gaps stay even after a wrap.
            car.Transform.LocalPosition = new((i % 4 - 1.5f) * 3, 0, i / 4 * 16 - 80);
            street.Add(car);
            return car.Transform;
        })];
    }
}
