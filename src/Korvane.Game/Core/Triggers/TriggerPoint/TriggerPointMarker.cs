/*
 * Ties a place of the server to the detection of markers. Entering reports only the first class:
 * handlers go by the exact class, so the derived one is left to the button.
 */
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.UI.GameViews;

namespace Korvane.Game.Core.Triggers.TriggerPoint;

/// <summary>Whoever enters means it.</summary>
public class TriggerPointMarker : TriggerMarker
{
    public ITriggerPoint TriggerPoint => field ??= Object.Get<ITriggerPoint>();
}

/// <summary>Waits for a press of the interaction key.</summary>
public sealed class InteractionTriggerPointMarker : TriggerPointMarker
{
    public override string? OfferKey => PointOffer.CaptionAt(TriggerPoint.Id);
    public override bool IsRing => true;
    public override bool IsDoor => TriggerPoint.Id.StartsWith(Doorways.WayIn, StringComparison.Ordinal);
}
