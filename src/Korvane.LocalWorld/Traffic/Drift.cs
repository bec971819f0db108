using System.Numerics;

namespace Korvane.LocalWorld.Traffic;

/// <summary>A car goes where a player's blow sends it, until it lies still.</summary>
internal sealed class Drift(DrivenCar car)
{
    private const float StillSpeed = 0.1f, StillSeconds = 3; // by then it has come to rest
    private const float LeastUpright = 0.8f; // of the up axis

    private float _stillSeconds;

    public bool IsOver => _stillSeconds >= StillSeconds;

    /// <summary>It lies on its side or its roof.</summary>
    public bool HasFallen => car.Vehicle.Networked.Object.Transform.Up.Y < LeastUpright;

    public Vector2 Ahead
    {
        get
        {
            var forward = car.Vehicle.Networked.Object.Transform.Forward;
            return new(forward.X, forward.Z);
        }
    }

    /// <returns>Where it is now.</returns>
    public Vector2 GoOn(Vector2 before, float delta)
    {
        var place = new Vector2(car.Vehicle.Position.X, car.Vehicle.Position.Z);
        _stillSeconds = Vector2.Distance(place, before) > StillSpeed * delta ? 0 : _stillSeconds + delta;
        return place;
    }

    public void End() => _stillSeconds = 0;
}
