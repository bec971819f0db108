/*
 * Registers the keeper of the minigames with the container as a service.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Minigames;

/// <summary>Small games of skill.</summary>
public sealed class MinigamesFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder) => builder.RegisterService<MinigameKeeper>();
}
