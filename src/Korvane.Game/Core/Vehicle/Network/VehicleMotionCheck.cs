using Korvane.Game.Infrastructure.WorldGrid;

namespace Korvane.Game.Core.Vehicle.Network;

/// <summary>
/// Judges where a driver's client says that the vehicle is. There is room for slopes, falls, blows and a stuttering line,
/// but not for leaps.
/// </summary>
public sealed class VehicleMotionCheck
{
    private const float Reserve = 1.25f, FallSpeed = 20; // times the top speed, and m/s beyond it
    private const float Jolt = 5; // metres
    private const double LongestGap = 2; // seconds without news that a vehicle may make up for

    private object? _driver;
    private double _sent;
    private double _heard;
    private double _credit;

    /// <summary>In m/s.</summary>
    /// <param name="topSpeed">Of the model, in km/h.</param>
    public static float MostSpeed(float topSpeed) => topSpeed / 3.6f * Reserve + FallSpeed;

    /// <param name="driver">Whose clock tells when it was sent.</param>
    /// <param name="sent">Alone it could be made up, so no more time passes on it than here.</param>
    public bool Believes(Vector3 from, Vector3 to, float topSpeed, object? driver, double sent, double now)
    {
        if (driver != _driver)
            (_driver, _sent, _heard, _credit) = (driver, sent - LongestGap, now, LongestGap);

        _credit = Math.Min(_credit + now - _heard, LongestGap);
        _heard = now;
        var speed = MostSpeed(topSpeed);
        var way = Vector3.Distance(from, to);
        if (WorldGridUtils.TryClampToWorld(to, out _) || !(way <= speed * Math.Min(Math.Abs(sent - _sent), _credit) + Jolt))
            return false;

        _credit -= way / speed;
        _sent = Math.Max(_sent, sent);
        return true;
    }
}
