/*
 * Leads the player from the start of the menu scope to the first screen. It waits for the project,
 * loads the menu's configuration until that succeeds, waits until the introduction is accepted,
 * and then picks a screen by the state of the login. One token, cancelled on disposal, runs
 * through all the waiting steps.
 */
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.UI.MainMenu;
using Korvane.Game.UI.MainMenu.View.Authorization;
using Korvane.Game.UI.MainMenu.View.Introduction;
using Korvane.Game.UI.Menu.Settings.Views.Main;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.Game.Infrastructure.Scope;

/// <summary>Opens the menu: the terms for newcomers, then the lobby, a login by itself, or the welcome screen.</summary>
public sealed class MenuScopeEntryPoint(
    ProjectScopeEntryPoint project, IConfigService configs, IMainSettingsService settings, IntroductionService introduction,
    AuthorizationService authorization, AccountService accounts, MenuViewService menu, DisconnectNotice notice,
    FrameTasks tasks) : IScopeStart, IDisposable
{
    private const int MenuFrameRate = 60;
    private const int MaxRetryDelaySeconds = 5;

    private readonly CancellationTokenSource _end = new();

    public void OnScopeStart() => StartAsync(_end.Token).Forget();

    public void Dispose()
    {
        _end.Cancel();
        // Gives back the frame rate lock and the configuration that StartAsync took.
        settings.UnlockTargetFrameRate();
        configs.ReleaseMenuScope();
    }

    private async Task StartAsync(CancellationToken token)
    {
        await project.WaitInitializationAsync(token);
        await LoadConfigsAsync(token);
        settings.LockTargetFrameRate(MenuFrameRate);
        await introduction.WaitAcceptedAsync(token);

        if (authorization.IsLoggedIn)
        {
            // Loads beside the lobby and is not awaited, so the lobby opens without waiting for
            // the account.
            if (accounts.IsKnown) // else the lobby asks for it
                accounts.LoadAsync(token).Forget();
            menu.ChangeView(EMenuViewState.Lobby);
        }
        else if (authorization.CanAutoLogin)
        {
            // The login view is opened before the attempt begins.
            authorization.Open(EAuthorizationMod.Login);
            authorization.TryAutoLogin();
        }
        else
        {
            menu.ChangeView(EMenuViewState.Welcome);
        }

        // Comes last, after the first view has been chosen, whichever branch that was.
        notice.Show();
    }

    /// <summary>Without them there is no screen at all, so it tries until it has them.</summary>
    private async Task LoadConfigsAsync(CancellationToken token)
    {
        for (var attempt = 1; ; attempt++)
        {
            try
            {
                await configs.LoadMenuScopeAsync();
                // The load itself takes no token, so a scope that ended meanwhile is noticed here.
                // The filter below then lets the exception out, which ends the loop instead of
                // trying again.
                token.ThrowIfCancellationRequested();
                return;
            }
            catch (Exception e) when (!token.IsCancellationRequested)
            {
                Log.Warning($"The configuration of the menu did not load, attempt {attempt}", e);
                // The pause grows by a second with each failure up to the limit: 1, 2, 3, 4, 5 and
                // then 5 each time.
                await tasks.RealDelay(Math.Min(attempt, MaxRetryDelaySeconds), token);
            }
        }
    }
}
