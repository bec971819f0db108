using System.Numerics;
using Quillon.Maths;

namespace Korvane.Content.City;

/// <summary>Drives those who fly around a place off whoever comes near, and lets them drift back later.</summary>
internal sealed class Fright(Surroundings around, Vector3 middle)
{
    private const float Scare = 4, Scatter = 3.2f, Highest = 7; // metres

    /// <summary>How far they have been driven off.</summary>
    public Vector3 Way { get; private set; }

    public void Update(float delta)
    {
        var goal = FindGoal();
        Way = Vector3.Lerp(Way, goal, Smooth.Share(goal == default ? 0.5f : 2.5f, delta));
    }

    /// <summary>Heights don't count: some circle a lamp, and people walk below it.</summary>
    private Vector3 FindGoal()
    {
        var place = new Vector2(middle.X, middle.Z);
        foreach (var person in around.PeopleNear(middle, Scare + Highest))
        {
            var away = place - person;
            if (away.Length() < Scare)
                return Pen.At(away / Math.Max(away.Length(), 0.1f) * Scatter, 1.4f);
        }

        return default;
    }
}
