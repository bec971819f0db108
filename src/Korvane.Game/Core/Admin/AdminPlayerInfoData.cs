namespace Korvane.Game.Core.Admin;

/// <summary>What a search tells an admin about somebody; 0 or empty for what they don't have.</summary>
public readonly record struct AdminPlayerInfoData(
    uint OrderedPlayerId, uint CharacterId, string? CharacterName, uint Level, uint Phone, bool Banned, uint Warns,
    ulong Cash, ulong Bank, bool HasFraction, uint FractionId, string? FractionNameKey, uint Rank, bool IsWorking,
    uint RealEstateId, uint ArrestMinutes, string? Ip, string? LastLogin);

/// <summary>The first id lasts; the net id counts only while it stands in the city.</summary>
public readonly record struct AdminPlayerVehicleInfo(uint Gid, uint ModelId, uint NetId, bool Spawned, Color Color);

public readonly record struct AdminPunishmentEntry(
    string? Type, string? Date, int DurationSeconds, string? AdminName, string? Reason);
