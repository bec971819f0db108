using Korvane.Game.Core.Inventory;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Storage;

namespace Korvane.LocalWorld.Infrastructure.Goods;

/// <summary>One thing, or money, or a vehicle.</summary>
/// <param name="Item">With all that makes it this very thing; its count is 0 when the gift is something else.</param>
/// <param name="Money">Cash, in dollars.</param>
/// <param name="Vehicle">Id of the model.</param>
public readonly record struct Gift(ItemData Item = default, ulong Money = 0, uint Vehicle = 0)
{
    /// <summary>Given when it is sent. Whoever takes it names it by this.</summary>
    public uint Id { get; init; }
}

/// <summary>What somebody owns but has not taken yet. Here there is always room.</summary>
public sealed class Gifts(WorldState state)
{
    /// <summary>Somebody's gifts have become more or fewer.</summary>
    public event Action<Holder>? Changed;

    public IReadOnlyList<Gift> Of(Holder holder) => state.Of(holder).Get<WaitingGifts>().Gifts;

    public Step Send(Holder to, Gift gift) => new(Holder.City, to, Remember(to), static () => null, () =>
    {
        var waiting = state.Of(to).Get<WaitingGifts>();
        waiting.Gifts.Add(gift with { Id = ++waiting.LastId });
        Changed?.Invoke(to);
        return null;
    });

    /// <summary>Only takes it from the list: the same deal moves the thing, the money or the title.</summary>
    public Step Take(Holder who, uint gift) => new(who, Holder.City, Remember(who), () =>
    {
        if (state.Of(who).Get<WaitingGifts>().Gifts.RemoveAll(waiting => waiting.Id == gift) == 0)
            return new Refusal("_giftGone");

        Changed?.Invoke(who);
        return null;
    }, static () => null);

    private Func<Action> Remember(Holder holder) => () =>
    {
        var before = Of(holder).ToArray();
        return () =>
        {
            var gifts = state.Of(holder).Get<WaitingGifts>().Gifts;
            gifts.Clear();
            gifts.AddRange(before);
            Changed?.Invoke(holder);
        };
    };

    private sealed class WaitingGifts
    {
        /// <summary>Never given twice, or a late click would take another gift.</summary>
        public uint LastId { get; set; }

        public List<Gift> Gifts { get; init; } = [];
    }
}
