/*
 * Fills a host with a physics scene of ground, 2,500 houses, 100 people and 60 cars, and keeps the
 * people and cars moving. Prepare adds the physics world, then the still parts, then whatever
 * moves, and leaves an Update handler behind that drives the rest. The random source has a fixed
 * seed and is read in the order of creation, so a different number of people also changes where
 * the cars start.
 */
using System.Numerics;
using Quillon.Physics;
using Quillon.Physics.Vehicles;

namespace Quillon.Benchmarks;

/// <summary>A square kilometre of houses with people who walk and cars that drive about.</summary>
internal sealed class StreetBench
{
    private const int People = 100, Cars = 60, Blocks = 25, HousesInBlock = 100;

    private readonly Random _random = new(5);
    private readonly Scene _scene;

    private StreetBench(Host host) => _scene = host.Scenes.Active;

    public static void Prepare(Host host)
    {
        host.Add(new PhysicsWorld(host));
        var street = new StreetBench(host);
        street.AddGround();
        for (var block = 0; block < Blocks; block++)
            street.AddHouses(new Vector3(block % 5 - 2.5f, 0, block / 5 - 2.5f) * 200);
        // ToArray makes each person exactly once. Without it the query would create new people
        // whenever it was read.
        var people = Enumerable.Range(0, People).Select(_ => street.AddPerson()).ToArray();
        var cars = Enumerable.Range(0, Cars).Select(_ => street.AddCar()).ToArray();
        var frame = 0;
        host.Loop.Add(FramePhase.Update, () =>
        {
            frame++;
            // Steps are per frame and not per second, so the same number of frames leads to the
            // same input. Half the people walk one way and half the other.
            for (var i = 0; i < people.Length; i++)
                people[i].Position += new Vector3(0, 0, i % 2 == 0 ? 0.03f : -0.03f);
            // The index shifts the sine, so the cars don't all get the same third value. It stays
            // between -0.1 and 0.1 and repeats after about 628 frames.
            for (var i = 0; i < cars.Length; i++)
                cars[i].Input = new CarInput(0.45f, 0, MathF.Sin(frame * 0.01f + i) * 0.1f);
        });
    }

    private void AddGround()
    {
        var ground = new GameObject("ground");
        ground.Add(new GroundCollider
        {
            Grid = HeightGrid.From(257, 257, 4, new Vector2(-512, -512), static (x, z) => 0.4f * MathF.Sin(x / 70) * MathF.Cos(z / 90)),
        });
        _scene.Add(ground);
    }

    private void AddHouses(Vector3 corner)
    {
        var houses = new StaticGeometry();
        for (var i = 0; i < HousesInBlock; i++)
            houses.AddBox(corner + new Vector3(i % 10 * 20 + 10, 8, i / 10 * 20 + 10), new Vector3(9, 18, 9));
        var block = new GameObject("houses") { Layer = Layers.Map };
        block.Add(houses);
        _scene.Add(block);
    }

    private Transform AddPerson()
    {
        var person = new GameObject("person") { Layer = Layers.Player };
        person.Transform.Position = Crossing();
        person.Add(new CapsuleCollider { Radius = 0.25f, Height = 1.8f, Center = new Vector3(0, 0.9f, 0) });
        person.Add(new Body { Mass = 80, IsKinematic = true, GivesWay = true });
        _scene.Add(person);
        return person.Transform;
    }

    private CarController AddCar()
    {
        var car = new GameObject("car") { Layer = Layers.Vehicles };
        car.Transform.Position = Crossing() + new Vector3(0, 0.5f, 5);
        car.Add(new BoxCollider { Size = new Vector3(1.8f, 0.9f, 4.3f), Center = new Vector3(0, 0.75f, 0) });
        car.Add(new Body());
        // The wheels are made while the initializer is evaluated, so they hang on the car before
        // the controller is added to it.
        var controller = car.Add(new CarController
        {
            CanControl = true,
            FrontLeft = AddWheel(car, -0.78f, 1.35f),
            FrontRight = AddWheel(car, 0.78f, 1.35f),
            RearLeft = AddWheel(car, -0.78f, -1.3f),
            RearRight = AddWheel(car, 0.78f, -1.3f),
        });
        _scene.Add(car);
        // The controller is initialized when body, wheels and scene are in place, and the engine
        // starts after that.
        controller.Initialize();
        controller.StartEngine();
        return controller;
    }

    private static CarWheel AddWheel(GameObject car, float x, float z)
    {
        var place = new GameObject("wheel") { Layer = Layers.Vehicles };
        place.Transform.LocalPosition = new Vector3(x, 0.33f, z);
        car.Add(place);
        return place.Add(new CarWheel { Enabled = false });
    }

    /// <summary>
    /// Gives multiples of 20 from -480 to 460, as the upper bound is excluded. House centres lie at
    /// odd multiples of 10, so each point is midway between the houses. Two callers may get the
    /// same one.
    /// </summary>
    private Vector3 Crossing() => new(_random.Next(-24, 24) * 20, 0.1f, _random.Next(-24, 24) * 20);
}
