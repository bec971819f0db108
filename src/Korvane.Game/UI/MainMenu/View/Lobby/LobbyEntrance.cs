/*
 * Leads a character from the lobby into a server. Enter connects at once when the character has a
 * look, else it opens the creation room and keeps the character in _newcomer. The room answers
 * with one of two events: Submitted stores the look in DressAsync and then connects, Cancelled
 * returns to the lobby. Both are heard from construction until Dispose. EnterAsync is the common
 * last step of both ways, and returns to the lobby when the attempt fails.
 */
using Korvane.Game.API.Response;
using Korvane.Game.Infrastructure.DeepLink;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.CharacterCustomization.CreationRoom;
using Korvane.Game.UI.MainMenu.Hints;
using Korvane.Game.UI.MainMenu.View.Authorization;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>Takes a character into the city. Whoever has no look yet goes through the creation room first.</summary>
public sealed class LobbyEntrance : IDisposable
{
    private readonly LobbyService _lobby;
    private readonly ServerEntryService _servers;
    private readonly CharacterCreationService _creation;
    private readonly CreationRoomService _room;
    private readonly SkinCreateDraft _draft;
    private readonly MenuViewService _menu;
    private readonly DisconnectNotice _notice;
    private readonly HintService _hints;
    private readonly ILoaderViewService _loader;
    private readonly SpectateIntentHolder _intents;
    private readonly AuthorizationService _authorization;
    private PlayerResponseBase? _newcomer; // null while nobody is in the creation room
    private bool _isDisposed;

    public LobbyEntrance(
        LobbyService lobby, ServerEntryService servers, CharacterCreationService creation, CreationRoomService room,
        SkinCreateDraft draft, MenuViewService menu, DisconnectNotice notice, HintService hints, ILoaderViewService loader,
        SpectateIntentHolder intents, AuthorizationService authorization)
    {
        (_lobby, _servers, _creation, _room, _draft) = (lobby, servers, creation, room, draft);
        (_menu, _notice, _hints, _loader, _intents, _authorization) = (menu, notice, hints, loader, intents, authorization);
        room.Submitted += OnSubmitted;
        room.Cancelled += OnCancelled;
    }

    public void Dispose()
    {
        // Read by an EnterAsync that is still waiting, which then leaves the menu alone.
        _isDisposed = true;
        _room.Submitted -= OnSubmitted;
        _room.Cancelled -= OnCancelled;
    }

    public void Enter(PlayerResponseBase character)
    {
        // Going there confirms the wish to watch somebody there.
        if (_intents.TryPeek(out var intent, out _) && intent.ServerId == _lobby.SelectedServer?.Id)
            _intents.Set(intent, isConfirmed: true);
        // A missing gender is the sign that no look has been stored. CharacterCreationService
        // tests the reloaded list in the same way.
        if (character.Skin.Gender is not null)
        {
            EnterAsync(character).Forget();
            return;
        }

        _newcomer = character;
        _lobby.SelectCharacter(character); // whoever goes back before the end finds them chosen
        // The draft is begun for this character before the room opens, since SkinCreateAsync later
        // sends what the draft holds.
        _draft.Begin(character.Id);
        _room.Open();
    }

    /// <summary>A refusal leads back to the lobby, with the reason.</summary>
    private async Task EnterAsync(PlayerResponseBase character)
    {
        // Stands before the try on purpose: inside it, a second click during a connection would
        // run the finally block and bring up the lobby in the middle of the first attempt.
        if (_servers.IsConnecting)
            return;

        // Stays false after a missing address, a refusal and an exception alike, so the finally
        // block covers all three.
        var isIn = false;
        try
        {
            if (_lobby.SelectedServer is { Ip.Length: > 0 } server)
                isIn = await _servers.EnterAsync(server, character);
            else
                _hints.CreateHintLocalizedPopup(ENotificationType.Error, "_lobbyNoWorld");
        }
        finally
        {
            if (!isIn && !_isDisposed)
            {
                _menu.ChangeView(EMenuViewState.Lobby);
                _notice.Show();
            }
        }
    }

    private void OnSubmitted()
    {
        // DressAsync gets the character as an argument, so the field can be cleared while it is
        // still running. A second Submitted then finds null and sends nothing.
        if (_newcomer is { } newcomer)
            DressAsync(newcomer).Forget();
        _newcomer = null;
    }

    private void OnCancelled()
    {
        _newcomer = null;
        _menu.ChangeView(EMenuViewState.Lobby);
    }

    private async Task DressAsync(PlayerResponseBase newcomer)
    {
        _loader.Show();
        var refusal = await _creation.SkinCreateAsync(newcomer);
        // Entering goes on with the reloaded character, so the server entry gets one that has its
        // look.
        if (refusal is null)
            newcomer = await _creation.ActualizePlayerAsync(newcomer);
        // The loader covers only the storing and reloading of the look, and is gone before the
        // connection or an error message follows.
        _loader.Hide();
        if (refusal is null)
        {
            await EnterAsync(newcomer);
            return;
        }

        if (!_authorization.IsLoggedIn)
            return; // the login has expired, and its own screen has come

        _menu.ChangeView(EMenuViewState.Lobby);
        _hints.CreateHintLocalizedPopup(ENotificationType.Error, refusal);
    }
}
