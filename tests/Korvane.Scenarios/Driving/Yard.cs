/*
 * Builds a small world on a test server and connects clients to it, for scenarios that need
 * vehicles and drivers but no city. The constructor sets up the world's services; after that
 * Invite brings in players, Park spawns vehicles on the server, and Find or LetDrive hands out a
 * client's copy of one. Clocks and messages move on only in Run and RunUntil, which most of the
 * other methods use themselves, so calling them lets time pass for everybody. Disposing the yard
 * ends the network with its hosts.
 */
using System.Numerics;
using Autofac;
using Autofac.Features.ResolveAnything;
using Korvane.CommandLine;
using Korvane.Content.Interiors;
using Korvane.Content.People.Players;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Network;
using Korvane.LocalWorld;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.Vehicles;
using Korvane.Scenarios.Bodies;
using Quillon;
using Quillon.Maths;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Testing;

namespace Korvane.Scenarios.Driving;

/// <summary>An endless flat yard with vehicles and those who keep them, without the city around it.</summary>
public sealed class Yard : IDisposable
{
    private readonly PlayerDresser _dresser = new();
    private readonly TestNetwork _network;
    private readonly List<Motorist> _motorists = [];
    private Onlooker? _onlooker; // looks over the shoulder of the first to come

    public Yard()
    {
        // Dress is handed over before _network is assigned but reads that field, so no template
        // may be built until this line is done.
        _network = new(NetworkObjects.CreateTemplates(Dress));
        var host = Server.Host;
        using var entered = host.Enter();
        host.Add(new LocalWorldOptions());
        World = host.Scopes.Build("World", services =>
        {
            // Whoever else of the local world is asked for in a constructor is made for that.
            services.RegisterSource(new AnyConcreteTypeNotAlreadyRegisteredSource(static type => type.Assembly == typeof(LocalWorldOptions).Assembly)
                .WithRegistrationsAs(static registration => registration.InstancePerLifetimeScope()));
            services.RegisterSource(new Stubs());
            services.RegisterType<InteriorTemplates>().SingleInstance();
            services.RegisterType<ServerVehicleRadialInteractionConfig>().SingleInstance();
            services.RegisterService<WorldState>();
            services.RegisterService<WorldPlayers>();
            services.RegisterService<WorldVehicles>();
            services.RegisterService<Townsfolk>();
            services.RegisterService<Permissions>();
            services.RegisterService<Situations>();
            services.RegisterService<Seating>();
            services.RegisterService<VehicleLocks>();
            services.RegisterService<Stores>();
            services.RegisterService<Boots>();
            services.RegisterService<Pumps>();
            services.RegisterService<VehicleKeeper>();
            services.RegisterService<VehicleBodyKeeper>();
            services.RegisterService<FuelTanks>();
        });
        foreach (var keeper in World.Resolve<IEnumerable<ICommands>>())
            Server.Answer(keeper);
        // This is subscribed before anybody can be invited, so each player who spawns may move and
        // has each possibility from the start.
        World.Resolve<WorldPlayers>().Spawning += player =>
        {
            player.Get<SyncDataFromServer>().Server.HasMovement = true;
            foreach (var possibility in Enum.GetValues<EPossibility>())
                player.Get<PossibilitySyncData>().Possibilities.Add(possibility);
        };
    }

    public NetworkServer Server => _network.Server;
    public Quillon.Scopes.Scope World { get; }
    public LinkFaults Faults { set => _network.Faults = value; }

    /// <summary>Somebody with a body, who can walk and drive.</summary>
    public Motorist Invite(Vector3 place)
    {
        // The client is held back from being ready until its scope is built, as what the server
        // then sends needs the services in there.
        var client = _network.AddClient(Motorist.AddSystems, ready: false);
        Motorist.BuildScope(client.Host);
        RunUntil(() => client.IsAuthenticated);
        client.Ready();
        // The newest connection is taken to be this client's, so people have to be invited one
        // after another.
        RunUntil(() => Server.Connections[^1].IsReady);
        var players = World.Resolve<WorldPlayers>();
        // Ids and names count from 1. Motorists are never taken off the list, so the id of one who
        // has left isn't given out again.
        var player = players.Add(Server.Connections[^1], (uint)_motorists.Count + 1, $"Motorist {_motorists.Count + 1}");
        using (Server.Host.Enter())
        {
            Server.SpawnPlayer(player.Connection, (uint)ENetworkObject.Player, built =>
            {
                // The place is set while the object is being built, so that it is spawned there
                // and not moved there afterwards.
                built.Object.Transform.Position = place;
                players.Spawn(player, built);
            });
        }

        RunUntil(() => client.LocalPlayer is not null);
        var motorist = new Motorist(client, player);
        _motorists.Add(motorist);
        if (Onlooker.IsWanted)
            _onlooker ??= new Onlooker(client.Host, motorist.Body.Transform, new(-8, 1.2f, 1));

        return motorist;
    }

    /// <summary>Puts a vehicle on the yard, as it is sold.</summary>
    public WorldVehicle Park(uint modelId, Vector3 place, float heading = 0)
    {
        using var entered = Server.Host.Enter();
        return World.Resolve<WorldVehicles>().Spawn(modelId, place, Rotations.FromEuler(0, heading, 0));
    }

    /// <summary>Seats somebody at the wheel at once, with the engine running.</summary>
    public T LetDrive<T>(Motorist driver, WorldVehicle vehicle) where T : BaseVehicle
    {
        // The client must have its copy before its player is put into it; the seat is then given
        // by the server, wherever the player stands.
        var found = Find<T>(driver, vehicle);
        World.Resolve<Seating>().TryPutIn(driver.Player, vehicle, vehicle.Config.Layout.DriverSeat);
        RunUntil(() => driver.Vehicles.InVehicle);
        vehicle.TurnEngine(true);
        // Half a second lets the news of the running engine reach the client before a test presses
        // the throttle.
        Run(0.5);
        return found;
    }

    /// <summary>For everybody who is there.</summary>
    public void Build(Action<Scene> build)
    {
        // The server's scene gets nothing, so what is built this way exists only for the clients
        // invited so far.
        foreach (var motorist in _motorists)
        {
            using (motorist.Client.Host.Enter())
                build(motorist.Client.Host.Scenes.Active);
        }
    }

    public void Run(double seconds)
    {
        if (_onlooker is null)
        {
            _network.Run(seconds);
            return;
        }

        // With an onlooker the time is run through RunUntil, so that the picture is renewed on the
        // way. The small margin keeps rounding in the summed clock from costing a further step,
        // and the extra second keeps the limit from striking first.
        var end = Server.Host.Time.RealTime + seconds - 1e-6;
        RunUntil(() => Server.Host.Time.RealTime >= end, seconds + 1);
    }

    public void RunUntil(Func<bool> condition, double seconds = 10) => _network.RunUntil(() =>
    {
        _onlooker?.Show();
        return condition();
    }, seconds);

    /// <summary>A client's copy, as soon as it can be driven and those beside it have noticed it.</summary>
    public T Find<T>(Motorist motorist, WorldVehicle vehicle) where T : BaseVehicle
    {
        // The copy is looked up anew at each check, as it may not have arrived yet or may be of
        // another type; both give null, and the wait goes on.
        T? Copy() => motorist.Client.Objects.GetValueOrDefault(vehicle.NetId)?.Object.Get<T>();

        RunUntil(() => Copy() is { IsInitialized: true });
        Run(0.1); // overlaps are found in the next physics step
        return Copy()!;
    }

    public void Dispose()
    {
        // The onlooker works on a client's host, so it goes before the network that owns that
        // host.
        _onlooker?.Dispose();
        _network.Dispose();
    }

    private void Dress(ENetworkObject kind, GameObject built)
    {
        // The same templates serve the server and the clients, and the host that is entered tells
        // which of them is building. The server's objects stay without a look.
        if (Host.Current == _network.Server.Host)
            return;

        if (kind == ENetworkObject.Player)
            DressPerson(built);
        else if (kind is ENetworkObject.Car or ENetworkObject.PartialCar or ENetworkObject.Motorcycle or ENetworkObject.JointMotorcycle)
            VehicleObject.Dress(built);
    }

    private void DressPerson(GameObject person)
    {
        _dresser.Dress(person, isWoman: false);
        // Clothes are loaded only if somebody looks on; the tests themselves don't need them.
        if (Onlooker.IsWanted)
            person.Add(new PlayerSkin(new PlayerWardrobe(Host.Current.Tasks), false));
    }
}
