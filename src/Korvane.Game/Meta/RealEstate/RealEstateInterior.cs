using Korvane.Game.Core.Triggers.TriggerDetection;

namespace Korvane.Game.Meta.RealEstate;

public enum ERealEstateTriggerMarkerType
{
    Exit = 1,
    Inventory = 2,
}

/// <summary>Something that can be done in a home.</summary>
public sealed class RealEstateTriggerMarker : TriggerMarker
{
    public const string StoreKey = "_offerHomeStore";

    public required ERealEstateTriggerMarkerType MarkerType { get; init; }

    public override string OfferKey => MarkerType == ERealEstateTriggerMarkerType.Exit ? "_offerLeave" : StoreKey;
}

/// <summary>On the root of a home.</summary>
public sealed class RealEstateInterior : Component
{
    public required Transform EnterPoint { get; init; }

    /// <summary>Hidden from those who only look.</summary>
    public required RealEstateTriggerMarker InventoryMarker { get; init; }
}
