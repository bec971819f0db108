using Korvane.Game.UI.Fraction.Workshop;
using Korvane.Game.UI.Shop;
using Korvane.Game.UI.Shop.Detail;
using Korvane.Game.UI.Shop.Sale;

namespace Korvane.Game.UI.ViewService.Providers.Shop;

public sealed class ShopViewProvider : BaseViewProvider<ShopView>;

public sealed class BlackShopViewProvider : BaseViewProvider<BlackShopView>;

public sealed class DetailShopViewProvider : BaseViewProvider<DetailShopView>;

public sealed class SaleShopViewProvider : BaseViewProvider<SaleShopView>;

public sealed class CountItemsViewProvider : BaseViewProvider<CountItemsView>;

public sealed class ClothesShopViewProvider : BaseViewProvider<ClothesShopView>;

public sealed class FractionWorkshopViewProvider : BaseViewProvider<FractionWorkshopView>;
