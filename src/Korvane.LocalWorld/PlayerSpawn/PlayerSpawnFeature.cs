/*
 * Registers the services that collect spawn places, find room beside vehicles, and offer and carry
 * out the choice.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.PlayerSpawn;

/// <summary>Where somebody begins.</summary>
public sealed class PlayerSpawnFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<SpawnPlaces>();
        builder.RegisterService<BesideVehicles>();
        builder.RegisterService<SpawnKeeper>();
    }
}
