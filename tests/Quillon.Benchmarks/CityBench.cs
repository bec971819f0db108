/*
 * Runs a city world and its clients in one program over a network in memory, and times only the
 * world's share. Invite brings walkers in one at a time and then spreads them over a square,
 * Measure runs frames and condenses them to medians and averages, and Frame does one step:
 * network, world, then clients. A Walker is a client with a host of its own that logs in, asks for
 * a body and walks. Each step of its login waits for an answer of the world, so it needs frames of
 * both sides to get in.
 */
using System.Diagnostics;
using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.Game.API.Response;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.PlayerSpawn;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Network.Authentication;
using Korvane.Game.Infrastructure.Network.CustomNetworkManager;
using Korvane.Game.Infrastructure.Network.Disconnect;
using Korvane.Game.Infrastructure.WorldStreaming;
using Korvane.LocalWorld;
using Korvane.LocalWorld.API.Accounts;
using Korvane.LocalWorld.API.Connections;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.Traffic;
using Korvane.Plan;
using Quillon.Desktop;
using Quillon.Network;
using Quillon.Testing;

namespace Quillon.Benchmarks;

/// <summary>Players who walk about all over the city, with inhabitants and traffic around each of them. Only the world is timed.</summary>
internal sealed partial class CityBench : IDisposable
{
    private const double FrameSeconds = 1 / 50.0;
    private const float Side = 4000, Crowd = 60; // metres: of the city that they spread over, and of one lively street
    /// <summary>
    /// 3,000 frames are a minute of the world's time.
    /// </summary>
    private const int InCrowd = 20, MostFramesToEnter = 3000;

    private readonly MemoryNetwork _network = new();
    private readonly TempFolder _folder = new();
    private readonly LocalWorldHost _world;
    private readonly List<Walker> _walkers = [];

    private CityBench()
    {
        SharedCity.PrepareAsync().Wait();
        _world = new LocalWorldHost(new LocalWorldOptions
        {
            DataFolder = _folder.Subfolder("world"), GameTransport = _network.CreateTransport(), Seed = 1, MostPlayers = 500,
            EndsOnError = false,
        });
        // A first frame without any time passing, before the first client connects.
        _world.Host.Frame(0);
    }

    public static void Run(Table table, int players)
    {
        table.Section($"A city with {players} players all over it");
        // Disposed at the end of this block, so the first city with its clients is gone before the
        // street is measured.
        using (var city = new CityBench())
        {
            city.Invite(players, Side);
            var ticks = city.Measure();
            table.Add($"a tick, with {city.CountPeople()} people and {city.CountCars()} cars around them", ticks.Median, "ms", players <= 100 ? 5 : 10);
            table.Add("  by the clock, which other programs slow down", ticks.ByClock, "ms");
            table.Add("the slowest of a hundred ticks", ticks.Slowest, "ms", 20);
            table.Add("garbage of a tick", ticks.Garbage / 1000, "KB");
            table.Add("what each player receives in a second", ticks.SentPerPlayer / 1000, "KB", 30);
        }

        table.Section($"One street with {InCrowd} players");
        using (var street = new CityBench())
        {
            street.Invite(InCrowd, Crowd);
            var ticks = street.Measure();
            table.Add("a tick", ticks.Median, "ms", 5);
            table.Add($"what each player receives in a second, for {street._walkers.Average(static walker => walker.Client.Objects.Count):0} things in view",
                ticks.SentPerPlayer / 1000, "KB", 30);
        }
    }

    /// <summary>
    /// Clients go before the world that they are connected to, and the folder last, since the hosts
    /// keep their data in it.
    /// </summary>
    public void Dispose()
    {
        _walkers.ForEach(static walker => walker.Client.Host.Dispose());
        _world.Dispose();
        _folder.Dispose();
    }

    private int CountPeople() => _world.Host.Scopes.Newest.Resolve<StreetLife>().People.Count;
    private int CountCars() => _world.Host.Scopes.Newest.Resolve<Roadway>().Drivers.Count;

    /// <summary>
    /// May be called again on a running city. Numbers and folders follow the length of the list, so
    /// they don't clash with those of earlier walkers. Afterwards all players are placed anew, not
    /// just the new ones, and the fixed seed gives the same places in each run.
    /// </summary>
    private void Invite(int count, float side)
    {
        var random = new Random(1);
        var scope = _world.Host.Scopes.Newest;
        for (var i = 0; i < count; i++)
        {
            // The arguments are worked out before the walker is added, so the first gets folder 0
            // and character 1000, the second folder 1 and character 1001.
            _walkers.Add(new Walker(_network.CreateTransport(), _world.Host, _folder.Subfolder($"{_walkers.Count}"), (uint)(1000 + _walkers.Count)));
            for (var frames = 0; !_walkers[^1].IsIn; frames++) // one by one, or the last would wait too long for their keys
            {
                Frame();
                if (frames > MostFramesToEnter)
                    throw new TimeoutException($"Player {i} doesn't get in: {_walkers[^1]}");
            }
        }

        // Waits until the last one is in, because only a player with a body on the server can be
        // moved. A side of 4000 puts them up to 2000 m from the fountain along each axis, and
        // FindStreet turns that into a place to stand.
        foreach (var player in scope.Resolve<WorldPlayers>().All)
        {
            var place = FerrySquare.Fountain + new Vector2(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f) * side;
            player.Get<TrackedNetworkTransform>().ServerTeleport(scope.Resolve<Travels>().FindStreet(place));
        }
    }

    /// <summary>
    /// Warms up for 1,500 frames, 30 seconds of the world, then measures 500, which are 10 seconds.
    /// Expects at least one walker, as the bytes are divided by their number.
    /// </summary>
    private Ticks Measure()
    {
        const int WarmUp = 1500, Frames = 500;
        for (var i = 0; i < WarmUp; i++)
            Frame();
        var (sent, ticks) = (BytesSent(), new Tick[Frames]);
        for (var i = 0; i < Frames; i++)
            ticks[i] = Frame();
        // Sorted once for two figures: entry 250 is the median, and entry 495 is reached or
        // exceeded by only about one frame in a hundred, so a single outlier doesn't decide it.
        var times = ticks.Select(static tick => tick.Milliseconds).Order().ToArray();
        return new(times[Frames / 2], times[Frames * 99 / 100], ticks.Select(static tick => tick.ByClock).Order().ElementAt(Frames / 2),
            ticks.Average(static tick => tick.Garbage), (BytesSent() - sent) / (Frames * FrameSeconds) / _walkers.Count);
    }

    private long BytesSent() => _world.Host.Get<NetworkServer>().Connections.Sum(static connection => connection.BytesSent);

    /// <summary>
    /// The clients run after the clocks are read, so their work isn't in the figures. What they
    /// send reaches the world in a later step. Garbage is counted for this thread alone, while
    /// pauses of the collector are known only for the whole program.
    /// </summary>
    private Tick Frame()
    {
        _network.Advance(FrameSeconds);
        var (garbage, pauses) = (GC.GetAllocatedBytesForCurrentThread(), GC.GetTotalPauseDuration());
        var (start, startByClock) = (ThreadClock.Milliseconds, Stopwatch.GetTimestamp());
        _world.Host.Frame(FrameSeconds);
        var (milliseconds, byClock) = (ThreadClock.Milliseconds - start, Stopwatch.GetElapsedTime(startByClock).TotalMilliseconds);
        pauses = GC.GetTotalPauseDuration() - pauses;
        garbage = GC.GetAllocatedBytesForCurrentThread() - garbage;
        // Each walker has its own host, so they can run side by side. The call returns when the
        // last is done, so Invite may read IsIn right after.
        Parallel.ForEach(_walkers, static walker => walker.Frame(FrameSeconds));
        // A pause may last longer than the processor time that this thread spent, and the
        // difference would then be below zero.
        return new(Math.Max(milliseconds - pauses.TotalMilliseconds, 0), byClock, garbage);
    }

    /// <param name="Milliseconds">Of the processor. Without collections: they clear away what two hundred clients have left in this program.</param>
    private readonly record struct Tick(double Milliseconds, double ByClock, long Garbage);

    /// <summary>
    /// The first three are milliseconds, Garbage is the average of bytes in a tick, and
    /// SentPerPlayer is bytes in a second.
    /// </summary>
    private readonly record struct Ticks(double Median, double Slowest, double ByClock, double Garbage, double SentPerPlayer);

    /// <summary>A client that shows nothing.</summary>
    private sealed class Walker
    {
        /// <summary>
        /// Metres in a second. Sine and cosine of the character's number make a direction of length
        /// 1, so all walk at 1.4 m/s but not the same way.
        /// </summary>
        private readonly Vector3 _pace;
        /// <summary>
        /// Both keep a message from being sent again in each frame.
        /// </summary>
        private bool _isReady, _hasChosen;

        /// <summary>
        /// Builds everything inside the client's own host, which is entered for the length of the
        /// constructor. The account gets its token from the world before the authenticator is
        /// handed the account, and the client starts only when the handler for the offered places
        /// is set.
        /// </summary>
        public Walker(ITransport transport, Host world, string folder, uint characterId)
        {
            CharacterId = characterId;
            var host = new Host(new HostOptions { DataFolder = folder, ThrowOnFault = false });
            using var entered = host.Enter();
            Client = host.Add(new NetworkClient(host, new SecureTransport(transport), NetworkObjects.CreateTemplates()));
            var account = new AccountPersistentService(host.Credentials, host.Preferences) { Token = Register(world, characterId) };
            account.SetPlayerResponse(new PlayerResponseBase { Id = characterId });
            // Takes the last of the places offered, so an offer must have at least one.
            Client.Handle<SuggestSpawnPlayerMessage>(offer => Client.Send(new PlayerSpawnMessage(offer.Options![^1].Index)));
            var manager = new GameObject("Network");
            var authenticator = manager.Add<ServerAuthenticator>();
            authenticator.Construct(account, new DisconnectReasonHolder());
            host.Scenes.Active.Add(manager);
            manager.Add(new CustomNetworkManager { Port = world.Get<NetworkServer>().Port, Authenticator = authenticator }).StartClient();
            var (sin, cos) = MathF.SinCos(characterId);
            _pace = new Vector3(sin, 0, cos) * 1.4f;
        }

        public NetworkClient Client { get; }
        public uint CharacterId { get; }
        public bool IsIn { get; private set; }
        public bool IsStanding { get; set; }

        /// <summary>
        /// Goes through the login by what the client has reached: once authenticated it reports
        /// ready, and once it has a body it reports that the world is loaded and counts as in. The
        /// host's frame comes last, after these messages are handed to the client.
        /// </summary>
        public void Frame(double seconds)
        {
            if (Client.IsAuthenticated && !_isReady)
            {
                _isReady = true;
                Client.Ready();
                Client.Send(new PlayerReadyForSpawnMessage());
            }

            // The sign of the sine turns every 5π, about 15.7 seconds, so a walker goes some 22 m
            // one way and then back.
            if (Client.LocalPlayer is { } player)
            {
                // Back and forth, or they would leave their street.
                if (!IsStanding)
                    player.Object.Transform.Position += _pace * (float)(seconds * Math.Sign(Math.Sin(Client.Host.Time.RealTime / 5)));
                if (!_hasChosen)
                    Client.Send(new PlayerWorldLoadedMessage());
                _hasChosen = IsIn = true;
            }

            Client.Host.Frame(seconds);
        }

        public override string ToString() =>
            $"connected {Client.IsConnected}, let in {Client.IsAuthenticated}, ready {_isReady}, sees {Client.Objects.Count} things, has a body {Client.LocalPlayer is not null}";

        /// <summary>
        /// Enters an account and a character under the same number straight into the world's book,
        /// then opens a session for it. The client logs in with the token of that session, without
        /// any registration over the network.
        /// </summary>
        private static string Register(Host world, uint characterId)
        {
            var services = world.Scopes.Newest;
            var book = services.Resolve<AccountBook>();
            book.Add(new StoredAccount { Id = characterId });
            book.Add(new PlayerResponseBase { Id = characterId, UserId = characterId, ServerId = ConnectionKeeper.ServerId, FirstName = "Guest" });
            return services.Resolve<Sessions>().Open(characterId);
        }
    }
}
