/*
 * Hands out assets, spawned objects and audio banks, and makes loads wait at a gate that
 * MarkAddressableReady opens. InitializeAddressablesAsync prepares the source and the catalogue
 * but leaves the gate shut. Load shares one cached handle per reference, while LoadWithHandle goes
 * past that cache and leaves the release to its caller. CleanUp, which the quit message also
 * triggers, shuts the gate again and releases the cached handles.
 */
using Korvane.Game.Infrastructure.GameStateService;
using Quillon.Assets;
using Quillon.Messaging;
using Quillon.Tasks;

namespace Korvane.Game.Infrastructure.AssetManagement;

public sealed class AssetProvider : IAssetProvider
{
    private const double CacheCleanTimeoutSeconds = 20;
    private const string LogPrefix = "[AssetProvider]";

    private readonly AssetSystem _assets;
    private readonly FrameTasks _tasks;
    private readonly ICdnRouter _cdnRouter;
    private readonly AudioBanks _banks;
    /// <summary>
    /// Handles are stored as object, so callers that ask for different classes share one entry.
    /// </summary>
    private readonly Dictionary<AssetReference, AssetHandle<object>> _cache = [];
    private readonly IDisposable _quitting;

    public AssetProvider(
        AssetSystem assets, FrameTasks tasks, ICdnRouter cdnRouter, AudioBanks banks, ISubscriber<ApplicationQuitMessage> quitting)
    {
        (_assets, _tasks, _cdnRouter, _banks) = (assets, tasks, cdnRouter, banks);
        _quitting = quitting.Subscribe(_ =>
        {
            CleanUp();
            _quitting!.Dispose();
        });
    }

    public bool IsAddressableLoaded { get; private set; }

    public void MarkAddressableReady() => IsAddressableLoaded = true;

    public async Task InitializeAddressablesAsync(CancellationToken token)
    {
        // The router sets the source and the address rewriting on the asset system, so it has to
        // run before the catalogue is fetched.
        await _cdnRouter.ResolveAsync(token);
        _assets.UseSavedCatalogue();
        // The saved catalogue is taken up first so that a failed update has something to fall back
        // on; without any catalogue, or after cancellation, the exception reaches the caller.
        try
        {
            await _assets.UpdateCatalogue(token);
        }
        catch (Exception e) when (_assets.Catalogue is not null && !token.IsCancellationRequested)
        {
            Log.Warning("The content source is out of reach, the content of the last start is used", e);
        }
    }

    public async Task WaitLoadingAsync(CancellationToken token)
    {
        if (!IsAddressableLoaded)
            await _tasks.Until(() => IsAddressableLoaded, token: token);
    }

    public async Task<bool> RefreshCatalogsAsync(CancellationToken token)
    {
        // The filter looks at the token, so a timeout that surfaces as a cancellation still gives
        // false.
        try
        {
            return await _assets.UpdateCatalogue(token);
        }
        catch (Exception e) when (!token.IsCancellationRequested)
        {
            Log.Warning("No newer catalogue could be fetched", e);
            return false;
        }
    }

    public async Task CleanBundleCacheAsync(CancellationToken token)
    {
        // False means the 20 seconds ran out while the clean-up goes on. CleanAsync logs file
        // errors itself, so those count as a normal finish here.
        if (await CleanAsync(token).Within(CacheCleanTimeoutSeconds, token))
            return;

        Log.Warning($"{LogPrefix} Bundle cache clean up is taking longer than {CacheCleanTimeoutSeconds}s, " +
            "leaving it to finish in the background.");
    }

    public async Task<AssetHandle<T>> LoadWithHandle<T>(AssetReference reference) where T : class
    {
        // Only the gate is awaited, so the handle can come back while its asset is still loading.
        await WaitLoadingAsync(default);
        return _assets.Load<T>(reference);
    }

    public void ReleaseHandle<T>(AssetHandle<T>? handle) where T : class => handle?.Release();

    public async Task<T?> Load<T>(AssetReference reference) where T : class
    {
        await WaitLoadingAsync(default);
        // A failed handle would otherwise keep being served from the cache; dropping it makes this
        // call try again.
        if (_cache.TryGetValue(reference, out var handle) && handle.Status == LoadStatus.Failed)
            ReleaseCachedHandle(reference);
        // No await lies between lookup and insert, so a second call on the same thread finds this
        // handle instead of starting another load.
        if (!_cache.TryGetValue(reference, out handle))
            _cache[reference] = handle = _assets.Load<object>(reference);
        return await handle as T;
    }

    public async Task<IReadOnlyList<T>> LoadConfigs<T>(string label) where T : class
    {
        await WaitLoadingAsync(default);
        return await _assets.LoadAll<T>(label);
    }

    public async Task LoadAudioBanksAsync(AssetReference[] banks, CancellationToken token)
    {
        await WaitLoadingAsync(token);
        foreach (var bank in banks)
            _banks.Load(bank);
        // Waits for every bank in progress, also those that other callers started.
        await WaitAudioLoadingAsync(token);
    }

    public async Task LoadAudioBanksAsync(string[] banks, CancellationToken token)
    {
        await WaitLoadingAsync(token);
        await LoadAudioBanksAsync(Array.ConvertAll(banks, _assets.Find), token);
    }

    public async Task WaitAudioLoadingAsync(CancellationToken token) =>
        await _tasks.Until(() => !_banks.IsLoading, token: token);

    public void UnloadAudioBanks(AssetReference[] banks)
    {
        foreach (var bank in banks)
            _banks.Unload(bank);
    }

    public void UnloadAudioBanks(string[] banks) => UnloadAudioBanks(Array.ConvertAll(banks, _assets.Find));

    public async Task<GameObject> InstantiateAsync(
        AssetReference reference, GameObject? parent, Action<GameObject>? prepare)
    {
        await WaitLoadingAsync(default);
        // The parent may be destroyed during the wait, so it is checked only now; the object is
        // then spawned without a parent.
        return await _assets.Spawn(reference, parent is { IsDestroyed: true } ? null : parent, prepare);
    }

    public void ReleaseInstance(GameObject? instance)
    {
        if (instance is { IsDestroyed: false })
            instance.Destroy();
    }

    public void ReleaseCachedHandle(AssetReference reference)
    {
        if (_cache.Remove(reference, out var handle))
            handle.Release();
    }

    public void CleanUp()
    {
        IsAddressableLoaded = false;
        foreach (var handle in _cache.Values)
            handle.Release();
        _cache.Clear();
    }

    /// <summary>Old files only cost room, so nobody has to know when they stay.</summary>
    private async Task CleanAsync(CancellationToken token)
    {
        try
        {
            await _tasks.Run(_assets.CleanCache, token);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{LogPrefix} Bundle cache clean up failed", e);
        }
    }
}
