using Korvane.Content.CharacterCustomization;
using Korvane.Content.People;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.CharacterCustomization.CreationRoom;
using Korvane.Game.UI.MainMenu.View.Lobby;
using Quillon;

namespace Korvane.Content.Menu;

/// <summary>Calls on the menu's stage whom the player is about to be: the chosen character, or the one that is being made.</summary>
public sealed class StageDirector(MenuStage stage, CreatePlayerOutfitBehaviour preview) : Component, IUpdate
{
    private LobbyService _lobby = null!; // Construct fills these before any other call
    private CreationRoomService _room = null!;
    private bool _isStale = true; // a new look comes in many messages

    public void Construct(LobbyService lobby, CreationRoomService room)
    {
        (_lobby, _room) = (lobby, room);
        preview.Changed += Refresh;
        preview.Rotated += stage.Person.Turn;
        lobby.CharacterSelected += Refresh;
        room.Cancelled += Refresh;
    }

    public void Update(float delta)
    {
        if (!_isStale)
            return;

        _isStale = false;
        var skin = _lobby.SelectedCharacter?.Skin;
        var look = _room.IsOpen ? PreviewPerson.LookOf(preview) : skin is { Gender: not null } ? PersonLooks.Of(skin.Value) : null;
        stage.Person.Wear(look);
        stage.Mirror.Active = stage.Person.StandsStill = _room.IsOpen;
        if (!_room.IsOpen)
            stage.Shot = look is null ? MenuShot.City : MenuShot.Person;
    }

    protected override void OnDestroyed()
    {
        preview.Changed -= Refresh;
        preview.Rotated -= stage.Person.Turn;
        _lobby.CharacterSelected -= Refresh;
        _room.Cancelled -= Refresh;
    }

    private void Refresh() => _isStale = true;
}
