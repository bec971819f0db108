/*
 * Turns a host into an address, pings it up to three times and returns the shortest round trip. A
 * first ping without an answer ends the measurement, so a silent host costs one timeout instead of
 * three. Failures of the network or the platform become Unavailable, while a cancellation isn't
 * caught here and reaches the caller.
 */
using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>Measures how far away a server is: the best of three echoes.</summary>
public sealed class ServerPingProbe
{
    /// <summary>
    /// Negative because 0 is a real result: a very near host can answer in less than a millisecond.
    /// </summary>
    public const int Unavailable = -1;

    private const int TimeoutMilliseconds = 2_000;
    private const int ExtraSampleCount = 2;

    private readonly HashSet<string> _troubles = []; // that the log has: the next try comes in seconds

    /// <summary>In milliseconds; negative when the host can't be found or doesn't answer.</summary>
    public async Task<int> MeasureAsync(string host, CancellationToken token)
    {
        try
        {
            if (await ResolveAsync(host, token) is not { } address)
                return Unavailable;

            var best = await SampleAsync(address, token);
            for (var i = 0; i < ExtraSampleCount && best != Unavailable; i++)
            {
                var sample = await SampleAsync(address, token);
                // A lost extra sample is skipped, as its -1 would otherwise win as the minimum:
                // 48, lost, 41 gives 41.
                if (sample != Unavailable)
                    best = Math.Min(best, sample);
            }

            return best;
        }
        catch (Exception e) when (e is PingException or SocketException or PlatformNotSupportedException)
        {
            // Keyed by the message alone, so two hosts that fail with the same message are logged
            // once, for the life of this probe.
            if (_troubles.Add(e.Message))
                Log.Warning($"{host} can't be measured", e);
            return Unavailable;
        }
    }

    private static async Task<IPAddress?> ResolveAsync(string host, CancellationToken token)
    {
        if (host.Length == 0)
            return null;
        // An address written in digits needs no lookup; only names go to DNS, which is asked for
        // IPv4 alone.
        if (IPAddress.TryParse(host, out var address))
            return address;

        return (await Dns.GetHostAddressesAsync(host, AddressFamily.InterNetwork, token)).FirstOrDefault();
    }

    private static async Task<int> SampleAsync(IPAddress address, CancellationToken token)
    {
        using var ping = new Ping();
        var reply = await ping.SendPingAsync(address, TimeSpan.FromMilliseconds(TimeoutMilliseconds), cancellationToken: token);
        return reply.Status == IPStatus.Success ? (int)reply.RoundtripTime : Unavailable;
    }
}
