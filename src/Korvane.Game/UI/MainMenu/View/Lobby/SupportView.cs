/*
 * Shows a window in which the player picks a character and asks for support. The owner fills the
 * selector with servers and characters and listens to both events; the view itself neither sends
 * anything nor closes itself.
 */
using Korvane.Game.API.Response;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>Asks which character needs help.</summary>
public sealed class SupportView : BaseView
{
    private readonly CharacterDropdownSelector _selector = new();

    public SupportView()
    {
        FreesCursor = true;
        // The lambda looks up the subscribers when the window is closed; at construction there are
        // none yet.
        Add(Content = new Window("_lobbySupport", () => CloseRequested?.Invoke())
        {
            MenuPieces.Quiet("_supportText"),
            _selector,
            MenuPieces.Next("_supportSend", Send),
        }.Sized(520));
    }

    public event Action? CloseRequested;

    /// <summary>With the character's id, a subject and a message; this form leaves both texts empty.</summary>
    public event Action<uint, string, string>? SendRequested;

    public void InitializeCharacters(IReadOnlyList<PlayerResponseBase> characters) => _selector.InitializeCharacters(characters);

    public void InitializeServers(IReadOnlyList<ServerData> servers) => _selector.InitializeServers(servers);

    private void Send()
    {
        // Without a chosen character the button does nothing, so subscribers get the id of a
        // character that was really selected.
        if (_selector.SelectedCharacter is { } character)
            SendRequested?.Invoke(character.Id, "", "");
    }
}
