using Autofac;
using Korvane.Game.Infrastructure.Factory;
using Quillon.Scopes;

namespace Korvane.LocalWorld.API.Connections;

/// <summary>Who may come in, and how they are sent away.</summary>
public sealed class ConnectionsFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<ConnectionKeeper>();
        builder.RegisterService<DismissalWords>();
        builder.RegisterBroker<PlayerDisconnectedMessage>();
    }
}
