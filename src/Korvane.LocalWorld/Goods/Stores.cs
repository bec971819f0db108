/*
 * Counts items per holder and describes their moves as steps. A deal remembers both sides, then
 * runs every Take before any Put, and restores the counts if one refuses. Holder.City is never
 * counted: it gives and accepts without limit.
 */
using Korvane.LocalWorld.Notices;
using Korvane.LocalWorld.Storage;

namespace Korvane.LocalWorld.Goods;

/// <summary>Bags, boots and stores. (Sketch: counts instead of cells.)</summary>
public sealed class Stores(WorldState state)
{
    /// <summary>
    /// Limits the different items a holder has, not the pieces of each.
    /// </summary>
    private const int Cells = 3;

    public Step Move(Holder from, Holder to, uint item, uint count = 1) => new(from, to,
        () => Restore(from) + Restore(to),
        () => Take(from, item, count) ? null : new Refusal("_soldOut"),
        () => Put(to, item, count) ? null : new Refusal("_bagFull"));

    public KeyValuePair<uint, uint>[] All(Holder holder) => [.. Of(holder)];

    public uint Count(Holder holder, uint item) => Of(holder).GetValueOrDefault(item);

    private Dictionary<uint, uint> Of(Holder holder) => state.Of(holder).Get<Store>().Items;

    private Action Restore(Holder holder)
    {
        var before = Of(holder).ToArray();
        return () =>
        {
            Of(holder).Clear();
            foreach (var (item, count) in before)
                Of(holder).Add(item, count);
        };
    }

    private bool Take(Holder holder, uint item, uint count)
    {
        if (holder == Holder.City)
            return true;
        // Must come before the subtraction, as an unsigned count would wrap round below zero.
        if (Count(holder, item) < count)
            return false;
        // An entry at zero is removed, since it would go on filling one of the cells.
        if ((Of(holder)[item] -= count) == 0)
            Of(holder).Remove(item);
        return true;
    }

    private bool Put(Holder holder, uint item, uint count)
    {
        if (holder == Holder.City)
            return true;
        // With three kinds in the bag a fourth is refused, while more of a kind already there
        // still fits.
        if (!Of(holder).ContainsKey(item) && Of(holder).Count == Cells)
            return false;
        Of(holder)[item] = Count(holder, item) + count;
        return true;
    }

    private sealed class Store
    {
        public Dictionary<uint, uint> Items { get; init; } = [];
    }
}
