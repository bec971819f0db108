using Korvane.Game.UI.Design;
using Korvane.Game.UI.Effects;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.MainMenu.View.Authorization;
using Korvane.Game.UI.Tools;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu.View.Welcome;

/// <summary>The first screen of somebody new: one button into the city, and a way in for those who come back.</summary>
public sealed class WelcomeView : BaseView
{
    public WelcomeView()
    {
        FreesCursor = true;
        Add(new Canvas { new FloatingCirclesBackground { Color = Palette.Accent } }); // moves each frame, so it is a layer of its own
        Add(new SideShade());
        Add(new LanguageButton { Look = Cards.Look(isChosen: false) }.At(Place.TopRight(40, 32)));
        Add(new Column(gap: 14)
        {
            new Label("_menuCity", TextRole.Display) { Size = 76 },
            MenuPieces.Quiet("_menuMotto").Also(static motto => motto.Size = 18),
            new Spacer(22),
            MenuPieces.Next("_welcomePlay", () => NextScreenRequested?.Invoke(EAuthorizationMod.Create)),
            new Button("_welcomeLogin", () => NextScreenRequested?.Invoke(EAuthorizationMod.Login)).Sized(height: 48),
        }.Sized(MenuPieces.ColumnWidth).At(Place.Left(MenuPieces.Margin)));
        Add(MenuPieces.Link("_menuQuit", () => QuitRequested?.Invoke(), icon: MaterialIconKind.Power).At(Place.BottomLeft(MenuPieces.Margin - 14, 24)));
        Add(new VersionView { Color = Palette.Dim }.At(Place.BottomRight(40, 28)));
    }

    /// <summary>Says in which mode the next screen opens.</summary>
    public event Action<EAuthorizationMod>? NextScreenRequested;

    public event Action? QuitRequested;
}
