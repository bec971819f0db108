using Korvane.Game.Core.Money;
using Korvane.Game.Meta.Shop;

namespace Korvane.Game.UI.Shop.Detail;

public sealed record DetailShopPresenterConfig
{
    /// <summary>What is shown and charged.</summary>
    public EBalanceType BalanceType { get; init; }

    /// <summary>By the id of the shop, the key of its name.</summary>
    public IReadOnlyDictionary<string, string> ShopNames { get; init; } = new Dictionary<string, string>();

    public IReadOnlyList<EShopViews> ShopViewIds { get; init; } = [EShopViews.Detail];
}
