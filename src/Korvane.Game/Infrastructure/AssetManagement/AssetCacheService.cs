using System.Diagnostics.CodeAnalysis;
using Quillon.Assets;

namespace Korvane.Game.Infrastructure.AssetManagement;

/// <summary>
/// Shares assets between owners. An owner counts once for each asset and gives back all of them at once; an asset goes
/// with its last owner.
/// </summary>
public sealed class AssetCacheService(IAssetProvider assetProvider)
{
    private readonly Dictionary<AssetReference, CachedAsset> _assets = [];
    private readonly Dictionary<object, HashSet<AssetReference>> _owners = [];

    /// <summary>Loads all of them at the same time. Invalid references are left out.</summary>
    public async Task WarmAsync<T>(object? owner, IReadOnlyList<AssetReference>? references) where T : class
    {
        if (owner is null || references is null)
            return;

        await Task.WhenAll(references.Where(static reference => reference.IsValid)
            .Select(reference => Acquire(owner, reference))
            .Where(static entry => entry.Asset is null)
            .Select(LoadAsync<T>).ToArray());
    }

    /// <summary>Null when the asset is of another class; the owner holds it all the same.</summary>
    public async Task<T?> AcquireAsync<T>(object? owner, AssetReference reference) where T : class
    {
        if (owner is null || !reference.IsValid)
            return null;

        var entry = Acquire(owner, reference);
        if (entry.Asset is null)
            await LoadAsync<T>(entry);
        return entry.Asset as T;
    }

    /// <summary>Takes only what is loaded already; otherwise the owner holds nothing.</summary>
    public bool TryAcquire<T>(object? owner, AssetReference reference, [NotNullWhen(true)] out T? asset) where T : class
    {
        asset = _assets.GetValueOrDefault(reference)?.Asset as T;
        if (owner is null || asset is null)
        {
            asset = null;
            return false;
        }

        Acquire(owner, reference);
        return true;
    }

    /// <summary>Gives back everything that the owner holds.</summary>
    public void Release(object? owner)
    {
        if (owner is null || !_owners.Remove(owner, out var references))
            return;

        foreach (var reference in references)
        {
            if (!_assets.TryGetValue(reference, out var entry) || --entry.Owners > 0)
                continue;

            _assets.Remove(reference);
            if (entry.IsLoaded)
                assetProvider.ReleaseCachedHandle(reference);
        }
    }

    private CachedAsset Acquire(object owner, AssetReference reference)
    {
        if (!_owners.TryGetValue(owner, out var held))
            _owners[owner] = held = [];
        if (!_assets.TryGetValue(reference, out var entry))
            _assets[reference] = entry = new(reference);
        if (held.Add(reference))
            entry.Owners++;
        return entry;
    }

    private async Task LoadAsync<T>(CachedAsset entry) where T : class
    {
        var asset = await assetProvider.Load<T>(entry.Reference);
        entry.IsLoaded = true;
        if (!_assets.TryGetValue(entry.Reference, out var current))
            assetProvider.ReleaseCachedHandle(entry.Reference); // all owners left while it was loading
        else if (current == entry)
            entry.Asset = asset;
    }

    private sealed class CachedAsset(AssetReference reference)
    {
        public AssetReference Reference => reference;
        public object? Asset { get; set; }
        public int Owners { get; set; }

        /// <summary>The provider holds it for us until we give it back.</summary>
        public bool IsLoaded { get; set; }
    }
}
