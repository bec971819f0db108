using Quillon.Network;

namespace Korvane.Game.Core.PlayerSpawn;

/// <summary>The client has loaded the city and asks where it may begin.</summary>
[NetworkMessage]
public readonly partial record struct PlayerReadyForSpawnMessage;

/// <summary>The server's offer of places.</summary>
[NetworkMessage]
public readonly partial record struct SuggestSpawnPlayerMessage(SuggestSpawnPlayerOption[]? Options);

/// <param name="TitleLocalizationKey">Shown for a faction's base; the other places have titles of their own.</param>
/// <param name="Index">Comes back when this place is chosen.</param>
public readonly record struct SuggestSpawnPlayerOption(EPlayerSpawnPositionType Type, string? TitleLocalizationKey, int Index);

public enum EPlayerSpawnPositionType : byte
{
    LastExit = 0,
    Started = 1,
    Fraction = 2,
    House = 3,
}
