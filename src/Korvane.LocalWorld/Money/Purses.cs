/*
 * Reads and changes the balances, which live in the character's entry in the book or, without one,
 * in the saved state. Set is the way for players: it stores the amount and shows it to those who
 * are present. Pay describes a payment for a deal as three functions: one remembers both balances
 * and returns the action that restores them, one takes and one gives. The taking and giving run
 * through Change, which refuses without altering anything, and skip the city.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Accounts;
using Korvane.LocalWorld.Players;
using Korvane.LocalWorld.Goods;
using Korvane.LocalWorld.Notices;
using Korvane.LocalWorld.Storage;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Money;

/// <summary>Everybody's money: in the pocket, at the bank and on the phone.</summary>
public sealed class Purses(WorldPlayers players, ICharacterBook characters, WorldState state) : IScopeStart
{
    /// <summary>
    /// Set shows nothing to a player without an object, so all balances are sent whenever one
    /// spawns.
    /// </summary>
    public void OnScopeStart() => players.Spawning += player =>
    {
        var balances = BalancesOf(player);
        foreach (var type in Enum.GetValues<EBalanceType>())
            Show(player, type, balances.GetBalance(type));
    };

    public ulong Get(WorldPlayer player, EBalanceType type) => BalancesOf(player).GetBalance(type);

    public void Set(WorldPlayer player, EBalanceType type, ulong amount)
    {
        var balances = BalancesOf(player);
        // Whatever is neither Bank nor Phone counts as cash. Show divides the types the same way,
        // and the two must agree.
        switch (type)
        {
            case EBalanceType.Bank:
                balances.Bank = amount;
                break;
            case EBalanceType.Phone:
                balances.Phone = amount;
                break;
            default:
                balances.Cash = amount;
                break;
        }

        if (player.Object is not null)
            Show(player, type, amount);
    }

    /// <summary>More than fits is not given.</summary>
    public void Add(WorldPlayer player, EBalanceType type, ulong amount)
    {
        var before = Get(player, type);
        // The sum is cut to the room left, so it can't wrap: with 5 below the maximum, adding 10
        // gives 5.
        Set(player, type, before + Math.Min(amount, ulong.MaxValue - before));
    }

    /// <summary>All of it or nothing.</summary>
    public bool TryTake(WorldPlayer player, EBalanceType type, ulong amount)
    {
        var before = Get(player, type);
        if (before < amount)
            return false;

        Set(player, type, before - amount);
        return true;
    }

    /// <summary>A bill that nobody can refuse: from the bank, then from the pocket, as far as it goes.</summary>
    public void Charge(WorldPlayer player, ulong amount)
    {
        foreach (var type in (ReadOnlySpan<EBalanceType>)[EBalanceType.Bank, EBalanceType.Cash])
        {
            // For a bill of 100 with 70 at the bank and 50 in the pocket, 70 and then 30 are
            // taken, leaving 20 in cash. The part never exceeds the balance, so TryTake succeeds.
            // What neither covers is dropped, and the phone is left alone.
            var part = Math.Min(amount, Get(player, type));
            TryTake(player, type, part);
            amount -= part;
        }
    }

    /// <summary>For a deal. The city's purse has no bottom.</summary>
    public Step Pay(Holder from, Holder to, ulong amount, EBalanceType type = EBalanceType.Cash) => new(from, to,
        () => (Put(from, type, Of(from, type)) + Put(to, type, Of(to, type)))!,
        () => from == Holder.City || Change(from, type, had => had >= amount, had => had - amount) ? null : new Refusal("_notEnoughMoney", EResult.NotEnoughMoney),
        () => to == Holder.City || Change(to, type, had => had <= ulong.MaxValue - amount, had => had + amount) ? null : new Refusal("_purseFull"));

    /// <summary>
    /// The amount is fixed when Put is called, before the payment, so running the action later
    /// brings back the old balance.
    /// </summary>
    private Action Put(Holder holder, EBalanceType type, ulong amount) => () => Change(holder, type, static _ => true, _ => amount);

    private ulong Of(Holder holder, EBalanceType type) => BalancesOf(holder).GetBalance(type);

    private bool Change(Holder holder, EBalanceType type, Func<ulong, bool> isPossible, Func<ulong, ulong> change)
    {
        var had = Of(holder, type);
        if (!isPossible(had))
            return false;

        // Through Set, so that a character who is found among the players also sees the new
        // amount.
        if (holder.Kind == HolderKind.Character && players.FindCharacter(holder.Id) is { } player)
            Set(player, type, change(had));
        else
            BalancesOf(holder).Cash = change(had);
        return true;
    }

    /// <summary>
    /// Balances are created on first use. For a character in the book this and the overload for
    /// players reach the same object, so deals and direct changes see the same money.
    /// </summary>
    private BalanceData BalancesOf(Holder holder) => holder.Kind == HolderKind.Character && characters.Find(holder.Id) is { } character
        ? character.Balances ??= new BalanceData()
        : state.Of(holder).Get<BalanceData>();

    private BalanceData BalancesOf(WorldPlayer player) => characters.Find(player.CharacterId) is { } character
        ? character.Balances ??= new BalanceData()
        : player.State.Get<BalanceData>();

    private static void Show(WorldPlayer player, EBalanceType type, ulong amount)
    {
        var money = player.Get<NetworkMoneyProvider>().Server;
        switch (type)
        {
            case EBalanceType.Bank:
                money.BankBalance = amount;
                break;
            case EBalanceType.Phone:
                money.PhoneBalance = amount;
                break;
            default:
                money.CashBalance = amount;
                break;
        }
    }
}
