/*
 * Registers the services for punishments, which build on each other: PenaltyBook needs Jail in its
 * constructor, and Jail needs CellMate.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Demorgan;

/// <summary>Bans, mutes, warnings and cells.</summary>
public sealed class DemorganFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<CellMate>();
        builder.RegisterService<Jail>();
        builder.RegisterService<PenaltyBook>();
        builder.RegisterService<PenaltyWords>();
        builder.RegisterService<NameOrders>();
    }
}
