/*
 * Ties the login page to AuthorizationService. The service's events are held for the whole scope,
 * the view's only between Attach and Detach. An attempt runs through AuthorizationNotice, which
 * shows the loader and tells of a refusal; after a success the service itself asks for the lobby.
 */
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.Bootstrap.Loader;
using Korvane.Game.UI.MainMenu.Hints;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers.Menu;
using static Korvane.Game.UI.MainMenu.Hints.EInputFieldItemType;

namespace Korvane.Game.UI.MainMenu.View.Authorization;

/// <summary>Logs people in, by hand or with the saved credentials, and shows the page of the screen that fits.</summary>
public sealed class AuthorizationPresenter(
    AuthorizationService authorization, AuthorizationNotice notice, AccountPersistentService account, HintService hints,
    IViewService views, HomeWorld? home = null)
    : Presenter<AuthorizationView>(views.GetViewProvider<AuthorizationViewProvider>())
{
    public override void OnScopeStart()
    {
        base.OnScopeStart();
        // Both events can come while no view is attached, which is why the handlers use View with
        // a null check.
        authorization.AutoLoginRequested += TryAutoLogin;
        authorization.ModeChanged += ShowMode;
    }

    public override void Dispose()
    {
        authorization.AutoLoginRequested -= TryAutoLogin;
        authorization.ModeChanged -= ShowMode;
        base.Dispose();
    }

    protected override void Attach(AuthorizationView view)
    {
        view.ModeRequested += authorization.SetViewModType;
        view.CloseRequested += authorization.Close;
        view.LoginPanel.ClickNextStep += LogIn;
        // The mode may have been set before this view was attached, when ShowMode had nothing to
        // switch.
        view.SwitchViewModByType(authorization.Mode);
        if (authorization is { Mode: EAuthorizationMod.Login, CanAutoLogin: true })
            view.FillLogin(account.Login, account.Password); // the game doesn't always try by itself
        if (home is { HasLostSave: true })
            view.TellLostSave(home.Folder);
    }

    protected override void Detach(AuthorizationView view)
    {
        view.ModeRequested -= authorization.SetViewModType;
        view.CloseRequested -= authorization.Close;
        view.LoginPanel.ClickNextStep -= LogIn;
        view.LoginPanel.Clear();
        hints.Dismiss();
    }

    private void ShowMode(EAuthorizationMod mode) => View?.SwitchViewModByType(mode);

    private void LogIn()
    {
        var form = View!.LoginPanel;
        // An invalid form ends here, and no request is sent.
        if (hints.TryValidateInputViewItem(form))
            notice.FollowAsync(authorization.LoginAsync(form.TextOf(Login), form.TextOf(Password)), form).Forget();
    }

    private void TryAutoLogin() => TryAutoLoginAsync().Forget();

    /// <summary>When it fails, the form holds what was tried, so that one click tries again.</summary>
    private async Task TryAutoLoginAsync()
    {
        // Without a form, a refusal only shows its popup; the focus is set by FillLogin below.
        await notice.FollowAsync(authorization.AutoLoginAsync());
        // FollowAsync returns no outcome, so it is read from the service: saved credentials and a
        // token that is not empty.
        if (!authorization.IsLoggedIn)
            View?.FillLogin(account.Login, account.Password);
    }
}
