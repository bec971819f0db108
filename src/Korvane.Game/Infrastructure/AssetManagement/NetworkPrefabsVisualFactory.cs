using Korvane.Game.Infrastructure.Factory;
using Quillon.Assets;

namespace Korvane.Game.Infrastructure.AssetManagement;

/// <summary>
/// Networked objects arrive without a look; this hangs it below them. What is still loading when its parent goes is
/// given back at once.
/// </summary>
public sealed class NetworkPrefabsVisualFactory(IFactory factory)
{
    public void CreateVisualGameObject(AssetReference reference, GameObject parent, Action<GameObject>? created = null) =>
        CreateVisual(reference, parent, created);

    public Task<GameObject?> CreateVisualGameObjectAsync(AssetReference reference, GameObject parent, CancellationToken token) =>
        CreateVisualAsync<GameObject>(reference, parent, token);

    /// <summary>T is a component at the root of the look, or the object itself.</summary>
    public void CreateVisual<T>(AssetReference reference, GameObject parent, Action<T>? created = null) where T : class =>
        Host.Current.Tasks.Detach(CreateAndTellAsync(reference, parent, created));

    public async Task<T?> CreateVisualAsync<T>(AssetReference reference, GameObject parent, CancellationToken token) where T : class
    {
        var visual = await factory.InstantiateAndInjectAsync<GameObject>(reference, parent);
        if (!token.IsCancellationRequested)
            return visual as T ?? visual?.Find<T>();

        factory.ReleaseInstance(visual);
        return null;
    }

    public void ReleaseInstance(GameObject? instance) => factory.ReleaseInstance(instance);

    private async Task CreateAndTellAsync<T>(AssetReference reference, GameObject parent, Action<T>? created) where T : class
    {
        if (await CreateVisualAsync<T>(reference, parent, parent.LifeToken) is { } visual)
            created?.Invoke(visual);
    }
}
