/*
 * Runs two wanted dialogs for officers and the stars on the small map, all by way of the wanted
 * network provider. Each dialog opens when the provider raises an event: Open stores the data in a
 * field and shows the screen, Attach fills the view from that field, and the officer's choice
 * hides the screen and goes to the server. WantedService charges a citizen, and
 * ClearWantedPresenter asks for the cause when somebody is cleared. WantedStarsPresenter only
 * displays the level.
 */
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
    IViewService views, Own<INetworkWantedProvider> wanted, INotificationService notices, NicknamesService nicknames,
    GameConfig<WantedServiceConfig> config)
    : Presenter<WantedGiveView>(views.GetViewProvider<WantedGiveViewProvider>())
{
    /// <summary>
    /// Ids from the last list received; Attach turns them into names, so they must be set before
    /// the screen shows.
    /// </summary>
    private uint[] _people = [];

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        wanted.Follow(line => line.WantedListReceived += Open, line => line.WantedListReceived -= Open);
    }

    /// <summary>The server lists who can be charged.</summary>
    public void ShowWantedGive(IPlayer selected)
    {
        // An arrested citizen leads to a notice and no request. Otherwise only the list is asked
        // for, and the screen opens later, when WantedListReceived is raised. The citizen to
        // charge comes from the view, in Give.
        if (selected.SyncDataFromServer.IsArrested)
            notices.AddNotification(config.Value.CitizenAlreadyArrested);
        else
            wanted.Value?.WantedListRequest();
    }

    /// <summary>
    /// Sends only the request; the dialog in ClearWantedPresenter opens once the provider raises
    /// ClearWantedReceived.
    /// </summary>
    public void ClearWanted(IPlayer citizen) => wanted.Value?.ClearWantedRequest(citizen);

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
        // A null list counts as empty, so the screen still opens, with nobody to choose.
        _people = people ?? [];
        Screen.Show();
    }

    private void Give(WantedSection article, uint citizen)
    {
        Screen.Hide();
        wanted.Value?.WantedGivePlayerRequest(article, citizen);
    }
}

/// <summary>Asks an officer why somebody is no longer wanted.</summary>
public sealed class ClearWantedPresenter(IViewService views, Own<INetworkWantedProvider> wanted, GameConfig<WantedServiceConfig> config)
    : Presenter<ClearWantedView>(views.GetViewProvider<ClearWantedViewProvider>())
{
    /// <summary>
    /// Kept from Open until Confirm, because the view hands back only the cause.
    /// </summary>
    private (string Name, uint Id) _citizen;

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        wanted.Follow(line => line.ClearWantedReceived += Open, line => line.ClearWantedReceived -= Open);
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
        wanted.Value?.ClearWanted(_citizen.Id, cause);
    }
}

/// <summary>The stars on the small map.</summary>
public sealed class WantedStarsPresenter(IViewService views, Own<INetworkWantedProvider> wanted)
    : Presenter<MiniMapView>(views.GetViewProvider<MiniMapViewProvider>())
{
    public override void OnScopeStart()
    {
        // Covers later changes; the next line takes the level that was there already, for which no
        // event comes.
        wanted.Follow(line => line.WantedLevelChanged += Show, line => line.WantedLevelChanged -= Show);
        wanted.Follow(line => Show(line.WantedLevel));
        base.OnScopeStart();
    }

    /// <summary>
    /// Without a provider the map shows 0 stars.
    /// </summary>
    protected override void Attach(MiniMapView view) => view.ChangeWantedStars(wanted.Value?.WantedLevel ?? 0);

    protected override void Detach(MiniMapView view)
    {
    }

    /// <summary>
    /// A level that comes while no map is attached is dropped here; Attach reads the current one
    /// when the map appears.
    /// </summary>
    private void Show(uint level) => View?.ChangeWantedStars(level);
}
