/*
 * Keeps one CircularVFXPool for each pair of material and impact name. PrepareAsync loads the
 * templates one after another and adds each pool as it is ready, so SpawnVFX begins to work
 * surface by surface. SpawnSFX needs no pool and can sound before that. The pools create their
 * effects under the holder, which Dispose destroys.
 */
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.Audio;
using Quillon.Audio;

namespace Korvane.Game.Infrastructure.SurfaceDetector;

/// <summary>Puts marks where something has struck, and lets it be heard.</summary>
public interface ISurfaceFactory
{
    /// <param name="parent">What was struck: it takes the mark along.</param>
    /// <returns>Null while the effects are still loading.</returns>
    GameObject? SpawnVFX(SurfaceData surface, Vector3 position, Quaternion rotation, GameObject? parent);

    void SpawnSFX(SurfaceData surface, Vector3 position);
}

/// <inheritdoc cref="ISurfaceFactory"/>
internal sealed class SurfaceFactory(IAssetProvider assets) : ISurfaceFactory, IDisposable
{
    private readonly Dictionary<(string Material, string Impact), CircularVFXPool> _pools = [];
    private GameObject? _holder; // null until the city's configuration has arrived

    public GameObject? SpawnVFX(SurfaceData surface, Vector3 position, Quaternion rotation, GameObject? parent)
    {
        // A surface without a valid prefab, or whose template failed to load, has no pool either
        // and stays at null.
        if (!_pools.TryGetValue(KeyOf(surface), out var pool))
            return null;

        // The mark still belongs to the pool, which takes it back when its time is over or moves
        // it elsewhere when all are in use. Callers should not keep it.
        var mark = pool.Get();
        mark.Transform.SetPose(position, rotation);
        if (parent is not null)
            mark.SetParent(parent);
        return mark;
    }

    public void SpawnSFX(SurfaceData surface, Vector3 position)
    {
        if (surface.Effect.Sound.Length > 0)
            Host.Current.Audio?.PlayInstanceOnce(surface.Effect.Sound, position, new ParameterValue("SurfaceType", (float)surface.Effect.SoundParameter));
    }

    /// <summary>One effect that fails to load leaves only its own surface without marks.</summary>
    public async Task PrepareAsync(SurfaceServiceConfig config, GameObject holder)
    {
        // Set before the first await, so that Dispose can destroy the holder while templates are
        // still loading. The check after each load then ends the preparation.
        _holder = holder;
        foreach (var surface in (IEnumerable<SurfaceData>)[config.DefaultImpact, config.PlayerImpact, .. config.Surfaces])
        {
            // The first pool of a key stays, with the default and player impacts ahead of the
            // list. Without this check a repeated key would make Add throw.
            if (!surface.Effect.PrefabRef.IsValid || _pools.ContainsKey(KeyOf(surface)))
                continue;

            try
            {
                var template = await assets.Load<Template>(surface.Effect.PrefabRef);
                if (holder.IsDestroyed)
                    return;
                if (template is not null)
                    _pools.Add(KeyOf(surface), new CircularVFXPool(template, holder, config.DefaultPoolCapacity));
            }
            catch (Exception e) when (e is not OperationCanceledException)
            {
                Log.Error($"Impacts on {surface.PhysicMaterial} leave no marks", e);
            }
        }
    }

    public void Dispose()
    {
        if (_holder is { IsDestroyed: false })
            _holder.Destroy();
    }

    private static (string, string) KeyOf(SurfaceData surface) => (surface.PhysicMaterial, surface.ImpactType.Name);
}
