using Korvane.Game.Core.Player;
using Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Core.Triggers.TriggerZones;
using Korvane.Game.Core.Vehicle;

namespace Korvane.Game.Core.Triggers.TriggerDetection;

public sealed record TriggerInteractionServiceConfig
{
    /// <summary>What each button is for. Markers that stand in no list can be detected, but nobody can press anything.</summary>
    public IReadOnlyDictionary<EInteractionController, InteractionButtonControllerConfig> ControllerConfigs { get; init; } =
        new Dictionary<EInteractionController, InteractionButtonControllerConfig>
        {
            [EInteractionController.Player] = new()
            {
                TriggerTypes =
                [
                    typeof(InteractionTriggerPointMarker),
                    typeof(LocalInteractionTriggerMarker),
                    typeof(FurnitureTriggerZone),
                ],
            },
            [EInteractionController.Special] = new()
            {
                TriggerTypes =
                [
                    typeof(PlayerTriggerMarker),
                    typeof(VehicleTriggerMarker),
                ],
            },
            [EInteractionController.Vehicle] = new()
            {
                TriggerTypes = [],
            },
        };
}
