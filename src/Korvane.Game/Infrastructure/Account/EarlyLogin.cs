using Korvane.Game.API.NetAdapter;
using Korvane.Game.API.Response;

namespace Korvane.Game.Infrastructure.Account;

/// <summary>Who comes back is logged in while the menu still loads, and finds it open at the lobby.</summary>
public sealed class EarlyLogin(IClientNetAdapter adapter, AccountPersistentService account)
{
    private Task<LoginResponse?>? _login; // null for newcomers

    public void Begin()
    {
        if (!account.HasCredentials())
            return;

        _login = adapter.LoginAsync(account.Login, account.Password);
        _login.ContinueWith(static failed => failed.Exception, TaskContinuationOptions.OnlyOnFaulted); // the menu tries again, and tells
    }

    /// <summary>Null unless it is still under way. What has failed is worth a new try.</summary>
    public Task<LoginResponse?>? Take() => _login is { IsCompleted: false } ? _login : null;
}
