/*
 * Serves what clients ask about businesses: the auction, the owner's own business and the plain
 * card for visitors. Commands come in through the network provider, and those that act are checked
 * against the player's situation and handed to Auctions, Leases or a deal, whose outcome goes back
 * to the sender. The same views open at doors, at the town hall's till and by console words.
 * Looking remembers which view a player has open, so that changes go only to those who look;
 * auction changes are gathered and sent once a frame from Update.
 */
using System.Numerics;
using Korvane.Content.Enterprise;
using Korvane.Game.API.Response;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Business;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Money;
using Korvane.LocalWorld.PublicRooms;
using Korvane.LocalWorld.Triggers;
using Quillon;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Enterprise;

/// <summary>Shows businesses to visitors and owners, and lets people bid.</summary>
public sealed class BusinessKeeper(
    Leases leases, Auctions auctions, Businesses businesses, Situations situations, Deals deals, Purses purses, PaymentPace pace, ICharacterBook characters, WorldPlayers players,
    DoorKeeper doors, TriggerPointsManager points, CitySurvey city, ConsoleWords words, FrameTasks tasks) : INetworkBusinessProviderCommands, IScopeStart, IUpdate
{
    private const float BesideDoor = 2.6f; // metres
    private const EPossibility Bidding = EPossibility.PhoneInteraction; // a phone shows the auction too, also in a cell

    /// <summary>
    /// Set by each change of the auctions, cleared by Update after sending; ten changes in one
    /// frame make one message for each viewer.
    /// </summary>
    private bool _isAuctionNews;

    public void OnScopeStart()
    {
        leases.Changed += Refresh;
        auctions.Changed += () => _isAuctionNews = true;
        doors.Offer("auction_", "till 2", DoorKeeper.BeforeTill, static place => place.Kind == "townhall", (player, _) => OpenAuction(player));
        tasks.Detach(PlaceAsync());
        words.Add("auction", "auction: shows what is on offer; auction end lets the hammer fall", call =>
        {
            if (call.Arguments.Length > 0)
                auctions.EndAll();
            else
                OpenAuction(call.Player);
        });
        words.Add("business", "business 1: as if you stood before it", call => Open(call.Player, Named(call)));
        words.Add("businesssale", "businesssale 3 1: the city offers that business at the auction; 0 takes it back", call =>
        {
            var business = Named(call);
            // Checked before anything happens, so a wrong last number changes nothing.
            if (call.Text(1) is not ("0" or "1"))
                throw new ConsoleException("The last number is 1 or 0");
            // Calling off awaits the refunds, so its outcome reaches the caller through Answer and
            // not through Reply.
            if (call.Text(1) == "0")
                tasks.Detach(CallOffAsync());
            else if (!auctions.TryOffer(business))
                throw new ConsoleException("Somebody owns it");
            call.Reply = call.Text(1) == "1" ? "It stands in the auction now" : "It is out of the auction";

            async Task CallOffAsync()
            {
                var refusal = await auctions.CallOffAsync(business);
                call.Caller?.Answer(refusal);
            }
        });
    }

    /// <summary>Once a frame, however many bid.</summary>
    public void Update(float delta)
    {
        if (_isAuctionNews)
            RefreshAuctions();
        _isAuctionNews = false;
    }

    private static Business Named(ConsoleCall call) => BusinessTable.Find((uint)call.Whole(0)) ?? throw new ConsoleException("There is no such business");

    public void CmdOpenAuctionRequest(NetworkBusinessProvider provider, ClientConnection sender) => OpenAuction(sender.Player());

    /// <summary>
    /// An unknown number gives null here, which BidAsync refuses as a closed auction.
    /// </summary>
    public void CmdAuctionBuyRequest(NetworkBusinessProvider provider, uint businessId, ulong amount, ClientConnection sender) =>
        Answer(sender, Bidding, who => auctions.BidAsync(BusinessTable.Find(businessId), who, amount));

    public void CmdAuctionRemoveBetRequest(NetworkBusinessProvider provider, uint businessId, ClientConnection sender) =>
        Answer(sender, Bidding, who => auctions.WithdrawAsync(BusinessTable.Find(businessId), who));

    public void CmdCloseAuction(NetworkBusinessProvider provider, ClientConnection sender) => sender.Player().Visit<Looking>().AtAuction = false;

    public void CmdCloseOwnerInfo(NetworkBusinessProvider provider, ClientConnection sender) => sender.Player().Visit<Looking>().AtOwn = false;

    /// <summary>
    /// The client sends no business number: the sender's own business is looked up, so the order
    /// can only be for that one.
    /// </summary>
    public void CmdSupplyOrderRequest(NetworkBusinessProvider provider, ClientConnection sender) =>
        Answer(sender, EPossibility.Shop, who => leases.FindOwned(who) is { } business ? leases.OrderAsync(business, who) : Task.FromResult<Refusal?>(new("_notYours")));

    /// <summary>
    /// After the situation come ownership, then pace; money moves only when all three let it pass.
    /// </summary>
    public void CmdTransferBalanceRequest(NetworkBusinessProvider provider, long amount, ClientConnection sender) =>
        Answer(sender, EPossibility.Shop, async who => leases.FindOwned(who) is not { } business ? new("_notYours") : pace.Check(sender.Player()) ?? await MoveAsync(business, who, amount));

    public void CmdSellRequest(NetworkBusinessProvider provider, ClientConnection sender) => tasks.Detach(SellAsync(sender.Player()));

    /// <summary>
    /// Runs act only if the situation allows it, as ?? stops at a refusal; either way the player
    /// gets the answer. Who acts comes from the connection, not from the client's arguments.
    /// </summary>
    private void Answer(ClientConnection sender, EPossibility needed, Func<Holder, Task<Refusal?>> act)
    {
        tasks.Detach(ActAsync());

        async Task ActAsync() => sender.Player().Answer(situations.Check(sender.Player(), needed) ?? await act(sender.Player().Holder));
    }

    /// <summary>
    /// A positive amount goes from the owner's bank into the business, a negative one back: -500
    /// pays out 500.
    /// </summary>
    private Task<Refusal?> MoveAsync(Business business, Holder who, long amount)
    {
        var holder = Holder.Business(business.Id);
        // Math.Abs on a long throws for -9223372036854775808; as a decimal it gives
        // 9223372036854775808, which fits a ulong.
        var sum = (ulong)Math.Abs((decimal)amount); // of the smallest number there is no positive one
        if (amount < 0 && sum > purses.Get(holder))
            return Task.FromResult<Refusal?>(new(ApiErrorKeys.NotEnoughBusinessBalance));
        return deals.CloseAsync(new(who, Verb.Paid, $"business {business.Id}", Money: amount), amount >= 0
            ? purses.Pay(who, holder, sum, EBalanceType.Bank)
            : purses.Pay(holder, who, sum, into: EBalanceType.Bank));
    }

    private async Task SellAsync(WorldPlayer player)
    {
        if (leases.FindOwned(player.Holder) is not { } business)
            return;

        // Reckoned before EndAsync, because afterwards the player no longer owns what is counted
        // here. The message names refund and purse together: 3000 and 500 make 3500.
        var sum = leases.RefundOf(business) + purses.Get(Holder.Business(business.Id));
        if (player.Answer(situations.Check(player, EPossibility.Shop) ?? await leases.EndAsync(business, player.Holder, leases.RefundOf(business))) == EResult.Success)
            player.Notify(ENotificationType.Success, "_businessSold", MoneyFormatter.Format(sum));
    }

    private async Task PlaceAsync()
    {
        var plan = await city.GetPlanAsync();
        foreach (var business in BusinessTable.All)
        {
            // Facing lies on the ground, its Y going along z; swapping the two and negating one
            // turns it a quarter, so the point stands beside the step and not before it. Facing
            // (0, 1) gives 2.6 metres along x. A business without a door gets no point.
            if (plan.FindDoor(business.Place) is { } door)
                points.Add($"business_{business.Place.Id}", "_offerBusiness", door.Step + new Vector3(door.Facing.Y, 0, -door.Facing.X) * BesideDoor,
                    player => Open(player, business), radius: 0.8f);
        }
    }

    /// <summary>
    /// Chooses between two views: the owner gets the full figures, anybody else the name, the price
    /// and who owns it.
    /// </summary>
    private void Open(WorldPlayer player, Business business)
    {
        if (player.Answer(situations.Check(player, EPossibility.Shop)) != EResult.Success)
            return;

        var network = player.Get<NetworkBusinessProvider>().Server;
        var owner = leases.OwnerOf(business);
        if (owner == player.Holder)
        {
            // Only the owner's view is followed: Refresh sends the figures again until
            // CmdCloseOwnerInfo clears this.
            player.Visit<Looking>().AtOwn = true;
            network.TargetPlayerOwnerEnter(Describe(business));
            return;
        }

        // Stays empty for the city and for an owner whose character isn't found; the flag in the
        // message below still tells whether it is taken.
        var name = owner.Kind == HolderKind.Character && characters.Find(owner.Id) is { } character ? $"{character.FirstName} {character.LastName}".Trim() : "";
        network.TargetPlayerInfoEnter(new(business.NameKey, "", name, owner != Holder.City, business.TypeKey, business.StartPrice));
    }

    private BusinessOwnerPreparedData Describe(Business business)
    {
        var (holder, kept) = (Holder.Business(business.Id), businesses.StateOf(Holder.Business(business.Id)));
        return new(business.NameKey, "", business.TypeKey, business.StartPrice, purses.Get(holder), business.SupplyCapacity, kept.SupplyCurrent, kept.SupplyOrdered,
            BusinessTable.UnitCost, BusinessTable.DeliveryPrice, BusinessTable.LeastOrder, leases.SecondsLeft(business), leases.RefundOf(business),
            BusinessTable.LeaseDays, BusinessTable.EmptySupplyDaysToSeize, BusinessTable.OfflineDaysToSeize);
    }

    private void Refresh(Business business)
    {
        foreach (var player in players.All)
        {
            // Ownership is asked again, so that someone who has lost the business while looking
            // gets no more of its figures.
            if (player.Object is not null && player.Visit<Looking>().AtOwn && leases.OwnerOf(business) == player.Holder)
                player.Get<NetworkBusinessProvider>().Server.TargetPlayerOwnerChanged(Describe(business));
        }
    }

    private void OpenAuction(WorldPlayer player)
    {
        if (player.Answer(situations.Check(player, Bidding)) != EResult.Success)
            return;

        // Set after the check, so a request that was refused starts no updates.
        player.Visit<Looking>().AtAuction = true;
        player.Get<NetworkBusinessProvider>().Server.TargetPlayerAuctionEnter(LotsFor(player));
    }

    private void RefreshAuctions()
    {
        foreach (var player in players.All)
        {
            if (player.Object is not null && player.Visit<Looking>().AtAuction)
                player.Get<NetworkBusinessProvider>().Server.TargetPlayerAuctionDataChanged(LotsFor(player));
        }
    }

    /// <summary>
    /// Made for each player separately, because Describe puts the viewer's own bid into each lot.
    /// </summary>
    private AuctionLotPrepareData[] LotsFor(WorldPlayer player) => [.. auctions.Lots.Select(business => auctions.Describe(business, player.Holder))];

    /// <summary>
    /// Both start as false, so a player gets no updates before a view was opened.
    /// </summary>
    private sealed class Looking
    {
        public bool AtAuction { get; set; }
        public bool AtOwn { get; set; }
    }
}
