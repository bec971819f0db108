/*
 * Connects the welcome screen's two events to the services: the requested mode goes straight to
 * authorization.Open, and quitting to the application.
 */
using Korvane.Game.UI.MainMenu.View.Authorization;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers.Menu;

namespace Korvane.Game.UI.MainMenu.View.Welcome;

public sealed class WelcomePresenter(AuthorizationService authorization, Application app, IViewService views)
    : Presenter<WelcomeView>(views.GetViewProvider<WelcomeViewProvider>())
{
    protected override void Attach(WelcomeView view)
    {
        view.NextScreenRequested += authorization.Open;
        view.QuitRequested += app.Quit;
    }

    /// <summary>
    /// Removes the same method groups that Attach added; a lambda here would not match.
    /// </summary>
    protected override void Detach(WelcomeView view)
    {
        view.NextScreenRequested -= authorization.Open;
        view.QuitRequested -= app.Quit;
    }
}
