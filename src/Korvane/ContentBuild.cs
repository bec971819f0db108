using System.Diagnostics;
using Korvane.Content.Delivery;

namespace Korvane;

/// <summary>Writes all bundles for a content network, and tells how far it is.</summary>
internal static class ContentBuild
{
    private const int MillisecondsBetweenLines = 2000;

    public static void Run(string folder)
    {
        var (clock, stock) = (Stopwatch.StartNew(), new StockBundles(folder));
        GameBundles.Build(folder);
        Watch("What the street needs", () => stock.Build());
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        Watch("Rooms, clothes, icons, maps and music", stock.BuildOrders);
        var bundles = new DirectoryInfo(folder).GetFiles("*.zip", SearchOption.AllDirectories);
        Console.WriteLine($"{bundles.Length} bundles of {bundles.Sum(static file => file.Length) >> 20} MB lie in {folder} " +
            $"after {clock.Elapsed.TotalSeconds:0} s, with at most {Process.GetCurrentProcess().PeakWorkingSet64 >> 20} MB of memory");

        void Watch(string what, Action build)
        {
            var work = Task.Run(build);
            while (!work.Wait(MillisecondsBetweenLines))
                Console.WriteLine($"{what}: {stock.Progress * 100:0} %");
        }
    }
}
