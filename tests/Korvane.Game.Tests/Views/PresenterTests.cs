using Korvane.Game.UI;
using Quillon.Interface;
using Quillon.Logging;

namespace Korvane.Game.Tests.Views;

public sealed class PresenterTests
{
    [Theory]
    [InlineData(true, null)]
    [InlineData(false, "TillPresenter still listens to Button.Clicked after Detach, so the next click would count twice: take back Pay there")]
    public void Who_forgets_to_let_go_is_named_when_the_screen_closes(bool letsGo, string? expectedError)
    {
        using var screens = new TestScreens(new() { [typeof(ShopProvider)] = new() });
        using var presenter = new TillPresenter(screens.Get<ShopProvider>(), letsGo);
        presenter.OnScopeStart();
        screens.Open(typeof(ShopProvider));
        screens.Get<ShopProvider>().Hide();
        Assert.Equal(expectedError, (Record.Exception(() => screens.Frame()) as LoggedErrorException)?.Message);
    }

    private sealed class TillPresenter(ShopProvider screen, bool letsGo) : Presenter<ShopView>(screen)
    {
        protected override void Attach(ShopView view) => view.Pay.Clicked += Pay;

        protected override void Detach(ShopView view)
        {
            if (letsGo)
                view.Pay.Clicked -= Pay;
        }

        private void Pay() { }
    }
}
