using System.Collections.Concurrent;
using System.Numerics;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.Vehicles;

/// <summary>
/// Builds cars that stand for good. They belong to the static world, which leaves out all triangles that nobody sees, and
/// their blocks throw the shadow, see <see cref="City.CarBlock"/>.
/// </summary>
internal sealed class ParkedCars(VehicleMeshes meshes)
{
    /// <summary>Metres, with all details, from which on nobody looks inside.</summary>
    public const float Near = 24;

    /// <summary>
    /// Each shape measures from its own middle, so the coarser one comes before the finer one goes. Otherwise neither would be
    /// there for some centimetres.
    /// </summary>
    public const float Overlap = 2;

    private const int Plates = 16;

    private readonly ConcurrentDictionary<(int Model, int Paint, Livery? Livery), VehicleMaterials> _looks = new();

    /// <summary>With seats, mirrors and plates. Like the next on any thread, where the first of each model takes some time.</summary>
    public GameObject BuildNear(in ParkedCar car)
    {
        var (built, materials) = (Stand(car), LookOf(car));
        var text = VehicleBuilder.PlateOf(VehiclePlate.Generate((uint)(Math.Abs(car.Place.X * 7 + car.Place.Z * 13) % Plates + 350)).Insert(5, " "));
        Show(built, ShapeOf(car).Near, materials, 0, Near);
        built.Add(VehicleBuilder.SpotBelow(VehicleModels.Get(car.Model)));
        foreach (var (_, place, yaw) in VehicleBuilder.PlatesOf(VehicleModels.Get(car.Model).Car!))
        {
            var plate = new GameObject("NumberPlate");
            plate.Transform.SetLocalPose(place, Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(yaw)));
            built.Add(plate);
            Show(plate, text, materials, 0, Near);
        }

        return built;
    }

    /// <param name="sight">Metres, with all details.</param>
    public GameObject BuildPlain(in ParkedCar car, float sight)
    {
        var built = Stand(car);
        Show(built, ShapeOf(car).Middle, LookOf(car), Near - Overlap, sight);
        return built;
    }

    private static GameObject Stand(in ParkedCar car)
    {
        var built = new GameObject("Parked car");
        built.Transform.SetPose(car.Place, car.Turn);
        return built;
    }

    private static void Show(GameObject built, Mesh mesh, VehicleMaterials materials, float from, float to) =>
        built.Add(new MeshRenderer(mesh, materials.All) { IsStatic = true, CastsShadow = false, DrawFrom = from, DrawDistance = to });

    private ParkedShape ShapeOf(in ParkedCar car) => meshes.GetParked(VehicleModels.Get(car.Model), car.Livery);

    private VehicleMaterials LookOf(in ParkedCar car) => _looks.GetOrAdd((car.Model, car.Paint, car.Livery), static (look, car) =>
    {
        var materials = VehicleBuilder.Materials(VehicleModels.Get(look.Model), car.Livery);
        materials[VehicleSlot.Paint].BaseColor = car.Color;
        return materials;
    }, car);
}
