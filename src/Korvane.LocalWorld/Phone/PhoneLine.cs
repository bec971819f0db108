using Korvane.Game.Meta.Phone;
using Korvane.LocalWorld.Infrastructure.Notices;

namespace Korvane.LocalWorld.Phone;

/// <summary>A character's number and all that was written to and from it.</summary>
public sealed class PhoneLine
{
    public uint Number { get; set; }
    public List<MessageData> Messages { get; init; } = [];

    /// <summary>The last ones, which came while nobody could be told.</summary>
    public int Unheard { get; set; }

    public bool IsGreeted { get; set; }
}

/// <summary>What holds until the player leaves.</summary>
public sealed class PhoneSettings
{
    public bool IsInAirMode { get; set; }

    /// <summary>Numbers, by the ids under which the client knows them.</summary>
    public Dictionary<uint, uint> Blocked { get; } = [];

    public PhoneCall? Call { get; set; }

    /// <summary>Of looking at all messages, since they are many bytes.</summary>
    public TalkPace Reading { get; } = new();
}
