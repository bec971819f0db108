/*
 * Checks what a shop sells and what a buyer takes, through the same requests and events a client
 * uses. The constructor lets character 1 enter and keeps the latest shop and buyer that the events
 * report in _shop and _buyer. Enter must therefore come before Offer and Buy, which work on the
 * shop last reported. Money and goods are then read from the world, so a refused deal also has to
 * leave both untouched.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Sale;
using Korvane.Game.Meta.Shop;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;

namespace Korvane.LocalWorld.Tests.Shop;

public sealed class ShopTests : IDisposable
{
    private const uint Pie = 2, Pistol = 201, Sardine = 401;

    private static readonly Holder Ada = Holder.Character(1);

    private readonly TestCity _city = new();
    private readonly NetworkShopProvider _shops;
    private ShopData _shop;
    private BuyerData _buyer;

    public ShopTests()
    {
        _shops = _city.Enter(1).Client.LocalPlayer!.Object.Get<NetworkShopProvider>();
        _shops.ShopEntered += shop => _shop = shop;
        _shops.BuyerShopOpening += buyer => _buyer = buyer;
        _shops.BuyerShopUpdating += buyer => _buyer = buyer;
    }

    public void Dispose() => _city.Dispose();

    /// <summary>
    /// A pie costs 25, so 100 leaves 75 and 24 falls one short. 40 pieces of item 306 fill the bag.
    /// </summary>
    [Theory]
    [InlineData("shop_1", Pie, "money 100", EResult.Success, 75, 1, Label = "bought")]
    [InlineData("shop_1", Pie, "money 24", EResult.NotEnoughMoney, 24, 0, Label = "too little money")]
    [InlineData("shop_1", Pie, "money 100|give 306 40", EResult.Canceled, 100, 0, Label = "a full bag costs nothing")]
    [InlineData("shop_1", Pie, "money 100|warp", EResult.Canceled, 100, 0, Label = "nobody buys from afar")]
    [InlineData("gunshop_1", Pistol, "money 9000", EResult.NoLicense, 9000, 0, Label = "weapons need a licence")]
    public void Buying(string place, uint item, string before, EResult expected, int cash, int count)
    {
        // "warp" is no word for the city but a mark for this test. It is left out here and carried
        // out after entering, because the shop has to be open before the buyer is moved away from
        // it.
        foreach (var word in before.Split('|').Where(static word => word != "warp"))
            _city.Say(word);
        Enter(place);
        if (before.EndsWith("warp", StringComparison.Ordinal))
        {
            using (_city.World.Host.Enter())
                _city.Resolve<Travels>().Put(_city.Resolve<WorldPlayers>().All[0], new(-2900, 30, -1600));
        }

        Assert.Equal(expected, Buy(Offer(item)));
        Assert.Equal(((ulong)cash, (uint)count), (_city.Resolve<Purses>().Get(Ada), _city.Resolve<Stores>().Of(Ada).GetCount(item)));
    }

    [Fact]
    public void The_price_is_the_shops_and_a_closed_shop_sells_nothing()
    {
        _city.Say("money 100");
        Enter("shop_1");
        // The client sends back the whole offer, so a changed price or count has to be refused by
        // the world.
        Assert.Equal(EResult.Failure, Buy(Offer(Pie) with { Price = 1 }));
        Assert.Equal(EResult.Failure, Buy(Offer(Pie) with { Count = 50 }));
        _shops.PlayerShopExit();
        Assert.Equal(EResult.Failure, Buy(Offer(Pie)));
        Assert.Equal(100ul, _city.Resolve<Purses>().Get(Ada));
    }

    [Fact]
    public void A_buyer_takes_no_more_than_there_is_and_than_they_want()
    {
        _city.Say($"give {Sardine} 45");
        _city.Say("buyer fishmarket_1");
        _city.RunUntil(() => _buyer.Id is not null);
        // The citizen has 45 but the buyer wants 40 at most, so the smaller number is offered.
        Assert.Equal((Sardine, 40u), (_buyer.Items![0].Id, _buyer.Items[0].Count));

        // Amounts above the offer, and 0, change nothing. 40 bring 40 * 26 = 1,040 and leave 5,
        // which becomes the next offer; then 6 is too many, and the last 5 make 1,170.
        Sell(41, 0, 45);
        Sell(uint.MaxValue, 0, 45);
        Sell(0, 0, 45);
        Sell(40, 40 * 26, 5);
        Assert.Equal(5u, _buyer.Items[0].Count);
        Sell(6, 40 * 26, 5);
        Sell(5, 45 * 26, 0);

        void Sell(uint amount, int cash, int left)
        {
            _shops.Sale("fishmarket_1", Sardine, amount);
            // A sale gives no answer, so a fixed time passes before the result is read.
            _city.Run(0.4);
            Assert.Equal(((ulong)cash, (uint)left), (_city.Resolve<Purses>().Get(Ada), _city.Resolve<Stores>().Of(Ada).GetCount(Sardine)));
        }
    }

    private void Enter(string place)
    {
        _city.Say($"shop {place}");
        _city.RunUntil(() => _shop.Name == place);
    }

    private ShopItemData Offer(uint item) => _shop.Items!.First(offer => offer.ItemId == item);

    private EResult Buy(ShopItemData offer)
    {
        EResult? answer = null;
        _shops.RequestShopBuy(offer, EBalanceType.Cash, result => answer = result);
        _city.RunUntil(() => answer is not null);
        return answer!.Value;
    }
}
