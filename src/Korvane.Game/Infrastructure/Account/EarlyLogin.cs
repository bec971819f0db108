using Korvane.Game.API;
using Korvane.Game.API.NetAdapter;
using Korvane.Game.API.Response;

namespace Korvane.Game.Infrastructure.Account;

/// <summary>Who comes back is logged in while the menu still loads, and finds it open at the lobby.</summary>
public sealed class EarlyLogin(IClientNetAdapter adapter, AccountPersistentService account)
{
    private Task<LoginResponse?>? _login; // null for newcomers

    /// <summary>Never fails: the menu tries again, and tells.</summary>
    public async Task BeginAsync()
    {
        if (!account.HasCredentials())
            return;

        _login = adapter.LoginAsync(account.Login, account.Password);
        await ((Task)_login).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
    }

    /// <summary>Once, for the menu. Null when it is worth another try, and not when the password was refused: few tries are allowed.</summary>
    public Task<LoginResponse?>? Take()
    {
        (var login, _login) = (_login, null);
        return login is null or { IsCompleted: false } || IsRefused(login) ? login : null;
    }

    private static bool IsRefused(Task<LoginResponse?> login) => login.IsFaulted
        ? login.Exception.InnerException is ApiUnauthorizedException
        : login is { IsCompletedSuccessfully: true, Result.HasError: true };
}
