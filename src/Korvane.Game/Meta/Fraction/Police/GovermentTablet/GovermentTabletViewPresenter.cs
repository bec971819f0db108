using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.UI;
using Korvane.Game.UI.Fraction.Police;
using Korvane.Game.UI.ViewService;

namespace Korvane.Game.Meta.Fraction.Police.GovermentTablet;

/// <summary>Keeps an officer's tablet up to date.</summary>
public sealed class GovermentTabletViewPresenter(IViewService views, ILocalPlayerProvider players)
    : Presenter<GovermentTabletView>(views.GetViewProvider<GovermentTabletViewProvider>())
{
    private INetworkPoliceFractionProvider? _police; // null before the spawn
    private TabletInfo? _info;

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        players.GetPlayerOnSpawned(player =>
        {
            _police = player.NetworkProviders.Get<INetworkPoliceFractionProvider>();
            _police?.ShowGovermentTablet += Show;
            player.LocalPlayerStopped += Screen.Hide;
        });
    }

    public override void Dispose()
    {
        _police?.ShowGovermentTablet -= Show;
        players.Player?.LocalPlayerStopped -= Screen.Hide;
        base.Dispose();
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
        if (Screen.IsReady)
            Fill(View!);
        else
            Screen.Show();
    }

    private void Fill(GovermentTabletView view) => view.SetInfo(_info, players.Player is { } player ? FractionPermissions.GetFraction(player).NameKey ?? "" : "");
    private void Take(uint call) => _police?.ConfirmGovermentTabletCall(call);
    private void GiveBack(uint call) => _police?.CancelGovermentTabletCall(call);
    private void Complete(uint call) => _police?.CompleteGovermentTabletCall(call);
    private void AddSpecial() => _police?.AddSpecialGovermentTabletCall();
    private void AddFraction() => _police?.AddFractionGovermentTabletCall();

    private void Close()
    {
        Screen.Hide();
        _police?.CloseGovermentTablet();
    }
}
