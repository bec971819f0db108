using System.Collections.Concurrent;
using System.IO.Compression;
using Korvane.Content.Storage;
using Korvane.Game.Infrastructure.AssetManagement;
using Quillon.Assets;
using Quillon.Storage;

namespace Korvane.Content.Delivery;

using Catalogue = Quillon.Assets.Catalogue; // here, or the catalogue of items would hide it

/// <summary>Makes all that it is asked for, and packs it into bundles on the way.</summary>
/// <param name="isPacked">By address. The rest belongs into the bundles of another writer.</param>
internal sealed class StockWriter(string folder, Func<string, bool> isPacked) : Stock, IDisposable
{
    private readonly ConcurrentDictionary<string, Lazy<ZipArchive>> _bundles = new();
    private readonly ConcurrentDictionary<string, AssetEntry> _assets = new();
    private readonly ConcurrentDictionary<string, Lazy<string>> _files = new(); // by the name that they should have
    private bool _isFinished;

    public override T Get<T>(string address, Func<T> make, IEnumerable<object> shared)
    {
        var made = make();
        Pack(address, typeof(T), CompressionLevel.Fastest, file => Form.Write(file, made, shared));
        return made;
    }

    public override Stream Read(string address, Func<byte[]> make)
    {
        var made = make();
        Pack(address, typeof(Stream), CompressionLevel.NoCompression, file => file.Write(made));
        return new MemoryStream(made);
    }

    /// <summary>Closes the bundles and tells what they hold.</summary>
    public Catalogue Finish()
    {
        Close();
        _isFinished = true;
        return new()
        {
            Version = StockStamp.Value,
            Bundles = [.. _bundles.Keys.AsParallel().Select(file => BundleFile.Describe(Path.Combine(folder, file)))],
            Assets = [.. _assets.Values],
        };
    }

    /// <summary>Half a bundle is of no use, and a full disk needs its room.</summary>
    public void Dispose()
    {
        if (_isFinished)
            return;

        try
        {
            Close();
        }
        catch (IOException)
        {
            // What has stopped the work is told by whoever asked for it.
        }

        foreach (var file in _bundles.Keys)
            AtomicFile.TryDelete(Path.Combine(folder, file));
    }

    /// <summary>An old bundle of that name may still be there, in the hands of a virus scanner.</summary>
    private static string FreeFile(string folder, string name)
    {
        const int MostTries = 9;
        for (var number = 1; ; number++)
        {
            var file = number == 1 ? $"{name}.zip" : $"{name}-{number}.zip";
            try
            {
                File.Create(Path.Combine(folder, file)).Dispose();
                return file;
            }
            catch (Exception e) when (number < MostTries && e is IOException or UnauthorizedAccessException)
            {
                // The next name will do as well.
            }
        }
    }

    /// <summary>A scanner may look at it as soon as it is there.</summary>
    private static FileStream Create(string path) =>
        PatientFile.Open(path, new() { Mode = FileMode.Create, Access = FileAccess.ReadWrite, Share = FileShare.None });

    private void Close()
    {
        foreach (var bundle in _bundles.Values.Where(static bundle => bundle.IsValueCreated))
            bundle.Value.Dispose();
    }

    private void Pack(string address, Type type, CompressionLevel compression, Action<Stream> write)
    {
        var steps = address.Split('/');
        var (name, labels) = IsOnOrder(address) ? ($"{steps[1]}-{steps[2]}", new[] { steps[1] }) : (steps[0], [StockBundles.Label, steps[0]]);
        if (!isPacked(address))
            return;

        var free = _files.GetOrAdd(name, static (wanted, folder) => new(() => FreeFile(folder, wanted)), folder).Value;
        var asset = new AssetEntry(AssetKeys.Of(address).Id, type.Name, free, address, address) { Labels = labels };
        if (!_assets.TryAdd(address, asset))
            return;

        DiskSpace.Claim(folder);
        var bundle = _bundles.GetOrAdd(asset.Bundle, file => new(() => new(Create(Path.Combine(folder, file)), ZipArchiveMode.Create))).Value;
        lock (bundle)
        {
            using var packed = bundle.CreateEntry(address, compression).Open();
            write(packed);
        }
    }
}
