namespace Korvane.Game.Infrastructure;

/// <summary>Changes scenes. Nothing is loaded when the active scene's name contains the wanted one.</summary>
public interface ISceneLoader
{
    Scene GetActiveScene();
    void SetActiveScene(Scene scene);

    /// <summary>Replaces all scenes by one that needs no content.</summary>
    void Load(string name, Action? onLoaded = null);

    Task LoadAsync(string name);

    /// <summary>Replaces all scenes. A failed load is logged and calls nobody back.</summary>
    void LoadAddressable(string address, Action? onLoaded = null, Action<float>? progress = null);

    /// <summary>Null when the scene is already the active one.</summary>
    Task<Scene?> LoadAddressableAsync(string address, bool additive = false, Action<float>? progress = null);

    Task<Scene?> LoadAddressableAdditiveAsync(string address, Action<float>? progress = null);
    void LoadAddressableAdditive(string address, Action<Scene?>? onLoaded);
    void UnloadAddressable(string address, Scene scene, Action? onUnloaded = null);

    /// <summary>The next load of the address starts afresh.</summary>
    void ReleaseHandle(string address);
}
