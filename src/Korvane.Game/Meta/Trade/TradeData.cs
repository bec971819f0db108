using Korvane.Game.Core.Inventory;

namespace Korvane.Game.Meta.Trade;

/// <summary>A side first accepts the offers as they stand, then confirms the exchange.</summary>
public enum ETradeReadyState
{
    None = 0,
    Ready = 1,
    Confirm = 2,
}

/// <summary>A trade as the receiver sees it. The own items are those that are not on offer.</summary>
public readonly record struct TradeData(
    uint OtherOrderId, uint OtherMoney, uint Money, InventoryData Items, InventoryData SelectedItems,
    InventoryData OtherSelectedItems, ETradeReadyState Ready, ETradeReadyState OtherReady);

public readonly record struct TradeMessage(string? Message, uint PlayerOrderId, DateTime Time);
