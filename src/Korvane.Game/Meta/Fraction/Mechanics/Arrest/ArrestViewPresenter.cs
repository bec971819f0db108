/*
 * Asks the officer why a citizen is being jailed and sends the answer to the server. The police
 * provider's ShowArrest event reaches Open, which keeps the citizen and the sentence in fields and
 * shows the screen. Attach then fills the view from those fields, so they have to be set before
 * the screen shows. Arrest hides the screen and sends article and comment for the citizen kept
 * there.
 */
using Korvane.Game.Core.Nickname;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.UI;
using Korvane.Game.UI.Fraction.Police;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Meta.Fraction.Mechanics.Arrest;

/// <summary>Takes down why somebody goes to jail.</summary>
public sealed class ArrestViewPresenter(IViewService views, Own<INetworkPoliceFractionProvider> police, IFriendshipService friendship)
    : Presenter<ArrestView>(views.GetViewProvider<ArrestViewProvider>())
{
    private uint _citizen, _seconds;

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        police.Follow(line => line.ShowArrest += Open, line => line.ShowArrest -= Open);
    }

    protected override void Attach(ArrestView view)
    {
        view.CancelClicked += Screen.Hide;
        view.ArrestClicked += Arrest;
        friendship.TryGetNickname(_citizen, out var name);
        // Whole minutes, rounded down: 150 seconds show as 2, and 59 as 0.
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
        police.Value?.SetArrestInfo(_citizen, new(info.Article, info.Comment));
    }
}
