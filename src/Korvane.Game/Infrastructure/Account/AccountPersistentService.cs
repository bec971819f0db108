using System.Text.Json;
using Korvane.Game.API.Response;
using Quillon.Storage;

namespace Korvane.Game.Infrastructure.Account;

/// <summary>Who is logged in and as whom they play. Only credentials and the last choices outlive the program.</summary>
public sealed class AccountPersistentService(ICredentialStore store, Preferences preferences)
{
    private const string CredentialsKey = "credentialsSaveKey";
    private const string LastPlayerKeyPrefix = "lastPlayerOnServer_";
    private const string LastPlayedServerKey = "lastPlayedServer";
    private const string ServerRegionKey = "serverRegionFilter";

    private CredentialsData? _credentials;

    public event Action<AccountResponse?>? AccountChanged;

    public AccountResponse? Account { get; private set; }

    /// <summary>The chosen character.</summary>
    public PlayerResponseBase? PlayerResponse { get; private set; }

    public uint PlayerId => PlayerResponse?.Id ?? 0;
    public string Nickname { get; private set; } = "";

    /// <summary>The character that the game server has confirmed; 0 while not connected.</summary>
    public uint ConnectedPlayerId { get; set; }

    public int CurrentServerId { get; set; }

    /// <summary>The back end's, empty when logged out. It is never stored and never logged.</summary>
    public string Token { get; set; } = "";

    public string Login => _credentials?.Login ?? "";
    public string Email => _credentials?.Email ?? "";
    public string Password => _credentials?.Password ?? "";

    public bool HasCredentials()
    {
        if (_credentials is null)
            LoadCredentials();
        return Login.Length > 0 && Password.Length > 0;
    }

    public void LoadCredentials()
    {
        if (store.Read(CredentialsKey) is not { Length: > 0 } text)
            return;

        try
        {
            _credentials = Json.Read<CredentialsData>(text);
        }
        catch (JsonException e)
        {
            Log.Warning("The saved login is unreadable, so the player has to type it again", e);
        }
    }

    public void SaveCredentials(CredentialsData credentials)
    {
        _credentials = credentials;
        store.Write(CredentialsKey, Json.Write(credentials));
    }

    /// <summary>Forgets account, token and credentials; the last server and characters stay known.</summary>
    public void Logout()
    {
        Token = "";
        Account = null;
        ConnectedPlayerId = 0;
        _credentials = null;
        store.Remove(CredentialsKey);
    }

    public void SetAccount(AccountResponse? account)
    {
        Account = account;
        AccountChanged?.Invoke(account);
    }

    public void SetNickname(string nickname) => Nickname = nickname;

    public void SetPlayerResponse(PlayerResponseBase player)
    {
        PlayerResponse = player;
        Nickname = $"{player.FirstName} {player.LastName}";
    }

    public void SaveLastPlayer(int serverId, uint playerId)
    {
        if (serverId > 0 && playerId != 0)
            preferences.Set(LastPlayerKeyPrefix + serverId, (int)playerId);
        preferences.Save(); // or after a sudden end the lobby would offer somebody else
    }

    /// <summary>0 when nobody has played there yet.</summary>
    public uint GetLastPlayerId(int serverId) =>
        serverId > 0 ? (uint)preferences.GetInt(LastPlayerKeyPrefix + serverId) : 0;

    public void SaveLastPlayedServer(int serverId)
    {
        if (serverId > 0)
            preferences.Set(LastPlayedServerKey, serverId);
    }

    public int GetLastPlayedServerId() => preferences.GetInt(LastPlayedServerKey);

    public void SaveServerRegion(string code)
    {
        if (code.Length > 0)
            preferences.Set(ServerRegionKey, code);
    }

    public string GetServerRegion() => preferences.GetText(ServerRegionKey);
}
