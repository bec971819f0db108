using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Storage;

namespace Korvane.LocalWorld.Infrastructure.Goods;

/// <summary>Whose vehicle, house or business it is. The thing remembers its owner, nobody else does.</summary>
public sealed class Titles(WorldState state, Stores stores, Gifts gifts)
{
    /// <summary>The name under which it is saved who owns a thing.</summary>
    internal const string Record = nameof(Title);

    private readonly Dictionary<HolderKind, (Func<Holder, Refusal?> MayOwnAnother, Func<Holder, decimal> Worth)> _rules = [];

    public event Action<Holder, Holder>? HandedOver;

    public Holder OwnerOf(Holder thing) => state.Find(thing)?.Find<Title>()?.Owner ?? Holder.City;

    public IEnumerable<Holder> Of(Holder owner, HolderKind kind) => state.All(kind).Where(thing => OwnerOf(thing) == owner);

    /// <summary>By the feature that the kind belongs to: who may own one more, and what one costs when it is new.</summary>
    public void Allow(HolderKind kind, Func<Holder, Refusal?> mayOwnAnother, Func<Holder, decimal> worth) => _rules[kind] = (mayOwnAnother, worth);

    /// <summary>In dollars; 0 for what nobody sells.</summary>
    public decimal WorthOf(Holder thing) => _rules.TryGetValue(thing.Kind, out var rule) ? rule.Worth(thing) : 0;

    /// <summary>What lies in it becomes gifts for whoever gives it away.</summary>
    public IEnumerable<Step> HandOver(Holder thing, Holder from, Holder to)
    {
        yield return new(thing, to,
            () =>
            {
                var before = OwnerOf(thing);
                return () =>
                {
                    if (OwnerOf(thing) != before)
                        SetOwner(thing, before);
                };
            },
            () => OwnerOf(thing) == from ? null : new Refusal("_notYours") { KeyFor = reader => reader == from ? null : "_tooLate" },
            () =>
            {
                if (to != Holder.City && _rules.TryGetValue(thing.Kind, out var rule) && rule.MayOwnAnother(to) is { } refusal)
                    return refusal;

                SetOwner(thing, to);
                return null;
            }) { Worth = () => WorthOf(thing) };
        if (from == Holder.City)
            yield break; // a car with a letter in its boot

        foreach (var item in stores.Of(thing).Data.ToItemsData())
        {
            yield return stores.Move(thing, Holder.City, item);
            yield return gifts.Send(from, new Gift(item));
        }
    }

    private void SetOwner(Holder thing, Holder owner)
    {
        state.Of(thing).Get<Title>().Owner = owner;
        HandedOver?.Invoke(thing, owner);
    }

    private sealed class Title
    {
        public Holder Owner { get; set; }
    }
}
