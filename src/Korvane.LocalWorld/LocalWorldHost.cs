using Korvane.Game.API;
using Korvane.Game.Infrastructure.Network.Disconnect;
using Korvane.LocalWorld.API.Web;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon;
using Quillon.Network;
using Quillon.Storage;

#pragma warning disable RS0030 // Until its constructor ends there is no frame that could stand still.

namespace Korvane.LocalWorld;

/// <summary>
/// A world on this machine: back end, content host and game server. Clients reach it through HTTP and UDP only, so it
/// never shares an object with them. Whoever creates it runs its frames, or lets <see cref="Start"/> do that.
/// </summary>
public sealed class LocalWorldHost : IDisposable
{
    /// <summary>Its folder is called so where nobody has named another.</summary>
    internal const string Name = "Korvane World";

    /// <summary>When the world ends. Much is settled as somebody leaves, so nobody may still be listening when it is saved for the last time.</summary>
    private const double MostSecondsToLeave = 3, MostSecondsToHear = 2;

    private readonly WebServer _web;
    private readonly ConsoleWords _words;
    private HostThread? _thread;

    public LocalWorldHost(LocalWorldOptions options)
    {
        var door = options.Door ?? new WebDoor();
        (Services, OwnerServices) = (door.Services, door.OwnerServices);
        var web = Task.Run(() => new WebServer(door));
        var settings = new HostOptions
        {
            Name = Name, DataFolder = options.DataFolder, ThrowOnFault = options.EndsOnError,
            RandomSeed = options.Seed ?? Environment.TickCount, WaitsForWorkers = options.Seed is not null,
        };
        PrivateFolder.Open(settings.DataFolder); // it knows addresses and passwords of others
        DiskSpace.Demand(settings.DataFolder);
        Host = new Host(settings);
        using var entered = Host.Enter();
        options.Prepare?.Invoke(Host);
        Host.Add(options);
        Host.Add(options.Faults);
        GameServer.Start(Host, options);
        var keepers = Host.Scopes.Build("World", Keepers.Register);
        _words = keepers.Resolve<ConsoleWords>();
        HasLostSave = keepers.Resolve<WorldState>().IsLost;
        foreach (var keeper in keepers.Resolve<IEnumerable<ICommands>>())
            Host.Get<NetworkServer>().Answer(keeper);
        _web = web.Result;
        _web.Open(Host, keepers.Resolve<IEnumerable<IWebRoutes>>());
    }

    public Host Host { get; }

    /// <summary>It is empty since nobody could read what was saved. The files are still there, with "broken" in their names.</summary>
    public bool HasLostSave { get; }

    /// <summary>Where a client on this machine finds the back end.</summary>
    public ServiceAddresses Services { get; }

    /// <summary>The same for whoever owns the world.</summary>
    public ServiceAddresses OwnerServices { get; }

    /// <summary>The world lives in real time on a thread of its own.</summary>
    public static LocalWorldHost Start(LocalWorldOptions options)
    {
        LocalWorldHost world = null!; // the thread sets it before its constructor returns
        var thread = new HostThread("World", () => (world = new LocalWorldHost(options)).Host);
        world._thread = thread;
        return world;
    }

    /// <summary>Runs a line as if it were typed into the world's terminal, in its next frame. "help" lists all words.</summary>
    public Task<string> Say(string line) => Host.Call(() => _words.Run(line));

    public void Dispose()
    {
        _web.Dispose();
        if (_thread is null)
        {
            Host.Dispose();
            return;
        }

        Task.WaitAny([Host.Call(SendEverybodyHome).Unwrap()], TimeSpan.FromSeconds(MostSecondsToLeave));
        _thread.Dispose();
    }

    /// <summary>Those who play get told that the world ends, and leave as soon as they have heard it.</summary>
    private async Task SendEverybodyHome()
    {
        var server = Host.Get<NetworkServer>();
        foreach (var client in server.Connections)
            server.Dismiss(client, EDisconnectReason.ServerRestarting, patience: MostSecondsToHear);
        await Host.Tasks.Until(() => server.Connections.Count == 0);
    }
}
