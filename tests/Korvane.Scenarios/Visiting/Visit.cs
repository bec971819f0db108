using Korvane.Content.Delivery;
using Korvane.Content.Scenes;
using Korvane.Content.Traffic;
using Korvane.Game;
using Korvane.Game.API;
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Bootstrap;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.UI.RadialMenu;
using Korvane.LocalWorld;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.Visitors;
using Quillon;
using Quillon.Audio;
using Quillon.Audio.Voice;
using Quillon.Input;
using Quillon.Interface;
using Quillon.Network;
using Quillon.Physics;
using Quillon.Rendering;
using Quillon.Testing;

namespace Korvane.Scenarios.Visiting;

/// <summary>The whole game without a window, from its first screen on, beside a local world.</summary>
public sealed class Visit : Visitor, IDisposable
{
    private const double FrameSeconds = 1 / 50.0;
    private const int MostSeconds = 1200; // real ones, since a busy machine may need ten for one of the game
    private const int MostGameSeconds = 600; // generous, since they also pass while the loader waits for the disk
    private const double LettersPerSecond = 15, SecondsToThink = 6; // of somebody who sees all this for the first time

    private readonly MemoryNetwork _network;
    private readonly TempFolder? _folder; // the world's; null if it outlives this visit
    private readonly LocalWorldHost _world;
    private readonly List<Visit> _company; // all who live in this world
    private readonly bool _isFriend; // comes to somebody else's world
    private readonly WatchedLine _line = new();
    private readonly TestHost _game;
    private readonly HashSet<string> _read = [];
    private Onlooker? _onlooker;
    private string? _silence; // null while every request got its answer
    private string? _answer; // the console's last one
    private Barrier? _together; // null while only one of them does something

    /// <param name="isInhabited">People and cars cost time and get in the way, so only who looks at them asks for them.</param>
    /// <param name="microphone">With a tone in place of a voice.</param>
    /// <param name="isBackwards">Lists of services are read from their end; KORVANE_LISTS=backwards does so everywhere.</param>
    /// <param name="folder">Of a world that goes on in a later visit; by default it is a new one and ends with this.</param>
    /// <param name="endsOnError">Whoever wants to see something go wrong is told by the screen, and finds the errors in the log.</param>
    /// <param name="data">What a game has left behind with <see cref="LeaveData"/>, for the one who comes back.</param>
    public Visit(
        WorldFaults? faults = null, bool isInhabited = false, bool isBackwards = false, bool microphone = false, bool isTaught = false, TempFolder? folder = null,
        string? data = null, bool endsOnError = true)
    {
        IsTaught = isTaught;
        isBackwards |= Environment.GetEnvironmentVariable("KORVANE_LISTS") == "backwards";
        SharedCity.PrepareAsync().Wait(); // made once for all hosts, on no clock of theirs
        (_network, _company) = (new(), [this]);
        folder ??= _folder = new();
        _game = CreateGame(data, endsOnError);
        _world = new LocalWorldHost(new LocalWorldOptions
        {
            DataFolder = folder.Path, GameTransport = _network.CreateTransport(), Faults = faults ?? new(), Seed = 1,
            IsInhabited = isInhabited, Prepare = host => host.Scopes.ReadsBackwards = isBackwards,
        });
        if (microphone)
            Host.Add<IMicrophone>(new ToneMicrophone(new HostTimeProvider(Host.Time)));
        Open(_world.OwnerServices, isBackwards);
    }

    /// <summary>Somebody else in the same world, with a game of their own. Whoever runs, all run.</summary>
    public Visit(Visit friend, string? data = null)
    {
        (_network, _company, _world, _isFriend) = (friend._network, friend._company, friend._world, true);
        _game = CreateGame(data);
        Open(_world.Services, isBackwards: false);
        _company.Add(this);
    }

    public override Host Host => _game.Host;

    /// <summary>What somebody would have needed so far who reads every text once and thinks before each click. Nobody waits for it.</summary>
    public double SecondsOfReading { get; private set; }

    /// <summary>Scenarios know the HUD; only one is about the lessons.</summary>
    private bool IsTaught { get; }

    public Host World => _world.Host;

    /// <summary>No request reaches the back end meanwhile.</summary>
    public bool IsOffline { set => _line.IsCut = value; }

    /// <summary>To the world and back from it, for all who live there.</summary>
    public double DelaySeconds { set => _network.Faults = LinkFaults.None with { DelaySeconds = value }; }

    /// <summary>Null while nobody stands in the city.</summary>
    public IPlayer? Player => Client.LocalPlayer?.Object.Get<IPlayer>();

    /// <summary>Through the menu to a place in the city.</summary>
    public void Enter() => Enter(null);

    /// <param name="login">Of somebody who was here in an earlier visit; null for somebody new.</param>
    /// <returns>The login.</returns>
    public string Enter(string? login)
    {
        var entry = new QuickEntry(Host, Frame, login);
        entry.Run();
        return entry.Login;
    }

    /// <summary>As whoever played on this device before.</summary>
    public void Return()
    {
        Click("_lobbyPlay");
        Click("_spawnHere");
        RunUntil(() => Player is not null);
        Read();
    }

    /// <summary>The last thing before the end: what this device remembers outlives the visit.</summary>
    public string LeaveData()
    {
        Host.Preferences.Save();
        var (folder, kept) = (Host.Options.DataFolder, Host.Options.DataFolder + "-kept");
        Directory.Move(folder, kept);
        Directory.CreateDirectory(folder); // the game deletes its own
        return kept;
    }

    /// <summary>Each on a thread of their own, frame by frame, so that two days take no longer than one.</summary>
    public void PlayBeside(Visit friend, Action hers, Action his)
    {
        using var frames = new Barrier(2, _ => RunFrame());
        (_together, friend._together) = (frames, frames);
        Task.WaitAll(Start(this, hers), Start(friend, his));

        Task Start(Visit visit, Action play) => Task.Factory.StartNew(() =>
        {
            using var entered = visit.Host.Enter();
            try
            {
                play();
            }
            finally
            {
                visit._together = null;
                frames.RemoveParticipant();
            }
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>From now on, if somebody wants to see the scenarios.</summary>
    public void BeWatched() => _onlooker = Onlooker.IsWanted ? new(Host, Player!.Transform, new(-3, 7, -3)) : null;

    /// <summary>What it does, it does to this player.</summary>
    public override string Say(string line)
    {
        if (Player is { } player)
            line = $"as {player.OrderedPlayerId} {line}";
        lock (_world)
        using (_world.Host.Enter())
            return _answer = _world.Host.Scopes.Newest.Resolve<ConsoleWords>().Run(line);
    }

    public bool IsInMenu => Host.Scenes.Active is { Name: Constants.Scene.Menu, IsLoaded: true };

    /// <summary>The text stands on the screen, as a whole or in part.</summary>
    public bool Reads(string text) => Find(text) is not null;

    /// <summary>Clicks words instead of a key.</summary>
    public void ClickText(string text) => Hands.Click(Find(text)!);

    /// <summary>With Alt held, which frees the cursor for what lies over the street.</summary>
    public void Point(Action act)
    {
        Hands.Input.State.Key("leftAlt", true);
        Hands.Frame();
        act();
        Hands.Input.State.Key("leftAlt", false);
    }

    /// <summary>Goes to an entry of the open ring with the arrows, and takes it.</summary>
    /// <param name="entry">A star takes the first.</param>
    public void ChooseOnRing(string entry)
    {
        Read();
        for (var tries = 0; Hands.Interface.Focus is not RadialButton button || (entry != "*" && button.Object.FindInChildren<Label>()?.Text != Host.Texts.Get(entry)); tries++)
        {
            Assert.True(tries < 20, $"No arrow leads to {entry}");
            Hands.Key(Hands.Interface.Focus is RadialButton || tries % 2 == 0 ? "right" : "down"); // the only one may stand at the bottom
        }

        Hands.Key("enter");
        Read();
    }

    /// <summary>Presses E once the button says this. Whoever presses as it changes still means what it said before.</summary>
    public void Accept(string offer)
    {
        See(offer);
        Run(0.4);
        Hands.Key("e");
    }

    public override void Read()
    {
        base.Read();
        var letters = Labels.Where(label => label.Object.ActiveInHierarchy && _read.Add(label.Text)).Sum(static label => label.Text.Length);
        SecondsOfReading += SecondsToThink + letters / LettersPerSecond;
    }

    public override void RunUntil(Func<bool> condition)
    {
        var (end, gameEnd) = (Environment.TickCount64 + MostSeconds * 1000, Host.Time.RealTime + MostGameSeconds);
        for (; !condition(); Frame())
        {
            if (Environment.TickCount64 > end || Host.Time.RealTime > gameEnd)
                throw new TimeoutException($"The awaited state never came. The console last said: {_answer}. At {Player?.Position} one reads: "
                    + string.Join(" | ", Labels.Select(label => label.Text)));
        }
    }

    public void Dispose()
    {
        _onlooker?.Dispose();
        _company.Remove(this);
        _game.Dispose();
        _line.Dispose();
        if (_isFriend)
            return;

        _world.Dispose();
        _folder?.Dispose();
    }

    private TestHost CreateGame(string? data, bool endsOnError = true) => new(options =>
    {
        if (data is not null)
            Directory.Delete(options.DataFolder);
        return options with { Http = _line, WaitsForWorkers = true, DataFolder = data ?? options.DataFolder, ThrowOnFault = endsOnError };
    });

    private void Open(ServiceAddresses services, bool isBackwards)
    {
        Host.Scopes.ReadsBackwards = isBackwards;
        Host.Log.Written += entry =>
        {
            // On a busy machine the back end may take so long. The world never does.
            if (!_line.IsBusy && entry.Text.StartsWith(LoaderViewService.NoAnswer, StringComparison.Ordinal))
                _silence ??= entry.Text;
        };
        Host.Add(new ProjectConfig { Data = new() { UseTutorial = IsTaught } });
        Host.Add(new RenderWorld(Host));
        Host.Add(new PhysicsWorld(Host));
        Host.Add(new AudioSystem(Host));
        Host.Add<IImageDecoder>(new BlindDecoder());
        _ = Hands; // brings input and screens along
        Host.Add(new CursorRule(Host));
        GameContent.AddTo(Host);
        GameNetwork.AddTo(Host, _network.CreateTransport(), isSeen: Onlooker.IsWanted);
        GameScenes.Define(Host, services, isSeen: Onlooker.IsWanted);
        Host.Scenes.Load(Constants.Scene.Loader);
    }

    private IEnumerable<Label> Labels => Hands.Interface.Canvases.SelectMany(canvas => canvas.Object.FindAllInChildren<Label>());

    private Label? Find(string text) => Labels.FirstOrDefault(label => label.Text.Contains(text, StringComparison.Ordinal));

    private void Frame()
    {
        if (_together is { } frames)
            frames.SignalAndWait();
        else
            RunFrame();
    }

    /// <summary>Requests go through real sockets, so time must not run away from an answer that is on its way.</summary>
    private void RunFrame()
    {
        _network.Advance(FrameSeconds);
        using (_world.Host.Enter())
            _world.Host.Frame(FrameSeconds);
        foreach (var visit in _company)
        {
            using (visit.Host.Enter())
                visit.Host.Frame(FrameSeconds);
            if (visit._silence is not null)
                Assert.Fail(visit._silence);
        }

        _onlooker?.Show();
        Thread.Sleep(_company.Exists(static visit => visit._line.IsBusy) ? TimeSpan.FromSeconds(FrameSeconds) : TimeSpan.FromMilliseconds(1));
    }

    private sealed class WatchedLine() : DelegatingHandler(new SocketsHttpHandler())
    {
        private int _open;

        public bool IsCut { get; set; }
        public bool IsBusy => Volatile.Read(ref _open) > 0;

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken token)
        {
            if (IsCut)
                throw new HttpRequestException("The cable is pulled");

            Interlocked.Increment(ref _open);
            try
            {
                return await base.SendAsync(request, token);
            }
            finally
            {
                Interlocked.Decrement(ref _open);
            }
        }
    }

    private sealed class BlindDecoder : IImageDecoder
    {
        public Texture Decode(string name, ReadOnlySpan<byte> file, int maxSize) => new(name, 1, 1);
        public byte[] EncodePng(Texture texture) => [];
    }
}
