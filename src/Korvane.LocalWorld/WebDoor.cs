using System.Net;
using System.Net.Sockets;
using Korvane.Game.API;

namespace Korvane.LocalWorld;

/// <summary>Where clients on this machine knock. It can be open before the world is: their requests then wait for it.</summary>
public sealed class WebDoor
{
    /// <param name="port">0 = any free one.</param>
    public WebDoor(int port = 0)
    {
        Socket.Bind(new IPEndPoint(IPAddress.Loopback, port));
        Socket.Listen();
        var address = $"http://{Socket.LocalEndPoint}";
        Services = new() { ApiUrl = $"{address}/api/", DeviceGraphicsUrl = $"{address}/api/graphics", SiteUrl = $"{address}/site/" };
    }

    public ServiceAddresses Services { get; }

    /// <summary>The web server takes it over, and closes it.</summary>
    internal Socket Socket { get; } = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
}
