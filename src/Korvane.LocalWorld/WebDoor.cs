using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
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
        OwnerServices = Services with { ApiUrl = $"{address}{OwnerPath}/api/" };
    }

    /// <summary>For everybody.</summary>
    public ServiceAddresses Services { get; }

    /// <summary>For the game that has started the world. Who comes this way owns it, so tell it to nobody.</summary>
    public ServiceAddresses OwnerServices { get; }

    internal string OwnerPath { get; } = $"/{RandomNumberGenerator.GetHexString(32, lowercase: true)}";

    /// <summary>The web server takes it over, and closes it.</summary>
    internal Socket Socket { get; } = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);

    /// <summary>The port of an earlier run if it is free, so that players find the world again.</summary>
    public static WebDoor Reopen(int port)
    {
        try
        {
            return new WebDoor(port);
        }
        catch (SocketException) when (port != 0)
        {
            return new WebDoor();
        }
    }
}
