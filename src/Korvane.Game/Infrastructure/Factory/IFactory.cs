using Quillon.Assets;

namespace Korvane.Game.Infrastructure.Factory;

/// <summary>Makes objects that need services, and injects those that others have made.</summary>
public interface IFactory
{
    /// <summary>The new object itself, or its first component of the class.</summary>
    Task<T?> InstantiateAndInjectAsync<T>(AssetReference reference, GameObject? parent) where T : class;

    T InstantiateAndInject<T>(T component, GameObject? parent) where T : Component;
    Task<T?> InstantiateAsync<T>(AssetReference reference, GameObject? parent) where T : class;
    void ReleaseInstance(GameObject? instance);
    T Resolve<T>() where T : notnull;
    void TryResolve<T>(out T? service) where T : class;
    void InjectGameObject(GameObject tree);
    void InjectObject(object target);
}
