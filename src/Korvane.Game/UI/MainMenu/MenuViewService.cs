/*
 * Switches the menu between its screens: a request from AuthorizationService, or a direct call of
 * ChangeView, hides the other screens and then shows the one for the state. It listens from
 * construction on, and Dispose ends that.
 */
using Korvane.Game.UI.MainMenu.View.Authorization;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers.Menu;

namespace Korvane.Game.UI.MainMenu;

/// <summary>Shows one of the menu's screens at a time.</summary>
public sealed class MenuViewService : IDisposable
{
    private readonly AuthorizationService _authorization;
    private readonly IViewProvider[] _screens; // by state

    public MenuViewService(AuthorizationService authorization, IViewService views)
    {
        _authorization = authorization;
        // A state is cast to an index into this array, so the order must follow the numbers of
        // EMenuViewState.
        _screens =
        [
            views.GetViewProvider<WelcomeViewProvider>(),
            views.GetViewProvider<AuthorizationViewProvider>(),
            views.GetViewProvider<LobbyViewProvider>(),
        ];
        authorization.ViewChangeRequest += ChangeView;
    }

    public void Dispose() => _authorization.ViewChangeRequest -= ChangeView;

    public void ChangeView(EMenuViewState state)
    {
        // An undefined number leaves the current screen as it is.
        if (!Enum.IsDefined(state))
            return;

        for (var i = 0; i < _screens.Length; i++)
        {
            if (i != (int)state)
                _screens[i].Hide();
        }

        _screens[(int)state].Show();
    }
}
