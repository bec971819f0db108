using Autofac;
using Korvane.Game.Infrastructure.Interfaces;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.CharacterCustomization.CreationRoom;
using Korvane.Game.UI.CreationRoom;
using Korvane.Game.UI.MainMenu;
using Korvane.Game.UI.MainMenu.Hints;
using Korvane.Game.UI.MainMenu.View.Authorization;
using Korvane.Game.UI.MainMenu.View.Introduction;
using Korvane.Game.UI.MainMenu.View.Lobby;
using Korvane.Game.UI.MainMenu.View.UpdatePassword;
using Korvane.Game.UI.MainMenu.View.Welcome;
using Korvane.Game.UI.Menu.Settings;
using Quillon.Scopes;

namespace Korvane.Game.Infrastructure.Scope;

/// <summary>Lives as long as the menu is shown.</summary>
public sealed class MenuScope : BaseScope
{
    protected override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<MenuScopeEntryPoint>();
        builder.RegisterCustomizationBrokers();
        builder.RegisterViews(EScope.Menu);
        RegisterServices(builder);
        RegisterPresenters(builder);
        foreach (var feature in Features.All)
            feature.RegisterMenu(builder);
        RegisterScopeInitializables<IMenuScopeInitializable>(builder, EScope.Menu);
    }

    private static void RegisterServices(ContainerBuilder builder)
    {
        builder.RegisterService<HintService>();
        builder.RegisterService<DisconnectNotice>();
        builder.RegisterService<AuthorizationService>();
        builder.RegisterService<PasswordResetService>();
        builder.RegisterService<MenuViewService>();
        builder.RegisterService<SkinCreateDraft>();
        builder.RegisterService<CreationRoomMessages>();
        builder.RegisterService<CreationRoomService>();
        builder.RegisterService<LobbyService>();
        builder.RegisterService<NewsService>();
        builder.RegisterService<ServerEntryService>();
        builder.RegisterService<CharacterCreationService>();
        builder.RegisterService<LobbyEntrance>();
        builder.RegisterService<SpectateEntrance>();
    }

    private static void RegisterPresenters(ContainerBuilder builder)
    {
        builder.RegisterService<IntroductionService>();
        builder.RegisterService<WelcomePresenter>();
        builder.RegisterService<AuthorizationNotice>();
        builder.RegisterService<AuthorizationPresenter>();
        builder.RegisterService<RegistrationPresenter>();
        builder.RegisterService<UpdatePasswordPresenter>();
        builder.RegisterService<CreationRoomPresenter>();
        builder.RegisterService<LobbyPresenter>();
        builder.RegisterService<CharacterCreationPresenter>();
        builder.RegisterService<ServerPingPresenter>();
        builder.RegisterService<SettingsPresenter>();
    }
}
