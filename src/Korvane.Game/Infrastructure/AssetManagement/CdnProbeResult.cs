namespace Korvane.Game.Infrastructure.AssetManagement;

/// <summary>One question to a content source. Any answer counts as reachable, also an error status.</summary>
/// <param name="Attempt">Counts from 1 for each source.</param>
/// <param name="ResponseCode">0 without an answer.</param>
public readonly record struct CdnProbeResult(
    string Source, int Attempt, bool Reachable, long ResponseCode, string? Error, long ElapsedMilliseconds);
