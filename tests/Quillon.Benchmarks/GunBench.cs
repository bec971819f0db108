/*
 * Finds out what gunfire costs a client that only watches. Run spawns armed people on a test
 * server, waits until the client sees them, and compares the client's frames with and without
 * shots. Prepare gives that client physics, rendering, sound and the services that the weapons ask
 * for, and a wall to hit. Measure hooks into the client's own loop, so the server's work and the
 * sending of the shots stay out of the figures.
 */
using Autofac;
using Autofac.Features.ResolveAnything;
using Korvane.Content.Delivery;
using Korvane.Content.People.Players;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Core.Weapon;
using Korvane.Game.Core.Weapon.System;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.GameStateService;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.Infrastructure.SurfaceDetector;
using Korvane.Game.UI.ViewService;
using Korvane.LocalWorld.Inventories;
using Korvane.Scenarios.Bodies;
using Quillon.Audio;
using Quillon.Desktop;
using Quillon.Physics;
using Quillon.Rendering;
using Quillon.Scopes;
using Quillon.Testing;

namespace Quillon.Benchmarks;

/// <summary>People who fire at a wall, as somebody sees them who looks on.</summary>
internal static class GunBench
{
    private const int People = 10, FramesPerShot = 6, Frames = 600;
    private const uint Rifle = 211;

    public static void Run(Table table)
    {
        table.Section($"{People} people who fire rifles at once");
        var bodies = new PlayerDresser();
        using var network = new TestNetwork(NetworkObjects.CreateTemplates((kind, built) =>
        {
            if (kind == ENetworkObject.Player)
                bodies.Dress(built, isWoman: false);
        }));
        var client = network.AddClient(Prepare);
        for (var i = 0; i < People; i++)
        {
            network.Server.Spawn((uint)ENetworkObject.Player, built =>
            {
                built.Object.Transform.Position = new(i * 2, 0, 0);
                var state = built.Object.Get<SyncDataFromClient>();
                (state.AnimationState, state.WeaponAnimationState, state.IsGrounded) = (EAnimationState.Weapon, EWeaponAnimationStateType.Aim, true);
                built.Object.Get<NetworkWeaponSystem>().Server.WeaponId = Rifle;
            });
        }

        // Shots at people whom the client doesn't know yet would show nothing there, so the
        // measuring waits for the last of them.
        network.RunUntil(() => client.Objects.Count == People);
        var guns = network.Server.Objects.Values.Select(static player => player.Object.Get<NetworkWeaponSystem>()).ToArray();
        Measure(network, client.Host, static _ => { }); // warms up
        var (calm, _) = Measure(network, client.Host, static _ => { });
        // The first round with shots is thrown away like the first calm one, since it pays for
        // what is loaded or compiled on first use.
        Measure(network, client.Host, Fire);
        var (loud, bytes) = Measure(network, client.Host, Fire);
        // The calm median is taken off, so drawing the people themselves doesn't count.
        table.Add("what the shots add to a frame", loud - calm, "ms", 0.5);
        table.Add("allocated in half of the frames, at most", bytes, "bytes", 0);

        void Fire(int frame)
        {
            for (var i = 0; i < guns.Length; i++)
            {
                // Adding i spreads the shots: gun 0 fires in frames 0 and 6, gun 1 in 5 and 11.
                // With ten guns that makes one or two shots a frame instead of ten at once. The
                // path ends at z = 20, the near face of the wall.
                if ((frame + i) % FramesPerShot == 0)
                    guns[i].Server.RpcFire(new(new(i * 2, 1.4f, 0.8f), new(i * 2, 1.4f, 20)));
            }
        }
    }

    private static void Prepare(Host host)
    {
        host.Add(new PhysicsWorld(host));
        host.Add(new RenderWorld(host));
        host.Add(new AudioSystem(host));
        GameTemplates.AddTo(host.Assets);
        var wall = new GameObject("Wall");
        // The box is 1 m thick around z = 20.5, so it begins at z = 20. In x it reaches from -10
        // to 30, which covers the people at 0 to 18.
        wall.Transform.Position = new(10, 2, 20.5f);
        wall.Add(new BoxCollider { Size = new(40, 4, 1) });
        host.Scenes.Active.Add(wall);
        var services = host.Scopes.Build("game", static services =>
        {
            services.RegisterConfigs();
            services.RegisterSource(new Stubs());
            // Lets the container build concrete classes of the game without a registration for
            // each, and keeps it from doing so for types of other libraries.
            services.RegisterSource(new AnyConcreteTypeNotAlreadyRegisteredSource(static type => type.Namespace!.StartsWith("Korvane", StringComparison.Ordinal)));
            services.RegisterBroker<ApplicationQuitMessage>();
            services.RegisterInstance<IConfigService>(new ReadyConfigs(GameConfigs.Game));
            services.RegisterInstance<IInventoryItemsConfigService>(new WorldItems());
            // The provider is marked as ready when the container activates it, as nothing else
            // here does that.
            services.RegisterService<AssetProvider>().OnActivated(static assets => ((AssetProvider)assets.Instance).MarkAddressableReady());
            services.RegisterService<ViewCacheFactory>();
            services.RegisterService<ViewProviderFactory>().WithParameter(TypedParameter.From(EScope.Game));
            services.RegisterService<ViewService>(); // names and the like ask for it
            services.RegisterService<SurfaceService>();
            services.RegisterService<TrailService>();
        });
        // Built services don't start by themselves here, so both are initialized before the first
        // shot.
        services.Resolve<SurfaceService>().Initialize();
        services.Resolve<TrailService>().Initialize();
    }

    /// <returns>Medians of the client's frames.</returns>
    private static (double Milliseconds, long Bytes) Measure(TestNetwork network, Host host, Action<int> act)
    {
        // The arrays are made before the first frame, so keeping the results adds nothing to the
        // bytes that are counted.
        var (times, bytes) = (new double[Frames], new long[Frames]);
        var (start, before) = (0.0, 0L);
        // The lowest order in the Input phase and the highest in Draw put the two readings around
        // the client's other work between them. Both hooks are removed when the method returns, or
        // the next round would run them too.
        using var first = host.Loop.Add(FramePhase.Input, () => (start, before) = (ThreadClock.Milliseconds, GC.GetAllocatedBytesForCurrentThread()), int.MinValue);
        // Declared outside the loop because the hook in Draw reads it to know where to store its
        // result.
        var frame = 0;
        using var last = host.Loop.Add(FramePhase.Draw,
            () => (times[frame], bytes[frame]) = (ThreadClock.Milliseconds - start, GC.GetAllocatedBytesForCurrentThread() - before), int.MaxValue);
        for (; frame < Frames; frame++)
        {
            act(frame);
            network.Frame();
        }

        // Times and bytes are sorted apart, so the two medians may come from different frames. A
        // median of 0 bytes means that more than half of the frames allocated nothing, while the
        // others may have.
        Array.Sort(times);
        Array.Sort(bytes);
        return (times[Frames / 2], bytes[Frames / 2]);
    }
}
