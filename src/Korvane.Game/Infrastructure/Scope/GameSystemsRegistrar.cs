using Autofac;
using Korvane.Game.Core.Player;
using Quillon.Scopes;

namespace Korvane.Game.Infrastructure.Scope;

/// <summary>The services of the game's features.</summary>
public sealed class GameSystemsRegistrar : IRegistrar
{
    public void Register(ContainerBuilder builder)
    {
    }

    public void RegisterMessages(ContainerBuilder builder)
    {
        builder.RegisterBroker<LocalPlayerSpawnedMessage>();
    }
}
