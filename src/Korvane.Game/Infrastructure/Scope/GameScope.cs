/*
 * Composes the city's container from its entry point, the groundwork, the features' services and
 * the shared views. Once it is built, its IGameScopeInitializable entry points go to the config
 * service.
 */
using Autofac;
using Korvane.Game.Infrastructure.Interfaces;
using Quillon.Scopes;

namespace Korvane.Game.Infrastructure.Scope;

/// <summary>Lives as long as the player is in the city.</summary>
public sealed class GameScope : BaseScope
{
    protected override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<GameScopeEntryPoint>();
        Register(new GameInfrastructureRegistrar(), builder);
        Register(new GameSystemsRegistrar(), builder);
        Register(new GameViewRegistrar(), builder);
        RegisterScopeInitializables<IGameScopeInitializable>(builder, EScope.Game);
    }
}
