using System.Diagnostics;
using Korvane.Content.Traffic;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.UI.Phone;
using Korvane.Showing;
using Korvane.Visitors;
using Quillon;
using Quillon.Desktop;

namespace Korvane.Measuring;

/// <summary>Measures the running game where the player stands and in a race across the city, and prints a line for each figure.</summary>
internal sealed class GameMeter(Display display, Rehearsal rehearsal)
{
    private readonly FrameMeter _meter = new(display);

    public static void TellPeak()
    {
        Tell("peak memory", Process.GetCurrentProcess().PeakWorkingSet64 >> 20);
        Tell("present memory", Environment.WorkingSet >> 20);
        Tell("managed memory", GC.GetGCMemoryInfo().TotalCommittedBytes >> 20);
        Tell("managed in use", GC.GetTotalMemory(forceFullCollection: false) >> 20);
    }

    /// <summary>Where the player stands.</summary>
    public void Take()
    {
        WarmUp();

        // People arrive and get dressed, and the runtime compiles what runs often.
        rehearsal.Play("say time 0.42,wait 20");
        _meter.Measure(60);
        var (drawn, own) = (_meter.Measure(150), _meter.Measure(600, isDrawn: false));
        Tell("frame", drawn.Median);
        Tell("frame work", drawn.Work);
        Tell("frame main work", drawn.MedianMainWork);
        Tell("own work", own.MedianMainWork);
        Tell("physics", own.Physics);
        Tell("bytes", own.MedianBytes);
        Tell("quiet frames", own.QuietShare * 100);
        Tell("memory", Environment.WorkingSet >> 20);
        rehearsal.Play("say give 1702 10,say give 1402 9,say give 1501 9,say give 2102 9,wait 1,hold i"); // with what newcomers have, 40 cells
        Tell("bag", _meter.Measure(30, isDrawn: false).MainWork[^1]);
        rehearsal.Play("release i,i 0.1,say empty,wait 0.5");
        TakeOutPhone("phone first");
        TakeOutPhone("phone");
    }

    /// <summary>How long it takes from the key until all of it can be seen, most of which is its way up, and what the heaviest frame costs.</summary>
    private void TakeOutPhone(string name)
    {
        var (host, start) = (display.Host, display.Host.Time.RealTime);
        rehearsal.Play("hold p");
        var costs = _meter.Measure(() => host.Scenes.Find<PhoneView>() is not { Alpha: 1 } && host.Time.RealTime < start + 5, isDrawn: false);
        Tell(name, (host.Time.RealTime - start) * 1000);
        Tell($"{name} work", costs.MainWork[^1]);
        rehearsal.Play("release p,wait 0.5,p 0.1,wait 1");
    }

    /// <param name="name">Comes before the name of each figure.</param>
    /// <param name="seconds">The race ends earlier at the other side of the city.</param>
    /// <param name="from">Metres along the course.</param>
    public void Race(string name, float seconds, float from)
    {
        var course = new RaceCourse(SharedCity.GetPlanAsync().Result, SharedCity.GetLanesAsync().Result);
        var vehicles = display.Host.Scopes.Newest.Resolve<IVehicleInteractionService>();
        rehearsal.Play(FormattableString.Invariant($"{(vehicles.InVehicle ? "say scrap,wait 2," : "")}say tp {course.At(from).X} {course.At(from).Z},wait 2"));
        display.Run(until: () => !display.Host.App.IsBusy);
        var car = rehearsal.TakeCar();
        WarmUp();
        _meter.Measure(60);

        var racer = new GameObject("Racer");
        var race = racer.Add(new Race(car.Controller.Body, course, from));
        display.Host.Scenes.Active.Add(racer);
        var (camera, start, memory) = (display.Host.Scopes.Newest.Resolve<ICameraService>(), display.Host.Time.RealTime, 0L);
        _meter.Hitched = what => Console.WriteLine($"  after {race.Metres:0} m: {what}");
        var costs = _meter.Measure(() =>
        {
            camera.LookAhead();
            memory = Math.Max(memory, Environment.WorkingSet);
            return !race.IsOver && display.Host.Time.RealTime < start + seconds;
        });
        racer.Destroy();
        Tell($"{name} metres", race.Metres - from);
        Tell($"{name} metres left", course.Length - race.Metres);
        Tell($"{name} speed", (race.Metres - from) / (display.Host.Time.RealTime - start) * 3.6);
        Tell($"{name} frame", costs.Median);
        Tell($"{name} slow frame", costs.Times[costs.Times.Length * 99 / 100]);
        Tell($"{name} worst frame", costs.Times[^1]);
        Tell($"{name} hitches", costs.Times.Count(static time => time > FrameMeter.Hitch));
        Tell($"{name} work", costs.Work);
        Tell($"{name} main work", costs.MedianMainWork);
        Tell($"{name} worst main work", costs.MainWork[^1]);
        Tell($"{name} physics", costs.Physics);
        Tell($"{name} longest pause", costs.LongestPause);
        Tell($"{name} quiet frames", costs.QuietShare * 100);
        Tell($"{name} falls", race.Falls);
        Tell($"{name} holes", race.FramesWithHoles);
        Tell($"{name} without ground", race.FramesWithoutGround);
        Tell($"{name} without detail", race.FramesWithoutDetail);
        Tell($"{name} memory", memory >> 20);
    }

    /// <summary>As before the curtain rises, behind which a player's game does all this.</summary>
    private void WarmUp()
    {
        display.Frame(0);
        while (display.World.WarmUpNext!())
        {
        }

        NativeHeap.GiveBack();
    }

    private static void Tell(string figure, double value) => Console.WriteLine(FormattableString.Invariant($"{figure} = {value:0.##}"));
}
