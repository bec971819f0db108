using Korvane.Game.API.Response;

namespace Korvane.LocalWorld.Accounts;

/// <summary>
/// What the game server may know of the people who come to it, and where it keeps what has to outlast the program.
/// May be asked from any thread; records are copies.
/// </summary>
public interface ICharacterBook
{
    /// <summary>Null unless the token is in force and the character belongs to its account and to this server.</summary>
    PlayerResponseBase? Admit(string token, uint characterId, int serverId);

    PlayerResponseBase? Find(uint characterId);

    /// <summary>Position, money, health and whatever else the record holds.</summary>
    void Change(uint characterId, Action<PlayerResponseBase> change);

    /// <summary>What a feature has written about the character, by the class of its record; null before the first time.</summary>
    T? Read<T>(uint characterId) where T : class;

    void Write<T>(uint characterId, T notes) where T : class;

    /// <summary>For the load shown in the list of servers.</summary>
    void ReportOnline(int serverId, int players);
}
