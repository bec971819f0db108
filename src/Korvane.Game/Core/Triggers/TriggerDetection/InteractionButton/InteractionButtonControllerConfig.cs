using Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton.SelectionMarker;

namespace Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton;

public sealed record InteractionButtonControllerConfig
{
    /// <summary>Classes of markers. Their order decides when two lie exactly in one direction.</summary>
    public IReadOnlyList<Type> TriggerTypes { get; init; } = [];

    /// <summary>Seconds between two looks around.</summary>
    public float UpdateStateCooldown { get; init; } = 0.25f;

    public SelectionMarkerConfig SelectionMarkerConfig { get; init; } = new();
}
