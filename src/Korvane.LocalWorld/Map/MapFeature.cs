using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Map;

/// <summary>What everybody finds on the map.</summary>
public sealed class MapFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder) => builder.RegisterService<MapKeeper>();
}
