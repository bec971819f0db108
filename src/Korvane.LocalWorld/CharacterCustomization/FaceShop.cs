/*
 * Sells new faces in two ways: for money at a barber, or against a voucher that was paid for
 * earlier and works anywhere. Open remembers the barber for the player and has their screen show
 * the faces. SellAsync then checks the choice again and closes one deal that takes the money or
 * the voucher and puts the face on. AtBarber holds who was asked, FaceVoucher whether a face is
 * still owed. Without a voucher, Open has to come before SellAsync, and Leave ends that chance.
 */
using Korvane.Content.CharacterCustomization;
using Korvane.Content.Menu;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.NPC;
using Korvane.Game.Meta.NPC.Action;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.NPC;
using Quillon.Scopes;

namespace Korvane.LocalWorld.CharacterCustomization;

/// <summary>The barber who also changes faces.</summary>
public sealed class FaceShop(Hosts hosts, Situations situations, Deals deals, Purses purses, Stores stores, Businesses businesses, ConsoleWords words) : IScopeStart
{
    /// <summary>
    /// Names the place in the record of the deal and also the business that makes the sale, so both
    /// have to stay the same.
    /// </summary>
    private const string Shop = "barber_1";
    private const float Reach = 5; // metres

    public void OnScopeStart()
    {
        hosts.Answer<AppearanceActionAsset>((player, _, npc) => Task.FromResult(Open(player, npc)));
        words.Add("faces", "faces 20: as if you had asked that person for a new face", call =>
            call.Player.Answer(Open(call.Player, hosts.Find((uint)call.Whole(0)) ?? throw new ConsoleException("Nobody has that number"))));
    }

    /// <summary>
    /// After this a sale is refused as closed, unless the player holds a voucher.
    /// </summary>
    public void Leave(WorldPlayer player) => player.Visit<AtBarber>().Npc = null;

    /// <summary>Somebody has paid for a face and not chosen it yet.</summary>
    public static bool IsPaid(WorldPlayer player) => player.State.Get<FaceVoucher>().IsPaid;

    /// <summary>For deals: whoever has paid once may come back until they have chosen.</summary>
    public static Step Grant(WorldPlayer player) => SetPaid(player, true);

    /// <summary>Anywhere, for those who have paid.</summary>
    public static void OpenPaid(WorldPlayer player) => player.Get<NetworkShopProvider>().Server.TargetPlayerAppearanceEnter(0);

    /// <summary>Paid in cash, or by card where that isn't enough.</summary>
    public async Task SellAsync(WorldPlayer player, uint headId)
    {
        // Stays null when there is no wardrobe for the player's gender; then nothing counts as
        // offered and the sale is refused.
        var offered = Newcomers.Room.Wardrobe.Config.GetValueOrDefault(player.Get<SyncDataFromServer>().Gender)?.Outfits[EGeometry.Head].Elements;
        // The price is never split: a purse that is one short of it leaves the whole sum to the
        // bank.
        var balance = purses.Get(player.Holder) >= ClothesTable.FacePrice ? EBalanceType.Cash : EBalanceType.Bank;
        var isOffered = offered?.Any(face => face.Id == headId) == true;
        // The voucher is tried first and needs neither barber nor nearness. A face that isn't
        // offered falls through to the refusal below, so a wrong choice doesn't use the voucher
        // up.
        var refusal = isOffered && IsPaid(player)
            ? situations.Check(player, EPossibility.Shop)
                ?? await deals.CloseAsync(new(player.Holder, Verb.Bought, $"item {headId}"), SetPaid(player, false), stores.PutOn(player.Holder, FaceOf(player, headId)))
            : player.Visit<AtBarber>().Npc is not { } npc || !isOffered ? new Refusal("_shopClosed", EResult.Failure)
            : situations.Check(player, EPossibility.Shop) ?? player.CheckReach(npc.Transform.Position, Reach) ?? await deals.CloseAsync(
                new(player.Holder, Verb.Bought, $"item {headId}", Money: ClothesTable.FacePrice, At: Shop),
                [.. businesses.Sell(player.Holder, Shop, ClothesTable.FacePrice, balance), stores.PutOn(player.Holder, FaceOf(player, headId))]);
        // The player may have left while the deal was being closed, and then there is nobody to
        // answer.
        if (player.Object is null)
            return;

        player.Get<NetworkShopProvider>().Server.TargetAppearanceBuyResult(player.Answer(refusal));
        if (refusal is null)
            player.Notify(ENotificationType.Success, "_looksFaceDone");
    }

    private Refusal? Open(WorldPlayer player, NetworkNpc npc)
    {
        if (situations.Check(player, EPossibility.Shop) is { } refusal)
            return refusal;

        player.Visit<AtBarber>().Npc = npc;
        // Zero instead of a barber's number is what OpenPaid sends, too.
        player.Get<NetworkShopProvider>().Server.TargetPlayerAppearanceEnter(IsPaid(player) ? 0 : npc.Id);
        return null;
    }

    /// <summary>
    /// Building the step changes nothing yet. The last function sets the flag when it is called,
    /// and the nested one sets the opposite.
    /// </summary>
    private static Step SetPaid(WorldPlayer player, bool isPaid) => new(player.Holder, Holder.City, () => () => player.State.Get<FaceVoucher>().IsPaid = !isPaid, static () => null, () =>
    {
        player.State.Get<FaceVoucher>().IsPaid = isPaid;
        return null;
    });

    /// <summary>In the colour of the skin.</summary>
    private static ItemData FaceOf(WorldPlayer player, uint headId) => new(headId, 1, InventoryCellMetadata.Create(new ClothesCellMetadata(
        Newcomers.SkinColors.Find(player.Get<CustomizationBehaviour>().BodySkinId)?.HeadMaterialIndex ?? 0)), OwnerId: null);

    private sealed class AtBarber
    {
        public NetworkNpc? Npc { get; set; }
    }

    private sealed class FaceVoucher
    {
        public bool IsPaid { get; set; }
    }
}
