namespace Korvane.Game.Core.Inventory;

/// <summary>The way to everything that the player carries.</summary>
public interface IPlayerInventoryService
{
    void OpenInventory();
}
