/*
 * Carries two optional strings for a challenge request; either may be null.
 */
namespace Korvane.Game.API.Request.Data;

public record struct PowChallengeData(string? DeviceFingerprint, string? Purpose);
