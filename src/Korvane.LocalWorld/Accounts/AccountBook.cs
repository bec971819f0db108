/*
 * Looks up accounts and characters in the stored records, by name, number or token. A token goes
 * from the request's header through the sessions to an account number, and from there to the
 * account. The numbers of players online are held only in memory, and each server's report
 * replaces its last one.
 */
using Korvane.Game.API.Request.Data;
using Korvane.Game.API.Response;
using Korvane.LocalWorld.Storage;
using Microsoft.AspNetCore.Http;

namespace Korvane.LocalWorld.Accounts;

/// <summary>Finds accounts and characters, for the back end and for the game server.</summary>
internal sealed class AccountBook(WorldState state, Sessions sessions, WorldFaults faults) : ICharacterBook
{
    /// <summary>
    /// The space belongs to it: "Bearer abc" gives "abc".
    /// </summary>
    private const string Scheme = "Bearer ";

    private readonly Dictionary<int, int> _online = [];

    public AccountRecords Records => state.World.Get<AccountRecords>();

    /// <summary>By login or by e-mail address.</summary>
    public StoredAccount? FindAccount(string? name) => Records.Accounts.Find(account =>
        IsSame(account.Login, name) || IsSame(account.Email, name));

    public IEnumerable<PlayerResponseBase> CharactersOf(StoredAccount account) =>
        Records.Characters.Where(character => character.UserId == account.Id);

    /// <summary>
    /// First and last name must both match on the same server, so a name taken on server 1 is still
    /// free on server 2.
    /// </summary>
    public bool IsNameTaken(PlayerCreateData data) => Records.Characters.Exists(character =>
        character.ServerId == data.ServerId
        && IsSame(character.FirstName, data.FirstName) && IsSame(character.LastName, data.LastName));

    /// <summary>Whose token the request carries; null when it is not in force.</summary>
    public StoredAccount? FindVisitor(HttpRequest request)
    {
        if (faults.ExpiredLogins > 0)
        {
            // Each lookup uses up one: with 2 set, two lookups in a row fail, whatever their
            // token, and the third reads it again.
            faults.ExpiredLogins--;
            return null;
        }

        return FindByToken(TokenOf(request));
    }

    /// <summary>
    /// A missing header or another scheme gives an empty token, never null.
    /// </summary>
    public static string TokenOf(HttpRequest request) =>
        request.Headers.Authorization.ToString() is var header && header.StartsWith(Scheme, StringComparison.Ordinal)
            ? header[Scheme.Length..]
            : "";

    /// <summary>Keeps what has just been promised to a player, even if the program dies now.</summary>
    public void Save() => state.Save();

    /// <summary>
    /// A wrong token, an unknown character, another account's character and another server all end
    /// in the same null.
    /// </summary>
    public PlayerResponseBase? Admit(string token, uint characterId, int serverId) =>
        FindByToken(token) is { } account
        && Find(characterId) is { } character
        && character.UserId == account.Id
        && character.ServerId == serverId
            ? character
            : null;

    public PlayerResponseBase? Find(uint characterId) => Records.Characters.Find(character => character.Id == characterId);

    public void ReportOnline(int serverId, int players) => _online[serverId] = players;

    /// <summary>
    /// 0 for a server that has not reported yet.
    /// </summary>
    public int CountOnline(int serverId) => _online.GetValueOrDefault(serverId);

    /// <summary>
    /// A number of 0 or less from the sessions means no account; a number whose account is not in
    /// the records gives null too.
    /// </summary>
    private StoredAccount? FindByToken(string token) =>
        sessions.Find(token) is var id and > 0 ? Records.Accounts.Find(account => account.Id == id) : null;

    private static bool IsSame(string? known, string? name) => string.Equals(known, name, StringComparison.OrdinalIgnoreCase);
}
