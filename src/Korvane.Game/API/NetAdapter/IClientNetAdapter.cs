using Korvane.Game.API.Request.Data;
using Korvane.Game.API.Response;

namespace Korvane.Game.API.NetAdapter;

/// <summary>
/// All that the client asks of the back end. Refusals come back as records with an error code; an
/// <see cref="ApiException"/> means that there was no usable answer. A body that can't be read counts as no answer
/// at all: null, or a wrapper without its list.
/// </summary>
public interface IClientNetAdapter
{
    /// <summary>A request was answered with 401. Says which token it had carried, since a newer one may be in use.</summary>
    event Action<string>? Unauthorized;

    Task<LoginResponse?> LoginAsync(string login, string password);

    /// <summary>False when the back end did not confirm it; the token then stays.</summary>
    Task<bool> LogoutAsync();

    Task<StatusResponse?> LoginValidateAsync(string login);
    Task<StatusResponse?> EmailValidateAsync(string email);
    Task<RegistrationResponse?> RegistrationAsync(RegistrationData data);
    Task<PlayerCreateResponse?> PlayerCreateAsync(PlayerCreateData data);
    Task<PlayerSkinCreateResponse?> PlayerSkinCreateAsync(PlayerSkinCreateData data);
    Task<AccountResponseWrapper> GetAccountAsync();

    /// <summary>Those of all servers when the id is below 1.</summary>
    Task<PlayerListResponseWrapper> GetPlayerListAsync(int serverId);

    Task<List<ClientVersionResponse>?> GetClientVersionsAsync();
    Task<List<CdnSourceResponse>?> GetCdnSourcesAsync();
    Task<DeviceGraphicsResponse?> SendDeviceInfoAsync(IReadOnlyDictionary<string, object?> report);
    Task<ServerListResponseWrapper> GetServersListAsync();
    Task<NewsResponseWrapper> GetNewsAsync(int newsId, string language);
    Task<NewsListResponseWrapper> GetNewsListAsync(string language, int page);
    Task<BaseResponse?> ConfirmationCodeRequestAsync(ConfirmationCodeRequest request);
    Task<VerifyConfirmCodeResponse?> VerifyConfirmCodeAsync(VerifyConfirmCodeRequest request);
    Task<BaseResponse?> ResetPasswordAsync(ResetPasswordRequest request);
}
