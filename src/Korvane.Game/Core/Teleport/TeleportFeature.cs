using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.Core.Teleport;

/// <summary>Journeys that take no time, and other orders of the server to one player.</summary>
public sealed class TeleportFeature : Feature
{
    public override IEnumerable<PlayerPart> PlayerParts => [PlayerPart.Of<NetworkCommonProvider>(44, isPrivate: true)];

    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<TeleportService>();
        builder.RegisterService<CommonOrdersService>();
        builder.RegisterScoped<PlayerStandstill>();
        builder.RegisterScoped<RoomEntrance>();
    }
}
