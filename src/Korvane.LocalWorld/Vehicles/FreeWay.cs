using System.Numerics;

namespace Korvane.LocalWorld.Vehicles;

/// <summary>
/// How far a vehicle still gets while nobody drives it: to the end of its way after a drive or a blow. Once it rests, people
/// push it a little, less each time, until somebody drives it again.
/// </summary>
public sealed class FreeWay
{
    private const float FirstPush = 2, LeastPush = 0.4f; // metres
    private const float Slack = 6, Braking = 4; // metres; m/s² that even a car on ice or on its roof loses

    private Vector3 _from;
    private float _metres = float.PositiveInfinity; // until it is known to have been driven, hit or pushed
    private int _pushes;

    /// <param name="speed">In m/s.</param>
    public void Roll(Vector3 from, float speed) => (_from, _metres, _pushes) = (from, Slack + speed * speed / (2 * Braking), 0);

    /// <summary>Another one that nobody drives has touched it, and hands on what is left of its own way.</summary>
    public void Take(Vector3 from, float metres) => (_from, _metres) = (from, Math.Max(metres, 0));

    /// <summary>Somebody on foot leans against it.</summary>
    /// <returns>False when it has been pushed enough.</returns>
    public bool TryPush(Vector3 from)
    {
        var metres = FirstPush / (1 << Math.Min(_pushes, 8));
        if (metres < LeastPush)
            return false;

        (_from, _metres, _pushes) = (from, metres, _pushes + 1);
        return true;
    }

    /// <summary>Metres that are left; fewer than none when it has gone too far.</summary>
    public float LeftAt(Vector3 place) => _metres - Vector2.Distance(new(_from.X, _from.Z), new(place.X, place.Z));
}
