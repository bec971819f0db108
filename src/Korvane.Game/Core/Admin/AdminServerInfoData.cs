/*
 * Plain values about the server, a vehicle, a fraction and a business; their strings may be null,
 * so whoever shows them must allow for that.
 */
namespace Korvane.Game.Core.Admin;

public readonly record struct AdminServerInfoData(
    string? Version, string? BuildGuid, int ServerId, string? StartedAtUtc, double UptimeSeconds);

/// <summary>One that an admin has made.</summary>
public readonly record struct AdminVehicleInfo(uint NetId, uint ModelId, string? CreatorName, string? CreatedTime);

public readonly record struct AdminFractionInfo(uint Id, string? NameKey);

public readonly record struct AdminBusinessInfo(uint Id, string? NameKey);
