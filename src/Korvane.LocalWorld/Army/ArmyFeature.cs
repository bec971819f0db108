/*
 * Puts GuardKeeper into the container, the one service that this feature registers.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Army;

/// <summary>Watches at the garrison's posts.</summary>
public sealed class ArmyFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder) => builder.RegisterService<GuardKeeper>();
}
