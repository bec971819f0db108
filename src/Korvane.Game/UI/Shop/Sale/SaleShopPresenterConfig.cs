using Korvane.Game.Core.Money;

namespace Korvane.Game.UI.Shop.Sale;

public sealed record SaleShopPresenterConfig
{
    /// <summary>What is shown.</summary>
    public EBalanceType BalanceType { get; init; }

    public string CountContinueButtonLocalizationKey { get; init; } = "_sell";
    public int StepIncreaseAmount { get; init; } = 10;

    /// <summary>By the id of the buyer, the key of their name.</summary>
    public IReadOnlyDictionary<string, string> BuyerNames { get; init; } = new Dictionary<string, string>();
}
