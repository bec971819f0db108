/*
 * Stands in for the account book where there are no accounts: it admits by character number alone
 * and keeps no feature notes.
 */
using Korvane.Game.API.Response;
using Korvane.LocalWorld.Storage;

namespace Korvane.LocalWorld.Accounts;

/// <summary>Lets everybody in who has any token at all, as long as there are no accounts.</summary>
internal sealed class GuestBook(WorldState state) : ICharacterBook
{
    /// <summary>
    /// Ignores the server, and asks of the token only that it isn't empty.
    /// </summary>
    public PlayerResponseBase? Admit(string token, uint characterId, int serverId) => token.Length > 0 ? Find(characterId) : null;

    public PlayerResponseBase? Find(uint characterId)
    {
        var character = state.OfCharacter(characterId).Get<PlayerResponseBase>();
        character.Id = characterId;
        // A name that the record already has stays.
        character.FirstName ??= "Guest";
        return character;
    }

    /// <summary>
    /// Find never returns null here.
    /// </summary>
    public void Change(uint characterId, Action<PlayerResponseBase> change) => change(Find(characterId)!);

    public T? Read<T>(uint characterId) where T : class => null;

    public void Write<T>(uint characterId, T notes) where T : class { }

    public void ReportOnline(int serverId, int players) { }
}
