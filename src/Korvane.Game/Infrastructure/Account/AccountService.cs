using Korvane.Game.API;
using Korvane.Game.API.NetAdapter;

namespace Korvane.Game.Infrastructure.Account;

/// <summary>Fetches the account from the back end.</summary>
public sealed class AccountService(IClientNetAdapter adapter, AccountPersistentService account)
{
    public bool IsKnown => account.Account is not null;

    /// <summary>Never fails: without an answer the account stays as it was.</summary>
    public async Task LoadAsync(CancellationToken token)
    {
        try
        {
            var answer = await adapter.GetAccountAsync();
            if (!token.IsCancellationRequested && answer.Accounts is [{ } first, ..])
                account.SetAccount(first);
        }
        catch (ApiException e)
        {
            Log.Warning("The account did not load and stays as it was", e);
        }
    }
}
