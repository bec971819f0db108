/*
 * Shows an officer's tablet with its calls and passes the officer's choices on to the police
 * provider. Show keeps the data it gets, then refills an open view or opens the screen, where
 * Attach does the filling. The buttons for calls only send requests; the view changes when
 * ShowGovermentTablet comes again. Closing by button or at the end of a shift also tells the
 * provider, while the stop of the local player only hides the screen.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Work;
using Korvane.Game.UI;
using Korvane.Game.UI.Fraction.Police;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Meta.Fraction.Police.GovermentTablet;

/// <summary>Keeps an officer's tablet up to date.</summary>
public sealed class GovermentTabletViewPresenter(
    IViewService views, Own<IPlayer> officer, Own<INetworkPoliceFractionProvider> police, Own<INetworkCommonProvider> common)
    : Presenter<GovermentTabletView>(views.GetViewProvider<GovermentTabletViewProvider>())
{
    /// <summary>
    /// The last data that came; Attach reads it, so it has to be set before the screen is shown.
    /// </summary>
    private TabletInfo? _info;

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        police.Follow(line => line.ShowGovermentTablet += Show, line => line.ShowGovermentTablet -= Show);
        common.Follow(line => line.WorkDataChanged += OnWorkChanged, line => line.WorkDataChanged -= OnWorkChanged);
        officer.Follow(player => player.LocalPlayerStopped += Screen.Hide, player => player.LocalPlayerStopped -= Screen.Hide);
    }

    protected override void Attach(GovermentTabletView view)
    {
        view.ConfirmCall += Take;
        view.CancelCall += GiveBack;
        view.CompleteCall += Complete;
        view.AddSpecialCallButtonClicked += AddSpecial;
        view.AddFractionCallButtonClicked += AddFraction;
        view.CloseButtonClicked += Close;
        Fill(view);
    }

    protected override void Detach(GovermentTabletView view)
    {
        view.ConfirmCall -= Take;
        view.CancelCall -= GiveBack;
        view.CompleteCall -= Complete;
        view.AddSpecialCallButtonClicked -= AddSpecial;
        view.AddFractionCallButtonClicked -= AddFraction;
        view.CloseButtonClicked -= Close;
    }

    private void Show(TabletInfo? info)
    {
        _info = info;
        // A ready screen has its view, hence the "!", and is refilled in place. Otherwise Show
        // leads to Attach, which fills the new view from _info.
        if (Screen.IsReady)
            Fill(View!);
        else
            Screen.Show();
    }

    /// <summary>Nobody calls those whose shift is over.</summary>
    private void OnWorkChanged(WorkData work)
    {
        // Without the check of the screen, each change of work data off duty would send a close
        // request for a tablet that isn't open.
        if (!work.IsWorking && Screen.IsReady)
            Close();
    }

    /// <summary>
    /// The faction's name key becomes empty text when there is no local player or the faction has
    /// no key.
    /// </summary>
    private void Fill(GovermentTabletView view) => view.SetInfo(_info, officer.Value is { } player ? FractionPermissions.GetFraction(player).NameKey ?? "" : "");
    private void Take(uint call) => police.Value?.ConfirmGovermentTabletCall(call);
    private void GiveBack(uint call) => police.Value?.CancelGovermentTabletCall(call);
    private void Complete(uint call) => police.Value?.CompleteGovermentTabletCall(call);
    private void AddSpecial() => police.Value?.AddSpecialGovermentTabletCall();
    private void AddFraction() => police.Value?.AddFractionGovermentTabletCall();

    private void Close()
    {
        Screen.Hide();
        police.Value?.CloseGovermentTablet();
    }
}
