using Autofac;
using Quillon.Scopes;

namespace Korvane.Game.Infrastructure.ConfigService;

/// <summary>
/// Tuning of the city. A service asks for it in its constructor and reads <see cref="Value"/> whenever it needs a number: the
/// defaults of the class until the city's configuration has arrived.
/// </summary>
public sealed class GameConfig<T> where T : class, new()
{
    public GameConfig(IConfigService configs) => configs.GetOnGameScopeLoaded<T>(config => Value = config);

    public T Value { get; private set; } = new();
}

/// <summary>The same for the menu.</summary>
public sealed class MenuConfig<T> where T : class, new()
{
    public MenuConfig(IConfigService configs) => configs.GetOnMenuScopeLoaded<T>(config => Value = config);

    public T Value { get; private set; } = new();
}

/// <summary>The same for what lives as long as the program.</summary>
public sealed class ProjectConfig<T> where T : class, new()
{
    public ProjectConfig(IConfigService configs) => configs.GetOnProjectScopeLoaded<T>(config => Value = config);

    public T Value { get; private set; } = new();
}

public static class ScopeConfigs
{
    /// <summary>Lets services ask for tuning in their constructors.</summary>
    public static void RegisterConfigs(this ContainerBuilder builder)
    {
        foreach (var type in (Type[])[typeof(GameConfig<>), typeof(MenuConfig<>), typeof(ProjectConfig<>)])
            builder.RegisterOpenClass(type).InstancePerLifetimeScope();
    }
}
