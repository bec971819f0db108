/*
 * Registers the keeper of the web pages in the world's container.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.API.Site;

/// <summary>Web pages.</summary>
public sealed class SiteFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder) => builder.RegisterService<SiteKeeper>();
}
