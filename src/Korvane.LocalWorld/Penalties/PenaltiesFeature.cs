/*
 * Registers PenaltyBook, which imposes penalties and keeps them in the character's state, along
 * with PenaltyWords and NameOrders.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Penalties;

/// <summary>Bans, mutes and warnings.</summary>
public sealed class PenaltiesFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<PenaltyBook>();
        builder.RegisterService<PenaltyWords>();
        builder.RegisterService<NameOrders>();
    }
}
