using Korvane.Game.Core.Triggers.TriggerDetection;

namespace Korvane.Game.Core.Triggers.TriggerPoint;

/// <summary>Sent over the network, hence the fixed numbers.</summary>
public enum ECarryTriggerType
{
    Start = 0,
    End = 1,
}

/// <summary>Where a porter picks something up or puts it down.</summary>
public sealed class CarryJobTrigger : TriggerMarker
{
    public ECarryTriggerType TriggerType { get; private set; }
    public int Id { get; private set; }

    public void Initialize(ECarryTriggerType type, int id) => (TriggerType, Id) = (type, id);
}
