namespace Korvane.Content.Storage;

/// <summary>Something that a content host builds when it is asked for, see <see cref="Stock.OnOrder"/>.</summary>
/// <param name="Pack">Asks the stock for that address.</param>
public sealed record StockOrder(string Address, Action<Stock> Pack)
{
    /// <summary>Takes some hundred megabytes to make, so only one is made at a time.</summary>
    public bool IsLarge { get; init; }

    /// <summary>Everybody asks for it in their first minutes, so a host with time to spare makes it before.</summary>
    public bool IsSoonWanted { get; init; }
}
