/*
 * Spawns templates through the asset system for code that expects a factory, leaving out all
 * injection.
 */
using Korvane.Game.Infrastructure.Factory;
using Quillon;
using Quillon.Assets;

namespace Korvane.Scenarios;

/// <summary>Makes things from templates, without services.</summary>
internal sealed class SpawningFactory(AssetSystem assets) : IFactory
{
    public async Task<T?> InstantiateAndInjectAsync<T>(AssetReference reference, GameObject? parent) where T : class
    {
        // T may be the spawned root itself or something within its tree; the root is tried first,
        // and null comes back when neither fits.
        var tree = await assets.Spawn(reference, parent);
        return tree as T ?? tree.Find<T>();
    }

    public Task<T?> InstantiateAsync<T>(AssetReference reference, GameObject? parent) where T : class =>
        InstantiateAndInjectAsync<T>(reference, parent);

    public void ReleaseInstance(GameObject? instance) => instance?.Destroy();
    /// <summary>
    /// Whatever would need services throws, so a scenario that comes to depend on them fails at
    /// once instead of going on with missing parts.
    /// </summary>
    public T InstantiateAndInject<T>(T component, GameObject? parent) where T : Component => throw new NotSupportedException();
    public T Resolve<T>() where T : notnull => throw new NotSupportedException();
    public void TryResolve<T>(out T? service) where T : class => throw new NotSupportedException();
    public void InjectGameObject(GameObject tree) => throw new NotSupportedException();
    public void InjectObject(object target) => throw new NotSupportedException();
}
