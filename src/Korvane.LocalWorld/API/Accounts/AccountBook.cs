/*
 * Indexes the accounts and characters of the world by id, on top of the stored state. The
 * constructor fills both dictionaries once; later Add writes to the state and the index together,
 * while removals come back through the state's Removing event. A change lasts beyond the program
 * only after KeepAsync. Web requests and the game server both identify people by token, which
 * Sessions turns into an account id.
 */
using Korvane.Game.API.Request.Data;
using Korvane.Game.API.Response;
using Korvane.LocalWorld.API.Web;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Inhabitants;
using Microsoft.AspNetCore.Http;

namespace Korvane.LocalWorld.API.Accounts;

/// <summary>Finds accounts and characters, for the back end and for the game server.</summary>
internal sealed class AccountBook : ICharacterBook
{
    private const string Scheme = "Bearer ";

    private readonly WorldState _state;
    private readonly Sessions _sessions;
    private readonly WorldFaults _faults;
    private readonly Dictionary<uint, StoredAccount> _accounts;
    private readonly Dictionary<uint, PlayerResponseBase> _characters;
    private readonly Dictionary<int, int> _online = [];
    private uint _lastId;

    public AccountBook(WorldState state, Sessions sessions, WorldFaults faults)
    {
        (_state, _sessions, _faults) = (state, sessions, faults);
        // Must run before Collect, which sees only what the state holds by then.
        state.World.Get<AccountRecords>().MoveInto(state);
        _accounts = Collect<StoredAccount>(HolderKind.Account);
        _characters = Collect<PlayerResponseBase>(HolderKind.Character);
        // The stored LastId counts too, so the number of a removed record is not given again: with
        // ids 4 and 9 left and a LastId of 12, the next is 13. It also keeps Max from failing in
        // an empty world.
        _lastId = _accounts.Keys.Concat(_characters.Keys).Append(state.World.Get<AccountRecords>().LastId).Max();
        // Listening here, rather than in Remove, keeps the index right when something else removes
        // a holder from the state.
        state.Removing += holder =>
        {
            if (holder.Kind == HolderKind.Character)
                _characters.Remove(holder.Id);
            else if (holder.Kind == HolderKind.Account)
                _accounts.Remove(holder.Id);
        };
    }

    public IReadOnlyCollection<PlayerResponseBase> Characters => _characters.Values;

    /// <summary>Nobody has registered yet.</summary>
    public bool IsEmpty => _accounts.Count == 0;

    /// <summary>For an account or a character. No number is given twice.</summary>
    public uint TakeId() => _state.World.Get<AccountRecords>().LastId = ++_lastId;

    /// <summary>
    /// An account with the same id is replaced. This alone does not wait for the disk.
    /// </summary>
    public void Add(StoredAccount account) => _accounts[account.Id] = _state.Of(Holder.Account(account.Id)).Set(account);

    public void Add(PlayerResponseBase character) => _characters[character.Id] = _state.OfCharacter(character.Id).Set(character);

    /// <summary>By login or by e-mail address.</summary>
    public StoredAccount? FindAccount(string? name) => _accounts.Values.FirstOrDefault(account =>
        IsSame(account.Login, name) || IsSame(account.Email, name));

    public IEnumerable<PlayerResponseBase> CharactersOf(StoredAccount account) =>
        _characters.Values.Where(character => character.UserId == account.Id);

    /// <summary>
    /// The character itself is left out, so its own present name does not count as taken.
    /// </summary>
    public bool IsNameTaken(PlayerResponseBase character, string firstName, string lastName) => IsNameTaken(character.ServerId, firstName, lastName, but: character);

    public bool IsNameTaken(PlayerCreateData data) => IsNameTaken(data.ServerId, data.FirstName, data.LastName);

    /// <summary>Whose token the request carries; null when it is not in force.</summary>
    public StoredAccount? FindVisitor(HttpRequest request)
    {
        // Each simulated expiry uses up one request, whatever token it carries.
        if (_faults.ExpiredLogins > 0)
        {
            _faults.ExpiredLogins--;
            return null;
        }

        var visitor = FindByToken(TokenOf(request));
        // Only a token that belongs to an account is crowned, and only when the request comes from
        // the owner; IsOwner can then tell by the token alone.
        if (visitor is not null && WebServer.IsFromOwner(request))
            _sessions.Crown(TokenOf(request));
        return visitor;
    }

    /// <summary>
    /// Without a header that starts with exactly this scheme, the result is an empty text, not
    /// null.
    /// </summary>
    public static string TokenOf(HttpRequest request) =>
        request.Headers.Authorization.ToString() is var header && header.StartsWith(Scheme, StringComparison.Ordinal)
            ? header[Scheme.Length..]
            : "";

    public void Remove(Holder holder) => _state.Remove(holder);

    /// <summary>True as soon as it lies on the disk, even if the program dies then.</summary>
    public Task<bool> KeepAsync(params IEnumerable<Holder> changed) => _state.KeepAsync(changed);

    /// <summary>
    /// All four must hold: a known token, an existing character, the same account behind both, and
    /// the right server.
    /// </summary>
    public PlayerResponseBase? Admit(string token, uint characterId, int serverId) =>
        FindByToken(token) is { } account
        && Find(characterId) is { } character
        && character.UserId == account.Id
        && character.ServerId == serverId
            ? character
            : null;

    public bool IsOwner(string token) => _sessions.IsOwner(token);

    public PlayerResponseBase? Find(uint characterId) => _characters.GetValueOrDefault(characterId);

    public void ReportOnline(int serverId, int players) => _online[serverId] = players;

    /// <summary>
    /// A server that has not reported counts as 0; otherwise its latest report holds.
    /// </summary>
    public int CountOnline(int serverId) => _online.GetValueOrDefault(serverId);

    /// <summary>
    /// Names are compared without regard to case and only within one server, but those in
    /// KnownNames are refused on all of them.
    /// </summary>
    private bool IsNameTaken(int serverId, string? firstName, string? lastName, PlayerResponseBase? but = null) => KnownNames.Has(firstName, lastName)
        || _characters.Values.Any(other => other != but && other.ServerId == serverId && IsSame(other.FirstName, firstName) && IsSame(other.LastName, lastName));

    /// <summary>
    /// An id of 0 means no session. A session whose account is gone gives null as well.
    /// </summary>
    private StoredAccount? FindByToken(string token) =>
        _sessions.Find(token) is var id and > 0 ? _accounts.GetValueOrDefault(id) : null;

    /// <summary>
    /// Holders without a record of this type are skipped.
    /// </summary>
    private Dictionary<uint, T> Collect<T>(HolderKind kind) where T : class => _state.All(kind)
        .Select(holder => (holder.Id, Record: _state.Of(holder).Find<T>())).Where(static found => found.Record is not null)
        .ToDictionary(static found => found.Id, static found => found.Record!);

    private static bool IsSame(string? known, string? name) => string.Equals(known, name, StringComparison.OrdinalIgnoreCase);
}
