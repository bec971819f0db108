using System.Numerics;
using Quillon;
using Quillon.Maths;

namespace Korvane.Content.City;

/// <summary>Animals that feed, look up and move on a little.</summary>
/// <param name="level">Of the water that they swim on; null on land.</param>
internal sealed class Herd(Gait gait, int count, Yard yard, Surroundings around, RandomSource random, float? level = null) : Component, IUpdate
{
    private const float PeopleReach = 14;

    private readonly List<(Creature Body, Stroll Stroll)> _animals = [];
    private readonly List<Vector2> _people = [];

    public void Update(float delta)
    {
        _people.Clear();
        around.CollectPeople(around.Plan.ArrivalAt(yard.Middle), PeopleReach, _people);
        foreach (var (body, stroll) in _animals)
        {
            stroll.Update(delta, _people);
            var doing = stroll.IsWalking ? gait.Walking : stroll.Mood < 0.65f ? gait.Feeding : gait.Standing;
            body.Show(doing, level is { } water ? Pen.At(stroll.Place, water) : around.Plan.ArrivalAt(stroll.Place), Pen.At(stroll.Ahead, 0));
        }
    }

    protected override void OnCreated()
    {
        for (var i = 0; i < count; i++)
            _animals.Add((new Creature(Object, random.Value, gait.Standing, gait.Feeding, gait.Walking), new Stroll(yard, random, gait.Speed, rest: 14)));
    }
}
