/*
 * Runs a server and clients in one process and gives the tests a player to lead by keys. The
 * constructor adds the first client, whose player is the one that Place, Speed and Doing speak of;
 * AddClient brings more, each with its own scene and services. Time passes only in Frame and in
 * the waits built on it or on the network, so a test sets something up, runs frames and then
 * looks. Server and clients exchange state in those frames, which is why a change on one side
 * needs some of them before the other shows it.
 */
using System.Numerics;
using Autofac;
using Autofac.Features.ResolveAnything;
using Korvane.CommandLine;
using Korvane.Content.Delivery;
using Korvane.Content.People.Players;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.Actions.ObstacleDetector;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.ScriptedAnimation;
using Korvane.Game.Core.Weapon;
using Korvane.Game.Core.Weapon.System;
using Korvane.Game.Core.Weapon.UI;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Factory;
using Korvane.Game.Infrastructure.GameStateService;
using Korvane.Game.Infrastructure.GroundRaycast;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.Infrastructure.SurfaceDetector;
using Korvane.Game.Infrastructure.Update;
using Korvane.Game.Meta.Players;
using Korvane.Game.UI.ViewService;
using Korvane.LocalWorld.Inventories;
using Quillon;
using Quillon.Audio;
using Quillon.Input;
using Quillon.Logging;
using Quillon.Network;
using Quillon.Physics;
using Quillon.Rendering;
using Quillon.Scopes;
using Quillon.Testing;

namespace Korvane.Scenarios.Bodies;

/// <summary>A large floor with a player on it, who is led by keys. Build on it what the player shall meet.</summary>
public sealed class Gym : IDisposable
{
    /// <summary>An <see cref="Onlooker"/> sees the player as another client does.</summary>
    private static readonly bool IsSeenFromAfar = Environment.GetEnvironmentVariable("KORVANE_EYES") == "other";

    private readonly TestNetwork _network;
    /// <summary>
    /// Null unless an onlooker is wanted, and also while the constructor still runs frames.
    /// </summary>
    private readonly Onlooker? _onlooker;
    private readonly bool _isWoman;

    /// <param name="build">Things that stand in the way; the player begins at the origin and looks north, along z.</param>
    public Gym(Action<Scene>? build = null, bool isWoman = false)
    {
        _isWoman = isWoman;
        var bodies = new PlayerDresser();
        // The templates are shared by all clients, so bodies are dressed here once for each kind
        // of player.
        _network = new TestNetwork(NetworkObjects.CreateTemplates((kind, built) =>
        {
            if (kind is ENetworkObject.Player or ENetworkObject.PlayerWoman)
                bodies.Dress(built, isWoman: kind == ENetworkObject.PlayerWoman);
        }));
        Client = AddClient(build, isWoman);
        // Must be set before the first call of Frame, which reads Place and with it Player.
        Player = Client.LocalPlayer!.Object.Get<IPlayer>();
        Frame(30);
        // Comes last, because Watch itself uses SeenBy and Frame and needs the finished player.
        _onlooker = Onlooker.IsWanted ? Watch(build) : null;
    }

    public NetworkServer Server => _network.Server;
    public LinkFaults Faults { set => _network.Faults = value; }
    public NetworkClient Client { get; }
    public IPlayer Player { get; }
    public Host Host => Client.Host;
    public Vector3 Place => Player.Position;

    /// <summary>What all clients have warned of.</summary>
    public List<string> Warnings { get; } = [];

    /// <summary>Over the ground, in the last frame.</summary>
    public float Speed { get; private set; }

    /// <summary>
    /// Without a current state this is typeof(void), so comparisons with a state simply fail and
    /// the message of a timeout can still be written.
    /// </summary>
    public Type Doing => Player.ActionStateMachine!.TryGetCurrentState(out var state) ? state.GetType() : typeof(void);

    /// <summary>Adds people who belong to nobody.</summary>
    public void Populate(int count, Action<NetworkObject, int> prepare)
    {
        for (var i = 0; i < count; i++)
            _network.Server.Spawn((uint)ENetworkObject.Player, built => prepare(built, i));
        // The gym's own player is among the client's objects, hence more than count: for 100
        // people it waits for at least 101.
        RunUntil(() => Client.Objects.Count > count, 10);
        Frame(30);
    }

    /// <summary>
    /// Asks the newest scope of the first client, which holds what StartGame registered.
    /// </summary>
    public T Service<T>() where T : notnull => Host.Scopes.Newest.Resolve<T>();

    /// <summary>The player of one client in the eyes of another.</summary>
    public IPlayer SeenBy(NetworkClient who, NetworkClient whom)
    {
        // A player reaches other clients some frames after it was spawned. If it does not come
        // within 2 s, this throws.
        RunUntil(() => who.Objects.ContainsKey(whom.LocalPlayer!.NetId), 2);
        return who.Objects[whom.LocalPlayer!.NetId].Object.Get<IPlayer>();
    }

    /// <summary>A part of the player as the server has it.</summary>
    public T OnServer<T>() where T : class => _network.Server.Objects[Client.LocalPlayer!.NetId].Object.Get<T>();

    /// <summary>Another client who sees the same, and the first player in its eyes.</summary>
    public NetworkClient AddClient(Action<Scene>? build = null, bool isWoman = false)
    {
        // Not ready yet, so that the game's services can be built before the client asks for
        // objects that need them.
        var client = _network.AddClient(host => Prepare(host, build), ready: false);
        client.Host.Log.Written += entry =>
        {
            if (entry.Level == LogLevel.Warning)
                Warnings.Add(entry.Text);
        };
        using (client.Host.Enter())
            StartGame(client.Host);
        // Waits with the network's own RunUntil. The gym's would read Player, which is still null
        // while the constructor adds the first client.
        _network.RunUntil(() => client.IsAuthenticated);
        client.Ready();
        _network.RunUntil(() => _network.Server.Connections[^1].IsReady);
        // The last connection is the one just made, as clients are added one after another and
        // each call waits until its client is ready.
        _network.Server.SpawnPlayer(_network.Server.Connections[^1], (uint)(isWoman ? ENetworkObject.PlayerWoman : ENetworkObject.Player), built =>
        {
            // The count already includes this client: the first stands at x = 0, the second at -4,
            // the third at -8.
            built.Object.Transform.Position = new(-4 * (_network.Clients.Count - 1), 0, 0);
            built.Object.Get<SyncDataFromClient>().IsGrounded = true;
            built.Object.Get<SyncDataFromServer>().Server.HasMovement = true;
            built.Object.Get<NetworkHealth>().Server.CurrentHealth = 100;
            // Gives all possibilities whose value lies below GodMode, so a new one placed before
            // it is granted here as well.
            foreach (var possibility in Enum.GetValues<EPossibility>().Where(static possibility => possibility < EPossibility.GodMode))
                built.Object.Get<PossibilitySyncData>().Possibilities.Add(possibility);
        });
        _network.RunUntil(() => client.LocalPlayer is not null);
        return client;
    }

    public void Hold(params ReadOnlySpan<string> keys) => Press(keys, true);
    public void Release(params ReadOnlySpan<string> keys) => Press(keys, false);

    /// <summary>
    /// The key stays down for one whole frame; pressed and released between two frames, it might
    /// never be noticed.
    /// </summary>
    public void Tap(string key)
    {
        Hold(key);
        Frame();
        Release(key);
    }

    public void Frame(int count = 1)
    {
        for (var i = 0; i < count; i++)
        {
            var before = Place;
            _network.Frame();
            _onlooker?.Show();
            // Height is left out, so falling straight down has speed 0. A frame is a sixtieth of a
            // second: 0.1 m in one frame gives 6 m/s. Being moved by a test between two frames
            // does not count, as the place before is read right here.
            Speed = ((Place - before) with { Y = 0 }).Length() * 60;
        }
    }

    /// <summary>Gives up after so many seconds of the game's time.</summary>
    public void RunUntil(Func<bool> condition, double seconds = 5)
    {
        // The condition is asked before each frame, so one that already holds costs no time. With
        // 0.5 s there are 30 frames, and it is asked once more after the last before this throws.
        for (var frames = seconds * 60; !condition(); frames--)
        {
            if (frames <= 0)
                throw new TimeoutException($"The awaited state never came: {Doing.Name} at {Place}, {Speed:0.0} m/s");
            Frame();
        }
    }

    public void Dispose()
    {
        // The onlooker goes first, since it works with a host that belongs to the network.
        _onlooker?.Dispose();
        _network.Dispose();
    }

    /// <summary>Its upper side leads from one point to another, along z.</summary>
    public static void AddRamp(Scene scene, Vector3 low, Vector3 high)
    {
        const float thickness = 1;
        var way = high - low;
        // At right angles to the way and pointing up, for either direction along z. The two points
        // must differ in z, or this would be a vector of length zero. From (0, 0, 0) to (0, 3, 4)
        // it is (0, 0.8, -0.6).
        var up = Vector3.Normalize(new Vector3(0, MathF.Abs(way.Z), -way.Y * MathF.Sign(way.Z)));
        // The box is sunk by half its thickness along that direction, so that its upper side and
        // not its middle joins the points. In the same example the middle is (0, 1.1, 2.3), the
        // length 5 and the pitch about -36.9 degrees.
        AddBox(scene, (low + high) / 2 - up * (thickness / 2), new(20, thickness, way.Length()),
            pitch: -MathF.Atan2(way.Y * MathF.Sign(way.Z), MathF.Abs(way.Z)) * (180 / MathF.PI));
    }

    /// <summary>
    /// The size is the full extent along each axis, and pitch turns the box about x, in degrees.
    /// </summary>
    public static void AddBox(Scene scene, Vector3 middle, Vector3 size, float pitch = 0)
    {
        var box = new GameObject("Box");
        box.Transform.Position = middle;
        box.Transform.LocalEuler = new(pitch, 0, 0);
        Onlooker.Paint(box.Add(new BoxCollider { Size = size }));
        scene.Add(box);
    }

    private Onlooker Watch(Action<Scene>? build)
    {
        // A second client gets the same build, so it has the same things in its own scene.
        var who = IsSeenFromAfar ? AddClient(build) : Client;
        if (IsSeenFromAfar)
            who.LocalPlayer!.Object.Transform.Position = new(25, 0, 0);

        // Without a second client who is Client itself, and this finds the player's own object.
        var seen = SeenBy(who, Client).Transform;
        using (who.Host.Enter())
            seen.Object.Add(new PlayerSkin(new PlayerWardrobe(who.Host.Tasks), _isWoman));
        Frame(60);
        return new Onlooker(who.Host, seen, IsSeenFromAfar ? new(3.4f, 0.6f, 2.6f) : new(4.2f, 0.4f, 0), isAlone: IsSeenFromAfar);
    }

    /// <summary>
    /// Writes straight into the input state of the first client, so keys lead its player only. They
    /// stay down until they are released.
    /// </summary>
    private void Press(ReadOnlySpan<string> keys, bool isDown)
    {
        foreach (var key in keys)
            Host.Get<InputSystem>().State.Key(key, isDown, default);
    }

    /// <summary>
    /// Each host has its own physics and scene, so the floor and the things of the test are built
    /// once for every client.
    /// </summary>
    private static void Prepare(Host host, Action<Scene>? build)
    {
        host.Add(new PhysicsWorld(host));
        host.Add(new RenderWorld(host));
        host.Add(new AudioSystem(host));
        GameTemplates.AddTo(host.Assets);
        // 10 m thick with its middle at -5, so the floor's upper side is at height 0, which many
        // tests measure against.
        AddBox(host.Scenes.Active, new(0, -5, 0), new(2_000, 10, 2_000));
        build?.Invoke(host.Scenes.Active);
    }

    /// <summary>
    /// Builds the services the player needs, and must run with the host entered. The input maps are
    /// switched on first, and the camera service is initialized by hand at the end.
    /// </summary>
    private static void StartGame(Host host)
    {
        var player = new TestPlayer(host, GameInput.Create);
        var input = new InputService(player.Input, host.Time);
        input.Initialize();
        input.ToggleInputMap<IPlayerInputMap>(true);
        input.ToggleInputMap<ICameraInputMap>(true);
        host.Scopes.Build("game", services =>
        {
            services.RegisterInstance<IInputService>(input);
            services.RegisterConfigs();
            services.RegisterInstance<IConfigService>(new ReadyConfigs([.. GameConfigs.Project, .. GameConfigs.Game]));
            services.RegisterInstance<IFactory>(new SpawningFactory(host.Assets));
            services.RegisterSource(new Stubs());
            // Creates concrete classes on demand if nobody registered them, but only those of the
            // game's own namespaces. The test for the name needs a type that has a namespace.
            services.RegisterSource(new AnyConcreteTypeNotAlreadyRegisteredSource(
                type => type.Namespace!.StartsWith("Korvane", StringComparison.Ordinal)));
            services.RegisterBroker<ApplicationQuitMessage>();
            // Marked ready as soon as it is created, so that whoever gets it from the scope finds
            // it in that state.
            services.RegisterService<AssetProvider>().OnActivated(static assets => ((AssetProvider)assets.Instance).MarkAddressableReady());
            services.RegisterService<UpdateService>();
            services.RegisterService<LocalPlayerProvider>();
            services.RegisterBroker<LocalPlayerSpawnedMessage>();
            services.RegisterService<ViewCacheFactory>();
            services.RegisterService<ViewProviderFactory>().WithParameter(TypedParameter.From(EScope.Game));
            services.RegisterService<ViewService>();
            services.RegisterInstance(new CameraPreferences());
            services.RegisterService<CameraService>();
            services.RegisterType<GroundRaycastService>();
            services.RegisterService<ObstacleDetectionService>();
            services.RegisterService<SwimmingService>();
            services.RegisterService<PlayerActionsFactory>();
            services.RegisterService<PlayerBrainService>();
            services.RegisterScoped<NearbyPlayersService>();
            services.RegisterScoped<AnimationProps>();
            services.RegisterInstance<IInventoryItemsConfigService>(new WorldItems());
            services.RegisterService<SurfaceService>();
            services.RegisterService<TrailService>();
            services.RegisterService<WeaponInteractionService>();
            services.RegisterService<ArmedPlayersService>();
            services.RegisterService<WeaponViewPresenter>();
            services.RegisterService<ScriptedAnimationService>();
        }).Resolve<CameraService>().Initialize();
    }
}
