/*
 * Registers the console words that fill, empty or open a store, working on Stores directly and so
 * without the checks that BagKeeper makes for clients.
 */
using Korvane.Content.Catalogue;
using Korvane.Game.Core.Inventory;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Inventories;

/// <summary>Things from the console.</summary>
public sealed class BagWords(ConsoleWords words, Stores stores) : IScopeStart
{
    public void OnScopeStart()
    {
        words.Add("give", "give 4 10: so many of an item into the bag; one without a number", call =>
        {
            if (ItemCatalogue.Find(call.Whole(0)) is not { } item)
                throw new ConsoleException($"There is no item {call.Text(0)}");

            // Without a second argument it is 1, and Math.Max lifts 0 or less to 1 as well.
            var count = call.Arguments.Length > 1 ? call.Whole(1) : 1;
            Fill(call.Player, item, Math.Max(count, 1), call);
        });
        words.Add("empty", "empty: nothing is left in the bag", call => stores.Change(call.Player, static bag =>
        {
            bag.Clear();
            return EInventoryChangeResult.Success;
        }));
        // Any word but "house" opens a faction store. The holder's id is the player's own
        // character id in both cases.
        words.Add("store", "store house, store faction: opens a store to try", call => stores.Open(
            call.Player, new(call.Text(0) == "house" ? HolderKind.House : HolderKind.Faction, call.Player.CharacterId), static () => true));
    }

    private void Fill(WorldPlayer player, Item item, int count, ConsoleCall call)
    {
        // What stacks is added once with the whole count, the rest one by one: ten of an
        // unstackable item are ten additions.
        var (pieces, each) = item.StackSize > 1 ? (1, (uint)count) : (count, 1u);
        for (var i = 0; i < pieces; i++)
        {
            // Stops at the first failure and keeps what is already in the bag; if the fourth of
            // ten fails, the reply ends in "after 3 of 10".
            if (stores.Change(player, bag => bag.TryAddItem(new ItemData((uint)item.Id, each, default, null))) is var result and not EInventoryChangeResult.Success)
            {
                call.Reply = $"{result} after {i} of {pieces}";
                return;
            }
        }
    }
}
