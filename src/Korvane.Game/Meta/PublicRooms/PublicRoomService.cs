/*
 * Registers itself for the Waiting dimension when the scope starts, and from then on brings
 * players to the EnterPoint of the PublicRoom they enter.
 */
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Dimension;
using Korvane.Game.Infrastructure.Interiors;
using Quillon.Scopes;

namespace Korvane.Game.Meta.PublicRooms;

/// <summary>The rooms behind the doors of shops and offices.</summary>
public sealed class PublicRoomService(InteriorService interiors, RoomEntrance entrance) : IInteriorHandler, IScopeStart
{
    public bool KeepLoadedOnExit => false;

    public void OnScopeStart() => interiors.RegisterHandler(EDimensionType.Waiting, this);

    /// <summary>
    /// Not awaited: this returns while the entering may still be under way.
    /// </summary>
    public void InteriorEnter(InteriorData data) =>
        entrance.EnterAsync<PublicRoom>(data, static room => room.EnterPoint).Forget();

    public void InteriorExit()
    {
    }
}
