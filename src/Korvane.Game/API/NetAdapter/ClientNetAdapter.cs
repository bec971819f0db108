/*
 * Offers each back-end call as a method that picks the route, body and time limit and hands them
 * to one shared Helper over an ApiClient. Login and registration first ask PowSolver for a proof,
 * then post, then pass through Accept, which stores the token in the account service. The helper
 * reads the token back from there through TokenProvider, and LogoutAsync empties it. A counter,
 * _entries, decides which of several overlapping entries may store its token.
 */
using Korvane.Game.API.Request.Data;
using Korvane.Game.API.Response;
using Korvane.Game.API.Routes;
using Korvane.Game.Infrastructure.Account;

namespace Korvane.Game.API.NetAdapter;

/// <summary>Knows route, records and time limit of every request. Keeps the token in the account service.</summary>
public sealed class ClientNetAdapter : IClientNetAdapter
{
    /// <summary>
    /// Twice ApiClient's default of 15 seconds.
    /// </summary>
    private const int DeviceInfoTimeoutSeconds = 30;
    /// <summary>
    /// Shorter than ApiClient's default of 15 seconds.
    /// </summary>
    private const int CdnSourcesTimeoutSeconds = 8;

    private readonly Helper _helper;
    private readonly AccountPersistentService _account;
    private readonly ServiceAddresses _addresses;
    private readonly PowSolver _pow;
    /// <summary>
    /// Raised before the first await of each entry. If login 1 is still waiting when login 2
    /// starts, the count is 2, and a late answer to 1 no longer replaces the token.
    /// </summary>
    private int _entries; // logins and registrations so far; only the last one's answer opens a session

    public ClientNetAdapter(AccountPersistentService account, ServiceAddresses addresses, HttpClient http, Application app)
    {
        _account = account;
        _addresses = addresses;
        // A function and not a value, so a token stored after login is found without building the
        // helper anew.
        _helper = new Helper(new ApiClient(http, addresses.ApiUrl)) { TokenProvider = () => account.Token };
        // Looks up the subscribers when the helper raises its event, so they may join after
        // construction; with none, nothing happens.
        _helper.Unauthorized += token => Unauthorized?.Invoke(token);
        _pow = new PowSolver(_helper, app);
    }

    public event Action<string>? Unauthorized;

    public async Task<LoginResponse?> LoginAsync(string login, string password)
    {
        // Has to come before the wait for the proof, or the order of the answers and not of the
        // calls would decide who is last.
        var entry = ++_entries;
        var body = new OrderedDictionary<string, string?> { ["login"] = login, ["password"] = password };
        var proof = await _pow.ResolvePowAsync(PowSolver.PurposeLogin);
        // Without a solved proof the login is still sent, only without these three fields.
        if (proof.IsSolved)
        {
            body["challenge_id"] = proof.ChallengeId;
            body["nonce"] = proof.Nonce;
            body["device_fingerprint"] = proof.DeviceFingerprint;
        }

        var response = await Post<LoginResponse>(Source.ApiEndpointAuthLogin, body);
        return Accept(entry, response, response?.AccessToken);
    }

    /// <summary>
    /// Writes the hash and the proof into the caller's own data object, which keeps them after the
    /// call.
    /// </summary>
    public async Task<RegistrationResponse?> RegistrationAsync(RegistrationData data)
    {
        var entry = ++_entries;
        // Login, country and email are joined in this order with nothing between them; another
        // order would give another hash.
        data.HashKey = Helper.GenerateRegistrationHash(data.Login + data.Country + data.Email);
        var proof = await _pow.ResolvePowAsync(PowSolver.PurposeRegistration);
        if (proof.IsSolved)
            (data.ChallengeId, data.Nonce, data.DeviceFingerprint) =
                (proof.ChallengeId, proof.Nonce, proof.DeviceFingerprint);

        var response = await Post<RegistrationResponse>(Source.ApiEndpointAuthRegistration, data);
        return Accept(entry, response, response?.AccessToken);
    }

    /// <summary>
    /// True only when the back end answers 200. After any other status, or an exception, the token
    /// stays in place.
    /// </summary>
    public async Task<bool> LogoutAsync()
    {
        // With no token there is no session to end, so nothing is sent.
        if (string.IsNullOrEmpty(_account.Token))
            return false;

        using var response = await _helper.SendRequestAsync(
            _helper.PrepareRequestData(HttpMethod.Post, Source.ApiEndpointAuthLogout, new object()));
        if (response.StatusCode != System.Net.HttpStatusCode.OK)
            return false;

        _account.Token = "";
        return true;
    }

    public Task<StatusResponse?> LoginValidateAsync(string login) =>
        Post<StatusResponse>(Source.ApiEndpointAuthLoginValidate, new Dictionary<string, string> { ["login"] = login });

    public Task<StatusResponse?> EmailValidateAsync(string email) =>
        Post<StatusResponse>(Source.ApiEndpointAuthMailValidate, new Dictionary<string, string> { ["email"] = email });

    public Task<PlayerCreateResponse?> PlayerCreateAsync(PlayerCreateData data) =>
        Post<PlayerCreateResponse>(Source.ApiEndpointUsersPlayers, data);

    public Task<PlayerSkinCreateResponse?> PlayerSkinCreateAsync(PlayerSkinCreateData data) =>
        Post<PlayerSkinCreateResponse>(Source.ApiEndpointUsersPlayersSkinCreate, data);

    public Task<AccountResponseWrapper> GetAccountAsync() => Get<AccountResponseWrapper>(Source.ApiEndpointUsersMe);

    /// <summary>
    /// A serverId of 0 or below asks for the players without naming a server.
    /// </summary>
    public Task<PlayerListResponseWrapper> GetPlayerListAsync(int serverId) => Get<PlayerListResponseWrapper>(
        serverId > 0 ? Formatter.FormatApiEndpointUsersPlayersByServer(serverId) : Source.ApiEndpointUsersPlayers);

    public Task<List<ClientVersionResponse>?> GetClientVersionsAsync() =>
        Get<List<ClientVersionResponse>>(Source.ApiEndpointClientVersions);

    /// <summary>
    /// Takes the longer overload for the sake of its time limit. That one wants a body too, but
    /// ApiClient sends none with a GET.
    /// </summary>
    public Task<List<CdnSourceResponse>?> GetCdnSourcesAsync() => _helper.SendRequestAsync<object, List<CdnSourceResponse>>(
        HttpMethod.Get, Source.ApiEndpointClientCdnSources, new object(), CdnSourcesTimeoutSeconds);

    public Task<DeviceGraphicsResponse?> SendDeviceInfoAsync(IReadOnlyDictionary<string, object?> report) =>
        _helper.SendRequestAsync<IReadOnlyDictionary<string, object?>, DeviceGraphicsResponse>(
            HttpMethod.Post, _addresses.DeviceGraphicsUrl, report, DeviceInfoTimeoutSeconds);

    public Task<ServerListResponseWrapper> GetServersListAsync() =>
        Get<ServerListResponseWrapper>(Source.ApiEndpointUsersServers);

    public Task<NewsResponseWrapper> GetNewsAsync(int newsId, string language) =>
        Get<NewsResponseWrapper>(Formatter.FormatApiEndpointNewsSingle(newsId, language));

    public Task<NewsListResponseWrapper> GetNewsListAsync(string language, int page) =>
        Get<NewsListResponseWrapper>(Formatter.FormatApiEndpointNews(language, page));

    /// <summary>
    /// Sends a copy with the hash filled in, so the caller's record stays as it was. A null email
    /// is hashed as an empty text.
    /// </summary>
    public Task<BaseResponse?> ConfirmationCodeRequestAsync(ConfirmationCodeRequest request) =>
        Post<BaseResponse>(Source.ApiEndpointAuthConfirmationCodeRequest, request with
        {
            HashKey = Helper.GenerateConfirmationCodeRequestHashKey(request.Email ?? ""),
        });

    public Task<VerifyConfirmCodeResponse?> VerifyConfirmCodeAsync(VerifyConfirmCodeRequest request) =>
        Post<VerifyConfirmCodeResponse>(Source.ApiEndpointAuthVerifyConfirmCode, request);

    public Task<BaseResponse?> ResetPasswordAsync(ResetPasswordRequest request) =>
        Post<BaseResponse>(Source.ApiEndpointAuthResetPassword, request);

    /// <summary>
    /// Like Post below, names no time limit; calls that need their own go to the helper directly.
    /// </summary>
    private Task<T?> Get<T>(string route) => _helper.SendRequestAsync<T>(HttpMethod.Get, route);

    private Task<TResult?> Post<TResult>(string route, object body) =>
        _helper.SendRequestAsync<object, TResult>(HttpMethod.Post, route, body);

    /// <summary>An answer with neither token nor error is none.</summary>
    private T? Accept<T>(int entry, T? response, string? token) where T : ValidationError
    {
        // An outdated entry leaves the stored token alone, yet its caller still gets the response
        // below.
        if (token is not null && entry == _entries)
            _account.Token = token;
        // A token returns the response, and so does an error, so that the caller can show it. A
        // null response, or one with neither, gives null.
        return token is not null || response is { HasError: true } ? response : null;
    }
}
