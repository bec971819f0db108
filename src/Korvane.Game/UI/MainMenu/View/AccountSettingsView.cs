/*
 * Builds a window of width 440 with one text; its close callback only raises CloseRequested, so
 * closing is up to whoever listens.
 */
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
        Add(Content = new Window("_lobbyAccount", () => CloseRequested?.Invoke())
        {
            MenuPieces.Quiet("_accountText"),
        }.Sized(440));
    }

    public event Action? CloseRequested;
}
