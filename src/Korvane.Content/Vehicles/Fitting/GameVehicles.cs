/*
 * Describes each vehicle of the fleet and registers the assets that those descriptions refer to.
 * Configs is made once from Fleet.All through ConfigOf, and CopyForClient gives cars, but not
 * motorcycles, a control config of their own. AddTo registers an icon, a display model and the
 * vehicle itself, as factories that may run on a worker. Both sides build their keys with
 * Reference and ask TunedCars.IsTuned, and must go on agreeing in both.
 */
using Korvane.Content.Storage;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.ControlConfig;
using Korvane.Game.Core.Vehicle.Fuel;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.Enums;
using Quillon;
using Quillon.Assets;
using Quillon.Rendering;

namespace Korvane.Content.Vehicles.Fitting;

/// <summary>The whole fleet as the game knows it: what is written about each vehicle, and the template that builds it.</summary>
public static class GameVehicles
{
    /// <summary>
    /// Kilograms, and both limits are exclusive: exactly 3,000 is not huge yet. They decide the
    /// camera, and the huge one also the licence and the horn.
    /// </summary>
    private const float LightMass = 1_300, HugeMass = 3_000;
    private const float OverBox = 5, BehindBox = 14; // metres: the road right ahead can be seen above the load, and the wheels below it

    /// <summary>The server's.</summary>
    public static VehicleConfigsContainer Configs { get; } = new() { ModelConfigs = [.. Fleet.All.Select(ConfigOf)] };

    /// <summary>A client's, whose staff may try another handling without changing the world's cars.</summary>
    public static VehicleConfigsContainer CopyForClient() => new()
    {
        ModelConfigs = [.. Configs.ModelConfigs.Select(static model =>
            model.ControlConfig is ControlConfig car ? model with { ControlConfig = new ControlConfig { Data = car.Data } } : model)],
    };

    public static void AddTo(AssetSystem assets, Stock? stock)
    {
        // One set of meshes serves all the factories below, so the vehicle and its display model
        // draw on the same store.
        var meshes = VehicleMeshes.Of(stock);
        foreach (var car in Fleet.All)
        {
            if (TunedCars.IsTuned(car))
                TunedCars.AddTo(assets, meshes, car);
            else
                AddWhole(assets, meshes, car);
            assets.Register(Reference(car, "Icon").Id, () => VehicleIcons.Get(car, stock), onWorker: true);
            assets.Register(Reference(car, "Display").Id, () => DisplayModel(meshes, car), onWorker: true);
        }
    }

    private static void AddWhole(AssetSystem assets, VehicleMeshes meshes, FleetCar car) =>
        assets.Register(Reference(car).Id, () =>
        {
            // The result is dropped on purpose: the call is there to have the meshes ready before
            // the template first builds a vehicle.
            meshes.Get(car.Model, car.Livery); // drawn here on a worker, so that no street stops for it
            return new Template(car.Model.Name, () => VehicleFitter.Fit(new VehicleBuilder(meshes).Build(car.Model, car.Livery)));
        }, onWorker: true);

    /// <summary>
    /// The kind goes before the id, so a car "x" has the keys "Vehicle/x", "Icon/x" and
    /// "Display/x".
    /// </summary>
    private static AssetReference Reference(FleetCar car, string kind = "Vehicle") => AssetKeys.Of($"{kind}/{car.Id}");

    /// <summary>All that are made from it wear the same paint, which can be changed for all of them.</summary>
    private static VehicleVisualModelConfig DisplayModel(VehicleMeshes meshes, FleetCar car)
    {
        meshes.Get(car.Model, car.Livery);
        // Made outside the template's function, so that all its copies share it. Made inside, each
        // copy would have its own, and changing the returned one would recolour none.
        var paint = VehicleMaterials.PaintOf(new(0.8f, 0.8f, 0.8f));
        return new(new Template(car.Model.Name, () => new VehicleBuilder(meshes).BuildFor(car, paint)), paint);
    }

    private static CarConfig ConfigOf(FleetCar car)
    {
        var model = car.Model;
        var isBike = model.Car is null;
        var bounds = VehicleFitter.BoundsOf(model);
        // The hourly consumption is worked out at top speed. The result goes into the control data
        // of cars and motorcycles alike, and its fuel type into the parameters.
        var fuel = new VehicleFuelData(IsElectric(model) ? EVehicleFuelType.Electric : EVehicleFuelType.Gas, model.Tank, model.Consumption)
            .CalculateConsumptionPerHour(model.TopSpeed);
        // A motorcycle is asked for first, so it needs licence A at any mass. In the camera's
        // switch the huge case must precede the medium one, which 3,500 kg would match too. An
        // impulse is mass times change of speed, so dividing by the mass leaves 0.12 per m/s for
        // light and heavy alike: 7.5 m/s, or 27 km/h, already reach the greatest volume of 0.9.
        return new()
        {
            Type = isBike ? EVehicleType.Moto : EVehicleType.Car,
            License = isBike ? ELicense.DriverA : model.Mass > HugeMass ? ELicense.DriverD : ELicense.DriverB,
            Ref = new(car.Id),
            Name = $"_vehicle{model.Id}",
            IconConfigRef = Reference(car, "Icon"),
            VisualModelConfigRef = Reference(car, "Display"),
            Parameters = new(model.TopSpeed, model.Acceleration, model.Consumption, fuel.FuelType, model.BootLoad,
                new InventoryDataConfig().CellCount, model.SeatCount),
            LocalBounds = new(bounds.Center, default, bounds.Size),
            ControlConfig = isBike
                ? new MotoControlConfig { Data = MotoHandlings.DataOf(car, fuel), IsOnJoints = car.IsOnJoints }
                : new ControlConfig { Data = ControlDataUtils.GetCarControlData(model.Handling!, fuel) },
            SoundConfig = new()
            {
                Engine = $"event:/Car/Engine/{model.Engine}", EnginePitch = model.EnginePitch, EngineStart = $"event:/Car/Start/{model.Engine}",
                Emergency = car.Siren,
                SharedSounds = new() { MaxCrashVolume = 0.9f, CrashImpulseVolumeMultiplier = 0.12f / model.Mass }, // 1 at 30 km/h
                Horn = model.Mass > HugeMass ? "event:/Car/TruckHorn" : "event:/Car/Horn",
            },
            CameraConfig = new(model.Mass switch
            {
                > HugeMass => VehicleCameraConfig.DefaultHugeOrbit with { Height = OverBox, Radius = BehindBox },
                > LightMass => VehicleCameraConfig.DefaultMediumOrbit,
                _ => VehicleCameraConfig.DefaultLightOrbit,
            }),
            Layout = VehicleFitter.LayoutOf(model),
            ModelConfig = TunedCars.IsTuned(car) ? TunedCars.ConfigOf(car) : new ImpartialModelConfig(Reference(car)),
        };
    }

    /// <summary>
    /// The same word also picks the engine's sound events, and the match is case-sensitive: any
    /// other spelling makes the vehicle run on gas.
    /// </summary>
    private static bool IsElectric(VehicleModel model) => model.Engine == "Electric";
}
