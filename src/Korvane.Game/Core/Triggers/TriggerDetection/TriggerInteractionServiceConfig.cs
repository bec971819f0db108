using Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton;

namespace Korvane.Game.Core.Triggers.TriggerDetection;

public sealed record TriggerInteractionServiceConfig
{
    /// <summary>What each button is for. Markers without a line here can be detected, but nobody can press anything.</summary>
    public IReadOnlyDictionary<EInteractionController, InteractionButtonControllerConfig> ControllerConfigs { get; init; } =
        new Dictionary<EInteractionController, InteractionButtonControllerConfig>
        {
            [EInteractionController.Player] = new(),
            [EInteractionController.Special] = new(),
            [EInteractionController.Vehicle] = new(),
        };
}
