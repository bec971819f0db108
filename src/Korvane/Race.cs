using System.Numerics;
using Korvane.Content.City;
using Quillon;
using Quillon.Maths;
using Quillon.Physics;

namespace Korvane;

/// <summary>
/// Tows a car along the course at 200 km/h, which no driver would manage in these streets, and counts what streaming didn't
/// deliver in time. Nothing but its wheels holds the car up.
/// </summary>
public sealed class Race(Body car, RaceCourse course) : Component, IFixedUpdate, IUpdate
{
    public const float MetresPerSecond = 200 / 3.6f;

    /// <summary>Metres: the length of the rope, how far the car may lag before it is lifted over what holds it, and how far a driver looks.</summary>
    private const float Rope = 8, MostLag = 12, LookAhead = 40;

    /// <summary>So much faster goes a car that lags.</summary>
    private const float CatchUp = 1.15f;

    /// <summary>Metres under the road from which on the car has fallen through it.</summary>
    private const float FallDepth = 2;

    private CityScenery? _scenery; // null when nobody looks

    /// <summary>Along the course. Set it beforehand for a later start.</summary>
    public float Metres { get; set; }

    public bool IsOver => Metres >= course.Length;

    /// <summary>Times that the car was under the road.</summary>
    public int Falls { get; private set; }

    /// <summary>Times that it had run into something.</summary>
    public int Crashes { get; private set; }

    /// <summary>Frames in which nothing solid lay under the car or under the place where its driver looks.</summary>
    public int FramesWithoutGround { get; private set; }

    /// <summary>Frames in which a cell within sight wasn't drawn at all.</summary>
    public int FramesWithHoles { get; private set; }

    /// <summary>Frames in which the cell ahead was still the simple one for far away.</summary>
    public int FramesWithoutDetail { get; private set; }

    public void FixedUpdate(float delta)
    {
        Metres = Math.Min(Metres + MetresPerSecond * delta, course.Length);
        var place = course.At(Metres);
        if (car.Position.Y < Math.Min(place.Y, course.At(Metres - MostLag).Y) - FallDepth && !HasGround(car.Position))
        {
            Falls++;
            Log.Warning($"The car fell through the ground at {car.Position} after {Metres:0} m");
            PutOnRoad();
        }
        else if (Vector3.Distance(car.Position, place) > MostLag)
        {
            Crashes++;
            PutOnRoad();
        }

        var rope = (course.At(Metres + Rope) - car.Position) with { Y = 0 };
        var pull = IsOver ? Vector3.Zero : rope * (MetresPerSecond / Math.Max(Rope, rope.Length() / CatchUp));
        var climb = (course.At(Metres + Rope).Y - place.Y) * (MetresPerSecond / Rope); // any faster upwards, and it would fly
        car.Velocity = pull with { Y = Math.Min(car.Velocity.Y, climb) };
        car.AngularVelocity = (Vector3.Cross(car.Forward, pull / MetresPerSecond) * Vector3.UnitY + Vector3.Cross(car.Up, Vector3.UnitY)) * 8;
    }

    public void Update(float delta)
    {
        var ahead = course.At(Metres + LookAhead);
        FramesWithoutGround += HasGround(course.At(Metres)) && HasGround(ahead) ? 0 : 1;
        FramesWithHoles += _scenery?.HasHoleAround(car.Position) == true ? 1 : 0;
        FramesWithoutDetail += _scenery?.ShowsDetailsAt(ahead) == false ? 1 : 0;
    }

    protected override void OnCreated()
    {
        _scenery = Host.Scenes.Find<CityScenery>();
        PutOnRoad();
    }

    private void PutOnRoad() =>
        car.Teleport(course.At(Metres) + Vector3.UnitY * 0.5f, Rotations.Look(course.At(Metres + Rope) - course.At(Metres - Rope)));

    private bool HasGround(Vector3 place) => Host.Get<PhysicsWorld>().Ray(place + Vector3.UnitY, -Vector3.UnitY, out _, 60, LayerMask.World);
}
