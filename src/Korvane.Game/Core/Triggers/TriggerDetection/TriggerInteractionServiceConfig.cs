using Korvane.Game.Core.Player;
using Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton;
using Korvane.Game.Core.Triggers.TriggerPoint;
<<<<<<< HEAD
using Korvane.Game.Core.Triggers.TriggerZones;
=======
using Korvane.Game.Core.Vehicle;
>>>>>>> cd5d7b3 (Rings of things to do alone, with others and with vehicles; fuller trees; streaming without long frames)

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
