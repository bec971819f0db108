namespace Korvane.Game.Meta.Fraction.Army;

public enum EGuardDutyCode
{
    Clear = 1,
    Attention = 2,
    Help = 3,
}

public enum EGuardStopReason
{
    Completed = 1,
    Interrupted = 2,
    Disconnected = 3,
}

/// <summary>A watch. It starts at a Unix time and lasts so many seconds.</summary>
public sealed record GuardPostData(
    string? GuardPointName, long StartTime, float Duration, int UtcOffsetSeconds, string? SoldierName);
