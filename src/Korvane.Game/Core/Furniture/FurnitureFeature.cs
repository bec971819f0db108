/*
 * Registers the spawner and the lying service for the game scope, and declares the network
 * provider that links that service to the server as a player part.
 */
using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.Core.Furniture;

/// <summary>Beds and benches to lie on.</summary>
public sealed class FurnitureFeature : Feature
{
    public override IEnumerable<PlayerPart> PlayerParts => [PlayerPart.Of<NetworkLyingOnFurnitureProvider>(41)];

    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<FurnitureSpawner>();
        builder.RegisterService<LyingOnFurnitureService>();
    }
}
