using System.Numerics;
using Korvane.Plan;
using Quillon.Maths;

namespace Korvane.Content.City;

/// <summary>An animal on the ground: rests, walks a little, and keeps away from feet.</summary>
/// <param name="speed">Metres a second.</param>
/// <param name="rest">The most seconds that it stays in one place.</param>
internal sealed class Stroll(Yard yard, RandomSource random, float speed, float rest)
{
    public const float UsualShyness = 1.3f;

    private const float Near = 0.08f;

    private Vector2? _goal;
    private float _restSeconds = random.Range(0, rest);

    /// <summary>Metres at which it makes way.</summary>
    public float Shy { get; init; } = UsualShyness;

    /// <summary>It turns slowly, and doesn't hurry.</summary>
    public bool IsHeavy { get; init; }

    public Vector2 Place { get; private set; } = yard.Pick(random);
    public Vector2 Ahead { get; private set; } = random.OnUnitCircle;
    public bool IsWalking => _goal is not null;

    /// <summary>Changes with each rest.</summary>
    public float Mood { get; private set; } = random.Value;

    /// <returns>Metres to the nearest person.</returns>
    public float Update(float delta, ReadOnlySpan<Vector2> people)
    {
        var least = float.MaxValue;
        foreach (var person in people)
        {
            if (Vector2.Distance(person, Place) is var distance && distance < least && (least = distance) < Shy)
                _goal = yard.AwayFrom(person, Place) is var refuge && Vector2.Distance(refuge, Place) > Near * 3 ? refuge : _goal;
        }

        if (_goal is not { } goal)
        {
            _goal = (_restSeconds -= delta) < 0 ? yard.Pick(random) : null;
        }
        else if (Vector2.Distance(goal, Place) < Near)
        {
            (_goal, _restSeconds, Mood) = (null, random.Range(rest / 4, rest), random.Value);
        }
        else
        {
            var way = Vector2.Normalize(goal - Place);
            Ahead = Vector2.Normalize(Vector2.Lerp(Ahead, way, Smooth.Share(IsHeavy ? 2.5f : 9, delta)) + Polygon.LeftOf(Ahead) * 1e-3f);
            Place += way * Math.Min(speed * (least >= Shy ? 1 : IsHeavy ? 1.4f : 2.4f) * Math.Max(Vector2.Dot(way, Ahead), 0.2f) * delta, Vector2.Distance(goal, Place));
        }

        return least;
    }
}
