using Korvane.Game.Core.Vehicle.Model;
using Quillon.Network;

namespace Korvane.Game.Core.Vehicle.Fuel;

public interface IVehicleFuel
{
    /// <summary>Whole units, as the driver sees them.</summary>
    int LabelAmount { get; }

    /// <summary>Size of the tank.</summary>
    int Max { get; }

    int MaxRefuelAmount { get; }
    EVehicleFuelType FuelType { get; }

    event Action<int>? AmountChanged;
}

/// <summary>The server burns and fills; clients see the whole units that are left.</summary>
public sealed partial class NetworkVehicleFuel : NetworkComponent, IVehicleFuel
{
    [SyncVar(nameof(OnAmountChanged))] public partial int LabelAmount { get; private set; }

    public int Max => Object.Get<IVehicleModel>().MaxFuel;
    public int MaxRefuelAmount => Max - LabelAmount;
    public EVehicleFuelType FuelType => Object.Get<IVehicleModel>().FuelType;

    public event Action<int>? AmountChanged;

    private void OnAmountChanged(int before, int now) => AmountChanged?.Invoke(now);
}
