/*
 * Simulates 200 clients that walk about on one server, all in one process and joined by a network
 * in memory. Prepare puts the server on the caller's host and makes a separate host for each
 * client. MoveClients then advances the network by a tick and runs the clients' frames, but not
 * the server's, so the caller can time the server's host alone. Both sides use the same templates,
 * and one seeded random source supplies places and paces.
 */
using System.Numerics;
using Quillon.Network;

namespace Quillon.Benchmarks;

/// <summary>People who walk about on one server, which alone is timed.</summary>
internal sealed class ServerBench : IDisposable
{
    public const double TickSeconds = 1 / 20.0;

    private const int Clients = 200, Port = 7777;
    private const float Side = 1000; // of the square that they walk on

    private readonly MemoryNetwork _network = new();
    private readonly ServerIdentity _identity = ServerIdentity.Create();
    private readonly Random _random = new(1);
    /// <summary>
    /// Pace is in units per second, between -2 and 2 on each axis.
    /// </summary>
    private readonly List<(Host Host, NetworkClient Client, Vector3 Pace)> _walkers = [];

    public void Prepare(Host host)
    {
        var server = host.Add(new NetworkServer(host, new SecureTransport(_network.CreateTransport(), _identity), CreateTemplates())
        {
            Interest = new GridInterestManagement { VisRange = 200 },
        });
        // The 1 is the id under which CreateTemplates registers the walker; the two must agree.
        server.Connected += connection => server.SpawnPlayer(connection, 1, walker =>
            walker.Object.Transform.Position = new Vector3(_random.NextSingle(), 0, _random.NextSingle()) * Side);
        server.Start(Port);
        for (var i = 0; i < Clients; i++)
            AddWalker();
    }

    /// <summary>Everything that happens on the clients' machines.</summary>
    public void MoveClients()
    {
        _network.Advance(TickSeconds);
        foreach (var (host, client, pace) in _walkers)
        {
            // Ready is called only after authentication and not again once it has taken effect.
            if (client is { IsAuthenticated: true, IsReady: false })
                client.Ready();
            // There is no local player until the server has spawned one. The client moves it
            // itself, since its transform is synchronised from client to server.
            if (client.LocalPlayer is { } player)
                player.Object.Transform.Position += pace * (float)TickSeconds;
            host.Frame(TickSeconds);
        }
    }

    /// <summary>
    /// The server's host belongs to the caller and isn't disposed here.
    /// </summary>
    public void Dispose()
    {
        foreach (var (host, _, _) in _walkers)
            host.Dispose();
        _identity.Dispose();
    }

    private void AddWalker()
    {
        var host = new Host(new HostOptions());
        var client = host.Add(new NetworkClient(host, new SecureTransport(_network.CreateTransport()), CreateTemplates()));
        client.Connect("server", Port);
        _walkers.Add((host, client, new Vector3(_random.NextSingle() - 0.5f, 0, _random.NextSingle() - 0.5f) * 4));
    }

    private static NetworkTemplates CreateTemplates()
    {
        var templates = new NetworkTemplates();
        templates.Add(1, static () =>
        {
            var walker = new GameObject("Walker");
            walker.Add<NetworkObject>();
            walker.Add(new NetworkTransform { SyncDirection = SyncDirection.ClientToServer });
            return walker;
        });
        return templates;
    }
}
