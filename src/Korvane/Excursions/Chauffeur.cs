/*
 * Steers a car along a queue of waypoints taken from the lanes, about a metre apart. The
 * constructor fills the queue from the car's place to the end of its lane and takes over the
 * inputs. Each call of Steer tops the queue up with turns and further lanes, drops the points that
 * are reached, and sets pedals and wheel from the angles to points ahead. Dispose hands the inputs
 * back and then runs the parked callback.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;
using Quillon.Maths;
using Quillon.Physics;
using Quillon.Physics.Vehicles;

namespace Korvane.Excursions;

/// <summary>Drives along the lanes of a district with pedals and wheel, waits for who is in the way, and tells of every bump.</summary>
internal sealed class Chauffeur : IGuide
{
    private const float Spacing = 1, Sight = 4.5f, Foresight = 16, HalfWidth = 0.8f; // metres
    private const float Cruising = 12, Cornering = 3.5f, Bump = 1; // metres a second

    private readonly List<Vector2> _way = [];
    private readonly RandomSource _random = new(5);
    private readonly CarController _car;
    private readonly District? _district;
    private readonly Action _parked;
    private readonly Hit[] _hits = new Hit[8];
    private Lane _lane;

    public Chauffeur(CarController car, Lane lane, Action parked)
    {
        (_car, _lane, _district, _parked) = (car, lane, Districts.At(lane.Start), parked);
        Follow(lane.Along(new(car.Body.Position.X, car.Body.Position.Z)));
        car.OverridesInputs = true;
        car.Collided += Tell;
    }

    public bool IsWaiting { get; private set; }

    /// <summary>To the right.</summary>
    public static float DegreesTo(Vector2 way, Vector3 ahead) =>
        float.RadiansToDegrees(MathF.Atan2(way.X * ahead.Z - way.Y * ahead.X, way.X * ahead.X + way.Y * ahead.Z));

    public Vector2? Steer(Vector2 place)
    {
        // Keeps 32 points (2 * 16 / 1) in the queue, twice as far as the bend is looked for. Where
        // the lane leads nowhere, the queue is left to run out.
        while (_way.Count < 2 * Foresight / Spacing && _lane.LeadsOn)
            TakeTurn();
        // One point always stays, since the code below reads _way[0]; being down to it means the
        // road has ended, and the car waits.
        while (_way.Count > 1 && Vector2.Distance(_way[0], place) < Sight)
            _way.RemoveAt(0);

        var (ahead, speed) = (_car.Body.Forward, _car.ForwardSpeed);
        // The larger of two angles: the far point slows the car before a curve, the near one until
        // it has come round.
        var bend = Math.Max(MathF.Abs(DegreesTo(_way[Math.Min((int)(Foresight / Spacing), _way.Count - 1)] - place, ahead)), MathF.Abs(DegreesTo(_way[0] - place, ahead)));
        // The room needed grows with the square of the speed: 4 m when standing, 18.4 m at 12 m/s.
        IsWaiting = _way.Count == 1 || IsSomebodyWithin(4 + speed * speed / 10);
        // A bend of 10 degrees gives 7.75 m/s, and from 20 degrees on it is 3.5.
        var wanted = IsWaiting ? 0 : float.Lerp(Cruising, Cornering, Math.Min(bend / 20, 1));
        (_car.Throttle, _car.Brake) = (Math.Clamp((wanted - speed) / 2, 0, 1), IsWaiting ? 1 : Math.Clamp((speed - wanted) / 3, 0, 1));
        (_car.Steer, _car.Handbrake, _car.Direction) = (Math.Clamp(DegreesTo(_way[0] - place, ahead) / 25, -1, 1), 0, 1);
        return new(ahead.X, ahead.Z);
    }

    public void Dispose()
    {
        _car.OverridesInputs = false;
        _car.Collided -= Tell;
        _parked();
    }

    private void TakeTurn()
    {
        // The lowest score wins: a turn of 90 degrees costs 0.3, while leaving the district costs
        // 2.
        var turn = _lane.Turns.MinBy(turn => _random.Value + MathF.Abs(turn.Angle) / 300 + (Districts.At(turn.To.End) == _district ? 0 : 2))!;
        // The slope's length turns metres into a share of the curve: at 10 m, each step is 0.1.
        for (var share = 0f; share < 1; share += Spacing / Math.Max(turn.SlopeAt(share).Length(), Spacing))
            _way.Add(turn.At(share));
        _lane = turn.To;
        Follow(0);
    }

    private void Follow(float from)
    {
        for (var along = from; along <= _lane.Length; along += Spacing)
            _way.Add(_lane.At(along));
    }

    private bool IsSomebodyWithin(float metres)
    {
        var body = _car.Body;
        var count = _car.Host.Get<PhysicsWorld>()
            .SphereCastAll(body.Position + Vector3.UnitY, HalfWidth, body.Forward, _hits, metres, LayerMask.Of(Layers.Vehicles, Layers.Player));
        // The cast may hit the car itself, which must not make it wait.
        return _hits.Take(count).Any(hit => hit.Body != body);
    }

    private void Tell(in Contact contact)
    {
        // Only the speed along the normal counts, so sliding along a wall is no bump.
        if (MathF.Abs(Vector3.Dot(contact.RelativeVelocity, contact.Normal)) is > Bump and var speed)
            Console.WriteLine($"  bump of {speed:0.0} m/s into {contact.Other.Object.Name} at {contact.Points.Middle:0.0}");
    }
}
