namespace Korvane.Game.Infrastructure.Enums;

/// <summary>How a change is to be played. Sent over the network, hence the fixed numbers.</summary>
public enum EStartType
{
    Start = 1,
    Stop = 2,
    StartImmediately = 3,
    StopImmediately = 4,
}
