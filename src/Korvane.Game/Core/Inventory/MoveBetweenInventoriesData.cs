namespace Korvane.Game.Core.Inventory;

/// <summary>The goal is a cell of the other inventory.</summary>
public readonly record struct MoveBetweenInventoriesData(EInventoryType InventoryFrom, int CellIndexFrom, int CellIndexTo);
