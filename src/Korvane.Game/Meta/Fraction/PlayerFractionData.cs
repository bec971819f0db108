using Korvane.Game.Core.Player.Network;

namespace Korvane.Game.Meta.Fraction;

/// <summary>The first of the ranks is rank 1.</summary>
public readonly record struct PlayerFractionData(uint Id, string? NameLocalizationKey, FractionRankData[]? Ranks);

/// <summary>The possibilities are those that this rank adds.</summary>
public readonly record struct FractionRankData(
    string? NameLocalizationKey, uint Salary, uint MaxPlayers, EPossibility[]? Possibilities);

/// <summary>The player's id is that of the character.</summary>
public readonly record struct FractionMemberData(
    uint PlayerId, string? PlayerName, bool IsOnline, int Rank, string? RankNameKey, int PlayerLevel, bool IsPlayerSelf,
    string? LastSeen);

/// <summary>Of the common store; None for who has no say about it.</summary>
public enum EFractionInventoryState
{
    None = 0,
    Close = 1,
    Open = 2,
}

/// <summary>Another uniform to choose.</summary>
public readonly record struct AlternativeClothesData(string? LocalizationKey);
