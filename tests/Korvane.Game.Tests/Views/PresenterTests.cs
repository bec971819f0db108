/*
 * Checks that a presenter which leaves a listener behind is named when its screen closes. Opening
 * the shop screen runs Attach, hiding it runs Detach, and the next frame throws an error that
 * names the event and what to take back. The manner text picks what TillPresenter forgets.
 */
using Korvane.Game.UI;
using Quillon.Interface;
using Quillon.Logging;

namespace Korvane.Game.Tests.Views;

public sealed class PresenterTests
{
    [Theory]
    [InlineData("lets go", null)]
    [InlineData("forgets the button", "Button.Clicked after Detach, so the next time would count twice: take back Pay there")]
    [InlineData("takes back another lambda", "Button.Clicked after Detach, so the next time would count twice: make a method of the lambda, and take that back there")]
    [InlineData("forgets the service", "Shop.Changed after Detach, so the next time would count twice: take back Repaint there")]
    public void Who_forgets_to_let_go_is_named_when_the_screen_closes(string manner, string? left)
    {
        using var screens = new TestScreens(new() { [typeof(ShopProvider)] = new() });
        using var presenter = new TillPresenter(screens.Get<ShopProvider>(), new(), manner);
        presenter.OnScopeStart();
        screens.Open(typeof(ShopProvider));
        screens.Get<ShopProvider>().Hide();
        var expected = left is null ? null : $"TillPresenter still listens to {left}";
        // No exception gives null, which is what the tidy presenter is expected to leave.
        Assert.Equal(expected, (Record.Exception(() => screens.Frame()) as LoggedErrorException)?.Message);
    }

    private sealed class Shop
    {
        public event Action? Changed;

        public void Open()
        {
            Changed?.Invoke();
            // Added during Attach as well, yet it must not be reported, because the presenter did
            // not add it.
            Changed += Restock; // for how long is the shop's own affair
        }

        private void Restock() { }
    }

    private sealed class TillPresenter(ShopProvider screen, Shop shop, string manner) : Presenter<ShopView>(screen)
    {
        private bool HasLambda => manner == "takes back another lambda";

        protected override void Attach(ShopView view)
        {
            shop.Open();
            shop.Changed += view.Repaint;
            view.Pay.Clicked += HasLambda ? () => Pay() : Pay;
        }

        protected override void Detach(ShopView view)
        {
            if (manner != "forgets the service")
                shop.Changed -= view.Repaint;
            // Two delegates of the method Pay are equal, so -= finds the one from Attach. This
            // lambda is another than the one there, so it takes nothing back.
            if (HasLambda)
                view.Pay.Clicked -= () => Pay();
            else if (manner != "forgets the button")
                view.Pay.Clicked -= Pay;
        }

        private void Pay() { }
    }
}
