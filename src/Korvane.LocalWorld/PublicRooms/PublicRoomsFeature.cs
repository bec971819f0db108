/*
 * Registers the one InteriorTemplates that all share, and the two services built on it: RoomLife
 * for the people, DoorKeeper for the doors.
 */
using Autofac;
using Korvane.Content.Interiors;
using Quillon.Scopes;

namespace Korvane.LocalWorld.PublicRooms;

/// <summary>Rooms behind doors, and the life in them.</summary>
public sealed class PublicRoomsFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterInstance(new InteriorTemplates());
        builder.RegisterService<RoomLife>();
        builder.RegisterService<DoorKeeper>();
    }
}
