using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Autofac;
using Korvane.Content.Vehicles.Fitting;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.Factory;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Update;
using Korvane.LocalWorld.Vehicles;
using Quillon;
using Quillon.Assets;
using Quillon.Audio;
using Quillon.Input;
using Quillon.Network;
using Quillon.Physics;
using Quillon.Physics.Vehicles;
using Quillon.Rendering;
using Quillon.Scopes;
using Quillon.Testing;

namespace Korvane.Scenarios.Driving;

/// <summary>An endless flat yard with a server and clients, without the city around it.</summary>
public sealed class Yard : IDisposable
{
    private readonly TestNetwork _network = new(NetworkObjects.CreateTemplates(Dress));
    private readonly WorldVehicles _vehicles;

    public Yard() => _vehicles = new(Server);

    public NetworkServer Server => _network.Server;
    public LinkFaults Faults { set => _network.Faults = value; }

    /// <summary>Somebody who can look on and drive.</summary>
    public NetworkClient AddClient()
    {
        var client = _network.AddClient(Prepare);
        Server.SpawnPlayer(Server.Connections[^1], (uint)ENetworkObject.Player);
        _network.RunUntil(() => client.LocalPlayer is not null);
        return client;
    }

    private static void Prepare(Host host)
    {
        host.Add(new PhysicsWorld(host));
        host.Add(new RenderWorld(host));
        host.Add(new AudioSystem(host));
        GameVehicles.AddTo(host.Assets);
        var ground = new GameObject("Yard");
        ground.Transform.Position = new(0, -5, 0);
        ground.Add(new BoxCollider { Size = new(20_000, 10, 20_000) });
        host.Scenes.Active.Add(ground);
        host.Scopes.Build("game", services =>
        {
            services.RegisterService<UpdateService>();
            services.RegisterInstance(new CarInputManager());
            services.RegisterInstance<IVehicleConfigService>(new Papers());
            services.RegisterInstance<IFactory>(new SpawningFactory(host.Assets));
            services.RegisterType<NetworkPrefabsVisualFactory>();
            services.RegisterType<CarPartSetuper>();
            services.RegisterType<VehicleModelFactory>().SingleInstance();
        });
    }

    /// <summary>Puts a vehicle on the server's yard, as it is sold.</summary>
    public WorldVehicle Park(uint modelId, Vector3 place) => _vehicles.Spawn(modelId, place, Quaternion.Identity);

    /// <summary>Puts somebody at the wheel, with the engine running.</summary>
    public void LetDrive(NetworkClient driver, WorldVehicle vehicle)
    {
        vehicle.LetSimulate(Server.Objects[driver.LocalPlayer!.NetId]);
        vehicle.State.Server.IsEngineRunning = true;
        Run(0.5);
    }

    public void Run(double seconds) => _network.Run(seconds);
    public void RunUntil(Func<bool> condition, double seconds = 10) => _network.RunUntil(condition, seconds);

    /// <summary>The client's copy, as soon as it can be driven. Models load beside the game, in real time.</summary>
    public T Find<T>(NetworkClient client, WorldVehicle vehicle) where T : BaseVehicle
    {
        for (var waited = Stopwatch.StartNew(); waited.Elapsed < TimeSpan.FromSeconds(60); Thread.Sleep(2))
        {
            _network.Frame();
            if (client.Objects.TryGetValue(vehicle.NetId, out var copy) && copy.Object.Get<T>() is { IsInitialized: true } found)
                return found;
        }

        throw new TimeoutException($"{vehicle} never got ready");
    }

    public void Dispose() => _network.Dispose();

    private static void Dress(ENetworkObject kind, GameObject built)
    {
        if (kind is ENetworkObject.Car or ENetworkObject.PartialCar or ENetworkObject.Motorcycle)
            VehicleObject.Dress(built);
    }

    private sealed class Papers : IVehicleConfigService
    {
        public CarConfig GetModelConfig(uint modelId) => GetModelConfigs().Single(model => model.Ref.Id == modelId);
        public IReadOnlyCollection<CarConfig> GetModelConfigs() => [.. GameVehicles.Configs.ModelConfigs];
        public int GetVehiclesCount() => GetModelConfigs().Count;

        public bool TryGetModelConfig(uint modelId, [NotNullWhen(true)] out CarConfig? config) =>
            (config = GetModelConfigs().SingleOrDefault(model => model.Ref.Id == modelId)) is not null;
    }
}
