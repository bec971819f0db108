/*
 * Registers the services and presenters of the lobby in the container of the menu. They receive
 * one another through their constructors: CharacterCreationPresenter, for example, takes
 * CharacterCreationService, LobbyService and LobbyEntrance, so a type dropped here is missing
 * wherever it is asked for.
 */
using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>Characters, servers and the paper, up to the door of the city.</summary>
public sealed class LobbyFeature : Feature
{
    public override void RegisterMenu(ContainerBuilder builder)
    {
        builder.RegisterService<LobbyService>();
        builder.RegisterService<NewsService>();
        builder.RegisterService<ServerEntryService>();
        builder.RegisterService<CharacterCreationService>();
        builder.RegisterService<LobbyEntrance>();
        builder.RegisterService<SpectateEntrance>();
        builder.RegisterService<LobbyPresenter>();
        builder.RegisterService<CharacterCreationPresenter>();
        builder.RegisterService<ServerPingPresenter>();
    }
}
