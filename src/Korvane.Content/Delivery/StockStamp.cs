using Korvane.Content.Storage;
using Quillon.Storage.Stamps;

namespace Korvane.Content.Delivery;

/// <summary>
/// Tells whether what is in <see cref="Stock"/> is still right. It follows only the code that really shapes it, so it stays
/// when somebody changes a text, a screen or a template, and is the same in every checkout of the same source.
/// </summary>
public static class StockStamp
{
    private static readonly Lazy<string> Shared = new(static () => Of(Stock.Form.Code.Select(static part => part.Location)));

    /// <summary>The first who asks waits for half a second.</summary>
    public static string Value => Shared.Value;

    /// <param name="files">Of all code that content is made with.</param>
    internal static string Of(IEnumerable<string> files) => CodeStamp.Of(files, typeof(StockList), typeof(StockWriter));
}
