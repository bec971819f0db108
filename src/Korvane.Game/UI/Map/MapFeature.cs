/*
 * Registers the map's services and presenters with the container for the game, and names the
 * networked object that the map relies on.
 */
using Autofac;
using Korvane.Game.Core.MapData;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.UI.Map.MapPresenters;
using Korvane.Game.UI.Map.PathService;
using Quillon.Scopes;

namespace Korvane.Game.UI.Map;

/// <summary>The small map, the big one, their signs, and the way to a place.</summary>
public sealed class MapFeature : Feature
{
    /// <summary>
    /// Lists NetworkMapData among the feature's networked kinds, apart from the container
    /// registrations below.
    /// </summary>
    public override IEnumerable<NetworkedKind> Objects => [NetworkedKind.Of<NetworkMapData>()];

    /// <summary>
    /// Constructor parameters, such as those of MapGround, are filled from the container, so a new
    /// map service has to be added here before another can ask for it.
    /// </summary>
    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<MapPathService>();
        builder.RegisterService<MapSystem>();
        builder.RegisterScoped<MapPresenter>();
        builder.RegisterScoped<MapGround>();
        builder.RegisterScoped<SetMapPointService>();
        builder.RegisterService<MapSources>();
        builder.RegisterService<MapViewPresenter>();
        builder.RegisterService<MiniMapViewPresenter>();
        builder.RegisterService<MiniMapGuidePresenter>();
    }
}
