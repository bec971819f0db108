using Quillon.Assets;

namespace Korvane.Game.Infrastructure.AssetManagement;

/// <summary>The one way to assets. Loads wait until the content of the start-up is on this machine.</summary>
public interface IAssetProvider
{
    bool IsAddressableLoaded { get; }

    void MarkAddressableReady();
    Task InitializeAddressablesAsync(CancellationToken token);
    Task WaitLoadingAsync(CancellationToken token);

    /// <summary>True when newer content was found.</summary>
    Task<bool> RefreshCatalogsAsync(CancellationToken token);

    Task CleanBundleCacheAsync(CancellationToken token);

    /// <summary>Not shared: give the handle back with <see cref="ReleaseHandle{T}"/>.</summary>
    Task<AssetHandle<T>> LoadWithHandle<T>(AssetReference reference) where T : class;

    void ReleaseHandle<T>(AssetHandle<T>? handle) where T : class;

    /// <summary>Loaded once and shared; null when the asset is of another class.</summary>
    Task<T?> Load<T>(AssetReference reference) where T : class;

    /// <summary>They stay until the program ends.</summary>
    Task<IReadOnlyList<T>> LoadConfigs<T>(string label) where T : class;

    /// <summary>Ends when the sounds of the banks can be played.</summary>
    Task LoadAudioBanksAsync(AssetReference[] banks, CancellationToken token);

    Task LoadAudioBanksAsync(string[] banks, CancellationToken token);
    Task WaitAudioLoadingAsync(CancellationToken token);
    void UnloadAudioBanks(AssetReference[] banks);
    void UnloadAudioBanks(string[] banks);

    /// <summary>"prepare" runs before the new object is active: the moment to inject it.</summary>
    Task<GameObject> InstantiateAsync(AssetReference reference, GameObject? parent, Action<GameObject>? prepare = null);

    void ReleaseInstance(GameObject? instance);

    /// <summary>For all who use the asset.</summary>
    void ReleaseCachedHandle(AssetReference reference);

    void CleanUp();
}
