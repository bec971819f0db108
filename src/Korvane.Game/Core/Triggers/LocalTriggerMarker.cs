using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.UI.GameViews;

namespace Korvane.Game.Core.Triggers;

/// <summary>A trigger that exists on this machine only.</summary>
public class LocalTriggerMarker : TriggerMarker
{
    public string Id { get; set; } = "";

    /// <summary>Reports again and again while the player stays inside.</summary>
    public bool Retry { get; set; }
}

/// <summary>Waits for a press of the interaction key.</summary>
public sealed class LocalInteractionTriggerMarker : LocalTriggerMarker
{
    /// <summary>What a press would do now, for places where that changes.</summary>
    public Func<string, string?>? FindOffer { get; set; }

    public override string? OfferKey => FindOffer?.Invoke(Id) ?? PointOffer.CaptionAt(Id);
}
