using Korvane.Game.Infrastructure.Extensions;
using Quillon.Maths;
using Quillon.Physics;
using Quillon.Physics.Vehicles;

namespace Korvane.Game.Core.Vehicle;

/// <summary>
/// Puts the local driver's car back on its wheels, and back out of a gap in which it neither gets forwards nor backwards.
/// </summary>
public sealed class CarRescue
{
    private const float Upright = 0.5f, Slow = 2; // of the up axis; m/s
    private const float Leap = 8; // metres from one look to the next, which nobody drives
    private const float Reach = 0.8f, Apart = 1, Back = 3, Lift = 0.25f; // metres
    private const float LyingSeconds = 2.5f, TryingSeconds = 1.5f; // the second in each direction

    private readonly (Vector3 Position, Quaternion Rotation)[] _trail = new (Vector3, Quaternion)[12]; // the newest last
    private Vector3 _place;
    private float _lyingFor, _forwards, _backwards;
    private int _known;

    public static bool IsOnWheels(Vector3 up) => up.Y > Upright;

    public void Update(CarController car, float delta)
    {
        var body = car.Body;
        var isOnWheels = IsOnWheels(body.Up);
        // A driver who tries to get away makes it rock and turn on the wheels that still touch the road.
        if (isOnWheels)
            _lyingFor = 0;
        else if (body.Velocity.Length() < Slow)
            _lyingFor += delta;
        if (_lyingFor > LyingSeconds)
            PutAt(car, (body.Position, body.Rotation), 4 * Lift);
        if (!isOnWheels)
            return;

        if (Vector3.Distance(body.Position, _place) > Reach)
        {
            if (Vector3.Distance(body.Position, _place) > Leap)
                _known = 0; // it was sent here, so the way before leads elsewhere
            (_place, _forwards, _backwards) = (body.Position, 0, 0);
            Remember(body);
            return;
        }

        var isBurning = car.Input.Throttle > 0.3f && car.Input.Brake > 0.3f; // on purpose
        if (!car.IsEngineRunning || isBurning || car.Input.Handbrake > 0)
            return;

        _forwards += car.Input.Throttle > 0.3f ? delta : 0;
        _backwards += car.Input.Brake > 0.3f ? delta : 0;
        if (_forwards > TryingSeconds && _backwards > TryingSeconds)
            LeadBack(car);
    }

    private void Remember(Body body)
    {
        if (_known > 0 && Vector3.Distance(_trail[_known - 1].Position, body.Position) < Apart)
            return;

        if (_known == _trail.Length)
            Array.Copy(_trail, 1, _trail, 0, --_known);
        _trail[_known++] = (body.Position, body.Rotation);
    }

    /// <summary>The way that it came is free, or it would not have come.</summary>
    private void LeadBack(CarController car)
    {
        while (_known > 0)
        {
            var place = _trail[--_known];
            if (_known > 0 && Vector3.Distance(place.Position, car.Body.Position) < Back)
                continue;

            PutAt(car, place, Lift);
            return;
        }

        (_forwards, _backwards) = (0, 0);
    }

    private void PutAt(CarController car, (Vector3 Position, Quaternion Rotation) place, float lift)
    {
        var ahead = Vector3.Transform(Vector3.UnitZ, place.Rotation).X0Z();
        car.Body.Teleport(place.Position + Vector3.UnitY * lift, Rotations.Look(ahead.LengthSquared() < 0.001f ? Vector3.UnitZ : ahead));
        (car.Body.Velocity, car.Body.AngularVelocity) = (Vector3.Zero, Vector3.Zero);
        car.ResetWheelTorques();
        (_place, _lyingFor, _forwards, _backwards) = (car.Body.Position, 0, 0, 0);
    }
}
