using System.Numerics;
using Korvane.Content.City;
using Korvane.Game.Core.Player;
using Quillon;
using Quillon.Maths;
using Quillon.Physics;
using Quillon.Physics.Navigation;
using Quillon.Rendering;

namespace Korvane;

/// <summary>Carries the player through the streets at 200 km/h and counts what streaming didn't deliver in time.</summary>
internal sealed class Race(IPlayer player, NavigationPath way) : Component, IUpdate
{
    private const float MetresPerSecond = 200 / 3.6f, LookAhead = 40, EyeHeight = 2.4f;

    /// <summary>From the edge of the city in the south-west through its densest districts to the north-east.</summary>
    private static readonly Vector2[] Ends = [new(-6400, -1500), new(1200, 3600)];

    private CityScenery _scenery = null!; // found before the first update
    private float _metres;

    public bool IsOver => _metres >= way.Length;
    public float Metres => _metres;

    /// <summary>Frames in which nothing solid lay under the player or under the place where they look.</summary>
    public int FramesWithoutGround { get; private set; }

    /// <summary>Frames in which the cell ahead was still the simple one for far away.</summary>
    public int FramesWithoutDetail { get; private set; }

    public static NavigationPath FindWay()
    {
        var (plan, way) = (SharedCity.GetPlanAsync().Result, new NavigationPath());
        new Navigator(SharedCity.GetWaysAsync().Result) { Reach = 600 }.CalculatePath(plan.ArrivalAt(Ends[0]), plan.ArrivalAt(Ends[1]), way);
        return way;
    }

    public void Update(float delta)
    {
        _metres = Math.Min(_metres + MetresPerSecond * delta, way.Length);
        var (place, ahead) = (At(_metres), At(_metres + LookAhead));
        player.Transform.Position = place;
        if (!IsOver)
            Transform.SetPose(place + Vector3.UnitY * EyeHeight, Rotations.Look(ahead - place));
        if (!HasGround(place) || !HasGround(ahead))
        {
            FramesWithoutGround++;
            Log.Warning($"No ground at {(HasGround(place) ? ahead : place)} after {_metres:0} m");
        }

        FramesWithoutDetail += _scenery.ShowsDetailsAt(ahead) ? 0 : 1;
    }

    protected override void OnStarted()
    {
        _scenery = Host.Scenes.Find<CityScenery>()!;
        Object.Add(new FixedCamera { Priority = 100, Far = 8000 });
        player.Controller.Enabled = false;
    }

    protected override void OnDestroyed() => player.Controller.Enabled = true;

    private bool HasGround(Vector3 place) => Host.Get<PhysicsWorld>().Ray(place + Vector3.UnitY * 3, -Vector3.UnitY, out _, 60, LayerMask.World);

    private Vector3 At(float metres)
    {
        for (var corner = 1; corner < way.CornerCount; corner++)
        {
            var length = Vector3.Distance(way[corner - 1], way[corner]);
            if (metres < length)
                return OnLand(Vector3.Lerp(way[corner - 1], way[corner], metres / length));
            metres -= length;
        }

        return way[way.CornerCount - 1];
    }

    /// <summary>A long straight piece of the way cuts through hills and floats over valleys.</summary>
    private static Vector3 OnLand(Vector3 place) => SharedCity.GetPlanAsync().Result.ArrivalAt(new(place.X, place.Z));
}
