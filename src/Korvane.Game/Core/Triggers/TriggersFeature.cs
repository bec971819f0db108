/*
 * Gives each player a private detector part and registers the trigger classes in the game's
 * container.
 */
using Autofac;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Core.Triggers.TriggerZones;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.Core.Triggers;

/// <summary>Places that notice somebody or offer something to do.</summary>
public sealed class TriggersFeature : Feature
{
    public override IEnumerable<PlayerPart> PlayerParts => [PlayerPart.Of<NetworkTriggerPointDetector>(8, isPrivate: true)];

    public override void RegisterGame(ContainerBuilder builder)
    {
        // The parent object is made on first access and kept in the instance, so a second instance
        // of this service would hang its triggers below a second object.
        builder.RegisterScoped<TriggersParentService>();
        builder.RegisterScoped<TriggersSpawner>();
        builder.RegisterScoped<InteractionButtonControllerFactory>();
        builder.RegisterService<TriggerInteractionService>();
        builder.RegisterService<TriggerPointService>();
        builder.RegisterService<LocalTriggerService>();
    }
}
