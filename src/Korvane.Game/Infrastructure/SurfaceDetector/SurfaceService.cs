/*
 * Chooses the SurfaceData for an impact and owns the factory that shows and sounds it. Initialize
 * starts the loading without waiting for it, while GetSurfaceData reads only the configuration and
 * does not depend on the pools.
 */
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Interfaces;
using Quillon.Physics;

namespace Korvane.Game.Infrastructure.SurfaceDetector;

/// <summary>Knows what an impact looks and sounds like, by what was struck.</summary>
public sealed class SurfaceService(GameConfig<SurfaceServiceConfig> config, IAssetProvider assets, SceneManager scenes) : IGameScopeInitializable, IDisposable
{
    private readonly SurfaceFactory _factory = new(assets);

    public ISurfaceFactory Factory => _factory;

    public void Initialize()
    {
        var holder = new GameObject("Surface Pool");
        scenes.Active.Add(holder);
        _factory.PrepareAsync(config.Value, holder).Forget();
    }

    public void Dispose() => _factory.Dispose();

    public SurfaceData GetSurfaceData(Collider struck, PhysicsMaterial material, ImpactType impact)
    {
        var surfaces = config.Value;
        if (surfaces.PlayerLayer.Has(struck.Layer))
            return surfaces.PlayerImpact;

        // The order of the list decides. With Anything ahead of Metal for the same impact, a hit
        // on metal gets the Anything entry, so particular materials belong before it.
        for (var i = 0; i < surfaces.Surfaces.Count; i++)
        {
            if (surfaces.Surfaces[i] is var surface && surface.ImpactType == impact && (surface.PhysicMaterial == material.Name || surface.PhysicMaterial == SurfaceData.Anything))
                return surface;
        }

        return surfaces.DefaultImpact;
    }
}
