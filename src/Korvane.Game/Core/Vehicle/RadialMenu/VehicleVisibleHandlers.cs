using Korvane.Game.Core.Jobs;
using Korvane.Game.Core.Jobs.Taxi;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.RadialMenu;
using Korvane.Game.Core.Vehicle.EmissionLight;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;

namespace Korvane.Game.Core.Vehicle.RadialMenu;

public sealed class EmergencyButtonVisibleHandler : IRadialMenuButtonVisibleHandler<IVehicle>
{
    public bool IsVisible(IPlayer player, IVehicle payload) => payload.Transform.Object.FindInChildren<EmergencyLightsAnimator>() is not null;
}

/// <summary>For what motorcycles don't have.</summary>
public sealed class CarButtonVisibleHandler : IRadialMenuButtonVisibleHandler<IVehicle>
{
    public bool IsVisible(IPlayer player, IVehicle payload) => payload is Car;
}

/// <summary>For the owner.</summary>
public sealed class SellButtonVisibleHandler : IRadialMenuButtonVisibleHandler<IVehicle>
{
    public bool IsVisible(IPlayer player, IVehicle payload) =>
        player.NetworkProviders.Get<INetworkVehicleOwnershipProvider>()?.TryGetVehicleSyncData(payload.NetworkVehicle.Id, out _) == true;
}

/// <summary>For everybody, beside a car that lies on its side or its roof.</summary>
public sealed class LyingButtonVisibleHandler : IRadialMenuButtonVisibleHandler<IVehicle>
{
    public bool IsVisible(IPlayer player, IVehicle payload) => payload is Car && !CarRescue.IsOnWheels(payload.Transform.Up);
}

/// <summary>For taxi drivers, in what guests can get into.</summary>
public sealed class TaxiButtonVisibleHandler : IRadialMenuButtonVisibleHandler<IVehicle>
{
    public bool IsVisible(IPlayer player, IVehicle payload) => player.NetworkSystems.Get<INetworkJobsSystem>() is { CurrentJobType: EJobType.Taxi }
        && payload.NetworkSeats.GetSeatsData().Length >= TaxiServiceConfig.LeastSeats;
}

/// <summary>For administrators at the wheel of a car.</summary>
public sealed class TuneButtonVisibleHandler : IRadialMenuButtonVisibleHandler<IVehicle>
{
    private IVehicleInteractionService _vehicles = null!; // comes by injection

    public void Construct(IVehicleInteractionService vehicles) => _vehicles = vehicles;

    public bool IsVisible(IPlayer player, IVehicle payload) =>
        payload is Car && _vehicles.Seat is { IsDriver: true } && player.Possibility.HasPossibility(EPossibility.Spectate);
}

/// <summary>For members of the vehicle's own faction, if it is of one kind.</summary>
public abstract class BaseVehicleFractionFeatureVisibleHandler(EFractionFeature feature) : IRadialMenuButtonVisibleHandler<IVehicle>
{
    public bool IsVisible(IPlayer player, IVehicle payload) =>
        player.NetworkProviders.Get<INetworkFractionProvider>() is { } fraction && fraction.HasFeature(feature)
        && payload is { Transform.Object.IsDestroyed: false, NetworkVehicle.HasFraction: true }
        && payload.NetworkVehicle.FractionId == fraction.Fraction.Id;
}

public sealed class FractionStartWorkButtonVisibleHandler() : BaseVehicleFractionFeatureVisibleHandler(EFractionFeature.WorkDay);

public sealed class VehiclePoliceVisibleHandler() : BaseVehicleFractionFeatureVisibleHandler(EFractionFeature.Police);

/// <summary>For buttons that only the army's own vehicles have.</summary>
public sealed class VehicleArmiVisibleHandler() : BaseVehicleFractionFeatureVisibleHandler(EFractionFeature.Army);

/// <summary>For buttons that only the medics' own vehicles have.</summary>
public sealed class VehicleMedicVisibleHandler() : BaseVehicleFractionFeatureVisibleHandler(EFractionFeature.Medic);
