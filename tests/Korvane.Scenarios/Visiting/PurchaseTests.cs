/*
 * Takes one player through a shop, a fish buyer, a cash machine and the purchase of a flat, each
 * opened by a command and used by hand. The balances are compared with amounts noted beforehand,
 * so the sums carry over from one step to the next. Each screen has to be gone before the
 * following command opens another.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Network.NetworkProviders;

namespace Korvane.Scenarios.Visiting;

public sealed class PurchaseTests
{
    [Fact]
    public void Pies_fish_a_cash_machine_and_a_flat_are_paid_for_by_hand()
    {
        using var visit = new Visit();
        visit.Enter();
        var money = visit.Player!.NetworkProviders.Get<INetworkMoneyProvider>()!;

        visit.Say("money 1000");
        visit.RunUntil(() => money.GetMoney(EBalanceType.Cash) >= 1000);
        // Read only once the money has arrived, since the exact sums below start from it.
        var cash = money.GetMoney(EBalanceType.Cash);
        visit.Say("shop shop_1");
        visit.Click("_item2");
        visit.Click("_shopCash");
        visit.RunUntil(() => money.GetMoney(EBalanceType.Cash) == cash - 25);
        visit.Hands.Key("escape");
        visit.RunUntil(() => visit.Hands.Find("_shopCash") is null);

        visit.Say("give 401 5");
        visit.Say("buyer fishmarket_1");
        visit.Click("_sell");
        visit.Click("_saleAll");
        visit.Hands.Key("enter");
        // Five fish at 26 make 130, so together with the 25 spent the cash stands 105 above where
        // it began.
        visit.RunUntil(() => money.GetMoney(EBalanceType.Cash) == cash - 25 + 5 * 26);
        visit.Hands.Key("escape");
        // One escape has to close both the sale and the buyer's screen behind it.
        visit.RunUntil(() => visit.Hands.Find("_saleTitle") is null && visit.Hands.Find("_sell") is null);

        var bank = money.GetMoney(EBalanceType.Bank);
        visit.Say("atm");
        visit.Click("_cashToCard");
        visit.Hands.Key("enter");
        visit.RunUntil(() => money.GetMoney(EBalanceType.Bank) == bank + 99);
        visit.Hands.Key("escape");
        visit.RunUntil(() => visit.Hands.Find("_cashTitle") is null);

        visit.Say("money 90000 bank");
        visit.Say("house 1");
        visit.Click("_homeBuy");
        visit.Click("_homeBuy");
        visit.RunUntil(() => visit.Player.NetworkProviders.Get<INetworkRealEstateProvider>()!.OwnedRealEstate.Id == 1);
    }
}
