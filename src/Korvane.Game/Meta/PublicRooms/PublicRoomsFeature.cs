using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.Meta.PublicRooms;

/// <summary>Shops and other rooms that everybody may enter.</summary>
public sealed class PublicRoomsFeature : Feature
{
    public override void RegisterGame(ContainerBuilder builder) => builder.RegisterService<PublicRoomService>();
}
