using Korvane.Game.Core.Vehicle.ControlConfig;
using Quillon.Network;
using Quillon.Physics.Vehicles;

namespace Korvane.Game.Core.Vehicle.Model;

/// <summary>A car's model, and how the server wants it to drive.</summary>
public abstract partial class NetworkCarModel : NetworkVehicleModel
{
    [SyncVar(nameof(OnControlDataChanged))] public partial CarControlData CarControlData { get; private set; }

    public override int MaxSpeed => CarControlData.MaxSpeed;

    /// <summary>Without data from the server the car drives as its model is made.</summary>
    public void ApplyControlData()
    {
        if (CarControlData.Mass > 0)
            ControlDataUtils.SetCarControlData(Object.Get<CarController>(), CarControlData);
    }

    private void OnControlDataChanged(CarControlData before, CarControlData now)
    {
        if (Object.Find<IVehicle>() is { IsInitialized: true })
            ApplyControlData();
    }
}
