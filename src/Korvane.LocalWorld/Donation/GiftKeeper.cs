/*
 * Keeps the client's gift list and count in step with Gifts, and hands a gift over on request. On
 * spawning, the gifts already there are marked as known; later changes come through Gifts.Changed
 * to TellOf, which announces only newer ids. HandOverAsync takes the gift and delivers its content
 * in one deal, then shows the list again. What a player has been told is kept in Seen.
 */
using System.Globalization;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Gifts;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Donation;

/// <summary>Shows people their gifts and hands them over. A gift for which there is no room stays.</summary>
public sealed class GiftKeeper(WorldPlayers players, Gifts gifts, Presents presents, Deals deals, ConsoleWords words, FrameTasks tasks)
    : INetworkGiftsProviderCommands, IScopeStart
{
    public void OnScopeStart()
    {
        players.Spawning += player =>
        {
            // Gifts that are there at spawning count as known; only those with a higher id are
            // announced afterwards.
            player.Visit<Seen>().Newest = NewestOf(player);
            Count(player);
        };
        gifts.Changed += who =>
        {
            // Holders that aren't characters, and characters who aren't in the world, are passed
            // over; the latter get their count when they spawn.
            if (who.Kind == HolderKind.Character && players.FindCharacter(who.Id) is { Object: not null } player)
                TellOf(player);
        };
        words.Add("gifts", "gifts: one of each kind for you", call =>
        {
            // Each gift has its own deal, so a refused one doesn't keep back the others.
            foreach (var gift in (Gift[])[new(Money: 1_500), presents.ThingOf(1402, materialIndex: 1), presents.ThingOf(2, 3), new(Vehicle: 15)])
                tasks.Detach(deals.CloseAsync(new(call.Player.Holder, Verb.Given, "gift"), gifts.Send(call.Player.Holder, gift)));
        });
    }

    public void CmdRequestGifts(NetworkGiftsProvider provider, ClientConnection sender)
    {
        // From now on TellOf sends the list again with each new gift, and not just the count and a
        // notice.
        sender.Player().Visit<Seen>().HasAsked = true;
        Show(sender.Player());
    }

    public void CmdUseGift(NetworkGiftsProvider provider, uint id, ClientConnection sender) => tasks.Detach(HandOverAsync(sender.Player(), id));

    private async Task HandOverAsync(WorldPlayer player, uint id)
    {
        // Nothing found gives a default gift with id 0, which the next line takes for gone. So no
        // real gift may have the id 0.
        var gift = gifts.Of(player.Holder).FirstOrDefault(gift => gift.Id == id);
        // Taking and handing over are one deal: if there is no room for the content, the gift
        // isn't lost.
        var refusal = gift.Id == 0 ? new("_giftGone")
            : await deals.CloseAsync(new(player.Holder, Verb.Won, "gift"), [gifts.Take(player.Holder, id), .. presents.HandOver(player.Holder, gift)]);
        player.Answer(refusal);
        if (refusal is null && gift.Vehicle > 0)
            player.Notify(ENotificationType.Success, "_carGiven");
        // They may have left during the deal. The list is sent after a refusal too, so that a gift
        // that is gone disappears from it.
        if (player.Object is not null)
            Show(player);
    }

    private void Show(WorldPlayer player) =>
        player.Get<NetworkGiftsProvider>().Server.TargetUpdateGifts([.. gifts.Of(player.Holder).Select(Describe)]);

    /// <summary>Whatever has brought it: nobody looks for a gift by themselves.</summary>
    private void TellOf(WorldPlayer player)
    {
        // Comes before the early return, because a gift that was taken changes the count without
        // being news.
        Count(player);
        var (seen, newest) = (player.Visit<Seen>(), NewestOf(player));
        // With 7 known and 7 taken, the newest may be 4: no notice. A gift with id 8 brings one.
        // This relies on ids that grow.
        if (newest <= seen.Newest)
            return;

        seen.Newest = newest;
        player.Notify(ENotificationType.Log, "_giftWaits");
        if (seen.HasAsked)
            Show(player); // the list may still be open
    }

    /// <summary>
    /// 0 when there are no gifts, where Max alone would throw.
    /// </summary>
    private uint NewestOf(WorldPlayer player) => gifts.Of(player.Holder).Select(static gift => gift.Id).DefaultIfEmpty().Max();

    private void Count(WorldPlayer player) => player.Get<NetworkGiftsProvider>().Server.GiftsCount = (uint)gifts.Of(player.Holder).Count;

    /// <summary>
    /// The first amount above 0 decides the type, and whatever has neither money nor vehicle is an
    /// item. Values travel as text, hence the invariant culture.
    /// </summary>
    private static GiftData Describe(Gift gift) => gift switch
    {
        { Money: > 0 } => new(gift.Id, EGiftType.Money, gift.Money.ToString(CultureInfo.InvariantCulture), null),
        { Vehicle: > 0 } => new(gift.Id, EGiftType.Vehicle, gift.Vehicle.ToString(CultureInfo.InvariantCulture), null),
        _ => new(gift.Id, EGiftType.InventoryItem, gift.Item.Id.ToString(CultureInfo.InvariantCulture),
            new GiftItemMetadata(gift.Item.Count, gift.Item.Metadata.GetMaterialIndex()).ToString()),
    };

    private sealed class Seen
    {
        /// <summary>Id of the last gift that they know of.</summary>
        public uint Newest { get; set; }

        public bool HasAsked { get; set; }
    }
}
