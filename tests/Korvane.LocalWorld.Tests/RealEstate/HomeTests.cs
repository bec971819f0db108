/*
 * Plays buying, taxing, selling, entering and looking round homes, and going into offices, against
 * a whole test world in which character 1 is the player. xUnit makes a new instance for each test,
 * so the constructor starts a fresh city and Dispose ends it. Words given to Say set the scene,
 * requests go out through _network, and Run or RunUntil must then advance the world before there
 * is anything to check. Results are read on both sides: notices and OwnedRealEstate on the client,
 * money and titles from the services of the world.
 */
using System.Numerics;
using Korvane.Content.Interiors;
using Korvane.Content.RealEstate;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.PlayerSpawn;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.NPC;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.RealEstate;
using Quillon.Network;

namespace Korvane.LocalWorld.Tests.RealEstate;

public sealed class HomeTests : IDisposable
{
    private static readonly Holder Ada = Holder.Character(1);

    private readonly TestCity _city = new();
    /// <summary>
    /// Grows through the whole test and is not cleared, so a wait on it has to look for a key that
    /// was not heard before.
    /// </summary>
    private readonly List<string> _heard;
    private readonly NetworkRealEstateProvider _network;

    public HomeTests()
    {
        var ada = _city.Enter(1);
        (_heard, _network) = (ada.HearNotices(), ada.Client.LocalPlayer!.Object.Get<NetworkRealEstateProvider>());
    }

    public void Dispose() => _city.Dispose();

    [Fact]
    public void One_home_is_bought_taxed_and_sold_again()
    {
        Assert.Equal(0u, Buy(1)); // no money
        _city.Say("money 500000 bank");
        Assert.Equal(1u, Buy(1));
        // The answer is still home 1, and the balance shows that one price was taken: 500,000 -
        // 464,000 = 36,000.
        Assert.Equal(1u, Buy(2)); // one is enough
        Assert.Equal(464_000ul, Bank);
        _city.Run(0.2);

        var home = HomeTable.Find(1)!;
        var (ben, late) = (Holder.Character(2), Task.FromResult<LocalWorld.Infrastructure.Notices.Refusal?>(null));
        using (_city.World.Host.Enter())
        {
            // Ben gets the money first, so that his refusal comes from the home being taken and
            // not from an empty purse.
            _ = _city.Resolve<Deals>().CloseAsync(new(ben, default), _city.Resolve<Purses>().Pay(Holder.City, ben, 500_000, EBalanceType.Bank));
            late = _city.Resolve<Homes>().BuyAsync(ben, home);
        }

        _city.RunUntil(() => late.IsCompleted);
        Assert.Equal("_tooLate", late.Result!.KeyFor!(ben));
        // A debt is set by hand, so that the payment of 200 has something to reduce: -500 becomes
        // -300, and the bank falls from 464,000 to 463,800.
        using (_city.World.Host.Enter())
            _city.Resolve<Homes>().StateOf(home).Balance = -500;
        var sale = Task.FromResult<LocalWorld.Infrastructure.Notices.Refusal?>(null);
        using (_city.World.Host.Enter())
            sale = _city.Resolve<Homes>().PayTaxAsync(Ada, 200);
        _city.RunUntil(() => sale.IsCompleted);
        Assert.Equal((-300L, 463_800ul), (_city.Resolve<Homes>().StateOf(home).Balance, Bank));

        using (_city.World.Host.Enter())
            sale = _city.Resolve<Homes>().SellAsync(Ada, home);
        // The sale ends in the world before the client's copy of the owned home has to show it, so
        // both are awaited.
        _city.RunUntil(() => sale.IsCompleted && _network.OwnedRealEstate.Id == 0);
        // The sale brings 25,200, which is 70 percent of the 36,000 paid, less the 300 still owed.
        Assert.Equal(463_800ul + 25_200 - 300, Bank);
        Assert.Equal((Holder.City, 0L), (_city.Resolve<Titles>().OwnerOf(Holder.House(1)), _city.Resolve<Homes>().StateOf(home).Balance));
    }

    [Fact]
    public void Nobody_sells_a_home_from_under_the_officer_who_holds_them_there()
    {
        _city.Say("money 500000 bank");
        Buy(1);
        _network.EnterHouseRequest(1);
        _city.Run(0.3);
        _city.Say("cuffs on");
        _network.SellHouseRequest(null);
        // The request was given no callback, so a fixed time passes before checking that nothing
        // has changed.
        _city.Run(0.5);
        Assert.Equal(Ada, _city.Resolve<Titles>().OwnerOf(Holder.House(1)));
        Assert.NotEmpty(_network.Object.Get<NetworkCommonProvider>().CurrentInterior.SceneName!);
    }

    [Fact]
    public void What_lies_in_a_home_is_shown_to_those_inside_only()
    {
        _city.Say("money 500000 bank");
        Buy(1);
        var (body, shown) = (_network.Object, new List<string>());
        var store = body.Get<NetworkExternalInventoryProvider>();
        store.ServerOpened += (_, _) => shown.Add("open");
        store.Refreshed += _ => shown.Add("news");
        store.ServerClosed += () => shown.Add("closed");
        // Entering alone leaves the body where it was. The move down by 300 below is what puts it
        // into the room, so the first request to open comes too early and shows nothing.
        _network.EnterHouseRequest(1);
        _city.Run(0.3);
        _network.OpenInventoryRequest(); // still before the door
        _city.Run(0.3);
        Assert.Empty(shown);

        body.Transform.Position -= Vector3.UnitY * 300; // where rooms lie
        _city.Run(0.3);
        _network.OpenInventoryRequest();
        Change();
        body.Transform.Position += Vector3.UnitY * 300;
        _city.Run(0.3);
        // Two more changes after the way out must add nothing, or the list would hold "news" after
        // "closed".
        Change();
        Change();
        Assert.Equal(["open", "news", "closed"], shown);

        void Change()
        {
            // The first wait lets a pending opening or closing arrive before the change, the
            // second lets news of the change reach the client. Without them the order in the list
            // would not be certain.
            _city.Run(0.3);
            using (_city.World.Host.Enter())
                _city.Resolve<Stores>().Change(Holder.House(1), static bag => bag.TryAddItem(new ItemData(4, 1, default, null)));
            _city.Run(0.3);
        }
    }

    /// <summary>
    /// Both purses hold cash. 2,400 is far below the price of 36,000, while 40,000 would cover it
    /// but lies outside the bank, so the two reasons differ.
    /// </summary>
    [Theory]
    [InlineData("money 2400", "_notEnoughMoney", Label = "no cash machine helps")]
    [InlineData("money 40000", "_notificationsNotEnoughBankMoney")]
    public void Whoever_cant_buy_reads_what_would_help(string purse, string reason)
    {
        _city.Say(purse);
        Assert.Equal(0u, Buy(1));
        _city.RunUntil(() => _heard.Contains(reason));
    }

    [Fact]
    public void The_realtor_takes_money_for_each_home_once_even_when_the_line_breaks()
    {
        _city.Say("money 10000 bank");
        Ask(_network, 1);
        Ask(_network, 2);
        var left = Bank;
        Assert.Equal(10_000ul - HomeTable.Find(1)!.Class.InfoPrice - HomeTable.Find(2)!.Class.InfoPrice, left);

        // The provider in _network belongs to the world before the restart, so a new one is taken
        // from the citizen who enters again. The unchanged balance shows that the payment for home
        // 1 was remembered.
        _city.Restart();
        Ask(_city.Enter(1).Client.LocalPlayer!.Object.Get<NetworkRealEstateProvider>(), 1);
        Assert.Equal(left, Bank);

        void Ask(NetworkRealEstateProvider line, uint home)
        {
            var told = 0u;
            _city.Say("realtor");
            line.BuyRealtorInformationRequest(home, details => told = details.Id);
            // Waits for the details of the home that was asked for; told starts at 0, which is
            // neither of the two homes.
            _city.RunUntil(() => told == home);
        }
    }

    [Fact]
    public void Whoever_looks_round_a_home_reads_whether_somebody_owns_it()
    {
        _city.Say("house 1");
        _network.LookHouseRequest(1);
        _city.Run(0.3);
        _network.OwnerInfoRequest();
        _city.RunUntil(() => _heard.Contains("_homeFree"));
        // Gives the home to character 3 without a purchase, so that the same question now gets the
        // other answer.
        using (_city.World.Host.Enter())
            _ = _city.Resolve<Deals>().CloseAsync(new(Holder.Character(3), default), _city.Resolve<Titles>().HandOver(Holder.House(1), Holder.City, Holder.Character(3)));
        _network.OwnerInfoRequest();
        _city.RunUntil(() => _heard.Contains("_notificationsRealEstateNotOwner"));
    }

    [Fact]
    public void Whoever_leaves_a_home_looks_along_the_street_and_not_at_its_door()
    {
        var ahead = Vector3.Zero;
        _city.Say("house 2");
        _network.LookHouseRequest(2);
        _city.Run(0.3);
        // Subscribed after the way in, so that this teleport is not taken for the one out. Turning
        // the Z axis by the target rotation gives the direction of the look.
        _network.Object.Get<NetworkCommonProvider>().TeleportStarted += (target, _) => ahead = Vector3.Transform(Vector3.UnitZ, target.Rotation);
        _network.ExitInteriorRequest();
        _city.RunUntil(() => ahead != Vector3.Zero);
        // The dot product of unit vectors is the cosine of the angle between them: 1 would be
        // straight away from the door, -1 straight at it, and 0.5 is 60 degrees to the side.
        Assert.InRange(Vector2.Dot(new(ahead.X, ahead.Z), _city.Resolve<CitySurvey>().Plan.FindDoor(HomeTable.Find(2)!.Place)!.Value.Facing), 0.4, 0.6);
    }

    [Fact]
    public void Owners_may_begin_at_home()
    {
        // The title changes hands before character 3 enters, because the places to begin at are
        // read from what entering returns.
        using (_city.World.Host.Enter())
            _ = _city.Resolve<Deals>().CloseAsync(new(Holder.Character(3), default), _city.Resolve<Titles>().HandOver(Holder.House(2), Holder.City, Holder.Character(3)));
        Assert.Contains(_city.Enter(3).Offer!, static option => option.Type == EPlayerSpawnPositionType.House);
    }

    [Theory]
    [InlineData("realtor_1", "realtor_realtor_1")]
    [InlineData("licence_1", "exam_licence_1")]
    [InlineData("rent_1", "rent_rent_1")]
    [InlineData("parking_1", "park_parking_1")]
    public void Offices_do_inside_what_is_done_at_the_door(string office, string offer)
    {
        var offers = new List<string>();
        // Subscribed before entering, as a trigger added earlier would be missed.
        _network.Object.Get<NetworkTriggerPointDetector>().TriggerAdded += trigger => offers.Add(trigger.Id);
        _city.Say($"enter {office}");
        _city.RunUntil(() => offers.Contains(offer));
    }

    [Theory]
    [InlineData("impound_1", 8)]
    [InlineData("parts_1", 12)]
    [InlineData("port_1", 2)]
    public void While_somebody_serves_beside_the_door_a_clerk_does_so_behind_the_counter_where_nobody_else_sells(string place, uint person)
    {
        _city.Say($"enter {place}");
        _city.RunUntil(IsInside);
        _city.Say("enter cafe_1");
        // Going to another place empties the first one, but not at once, hence the longer limit of
        // 150 seconds.
        _city.RunUntil(() => !IsInside(), 150);

        // Looks through the objects of the server. The height tells the clerk in the room from
        // somebody with the same id at street level, since rooms lie far below the city.
        bool IsInside() => _city.World.Host.Get<NetworkServer>().Objects.Values
            .Any(thing => thing.Object.Find<NetworkNpc>() is { } clerk && clerk.Id == person && clerk.NameLocalizeKey == $"_clerk{person}"
                && thing.Object.Transform.Position.Y < -InteriorTemplates.Depth / 2);
    }

    /// <summary>
    /// Resolves the purses on each read, so it also holds after the city was restarted.
    /// </summary>
    private ulong Bank => _city.Resolve<Purses>().Get(Ada, EBalanceType.Bank);

    /// <summary>Returns the home that is owned then.</summary>
    private uint Buy(uint house)
    {
        // The callback says that the request was answered but not how. The id read afterwards
        // tells: 0 when nothing is owned, or the earlier home when a second one was refused. The
        // extra 0.2 seconds let the client's copy catch up.
        _city.Say($"house {house}");
        var isAnswered = false;
        _network.BuyHouseRequest(house, () => isAnswered = true);
        _city.RunUntil(() => isAnswered);
        _city.Run(0.2);
        return _network.OwnedRealEstate.Id;
    }
}
