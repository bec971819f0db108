/*
 * Buys clothes, hair and faces as one player and checks the answer, the purse, the bag and the
 * look. Requests go out through the player's own shop provider, while purses and stores are read
 * straight from the world, so both ends have to agree. Answers and shop events arrive only while
 * the city runs, so each request is followed by running it until the callback has fired. A test
 * has to stand the player in a shop, or have the barber offer faces, before it can buy.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.Shop;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.NPC;

namespace Korvane.LocalWorld.Tests.CharacterCustomization;

public sealed class TailorsTests : IDisposable
{
    private const uint Denim = 1402, Raincoat = 1403, EveningCoat = 1406, Sandals = 1602, Curls = 1303;

    private static readonly Holder Ada = Holder.Character(1);

    private readonly TestCity _city = new();
    private readonly NetworkShopProvider _shops;
    private readonly CustomizationBehaviour _look;
    /// <summary>
    /// Set by the shop event and never cleared, so a second Stand in the same test would not wait
    /// for its shop.
    /// </summary>
    private string? _mirror; // null while nobody stands before one

    public TailorsTests()
    {
        var player = _city.Enter(1).Client.LocalPlayer!.Object;
        (_shops, _look) = (player.Get<NetworkShopProvider>(), player.Get<CustomizationBehaviour>());
        // Subscribed before any test calls Stand, which would otherwise wait for an event nobody
        // records.
        _shops.ClothesShopEntered += (_, trigger) => _mirror = trigger;
    }

    public void Dispose() => _city.Dispose();

    /// <summary>
    /// The last two values are the cash left and the jacket worn. Denim and sandals together cost
    /// 790, which leaves 4210; a refusal leaves all 5000 and no jacket, read as id 0.
    /// </summary>
    [Theory]
    [InlineData("clothes_1", new[] { Denim, Sandals }, 0, EResult.Success, 5000 - 790, Denim, Label = "all of it is put on")]
    [InlineData("clothes_1", new[] { EveningCoat }, 0, EResult.Failure, 5000, 0, Label = "fine clothes are the boutique's")]
    [InlineData("boutique_1", new[] { EveningCoat }, 0, EResult.NotEnoughMoney, 5000, 0, Label = "too little money")]
    [InlineData("clothes_1", new[] { Denim, Raincoat }, 0, EResult.Failure, 5000, 0, Label = "nobody wears two jackets")]
    [InlineData("clothes_1", new[] { Denim }, 7, EResult.Failure, 5000, 0, Label = "there is no such colour")]
    [InlineData("clothes_1", new uint[0], 0, EResult.Failure, 5000, 0, Label = "nothing is no purchase")]
    public void Buying(string place, uint[] things, int color, EResult expected, int cash, int jacket)
    {
        Stand(place);
        Assert.Equal(expected, Buy([.. things.Select(thing => new ClothesShopPurchaseData(thing, (uint)color, ""))]));
        Assert.Equal(((ulong)cash, (uint)jacket), (_city.Resolve<Purses>().Get(Ada), _look.Clothes.GetValueOrDefault(EGeometry.Tors).Id));
    }

    [Fact]
    public void What_was_worn_goes_into_the_bag_and_a_full_bag_changes_nothing()
    {
        Stand("clothes_1");
        Buy(new ClothesShopPurchaseData(Denim, 1, ""));
        Buy(new ClothesShopPurchaseData(Raincoat, 2, ""));
        Assert.Equal((Raincoat, 2u), (_look.Clothes[EGeometry.Tors].Id, _look.Clothes[EGeometry.Tors].Metadata.GetMaterialIndex()));
        // Putting on the raincoat moved the denim jacket into the bag, so exactly one is there.
        Assert.Equal(1u, _city.Resolve<Stores>().Of(Ada).GetCount(Denim));

        // Fills the bag, so the raincoat would have nowhere to go and the purchase is cancelled
        // with look and cash untouched.
        _city.Say("give 306 40");
        var cash = _city.Resolve<Purses>().Get(Ada);
        Assert.Equal(EResult.Canceled, Buy(new ClothesShopPurchaseData(Denim, 0, "")));
        Assert.Equal((Raincoat, cash), (_look.Clothes[EGeometry.Tors].Id, _city.Resolve<Purses>().Get(Ada)));
    }

    [Fact]
    public void Hair_gets_its_colour_and_leaves_the_bag_alone()
    {
        Stand("barber_1");
        Buy(new ClothesShopPurchaseData(Curls, 0, "#7A2F1C"));
        Buy(new ClothesShopPurchaseData(Curls, 0, "#1C1714"));
        Assert.Equal("#1C1714", _look.Clothes[EGeometry.Hair].Metadata.Get<ColorCellMetadata>()?.Color);
        // The second curls replaced the first, yet none landed in the bag, unlike a jacket.
        Assert.Equal(0u, _city.Resolve<Stores>().Of(Ada).GetCount(Curls));
        Assert.Equal(EResult.Failure, Buy(new ClothesShopPurchaseData(Curls, 0, "green")));
    }

    [Fact]
    public void A_new_face_costs_its_price_has_the_colour_of_the_skin_and_is_the_barbers_to_sell()
    {
        uint? barber = null;
        _shops.AppearanceEntered += npc => barber = npc;
        _city.Say("money 5000");
        // The barber's position is needed next, so he has to exist first.
        _city.RunUntil(() => _city.Resolve<Hosts>().Find(20) is not null);
        using (_city.World.Host.Enter())
            _city.Resolve<Travels>().Put(_city.Resolve<WorldPlayers>().All[0], _city.Resolve<Hosts>().Find(20)!.Transform.Position);
        Assert.Equal(EResult.Failure, Take(1203)); // nobody has been asked yet
        _city.Say("faces 20");
        _city.RunUntil(() => barber == 20);

        var isWoman = _look.Object.Get<SyncDataFromServer>().Gender == CustomizationBehaviour.EGender.Female;
        // 1203 is refused to a woman and 1207 to a man; the other one of the two is sold.
        Assert.Equal(EResult.Failure, Take(isWoman ? 1203u : 1207));
        Assert.Equal(EResult.Success, Take(isWoman ? 1207u : 1203));
        Assert.Equal(isWoman ? 1207u : 1203, _look.Clothes[EGeometry.Head].Id);
        // The face cost 3000 of the 5000, so the refusals before it took nothing. The 2000 left is
        // too little for the next face.
        Assert.Equal(2000ul, _city.Resolve<Purses>().Get(Ada));
        Assert.Equal(EResult.NotEnoughMoney, Take(isWoman ? 1206u : 1202));

        EResult Take(uint face)
        {
            // Null means no answer yet, which no EResult value could say.
            EResult? answer = null;
            _shops.RequestAppearanceBuy(face, result => answer = result);
            _city.RunUntil(() => answer is not null);
            _city.Run(0.2);
            return answer!.Value;
        }
    }

    private void Stand(string place)
    {
        _city.Say("money 5000");
        _city.Say($"fitting {place}");
        _city.RunUntil(() => _mirror is not null);
    }

    private EResult Buy(params ClothesShopPurchaseData[] purchases)
    {
        EResult? answer = null;
        _shops.RequestClothesShopBuy(purchases, EShopPayment.Cash, (result, _) => answer = result);
        _city.RunUntil(() => answer is not null);
        // The city runs on for 0.2 seconds after the answer, so that callers compare look, bag and
        // purse once things have settled.
        _city.Run(0.2);
        return answer!.Value;
    }
}
