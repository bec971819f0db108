using System.Net.Security;
using System.Security.Cryptography;
using Korvane.LocalWorld.API.Web;

namespace Korvane.Worlds;

/// <summary>Requests to a world in the same house, which proves by its mark who it is.</summary>
internal static class HouseHttp
{
    private const int MarkLetters = 2 * SHA256.HashSizeInBytes;

    /// <summary>Throws when some of it was lost on the way to the player.</summary>
    public static string Check(string mark) => mark.Length == MarkLetters && mark.All(char.IsAsciiHexDigit)
        ? mark
        : throw new ArgumentException($"This address isn't whole: behind its # belong {MarkLetters} digits and letters from A to F. Copy all of it");

    public static HttpMessageHandler To(string mark) => new SocketsHttpHandler
    {
        AllowAutoRedirect = false,
        UseProxy = false, // it leads out of the house
        SslOptions = new()
        {
            RemoteCertificateValidationCallback = (_, certificate, _, errors) => errors == SslPolicyErrors.None
                || certificate is not null && HouseKey.MarkOf(certificate).Equals(mark, StringComparison.OrdinalIgnoreCase),
        },
    };
}
