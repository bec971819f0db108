namespace Korvane.Game.Infrastructure.Extensions;

public static class SceneExtensions
{
    /// <summary>The first active component of a class in the scene; one must be there.</summary>
    public static T GetRootComponent<T>(this Scene scene) where T : class =>
        scene.Roots.Select(static root => root.FindInChildren<T>()).FirstOrDefault(static found => found is not null)
        ?? throw new InvalidOperationException($"Scene {scene.Name} has no {typeof(T).Name}");
}

public static class GameObjectsExtensions
{
    public static T GetOrAdd<T>(this GameObject target) where T : Component, new() => target.Find<T>() ?? target.Add<T>();

    public static bool CompareLayerMaskByBit(this LayerMask mask, int layer) => mask.Has(layer);
}
