using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.UI;
using Korvane.Game.UI.Fraction;
using Korvane.Game.UI.ViewService;

namespace Korvane.Game.Meta.Fraction;

/// <summary>Asks at the end of a working day.</summary>
public sealed class AlternativeClothesPresenter(IViewService views, ILocalPlayerProvider players)
    : Presenter<AlternativeClothesView>(views.GetViewProvider<AlternativeClothesViewProvider>())
{
    private INetworkFractionProvider? _provider; // null before the spawn
    private AlternativeClothesData[] _currentCloths = [];

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        players.GetPlayerOnSpawned(player =>
        {
            _provider = player.NetworkProviders.Get<INetworkFractionProvider>();
            _provider?.OnRequestEndWork += Ask;
        });
    }

    public override void Dispose()
    {
        _provider?.OnRequestEndWork -= Ask;
        base.Dispose();
    }

    protected override void Attach(AlternativeClothesView view)
    {
        view.CloseRequested += Screen.Hide;
        view.FinishJobClicked += Finish;
        view.ClothesSelected += Choose;
        view.Initialize(_currentCloths);
    }

    protected override void Detach(AlternativeClothesView view)
    {
        view.CloseRequested -= Screen.Hide;
        view.FinishJobClicked -= Finish;
        view.ClothesSelected -= Choose;
    }

    private void Ask(AlternativeClothesData[]? clothes)
    {
        _currentCloths = clothes ?? [];
        Screen.Show();
    }

    private void Finish()
    {
        Screen.Hide();
        _provider?.FinishWorkDay();
    }

    private void Choose(int index)
    {
        Screen.Hide();
        _provider?.SetAlternativeClothes(index);
    }
}
