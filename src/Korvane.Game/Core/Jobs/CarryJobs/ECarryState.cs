namespace Korvane.Game.Core.Jobs.CarryJobs;

/// <summary>Sent over the network, hence the fixed numbers.</summary>
public enum ECarryState
{
    None = 0,
    Pick = 1,
    Hold = 2,
    Drop = 3,
}
