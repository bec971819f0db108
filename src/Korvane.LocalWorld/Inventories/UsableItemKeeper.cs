/*
 * Receives the requests of clients to use an item and passes each to the handler for that item's
 * type. CmdRequestUseItem finds the item in the player's own store by index and category, so the
 * client never names the item itself. If the checks pass, the handler runs as a detached task, and
 * its refusal or null is answered to the player.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Quillon;
using Quillon.Network;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Inventories;

/// <summary>Finds out who knows what a used item does.</summary>
public sealed class UsableItemKeeper(
    IEnumerable<IUsableItemHandler> handlers, Stores stores, Situations situations, IInventoryItemsConfigService items, FrameTasks tasks)
    : INetworkUsableItemProviderCommands
{
    /// <summary>
    /// Each item type may have just one handler: a second one for the same type makes ToDictionary
    /// throw when this is built.
    /// </summary>
    private readonly Dictionary<Type, IUsableItemHandler> _handlers = handlers
        .SelectMany(static handler => handler.GetTargetItemTypes(), static (handler, type) => (handler, type))
        .ToDictionary(static pair => pair.type, static pair => pair.handler);

    public void CmdRequestUseItem(
        NetworkUsableItemProvider provider, int index, EUsableItemInventoryCategory category, uint targetNetId, ClientConnection sender)
    {
        var player = sender.Player();
        if (category == EUsableItemInventoryCategory.Inventory && !stores.HasSeenOrder(player))
            return;

        // An empty cell, an unknown item or a missing handler brings no refusal; the bag is just
        // shown again. The situation is checked only for items in the bag, not for weapons in
        // their slots.
        if (!stores.OfCharacter(player.CharacterId).TryGetItemId(index, category, out var id)
            || items.GetInventoryItemConfig(id) is not { } item || FindHandler(item) is not { } handler)
            stores.ShowAgain(player.Holder);
        else if (category == EUsableItemInventoryCategory.Inventory && situations.Check(player, EPossibility.UseInventory) is { } refusal)
            player.Answer(refusal);
        else
            tasks.Detach(UseAsync(handler, new(player, item, index, category, targetNetId)));
    }

    private IUsableItemHandler? FindHandler(InventoryItemConfig item)
    {
        // The lookup takes the exact type, so a handler for a base class doesn't serve derived
        // ones. The error is logged only for items marked as usable.
        if (!_handlers.TryGetValue(item.GetType(), out var handler) && item is IUsableItem)
            Log.Error($"The menu of item {item.Id} offers a use that does nothing: no WorldFeature registers an {nameof(IUsableItemHandler)} for {item.GetType().Name}");
        return handler;
    }

    private static async Task UseAsync(IUsableItemHandler handler, ItemUse use) => use.Player.Answer(await handler.UseAsync(use));
}
