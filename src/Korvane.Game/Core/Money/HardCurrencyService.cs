/*
 * Keeps the account's hard currency at hand: it starts from the current account, or 0 without one,
 * then follows AccountChanged until disposed.
 */
using Korvane.Game.API.Response;
using Korvane.Game.Infrastructure.Account;

namespace Korvane.Game.Core.Money;

/// <summary>How much of the premium currency the account has.</summary>
public sealed class HardCurrencyService : IDisposable
{
    private readonly AccountPersistentService _account;

    public HardCurrencyService(AccountPersistentService account)
    {
        _account = account;
        Amount = account.Account?.HardCurrency ?? 0;
        account.AccountChanged += OnAccountChanged;
    }

    public event Action<long>? Changed;

    public long Amount { get; private set; }

    public bool HasEnough(long cost) => Amount >= cost;

    public void SetAmount(long amount)
    {
        if (amount == Amount)
            return;

        // Amount is set before the event, so a handler that reads the property sees the new value.
        Amount = amount;
        Changed?.Invoke(amount);
    }

    public void Dispose() => _account.AccountChanged -= OnAccountChanged;

    private void OnAccountChanged(AccountResponse? account)
    {
        // A null account leaves the last amount standing.
        if (account is not null)
            SetAmount(account.HardCurrency);
    }
}
