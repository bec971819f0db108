/*
 * Lets a player who is ending a working day either finish it or pick another outfit. The faction
 * provider's OnRequestEndWork brings the outfits to Ask, which keeps them and shows the screen;
 * Attach then passes them to the view. The answer goes back to the same provider as FinishWorkDay
 * or as the index of the choice.
 */
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.UI;
using Korvane.Game.UI.Fraction;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Meta.Fraction;

/// <summary>Asks at the end of a working day.</summary>
public sealed class AlternativeClothesPresenter(IViewService views, Own<INetworkFractionProvider> fraction)
    : Presenter<AlternativeClothesView>(views.GetViewProvider<AlternativeFractionClothesViewProvider>())
{
    private AlternativeClothesData[] _currentCloths = [];

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        fraction.Follow(line => line.OnRequestEndWork += Ask, line => line.OnRequestEndWork -= Ask);
    }

    protected override void Attach(AlternativeClothesView view)
    {
        view.CloseRequested += Screen.Hide;
        view.FinishJobClicked += Finish;
        view.ClothesSelected += Choose;
        view.Initialize(_currentCloths);
    }

    /// <summary>
    /// Mirrors Attach handler by handler; one left out here would go on answering a view that was
    /// let go.
    /// </summary>
    protected override void Detach(AlternativeClothesView view)
    {
        view.CloseRequested -= Screen.Hide;
        view.FinishJobClicked -= Finish;
        view.ClothesSelected -= Choose;
    }

    private void Ask(AlternativeClothesData[]? clothes)
    {
        // Set before the screen is shown, because Attach reads it. Null becomes an empty list.
        _currentCloths = clothes ?? [];
        Screen.Show();
    }

    private void Finish()
    {
        Screen.Hide();
        fraction.Value?.FinishWorkDay();
    }

    private void Choose(int index)
    {
        Screen.Hide();
        fraction.Value?.SetAlternativeClothes(index);
    }
}
