/*
 * Registers the roadway and the city traffic as services, so that the container can hand them out.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Traffic;

/// <summary>Cars that drive by themselves.</summary>
public sealed class TrafficFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<Roadway>();
        builder.RegisterService<CityTraffic>();
    }
}
