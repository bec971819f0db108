using Korvane.Game.Core.Nickname;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.UI;
using Korvane.Game.UI.Fraction.Police;
using Korvane.Game.UI.ViewService;

namespace Korvane.Game.Meta.Fraction.Mechanics.Arrest;

/// <summary>Takes down why somebody goes to jail.</summary>
public sealed class ArrestViewPresenter(IViewService views, ILocalPlayerProvider players, IFriendshipService friendship)
    : Presenter<ArrestView>(views.GetViewProvider<ArrestViewProvider>())
{
    private INetworkPoliceFractionProvider? _police; // null before the spawn
    private uint _citizen, _seconds;

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        players.GetPlayerOnSpawned(player =>
        {
            _police = player.NetworkProviders.Get<INetworkPoliceFractionProvider>();
            _police?.ShowArrest += Open;
        });
    }

    public override void Dispose()
    {
        _police?.ShowArrest -= Open;
        base.Dispose();
    }

    protected override void Attach(ArrestView view)
    {
        view.CancelClicked += Screen.Hide;
        view.ArrestClicked += Arrest;
        friendship.TryGetNickname(_citizen, out var name);
        view.Initialize(name, _seconds / 60);
    }

    protected override void Detach(ArrestView view)
    {
        view.CancelClicked -= Screen.Hide;
        view.ArrestClicked -= Arrest;
    }

    private void Open(uint citizen, uint seconds)
    {
        (_citizen, _seconds) = (citizen, seconds);
        Screen.Show();
    }

    private void Arrest(ArrestViewInfo info)
    {
        Screen.Hide();
        _police?.SetArrestInfo(_citizen, new(info.Article, info.Comment));
    }
}
