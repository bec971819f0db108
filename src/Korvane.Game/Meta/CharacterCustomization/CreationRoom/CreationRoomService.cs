using Korvane.Game.Infrastructure.ConfigService;
using Quillon.Maths;
using Quillon.Messaging;

namespace Korvane.Game.Meta.CharacterCustomization.CreationRoom;

/// <summary>
/// The room in which a new character gets a look. It stores nothing: each choice goes out as a message, and the last ones
/// before <see cref="Submitted"/> are the look.
/// </summary>
public sealed class CreationRoomService
{
    private readonly CreationRoomMessages _messages;
    private readonly RandomSource _random;

    public CreationRoomService(CreationRoomMessages messages, RandomSource random, IConfigService configs)
    {
        (_messages, _random) = (messages, random);
        configs.GetOnMenuScopeLoaded<CreationRoomServiceConfig>(config => Config = config);
    }

    public event Action? Opened;

    /// <summary>The player is happy with the look, and the room is closed.</summary>
    public event Action? Submitted;

    /// <summary>The player has left without a look.</summary>
    public event Action? Cancelled;

    public CreationRoomServiceConfig Config { get; private set; } = new();
    public bool IsOpen { get; private set; }
    public LookChoice Look { get; private set; }

    public void Open()
    {
        if (IsOpen)
            return;

        IsOpen = true;
        Change(LookChoice.Invent(Config, _random));
        Regard(EGeometry.None);
        Opened?.Invoke();
    }

    public void Change(LookChoice look)
    {
        Look = look.Fit(Config.Wardrobe[look.Gender]);
        _messages.Publish(Look, Config);
    }

    /// <summary>The player looks at the face, or at all of the person.</summary>
    public void Regard(EGeometry part) => _messages.Publish(new CategoryShopMessage(part));

    public void Rotate(Vector2 delta) => _messages.Publish(new RotateCharacterMessage(delta));

    public void Submit()
    {
        IsOpen = false;
        Submitted?.Invoke();
    }

    public void Cancel()
    {
        IsOpen = false;
        Cancelled?.Invoke();
    }
}
