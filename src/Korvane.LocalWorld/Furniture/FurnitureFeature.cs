/*
 * Registers BedKeeper with the container, so that the beds work in the world.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Furniture;

/// <summary>Beds to lie on.</summary>
public sealed class FurnitureFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder) => builder.RegisterService<BedKeeper>();
}
