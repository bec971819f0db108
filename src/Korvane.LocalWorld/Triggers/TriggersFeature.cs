/*
 * Registers the arrival check, the manager of trigger points and the player triggers, so that
 * other services can receive them.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Triggers;

/// <summary>Places that notice somebody.</summary>
public sealed class TriggersFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<ArrivalCheck>();
        builder.RegisterService<TriggerPointsManager>();
        builder.RegisterService<PlayerTriggers>();
    }
}
