/*
 * Measures what many vehicles cost one client in time and in managed memory. Measure sets up the
 * yard, lets one viewer drive a third of the vehicles and brackets each frame of the client's loop
 * with two callbacks; one test demands frames without allocations, the explicit one prints
 * figures. A further test looks at the single update in which tyres begin to smoke. Allocations
 * are read for the current thread only.
 */
using System.Diagnostics;
using Korvane.Content.Vehicles;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.CarPhysics;
using Korvane.Game.Core.Vehicle.Parts;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Scenarios.Driving;

/// <summary>Sixty vehicles on one client, which drives twenty of them in circles and tells the world about them.</summary>
public sealed class CostTests(ITestOutputHelper output) : IDisposable
{
    private const int Vehicles = 60, Driven = 20;

    private readonly Yard _yard = new();

    public void Dispose() => _yard.Dispose();

    [Fact]
    public void A_frame_of_sixty_vehicles_leaves_no_garbage()
    {
        // Of 120 sorted frames, element 108 must be zero, so at most eleven of them may allocate.
        var frames = Measure(120);

        Assert.Equal(0, frames.Select(frame => frame.Bytes).Order().ElementAt(frames.Count * 9 / 10));
    }

    /// <summary>Run it by name, in a release build.</summary>
    [Fact(Explicit = true)]
    public void What_a_frame_of_sixty_vehicles_takes()
    {
        var frames = Measure(3_000)[1_500..]; // the compiler has done its work by then
        var times = frames.Select(frame => frame.Milliseconds).Order().ToArray();

        output.WriteLine($"median {times[times.Length / 2]:0.00} ms, nine in ten under {times[times.Length * 9 / 10]:0.00} ms; "
            + $"{frames.Count(frame => frame.Bytes > 0)} of {frames.Count} frames allocate, {frames.Sum(frame => frame.Bytes)} bytes in all");
    }

    /// <summary>
    /// Returns one entry for each measured frame, after a warm-up of five seconds that isn't
    /// recorded.
    /// </summary>
    private List<(double Milliseconds, long Bytes)> Measure(int count)
    {
        var viewer = _yard.Invite(default);
        // Models repeat in turn when there are fewer than sixty. The driven ones stand 100 m
        // apart, which leaves room for their circles; the rest wait in a row from z = -460 (i =
        // 20) to z = -772 (i = 59).
        var parked = Enumerable.Range(0, Vehicles).Select(i =>
            _yard.Park((uint)VehicleModels.All[i % VehicleModels.All.Count].Id, i < Driven ? new(100 * i, 0.1f, 0) : new(-10, 0.1f, -300 - 8 * i))).ToArray();
        var copies = Array.ConvertAll(parked, vehicle => _yard.Find<BaseVehicle>(viewer, vehicle));

        // Whoever sits in the first one drives them all.
        _yard.LetDrive<BaseVehicle>(viewer, parked[0]);
        // Starts at 1 because LetDrive has already seen to the first one. The viewer must be made
        // the simulator, the engine must run and the viewer's own copy must accept control.
        for (var i = 1; i < Driven; i++)
        {
            parked[i].LetSimulate(viewer.Player.Object!);
            parked[i].TurnEngine(true);
            copies[i].SetCanControl(true);
        }

        viewer.Input = new(0.2f, 0, 1);
        _yard.Run(5);
        // Vehicles that stand would make the figures look better than they are.
        Assert.All(copies[..Driven], vehicle => Assert.True(vehicle.StateListener.Speed > 3, $"{vehicle.Model.Name} stands"));

        var frames = new List<(double, long)>(count + 1);
        // The first callback writes these locals and the last one reads them, so each frame is
        // measured against its own beginning.
        var (loop, began, allocated) = (viewer.Client.Host.Loop, 0L, 0L);
        using var first = loop.Add(FramePhase.Input, () => (began, allocated) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread()), int.MinValue);
        using var last = loop.Add(FramePhase.Draw,
            () => frames.Add((Stopwatch.GetElapsedTime(began).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - allocated)), int.MaxValue);
        _yard.RunUntil(() => frames.Count >= count, count);
        return frames;
    }

    /// <summary>
    /// Both pedals are held for four seconds first, so the tyres are ready to smoke when fresh
    /// traces look at them.
    /// </summary>
    [Fact]
    public void Tyres_that_begin_to_smoke_leave_no_garbage()
    {
        var viewer = _yard.Invite(default);
        var car = _yard.LetDrive<Car>(viewer, _yard.Park((uint)VehicleModels.All.First(static model => model.Car is not null).Id, new(3, 0.1f, 0)));
        viewer.Input = new(1, 1, 0);
        _yard.Run(4);

        Smoke(); // for the compiler
        Assert.Equal(0, Smoke());

        // Builds new traces on each call, so that the smoke begins anew. Their setup allocates,
        // but before the counter is read; the check for two smoking tyres comes after the second
        // reading and proves that there was something to measure.
        long Smoke()
        {
            using var entered = viewer.Client.Host.Enter();
            var (holder, traces) = (new GameObject("Traces"), new CarTraces(car.Object.FindInChildren<CarBody>()!.Traces!));
            holder.Add(traces);
            viewer.Client.Host.Scenes.Active.Add(holder);
            var tyres = traces.Of(car.Controller, []);
            var before = GC.GetAllocatedBytesForCurrentThread();
            tyres.BatchedUpdate();
            var bytes = GC.GetAllocatedBytesForCurrentThread() - before;
            Assert.Equal(2, holder.FindAllInChildren<ParticleSystem>().Count(static smoke => smoke.IsEmitting));
            return bytes;
        }
    }
}
