/*
 * Registers the services that answer clients about versions, graphics and bundles.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.API.Content;

/// <summary>Bundles and versions for clients.</summary>
public sealed class ContentFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<ClientKeeper>();
        builder.RegisterService<ContentKeeper>();
    }
}
