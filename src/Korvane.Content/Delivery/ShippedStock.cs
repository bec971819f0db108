using System.Text.Json;
using Korvane.Content.Storage;
using Quillon;
using Quillon.Assets;
using Quillon.Storage;

namespace Korvane.Content.Delivery;

using Catalogue = Quillon.Assets.Catalogue; // here, or the catalogue of items would hide it

/// <summary>
/// What a Release build has made ahead and put beside the program, so that no player's first start has to. Other builds have none
/// of it, and the source builds that as well.
/// </summary>
public sealed class ShippedStock(string folder) : Stock
{
    private readonly Lazy<Dictionary<string, Lazy<BundleFile?>>> _files = new(() => Unpack(folder)); // on a worker, since the stamp takes a while

    public static ShippedStock OfProgram { get; } = new(Folder);

    internal static string Folder => Path.Combine(AppContext.BaseDirectory, StockBundles.FolderName);

    /// <summary>All of it is there and undamaged. Reads it the first time.</summary>
    public bool IsWhole => _files.Value is { Count: > 0 } files && files.Values.Distinct().AsParallel().All(static bundle => bundle.Value is not null);

    public bool Has(string address) => _files.Value.ContainsKey(address);

    /// <summary>Null when it didn't come with the program.</summary>
    public Stream? Find(string address) => _files.Value.GetValueOrDefault(address)?.Value?.Read(address);

    protected override Stream? Open(string address) => Find(address);

    private static Dictionary<string, Lazy<BundleFile?>> Unpack(string folder)
    {
        var file = Path.Combine(folder, Catalogue.FileName);
        try
        {
            if (File.Exists(file) && Json.Read<Catalogue>(PatientFile.ReadAllBytes(file)) is { } catalogue && catalogue.Version == StockStamp.Value)
            {
                var bundles = catalogue.Bundles.ToDictionary(static bundle => bundle.Name,
                    bundle => new Lazy<BundleFile?>(() => BundleFile.Open(Path.Combine(folder, bundle.Name), bundle)));
                return catalogue.Assets.ToDictionary(static asset => asset.File, asset => bundles[asset.Bundle]);
            }
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"What came with the program in {folder} is unreadable and is made again", e);
        }

        return [];
    }
}
