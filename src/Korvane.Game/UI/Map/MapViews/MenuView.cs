using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.KeyHints;
using Korvane.Game.UI.MainMenu;
using Quillon.Interface;

namespace Korvane.Game.UI.Map.MapViews;

/// <summary>The menu in the city: ways on and out at the left, all keys at the right. The city doesn't wait meanwhile.</summary>
public sealed class MenuView : BaseView
{
    private readonly Column _screens = new();

    public MenuView()
    {
        FreesCursor = true;
        Add(Pieces.Shade(0.3f));
        Add(MenuPieces.Shade());
        Add(new Column(gap: 12)
        {
            MenuPieces.Heading("_menuCity"),
            MenuPieces.Quiet("_pauseText"),
            new Spacer(8),
            new Button("_pauseContinue", () => ContinueButtonPressed?.Invoke(), tone: Tone.Accent) { Shortcut = "escape", Height = 52 },
            new Button("_settingsTitle", () => SettingsButtonPressed?.Invoke()) { Height = 48 },
            new Button("_pauseReturn", () => ReturnButtonPressed?.Invoke()) { Height = 48 },
            MenuPieces.Link("_menuQuit", () => QuitButtonPressed?.Invoke(), icon: MaterialIconKind.Power),
        }.Sized(300).At(Place.Left(MenuPieces.Margin)));
        Add(Content = new Row(gap: 36, padding: 26, items: Align.Start) { List(KeySet.OnFoot), new Column(gap: 18) { List(KeySet.AtWheel), _screens } }
            .Painted(Surfaces.Glass).At(Place.Right(40)));
    }

    public event Action? ContinueButtonPressed;
    public event Action? SettingsButtonPressed;

    /// <summary>To the lobby.</summary>
    public event Action? ReturnButtonPressed;

    public event Action? QuitButtonPressed;

    /// <param name="hints">Of <see cref="KeySet.Screens"/> those that open something.</param>
    public void ShowScreenKeys(IReadOnlyList<KeyHint> hints)
    {
        _screens.Object.DestroyChildren();
        if (hints.Count > 0)
            _screens.Add(new KeyList("_keysAlways", hints));
    }

    private static KeyList List(KeySet keys) => new(keys.TitleKey, [.. keys.First, .. keys.Further]) { MinWidth = 200 };
}
