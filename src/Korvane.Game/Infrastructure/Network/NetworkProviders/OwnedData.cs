namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>The id is 0 for who owns none.</summary>
public readonly record struct OwnedBusinessData(uint Id, Vector3 Position, string? NameKey, ulong Balance);

/// <summary>A house and what it costs each hour; the id is 0 for who owns none.</summary>
public readonly record struct OwnedPositionRealEstateData(uint Id, Vector3 Position, long Balance, uint PerHour);
