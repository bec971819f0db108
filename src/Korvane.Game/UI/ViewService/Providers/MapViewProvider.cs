using Korvane.Game.UI.Map.MapViews;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class MapViewProvider : BaseViewProvider<MapView>;
