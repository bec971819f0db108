/*
 * Lets a player eat one food item from the bag. Eat checks the player, removes the item, feeds
 * them, and then tells the chronicle and the player; it runs without waiting, so UseAsync only
 * wraps its result in a task.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Health;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;

namespace Korvane.LocalWorld.Inventories;

public sealed class FoodUsableItemHandler(Stores stores, Bodies bodies, Chronicle chronicle) : IUsableItemHandler
{
    public Type[] GetTargetItemTypes() => [typeof(FoodInventoryItemConfig)];

    public Task<Refusal?> UseAsync(ItemUse use) => Task.FromResult(Eat(use));

    private Refusal? Eat(ItemUse use)
    {
        var (player, food) = (use.Player, (FoodInventoryItemConfig)use.Item);
        var health = player.Get<NetworkHealth>();
        // The removal comes last in the condition, so somebody who is knocked down or already full
        // keeps the food.
        if (player.Get<SyncDataFromServer>().IsKnocked || health.CurrentSatiety >= health.MaxSatiety
            || stores.Change(player, bag => bag.TryRemoveItem(use.Index, 1, out _)) != EInventoryChangeResult.Success)
            return new("_foodUnavailable");

        // Remembered so that the notice tells what was really gained, not what the item promises.
        var before = health.CurrentSatiety;
        bodies.Feed(player, food.SatietyRestore);
        chronicle.Tell(new(player.Holder, Verb.Ate, $"item {food.Id}"));
        player.Notify(ENotificationType.Success, "_notificationsAte", $"{health.CurrentSatiety - before}");
        return null;
    }
}
