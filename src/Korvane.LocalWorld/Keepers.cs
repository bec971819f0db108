using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld;

/// <summary>Who answers the game, in order of their start. Each feature adds its own.</summary>
public static class Keepers
{
    public static void Register(ContainerBuilder builder)
    {
    }
}
