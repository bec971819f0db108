using Korvane.Game.Infrastructure.Factory;

namespace Korvane.Game.Core.Player;

/// <summary>The services that a player's components use on a server.</summary>
public sealed class ServerContainer(IFactory factory)
{
    public T Resolve<T>() where T : notnull => factory.Resolve<T>();
}
