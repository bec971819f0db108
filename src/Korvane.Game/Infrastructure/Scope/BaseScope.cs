using Autofac;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Interfaces;

namespace Korvane.Game.Infrastructure.Scope;

/// <summary>Says which services live together: those of the whole run, of the menu, or of the game.</summary>
public abstract class BaseScope
{
    public Quillon.Scopes.Scope Build(Host host, Quillon.Scopes.Scope? parent = null) =>
        host.Scopes.Build(GetType().Name, Register, parent);

    protected abstract void Register(ContainerBuilder builder);

    protected static void Register(IRegistrar registrar, ContainerBuilder builder)
    {
        registrar.Register(builder);
        registrar.RegisterMessages(builder);
    }

    protected static void Register<TConfig>(IRegistrar<TConfig> registrar, TConfig config, ContainerBuilder builder)
    {
        registrar.Register(builder, config);
        registrar.RegisterMessages(builder);
    }

    /// <summary>Takes over all services of another scope.</summary>
    protected static void Register(BaseScope other, ContainerBuilder builder) => other.Register(builder);

    /// <summary>Has the scope's services initialized, in the order of their start, as soon as their configuration is there.</summary>
    protected static void RegisterScopeInitializables<T>(ContainerBuilder builder, EScope scope)
        where T : ICustomInitializable =>
        builder.RegisterBuildCallback(services => services.Resolve<IConfigService>()
            .SetScopeInitializables(scope, [.. services.Resolve<Quillon.Scopes.Scope>().EntryPoints.OfType<T>()]));
}
