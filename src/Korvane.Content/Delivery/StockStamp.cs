using Korvane.Content.Storage;
using Quillon.Storage.Stamps;

namespace Korvane.Content.Delivery;

/// <summary>
/// Tells whether what is in <see cref="Stock"/> is still right. It follows only the code that really shapes it, so it stays
/// when somebody changes a text, a screen or a template, and is the same in every checkout of the same source.
/// </summary>
public static class StockStamp
{
    private const string FileName = "stamp.txt";

    private static readonly Lazy<string> Shared = new(static () =>
        FindIn(ShippedStock.Folder) ?? Of(Stock.Form.Code.Select(static part => part.Location)));

    /// <summary>Where the build hasn't kept it, the first who asks waits for half a second.</summary>
    public static string Value => Shared.Value;

    /// <summary>Each build of the code has another one.</summary>
    private static string Build => string.Join(' ', Stock.Form.Code.Select(static part => part.ManifestModule.ModuleVersionId));

    /// <summary>Spares every start of this build the search.</summary>
    public static void KeepIn(string folder) => File.WriteAllLines(Path.Combine(folder, FileName), [Build, Value]);

    private static string? FindIn(string folder)
    {
        var file = Path.Combine(folder, FileName);
        return File.Exists(file) && File.ReadAllLines(file) is [var build, var stamp] && build == Build ? stamp : null;
    }

    /// <param name="files">Of all code that content is made with.</param>
    internal static string Of(IEnumerable<string> files) => CodeStamp.Of(files, typeof(StockList), typeof(StockWriter));
}
