using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.MainMenu.View.Authorization;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu.View.Welcome;

/// <summary>The first screen of somebody new: one button into the city, and a way in for those who come back.</summary>
public sealed class WelcomeView : BaseView
{
    public WelcomeView()
    {
        FreesCursor = true;
        Add(MenuPieces.Shade());
        Add(new LanguageButton { Look = Cards.Look(isChosen: false) }.At(Place.TopRight(40, 32)));
        Add(new Column(gap: 20)
        {
            new Label("_menuCity", TextRole.Display) { Size = 76 },
            MenuPieces.Quiet("_menuMotto").Also(static motto => motto.Size = 18),
            new Spacer(14),
            MenuPieces.Next("_welcomePlay", () => NextScreenRequested?.Invoke(EAuthorizationMod.Create)),
            MenuPieces.Link("_welcomeLogin", () => NextScreenRequested?.Invoke(EAuthorizationMod.Login)),
        }.Sized(MenuPieces.ColumnWidth).At(Place.Left(MenuPieces.Margin)));
    }

    /// <summary>Says in which mode the next screen opens.</summary>
    public event Action<EAuthorizationMod>? NextScreenRequested;
}
