using Korvane.Content.Catalogue;
using Korvane.Game.Core.Inventory;

namespace Korvane.Content.Fishing;

/// <param name="Tier">1 everyday to 4 rare.</param>
/// <param name="Chance">Weight in the draw.</param>
/// <param name="Speed">How fast it fights at the hook.</param>
public sealed record Catch(int Tier, int Chance, int Speed) : IItemEffect
{
    public InventoryItemConfig Configure(Item item) => new FishInventoryItemConfig();
}
