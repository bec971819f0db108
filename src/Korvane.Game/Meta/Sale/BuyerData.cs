namespace Korvane.Game.Meta.Sale;

/// <summary>Somebody who buys things from players.</summary>
public readonly record struct BuyerData(string? Id, Item[]? Items);

/// <summary>What a buyer pays for one, and how many can be sold.</summary>
public readonly record struct Item(uint Id, ulong Price, uint Count);
