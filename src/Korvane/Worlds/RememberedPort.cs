using System.Globalization;
using System.Net;
using System.Net.Sockets;
using Korvane.LocalWorld;
using Korvane.LocalWorld.API.Web;
using Quillon;
using Quillon.Storage;

namespace Korvane.Worlds;

/// <summary>A world for several players opens where it was open the last time, so that they find it again after a restart.</summary>
internal static class RememberedPort
{
    /// <param name="port">Of the keeper's choice; 0 = the last one.</param>
    public static WebDoor Open(HostOptions settings, int port, HouseKey? key)
    {
        var file = Path.Combine(settings.DataFolder, "last-port");
        var door = port > 0 ? new WebDoor(port, key) : WebDoor.Reopen(Read(file), key);
        try
        {
            AtomicFile.Write(file, System.Text.Encoding.ASCII.GetBytes(PortOf(door).ToString(CultureInfo.InvariantCulture)));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // It is only harder to find the next time.
        }

        return door;
    }

    /// <summary>The same for both, since one rule of a firewall lets them through, unless somebody else has it.</summary>
    public static int ForGame(WebDoor door, int port)
    {
        if (port > 0)
            return port;

        try
        {
            using var trial = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
            trial.Bind(new IPEndPoint(door.Key is null ? IPAddress.Loopback : IPAddress.Any, PortOf(door)));
            return PortOf(door);
        }
        catch (SocketException)
        {
            return 0;
        }
    }

    private static int PortOf(WebDoor door) => new Uri(door.Services.ApiUrl).Port;

    private static ushort Read(string file)
    {
        try
        {
            return File.Exists(file) && ushort.TryParse(PatientFile.ReadAllBytes(file), out var last) ? last : (ushort)0;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return 0;
        }
    }
}
