using System.Text;

namespace Korvane.LocalWorld.Infrastructure.Notices;

/// <summary>Cuts a list to what fits into one answer. A longer answer is never sent, and whoever asked would see nothing.</summary>
public static class Portion
{
    private const int MostBytes = 200_000, BytesBesideTexts = 100; // of one element

    /// <param name="textsOf">All that players have written in an element.</param>
    public static T[] Of<T>(IEnumerable<T> all, Func<T, IEnumerable<string?>> textsOf)
    {
        var room = MostBytes;
        return [.. all.TakeWhile(element => (room -= BytesBesideTexts + textsOf(element).Sum(static text => Encoding.UTF8.GetByteCount(text ?? ""))) >= 0)];
    }
}
