using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.ExitMarker;

/// <summary>The sign over whoever has just left.</summary>
public sealed class ExitMarkerFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder) => builder.RegisterService<ExitMarkerKeeper>();
}
