/*
 * Steps a local world and a client's host in turn on the calling thread, so that a test can wait
 * for the web API without a second thread. Ask starts a request inside the client's host and runs
 * both sides until its task ends; Register is one such request. The world belongs to the caller
 * and isn't disposed here.
 */
using System.Net;
using System.Net.Sockets;
using Korvane.Game.API.NetAdapter;
using Korvane.Game.API.Request.Data;
using Korvane.Game.API.Response;
using Korvane.Game.Infrastructure.Account;
using Quillon;
using Quillon.Testing;

namespace Korvane.LocalWorld.Tests.API;

/// <summary>A client of the back end of a local world, through the game's real adapter.</summary>
internal sealed class Visitor : IDisposable
{
    private readonly TempFolder _folder = new();
    private readonly Host _host;

    /// <param name="address">Of this machine, if not the usual one.</param>
    public Visitor(LocalWorldHost world, string? address = null)
    {
        World = world;
        _host = new Host(new HostOptions { DataFolder = _folder.Path, Http = address is null ? null : From(IPAddress.Parse(address)) });
        using var entered = _host.Enter();
        Account = new AccountPersistentService(_host.Credentials, _host.Preferences);
        var addresses = world.Services;
        Adapter = new ClientNetAdapter(Account, addresses, _host.Http, _host.App);
    }

    /// <summary>
    /// Ask steps whichever world is set here, but Adapter keeps the addresses it got in the
    /// constructor.
    /// </summary>
    public LocalWorldHost World { get; set; }
    public AccountPersistentService Account { get; }
    public IClientNetAdapter Adapter { get; }

    public RegistrationResponse? Register(string login, string? email = null, string password = "nine bowls") =>
        Ask(adapter => adapter.RegistrationAsync(new RegistrationData
        {
            Login = login,
            Email = email ?? $"{login}@korvane.test",
            Password = password,
            PasswordConfirmation = password,
            Country = "1",
        }));

    /// <summary>Runs both sides until the answer is there.</summary>
    public T Ask<T>(Func<IClientNetAdapter, Task<T>> request)
    {
        Task<T> answer;
        using (_host.Enter())
            answer = request(Adapter);
        // Each round gives both hosts 0.02 seconds of their own time for about a millisecond of
        // sleep. The limit of 300,000 ms is real time.
        for (var end = Environment.TickCount64 + 300_000; !answer.IsCompleted && Environment.TickCount64 < end; Thread.Sleep(1))
        {
            World.Host.Frame(0.02);
            _host.Frame(0.02);
        }

        // GetResult throws the request's own exception, not an AggregateException.
        return answer.IsCompleted ? answer.GetAwaiter().GetResult() : throw new TimeoutException("The back end is silent");
    }

    private static SocketsHttpHandler From(IPAddress address) => new()
    {
        ConnectCallback = async (call, token) =>
        {
            var socket = new Socket(SocketType.Stream, ProtocolType.Tcp);
            // Binding before connecting fixes the address the server sees; port 0 lets the system
            // choose a free one.
            socket.Bind(new IPEndPoint(address, 0));
            await socket.ConnectAsync(call.DnsEndPoint, token);
            return new NetworkStream(socket, ownsSocket: true);
        },
    };

    public void Dispose()
    {
        _host.Dispose();
        _folder.Dispose();
    }
}
