/*
 * Puts the player somewhere, hands the controls to a guide, and runs the display until time is up
 * or the player is stuck. Take picks the guide, which is told the player's place in every frame
 * and answers where the camera should turn. Every half second Take also adds up the distance,
 * looks for moving things and saves a picture if one is due. Visit sets the starting place and is
 * of use only before Take.
 */
using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Plan;
using Korvane.Sheets;
using Korvane.Showing;
using Korvane.Visitors;
using Quillon.Input;
using Quillon.Maths;

namespace Korvane.Excursions;

/// <summary>Walks or drives through the running game as a player would, takes pictures on the way, and tells what there was to see.</summary>
internal sealed class Excursion(Display display, Rehearsal rehearsal)
{
    private const float SecondsBetweenLooks = 0.5f, TurnSharpness = 7;
    private const float LookingAround = 12; // degrees a second

    /// <summary>Who gets nowhere for so long, although nobody stands in the way, is caught.</summary>
    private const float Patience = 6, Nowhere = 1; // seconds, metres

    /// <summary>
    /// Both services come from the scope that is newest when the excursion is made, and are kept
    /// for its whole life.
    /// </summary>
    private readonly ILocalPlayerProvider _players = display.Host.Scopes.Newest.Resolve<ILocalPlayerProvider>();
    private readonly ICameraService _camera = display.Host.Scopes.Newest.Resolve<ICameraService>();

    private Vector2 Place => new(_players.Player!.Position.X, _players.Player.Position.Z);
    private double Now => display.Host.Time.RealTime;

    /// <summary>To the street before some house: each number has its own, and none is chosen for its looks.</summary>
    public void Visit(District district, int number) => GoTo(NearestPavement(Tour.HouseOf(SharedCity.GetPlanAsync().Result, district, number).Outline[0]));

    /// <param name="how">"stroll", "ride" or "watch".</param>
    /// <param name="name">Comes before what is told, and before the number of each picture.</param>
    public void Take(string how, string name, float seconds, int pictures)
    {
        // Held until the method returns, so a ride's car is scrapped only after the summary is
        // printed; an exception on the way lets go of the controls too.
        using var guide = GuideFor(how);
        var sightings = new Sightings(display.Host);
        var (start, toLook, taken, metres, last) = (Now, Now, 0, 0f, Place);
        // The time and place of the last progress, from which Patience is counted.
        var since = (Time: Now, Place);
        display.IsDrawing = false;
        display.Run(until: () =>
        {
            // Steering happens in every frame; all below the next test happens only every half
            // second.
            Turn(guide.Steer(Place));
            if (Now < toLook)
                return false;

            (toLook, metres, last) = (Now + SecondsBetweenLooks, metres + Vector2.Distance(last, Place), Place);
            sightings.Look(Now - start);
            // Pictures fall at 70% of equal parts of the time: three in 30 seconds are due at 7,
            // 17 and 27.
            if (taken < pictures && Now - start >= seconds * (taken + 0.7f) / pictures)
                display.SavePicture($"{name}-{++taken}.jpg");
            // Waiting on purpose, or getting more than a metre away, starts the patience anew.
            if (guide.IsWaiting || Vector2.Distance(since.Place, Place) > Nowhere)
                since = (Now, Place);
            return Now - start >= seconds || Now - since.Time > Patience;
        });
        display.IsDrawing = true;
        if (Now - since.Time > Patience)
        {
            Console.WriteLine($"{name}: caught at {Place:0}");
            display.SavePicture($"{name}-caught.jpg");
        }

        Console.WriteLine($"{name}: {metres:0} m in {Now - start:0} s to {Place:0} in {Districts.At(Place)?.Name}; {sightings}");
    }

    /// <summary>In the country it may lie far from a house.</summary>
    private static Vector2 NearestPavement(Vector2 place)
    {
        const float RingMetres = 150;
        var points = new List<FootwayPoint>();
        // Ring 0 is the place itself, and each further one lies 150 m farther out, up to 1350 m.
        // The search ends with the first ring that finds any points.
        for (var (ring, footways) = (0, SharedCity.GetFootwaysAsync().Result); points.Count == 0 && ring < 10; ring++)
        {
            for (var turn = 0f; turn < MathF.Tau; turn += MathF.Tau / 8)
                footways.CollectNear(place + new Vector2(MathF.Sin(turn), MathF.Cos(turn)) * (ring * RingMetres), points);
        }

        // Crossings are left out, as they lie on the road. If no way remains, MinBy throws,
        // because Vector2 is a value type.
        return points.SelectMany(static point => point.Ways).Where(static way => !way.IsCrossing).Select(way => way.Nearest(place)).MinBy(near => Vector2.Distance(near, place));
    }

    private void GoTo(Vector2 place)
    {
        // The invariant format keeps a decimal comma out of the command, where a comma already
        // parts the steps.
        rehearsal.Play(FormattableString.Invariant($"say tp {place.X:0.0} {place.Y:0.0},wait 2"));
        display.Run(until: () => !display.Host.App.IsBusy);
    }

    private void Turn(Vector2? towards)
    {
        var delta = display.Host.Time.Delta;
        // Towards a goal, the view covers a share of the remaining angle, so it slows as it
        // arrives; without one, a full circle takes 30 seconds.
        _camera.AddInputAxesValues(towards is { } way ? Chauffeur.DegreesTo(way, _camera.Transform!.Forward) * Smooth.Share(TurnSharpness, delta) : LookingAround * delta, 0);
    }

    private IGuide GuideFor(string how)
    {
        // Every word but "ride" gives a Walker, and without footways it stays where it is.
        if (how != "ride")
            return new Walker(display.Host.Get<InputSystem>().State, display.Host.Time, how == "stroll" ? SharedCity.GetFootwaysAsync().Result : null);

        var lanes = SharedCity.GetLanesAsync().Result;
        var lane = lanes.All.Where(static lane => lane is { LeadsOn: true, Length: > 25 }).MinBy(lane => lane.DistanceTo(Place))!;
        // Leaves at least 20 m of lane ahead: on a lane of 30 m, the start is at 10 m at the
        // latest.
        GoTo(lane.At(Math.Min(lane.Along(Place), lane.Length - 20)));
        var car = rehearsal.TakeCar();
        if (display.World.Sky.Night > 0.5f)
            car.TurnLight();
        var ahead = new Vector2(car.Transform.Forward.X, car.Transform.Forward.Z);
        // Chosen again from where the car really stands and points, so that the drive doesn't
        // begin against the lane's direction.
        lane = lanes.All.Where(lane => Vector2.Dot(lane.Direction, ahead) > 0).MinBy(lane => lane.DistanceTo(Place))!;
        return new Chauffeur(car.Controller, lane, parked: () => rehearsal.Play("say scrap,wait 1"));
    }
}
