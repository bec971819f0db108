using Korvane.Game.Core.Triggers.TriggerDetection;

namespace Korvane.Game.Meta.Fraction.Army;

/// <summary>Where a soldier can stand guard.</summary>
public sealed class ArmyGuardTrigger : TriggerMarker, IIdTriggerMarker
{
    public string Id { get; set; } = "";
}
