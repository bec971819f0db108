/*
 * Buys looks through the interface of a simulated visit and checks what they cost, whether they
 * last and who sees them. One test recolours hair and watches the basket; the other makes a
 * character, pays for two things in cash, loads the menu scene again and compares the look on two
 * clients. The steps go through Visit, which types, clicks and runs until a condition holds. Their
 * order matters: what is bought early is what the last assertions read back.
 */
using Korvane.Game;
using Korvane.Game.Core.ChatSystem.UI;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.UI.ColorPicker;
using Korvane.Game.UI.CreationRoom;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.Shop;
using Korvane.Visitors;
using Quillon;
using Quillon.Interface;

namespace Korvane.Scenarios.Visiting;

public sealed class LooksTests
{
    /// <summary>
    /// The ids tie the steps together: each is picked by its id on a screen and looked for again
    /// under EGeometry.Head, Tors and Hair at the end.
    /// </summary>
    private const uint Face = 1207, Jacket = 1402, Bun = 1307;

    [Fact]
    public void Whoever_takes_their_own_colour_again_pays_for_no_haircut_that_they_have()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Say("fitting barber_1");
        var before = Pick("7A2F1C");
        visit.Click("_looksPutIn");
        visit.RunUntil(() => visit.Reads("Basket: 1"));
        // Pick handed back the colour that was set before, so this second round restores it, and
        // the basket must fall from 1 to 0.
        Pick(before);
        visit.RunUntil(() => visit.Reads("Basket: 0"));

        // Returns the text that the field held before the new colour was typed, which lets a
        // caller undo its own choice.
        string Pick(string color)
        {
            visit.Click("_looksHairColor");
            visit.RunUntil(() => visit.Host.Scenes.Find<ColorPickerView>() is { IsVisible: true });
            var code = visit.Host.Scenes.Find<ColorPickerView>()!.Object.FindInChildren<TextInput>()!;
            var before = code.Text;
            visit.Hands.Click(code);
            visit.Hands.Type(color);
            visit.Click("_colorApply");
            visit.See("_looksHairColor");
            return before;
        }
    }

    [Fact]
    public void A_face_a_jacket_and_a_haircut_stay_on_after_a_new_start_and_others_see_them()
    {
        using var ada = new Visit();
        var first = new FirstVisit(ada);
        first.Register();
        ada.See("_lobbyNameTitle");
        ada.Fill("Ada", "Finch");
        ada.Click("_creationWoman");
        ada.Click("_looksHead");
        // OptionOf gives null while the room or its options are missing, so the click waits for
        // the option itself.
        ada.RunUntil(() => OptionOf(Face) is not null);
        ada.Hands.Click(OptionOf(Face)!);
        ada.Click("_creationDone");
        ada.Click("_spawnHere");
        ada.See("_alertWelcome");
        ada.Read();

        var money = ada.Player!.NetworkProviders.Get<INetworkMoneyProvider>()!;
        ada.Say("money 5000");
        ada.RunUntil(() => money.GetMoney(EBalanceType.Cash) >= 5000);
        // Read after the money has arrived, so that the later sum starts from what is really
        // there.
        var cash = money.GetMoney(EBalanceType.Cash);
        Buy("clothes_1", Jacket);
        Buy("barber_1", Bun);
        // Both purchases together cost 850: from 5000 in cash, 4150 must be left.
        Assert.Equal(cash - 700 - 150, money.GetMoney(EBalanceType.Cash));
        Assert.False(ada.Player.NetworkSystems.Get<ICustomizationBehaviour>()!.IsHidden);
        Assert.True(ada.Host.Scenes.Find<ChatView>() is { IsVisible: true }, "the chat is gone after a visit to the shops");

        ada.Hands.Key("escape");
        ada.Click("_pauseReturn");
        ada.See("_lobbyPlayTitle");
        ada.Get<AccountPersistentService>().Token = ""; // as after a new start of the program
        var again = ada.Host.Scenes.Load(Constants.Scene.Menu);
        ada.RunUntil(() => again.Status == LoadStatus.Succeeded);
        ada.Click("_lobbyPlay");
        ada.Click("_spawnHere");
        ada.RunUntil(() => ada.Player is not null);

        using var boris = new Visit(ada);
        using (boris.Host.Enter())
            boris.Enter();
        // A missing look fails the pattern just as a short one does, so this waits through both
        // until at least five pieces are there and the slots can be read.
        boris.RunUntil(() => SeenBy(boris) is { Clothes.Count: > 4 });
        foreach (var visit in (Visit[])[ada, boris])
        {
            var look = SeenBy(visit)!;
            Assert.Equal([Face, Bun, Jacket], [look.Clothes[EGeometry.Head].Id, look.Clothes[EGeometry.Hair].Id, look.Clothes[EGeometry.Tors].Id]);
        }

        // Searches the scene afresh at each call, so a lambda that calls it notices when the
        // option appears.
        CreationRoomOptionElement? OptionOf(uint item) =>
            ada.Host.Scenes.Find<CreationRoomView>()?.Object.FindAllInChildren<CreationRoomOptionElement>().FirstOrDefault(option => option.Item?.Id == item);

        ItemCard? CardOf(uint item) =>
            ada.Host.Scenes.Find<ClothesShopView>()?.Object.FindAllInChildren<ItemCard>().FirstOrDefault(card => card.Item?.Id == item);

        // Serves shop and barber alike. It ends when the total is gone from the screen, so the
        // next purchase doesn't begin in the old basket.
        void Buy(string place, uint thing)
        {
            ada.Say($"fitting {place}");
            ada.RunUntil(() => CardOf(thing) is not null && ada.Hands.Find("_looksPutIn") is not null);
            ada.Hands.Click(CardOf(thing)!);
            ada.Click("_looksPutIn");
            ada.Click("_looksBasket");
            ada.Click("_looksPayCash");
            ada.RunUntil(() => ada.Hands.Find("_looksTotal") is null);
        }

        // Looks up Ada's network id among the objects of the given visitor's client: for Boris
        // this is his copy of her, and null as long as he has none.
        ICustomizationBehaviour? SeenBy(Visit visit) => visit.Client.Objects.GetValueOrDefault(ada.Client.LocalPlayer!.NetId)?.Object.Get<IPlayer>().NetworkSystems.Get<ICustomizationBehaviour>();
    }
}
