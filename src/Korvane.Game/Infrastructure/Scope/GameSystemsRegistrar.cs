using Autofac;

namespace Korvane.Game.Infrastructure.Scope;

/// <summary>Everything that the features bring to the city. Each names its own.</summary>
public sealed class GameSystemsRegistrar : IRegistrar
{
    public void Register(ContainerBuilder builder)
    {
        foreach (var feature in Features.All)
            feature.RegisterGame(builder);
    }

    public void RegisterMessages(ContainerBuilder builder)
    {
    }
}
