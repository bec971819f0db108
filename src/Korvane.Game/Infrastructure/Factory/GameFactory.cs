/*
 * Creates game objects and fills them with the services of one scope. Asset references go through
 * the asset provider, while an existing component has its whole object copied here. The injecting
 * variants hand InjectGameObject to the call that places the object, so callers need no second
 * step. Resolve and the Inject methods go straight to the scope.
 */
using Korvane.Game.Infrastructure.AssetManagement;
using Quillon.Assets;

namespace Korvane.Game.Infrastructure.Factory;

/// <summary>Works with the services of the scope that resolved it: each scope has a factory of its own.</summary>
public sealed class GameFactory(Quillon.Scopes.Scope scope, IAssetProvider assets) : IFactory
{
    public async Task<T?> InstantiateAndInjectAsync<T>(AssetReference reference, GameObject? parent) where T : class =>
        As<T>(await assets.InstantiateAsync(reference, parent, InjectGameObject));

    public T InstantiateAndInject<T>(T component, GameObject? parent) where T : Component
    {
        var copy = component.Object.Copy();
        if (parent is not null)
            parent.Add(copy, InjectGameObject);
        else
            Host.Current.Scenes.Active.Add(copy, InjectGameObject);
        return copy.Get<T>();
    }

    public async Task<T?> InstantiateAsync<T>(AssetReference reference, GameObject? parent) where T : class =>
        As<T>(await assets.InstantiateAsync(reference, parent));

    public void ReleaseInstance(GameObject? instance) => assets.ReleaseInstance(instance);

    public T Resolve<T>() where T : notnull => scope.Resolve<T>();

    public void TryResolve<T>(out T? service) where T : class =>
        service = scope.TryResolve<T>(out var found) ? found : null;

    public void InjectGameObject(GameObject tree) => scope.Inject(tree);

    public void InjectObject(object target) => scope.Inject(target);

    /// <summary>
    /// The cast succeeds when T is GameObject itself; for a component class it gives null and the
    /// tree is searched.
    /// </summary>
    private static T? As<T>(GameObject tree) where T : class => tree as T ?? tree.Find<T>();
}
