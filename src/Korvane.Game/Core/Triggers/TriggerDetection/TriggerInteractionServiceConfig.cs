using Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton;
using Korvane.Game.UI.GameViews;

namespace Korvane.Game.Core.Triggers.TriggerDetection;

public sealed record TriggerInteractionServiceConfig
{
    /// <summary>What each button is for. Markers that stand in no list can be detected, but nobody can press anything.</summary>
    public IReadOnlyDictionary<EInteractionController, InteractionButtonControllerConfig> ControllerConfigs { get; init; } =
        new[] { EInteractionController.Player, EInteractionController.Special, EInteractionController.Vehicle }.ToDictionary(
            static button => button,
            static button => new InteractionButtonControllerConfig
            {
                TriggerTypes = [.. TriggerTypeSprite.All.Where(offer => offer.Button == button).Select(static offer => offer.Type)],
            });
}
