using Korvane.Game.API;
using Korvane.Game.API.NetAdapter;
using Korvane.Game.API.Request.Data;
using Korvane.Game.API.Response;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.Extensions;

namespace Korvane.Game.UI.MainMenu.View.Authorization;

/// <summary>
/// Gets people in and out: registration, login by hand, with the saved credentials, and again when the back end no longer
/// takes the token.
/// </summary>
public sealed class AuthorizationService : IDisposable
{
    /// <summary>The riddle before a login may take two minutes.</summary>
    public const float LongestRequestSeconds = 150;

    private const double ReloginCooldownSeconds = 20;
    private const string Country = "1";

    private readonly IClientNetAdapter _adapter;
    private readonly AccountPersistentService _account;
    private readonly AccountService _accounts;
    private readonly EarlyLogin _early;
    private readonly Clock _time;
    private CancellationTokenSource? _request; // a newer login or registration ends the one before
    private double _lastRelogin = double.NegativeInfinity;
    private int _running; // logins, registrations and logouts; a refused token belongs to them

    public AuthorizationService(IClientNetAdapter adapter, AccountPersistentService account, AccountService accounts, EarlyLogin early, Clock time)
    {
        (_adapter, _account, _accounts, _early, _time) = (adapter, account, accounts, early, time);
        adapter.Unauthorized += OnUnauthorized;
    }

    public event Action<EMenuViewState>? ViewChangeRequest;

    /// <summary>It is time for <see cref="AutoLoginAsync"/>, with a sign that an answer is awaited.</summary>
    public event Action? AutoLoginRequested;

    public event Action<EAuthorizationMod>? ModeChanged;

    public EAuthorizationMod Mode { get; private set; } = EAuthorizationMod.Login;

    public bool IsLoggedIn => CanAutoLogin && _account.Token.Length > 0;

    public bool CanAutoLogin => _account.HasCredentials();

    public void Dispose()
    {
        _adapter.Unauthorized -= OnUnauthorized;
        _request = _request.CancelToNull();
    }

    public void SetViewModType(EAuthorizationMod mode)
    {
        Mode = mode;
        ModeChanged?.Invoke(mode);
    }

    /// <summary>Opens the authorization screen.</summary>
    public void Open(EAuthorizationMod mode)
    {
        SetViewModType(mode);
        ViewChangeRequest?.Invoke(EMenuViewState.Authorization);
    }

    /// <summary>Back to the welcome screen.</summary>
    public void Close() => ViewChangeRequest?.Invoke(EMenuViewState.Welcome);

    /// <summary>False when nobody has logged in on this machine yet.</summary>
    public bool TryAutoLogin()
    {
        if (!CanAutoLogin)
            return false;

        AutoLoginRequested?.Invoke();
        return true;
    }

    public Task<AuthorizationResponse> AutoLoginAsync() => LoginAsync(_account.Login, _account.Password, _early.Take());

    public Task<AuthorizationResponse> LoginAsync(string login, string password) => LoginAsync(login, password, begun: null);

    private Task<AuthorizationResponse> LoginAsync(string login, string password, Task<LoginResponse?>? begun) => EnterAsync(
        async () => await (begun ?? _adapter.LoginAsync(login, password)),
        new CredentialsData(login, login == _account.Login ? _account.Email : "", password), ApiErrorKeys.UserNotFound, ApiErrorKeys.BadCredentials);

    public Task<AuthorizationResponse> AccountCreateSecondStepAsync(string login, string email, string password, string confirmation) => EnterAsync(
        async () => await _adapter.RegistrationAsync(new RegistrationData
        {
            Login = login,
            Email = email,
            Password = password,
            PasswordConfirmation = confirmation,
            Country = Country,
        }),
        new CredentialsData(login, email, password), ApiErrorKeys.Unknown, ApiErrorKeys.Unknown);

    /// <summary>False when the back end kept the session; the player then stays in the lobby.</summary>
    public async Task<bool> LogoutAsync()
    {
        _running++;
        try
        {
            if (!await _adapter.LogoutAsync())
                return false;
        }
        catch (ApiUnauthorizedException)
        {
            // The session had ended before, which is what we wanted.
        }
        catch (ApiException e)
        {
            Log.Warning("The logout did not reach the back end", e);
            return false;
        }
        finally
        {
            _running--;
        }

        _account.Logout();
        ViewChangeRequest?.Invoke(EMenuViewState.Welcome);
        return true;
    }

    /// <param name="refusal">The text for an answer that gives no reason.</param>
    /// <param name="rejection">The same for a status of 401.</param>
    private async Task<AuthorizationResponse> EnterAsync(
        Func<Task<ValidationError?>> request, CredentialsData credentials, string refusal, string rejection)
    {
        _request = _request.CancelToNew();
        var token = _request.Token;
        _running++;
        try
        {
            var response = await request();
            if (token.IsCancellationRequested)
                return new AuthorizationResponse(ApiErrorKeys.ConnectionLost);
            if (response is null)
                return new AuthorizationResponse(ApiErrorKeys.Server);
            if (response.HasError)
                return new AuthorizationResponse(ApiErrorKeys.ResolveResponse(response, refusal), response.ErrorMessages);

            _account.SaveCredentials(credentials);
            await _accounts.LoadAsync(token);
        }
        catch (ApiServerException e)
        {
            var code = Helper.DeserealizeJsonString<ValidationError>(e.ResponseBody)?.Error;
            return new AuthorizationResponse(
                ApiErrorKeys.Resolve(code, e is ApiUnauthorizedException ? rejection : ApiErrorKeys.Server));
        }
        catch (ApiException e)
        {
            Log.Warning("The back end did not answer", e);
            return new AuthorizationResponse(ApiErrorKeys.ConnectionLost);
        }
        finally
        {
            _running--;
        }

        if (!token.IsCancellationRequested)
            ViewChangeRequest?.Invoke(EMenuViewState.Lobby);
        return default;
    }

    /// <summary>The session has ended somewhere else. Once in a while we log in again without asking.</summary>
    private void OnUnauthorized(string refusedToken)
    {
        if (_running > 0 || refusedToken != _account.Token)
            return; // a late answer to a request with an older token says nothing about the new one

        _account.Token = "";
        Open(EAuthorizationMod.Login);
        if (_time.RealTime - _lastRelogin < ReloginCooldownSeconds)
            return;

        _lastRelogin = _time.RealTime;
        TryAutoLogin();
    }
}
