namespace Korvane.Game.Meta.Phone.Services;

/// <summary>What the player's line is doing.</summary>
public enum ECallState
{
    None = 0,

    /// <summary>The player has dialled and waits.</summary>
    Requesting = 1,

    Active = 2,

    /// <summary>It rings.</summary>
    Requested = 3,
}

/// <summary>Stored, hence the fixed numbers.</summary>
public enum ECallType
{
    None = 0,
    Incoming = 1,
    Outcoming = 2,
    Missed = 3,
}

/// <summary>A call in the history. The timestamp is Unix time in seconds.</summary>
public readonly record struct CallData(uint Number, long Timestamp, ECallType Type);
