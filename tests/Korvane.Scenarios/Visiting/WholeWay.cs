/*
 * Makes a visitor's journeys for real, by holding keys and steering a car. FollowLine is the core:
 * it leaves any room, waits for the path that the game shows, takes the known car if the goal is
 * far, and walks the rest. Run and Head do the walking outdoors, Approach does it within rooms,
 * and GetIn, Drive and GetOut handle the car. The car is remembered from the first ride on, and
 * until then FollowLine goes on foot.
 */
using System.Numerics;
using Korvane.Content.Interiors;
using Korvane.Content.Traffic;
using Korvane.Game.Core.Triggers;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Meta.NPC;
using Korvane.Game.UI.Map.PathService;
using Korvane.Game.UI.Tutorial;
using Korvane.Plan;
using Korvane.Visitors;
using Quillon.Maths;

namespace Korvane.Scenarios.Visiting;

/// <summary>Every metre on foot or at the wheel, along the line that the game shows.</summary>
internal sealed class WholeWay(Visit visit, Action<string> tell) : Travel
{
    private const float LooksAhead = 3, WorthDriving = 300, Beside = 60; // metres
    private const int MostPages = 100; // of a lesson

    private Car? _car; // null until it has been driven
    /// <summary>
    /// False on the first ride and true on later ones; Drive then goes at one and a half times the
    /// speed limit.
    /// </summary>
    private bool _isUsedToIt;

    public override bool IsThorough => true;

    private Vector3 Feet => visit.Player!.Position;
    private IVehicleInteractionService Vehicles => visit.Get<IVehicleInteractionService>();
    private Interior? Room => visit.Host.Scenes.Find<Interior>();

    /// <summary>
    /// Follows the line first and only then looks for the person, who may not be in the scene
    /// before. It stops 1.6 metres in front of them.
    /// </summary>
    public override void Meet(uint person)
    {
        FollowLine();
        visit.RunUntil(() => Find() is not null);
        var host = Find()!.Transform;
        visit.WalkTo(host.Position + host.Forward * 1.6f, runs: false);

        NetworkNpc? Find() => visit.Host.Scenes.FindAll<NetworkNpc>().FirstOrDefault(npc => npc.Id == person);
    }

    public override void Enter(string place)
    {
        // From within a room, or when the step is no more than 60 metres away, the walk goes
        // straight there without the line.
        if (Room is null && Vector3.Distance(Feet, StepOf(place)) > Beside)
            FollowLine();
        GoOut();
        visit.WalkTo(StepOf(place), runs: false);
        Press("_offerEnter");
        visit.RunUntil(() => Room is not null);
    }

    public override void OpenShop(string place)
    {
        Enter(place);
        Approach("till_");
        Press("_offerBuy");
    }

    /// <summary>
    /// Does nothing outdoors, so callers needn't check where they are.
    /// </summary>
    public override void GoOut()
    {
        if (Room is null)
            return;

        Approach(Doorways.WayOut);
        Press("_offerLeave");
        visit.RunUntil(() => Room is null);
        visit.Read();
    }

    /// <summary>
    /// Walks the line to its end before getting in, and waits at the station until the lesson about
    /// refuelling is done.
    /// </summary>
    public override void DriveTo(string station)
    {
        FollowLine();
        GetIn();
        Drive(Places.Named(station).Position, toTheDoor: true);
        Learn(static progress => progress.IsRefuelingDone());
    }

    /// <summary>
    /// The place isn't used: the line that the game shows decides where this goes.
    /// </summary>
    public override void GoTo(Vector3 place) => FollowLine();

    public override void FindCashMachine()
    {
        FollowLine();
        Press("_offerCash");
    }

    /// <summary>Goes through a lesson about the HUD, which comes by itself.</summary>
    public void Learn(Func<TutorialProgress, bool> isDone)
    {
        var progress = visit.Get<TutorialProgress>();
        for (var pages = 0; !isDone(progress); pages++)
        {
            Assert.True(pages < MostPages, "The lesson never ends");
            // The lesson may be done without another page, so either of the two ends the wait.
            visit.RunUntil(() => isDone(progress) || visit.Hands.Find("_tutorialGoOn") is not null);
            visit.Read();
            visit.Hands.Key("enter");
            visit.Run(0.5);
        }
    }

    private static Vector3 StepOf(string place) => SharedCity.GetPlanAsync().Result.StepOf(Places.Named(place));

    /// <summary>Within a room, up to the edge of a place.</summary>
    private void Approach(string idStart)
    {
        visit.Read();
        // There has to be exactly one marker whose id begins like this; none or two would throw.
        var place = visit.Host.Scenes.FindAll<LocalTriggerMarker>().Single(marker => marker.Id.StartsWith(idStart, StringComparison.Ordinal));
        var (feet, keys, end) = (visit.Client.LocalPlayer!.Transform, visit.Hands.Input.State, visit.Host.Time.RealTime + 20);
        keys.Key("w", true, default);
        // W stays down while the player is turned towards the marker again and again, with the
        // height left out so that he doesn't tilt. The offer becoming usable, not a distance, says
        // that he is there.
        visit.RunUntil(() =>
        {
            feet.Rotation = Rotations.Look((place.Position - feet.Position).X0Z());
            visit.Get<ICameraService>().LookAhead();
            if (visit.Host.Time.RealTime > end)
                throw new TimeoutException($"{idStart} at {place.Position} can't be reached from {Feet}");
            return visit.Hands.Find(place.OfferKey!) is { IsInteractable: true };
        });
        keys.Key("w", false, default);
    }

    private void Press(string offer)
    {
        // An offer can be on the screen before it can be used, and a key pressed then would be
        // lost to the test.
        visit.RunUntil(() => visit.Hands.Find(offer) is { IsInteractable: true });
        visit.Read();
        visit.Hands.Key("e");
    }

    /// <summary>Up to where it leads. Whoever has a car here takes it for long ways.</summary>
    private void FollowLine()
    {
        GoOut();
        visit.Read();
        NavigationPath? path = null;
        var end = visit.Host.Time.RealTime + 3;
        visit.RunUntil(() => (path = visit.Get<MapPathService>().GetPath<NavigationPath>()) is { IsRoadExist: true } || visit.Host.Time.RealTime > end);
        // Only a missing path means that there is nothing to do. One without a road still has a
        // target, to which WalkTo goes directly.
        if (path is null)
            return; // it's here

        var goal = path.TargetPosition;
        // The way to the car counts too: with the car 50 metres off, the goal has to be more than
        // 350 metres away, but from within the car 300 are enough.
        if (_car is not null && Vector3.Distance(Feet, goal) > WorthDriving + (Vehicles.InVehicle ? 0 : Vector3.Distance(Feet, _car.Transform.Position)))
        {
            GetIn();
            Drive(new(goal.X, goal.Z), toTheDoor: false);
            GetOut();
            // Run goes by the game's line and returns at once without one, so a path to the goal
            // is created again after the drive.
            Ask(goal);
        }
        else if (Vehicles.InVehicle)
        {
            GetOut();
        }

        Run();
        // Covers what is left from the end of the line to the goal, or the whole way if there was
        // no line.
        visit.WalkTo(goal);
    }

    /// <summary>The phone and the journal show the way to cars and steps.</summary>
    private void Ask(Vector3 way)
    {
        visit.Get<MapPathService>().CreatePath<NavigationPath>(way);
        visit.Run(2);
    }

    /// <summary>Until the line ends.</summary>
    private void Run()
    {
        // The line changes during the walk, so the longest one seen is told as its length.
        var (line, start) = (0f, visit.Host.Time.RealTime);
        if (Line() is null)
            return;

        Head(() => Ahead(Line()!.Points), () =>
        {
            if (Line() is not { } path)
                return true;

            line = Math.Max(line, path.Points.Zip(path.Points.Skip(1), Vector3.Distance).Sum());
            return false;
        });
        tell($"  {line:0} m on foot took {visit.Host.Time.RealTime - start:0} s");

        NavigationPath? Line() => visit.Get<MapPathService>().GetPath<NavigationPath>() is { IsRoadExist: true } path ? path : null;
    }

    /// <summary>As fast as one goes without another key.</summary>
    private void Head(Func<Vector3> findGoal, Func<bool> isThere)
    {
        var (feet, keys) = (visit.Client.LocalPlayer!.Transform, visit.Hands.Input.State);
        var sidestep = new Sidestep(visit);
        keys.Key("w", true, default);
        visit.RunUntil(() =>
        {
            // Has to come before findGoal: Run's goal reads the line without a null check and
            // relies on this having just found one.
            if (isThere())
                return true;

            feet.Rotation = Rotations.Look((findGoal() - feet.Position).X0Z()) * sidestep.Turn();
            visit.Get<ICameraService>().LookAhead();
            return false;
        });
        keys.Key("w", false, default);
    }

    /// <summary>
    /// The point 3 metres along the line. With stretches of 2 and 4 metres, 1 metre is left after
    /// the first, so it lies a quarter into the second. A shorter line gives its last point. What
    /// is left stays above zero, so a stretch of no length is passed over and never divided by.
    /// </summary>
    private Vector3 Ahead(IReadOnlyList<Vector3> points)
    {
        var left = LooksAhead;
        for (var i = 1; i < points.Count; i++)
        {
            var length = Vector3.Distance(points[i - 1], points[i]);
            if (length >= left)
                return Vector3.Lerp(points[i - 1], points[i], left / length);
            left -= length;
        }

        return points[^1];
    }

    private void GetIn()
    {
        if (Vehicles.InVehicle)
            return;

        // Has to be read before the next line sets the car, or the first ride would count as a
        // later one.
        _isUsedToIt = _car is not null;
        // The first time it is the car nearest to the feet, and afterwards the same one again.
        _car ??= visit.Host.Scenes.FindAll<Car>().MinBy(car => Vector3.Distance(car.Transform.Position, Feet))!;
        // The driver's door, 1.9 metres to the left of the car's middle.
        var door = _car.Transform.Position - _car.Transform.Right * 1.9f;
        // A car further off gets a line of its own to follow; a near one is walked to directly.
        if (Vector3.Distance(Feet, door) > Beside)
        {
            Ask(door);
            Run();
        }

        Head(() => door, () => Vector3.Distance(Feet, door) < 1.5f);
        visit.RunUntil(() => visit.Hands.Find("_offerBoard") is not null);
        visit.Hands.Key("f");
        // The transition has to be over as well, or the keys below would come while still
        // boarding.
        visit.RunUntil(() => Vehicles is { InVehicle: true, IsInTransition: false });
        _car = (Car)Vehicles.Vehicle!; // built anew if it was out of sight
        visit.Run(1);
        Learn(static progress => progress.IsVehicleDone());
        visit.Read(); // the keys
        visit.Hands.Key("l");
        visit.Hands.Input.State.Key("w", true, default); // starts the engine too
        visit.Run(1);
        visit.Hands.Input.State.Key("w", false, default);
    }

    private void Drive(Vector2 goal, bool toTheDoor)
    {
        var start = visit.Host.Time.RealTime;
        var metres = visit.DriveTo(_car!, goal, toTheDoor, haste: _isUsedToIt ? 1.5f : 1);
        tell($"  {metres:0} m at the wheel took {visit.Host.Time.RealTime - start:0} s");
    }

    /// <summary>
    /// Waits until the player stands outside and the transition has ended, since the callers walk
    /// on at once.
    /// </summary>
    private void GetOut()
    {
        visit.Hands.Key("f");
        visit.RunUntil(() => Vehicles is { InVehicle: false, IsInTransition: false });
        visit.Run(1);
    }
}
