using Korvane.Game.Core.Inventory;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;

namespace Korvane.LocalWorld.Inventories;

/// <summary>What happens when somebody uses an item of these kinds. Nothing is used up without its effect.</summary>
public interface IUsableItemHandler
{
    Type[] GetTargetItemTypes();

    Task<Refusal?> UseAsync(ItemUse use);
}

/// <param name="Index">A cell of the bag, or the slot of a weapon.</param>
/// <param name="TargetNetId">What the player is facing; 0 is nothing.</param>
public readonly record struct ItemUse(
    WorldPlayer Player, InventoryItemConfig Item, int Index, EUsableItemInventoryCategory Category, uint TargetNetId);
