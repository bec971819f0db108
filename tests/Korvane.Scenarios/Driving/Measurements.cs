/*
 * Prints how long a client's frame takes with sixty vehicles around and twenty of them driven, and
 * how much it allocates. The vehicles are parked, found by the viewer and set in motion through
 * the yard, after which the client's host is stepped directly, so that the figures hold nothing
 * but its own frames.
 */
using System.Diagnostics;
using System.Numerics;
using Korvane.Content.Vehicles;
using Korvane.Game.Core.Vehicle;
using Quillon.Physics.Vehicles;

namespace Korvane.Scenarios.Driving;

/// <summary>Run them by name; they print what they find.</summary>
public sealed class Measurements(ITestOutputHelper output) : IDisposable
{
    private const int Vehicles = 60, Driven = 20, Frames = 400;

    private readonly Yard _yard = new();

    public void Dispose() => _yard.Dispose();

    [Fact(Explicit = true)]
    public void Sixty_vehicles_a_third_of_them_driven()
    {
        var viewer = _yard.Invite(default);
        // Ten in a row, 8 m apart, with 12 m between rows: from (-40, 8) for the first to (32, 68)
        // for the last.
        var cars = Enumerable.Range(0, Vehicles).Select(i =>
            _yard.Park((uint)VehicleModels.All[i % VehicleModels.All.Count].Id, new(8 * (i % 10) - 40, 0.1f, 12 * (i / 10) + 8))).ToArray();
        foreach (var car in cars)
            _yard.Find<BaseVehicle>(viewer, car);
        _yard.Run(3);

        // Whoever sits in the first one drives them all.
        _yard.LetDrive<BaseVehicle>(viewer, cars[0]);
        foreach (var car in cars.Take(Driven))
        {
            car.TurnEngine(true);
            _yard.Find<BaseVehicle>(viewer, car).SetCanControl(true);
        }

        viewer.Input = new CarInput { Throttle = 0.4f, Steer = 0.9f };
        _yard.Run(3);

        var client = viewer.Client.Host;
        var frames = new double[Frames];
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            client.Frame(1 / 50.0);
            frames[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }

        // Turns the starting value into the difference, before sorting and printing can add to it.
        // The division in the output drops fractions, so fewer than 400 bytes in all print as 0.
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        Array.Sort(frames);
        output.WriteLine($"{Vehicles} vehicles, {Driven} of them driven: best {frames[0]:0.00} ms, median {frames[Frames / 2]:0.00} ms, "
            + $"{allocated / Frames} bytes a frame");
    }
}
