using Korvane.Content.Catalogue;
using Korvane.Game.Core.Inventory;

namespace Korvane.Content.Fraction;

/// <param name="Health">Percent of full health.</param>
/// <param name="RevivalChance">Whether somebody knocked out stands up again, 0 to 1.</param>
public sealed record Remedy(int Health, float RevivalChance = 0) : IItemEffect
{
    public InventoryItemConfig Configure(Item item) => new MedicKitInventoryItemConfig { HealPercent = Health / 100f, ReviveChance = RevivalChance };
}
