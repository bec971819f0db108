/*
 * Buys packs, opens cases and collects gifts by pressing the shop's own buttons, then compares the
 * balances with what was bought and won. The first test is one long chain in which later counts
 * build on earlier ones: the gifts kept from the cases are the base for those on the phone. The
 * second leaves four views for the donation shop and checks what is there on return. Both find
 * buttons that have no text key through Press, by the name of their object.
 */
using Korvane.Content.Donation;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Vehicle.Shop;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.DonationShop;
using Korvane.Game.UI.DonationShop.Case;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.Phone.ScreenView;
using Korvane.Game.UI.Phone.ScreenView.Character;
using Korvane.Game.UI.Shop;
using Quillon.Interface;

namespace Korvane.Scenarios.Visiting;

public sealed class KvShopTests
{
    /// <summary>
    /// Any of these may end the show of a prize. Which of them appear depends on the prize, so
    /// Settle waits for the first that can be pressed.
    /// </summary>
    private static readonly string[] Actions = ["_caseSell", "_caseKeep", "_caseTake"];

    [Fact]
    public void A_pack_a_case_and_five_more_are_opened_by_hand_and_all_adds_up()
    {
        using var visit = new Visit();
        visit.Enter();
        var (player, kv) = (visit.Player!, visit.Get<HardCurrencyService>());
        var (money, gifts) = (player.NetworkProviders.Get<INetworkMoneyProvider>()!, player.NetworkProviders.Get<INetworkGiftsProvider>()!);
        visit.RunUntil(() => visit.Host.Scenes.Find<SharedInputView>()?.Object.FindInChildren<OptionalButton>() is { Visible: true });
        visit.Read();
        visit.Point(() => visit.Hands.Click(visit.Host.Scenes.Find<SharedInputView>()!.Object.FindInChildren<OptionalButton>()!));

        visit.Click("_donationPacks");
        // Read before the purchase, because the pack has to raise the bank by exactly 5,000 as
        // well as bring the KV to 950.
        var bank = money.GetMoney(EBalanceType.Bank);
        Press("Pack1");
        visit.RunUntil(() => kv.Amount == 950 && money.GetMoney(EBalanceType.Bank) == bank + 5_000);

        // The first one costs nothing, and gets the whole show.
        var places = new HashSet<float>();
        visit.Click("_donationCases");
        visit.Click("_caseOpen");
        visit.RunUntil(() => visit.Host.Scenes.Find<CaseStage>() is not null);
        // The amount is still 950 with the case already on the stage, which shows that it was
        // free.
        Assert.Equal(950, kv.Amount);
        Settle("_caseTake");
        visit.RunUntil(() => visit.Host.Scenes.Find<CaseStage>() is null && visit.Host.Scenes.Find<DonationView>() is { CurrentTab: EDonationTab.Case });

        // Five at once and without the show; everything that can be kept becomes a gift.
        visit.Click("_caseFastSpin");
        // Taken after the free case, whose prize may have been KV, so that only the five paid ones
        // enter the sum below.
        var before = kv.Amount;
        visit.Click("_caseOpenFive");
        var kept = 0u;
        for (var i = 0; i < 5; i++)
            kept += Settle("_caseKeep") ? 1u : 0;
        // Gathers the rounded X of the take button over all six prizes. One value means that it
        // stayed in place, none that it was not offered.
        Assert.InRange(places.Count, 0, 1); // whoever takes one after another must never find "Sell" below the pointer
        visit.RunUntil(() => visit.Host.Scenes.Find<DonationView>() is { CurrentTab: EDonationTab.Case } && gifts.GiftsCount == kept);
        // Adding the price of the five cases back leaves the KV won. With 120 for each such prize,
        // three of them make 360, and 0 to 5 are possible.
        Assert.Contains(kv.Amount - before + 5 * KvTable.Cases[0].Price, Enumerable.Range(0, 6).Select(static count => count * 120L)); // only KV among the prizes
        visit.Hands.Key("escape");
        visit.RunUntil(() => visit.Host.Scenes.Find<DonationView>() is null);

        // Gifts wait on the phone.
        visit.Say("gifts");
        visit.Hands.Key("p");
        visit.RunUntil(() => visit.Host.Scenes.Find<MenuScreenView>() is { Alpha: 1 });
        Press("CharacterState");
        Press("CharacterGifts");
        var cash = money.GetMoney(EBalanceType.Cash);
        visit.RunUntil(() => visit.Reads("1,500"));
        visit.Read();
        visit.ClickText("1,500");
        // The gift of 1,500 has to arrive as cash, and the count has to end three above what the
        // cases left.
        visit.RunUntil(() => money.GetMoney(EBalanceType.Cash) == cash + 1_500 && gifts.GiftsCount == kept + 3);

        void Press(string name) => KvShopTests.Press(visit, name);

        // True when it could be done; else the prize is taken.
        bool Settle(string wanted)
        {
            // Waits for a button that can be pressed, not merely seen, since a click before that
            // would be lost.
            visit.RunUntil(() => Actions.Any(key => visit.Hands.Find(key) is { IsInteractable: true }));
            visit.Read();
            // Noted before the click, because the buttons may be gone by the time the result is
            // returned.
            var isThere = visit.Hands.Find(wanted) is not null;
            if (visit.Hands.Find("_caseTake") is { } take)
                places.Add(MathF.Round(take.Rect.ToWorld(take.Rect.Local.Center).X));
            var opening = visit.Host.Scenes.Find<CaseOpeningView>();
            // Falls back from the wanted button to taking the prize, and to keeping it where
            // taking isn't offered, so that the show goes on in any case.
            visit.Hands.Click(isThere ? wanted : visit.Hands.Find("_caseTake") is not null ? "_caseTake" : "_caseKeep");
            visit.Run(0.5);
            return isThere;
        }
    }

    [Fact]
    public void Whoever_tops_up_in_a_shop_finds_it_as_they_left_it()
    {
        using var visit = new Visit();
        visit.Enter();
        var money = visit.Player!.NetworkProviders.Get<INetworkMoneyProvider>()!;

        visit.Say("fitting clothes_1");
        TopUp<ClothesShopView>("TopUp");
        visit.Hands.Key("escape");
        // The next command waits until the shop is gone and the normal view is fully shown again,
        // or the two would overlap.
        visit.RunUntil(() => visit.Host.Scenes.Find<ClothesShopView>() is null && visit.Host.Scenes.Find<SharedInputView>() is { Alpha: 1 });

        visit.Say("shop shop_1");
        TopUp<ShopView>("TopUp");
        visit.Hands.Key("escape");
        visit.RunUntil(() => visit.Host.Scenes.Find<ShopView>() is null && visit.Host.Scenes.Find<SharedInputView>() is { Alpha: 1 });

        visit.Say("dealer cars_1");
        TopUp<VehicleShopView>("TopUp");
        visit.Hands.Key("escape");
        visit.RunUntil(() => visit.Host.Scenes.Find<VehicleShopView>() is null && visit.Host.Scenes.Find<SharedInputView>() is { Alpha: 1 });

        visit.Hands.Key("p");
        visit.RunUntil(() => visit.Host.Scenes.Find<MenuScreenView>() is { Alpha: 1 });
        Press(visit, "CharacterState");
        TopUp<CharacterView>("CharacterMoney");

        // Runs the same trip from whichever view is open: press its button, buy a pack worth 5,000
        // in the bank, leave with Escape and see what is there. The view must be on its way to the
        // screen when this is called.
        void TopUp<TShop>(string button) where TShop : Widget
        {
            visit.RunUntil(() => visit.Host.Scenes.Find<TShop>() is not null);
            visit.Run(8); // notices lie over the balances
            visit.Hands.Click(visit.Host.Scenes.Find<TShop>()!.Object.FindAllInChildren<Button>().First(found => found.Object.Name == button)); // others may wait unseen
            visit.RunUntil(() => visit.Host.Scenes.Find<DonationView>() is { CurrentTab: EDonationTab.CurrencyPacks });
            var bank = money.GetMoney(EBalanceType.Bank);
            Press(visit, "Pack1");
            visit.RunUntil(() => money.GetMoney(EBalanceType.Bank) == bank + 5_000);
            visit.Hands.Key("escape");
            visit.RunUntil(() => visit.Host.Scenes.Find<DonationView>() is null);
            visit.Run(1);
            // Both sides are true for the three shops, which must be back, and both false for the
            // character page, which must be gone.
            Assert.Equal(typeof(TShop) != typeof(CharacterView), visit.Host.Scenes.Find<TShop>() is not null); // the phone is put away
        }
    }

    private static void Press(Visit visit, string name)
    {
        // Searches all canvases by object name and takes the first match. It runs again for the
        // click, as the widget found during the wait may have been replaced while the player was
        // reading.
        Widget? Find() => visit.Hands.Interface.Canvases.SelectMany(static canvas => canvas.Object.FindAllInChildren<Widget>()).FirstOrDefault(widget => widget.Object.Name == name);
        visit.RunUntil(() => Find() is not null);
        visit.Read();
        visit.Hands.Click(Find()!);
    }
}
