using System.Numerics;
using Korvane.Game.Core.Vehicle;
using Korvane.Scenarios.Bodies;
using Quillon.Maths;
using Quillon.Physics;
using Quillon.Physics.Vehicles;

namespace Korvane.Scenarios.Driving;

/// <summary>One vehicle on the yard with somebody at its wheel who does what the instructor says.</summary>
internal sealed class Course : IDisposable
{
    private readonly Yard _yard = new();
    private readonly Motorist _driver;

    public Course(uint model)
    {
        _driver = _yard.Invite(default);
        Vehicle = _yard.LetDrive<BaseVehicle>(_driver, _yard.Park(model, new(3, 0.1f, 0)));
    }

    public BaseVehicle Vehicle { get; }
    public Body Body => Vehicle.Rigidbody;
    public float Speed => Body.Velocity.Length() * 3.6f;

    /// <summary>Degrees off the vertical.</summary>
    public float Tilt => MathF.Acos(Math.Clamp(Body.Up.Y, -1, 1)) * 180 / MathF.PI;

    /// <summary>Degrees to the right since the last <see cref="Drive"/> began.</summary>
    public float Turned { get; private set; }

    /// <summary>The greatest one in that time, and the greatest height above the ground.</summary>
    public float MostTilt { get; private set; }

    public float MostHeight { get; private set; }

    /// <returns>Seconds that it took.</returns>
    public float Drive(CarInput input, float seconds, Func<bool>? until = null)
    {
        _driver.Input = input;
        (Turned, MostTilt, MostHeight) = (0, 0, 0);
        for (var time = 0f; time < seconds; time += 1 / 60f)
        {
            if (until?.Invoke() == true)
                return time;

            var heading = Body.Object.Transform.Euler.Y;
            _yard.Run(1 / 60.0);
            Turned += Smooth.DeltaAngle(heading, Body.Object.Transform.Euler.Y);
            MostTilt = Math.Max(MostTilt, Tilt);
            MostHeight = Math.Max(MostHeight, Body.Position.Y);
        }

        return seconds;
    }

    public void Reach(float speed) => Drive(new CarInput { Throttle = 1 }, 60, () => Speed >= speed);

    /// <summary>Across the way, so many metres ahead.</summary>
    public void Build(float ahead, Vector3 size, float pitch = 0, float height = 0)
    {
        using var entered = _driver.Client.Host.Enter();
        var place = Body.Position + Body.Forward * ahead;
        Gym.AddBox(_driver.Client.Host.Scenes.Active, place with { Y = height }, size, pitch);
    }

    public void Dispose() => _yard.Dispose();
}
