/*
 * Remembers the last cash amount of the player's money provider and plays one sound when cash
 * grows and another when it does not.
 */
using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Scopes;

namespace Korvane.Game.Core.Money;

/// <summary>Lets the player hear cash come and go.</summary>
public sealed class MoneySounds(Own<INetworkMoneyProvider> money, Host host) : IScopeStart
{
    private ulong _cash;

    public void OnScopeStart()
    {
        // The starting amount is read before the handler is attached, so the first change has
        // something to compare with.
        money.Follow(line => _cash = line.GetMoney(EBalanceType.Cash));
        money.Follow(line => line.MoneyChanged += OnMoneyChanged, line => line.MoneyChanged -= OnMoneyChanged);
    }

    private void OnMoneyChanged(EBalanceType type, ulong amount)
    {
        if (type != EBalanceType.Cash)
            return;

        // From 100 to 150 plays Cash, from 150 to 100 plays Note.
        host.Audio?.PlayInstanceOnce(amount > _cash ? "event:/Money/Cash" : "event:/Money/Note");
        _cash = amount;
    }
}
