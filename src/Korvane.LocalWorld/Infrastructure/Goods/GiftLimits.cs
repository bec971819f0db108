using Korvane.Content.Catalogue;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Money;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Infrastructure.Goods;

/// <summary>
/// How much players pass on to others: what they have earned, and a little besides. So what the city gives to newcomers makes
/// nobody else rich, however many accounts somebody opens. All characters of an account are one player.
/// </summary>
public sealed class GiftLimits(WorldState state, Titles titles, Stores stores, Purses purses, ICharacterBook characters, WorldPlayers players) : IScopeStart
{
    private const decimal Besides = 300; // dollars
    private const int KvWorth = 100; // dollars

    /// <summary>Cheaper things are free to give. The city buys none above it, so nobody turns presents into wages with a friend's fish.</summary>
    private const uint SmallPrice = 500;

    public void OnScopeStart() => players.Spawning += player => AccountOf(PlayerOf(player.Holder));

    /// <summary>Null when so many dollars may go this way.</summary>
    public Refusal? Check(Holder from, Holder to, decimal dollars)
    {
        var (giver, taker) = (PlayerOf(from), PlayerOf(to));
        return giver == taker || giver.Kind != HolderKind.Account || taker == Holder.City ? null : Check(giver, dollars);
    }

    /// <summary>As much of it as may go this way.</summary>
    public ulong PartOf(ulong dollars, Holder from, Holder to) => Check(from, to, dollars) is null ? dollars : (ulong)FreeOf(PlayerOf(from));

    /// <summary>The same player, by whichever character or property.</summary>
    public bool AreOne(Holder one, Holder other) => PlayerOf(one) == PlayerOf(other);

    /// <summary>For deals: settles with every player who has earned something by these steps, or has given something to another.</summary>
    internal IEnumerable<Step> Count(Step[] steps)
    {
        var ways = steps.Select(step => new Way(step, PlayerOf(step.From), PlayerOf(step.To))).Where(static way => way.Matters).ToArray();
        return ways.SelectMany(static way => (Holder[])[way.From, way.To]).Where(static player => player.Kind == HolderKind.Account).Distinct()
            .Select(player => new Step(player, player, () => Remember(AccountOf(player)), static () => null, () => Settle(player, ways)));
    }

    private Refusal? Check(Holder player, decimal dollars)
    {
        var free = FreeOf(player);
        return dollars <= free ? null : new("_onlyEarned", Parameters: [MoneyFormatter.Format((ulong)free)])
        {
            KeyFor = reader => PlayerOf(reader) == player ? null : "_onlyEarnedOwner",
        };
    }

    private decimal FreeOf(Holder player) => Math.Max(AccountOf(player).Earned!.Value + Besides, 0);

    private static Action Remember(StoredAccount account)
    {
        var before = account.Earned;
        return () => account.Earned = before;
    }

    private Refusal? Settle(Holder player, Way[] ways)
    {
        var change = ways.Sum(way => way.To == player ? WorthOf(way.Step) : way.From == player ? -WorthOf(way.Step) : 0);
        if (change < 0 && Check(player, -change) is { } refusal)
            return refusal;

        AccountOf(player).Earned += change;
        return null;
    }

    private static decimal WorthOf(Step step) => step.Worth() + WorthOf(step.Items) - WorthOf(step.Returned);

    private static decimal WorthOf(IEnumerable<ItemData> things) =>
        things.Sum(static thing => ItemCatalogue.Find((int)thing.Id) is { Price.Dollars: >= SmallPrice and var price } ? (decimal)price * thing.Count : 0);

    /// <summary>The account. Factions may give what they want, and the city is nobody.</summary>
    private Holder PlayerOf(Holder who) => who.Kind switch
    {
        HolderKind.City or HolderKind.Faction or HolderKind.Account => who,
        HolderKind.Character => characters.Find(who.Id) is { } character ? Holder.Account(character.UserId) : Holder.City,
        _ => PlayerOf(titles.OwnerOf(who)),
    };

    private StoredAccount AccountOf(Holder player)
    {
        var account = state.Of(player).Get<StoredAccount>();
        account.Earned ??= CountAll(player);
        return account;
    }

    /// <summary>Who has played before anybody counted has earned what they own.</summary>
    private decimal CountAll(Holder player) => purses.KvOf(player) * KvWorth
        + Enum.GetValues<HolderKind>().SelectMany(state.All).Where(holder => PlayerOf(holder) == player).Sum(holder => holder.Kind switch
        {
            HolderKind.Character => Enum.GetValues<EBalanceType>().Sum(type => (decimal)purses.Get(holder, type)) + WorthOf(ThingsOf(stores.OfCharacter(holder.Id))),
            HolderKind.Vehicle or HolderKind.House => titles.WorthOf(holder) + WorthOf(stores.Of(holder).Data.ToItemsData()),
            HolderKind.Business => titles.WorthOf(holder) + purses.Get(holder),
            _ => 0,
        });

    private static IEnumerable<ItemData> ThingsOf(IPlayerInventory bag) =>
        [.. bag.Data.ToItemsData(), .. (bag.EquipData.ClothesData ?? []).Select(static worn => worn.ToItemData()), .. (bag.EquipData.WeaponsData ?? []).Select(static held => held.ToItemData())];

    /// <summary>Which player's things go to whom by a step.</summary>
    private readonly record struct Way(Step Step, Holder From, Holder To)
    {
        public bool Matters => From != To && (Step.IsEarned || (From != Holder.City && To != Holder.City));
    }
}
