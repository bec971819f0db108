using System.Collections.Concurrent;
using System.IO.Compression;
using Korvane.Game.Infrastructure.AssetManagement;
using Quillon.Assets;

namespace Korvane.Content.Delivery;

using Catalogue = Quillon.Assets.Catalogue; // here, or the catalogue of items would hide it

/// <summary>Makes all that it is asked for, and packs it into bundles on the way.</summary>
internal sealed class StockWriter(string folder) : Stock, IDisposable
{
    private readonly ConcurrentDictionary<string, Lazy<ZipArchive>> _bundles = new();
    private readonly ConcurrentDictionary<string, AssetEntry> _assets = new();

    public override T Get<T>(string address, Func<T> make, IEnumerable<object> shared)
    {
        var (made, name) = (make(), address[..address.IndexOf('/')]);
        var asset = new AssetEntry(AssetKeys.Of(address).Id, typeof(T).Name, $"{name}.zip", address, address) { Labels = [StockBundles.Label, name] };
        if (!_assets.TryAdd(address, asset))
            return made;

        var bundle = _bundles.GetOrAdd(asset.Bundle, file => new(() => new(File.Create(Path.Combine(folder, file)), ZipArchiveMode.Create))).Value;
        lock (bundle)
        {
            using var packed = bundle.CreateEntry(address, CompressionLevel.Fastest).Open();
            Form.Write(packed, made, shared);
        }

        return made;
    }

    /// <summary>Closes the bundles and tells what they hold.</summary>
    public Catalogue Finish()
    {
        Dispose();
        return new()
        {
            Version = Form.Stamp,
            Bundles = [.. _bundles.Keys.AsParallel().Select(file => BundleFile.Describe(Path.Combine(folder, file)))],
            Assets = [.. _assets.Values],
        };
    }

    public void Dispose()
    {
        foreach (var bundle in _bundles.Values.Where(static bundle => bundle.IsValueCreated))
            bundle.Value.Dispose();
    }
}
