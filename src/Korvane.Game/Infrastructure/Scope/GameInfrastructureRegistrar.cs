using Autofac;
using Quillon.Scopes;

namespace Korvane.Game.Infrastructure.Scope;

/// <summary>What the game's features stand on.</summary>
public sealed class GameInfrastructureRegistrar : IRegistrar
{
    public void Register(ContainerBuilder builder)
    {
        builder.RegisterService<LocalPlayerProvider.LocalPlayerProvider>();
    }

    public void RegisterMessages(ContainerBuilder builder)
    {
    }
}
