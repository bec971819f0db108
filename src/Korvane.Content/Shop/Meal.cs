/*
 * Describes food and drink: Food and Drink build the catalogue item with a Meal as its effect, and
 * Configure turns that effect into inventory settings.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Items;
using Korvane.Game.Core.Inventory;

namespace Korvane.Content.Shop;

public sealed record Meal(int Satiety, bool IsDrink = false) : IItemEffect
{
    public InventoryItemConfig Configure(Item item) => new FoodInventoryItemConfig { SatietyRestore = Satiety, IsDrink = IsDrink };

    internal static Item Food(int id, float weight, Price price, int satiety, ItemWords words, Recipe recipe) =>
        new(id, ItemKind.Food, weight, price, words) { Effect = new Meal(satiety), StackSize = 20, Recipe = recipe };

    /// <summary>
    /// Starts from Food, so a drink keeps ItemKind.Food and the stack of 20, and only the effect is
    /// replaced.
    /// </summary>
    internal static Item Drink(int id, float weight, Price price, int satiety, ItemWords words, Recipe recipe) =>
        Food(id, weight, price, satiety, words, recipe) with { Effect = new Meal(satiety, IsDrink: true) };
}
