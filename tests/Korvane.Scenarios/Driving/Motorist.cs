/*
 * Wraps one simulated client together with the server's record of its player, so that a scenario
 * can press keys, hold pedals and compare what the two sides believe. AddSystems gives a host its
 * physics, rendering, sound, input, interface and ground, and BuildScope registers the game's
 * services in a scope named Game on that host. The scope has to exist before Vehicles or Resolve
 * is used, because both look into the newest scope of the client. Input and Key only change the
 * state of devices, so their effect shows once the simulation runs on.
 */
using System.Numerics;
using Autofac;
using Autofac.Features.ResolveAnything;
using Korvane.Content.Audio;
using Korvane.Content.Audio.Effects;
using Korvane.Content.Delivery;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.Actions.ObstacleDetector;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.ControlConfig;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.UI;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Factory;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.Infrastructure.Update;
using Korvane.Game.UI.ViewService;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.Scenarios.Bodies;
using Quillon;
using Quillon.Audio;
using Quillon.Input;
using Quillon.Interface;
using Quillon.Network;
using Quillon.Physics;
using Quillon.Physics.Vehicles;
using Quillon.Rendering;
using Quillon.Scopes;

namespace Korvane.Scenarios.Driving;

/// <summary>A client with all that walking and driving need, and the keys of its player.</summary>
public sealed class Motorist(NetworkClient client, WorldPlayer player)
{
    /// <summary>The real events of vehicles over a fifth of a second of silence, which needs no recording.</summary>
    private static readonly SoundEvent[] Sounds = [.. new SoundFamily[] { new CarSounds(), new Engines() }.SelectMany(static family =>
        family.Events(new(family.Recipes.ToDictionary(static recipe => recipe.Name, static _ => new AudioClip[] { new MemoryClip(1, new short[9_600]) }))))];

    public NetworkClient Client => client;

    /// <summary>As the server knows them.</summary>
    public WorldPlayer Player => player;

    /// <summary>As their own client has them.</summary>
    public IPlayer Body => client.LocalPlayer!.Object.Get<IPlayer>();

    public IVehicleInteractionService Vehicles => Resolve<IVehicleInteractionService>();

    /// <summary>What hands and feet do at the wheel, as a gamepad tells it.</summary>
    public CarInput Input
    {
        // Each assignment writes all four controls, so whatever the new value leaves out is let
        // go: after Throttle = 1, assigning only Brake = 1 also takes the foot off the gas. There
        // is no getter, as the device state is the only place that holds the values.
        set
        {
            var devices = client.Host.Get<InputSystem>().State;
            devices.Write("gamepad/rightTrigger", value.Throttle);
            devices.Write("gamepad/leftTrigger", value.Brake);
            devices.Write("gamepad/leftStick", new Vector2(value.Steer, 0));
            devices.Write("gamepad/south", value.Handbrake);
        }
    }

    /// <summary>Presses a key for a moment.</summary>
    public void Key(string name)
    {
        // Down and up are written back to back with no simulated time between them, so a test has
        // to run the yard afterwards before it can expect any result.
        client.Host.Get<InputSystem>().State.Key(name, true, default);
        client.Host.Get<InputSystem>().State.Key(name, false, default);
    }

    /// <summary>
    /// The newest scope is looked up at each call and nothing is cached here. A scope built later
    /// on the same host would therefore answer instead of the one from BuildScope.
    /// </summary>
    public T Resolve<T>() where T : notnull => client.Host.Scopes.Newest.Resolve<T>();

    internal static void AddSystems(Host host)
    {
        host.Add(new PhysicsWorld(host));
        host.Add(new RenderWorld(host));
        // Sounds is static, so the hosts of a test run share one set of silent events, built only
        // once.
        host.Add(new AudioSystem(host)).Library.Add(Sounds);
        host.Add(GameInput.Create(host));
        host.Add(new InterfaceSystem(host));
        GameTemplates.AddTo(host.Assets);
        var ground = new GameObject("Yard");
        // The box is 10 high and its centre lies at -5, so its upper face is at -5 + 10 / 2 = 0.
        // The heights that the tests expect of cars and people count from there.
        ground.Transform.Position = new(0, -5, 0);
        Onlooker.Paint(ground.Add(new BoxCollider { Size = new(20_000, 10, 20_000) }));
        // RideTests finds this root object by its name, Yard, to take the ground away, so the two
        // names have to change together.
        host.Scenes.Active.Add(ground);
    }

    internal static void BuildScope(Host host)
    {
        // The host stays entered until the method returns, so that Register runs as part of this
        // client and not of another one in the same process.
        using var entered = host.Enter();
        host.Scopes.Build("Game", Register);
    }

    private static void Register(ContainerBuilder services)
    {
        services.RegisterSource(new Stubs());
        // Lets the container build concrete types of the game that have no registration of their
        // own. The namespace filter keeps this from reaching types of the engine or of .NET.
        services.RegisterSource(new AnyConcreteTypeNotAlreadyRegisteredSource(
            type => type.Namespace!.StartsWith("Korvane", StringComparison.Ordinal)));
        services.RegisterConfigs();
        services.RegisterInstance<IConfigService>(new ReadyConfigs([.. GameConfigs.Project, .. GameConfigs.Game]));
        services.RegisterType<SpawningFactory>().As<IFactory>().SingleInstance();
        services.RegisterService<UpdateService>();
        // Initialize runs when the container has created the instance, so no test has to call it;
        // the camera service below is treated alike.
        services.RegisterService<InputService>().OnActivated(static input => ((InputService)input.Instance).Initialize());
        services.RegisterService<ViewCacheFactory>();
        // A typed parameter is matched by its type, so this value goes to the constructor
        // parameter of type EScope while the container supplies the others.
        services.RegisterService<ViewProviderFactory>().WithParameter(TypedParameter.From(EScope.Game));
        services.RegisterService<ViewService>();
        services.RegisterBroker<LocalPlayerSpawnedMessage>();
        services.RegisterService<LocalPlayerProvider>();
        services.RegisterInstance(new CameraPreferences());
        services.RegisterService<CameraService>().OnActivated(static camera => ((CameraService)camera.Instance).Initialize());
        services.RegisterService<ObstacleDetectionService>();
        services.RegisterService<SwimmingService>();
        services.RegisterService<PlayerActionsFactory>();
        services.RegisterService<AudioService>();
        services.RegisterScoped<CarInputManager>();
        services.RegisterService<VehicleConfigService>();
        services.RegisterScoped<VehicleModelFactory>();
        services.RegisterService<VehicleInteractionService>();
        services.RegisterService<TriggerInteractionService>();
        services.RegisterService<CarInputService>();
        services.RegisterService<VehicleViewPresenter>();
        services.RegisterService<CarControlsManager>();
        services.RegisterService<GameViewService>();
    }
}
