using System.Numerics;
using Korvane.Content.City;
using Korvane.Game.Infrastructure.Extensions;
using Quillon;
using Quillon.Physics;

namespace Korvane.Visitors;

/// <summary>
/// Tows a car along the course at 200 km/h, which no driver would manage in these streets, and counts what streaming didn't
/// deliver in time. Nothing but its wheels holds the car up, and from now on nothing but ground and houses is in a car's way.
/// </summary>
public sealed class Race(Body car, RaceCourse course, float start = 0) : Component, IFixedUpdate, IUpdate
{
    public const float MetresPerSecond = 200 / 3.6f;

    /// <summary>Metres: the length of the rope, and how far a driver looks.</summary>
    private const float Rope = 10, LookAhead = 40;

    /// <summary>Metres under the road from which on the car has fallen through it.</summary>
    private const float FallDepth = 2;

    /// <summary>Metres a second upwards that the springs may add.</summary>
    private const float Bounce = 1;

    /// <summary>How eagerly the car is turned upright and ahead.</summary>
    private const float Stiffness = 8;

    private CityScenery? _scenery; // null when nobody looks

    /// <summary>Along the course.</summary>
    public float Metres { get; private set; } = start;

    public bool IsOver => Metres + Rope >= course.Length || Falls > 0;

    /// <summary>The first one ends the race.</summary>
    public int Falls { get; private set; }

    /// <summary>Frames in which nothing solid lay under the car or under the place where its driver looks.</summary>
    public int FramesWithoutGround { get; private set; }

    /// <summary>Frames in which a cell within sight wasn't drawn at all.</summary>
    public int FramesWithHoles { get; private set; }

    /// <summary>Frames in which the cell ahead was still the simple one for far away.</summary>
    public int FramesWithoutDetail { get; private set; }

    public void FixedUpdate(float delta)
    {
        while (!IsOver && (course.At(Metres + Rope) - car.Position).X0Z().Length() < Rope)
            Metres += 0.25f;
        if (IsOver)
        {
            car.Velocity = default;
            return;
        }

        var (place, goal) = (course.At(Metres), course.At(Metres + Rope));
        if (car.Position.Y < place.Y - FallDepth)
        {
            Falls++;
            Log.Warning($"The car fell through the ground at {car.Position} after {Metres:0} m");
        }

        var ahead = Vector3.Normalize((goal - car.Position).X0Z());
        var climb = (goal.Y - place.Y) / Rope * MetresPerSecond; // any faster upwards, and it would fly
        car.Velocity = ahead * MetresPerSecond + Vector3.UnitY * Math.Min(car.Velocity.Y, Math.Max(climb, 0) + Bounce);
        car.AngularVelocity = (Vector3.Cross(car.Forward, ahead) * Vector3.UnitY + Vector3.Cross(car.Up, Vector3.UnitY)) * Stiffness;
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
        foreach (var layer in (int[])[Layers.Vehicles, Layers.Player, Layers.Ragdoll, Layers.Props, Layers.SmallProps])
            Host.Get<PhysicsWorld>().Matrix.Set(Layers.Vehicles, layer, false);
    }

    private bool HasGround(Vector3 place) => Host.Get<PhysicsWorld>().Ray(place + Vector3.UnitY, -Vector3.UnitY, out _, 60, LayerMask.World);
}
