namespace Korvane.Game.Meta.PublicRooms;

/// <summary>On the root of a room that anybody may enter.</summary>
public sealed class PublicRoom : Component
{
    /// <summary>Where somebody stands who has come in.</summary>
    public required Transform EnterPoint { get; init; }
}
