using System.Collections.Concurrent;
using System.Text.Json;
using Korvane.Content.Storage;
using Quillon;
using Quillon.Assets;
using Quillon.Storage;

namespace Korvane.Content.Delivery;

using Catalogue = Quillon.Assets.Catalogue; // here, or the catalogue of items would hide it

/// <summary>
/// The bundles of the <see cref="Stock"/> as a content host has them. They take too long to build for the menu to wait, so they
/// have a folder and a catalogue of their own, which lists what is built so far. Safe on any thread.
/// </summary>
public sealed class StockBundles
{
    /// <summary>All that the street needs at once has this label.</summary>
    public const string Label = "Street";

    public const string FolderName = "stock";

    /// <summary>A host that is still building answers this name with its <see cref="Progress"/>.</summary>
    public const string ProgressName = "progress";

    private readonly StockList _list;
    private readonly ConcurrentDictionary<string, Lock> _benches = new();
    private readonly Lock _listing = new(), _largeBench = new();
    private Catalogue? _listed; // null until the folder has been looked at
    private int _done, _jobs = 1;

    /// <param name="contentFolder">That of <see cref="GameBundles"/>.</param>
    public StockBundles(string contentFolder) : this(contentFolder, StockList.OfGame) { }

    public StockBundles(string contentFolder, StockList list) => (Folder, _list) = (Path.Combine(contentFolder, FolderName), list);

    public string Folder { get; }

    /// <summary>Of the last <see cref="Build"/> or <see cref="BuildOrders"/>, 0..1.</summary>
    public float Progress => (float)_done / _jobs;

    private string CataloguePath => Path.Combine(Folder, Catalogue.FileName);

    private Catalogue Listed
    {
        get
        {
            lock (_listing)
                return _listed ??= TakeStock();
        }
    }

    /// <summary>Writes what the street needs, unless it is there already and whole. Takes all processors but one for some seconds.</summary>
    public void Build(CancellationToken token = default) => Provide(static asset => asset.Labels.Contains(Label), static address => !Stock.IsOnOrder(address),
        writer => Work([.. _list.Jobs(writer)], token));

    /// <summary>Writes all that could be ordered, for a network that only has files.</summary>
    public void BuildOrders() => Work([.. _list.Orders.OrderBy(static order => order.IsLarge).Select(order => (Action)(() => Provide(order)))], default);

    /// <summary>They take one processor for as long as everything else takes all of them, so begin with it and let it run beside.</summary>
    public void BuildLargeOrders()
    {
        foreach (var order in _list.Orders.Where(static order => order.IsLarge))
            Provide(order);
    }

    /// <summary>One after the other, since somebody is playing meanwhile. Ends early when told to.</summary>
    public void BuildSoonWanted(CancellationToken token)
    {
        foreach (var order in _list.Orders.Where(static order => order.IsSoonWanted && !ShippedStock.OfProgram.Has(order.Address)).TakeWhile(_ => !token.IsCancellationRequested))
            Provide(order);
    }

    /// <summary>Writes the bundle for that address unless it is there and whole, and lists it alone. Null when there is no such thing.</summary>
    public Catalogue? Order(string address) => _list.Orders.FirstOrDefault(order => order.Address == address) is { } found ? Provide(found) : null;

    /// <summary>Forgets those that somebody else keeps now. Whoever asks again has them made again.</summary>
    public void Drop(IReadOnlySet<string> kept)
    {
        var street = Listed.Assets.Where(static asset => asset.Labels.Contains(Label)).Select(static asset => asset.Bundle).ToHashSet();
        bool IsDropped(BundleEntry bundle) => kept.Contains(bundle.Name) && (!street.Contains(bundle.Name) || street.IsSubsetOf(kept));

        var dropped = Listed.Bundles.Where(IsDropped).ToArray();
        if (dropped.Length == 0)
            return;

        Change(all => all.Without(IsDropped));
        foreach (var bundle in dropped)
            AtomicFile.TryDelete(Path.Combine(Folder, bundle.Name));
    }

    private Catalogue Provide(StockOrder order)
    {
        lock (order.IsLarge ? _largeBench : _benches.GetOrAdd(order.Address, static _ => new()))
            return Provide(asset => asset.Address == order.Address, address => address == order.Address, order.Pack);
    }

    private Catalogue Provide(Func<AssetEntry, bool> isPart, Func<string, bool> isPacked, Action<Stock> pack)
    {
        var listed = Listed;
        var names = listed.Assets.Where(isPart).Select(static asset => asset.Bundle).ToHashSet();
        var part = listed.Without(bundle => !names.Contains(bundle.Name));
        if (part.Bundles.FirstOrDefault(bundle => BundleFile.Open(Path.Combine(Folder, bundle.Name), bundle) is null) is { } damaged)
        {
            Log.Warning($"Bundle {damaged.Name} in {Folder} is damaged and is written again");
            Change(all => all.Without(bundle => names.Contains(bundle.Name)));
        }
        else if (names.Count > 0)
        {
            return part;
        }

        Directory.CreateDirectory(Folder);
        using var writer = new StockWriter(Folder, isPacked);
        pack(writer);
        part = writer.Finish();
        Change(all => all.With(part)); // last, since it vouches for the rest
        return part;
    }

    private void Work(Action[] jobs, CancellationToken token)
    {
        (_done, _jobs) = (0, jobs.Length);
        var crew = new ParallelOptions { MaxDegreeOfParallelism = Math.Max(Environment.ProcessorCount - 1, 1), CancellationToken = token };
        Parallel.ForEach(Partitioner.Create(jobs, EnumerablePartitionerOptions.NoBuffering), crew, job =>
        {
            job();
            Interlocked.Increment(ref _done);
        });
    }

    private void Change(Func<Catalogue, Catalogue> change)
    {
        lock (_listing)
        {
            var changed = change(Listed);
            AtomicFile.Write(CataloguePath, Json.WriteBytes(changed));
            _listed = changed;
        }
    }

    /// <summary>What an earlier run has left. That of another build is thrown away.</summary>
    private Catalogue TakeStock()
    {
        try
        {
            if (File.Exists(CataloguePath) && Json.Read<Catalogue>(PatientFile.ReadAllBytes(CataloguePath)) is { } saved && saved.Version == StockStamp.Value)
            {
                Sweep(saved.Bundles.Select(static bundle => bundle.Name));
                return saved;
            }
        }
        catch (JsonException e)
        {
            Log.Warning($"The content in {Folder} is damaged and is written again: {e.Message}");
        }

        Directory.CreateDirectory(Folder);
        AtomicFile.TryDelete(CataloguePath);
        Sweep([]);
        return new() { Version = StockStamp.Value };
    }

    /// <summary>Bundles that nobody has listed were not finished when the program ended. One that another program reads can wait for the next start.</summary>
    private void Sweep(IEnumerable<string> listed)
    {
        foreach (var name in Directory.GetFiles(Folder, "*.zip").Select(Path.GetFileName).Except(listed))
            AtomicFile.TryDelete(Path.Combine(Folder, name!));
    }
}
