/*
 * Plays trades between two connected clients and checks both what their windows are told and what
 * the world's Stores and Purses hold afterwards. The constructor opens a trade before each test,
 * with 3 soups and 500 money on Ada's side and nothing on Ben's. A test sends requests through a
 * Side's Trade, lets the city run so that they arrive, and reads the answer from Side.Data. Agree
 * takes both sides to the end, and Holdings reads who owns what.
 */
using System.Numerics;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Trade;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.Tests.Inhabitants;
using Korvane.LocalWorld.Trade;
using Quillon.Network;
using static Korvane.Game.Meta.Trade.ETradeReadyState;

namespace Korvane.LocalWorld.Tests.Trade;

public sealed class TradeTests : IDisposable
{
    private const uint Soup = 4;

    /// <summary>
    /// The numbers are those of the characters that enter in the constructor, so Holdings looks
    /// into the right bags and purses.
    /// </summary>
    private static readonly Holder Ada = Holder.Character(1), Ben = Holder.Character(2);

    private readonly TestCity _city = new();
    private readonly Side _ada, _ben;

    public TradeTests()
    {
        var ada = _city.Enter(1);
        _city.ThrowsOnFault = false; // Ben has no screen for questions
        var ben = _city.Enter(2);
        (_ada, _ben) = (new(ada), new(ben));
        _city.Say($"give {Soup} 3");
        _city.Say("money 500");
        // Ada's client knows Ben only as its own copy of his object, which is found by the NetId
        // that both clients share.
        _ada.Trade.RequestStartTrade(ada.Client.Objects[ben.Client.LocalPlayer!.NetId].Object.Get<IPlayer>());
        _city.Run(0.3);
        // Ben's yes goes straight to the world's keeper, under his connection: he entered second,
        // so he is at index 1.
        using (_city.World.Host.Enter())
            ((INetworkPopUpProviderCommands)_city.Resolve<PopUpKeeper>()).CmdResponseConfirmed(null!, true, _city.Resolve<WorldPlayers>().All[1].Connection);
        _city.RunUntil(() => _ada.IsOpen && _ben.IsOpen);
    }

    public void Dispose() => _city.Dispose();

    [Fact]
    public void Both_get_what_they_have_confirmed()
    {
        _ada.Trade.RequestSelectItems(Cell(_ada, Soup), 0);
        _ben.Trade.RequestChangeMoney(0);
        _ada.Trade.RequestChangeMoney(120);
        _city.Run(0.2);
        Assert.Equal((120u, Soup), (_ben.Data.OtherMoney, _ben.Data.OtherSelectedItems.Cells![0].Id));
        Agree();
        _city.RunUntil(() => !_ada.IsOpen && !_ben.IsOpen);
        // Ada pays 120 of her 500 and keeps 380, while the whole pile of three soups changes
        // hands.
        Assert.Equal((0u, 3u, 380ul, 120ul), Holdings());
    }

    [Fact]
    public void Whoever_changes_their_mind_a_hundred_times_at_once_is_shown_once()
    {
        var shown = new List<uint>();
        _ben.Trade.TradeRefreshed += data => shown.Add(data.OtherMoney);
        // No frame runs between the hundred requests, so they arrive together and only the last
        // amount may be shown.
        for (var amount = 1u; amount <= 100; amount++)
            _ada.Trade.RequestChangeMoney(amount);
        _city.Run(0.3);

        Assert.Equal([100u], shown);
    }

    [Fact]
    public void Who_confirms_and_leaves_in_the_same_moment_gets_it_all_the_same()
    {
        _ada.Trade.RequestSelectItems(Cell(_ada, Soup), 0);
        _ada.Trade.RequestChangeMoney(120);
        _city.Run(0.2);
        _ada.Trade.RequestChangeReady(Ready);
        _ben.Trade.RequestChangeReady(Ready);
        _city.Run(0.2);
        _ada.Trade.RequestChangeReady(Confirm);
        _city.Run(0.2);
        _ben.Trade.RequestChangeReady(Confirm);
        // Ada's confirmation has already had its 0.2 seconds; Ben's is the last one needed, and he
        // disconnects without a frame in between.
        _ben.Client.Disconnect();
        _city.RunUntil(() => !_ada.IsOpen);
        Assert.Equal((0u, 3u, 380ul, 120ul), Holdings());
    }

    [Fact]
    public void A_change_after_the_last_look_confirms_nothing()
    {
        _ada.Trade.RequestChangeMoney(100);
        _city.Run(0.2);
        _ada.Trade.RequestChangeReady(Ready);
        _ben.Trade.RequestChangeReady(Ready);
        _city.Run(0.2);
        // Ben confirms a price of 100 while Ada lowers it to 1 and hurries through both states,
        // all without a frame in between. His yes mustn't count for the new price.
        _ben.Trade.RequestChangeReady(Confirm);
        _ada.Trade.RequestChangeMoney(1);
        _ada.Trade.RequestChangeReady(Ready);
        _ada.Trade.RequestChangeReady(Confirm);
        _city.Run(0.4);
        Assert.True(_ada.IsOpen);
        // Ben is back at None and sees the new amount, so he would have to agree again.
        Assert.Equal((None, 1u), (_ben.Data.Ready, _ben.Data.OtherMoney));
        Assert.Equal((3u, 0u, 500ul, 0ul), Holdings());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true, Label = "somebody on a round of their own")]
    public void Passers_by_stop_until_the_trade_is_over(bool isBusy)
    {
        const float Near = 4, Reach = 6; // metres
        using var watch = new StreetWatch(seed: 3);
        INetworkTradeProviderCommands trades = watch.City.Resolve<TradeKeeper>();
        Pedestrian? walker = null;
        Assert.True(watch.RunUntil(() => (walker = watch.People.FirstOrDefault(WalksBy)) is not null, 300));
        using (watch.City.World.Host.Enter())
            trades.CmdRequestStartTrade(null!, walker!.Body.Networked.NetId, watch.Player.Connection);
        // At over 0.8 m a second somebody who walked on would cover more than 9.6 m in this time.
        watch.City.Run(12);
        Assert.InRange(Away(walker), 0, Reach);

        using (watch.City.World.Host.Enter())
            trades.CmdRequestCancelTrade(null!, watch.Player.Connection);
        Assert.True(watch.RunUntil(() => Away(walker) > Reach, 60));

        // A pastime makes somebody busy, so isBusy picks between those with one and those without;
        // urgent pastimes are left out in both cases.
        bool WalksBy(Pedestrian person) =>
            person is { Pace: > 0.8f, Pastime: null or { IsUrgent: false } } && (person.Pastime is not null) == isBusy && Away(person) < Near;

        float Away(Pedestrian person) => Vector2.Distance(person.Place, watch.Player.Place);
    }

    [Fact]
    public void What_is_gone_by_then_and_who_leaves_costs_nobody_anything()
    {
        _ada.Trade.RequestSelectItems(Cell(_ada, Soup), 0);
        _city.Run(0.2);
        // The soup leaves Ada's bag while it still lies on the table, so both then agree to an
        // offer that she can't keep.
        _city.Say("empty");
        Agree();
        _city.Run(0.4);
        Assert.True(_ada.IsOpen);
        Assert.True(_ada.Data.SelectedItems.Cells!.All(static cell => cell.IsEmpty));

        // Money that was only offered has to stay with Ada when Ben cancels.
        _ada.Trade.RequestChangeMoney(50);
        _ben.Trade.RequestCancelTrade();
        _city.RunUntil(() => !_ada.IsOpen && !_ben.IsOpen);
        Assert.Equal((0u, 0u, 500ul, 0ul), Holdings());
    }

    [Fact]
    public void Whoever_has_no_room_is_told_to_make_some_and_not_the_other_one()
    {
        // Adds one torch at a time until the bag refuses. Weight is ignored, so that it can't end
        // the loop while there is still room.
        while (_city.Resolve<Stores>().Change(Ben, static bag => bag.TryAddItem(new ItemData(StoryTests.Torch, 1, default, null), isIgnoreWeight: true)) == EInventoryChangeResult.Success)
        {
        }

        // Listening begins after the bag has been filled, so the first notice each hears comes
        // from the trade.
        var (ada, ben) = (_ada.Citizen.HearNotices(), _ben.Citizen.HearNotices());
        _ada.Trade.RequestSelectItems(Cell(_ada, Soup), 0);
        _city.Run(0.2);
        Agree();
        _city.RunUntil(() => ada.Count > 0 && ben.Count > 0);
        Assert.Equal(("_noRoomForThem", "_notificationsBagFull"), (ada[0], ben[0]));
    }

    [Fact]
    public void Whoever_is_muted_writes_nothing_over_the_table_either()
    {
        var read = new List<string?>();
        _ben.Trade.MessageReceived += line => read.Add(line.Message);
        _ada.Trade.RequestMessageSend("Soup?");
        // The first line has to arrive, or the silence after the mute would prove nothing.
        _city.RunUntil(() => read.Count == 1);
        _city.Say($"mute {_ada.Client.LocalPlayer!.Object.Get<IPlayer>().OrderedPlayerId} 5 noise");
        _ada.Trade.RequestMessageSend("SOUP!");
        _city.Run(1);
        Assert.Equal(["Soup?"], read);
    }

    [Fact]
    public void Whoever_trades_is_asked_by_nobody_else()
    {
        var cleo = _city.Enter(3);
        var heard = cleo.HearNotices();
        cleo.Client.LocalPlayer!.Object.Get<NetworkTradeProvider>().RequestStartTrade(cleo.Client.Objects[_ada.Client.LocalPlayer!.NetId].Object.Get<IPlayer>());
        // The wait is the check itself: the refusal has to be heard within RunUntil's 10 seconds.
        _city.RunUntil(() => heard.Contains("_tradeRefused"));
    }

    /// <summary>
    /// Ada's soups, Ben's soups, Ada's money and Ben's money, in this order, as the world has them
    /// and not as the windows show them.
    /// </summary>
    private (uint, uint, ulong, ulong) Holdings()
    {
        var (stores, purses) = (_city.Resolve<Stores>(), _city.Resolve<Purses>());
        return (stores.Of(Ada).GetCount(Soup), stores.Of(Ben).GetCount(Soup), purses.Get(Ada), purses.Get(Ben));
    }

    /// <summary>
    /// Both have to be ready before either confirms, so each state gets 0.2 seconds to arrive
    /// before the next is sent.
    /// </summary>
    private void Agree()
    {
        foreach (var state in (ETradeReadyState[])[Ready, Confirm])
        {
            _ada.Trade.RequestChangeReady(state);
            _ben.Trade.RequestChangeReady(state);
            _city.Run(0.2);
        }
    }

    /// <summary>
    /// Looks in the data that the side was last sent, and gives -1 if the item isn't there.
    /// </summary>
    private static int Cell(Side side, uint item) => Array.FindIndex(side.Data.Items.Cells!, cell => cell.Id == item);

    private sealed class Side
    {
        /// <summary>
        /// Has to be built before the trade is requested, or TradeStarted would be missed and
        /// IsOpen stay false. Data keeps its last value when the trade ends, so it can still be
        /// read then.
        /// </summary>
        public Side(Citizen citizen)
        {
            Citizen = citizen;
            Trade = Client.LocalPlayer!.Object.Get<NetworkTradeProvider>();
            Trade.TradeStarted += data => (Data, IsOpen) = (data, true);
            Trade.TradeRefreshed += data => Data = data;
            Trade.TradeEnded += () => IsOpen = false;
        }

        public Citizen Citizen { get; }
        public NetworkClient Client => Citizen.Client;
        public NetworkTradeProvider Trade { get; }
        public TradeData Data { get; private set; }
        public bool IsOpen { get; private set; }
    }
}
