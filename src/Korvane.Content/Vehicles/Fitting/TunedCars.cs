using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.Parts;
using Korvane.Game.Infrastructure.AssetManagement;
using Quillon;
using Quillon.Assets;
using Quillon.Physics.Vehicles;

namespace Korvane.Content.Vehicles.Fitting;

/// <summary>Cars that come in parts, so that an owner can choose among wheels.</summary>
public static class TunedCars
{
    /// <summary>By number of the part, from 1 on.</summary>
    private static readonly (string Name, string Rim)[] s_wheels = [("Silver", "B9BDC2"), ("Brass", "C79A3B"), ("Soot", "1D2023"), ("Milk", "EFEBDD")];

    public static int WheelCount => s_wheels.Length;

    public static bool IsTuned(FleetCar car) => car is { Livery: null, Model.Name: "Ginger" or "Mustard" };

    public static PartialModelConfig ConfigOf(FleetCar car) => new()
    {
        DefaultPartsPreset = new([new(ECarPartType.Body, 1), new(ECarPartType.Wheel, 1)]),
        ModelParts = new Dictionary<ECarPartType, CarPartsGroup>
        {
            [ECarPartType.Body] = new(new CarPartConfig(ECarPartType.Body, 1, car.Model.Name, BodyOf(car))),
            [ECarPartType.Wheel] = new([.. Enumerable.Range(1, WheelCount).Select(i =>
                new CarPartConfig(ECarPartType.Wheel, i, s_wheels[i - 1].Name, WheelOf(car, i)))]),
        },
    };

    internal static void AddTo(AssetSystem assets, VehicleMeshes meshes, FleetCar car)
    {
        assets.Register(BodyOf(car).Id, () =>
        {
            meshes.Get(car.Model);
            return new Template(car.Model.Name, () => VehicleFitter.Fit(new VehicleBuilder(meshes).BuildWithoutWheels(car.Model)));
        }, onWorker: true);
        for (var i = 1; i <= WheelCount; i++)
        {
            var rim = s_wheels[i - 1].Rim;
            assets.Register(WheelOf(car, i).Id, () => new Template("Wheel", () => BuildWheel(meshes, car.Model, rim)));
        }
    }

    private static GameObject BuildWheel(VehicleMeshes meshes, VehicleModel model, string rim)
    {
        var wheel = new VehicleBuilder(meshes).BuildWheel(model, rim);
        var turning = wheel.Children[0];
        wheel.Add(new CarWheelPart { Face = turning.Children[0].Transform });
        wheel.Add(new CarWheel { Enabled = false, Radius = model.WheelRadius, Model = turning.Transform });
        return wheel;
    }

    private static AssetReference BodyOf(FleetCar car) => AssetKeys.Of($"Body/{car.Id}");
    private static AssetReference WheelOf(FleetCar car, int number) => AssetKeys.Of($"Wheel/{car.Id}/{number}");
}
