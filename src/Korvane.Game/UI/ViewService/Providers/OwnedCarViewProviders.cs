using Korvane.Game.Core.Vehicle.GasStation;
using Korvane.Game.Core.Vehicle.ImpoundLot;
using Korvane.Game.Core.Vehicle.Shop;
using Korvane.Game.Core.Vehicle.UI;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class VehicleSellViewProvider : BaseViewProvider<VehicleSellView>;

public sealed class VehiclesManagementViewProvider : BaseViewProvider<VehiclesManagementView>;

public sealed class GasStationViewProvider : BaseViewProvider<GasStationView>;

public sealed class ImpoundLotViewProvider : BaseViewProvider<ImpoundLotView>;

public sealed class VehicleShopViewProvider : BaseViewProvider<VehicleShopView>;
