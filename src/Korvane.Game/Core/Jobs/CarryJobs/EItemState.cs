namespace Korvane.Game.Core.Jobs.CarryJobs;

/// <summary>What is to be seen of a carried thing. Sent over the network, hence the fixed numbers.</summary>
public enum EItemState
{
    None = 0,
    Creating = 1,
    Hidden = 2,
    Shown = 3,
    Destroyed = 4,
}
