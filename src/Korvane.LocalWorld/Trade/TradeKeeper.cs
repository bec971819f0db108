/*
 * Runs swaps from the question to the settlement, and plain gifts of cash as well. StartAsync asks
 * the partner, begins the same situation for both and links two TradePlayer sides, which _sides
 * holds by person. The commands change a side and mark it in _news, usually with its other side,
 * and Update sends the marked ones. Once both stand at Confirm, ExchangeAsync hands the payments
 * and moves to Deals as one deal. Close takes both sides out and ends both situations; a situation
 * that ends by itself comes to Close through Leave.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Trade;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.Money;
using Quillon;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;
using static Korvane.Game.Meta.Trade.ETradeReadyState;

namespace Korvane.LocalWorld.Trade;

/// <summary>Lets two people swap things and cash, so that both get what they have confirmed or both keep what they have.</summary>
public sealed class TradeKeeper : INetworkTradeProviderCommands, IScopeStart, IUpdate
{
    /// <summary>
    /// Tested before the question, after the answer, before the deal and again when the deal has
    /// failed, since people walk on meanwhile.
    /// </summary>
    private const float Reach = 6; // metres
    private const int MessageLetters = 120;

    /// <summary>
    /// Both sides of a trade are entered and removed together, each under its own person. Without
    /// an entry a person isn't trading.
    /// </summary>
    private readonly Dictionary<Person, TradePlayer> _sides = [];
    /// <summary>
    /// A set, so that ten changes in one frame still make one message for a side.
    /// </summary>
    private readonly HashSet<TradePlayer> _news = [];
    private readonly Situation _trading;
    private readonly Situations _situations;
    private readonly WorldPlayers _players;
    private readonly Townsfolk _townsfolk;
    private readonly PopUpKeeper _popUps;
    private readonly Deals _deals;
    private readonly Purses _purses;
    private readonly MoneyNotes _notes;
    private readonly Stores _stores;
    private readonly IInventoryItemsConfigService _items;
    private readonly ConsoleWords _words;
    private readonly FrameTasks _tasks;
    private readonly Clock _clock;

    public TradeKeeper(Situations situations, WorldPlayers players, Townsfolk townsfolk, PopUpKeeper popUps, Deals deals, Purses purses, MoneyNotes notes, Stores stores,
        IInventoryItemsConfigService items, ConsoleWords words, FrameTasks tasks, Clock clock)
    {
        (_situations, _players, _townsfolk, _popUps, _deals, _purses, _notes, _stores) = (situations, players, townsfolk, popUps, deals, purses, notes, stores);
        (_items, _words, _tasks, _clock) = (items, words, tasks, clock);
        // One situation object serves all trades: checks, beginnings and ends refer to it. Ended
        // leads back to Leave, so that a trade doesn't outlive the situation.
        _trading = situations.Add(new("trade", "_busyTrading")
        {
            Needs = [EPossibility.Shop, EPossibility.UseInventory], Group = "business", Ended = Leave,
        });
    }

    public void OnScopeStart() => _words.Add("trade", "trade 2: asks the player of that number for a swap", call =>
    {
        // Goes the same way as a client's request, question and checks included. It is detached
        // because the answer may take a while.
        _tasks.Detach(StartAsync(call.Player, _players.FindNumber((uint)call.Whole(0))));
    });

    /// <summary>Once a frame, however much has changed: the other one's line has to bear it.</summary>
    public void Update(float delta)
    {
        foreach (var side in _news)
        {
            // The trade may have closed after its side was marked in the same frame, and then the
            // client has already been told of the end.
            if (IsOpen(side))
                Tell(side.Player, trade => trade.Server.TargetRefreshTrade(side.ToData()));
        }

        _news.Clear();
    }

    public void CmdRequestStartTrade(NetworkTradeProvider provider, uint playerNetId, ClientConnection sender) =>
        _tasks.Detach(StartAsync(sender.Player(), _townsfolk.Find(playerNetId)));

    /// <summary>
    /// Ending the situation is enough: Leave then tells the other one and closes the trade.
    /// </summary>
    public void CmdRequestCancelTrade(NetworkTradeProvider provider, ClientConnection sender) => _situations.End(sender.Player(), _trading);

    /// <summary>
    /// From the copy of the bag to the table. Unselecting goes the other way, so there indexFrom is
    /// a cell of the table.
    /// </summary>
    public void CmdRequestSelectItems(NetworkTradeProvider provider, int indexFrom, int indexTo, ClientConnection sender) =>
        Change(sender, side => side.SelectItems(indexFrom, indexTo));

    public void CmdRequestUnselectItems(NetworkTradeProvider provider, int indexFrom, int indexTo, ClientConnection sender) =>
        Change(sender, side => side.UnselectItems(indexFrom, indexTo));

    public void CmdRequestChangeMoney(NetworkTradeProvider provider, uint amount, ClientConnection sender)
    {
        if (FindSide(sender) is not { } side)
            return;

        // With 50 in the purse, asking for 80 brings a warning and leaves the old amount, but the
        // side is still sent, so that the client gets the amount that counts. An unchanged amount
        // sends nothing.
        if (amount > _purses.Get(side.Player.Holder))
            side.Player.Notify(ENotificationType.Warning, _purses.KeyForMissing(side.Player.Holder, EBalanceType.Cash, amount));
        else if (!side.ChangeMoney(amount))
            return;

        Refresh(side);
    }

    public void CmdRequestSplit(NetworkTradeProvider provider, int index, uint count, ClientConnection sender)
    {
        // A split only rearranges the player's own copy. The offer stays the same, so nobody's
        // word is taken back and the other side needs no news.
        if (FindSide(sender) is { } side && side.Inventory.TrySplitCell(index, count) == EInventoryChangeResult.Success)
            _news.Add(side);
    }

    public void CmdRequestChangeReady(NetworkTradeProvider provider, ETradeReadyState readyState, ClientConnection sender)
    {
        if (FindSide(sender) is not { } side)
            return;

        // The usual way for two players: Ready and None, Ready and Ready, Confirm and Ready,
        // Confirm and Confirm. A Ready after a Confirm goes one step back, and None takes back the
        // word of both.
        switch (readyState)
        {
            // One empty side is allowed, which makes the swap a present.
            case Ready when side.IsEmpty && side.Other.IsEmpty:
                side.Player.Notify(ENotificationType.Warning, "_tradeEmpty");
                break;
            case Ready:
                side.Ready = Ready;
                break;
            case Confirm when side is { Ready: Ready, Other.Ready: not None }:
                side.Ready = Confirm;
                break;
            case Confirm:
                break; // it meant an offer that has changed since
            default:
                side.Reconsider();
                break;
        }

        // A resident sends no commands, so the player's state is copied to them. A player's
        // Confirm therefore settles such a trade at once.
        if (side.Other.Player is Resident) // they trust their neighbours
            side.Other.Ready = side.Ready;
        Refresh(side);
        // From here on FindSide gives null for both sides, so neither can alter the offer or start
        // a second exchange while this one runs.
        if (side.Ready == Confirm && side.Other.Ready == Confirm)
            _tasks.Detach(ExchangeAsync(side, side.Other));
    }

    public void CmdRequestTradeMoney(NetworkTradeProvider provider, uint playerNetId, uint amount, ClientConnection sender) =>
        _tasks.Detach(GiveAsync(provider, sender.Player(), _townsfolk.Find(playerNetId), amount));

    public void CmdRequestMessageSend(NetworkTradeProvider provider, string message, ClientConnection sender)
    {
        var player = sender.Player();
        // Looks in _sides and not through FindSide, so the two can still talk while the deal is
        // being settled. Without a trade or a usable text the message is dropped silently; for the
        // pace or a missing possibility the player gets a reason.
        if (!_sides.TryGetValue(player, out var side) || !PlayerTextUtils.TrySanitize(message, MessageLetters, out var text)
            || player.Answer(!player.Visit<TalkPace>().TryKeep(_clock.RealTime) ? new("_chatTooFast") : _situations.Check(player, EPossibility.ChatWrite)) != EResult.Success)
            return;

        var line = new TradeMessage(text, side.Player.OrderedId, _clock.UtcNow);
        foreach (var reader in (Person[])[side.Player, side.Other.Player])
            Tell(reader, trade => trade.Server.TargetSendMessage(line));
    }

    private async Task StartAsync(WorldPlayer player, Person? partner)
    {
        // A partner who wasn't found, or the player themselves, ends it without a word.
        if (partner is null || partner == player)
            return;
        if (player.Answer(CheckBoth(player, partner) ?? _popUps.Check(player, partner)) != EResult.Success)
            return;

        // Attend gets a condition that holds during the question through isAsked and afterwards
        // through the entry in _sides. No await lies between clearing the one and setting the
        // other.
        var isAsked = true;
        (partner as Resident)?.Attend(player, () => isAsked || _sides.ContainsKey(partner));
        var agrees = await _popUps.ConfirmAsync(partner, new NetworkPopUpData("_tradeAskTitle", "_tradeAskText", NicknameUtils.ToMention(player.OrderedId)), player);
        isAsked = false;
        if (!agrees)
        {
            player.Notify(ENotificationType.Log, "_tradeRefused");
            return;
        }

        // Meanwhile either may have gone, fallen or begun something else.
        if (player.Answer(CheckBoth(player, partner) ?? _situations.Begin(player, _trading)) != EResult.Success)
            return;
        // The player's situation has begun by now and must be taken back, or they would stay busy
        // without a trade. Leave finds no side yet and does nothing.
        if (_situations.Begin(partner, _trading) is { } refusal)
        {
            _situations.End(player, _trading);
            player.Answer(refusal);
            return;
        }

        // The sides are linked before they are entered and shown, because ToData and Reconsider
        // read Other.
        var (mine, theirs) = (SideOf(player), SideOf(partner));
        (mine.Other, theirs.Other) = (theirs, mine);
        (_sides[player], _sides[partner]) = (mine, theirs);
        foreach (var side in (TradePlayer[])[mine, theirs])
            Tell(side.Player, trade => trade.Server.TargetStartTrade(side.ToData()));
    }

    /// <summary>Nobody trades with two at once: the first one would wait for ever.</summary>
    private Refusal? CheckBoth(Person player, Person partner) => player.CheckReach(partner, Reach)
        ?? _situations.Check(player, _trading.Needs) ?? (_sides.ContainsKey(player) ? new Refusal(_trading.WhyKey) : null)
        ?? (_sides.ContainsKey(partner) || _situations.Check(partner, _trading.Needs) is not null ? new Refusal("_tradeRefused") : null);

    private TradePlayer SideOf(Person person) => new(person, BagOf(person), _items);

    /// <summary>
    /// Moves on the table mustn't touch the real store, hence the copy. A resident offers nothing
    /// and gets an empty bag of one cell and one kilogram, just so that the side has an inventory.
    /// </summary>
    private IInventory BagOf(Person person) => person is WorldPlayer
        ? _stores.Of(person.Holder).Copy()
        : new Inventory(InventoryCreateUtils.CreateData(1, 1), _items);

    private void Change(ClientConnection sender, Func<TradePlayer, EInventoryChangeResult> change)
    {
        if (FindSide(sender) is not { } side)
            return;

        // The side is sent even after a failed move, so that the client sees where the things
        // really lie.
        if (change(side) == EInventoryChangeResult.PersonalItem)
            side.Player.Notify(ENotificationType.Warning, "_personalItem");
        Refresh(side);
    }

    private async Task ExchangeAsync(TradePlayer one, TradePlayer two)
    {
        Wait(one, true);
        // Whoever is out of reach never gets as far as the deal. Otherwise both offers become
        // steps of a single one: 50 in cash against two items makes three steps.
        var refusal = one.Player.CheckReach(two.Player, Reach) ?? await _deals.CloseAsync(
            new(one.Player.Holder, Verb.Traded, With: two.Player.Holder), [.. Give(one, two), .. Give(two, one)]);
        Wait(one, false);
        if (refusal is null)
        {
            one.Player.Notify(ENotificationType.Success, "_tradeDone");
            two.Player.Notify(ENotificationType.Success, "_tradeDone");
            Close(one);
            return;
        }

        one.Player.Answer(refusal);
        two.Player.Answer(refusal);
        // Leave closes the trade during the await but doesn't stop the deal, so the sides may be
        // gone by now.
        if (!IsOpen(one))
            return; // somebody has left while the disk was busy
        if (one.Player.CheckReach(two.Player, Reach) is not null)
        {
            Close(one); // nobody is there to change their mind
            return;
        }

        foreach (var side in (TradePlayer[])[one, two])
        {
            // This also unlocks the trade: FindSide accepts commands again as soon as the two
            // confirmations are gone. A player whose store no longer holds the offered things
            // starts over with a fresh copy, an empty table and no cash.
            side.Reconsider();
            if (side.Player is WorldPlayer && !_stores.Of(side.Player.Holder).IsExistItems(OfferOf(side)))
                side.Reset(BagOf(side.Player));
        }

        Refresh(one);
    }

    private IEnumerable<Step> Give(TradePlayer from, TradePlayer to)
    {
        // A side without cash and things yields no steps at all.
        if (from.Money > 0)
            yield return _purses.Pay(from.Player.Holder, to.Player.Holder, from.Money);
        foreach (var item in OfferOf(from))
            yield return _stores.Move(from.Player.Holder, to.Player.Holder, item);
    }

    private static ItemData[] OfferOf(TradePlayer side) => side.SelectedItems.Data.ToItemsData().ToArray();

    private async Task GiveAsync(NetworkTradeProvider provider, WorldPlayer player, Person? other, uint amount)
    {
        // The first test also guards the rest: past it the partner isn't null, which the note
        // after a success relies on.
        var refusal = other is null || other == player || amount == 0
            ? new Refusal("_notAllowed")
            : player.CheckReach(other, Reach) ?? _situations.Check(player, EPossibility.Shop) ?? await _deals.CloseAsync(
                new(player.Holder, Verb.Given, Money: amount, With: other.Holder), _purses.Pay(player.Holder, other.Holder, amount));
        if (player.Answer(refusal) == EResult.Success)
        {
            player.Notify(ENotificationType.Success, "_tradeMoneyGiven", MoneyFormatter.Format((ulong)amount));
            _notes.Tell(other!, player, NicknameUtils.ToMention(player.OrderedId), amount);
        }

        // Sent after a refusal as well, so that the client learns in either case that its request
        // is over.
        provider.Server.TargetTradeMoneyCallback();
    }

    /// <summary>Null without a trade, and while one is being settled: what both have confirmed can't be changed any more.</summary>
    private TradePlayer? FindSide(ClientConnection sender) =>
        _sides.GetValueOrDefault(sender.Player()) is { } side && !(side.Ready == Confirm && side.Other.Ready == Confirm) ? side : null;

    /// <summary>
    /// Compares the side itself and not just the person, who may already be in another trade with a
    /// new side.
    /// </summary>
    private bool IsOpen(TradePlayer side) => _sides.GetValueOrDefault(side.Player) == side;

    /// <summary>The situation has ended for one of them: cancelled, knocked out, gone.</summary>
    private void Leave(Person person)
    {
        // Close removes the entries before it ends the situations, so the call that comes back
        // from there stops here instead of closing again.
        if (!_sides.TryGetValue(person, out var side))
            return;

        if (side.Ready != Confirm || side.Other.Ready != Confirm) // else the exchange goes through without them
            side.Other.Player.Notify(ENotificationType.Log, "_tradeLeft");
        Close(side);
    }

    private void Close(TradePlayer side)
    {
        foreach (var each in (TradePlayer[])[side, side.Other])
        {
            // Only who was still entered is told of the end, so closing the same pair twice sends
            // one message.
            if (_sides.Remove(each.Player))
                Tell(each.Player, static trade => trade.Server.TargetEndTrade());
            _situations.End(each.Player, _trading);
        }
    }

    private void Refresh(TradePlayer side)
    {
        // Each side's data also shows the other's cash, things and readiness, so a change concerns
        // both.
        _news.Add(side);
        _news.Add(side.Other);
    }

    private static void Wait(TradePlayer side, bool isWaiting)
    {
        foreach (var player in (Person[])[side.Player, side.Other.Player])
            Tell(player, trade => trade.Server.TargetTradeLoaderStateChange(isWaiting));
    }

    private static void Tell(Person person, Action<NetworkTradeProvider> tell)
    {
        // Residents and players without an object are passed over, so callers needn't ask who sits
        // at the other end.
        if (person is WorldPlayer { Object: not null })
            tell(person.Get<NetworkTradeProvider>());
    }
}
