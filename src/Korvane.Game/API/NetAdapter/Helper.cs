using System.Net;
using System.Net.Mime;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Korvane.Game.API.NetAdapter;

/// <summary>Sends typed requests and reads typed answers.</summary>
public sealed class Helper(ApiClient client)
{
    public const string ContentType = MediaTypeNames.Application.Json;

    // They ship with every client, so they keep nobody out; the back end only sees that a client of ours asks.
    private const string RegistrationKey = "k7Rv-harbor";
    private const string PasswordResetKey = "q2Tz-beacon";

    /// <summary>Raised with the refused token, before the exception reaches the caller.</summary>
    public event Action<string>? Unauthorized;

    /// <summary>Used for every request while it is not empty.</summary>
    public string Token { get; set; } = "";

    /// <summary>Asked when there is no other token.</summary>
    public Func<string>? TokenProvider { get; set; }

    public RequestData PrepareRequestData<TBody>(
        HttpMethod method, string url, TBody body, string? token = null, int timeoutSeconds = 0)
    {
        var data = new RequestData
        {
            Url = url,
            Method = method,
            ContentType = ContentType,
            Token = !string.IsNullOrEmpty(token) ? token : Token.Length > 0 ? Token : TokenProvider?.Invoke(),
            TimeoutSeconds = timeoutSeconds,
        };
        data.SetBody(body);
        return data;
    }

    public async Task<HttpResponseMessage> SendRequestAsync(RequestData data)
    {
        try
        {
            return await client.SendRequestAsync(data);
        }
        catch (ApiUnauthorizedException)
        {
            Unauthorized?.Invoke(data.Token ?? "");
            throw;
        }
    }

    public async Task<TResult?> SendRequestAsync<TResult>(HttpMethod method, string url, string? token = null)
    {
        using var response = await SendRequestAsync(PrepareRequestData(method, url, new object(), token));
        return DeserealizeJsonString<TResult>(await ApiClient.ReadContentAsync(response));
    }

    public async Task<TResult?> SendRequestAsync<TBody, TResult>(
        HttpMethod method, string url, TBody body, int timeoutSeconds = 0) =>
        (await SendRequestWithStatusAsync<TBody, TResult>(method, url, body, timeoutSeconds)).Body;

    public async Task<(HttpStatusCode Status, TResult? Body)> SendRequestWithStatusAsync<TBody, TResult>(
        HttpMethod method, string url, TBody body, int timeoutSeconds = 0)
    {
        var data = PrepareRequestData(method, url, body, timeoutSeconds: timeoutSeconds);
        using var response = await SendRequestAsync(data);
        return (response.StatusCode, DeserealizeJsonString<TResult>(await ApiClient.ReadContentAsync(response)));
    }

    /// <summary>A text that does not fit gives the default: no answer, not a fault.</summary>
    public static T? DeserealizeJsonString<T>(string text)
    {
        try
        {
            return ApiJson.Read<T>(text);
        }
        catch (Exception e) when (e is JsonException or FormatException or InvalidOperationException or ArgumentException)
        {
            return default;
        }
    }

    public static string GenerateRegistrationHash(string text) => GenerateMd5Hash(RegistrationKey + text);

    public static string GenerateConfirmationCodeRequestHashKey(string text) =>
        ComputeMd5Hex(ComputeMd5Hex(PasswordResetKey + text));

    public static string ComputeMd5Hex(string text) =>
        Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    /// <summary>The second digest is taken over the 16 bytes of the first, not over their hexadecimal text.</summary>
    public static string GenerateMd5Hash(string text) =>
        Convert.ToHexStringLower(MD5.HashData(MD5.HashData(Encoding.UTF8.GetBytes(text))));
}
