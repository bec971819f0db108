using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.Notification;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Infrastructure.Goods;

/// <summary>
/// Everybody's money. Characters have it in the pocket, at the bank and on the phone, and KV in their account; everybody
/// else has one purse, and the city's has no bottom. It changes in deals only.
/// </summary>
public sealed class Purses(WorldPlayers players, ICharacterBook characters, WorldState state) : IScopeStart
{
    /// <summary>Whose. A deal that fails changes it back.</summary>
    public event Action<Holder>? Changed;

    public void OnScopeStart() => players.Spawning += player =>
    {
        foreach (var type in Enum.GetValues<EBalanceType>())
            Show(player, type, Get(player.Holder, type));
    };

    public ulong Get(Holder who, EBalanceType type = EBalanceType.Cash) => BalancesOf(who).GetBalance(TypeFor(who, type));

    /// <summary>Of a character's account, or of the account itself.</summary>
    public long KvOf(Holder who) => AccountOf(who) is { Kind: HolderKind.Account } account ? state.Of(account).Get<StoredAccount>().HardCurrency : 0;

    /// <summary>The card, or else the pocket, whichever holds so much; null when neither does.</summary>
    public EBalanceType? PocketFor(Holder who, ulong amount) => Get(who, EBalanceType.Bank) >= amount ? EBalanceType.Bank : Get(who) >= amount ? EBalanceType.Cash : null;

    /// <summary>As much of a <see cref="Bill"/> as they can pay.</summary>
    public ulong PartOf(ulong amount, Holder who)
    {
        var fromBank = Math.Min(amount, Get(who, EBalanceType.Bank));
        return fromBank + Math.Min(amount - fromBank, Get(who));
    }

    /// <summary>Says why they can't pay so much. Whoever has it elsewhere reads how to move it there.</summary>
    public string KeyForMissing(Holder who, EBalanceType type, ulong amount) =>
        who.Kind == HolderKind.Character && PartOf(amount, who) == amount ? NotEnoughMoneyNotifications.KeyOf(type) : "_notEnoughMoney";

    /// <param name="into">Where it arrives, when that is another balance than it comes from.</param>
    public Step Pay(Holder from, Holder to, ulong amount, EBalanceType type = EBalanceType.Cash, EBalanceType? into = null)
    {
        List<BalanceChange> changes = [];
        return new(from, to,
            () => Restore(from, type) + Restore(to, into ?? type),
            () => Take(from, type, amount, changes) ? null : new Refusal(KeyForMissing(from, type, amount), EResult.NotEnoughMoney),
            () => Put(to, into ?? type, amount, changes)) { Worth = () => amount, Balances = changes };
    }

    /// <summary>What the city pays for work. <see cref="GiftLimits"/> lets people pass on that much.</summary>
    public Step Earn(Holder who, ulong amount, EBalanceType type = EBalanceType.Cash) => Pay(Holder.City, who, amount, type) with { IsEarned = true };

    /// <summary>What nobody can refuse to pay: from the bank, then from the pocket, or the other way round, as far as it goes.</summary>
    public Step Bill(Holder from, Holder to, ulong amount, EBalanceType first = EBalanceType.Bank)
    {
        ulong paid = 0;
        List<BalanceChange> changes = [];
        return new(from, to,
            () => Restore(from, EBalanceType.Bank) + Restore(from, EBalanceType.Cash) + Restore(to, EBalanceType.Cash),
            () =>
            {
                paid = 0;
                foreach (var type in (ReadOnlySpan<EBalanceType>)[first, first == EBalanceType.Bank ? EBalanceType.Cash : EBalanceType.Bank])
                {
                    var part = from == Holder.City ? amount - paid : Math.Min(amount - paid, Get(from, type));
                    Take(from, type, part, changes);
                    paid += part;
                }

                return null;
            },
            () => Put(to, EBalanceType.Cash, paid, changes)) { Worth = () => paid, Balances = changes };
    }

    /// <summary>Between characters or accounts.</summary>
    public Step PayKv(Holder from, Holder to, long amount)
    {
        var (payer, receiver) = (AccountOf(from), AccountOf(to));
        return new(payer, receiver,
            () => RestoreKv(payer) + RestoreKv(receiver),
            () => amount >= 0 && (payer == Holder.City || TryAddKv(payer, -amount)) ? null : new Refusal("_donationNotEnoughHardCurrency", EResult.NotEnoughMoney),
            () => receiver == Holder.City || TryAddKv(receiver, amount) ? null : new Refusal("_purseFull"));
    }

    private Action Restore(Holder who, EBalanceType type)
    {
        var before = Get(who, type);
        return () => Set(who, type, before);
    }

    private bool Take(Holder who, EBalanceType type, ulong amount, List<BalanceChange> changes)
    {
        if (who == Holder.City)
            return true;
        if (Get(who, type) is var had && had < amount)
            return false;

        Set(who, type, had - amount, changes);
        return true;
    }

    private Refusal? Put(Holder who, EBalanceType type, ulong amount, List<BalanceChange> changes)
    {
        if (who == Holder.City)
            return null;
        if (Get(who, type) is var had && had > ulong.MaxValue - amount)
            return new Refusal("_purseFull");

        Set(who, type, had + amount, changes);
        return null;
    }

    private void Set(Holder who, EBalanceType type, ulong amount, List<BalanceChange>? changes = null)
    {
        type = TypeFor(who, type);
        var (balances, before) = (BalancesOf(who), Get(who, type));
        if (before == amount)
            return;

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

        if (who.Kind == HolderKind.Character && players.FindCharacter(who.Id) is { Object: not null } player)
            Show(player, type, amount);
        changes?.Add(new(who, type, before, amount));
        Changed?.Invoke(who);
    }

    private static EBalanceType TypeFor(Holder who, EBalanceType type) => who.Kind == HolderKind.Character ? type : EBalanceType.Cash;

    private BalanceData BalancesOf(Holder who) => who.Kind == HolderKind.Character && characters.Find(who.Id) is { } character
        ? character.Balances ??= new BalanceData()
        : state.Of(who).Get<BalanceData>();

    private Holder AccountOf(Holder who) => who.Kind switch
    {
        HolderKind.City or HolderKind.Account => who,
        HolderKind.Character when characters.Find(who.Id) is { } character => Holder.Account(character.UserId),
        _ => throw new ArgumentException($"{who} has no account", nameof(who)),
    };

    private Action RestoreKv(Holder account)
    {
        var before = KvOf(account);
        return () =>
        {
            if (account != Holder.City)
                state.Of(account).Get<StoredAccount>().HardCurrency = before;
        };
    }

    private bool TryAddKv(Holder account, long amount)
    {
        var record = state.Of(account).Get<StoredAccount>();
        if (amount < 0 ? record.HardCurrency < -amount : record.HardCurrency > long.MaxValue - amount)
            return false;

        record.HardCurrency += amount;
        return true;
    }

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
