using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.UI.Map.MapPresenters;
using Korvane.Game.UI.Map.PathService;
using Quillon.Scopes;

namespace Korvane.Game.UI.Map;

/// <summary>The small map, its marks, and the way to a place.</summary>
public sealed class MapFeature : Feature
{
    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<MapPathService>();
        builder.RegisterScoped<MapSystem>();
        builder.RegisterService<MiniMapViewPresenter>();
        builder.RegisterService<MiniMapMarksPresenter>();
    }
}
