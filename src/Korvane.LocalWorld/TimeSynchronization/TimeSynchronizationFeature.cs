/*
 * Registers the services behind the clock and the console's weather word, so that the container
 * builds them with their dependencies.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.TimeSynchronization;

/// <summary>The hour and the weather.</summary>
public sealed class TimeSynchronizationFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<TimeKeeper>();
        builder.RegisterService<SkyKeeper>();
        builder.RegisterService<WeatherWords>();
    }
}
