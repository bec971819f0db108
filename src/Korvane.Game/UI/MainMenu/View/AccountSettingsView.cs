using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu.View;

/// <summary>Says where an account is looked after.</summary>
public sealed class AccountSettingsView : BaseView
{
    public AccountSettingsView()
    {
        FreesCursor = true;
        Add(Content = new Column(gap: 14, padding: 28)
        {
            MenuPieces.WindowTitle("_lobbyAccount", () => CloseRequested?.Invoke()),
            MenuPieces.Quiet("_accountText"),
        }.Painted(Surfaces.Glass).Sized(440).At(Place.Center()));
    }

    public event Action? CloseRequested;
}
