using Korvane.Game.API.Response;

namespace Korvane.LocalWorld.Infrastructure.Players;

/// <summary>
/// The characters as the back end knows them. Change a record in place; the next save keeps it. What only one feature
/// needs belongs into the character's own state instead.
/// </summary>
public interface ICharacterBook
{
    /// <summary>Null unless the token is in force and the character belongs to its account and to this server.</summary>
    PlayerResponseBase? Admit(string token, uint characterId, int serverId);

    /// <summary>The world runs on this player's machine, for this player.</summary>
    bool IsOwner(string token);

    /// <summary>Somebody else on the same server has it. Small and large letters are the same.</summary>
    bool IsNameTaken(PlayerResponseBase character, string firstName, string lastName);

    IReadOnlyCollection<PlayerResponseBase> Characters { get; }

    PlayerResponseBase? Find(uint characterId);

    /// <summary>For the load shown in the list of servers.</summary>
    void ReportOnline(int serverId, int players);
}
