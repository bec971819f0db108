/*
 * Runs the exchange with the server that ends with the player standing in the city. RequestSpawn
 * reports readiness and starts a watchdog; the offer stops it and fills the spawn screen, at once
 * if that is ready, otherwise through its Ready event. A choice sends the index of the place back
 * and, while no player exists yet, raises the curtain and starts the watchdog again. The spawned
 * player stops it and lifts the curtain. Initialize has to come before RequestSpawn, or no handler
 * is there for the offer.
 */
using Korvane.Game.Infrastructure;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Curtain;
using Korvane.Game.Infrastructure.Interfaces;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Infrastructure.Network.CustomNetworkManager;
using Korvane.Game.Infrastructure.Network.Disconnect;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.Spawn;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Network;

namespace Korvane.Game.Core.PlayerSpawn;

/// <summary>
/// Brings the player into the city: says that the client is ready, shows the places that the server offers and sends the
/// choice. A server that stays silent sends the player back to the menu.
/// </summary>
public sealed class PlayerSpawnService : IGameScopeInitializable, IDisposable
{
    private readonly NetworkClient _network;
    private readonly ILocalizationController _texts;
    private readonly ICurtainService _curtain;
    private readonly ReturnToMenuService _menu;
    private readonly DisconnectReasonHolder _reasons;
    private readonly ILocalPlayerProvider _players;
    private readonly SpawnViewProvider _screen;
    private readonly GameConfig<PlayerSpawnServiceConfig> _config;
    private SuggestSpawnPlayerOption[] _offer = [];
    private SpawnView? _view; // while we listen to it
    private CancellationTokenSource? _watchdog;

    public PlayerSpawnService(NetworkClient network, IViewService views, ILocalizationController texts, GameConfig<PlayerSpawnServiceConfig> config,
        ICurtainService curtain, ReturnToMenuService menu, DisconnectReasonHolder reasons, ILocalPlayerProvider players)
    {
        (_network, _texts, _curtain, _menu, _reasons, _players, _config) = (network, texts, curtain, menu, reasons, players, config);
        _screen = views.GetViewProvider<SpawnViewProvider>();
        _screen.Ready += Fill;
        players.GetPlayerOnSpawned(_ => OnPlayerSpawned());
    }

    public void Initialize() => _network.Handle<SuggestSpawnPlayerMessage>(OnOffer);

    public void RequestSpawn()
    {
        _network.Send(new PlayerReadyForSpawnMessage());
        StartWatchdog();
    }

    public void Dispose()
    {
        StopWatchdog();
        _network.Unhandle<SuggestSpawnPlayerMessage>();
        _screen.Ready -= Fill;
        _view?.SpawnSelected -= Choose;
        _view?.BackRequested -= GoBack;
    }

    private void OnOffer(SuggestSpawnPlayerMessage offer)
    {
        StopWatchdog(); // the player may take any time
        // Stored before Fill or Show, since Fill reads it from the field. A null list becomes an
        // empty one, so that the screen opens without cards instead of failing.
        _offer = offer.Options ?? [];
        if (_screen.IsReady)
            Fill();
        else
            _screen.Show();
    }

    private void Fill()
    {
        // A further offer can fill a view that is still subscribed. Without this removal one click
        // would run Choose twice and send two choices.
        _view?.SpawnSelected -= Choose;
        _view?.BackRequested -= GoBack;
        _view = _screen.View!;
        _view.SpawnSelected += Choose;
        _view.BackRequested += GoBack;
        // The way back is offered along with the last exit: Started and House alone give false,
        // and LastExit among them gives true.
        _view.Initialize([.. _offer.Select(Describe)], _curtain.Background,
            isBack: Array.Exists(_offer, static option => option.Type == EPlayerSpawnPositionType.LastExit));
        _curtain.Hide();
    }

    private SpawnVariantData Describe(SuggestSpawnPlayerOption option)
    {
        var (title, icon) = _config.Value.Describe(option);
        // The index is the server's own number for the place, not the position in the array, and
        // goes back unchanged in Choose.
        return new SpawnVariantData(title is null ? "" : _texts.GetFormattedLocalizedString(title),
            icon is { } kind ? Icons.Get(kind) : null, option.Index);
    }

    private void Choose(SpawnVariantData place)
    {
        // Unsubscribed before anything is sent, so a second click while the screen closes can't
        // send another choice.
        _view?.SpawnSelected -= Choose;
        _view?.BackRequested -= GoBack;
        _view = null;
        // A player who already exists needs neither the curtain nor the watchdog, whose timeout
        // would end the connection.
        if (!_players.ContainsPlayer)
        {
            _curtain.Show(); // nobody stands in the city yet
            StartWatchdog();
        }

        _screen.Hide();
        _network.Send(new PlayerSpawnMessage(place.Index));
    }

    private void GoBack()
    {
        // Set before the disconnect, so that the reason is in place for whoever handles it.
        _reasons.Set(EDisconnectReason.UserRequested);
        _network.Disconnect();
    }

    private void OnPlayerSpawned()
    {
        StopWatchdog();
        _curtain.Hide();
    }

    private void StartWatchdog()
    {
        // At most one watchdog runs. An older one left alive would still disconnect the player
        // when its own time is up.
        StopWatchdog();
        _watchdog = new CancellationTokenSource();
        WatchAsync(_watchdog.Token).Forget();
    }

    private void StopWatchdog()
    {
        _watchdog?.Cancel();
        _watchdog?.Dispose();
        _watchdog = null;
    }

    private async Task WatchAsync(CancellationToken token)
    {
        // On a first start the city may take minutes to arrive, and a world on this machine waits for it too.
        var tasks = Host.Current.Tasks;
        // The countdown begins once the city is loaded; with no scene, or a loaded one, it begins
        // at once. With the default of 10 seconds, a city that takes 90 seconds leaves the server
        // until second 100. A wait that yields false ends the method without disconnecting.
        if ((_network.Scene is { IsLoaded: false } city && !await tasks.Until(() => city.IsLoaded, token: token).Quietly())
            || !await tasks.RealDelay(_config.Value.TimeoutSeconds, token).Quietly())
            return;

        Log.Warning($"The server has not let the player in within {_config.Value.TimeoutSeconds} s");
        // Keeps a reason that somebody has set already, unlike GoBack, which overwrites it.
        _reasons.SetIfEmpty(EDisconnectReason.SpawnTimeout);
        _network.Disconnect();
        _menu.Return();
    }
}
