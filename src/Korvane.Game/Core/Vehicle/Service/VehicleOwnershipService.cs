namespace Korvane.Game.Core.Vehicle.Service;

public abstract class VehicleOwnershipService
{
    public abstract void ShowSellView(IVehicle vehicle);
}
