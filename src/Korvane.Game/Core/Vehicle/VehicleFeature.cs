/*
 * Registers the vehicle services with the container and names the networked parts that a player
 * gets for vehicles. RegisterProject takes the configuration service alone; RegisterGame takes
 * what handles input, models, paint, interaction and the passport.
 */
using Autofac;
using Korvane.Game.Core.Vehicle.CarPhysics;
using Korvane.Game.Core.Vehicle.ControlConfig;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.PaintColor;
using Korvane.Game.Core.Vehicle.Streaming;
using Korvane.Game.Core.Vehicle.UI;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.UI.VehiclePassport;
using Quillon.Physics.Vehicles;
using Quillon.Scopes;

namespace Korvane.Game.Core.Vehicle;

/// <summary>Everything that has wheels.</summary>
public sealed class VehicleFeature : Feature
{
    /// <summary>
    /// An expression body, so each read builds the list anew; a change made to one result would not
    /// show in the next. NetworkVehicleInteractionProvider is the part through which getting in and
    /// out is asked of the server.
    /// </summary>
    public override IEnumerable<PlayerPart> PlayerParts =>
    [
        PlayerPart.Of<NetworkOwnershipStreamer>(12), PlayerPart.Of<NetworkVehicleInteractionProvider>(45),
        PlayerPart.Of<VehicleSpawnRequestProvider>(57),
    ];

    public override void RegisterProject(ContainerBuilder builder) => builder.RegisterService<VehicleConfigService>();

    /// <summary>
    /// A new vehicle service has to be added here, or the container can't resolve it.
    /// </summary>
    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterScoped<CarInputManager>();
        builder.RegisterScoped<CarTracesService>();
        builder.RegisterService<CarInputService>();
        builder.RegisterScoped<VehicleModelFactory>();
        builder.RegisterScoped<CarPartSetuper>();
        builder.RegisterService<VehicleInteractionService>();
        builder.RegisterService<VehicleTriggerCollectService>();
        builder.RegisterService<VehiclePaintService>();
        builder.RegisterScoped<VehicleVisualModelsService>();
        builder.RegisterService<VehicleViewPresenter>();
        builder.RegisterService<VehiclePassportService>();
        builder.RegisterService<CarControlsManager>();
    }
}
