using Korvane.Game.UI.Truck;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class TruckOrdersViewProvider : BaseViewProvider<TruckOrdersView>;
