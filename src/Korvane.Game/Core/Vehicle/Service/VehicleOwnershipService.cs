using Korvane.Game.Core.Vehicle.UI;

namespace Korvane.Game.Core.Vehicle.Service;

public abstract class VehicleOwnershipService
{
    public abstract void ShowSellView(IVehicle vehicle);

    /// <summary>All that the player owns, as soon as the icons are there.</summary>
    public abstract void CreateMyVehiclesViewData(Action<VehicleViewItemData[]> created);
}
