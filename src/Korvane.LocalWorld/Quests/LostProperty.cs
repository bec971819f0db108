/*
 * Lets a newcomer pick one piece of clothing from a box in the café. The box is offered until the
 * quest "outfit" is finished, but Open sends the choice only while that step is the present one.
 * The answer comes back later through the keeper's ClothesChosen, so DressAsync checks the step
 * and the choice again. It then moves the piece out of the city's store, puts it on, tells the
 * chronicle and withdraws the box, in that order.
 */
using Korvane.Content.Quests;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Quest;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.PublicRooms;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Quests;

/// <summary>The box in the café out of which newcomers dress.</summary>
public sealed class LostProperty(QuestKeeper quests, DoorKeeper doors, Deals deals, Stores stores, Chronicle chronicle, WorldTime time,
    IInventoryItemsConfigService items, FrameTasks tasks) : IScopeStart
{
    private const string Step = "outfit", Box = "box_";
    private const double SecondsBetween = 300; // for those who have lost it again

    public void OnScopeStart()
    {
        // Not to those who are dressed: it would take the key from talks at the table.
        doors.Offer(Box, "lost property", before: 0.2f, static place => place.Id == "cafe_1", (player, _) => Open(player),
            static player => player.Get<INetworkQuestProvider>().GetQuestState(Step) != EQuestState.Finished);
        quests.ClothesChosen += (player, chosen) => tasks.Detach(DressAsync(player, chosen));
    }

    private void Open(WorldPlayer player)
    {
        if (quests.IsAt(player, Step))
            player.Get<INetworkQuestProvider>().SendStartQuestSelectClothes([.. QuestContent.LostProperty], 0);
        else
            player.Notify(ENotificationType.Log, "_questBoxShut");
    }

    /// <summary>One thing for each newcomer, and at once on their shoulders. What they wore goes into the bag. Another comes only when that one is gone.</summary>
    private async Task DressAsync(WorldPlayer player, QuestClothesOption[] chosen)
    {
        // Exactly one option, and one out of the content's own list: none or two end here without
        // a word.
        if (!quests.IsAt(player, Step) || chosen is not [var thing] || !QuestContent.LostProperty.Contains(thing)
            || items.GetInventoryItemConfig(thing.ItemId) is not ClothesInventoryItemConfig clothes)
            return;

        var bag = stores.Of(player.Holder);
        // The chosen thing itself may lie in the bag already; only a different one from the box
        // stands in the way.
        if (QuestContent.LostProperty.Any(other => other != thing && bag.GetCount(other.ItemId) > 0))
        {
            player.Notify(ENotificationType.Log, "_questBoxOne");
            return;
        }

        var piece = new ItemData(thing.ItemId, 1, InventoryCellMetadata.Create(new ClothesCellMetadata(thing.MaterialIndex)), null);
        // With the thing already in the bag no deal is closed, and it is only put on. The player
        // may have gone while the deal was awaited, hence the look at Object.
        if (bag.GetCount(thing.ItemId) == 0 && player.Answer(await deals.CloseAsync(new(player.Holder, Verb.Given, $"item {thing.ItemId}"),
            time.Once(player.Holder, "lost property", SecondsBetween), stores.Move(Holder.City, player.Holder, piece))) != EResult.Success || player.Object is null)
            return;

        var gender = player.Get<SyncDataFromServer>().Gender;
        var worn = stores.Change(player, bag =>
        {
            // The cell is looked up inside the change, as the deal has only put the piece
            // somewhere in the bag.
            var cell = Array.FindIndex(bag.Data.Cells!, filled => filled.MatchesId(thing.ItemId));
            var result = bag.TryEquipClothesItem(cell, clothes.ClothesType, gender);
            // Only WrongOperation leads to a swap with what is worn; other results stand.
            return result == EInventoryChangeResult.WrongOperation ? bag.TrySwapClothes(cell, clothes.ClothesType, gender) : result;
        });
        // The piece stays in the bag and the box stays offered, so choosing it again tries only
        // the dressing.
        if (worn != EInventoryChangeResult.Success)
            return;

        chronicle.Tell(new(player.Holder, Verb.Wore, $"item {thing.ItemId}"));
        doors.Withdraw(player, Box);
    }
}
