/*
 * Keeps a list of waiting gifts for each holder in the world state. Send and Take only describe a
 * step; the list changes when a deal runs it, and the snapshot from Remember undoes it if the deal
 * fails.
 */
using Korvane.LocalWorld.Notices;
using Korvane.LocalWorld.Storage;

namespace Korvane.LocalWorld.Goods;

public readonly record struct Gift(uint Id, uint Item, uint Count);

/// <summary>What somebody owns but has not taken yet. Here there is always room. (Sketch: things only.)</summary>
public sealed class Gifts(WorldState state)
{
    public IReadOnlyList<Gift> Of(Holder holder) => ListOf(holder);

    public Step Send(Holder to, uint item, uint count) => new(Holder.City, to, Remember(to), static () => null, () =>
    {
        Add(to, item, count);
        return null;
    });

    /// <summary>
    /// Exactly one gift must go, so taking the same id a second time is refused.
    /// </summary>
    public Step Take(Holder who, uint id) => new(who, Holder.City, Remember(who),
        () => ListOf(who).RemoveAll(gift => gift.Id == id) == 1 ? null : new Refusal("_giftGone"), static () => null);

    /// <summary>
    /// One above the highest id still waiting: after 1 and 4 comes 5, and an empty list starts at
    /// 1.
    /// </summary>
    internal void Add(Holder to, uint item, uint count) => ListOf(to).Add(new(ListOf(to).Select(static gift => gift.Id).DefaultIfEmpty().Max() + 1, item, count));

    internal Func<Action> Remember(Holder holder) => () =>
    {
        // Copied, because the list itself is changed in place.
        var before = ListOf(holder).ToArray();
        return () =>
        {
            ListOf(holder).Clear();
            ListOf(holder).AddRange(before);
        };
    };

    private List<Gift> ListOf(Holder holder) => state.Of(holder).Get<Waiting>().Gifts;

    private sealed class Waiting
    {
        public List<Gift> Gifts { get; init; } = [];
    }
}
