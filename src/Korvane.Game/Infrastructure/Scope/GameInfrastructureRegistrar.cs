/*
 * Registers the city's groundwork that features build on: the local player, camera and its
 * effects, asset cache, ground and navigation helpers, and the streaming and division of the
 * world. GameScope hands it to BaseScope, which calls Register and then RegisterMessages on the
 * same builder.
 */
using Autofac;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.Camera.PostFX.ExposureEffect;
using Korvane.Game.Infrastructure.Camera.PostFX.Volume;
using Korvane.Game.Infrastructure.GroundRaycast;
using Korvane.Game.Infrastructure.Interiors;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.WorldDistricts;
using Korvane.Game.Infrastructure.WorldGrid;
using Korvane.Game.Infrastructure.WorldStreaming;
using Quillon.Scopes;

namespace Korvane.Game.Infrastructure.Scope;

/// <summary>What the game's features stand on.</summary>
public sealed class GameInfrastructureRegistrar : IRegistrar
{
    public void Register(ContainerBuilder builder)
    {
        // The namespace has the same name as the class and would be found first, so the type must
        // be written with both; the same goes for LocalNavMeshBuilder and EmptySpaceFinder below.
        builder.RegisterService<LocalPlayerProvider.LocalPlayerProvider>();
        // One open registration covers every Own<T>, with one instance for each T in a lifetime
        // scope.
        builder.RegisterOpenClass(typeof(Own<>)).InstancePerLifetimeScope();
        builder.RegisterScoped<AssetCacheService>();
        builder.RegisterScoped<CameraPreferences>();
        builder.RegisterService<CameraService>();
        builder.RegisterScoped<CameraAngleSelector>();
        builder.RegisterService<VolumeService>();
        builder.RegisterService<ExposureEffectController>();
        builder.RegisterScoped<GroundRaycastService>();
        builder.RegisterScoped<LocalNavMeshBuilder.LocalNavMeshBuilder>();
        builder.RegisterScoped<EmptySpaceFinder.EmptySpaceFinder>();
        builder.RegisterScoped<MapGridTrackService>();
        builder.RegisterService<StreamingAssetManagerService>();
        builder.RegisterService<InteriorService>();
        builder.RegisterService<WorldGridService>();
        builder.RegisterService<CullingGridService>();
        builder.RegisterService<WorldDistrictsService>();
        builder.RegisterViews(EScope.Game);
    }

    public void RegisterMessages(ContainerBuilder builder)
    {
        builder.RegisterBroker<VolumeServiceMessage>();
        builder.RegisterBroker<ExposureEffectMessage>();
    }
}
