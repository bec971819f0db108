/*
 * Checks which requests go through the proxy by reading the first line that arrives at a local
 * listener. The default proxy is shared by the whole process, so Dispose has to put the old one
 * back.
 */
using System.Net;
using System.Net.Sockets;

namespace Quillon.Tests;

public sealed class ProxyTests : IDisposable
{
    private readonly TcpListener _door = new(IPAddress.Loopback, 0);
    private readonly IWebProxy _usual = HttpClient.DefaultProxy;

    /// <summary>The machine's proxy and a service on the machine listen at the same door.</summary>
    public ProxyTests()
    {
        _door.Start();
        HttpClient.DefaultProxy = new WebProxy(_door.LocalEndpoint.ToString());
    }

    public void Dispose()
    {
        HttpClient.DefaultProxy = _usual;
        _door.Dispose();
    }

    [Theory]
    [InlineData("http://DOOR/play", "GET /play HTTP/1.1", Label = "what stays here is asked for directly")]
    [InlineData("https://one.test/play", "CONNECT one.test:443 HTTP/1.1")]
    public void Only_what_leaves_the_machine_asks_its_proxy(string address, string heard)
    {
        using var test = new TestHost();
        // Nobody answers, so the task is not awaited. A proxy would be sent the full address after
        // GET; the bare path proves a direct call.
        _ = test.Host.Http.GetAsync(address.Replace("DOOR", _door.LocalEndpoint.ToString()));
        using var caller = _door.AcceptTcpClient();
        using var line = new StreamReader(caller.GetStream());
        Assert.Equal(heard, line.ReadLine());
    }
}
