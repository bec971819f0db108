using Autofac;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.GroundRaycast;
using Quillon.Scopes;

namespace Korvane.Game.Infrastructure.Scope;

/// <summary>What the game's features stand on.</summary>
public sealed class GameInfrastructureRegistrar : IRegistrar
{
    public void Register(ContainerBuilder builder)
    {
        builder.RegisterService<LocalPlayerProvider.LocalPlayerProvider>();
        builder.RegisterScoped<AssetCacheService>();
        builder.RegisterScoped<GroundRaycastService>();
        builder.RegisterScoped<LocalNavMeshBuilder.LocalNavMeshBuilder>();
        builder.RegisterScoped<EmptySpaceFinder.EmptySpaceFinder>();
        builder.RegisterViews(EScope.Game);
    }

    public void RegisterMessages(ContainerBuilder builder)
    {
    }
}
