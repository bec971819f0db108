/*
 * Ties the lobby's view to the services while the view is attached. Attach subscribes to both
 * sides, sets a waiting state and starts the loads. The answers come back through events:
 * ServersChanged fills the server row, and CharactersChanged then picks the step the view offers.
 * The player's wishes go the other way, from the view's events to the lobby service, the entrance,
 * the login or the browser. Detach has to undo the subscriptions of Attach one for one, since the
 * handlers count on a view being there.
 */
using Korvane.Game.API;
using Korvane.Game.API.Response;
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Infrastructure.Network.Disconnect;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.MainMenu.Hints;
using Korvane.Game.UI.MainMenu.View.Authorization;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Korvane.Game.UI.ViewService.Providers.Menu;
using Quillon.Rendering;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>Fills the lobby and takes the player's wishes to the services.</summary>
public sealed class LobbyPresenter(
    LobbyService lobby, NewsService news, AuthorizationService authorization, LobbyEntrance entrance,
    AccountPersistentService account, AccountService accounts, HardCurrencyService currency, ILoaderViewService loader, HintService hints, ILocalizationController texts,
    DisconnectReasonHolder reasons, ServiceAddresses addresses, HttpClient http, Application app, IViewService views, IImageDecoder? decoder = null)
    : Presenter<LobbyView>(views.GetViewProvider<LobbyViewProvider>())
{
    private readonly RemoteImageLoader _pictures = new(http, decoder);
    private readonly SettingsViewProvider _settings = views.GetViewProvider<SettingsViewProvider>();
    private int _newsRequest; // only the last answer counts

    /// <summary>
    /// The picture loader serves from one Attach to the next, so it is cleared here, while Detach
    /// merely lets it rest.
    /// </summary>
    public override void Dispose()
    {
        base.Dispose();
        _pictures.Clear();
    }

    protected override void Attach(LobbyView view)
    {
        view.StepRequested += Take;
        view.Account.LogoutRequested += LogOut;
        view.Account.SupportRequested += OpenSupport;
        view.Account.AccountRequested += OpenAccount;
        view.Account.SettingsRequested += _settings.Show;
        view.Account.QuitRequested += app.Quit;
        view.Servers.ServerSelected += SelectServer;
        view.Servers.RegionSelected += lobby.SelectRegion;
        view.Characters.CharacterSelected += lobby.SelectCharacter;
        view.Characters.CharacterConfirmed += Play;
        // Subscribed before the load below starts, as its results are told through these events
        // alone.
        lobby.ServersChanged += ShowServers;
        lobby.CharactersChanged += ShowCharacters;
        account.AccountChanged += ShowAccount;
        currency.Changed += view.Account.SetHardCurrency;
        texts.LanguageSwitched += OnLanguageSwitched;

        // Must be set before the servers are listed, because a card takes the loader when it is
        // built.
        view.Servers.Pictures = _pictures;
        view.Show(ELobbyPage.Main);
        view.Show(ELobbyStep.Wait);
        // The empty list hides the news column and brings back the main page until ReloadNews has
        // its answer.
        view.InitializeNews([], _pictures);
        view.Account.SetLogin(lobby.Login);
        if (account.Account is null) // the first question got no answer
            accounts.LoadAsync(default).Forget();
        else
            view.Account.SetHardCurrency(currency.Amount);
        ReloadNews();
        lobby.LoadServersAsync().Forget();
    }

    /// <summary>
    /// A delegate is found again by its target and method, so this must be the same view that
    /// Attach was given.
    /// </summary>
    protected override void Detach(LobbyView view)
    {
        view.StepRequested -= Take;
        view.Account.LogoutRequested -= LogOut;
        view.Account.SupportRequested -= OpenSupport;
        view.Account.AccountRequested -= OpenAccount;
        view.Account.SettingsRequested -= _settings.Show;
        view.Account.QuitRequested -= app.Quit;
        view.Servers.ServerSelected -= SelectServer;
        view.Servers.RegionSelected -= lobby.SelectRegion;
        view.Characters.CharacterSelected -= lobby.SelectCharacter;
        view.Characters.CharacterConfirmed -= Play;
        lobby.ServersChanged -= ShowServers;
        lobby.CharactersChanged -= ShowCharacters;
        account.AccountChanged -= ShowAccount;
        currency.Changed -= view.Account.SetHardCurrency;
        texts.LanguageSwitched -= OnLanguageSwitched;
        _pictures.Rest();
    }

    /// <summary>
    /// An id of 0 stands for no chosen server.
    /// </summary>
    private void ShowServers() =>
        View!.Servers.Initialize(lobby.Servers, lobby.Regions, lobby.PreselectedRegion, lobby.SelectedServer?.Id ?? 0);

    /// <summary>
    /// The characters are listed before the step is shown, because the view looks at them to decide
    /// whether the play and close buttons appear.
    /// </summary>
    private void ShowCharacters()
    {
        View!.Servers.SetSelected(lobby.SelectedServer?.Id ?? 0);
        ListCharacters();
        // The order matters. A failed load can also leave no server or no characters, and if the
        // connection weren't asked first, the player would be told that the region is closed or be
        // asked for a new name.
        View.Show(!lobby.IsConnected ? reasons.Last == EDisconnectReason.ServerRestarting ? ELobbyStep.Restarting : ELobbyStep.Retry
            : lobby.SelectedServer is null ? ELobbyStep.Closed
            : lobby.Characters.Count == 0 ? ELobbyStep.Name
            : ELobbyStep.Play);
    }

    private void ListCharacters() =>
        View!.Characters.Initialize(lobby.Characters, lobby.SelectedCharacter, lobby.Config.PaidCharacterPrice);

    private void ShowAccount(AccountResponse? known)
    {
        View!.Account.SetLogin(lobby.Login);
        if (known is not null)
            View.Account.SetHardCurrency(known.HardCurrency);
    }

    /// <summary>
    /// Known servers stay as they are, with the player's choice. Otherwise they are asked for
    /// again, and the service drops the answer to the earlier question.
    /// </summary>
    private void OnLanguageSwitched()
    {
        ReloadNews();
        ShowAccount(account.Account); // amounts have another form there
        if (lobby.AreServersKnown)
            ListCharacters();
        else
            lobby.LoadServersAsync().Forget();
    }

    /// <summary>
    /// Two quick switches make requests 1 and 2. If answer 1 comes last, 1 no longer equals
    /// _newsRequest and it is dropped. The view may have gone during the wait, hence the null
    /// check.
    /// </summary>
    private async void ReloadNews()
    {
        var request = ++_newsRequest;
        var pieces = await news.LoadAsync();
        if (request == _newsRequest)
            View?.InitializeNews(pieces, _pictures);
    }

    private void SelectServer(ServerData? server)
    {
        // Must come before the call: without a server the service answers at once, and a later
        // Wait would cover the step that ShowCharacters has just set.
        View!.Show(ELobbyStep.Wait); // nobody enters there with a character of the server before
        lobby.SelectServerAsync(server).Forget();
    }

    /// <summary>
    /// Wait and Name need no case, since the view hides its main button in both.
    /// </summary>
    private void Take(ELobbyStep step)
    {
        switch (step)
        {
            case ELobbyStep.Retry or ELobbyStep.Restarting or ELobbyStep.Closed:
                View!.Show(ELobbyStep.Wait);
                lobby.LoadServersAsync().Forget();
                break;
            case ELobbyStep.Play:
                Play();
                break;
        }
    }

    /// <summary>
    /// Reached from the main button and from a confirmed character alike; without a chosen
    /// character nothing happens.
    /// </summary>
    private void Play()
    {
        if (lobby.SelectedCharacter is { } character)
            entrance.Enter(character);
    }

    /// <summary>
    /// The loader is hidden before the result is looked at, so the warning doesn't appear beneath
    /// it. A failed logout leaves the chosen character in place.
    /// </summary>
    private async void LogOut()
    {
        loader.Show();
        var isOut = await authorization.LogoutAsync();
        loader.Hide();
        if (isOut)
            lobby.SelectCharacter(null);
        else
            hints.CreateHintLocalizedPopup(ENotificationType.Warning, ApiErrorKeys.ConnectionLost);
    }

    private void OpenSupport() => app.OpenAddress(addresses.PageOf("support", texts.GetCurrentCultureInfo()));

    private void OpenAccount() => app.OpenAddress(addresses.PageOf("account", texts.GetCurrentCultureInfo()));
}
