using Korvane.Game.API.Response;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>Lets choose one of the account's characters and one of the servers.</summary>
public sealed class CharacterDropdownSelector : Row
{
    private readonly Dropdown _characterList = new();
    private readonly Dropdown _serverList = new();
    private IReadOnlyList<PlayerResponseBase> _characters = [];
    private IReadOnlyList<ServerData> _servers = [];

    public CharacterDropdownSelector() : base(gap: 12)
    {
        Add(Named("_supportCharacter", _characterList));
        Add(Named("_supportServer", _serverList));
    }

    /// <summary>Null until there is one to choose, like the next.</summary>
    public PlayerResponseBase? SelectedCharacter => _characters.ElementAtOrDefault(_characterList.Selected);

    public ServerData? SelectedServer => _servers.ElementAtOrDefault(_serverList.Selected);

    /// <summary>The first one is chosen. An empty list changes nothing.</summary>
    public void InitializeCharacters(IReadOnlyList<PlayerResponseBase> characters)
    {
        if (characters.Count > 0)
            Fill(_characterList, (_characters = characters).Select(static character => $"{character.FirstName} {character.LastName}"));
    }

    /// <inheritdoc cref="InitializeCharacters"/>
    public void InitializeServers(IReadOnlyList<ServerData> servers)
    {
        if (servers.Count > 0)
            Fill(_serverList, (_servers = servers).Select(static server => server.Name));
    }

    private static void Fill(Dropdown list, IEnumerable<string> names) =>
        list.SetChoices([.. names.Select(static name => new Choice(name, IsLiteral: true))]);

    private static Column Named(string key, Dropdown list) => new Column(gap: 6) { new Label(key, TextRole.Caption), list }.Growing();
}
