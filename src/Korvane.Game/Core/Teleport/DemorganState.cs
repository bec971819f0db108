namespace Korvane.Game.Core.Teleport;

/// <summary>A player's time in the jail of the administrators.</summary>
/// <param name="EndNetworkTime">When it is over, in the server's seconds.</param>
public readonly record struct DemorganState(bool IsActive, double EndNetworkTime, string? AdminNickname, string? Reason);

/// <summary>What became of a report. Sent over the network, hence the fixed numbers.</summary>
public enum EReportSubmitResult
{
    Success = 0,
    Cooldown = 1,
    Failed = 2,

    /// <summary>The staff have some of theirs already.</summary>
    TooMany = 3,
}
