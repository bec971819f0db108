using Korvane.Game.UI.Appearance;
using Korvane.Game.UI.CashMachine;
using Korvane.Game.UI.Shop;
using Korvane.Game.UI.Shop.Detail;
using Korvane.Game.UI.Shop.Sale;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class ShopViewProvider : BaseViewProvider<ShopView>;

public sealed class BlackShopViewProvider : BaseViewProvider<BlackShopView>;

public sealed class DetailShopViewProvider : BaseViewProvider<DetailShopView>;

public sealed class SaleShopViewProvider : BaseViewProvider<SaleShopView>;

public sealed class CountItemsViewProvider : BaseViewProvider<CountItemsView>;

public sealed class CashMachineViewProvider : BaseViewProvider<CashMachineView>;

public sealed class ClothesShopViewProvider : BaseViewProvider<ClothesShopView>;

public sealed class AppearanceViewProvider : BaseViewProvider<AppearanceView>;
