/*
 * Lets a player use up one medic kit from the bag to regain health. Heal checks the player,
 * removes the kit, and then heals by the amount from HealthOf before it tells the chronicle and
 * the player.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Health;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;

namespace Korvane.LocalWorld.Inventories;

public sealed class MedicKitUsableItemHandler(Stores stores, Bodies bodies, Chronicle chronicle) : IUsableItemHandler
{
    public Type[] GetTargetItemTypes() => [typeof(MedicKitInventoryItemConfig)];

    public Task<Refusal?> UseAsync(ItemUse use) => Task.FromResult(Heal(use));

    /// <summary>Halves go to the even number, and every remedy helps at least a little.</summary>
    internal static int HealthOf(MedicKitInventoryItemConfig kit, int maxHealth) =>
        Math.Max((int)MathF.Round(kit.HealPercent * maxHealth, MidpointRounding.ToEven), 1);

    private Refusal? Heal(ItemUse use)
    {
        var (player, kit) = (use.Player, (MedicKitInventoryItemConfig)use.Item);
        var health = player.Get<NetworkHealth>();
        // Somebody knocked down, without health or already at full health is refused before the
        // removal is tried, so the kit stays in the bag.
        if (player.Get<SyncDataFromServer>().IsKnocked || health.CurrentHealth < 1 || health.CurrentHealth >= health.MaxHealth
            || stores.Change(player, bag => bag.TryRemoveItem(use.Index, 1, out _)) != EInventoryChangeResult.Success)
            return new("_healUnavailable");

        // The kit's share is a fraction of full health: 0.125 of 100 is 12.5 and gives 12, while
        // 0.001 of 100 rounds to 0 and still gives 1.
        bodies.Heal(player, HealthOf(kit, health.MaxHealth));
        chronicle.Tell(new(player.Holder, Verb.Healed, $"item {kit.Id}", With: player.Holder));
        player.Notify(ENotificationType.Success, "_healed");
        return null;
    }
}
