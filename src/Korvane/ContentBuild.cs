/*
 * Builds bundles into a folder, with the large orders on a task of their own beside the other
 * steps, which follow one another. Watch runs a step on a worker while the calling thread reports
 * progress and keeps memory down. The summary comes last, when all the work has ended.
 */
using System.Diagnostics;
using Korvane.Content.Delivery;

namespace Korvane;

/// <summary>Writes all bundles for a content network, and tells how far it is.</summary>
internal static class ContentBuild
{
    /// <summary>
    /// Together a line about every two seconds.
    /// </summary>
    private const int MillisecondsBetweenLooks = 100, LooksBetweenLines = 20;

    /// <summary>Songs and icons leave so much behind that the collector by itself would take a gigabyte.</summary>
    private const long MostBytes = 780 << 20;

    public static void Run(string folder)
    {
        var (clock, stock) = (Stopwatch.StartNew(), new StockBundles(folder));
        var music = Task.Run(stock.BuildLargeOrders);
        GameBundles.Build(folder);
        Watch("What the street needs", () => stock.Build());
        Watch("Rooms, clothes, icons, maps and music", stock.BuildOrders);
        // The large orders may still be writing; counting must wait for them, and a failure in
        // them is thrown here.
        music.Wait();
        var bundles = new DirectoryInfo(folder).GetFiles("*.zip", SearchOption.AllDirectories);
        Console.WriteLine($"{bundles.Length} bundles of {bundles.Sum(static file => file.Length) >> 20} MB lie in {folder} " +
            $"after {clock.Elapsed.TotalSeconds:0} s, with at most {Process.GetCurrentProcess().PeakWorkingSet64 >> 20} MB of memory");

        void Watch(string what, Action build)
        {
            var work = Task.Run(build);
            // Wait also throws what the step threw, so a failed step ends Run.
            for (var look = 1; !work.Wait(MillisecondsBetweenLooks); look++)
            {
                if (look % LooksBetweenLines == 0)
                    Console.WriteLine($"{what}: {stock.Progress * 100:0} %");
                if (Environment.WorkingSet > MostBytes)
                    GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
            }
        }
    }
}
