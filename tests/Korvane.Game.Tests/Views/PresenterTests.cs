using Korvane.Game.UI;
using Quillon.Interface;
using Quillon.Logging;

namespace Korvane.Game.Tests.Views;

public sealed class PresenterTests
{
    [Theory]
    [InlineData("lets go", null)]
    [InlineData("forgets", "take back Pay there")]
    [InlineData("takes back another lambda", "make a method of the lambda, and take that back there")]
    public void Who_forgets_to_let_go_is_named_when_the_screen_closes(string manner, string? wayOut)
    {
        using var screens = new TestScreens(new() { [typeof(ShopProvider)] = new() });
        using var presenter = new TillPresenter(screens.Get<ShopProvider>(), manner);
        presenter.OnScopeStart();
        screens.Open(typeof(ShopProvider));
        screens.Get<ShopProvider>().Hide();
        var expected = wayOut is null ? null : $"TillPresenter still listens to Button.Clicked after Detach, so the next click would count twice: {wayOut}";
        Assert.Equal(expected, (Record.Exception(() => screens.Frame()) as LoggedErrorException)?.Message);
    }

    private sealed class TillPresenter(ShopProvider screen, string manner) : Presenter<ShopView>(screen)
    {
        private bool HasLambda => manner == "takes back another lambda";

        protected override void Attach(ShopView view) => view.Pay.Clicked += HasLambda ? () => Pay() : Pay;

        protected override void Detach(ShopView view)
        {
            if (HasLambda)
                view.Pay.Clicked -= () => Pay();
            else if (manner == "lets go")
                view.Pay.Clicked -= Pay;
        }

        private void Pay() { }
    }
}
