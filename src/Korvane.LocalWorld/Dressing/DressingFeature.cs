/*
 * Hands Outfits to the container as a service when the world registers its features.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Dressing;

/// <summary>What people wear.</summary>
public sealed class DressingFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder) => builder.RegisterService<Outfits>();
}
