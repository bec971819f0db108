using Korvane.Game.Core.Triggers.TriggerDetection;

namespace Korvane.Game.Core.Vehicle.GasStation;

/// <summary>The pumps of one station.</summary>
public sealed class GasStationTriggerMarker : TriggerMarker, IIdTriggerMarker
{
    public string Id { get; set; } = "";
}
