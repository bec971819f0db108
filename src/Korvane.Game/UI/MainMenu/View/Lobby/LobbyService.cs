using Korvane.Game.API;
using Korvane.Game.API.NetAdapter;
using Korvane.Game.API.Response;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Localization;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>Knows the servers, which one is chosen, and the account's characters there.</summary>
public sealed class LobbyService(
    IClientNetAdapter adapter, AccountPersistentService account, ILocalizationController texts, MenuConfig<LobbyPresenterConfig> config)
{
    private int _serversRequest, _request; // rise with each question for servers and characters; only the last answer counts
    private string _login = ""; // of those characters

    public event Action? ServersChanged;

    /// <summary>The servers have come, and after them the characters of the chosen one.</summary>
    public event Action? Loaded;

    public event Action? CharactersChanged;
    public event Action? CharacterSelected;

    public LobbyPresenterConfig Config => config.Value;
    public IReadOnlyList<ServerData> Servers { get; private set; } = [];

    /// <summary>Null while none can be entered.</summary>
    public ServerData? SelectedServer { get; private set; }

    /// <summary>Those on the chosen server, and only those.</summary>
    public IReadOnlyList<PlayerResponseBase> Characters { get; private set; } = [];

    /// <summary>Whom the player is about to be; null while nobody can be.</summary>
    public PlayerResponseBase? SelectedCharacter { get; private set; }

    /// <summary>False while the servers or the characters could not be loaded.</summary>
    public bool IsConnected { get; private set; } = true;

    /// <summary>False until the back end has listed its servers, and after it failed to.</summary>
    public bool AreServersKnown { get; private set; }

    public string Login => account.Account?.Login ?? account.Login;

    public IReadOnlyList<ServerRegionOption> Regions => ServerRegions.Collect(Servers, Config);

    public string? PreselectedRegion => ServerRegions.Preselect(
        Regions, Servers, account.GetServerRegion(), account.GetLastPlayedServerId(),
        texts.GetCurrentCultureInfo().TwoLetterISOLanguageName);

    public async Task LoadServersAsync()
    {
        var request = ++_serversRequest;
        var servers = await AskForServersAsync();
        if (request != _serversRequest)
            return;

        (Servers, IsConnected, AreServersKnown) = (servers ?? [], servers is not null, servers is not null);

        var (open, region) = (Servers.Where(static server => !server.IsDisabled).ToArray(), PreselectedRegion);
        Select(open.FirstOrDefault(server => server.Id == SelectedServer?.Id) ?? open.FirstOrDefault(server => ServerRegions.Shows(region, server)));
        ServersChanged?.Invoke();
        await LoadCharactersAsync();
        if (AreServersKnown && request == _serversRequest)
            Loaded?.Invoke();
    }

    /// <summary>Null in a region whose servers are all closed.</summary>
    public async Task SelectServerAsync(ServerData? server)
    {
        Select(server);
        await LoadCharactersAsync();
    }

    public void SelectCharacter(PlayerResponseBase? character)
    {
        SelectedCharacter = character;
        CharacterSelected?.Invoke();
    }

    public void SelectRegion(string code) => account.SaveServerRegion(code);

    public async Task LoadCharactersAsync()
    {
        var request = ++_request;
        if (SelectedServer is not { } server)
        {
            TellCharacters();
            return;
        }

        try
        {
            var answer = await adapter.GetPlayerListAsync(server.Id);
            if (request != _request)
                return;

            Characters = answer.PlayerListResponse ?? Characters;
            IsConnected = answer.PlayerListResponse is not null || Characters.Count > 0; // a list that can't be read isn't an empty one
        }
        catch (ApiException e)
        {
            Quillon.Log.Warning($"The characters on {server.Name} did not load", e);
            if (request != _request)
                return;

            IsConnected = false;
        }

        TellCharacters();
    }

    /// <summary>Null without an answer.</summary>
    private async Task<ServerData[]?> AskForServersAsync()
    {
        try
        {
            var listed = (await adapter.GetServersListAsync()).ServerListResponse ?? [];
            return [.. ServerOrder.Sort(listed, account.GetLastPlayedServerId()).Select(server => ServerData.Of(server, Config))];
        }
        catch (ApiException e)
        {
            Quillon.Log.Warning("The servers did not load", e);
            return null;
        }
    }

    private void Select(ServerData? server)
    {
        if (server?.Id != SelectedServer?.Id || account.Login != _login)
            (Characters, SelectedCharacter) = ([], null); // those of another server or account must not be offered here
        _login = account.Login;
        SelectedServer = server;
    }

    /// <summary>Whoever was chosen stays so, else it is the one last played here.</summary>
    private void TellCharacters()
    {
        var wanted = SelectedCharacter?.Id ?? 0;
        var last = account.GetLastPlayerId(SelectedServer?.Id ?? 0);
        SelectCharacter(Characters.FirstOrDefault(character => character.Id == wanted)
            ?? Characters.FirstOrDefault(character => character.Id == last)
            ?? Characters.FirstOrDefault());
        CharactersChanged?.Invoke();
    }
}
