using System.Reflection;
using System.Text;
using Autofac;
using Korvane.Content.Traffic;
using Korvane.Game.API.Response;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.PlayerSpawn;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Factory;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Network.Authentication;
using Korvane.Game.Infrastructure.Network.CustomNetworkManager;
using Korvane.Game.Infrastructure.Network.Disconnect;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.WorldStreaming;
using Korvane.Game.UI.Alert;
using Korvane.Game.UI.Notification;
using Korvane.LocalWorld.API.Accounts;
using Korvane.LocalWorld.API.Connections;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon;
using Quillon.Messaging;
using Quillon.Network;
using Quillon.Storage;
using Quillon.Testing;

namespace Korvane.LocalWorld.Tests;

/// <summary>A local world and people who play in it, moved by one clock.</summary>
internal sealed class TestCity : IDisposable
{
    private const double FrameSeconds = 1 / 50.0;

    private readonly MemoryNetwork _network = new();
    private readonly TempFolder _folder = new();
    private readonly List<Citizen> _citizens = [];
    private readonly bool _isInhabited;
    private readonly int _seed;

    /// <param name="isInhabited">Otherwise nobody is there but the test's own people.</param>
    public TestCity(bool isInhabited = false, int seed = 1)
    {
        SharedCity.PrepareAsync().Wait(); // or the first test's world would begin otherwise than the later ones
        (_isInhabited, _seed) = (isInhabited, seed);
        World = Open();
    }

    public LocalWorldHost World { get; private set; }
    public WorldFaults Faults { get; } = new();
    /// <summary>Of those who connect next. A client without services can't do all that a world tells it.</summary>
    public bool ThrowsOnFault { get; set; } = true;

    public LinkFaults Link { set => _network.Faults = value; }

    /// <summary>Everybody leaves, and the world begins again with what it has saved.</summary>
    /// <param name="isKilled">Then that is only what it had promised until now, and it has no time for more.</param>
    public void Restart(bool isKilled = false)
    {
        using var saved = new TempFolder();
        if (isKilled)
            CopyPromised(saved.Path);
        _citizens.ForEach(static citizen => citizen.Client.Host.Dispose());
        _citizens.Clear();
        World.Dispose();
        if (isKilled)
        {
            foreach (var late in SaveIn(World.Host.Options.DataFolder))
                PatientFile.Delete(late);
            CopySave(saved.Path, World.Host.Options.DataFolder);
        }

        World = Open();
    }

    /// <summary>Somebody who begins to connect.</summary>
    public Citizen Connect(uint characterId, string? token = null, bool isOwner = true)
    {
        var citizen = new Citizen(
            _network.CreateTransport(), World.Host.Get<NetworkServer>().Port,
            _folder.Subfolder($"{_citizens.Count}"), characterId, token ?? Register(World.Host, characterId, isOwner), ThrowsOnFault);
        _citizens.Add(citizen);
        return citizen;
    }

    /// <summary>Somebody who stands on Ferry Square.</summary>
    /// <param name="hasLoaded">Otherwise their machine is still busy with the city, or says so.</param>
    /// <param name="place">Whether it was offered or not; null for the last in the offer.</param>
    public Citizen Enter(uint characterId, bool isOwner = true, bool hasLoaded = true, EPlayerSpawnPositionType? place = null)
    {
        var citizen = Connect(characterId, isOwner: isOwner);
        RunUntil(() => citizen.Client.IsAuthenticated);
        citizen.Client.Ready();
        citizen.Client.Send(new PlayerReadyForSpawnMessage());
        RunUntil(() => citizen.Offer is not null);
        citizen.Client.Send(new PlayerSpawnMessage((int?)place ?? citizen.Offer![^1].Index));
        RunUntil(() => citizen.Client.LocalPlayer is not null);
        if (hasLoaded)
            citizen.Client.Send(new PlayerWorldLoadedMessage());
        Run(0.5); // until everybody near has seen the newcomer
        return citizen;
    }

    public string Say(string line)
    {
        using (World.Host.Enter())
            return Resolve<ConsoleWords>().Run(line);
    }

    /// <summary>A service of the world.</summary>
    public T Resolve<T>() where T : notnull => World.Host.Scopes.Newest.Resolve<T>();

    public void Run(double seconds)
    {
        for (var end = World.Host.Time.RealTime + seconds; World.Host.Time.RealTime < end;)
            Frame();
    }

    public void RunUntil(Func<bool> condition, double seconds = 10) => Patience.Await(condition, World.Host, seconds, Frame);

    /// <summary>Until the staff's record tells it; it is written beside the frames.</summary>
    public void RunUntilWritten(string text) => RunUntil(() => Record().Contains(text, StringComparison.Ordinal));

    /// <summary>What stands in the staff's record so far.</summary>
    public string Record()
    {
        var file = Path.Combine(World.Host.Options.DataFolder, "audit.jsonl");
        return File.Exists(file) ? Encoding.UTF8.GetString(PatientFile.ReadAllBytes(file)) : "";
    }

    public void Dispose()
    {
        var saved = _folder.Subfolder("killed");
        CopyPromised(saved);
        var forgotten = Forgotten.Find(Resolve<WorldState>(), saved);
        _citizens.ForEach(static citizen => citizen.Client.Host.Dispose());
        World.Dispose();
        _folder.Dispose();
        ForgetsNothingAttribute.Check(forgotten);
    }

    /// <summary>Gives somebody an account and the character of that number, and logs them in.</summary>
    public static string Register(Host world, uint characterId, bool isOwner = true)
    {
        var services = world.Scopes.Newest;
        var book = services.Resolve<AccountBook>();
        if (book.Find(characterId) is null) // or whoever comes back would be poor again
        {
            book.Add(new StoredAccount { Id = characterId });
            book.Add(new PlayerResponseBase
            {
                Id = characterId, UserId = characterId, ServerId = ConnectionKeeper.ServerId, FirstName = "Guest",
            });
        }

        var sessions = services.Resolve<Sessions>();
        var token = sessions.Open(characterId);
        if (isOwner)
            sessions.Crown(token);
        return token;
    }

    /// <summary>What a start would find if the world were killed now.</summary>
    private void CopyPromised(string folder)
    {
        Task promised;
        using (World.Host.Enter())
            promised = Resolve<WorldState>().KeepAsync();
        RunUntil(() => promised.IsCompleted);
        CopySave(World.Host.Options.DataFolder, folder);
    }

    private static IEnumerable<string> SaveIn(string folder) =>
        Directory.GetFiles(folder, "world.json*").Where(static file => !file.EndsWith(".next", StringComparison.Ordinal));

    private static void CopySave(string from, string to)
    {
        foreach (var file in SaveIn(from))
            File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
    }

    private LocalWorldHost Open()
    {
        var world = new LocalWorldHost(new LocalWorldOptions
        {
            DataFolder = _folder.Subfolder("world"),
            GameTransport = _network.CreateTransport(),
            IsInhabited = _isInhabited,
            Faults = Faults,
            Seed = _seed,
        });
        world.Host.Frame(0);
        return world;
    }

    private void Frame()
    {
        _network.Advance(FrameSeconds);
        World.Host.Frame(FrameSeconds);
        foreach (var citizen in _citizens)
        {
            if (!citizen.HasCrashed)
                citizen.Client.Host.Frame(FrameSeconds);
        }
    }
}

/// <summary>A client without screens: what connects it, and what it was told.</summary>
internal sealed class Citizen
{
    public Citizen(ITransport transport, int port, string folder, uint characterId, string token, bool throwsOnFault = true)
    {
        var host = new Host(new HostOptions { DataFolder = folder, RandomSeed = (int)characterId, ThrowOnFault = throwsOnFault });
        using var entered = host.Enter();
        Client = host.Add(new NetworkClient(host, new SecureTransport(transport), NetworkObjects.CreateTemplates()));
        Account = new AccountPersistentService(host.Credentials, host.Preferences) { Token = token };
        Account.SetPlayerResponse(new PlayerResponseBase { Id = characterId });
        Friendships = new FriendshipService(new(new LocalPlayerProvider(new Broker<LocalPlayerSpawnedMessage>())));
        Client.Spawned += seen => seen.Object.Find<NetworkFriendshipProvider>()?.Construct(Friendships);
        Client.Handle<SuggestSpawnPlayerMessage>(offer => Offer = offer.Options);

        host.Scopes.Build("City", static services =>
        {
            services.RegisterInstance(DispatchProxy.Create<IInventoryItemsConfigService, Nothing>());
            services.RegisterInstance(DispatchProxy.Create<IFactory, Nothing>());
        });

        var manager = new GameObject("Network");
        var authenticator = manager.Add<ServerAuthenticator>();
        authenticator.Construct(Account, Reason);
        host.Scenes.Active.Add(manager);
        manager.Add(new CustomNetworkManager { Port = port, Authenticator = authenticator }).StartClient();
    }

    public NetworkClient Client { get; }
    public AccountPersistentService Account { get; }
    public FriendshipService Friendships { get; }
    public DisconnectReasonHolder Reason { get; } = new();
    public SuggestSpawnPlayerOption[]? Offer { get; private set; }

    /// <summary>Nothing comes from their machine any more, and nothing reaches it.</summary>
    public bool HasCrashed { get; set; }

    /// <summary>Says yes to what the world asks, as the windows do that this client doesn't have.</summary>
    /// <param name="pocket">For a question of how to pay.</param>
    public void Agree(EBalanceType? pocket = null)
    {
        var popUps = Client.LocalPlayer!.Object.Get<NetworkPopUpProvider>();
        using (Client.Host.Enter())
            typeof(NetworkPopUpProvider).GetMethod(pocket is null ? "CmdResponseConfirmed" : "CmdResponseConfirmedPayment", BindingFlags.Instance | BindingFlags.NonPublic)!
                .Invoke(popUps, pocket is { } chosen ? [true, chosen] : [true]);
    }

    /// <summary>The keys of all notices from now on.</summary>
    public List<string> HearNotices()
    {
        var (notices, heard) = (new Broker<NotificationMessage>(), new List<string>());
        notices.Subscribe(notice => heard.Add(notice.Data.Message));
        Client.LocalPlayer!.Object.Get<NetworkNotificationProvider>().Construct(notices, new Broker<AlertMessage>());
        return heard;
    }

    /// <summary>Answers null: nobody sees how things look.</summary>
    private class Nothing : DispatchProxy
    {
        protected override object? Invoke(MethodInfo? method, object?[]? arguments) => null;
    }
}
