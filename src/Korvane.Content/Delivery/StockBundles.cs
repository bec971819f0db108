using System.Collections.Concurrent;
using Korvane.Content.Audio;
using Korvane.Content.City;
using Korvane.Content.People;
using Korvane.Content.People.Clips;
using Quillon.Storage;

namespace Korvane.Content.Delivery;

using Catalogue = Quillon.Assets.Catalogue; // here, or the catalogue of items would hide it

/// <summary>
/// The bundles of the <see cref="Stock"/> as a content host has them: plan and ways of the city, its materials, movements,
/// clothes and sounds. They take too long to build for the menu to wait, so they have a folder and a catalogue of their own.
/// </summary>
/// <param name="contentFolder">That of <see cref="GameBundles"/>.</param>
public sealed class StockBundles(string contentFolder)
{
    public const string FolderName = "stock", Label = "Stock";

    /// <summary>A host that is still building answers this name with its <see cref="Progress"/>.</summary>
    public const string ProgressName = "progress";

    private int _done, _jobs = 1;

    public string Folder { get; } = Path.Combine(contentFolder, FolderName);

    /// <summary>Of the last <see cref="Build"/>, 0..1.</summary>
    public float Progress => (float)_done / _jobs;

    private string CataloguePath => Path.Combine(Folder, Catalogue.FileName);

    /// <summary>Writes everything, unless it is there already and whole. Takes all processors but one for some seconds.</summary>
    public void Build(CancellationToken token = default) => Build(JobsFor, token);

    internal void Build(Func<Stock, IEnumerable<Action>> jobsFor, CancellationToken token = default)
    {
        if (GameBundles.IsWhole(Folder, Stock.Form.Stamp))
            return;

        Directory.CreateDirectory(Folder);
        File.Delete(CataloguePath);
        using var writer = new StockWriter(Folder);
        var jobs = jobsFor(writer).ToArray();
        (_done, _jobs) = (0, jobs.Length);
        var crew = new ParallelOptions { MaxDegreeOfParallelism = Math.Max(Environment.ProcessorCount - 1, 1), CancellationToken = token };
        Parallel.ForEach(Partitioner.Create(jobs, EnumerablePartitionerOptions.NoBuffering), crew, job =>
        {
            job();
            Interlocked.Increment(ref _done);
        });
        AtomicFile.Write(CataloguePath, Json.WriteBytes(writer.Finish())); // last, since it vouches for the rest
    }

    /// <summary>What needs much memory comes last: at first a game in the same process renders the music of its menu, which does too.</summary>
    private static IEnumerable<Action> JobsFor(Stock stock)
    {
        var people = new PersonMeshes(stock: stock);
        return
        [
            () => ClipBook.Men.DrawAll(stock), () => ClipBook.Women.DrawAll(stock),
            .. Crowd.Strangers.Select(look => (Action)(() => people.Prepare(look))),
            .. SoundBank.Jobs(stock.Get), () => SharedCity.Pack(stock), .. CityMaterials.Jobs(stock), .. RoomPictures.Jobs(stock),
        ];
    }
}
