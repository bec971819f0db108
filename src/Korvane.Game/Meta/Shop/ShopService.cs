using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Shop;

/// <summary>The shop in which the player stands. Prices, stock and the last word are the server's.</summary>
public sealed class ShopService(
    Own<INetworkShopProvider> shops, Own<INetworkMoneyProvider> money, ILoaderViewService loader, GameConfig<ShopServiceConfig> config)
    : IScopeStart
{
    /// <summary>A server has let the player in: the screen for this kind opens.</summary>
    public event Action<EShopViews>? Entered;

    public event Action<EBalanceType, ulong>? MoneyChanged;

    public ShopData Data { get; private set; }

    /// <summary>Those of the shop that the game knows, in its order.</summary>
    public ShopCategory[] Categories =>
        [.. (Data.CategoriesId ?? []).Select(id => config.Value.CategoriesConfig.Categories.FirstOrDefault(category => category.Id == id)).OfType<ShopCategory>()];

    public void OnScopeStart()
    {
        shops.Follow(line => line.ShopEntered += Enter, line => line.ShopEntered -= Enter);
        money.Follow(line => line.MoneyChanged += Tell, line => line.MoneyChanged -= Tell);
    }

    public ulong GetMoney(EBalanceType type) => money.Value?.GetMoney(type) ?? 0;

    /// <param name="answered">After the waiting has ended.</param>
    public void Buy(ShopItemData offer, EBalanceType balance, Action<EResult>? answered = null)
    {
        loader.Show();
        shops.Value?.RequestShopBuy(offer, balance, result =>
        {
            loader.Hide();
            answered?.Invoke(result);
        });
    }

    public void Leave() => shops.Value?.PlayerShopExit();

    private void Enter(ShopData data)
    {
        Data = data;
        Entered?.Invoke(data.ViewId);
    }

    private void Tell(EBalanceType type, ulong amount) => MoneyChanged?.Invoke(type, amount);
}
