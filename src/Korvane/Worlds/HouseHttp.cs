using System.Net.Security;
using Korvane.LocalWorld.API.Web;

namespace Korvane.Worlds;

/// <summary>Requests to a world in the same house, which proves by its mark who it is.</summary>
internal static class HouseHttp
{
    public static HttpMessageHandler To(string mark) => new SocketsHttpHandler
    {
        AllowAutoRedirect = false,
        SslOptions = new()
        {
            RemoteCertificateValidationCallback = (_, certificate, _, errors) => errors == SslPolicyErrors.None
                || certificate is not null && HouseKey.MarkOf(certificate).Equals(mark, StringComparison.OrdinalIgnoreCase),
        },
    };
}
