namespace Korvane.Game.Core.Vehicle.Service;

public abstract class VehiclesManagementService
{
    /// <summary>Opens the window of the player's own vehicles.</summary>
    public abstract void Show();
}
