/*
 * Registers PlayerSpawnService with the builder for the game, from which the container can then
 * supply it.
 */
using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.Core.PlayerSpawn;

/// <summary>Where somebody begins in the city.</summary>
public sealed class SpawnFeature : Feature
{
    public override void RegisterGame(ContainerBuilder builder) => builder.RegisterService<PlayerSpawnService>();
}
