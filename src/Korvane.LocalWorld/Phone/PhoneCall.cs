using Korvane.LocalWorld.Infrastructure.Players;

namespace Korvane.LocalWorld.Phone;

/// <summary>A call from its first ring to its end.</summary>
/// <param name="callee">Null for one of the city's people.</param>
public sealed class PhoneCall(WorldPlayer caller, WorldPlayer? callee, uint number, string room)
{
    public WorldPlayer Caller => caller;
    public WorldPlayer? Callee => callee;

    /// <summary>The one that was dialled.</summary>
    public uint Number => number;

    /// <summary>Of the voice chat.</summary>
    public string Room => room;

    public bool IsActive { get; set; }
    public bool IsOver { get; set; }

    /// <summary>When it rings no longer, and once somebody speaks, when the next minute begins.</summary>
    public double Next { get; set; }
}
