namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>Where the item lies that is used.</summary>
public enum EUsableItemInventoryCategory
{
    Inventory = 0,
    Weapon = 1,
}
