using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using Korvane.Game.API;
using Korvane.LocalWorld.API.Web;

namespace Korvane.LocalWorld;

/// <summary>
/// Where clients knock: those on this machine, or with a key also those in the same house. It can be open before the world is;
/// their requests then wait for it.
/// </summary>
public sealed class WebDoor
{
    /// <param name="port">0 = any free one.</param>
    /// <param name="key">Null for this machine only.</param>
    public WebDoor(int port = 0, HouseKey? key = null)
    {
        Key = key;
        Socket.Bind(new IPEndPoint(key is null ? IPAddress.Loopback : IPAddress.Any, port));
        Socket.Listen();
        var address = key is null ? $"http://{Socket.LocalEndPoint}" : $"https://{AddressInHouse()}:{((IPEndPoint)Socket.LocalEndPoint!).Port}";
        Services = ServiceAddresses.At(address);
        OwnerServices = Services with { ApiUrl = $"{address}{OwnerPath}/api/" };
    }

    /// <summary>For everybody.</summary>
    public ServiceAddresses Services { get; }

    /// <summary>For the game that has started the world. Who comes this way owns it, so tell it to nobody.</summary>
    public ServiceAddresses OwnerServices { get; }

    /// <summary>Null for this machine only.</summary>
    public HouseKey? Key { get; }

    internal string OwnerPath { get; } = $"/{RandomNumberGenerator.GetHexString(32, lowercase: true)}";

    /// <summary>The web server takes it over, and closes it.</summary>
    internal Socket Socket { get; } = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);

    /// <summary>The port of an earlier run if it is free, so that players find the world again.</summary>
    public static WebDoor Reopen(int port, HouseKey? key = null)
    {
        try
        {
            return new WebDoor(port, key);
        }
        catch (SocketException) when (port != 0)
        {
            return new WebDoor(key: key);
        }
    }

    /// <summary>As the others in the house see this machine. Nothing is sent for that.</summary>
    private static IPAddress AddressInHouse()
    {
        try
        {
            using var way = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
            way.Connect(new IPEndPoint(new IPAddress([192, 0, 2, 1]), 9)); // an address that nobody has
            return ((IPEndPoint)way.LocalEndPoint!).Address;
        }
        catch (SocketException) // without any network
        {
            return IPAddress.Loopback;
        }
    }
}
