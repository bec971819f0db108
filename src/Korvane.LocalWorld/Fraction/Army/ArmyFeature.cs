/*
 * Registers the garrison's four services with the container, so that they can be built and handed
 * to one another, as Sentries is to ArmyThefts.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Fraction.Army;

/// <summary>The garrison's posts, its wall and its crates.</summary>
public sealed class ArmyFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<ArmyWallKeeper>();
        builder.RegisterService<Sentries>();
        builder.RegisterService<ArmyThefts>();
        builder.RegisterService<GuardKeeper>();
    }
}
