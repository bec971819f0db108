using Korvane.Content.People;
using Korvane.Game.API.Request.Data;
using Korvane.Game.API.Response;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.CharacterCustomization.CreationRoom;
using Korvane.Game.UI.MainMenu.View.Lobby;
using Quillon;
using Quillon.Messaging;

namespace Korvane.Content.Menu;

/// <summary>Calls on the menu's stage whom the player is about to be: the chosen character, or the one that is being made.</summary>
public sealed class StageDirector(MenuStage stage) : Component, IUpdate
{
    private LobbyService _lobby = null!; // Construct fills these before any other call
    private CreationRoomService _room = null!;
    private SkinCreateDraft _draft = null!;
    private IDisposable[] _subscriptions = [];
    private bool _isStale = true; // a new look comes in many messages

    public void Construct(
        LobbyService lobby, CreationRoomService room, SkinCreateDraft draft,
        ISubscriber<RotateCharacterMessage> rotations, ISubscriber<CategoryShopMessage> categories)
    {
        (_lobby, _room, _draft) = (lobby, room, draft);
        _subscriptions =
        [
            rotations.Subscribe(message => stage.Person.Turn(message.Delta.X)),
            categories.Subscribe(message => stage.Shot = message.Geometry is EGeometry.Head or EGeometry.Hair ? MenuShot.Face : MenuShot.Person),
        ];
        lobby.CharacterSelected += Refresh;
        draft.Changed += Refresh;
        room.Cancelled += Refresh;
    }

    public void Update(float delta)
    {
        if (!_isStale)
            return;

        _isStale = false;
        var skin = _room.IsOpen ? _draft.Data.ToPlayerSkin() : _lobby.SelectedCharacter?.Skin;
        var isSeen = skin is { Gender: not null };
        stage.Person.Wear(isSeen ? PersonLooks.Of(skin!.Value) : null);
        if (!_room.IsOpen)
            stage.Shot = isSeen ? MenuShot.Person : MenuShot.City;
    }

    protected override void OnDestroyed()
    {
        foreach (var subscription in _subscriptions)
            subscription.Dispose();
        _lobby.CharacterSelected -= Refresh;
        _draft.Changed -= Refresh;
        _room.Cancelled -= Refresh;
    }

    private void Refresh() => _isStale = true;
}
