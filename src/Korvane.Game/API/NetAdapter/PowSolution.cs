namespace Korvane.Game.API.NetAdapter;

/// <summary>What proves the work to the back end; empty when there is no proof.</summary>
public readonly record struct PowSolution(string? ChallengeId, string? Nonce, string? DeviceFingerprint)
{
    public bool IsSolved => !string.IsNullOrEmpty(ChallengeId) && !string.IsNullOrEmpty(Nonce);
}
