using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI;
using Korvane.Game.UI.Map.MapViews;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Korvane.Game.UI.Wanted;

namespace Korvane.Game.Meta.Fraction.Mechanics.Wanted;

/// <summary>Charges people under the articles of the law. All rules are the server's.</summary>
public sealed class WantedService(
    IViewService views, ILocalPlayerProvider players, INotificationService notices, NicknamesService nicknames, GameConfig<WantedServiceConfig> config)
    : Presenter<WantedGiveView>(views.GetViewProvider<WantedGiveViewProvider>())
{
    private INetworkWantedProvider? _provider; // null before the spawn
    private uint[] _people = [];

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        players.GetPlayerOnSpawned(player =>
        {
            _provider = player.NetworkProviders.Get<INetworkWantedProvider>();
            _provider?.WantedListReceived += Open;
        });
    }

    public override void Dispose()
    {
        _provider?.WantedListReceived -= Open;
        base.Dispose();
    }

    /// <summary>The server lists who can be charged.</summary>
    public void ShowWantedGive(IPlayer selected)
    {
        if (selected.SyncDataFromServer.IsArrested)
            notices.AddNotification(config.Value.CitizenAlreadyArrested);
        else
            _provider?.WantedListRequest();
    }

    public void ClearWanted(IPlayer citizen) => _provider?.ClearWantedRequest(citizen);

    protected override void Attach(WantedGiveView view)
    {
        view.CloseRequested += Screen.Hide;
        view.WantedGiveRequested += Give;
        view.Initialize([.. _people.Select(id => new WantedPlayerData(id, nicknames.GetNicknameByOrderedId(id, forChat: false)))], config.Value.Sections.Categories);
    }

    protected override void Detach(WantedGiveView view)
    {
        view.CloseRequested -= Screen.Hide;
        view.WantedGiveRequested -= Give;
    }

    private void Open(uint[]? people)
    {
        _people = people ?? [];
        Screen.Show();
    }

    private void Give(WantedSection article, uint citizen)
    {
        Screen.Hide();
        _provider?.WantedGivePlayerRequest(article, citizen);
    }
}

/// <summary>Asks an officer why somebody is no longer wanted.</summary>
public sealed class ClearWantedPresenter(IViewService views, ILocalPlayerProvider players, GameConfig<WantedServiceConfig> config)
    : Presenter<ClearWantedView>(views.GetViewProvider<ClearWantedViewProvider>())
{
    private INetworkWantedProvider? _provider; // null before the spawn
    private (string Name, uint Id) _citizen;

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        players.GetPlayerOnSpawned(player =>
        {
            _provider = player.NetworkProviders.Get<INetworkWantedProvider>();
            _provider?.ClearWantedReceived += Open;
        });
    }

    public override void Dispose()
    {
        _provider?.ClearWantedReceived -= Open;
        base.Dispose();
    }

    protected override void Attach(ClearWantedView view)
    {
        view.CloseRequested += Screen.Hide;
        view.ConfirmRequested += Confirm;
        view.Initialize(config.Value.ClearWantedDescriptionHintKey, _citizen.Name);
    }

    protected override void Detach(ClearWantedView view)
    {
        view.CloseRequested -= Screen.Hide;
        view.ConfirmRequested -= Confirm;
    }

    private void Open(string name, uint id)
    {
        _citizen = (name, id);
        Screen.Show();
    }

    private void Confirm(string cause)
    {
        Screen.Hide();
        _provider?.ClearWanted(_citizen.Id, cause);
    }
}

/// <summary>The stars on the small map.</summary>
public sealed class WantedStarsPresenter(IViewService views, ILocalPlayerProvider players)
    : Presenter<MiniMapView>(views.GetViewProvider<MiniMapViewProvider>())
{
    private INetworkWantedProvider? _provider; // null before the spawn

    public override void OnScopeStart()
    {
        players.GetPlayerOnSpawned(player =>
        {
            _provider = player.NetworkProviders.Get<INetworkWantedProvider>();
            _provider?.WantedLevelChanged += Show;
            Show(_provider?.WantedLevel ?? 0);
        });
        base.OnScopeStart();
    }

    public override void Dispose()
    {
        _provider?.WantedLevelChanged -= Show;
        base.Dispose();
    }

    protected override void Attach(MiniMapView view) => view.ChangeWantedStars(_provider?.WantedLevel ?? 0);

    protected override void Detach(MiniMapView view)
    {
    }

    private void Show(uint level) => View?.ChangeWantedStars(level);
}
