/*
 * Loads and unloads scenes by address and caches each load, so that a second request joins the one
 * under way instead of starting another. The load methods all end in LoadAddressableAsync; the
 * callback forms await it in a task that nobody waits for. An entry stays until its scene is
 * unloaded, its address released or the loader disposed.
 */
using Quillon.Tasks;

namespace Korvane.Game.Infrastructure;

public sealed class SceneLoader(SceneManager scenes, FrameTasks tasks) : ISceneLoader, IDisposable
{
    private readonly Dictionary<string, SceneLoad> _cache = [];

    public Scene GetActiveScene() => scenes.Active;

    public void SetActiveScene(Scene scene) => scenes.Active = scene;

    public void Load(string name, Action? onLoaded) => LoadAddressable(name, onLoaded, progress: null);

    public Task LoadAsync(string name) => LoadAddressableAsync(name, additive: false, progress: null);

    public void LoadAddressable(string address, Action? onLoaded, Action<float>? progress)
    {
        if (IsActive(address))
            onLoaded?.Invoke();
        else
            LoadThen(address, additive: false, _ => onLoaded?.Invoke(), progress).Forget();
    }

    public async Task<Scene?> LoadAddressableAsync(string address, bool additive, Action<float>? progress)
    {
        // Null stands for "already active": there was nothing to load, so there is no scene to
        // hand over.
        if (IsActive(address))
            return null;

        // Only a missing, invalid or failed entry starts a load. Otherwise the additive flag has
        // no effect, because the cached load goes on as it was started.
        if (!_cache.TryGetValue(address, out var load) || !load.IsValid || load.Status == LoadStatus.Failed)
            _cache[address] = load = additive ? scenes.LoadAdditive(address) : scenes.Load(address);
        else if (load.Status == LoadStatus.Succeeded)
            return load.Scene;

        while (load.Status == LoadStatus.None)
        {
            progress?.Invoke(load.Progress);
            await tasks.NextFrame();
        }

        return await load;
    }

    public Task<Scene?> LoadAddressableAdditiveAsync(string address, Action<float>? progress) =>
        LoadAddressableAsync(address, additive: true, progress);

    public void LoadAddressableAdditive(string address, Action<Scene?>? onLoaded) =>
        LoadThen(address, additive: true, onLoaded, null).Forget();

    public void UnloadAddressable(string address, Scene scene, Action? onUnloaded)
    {
        // A valid load of another scene under the same address keeps its entry.
        if (_cache.TryGetValue(address, out var load) && (!load.IsValid || load.Scene == scene))
            _cache.Remove(address);
        UnloadThen(scene, onUnloaded).Forget();
    }

    public void ReleaseHandle(string address) => _cache.Remove(address);

    public void Dispose() => _cache.Clear();

    /// <summary>
    /// A part of the name is enough, in exact case: "City" also matches an active scene called
    /// "CityNight".
    /// </summary>
    private bool IsActive(string name) => scenes.Active.Name.Contains(name, StringComparison.Ordinal);

    private async Task LoadThen(string address, bool additive, Action<Scene?>? then, Action<float>? progress) =>
        then?.Invoke(await LoadAddressableAsync(address, additive, progress));

    private async Task UnloadThen(Scene scene, Action? then)
    {
        await scenes.Unload(scene);
        then?.Invoke();
    }
}
