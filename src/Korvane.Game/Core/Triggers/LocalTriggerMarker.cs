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
    public override string? OfferKey => PointOffer.CaptionAt(Id);
}
