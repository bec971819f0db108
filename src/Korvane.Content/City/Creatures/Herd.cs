/*
 * Keeps a group of animals on a yard or on water. OnCreated gives each its own strip and a Stroll;
 * Update moves them, picks a pose from the Gait and lets one of them be heard.
 */
using System.Numerics;
using Quillon;
using Quillon.Maths;
using Quillon.Physics;

namespace Korvane.Content.City;

/// <summary>Animals that feed, look up, call and move on a little.</summary>
/// <param name="level">Of the water that they swim on; null on land.</param>
internal sealed class Herd(BeastMoves gait, int count, Yard yard, Surroundings around, RandomSource random, float? level = null) : Component, IUpdate
{
    private const float PeopleReach = 20;

    private readonly List<(Creature Body, Stroll Stroll)> _animals = [];
    private readonly Voice _voice = new(gait.Voice, pause: count > 1 ? 24 : 60, random);

    public void Update(float delta)
    {
        var people = around.PeopleNear(around.Plan.ArrivalAt(yard.Middle), PeopleReach);
        foreach (var (body, stroll) in _animals)
        {
            // Wary at twice the distance Shy: they stop feeding and look up before they give way.
            var isWary = stroll.Update(delta, people) < gait.Shy * 2;
            var doing = stroll.IsWalking ? gait.Walking : stroll.Mood < 0.65f && !isWary ? gait.Feeding : gait.Standing;
            body.Show(doing, level is { } water ? Pen.At(stroll.Place, water) : around.Plan.ArrivalAt(stroll.Place), Pen.At(stroll.Ahead, 0));
            // Big animals become solid once people are near and the host has physics, so distant
            // herds cost no bodies.
            if (gait.Bulk is { } bulk && people.Length > 0 && Host.TryGet<PhysicsWorld>(out _))
                body.MakeSolid(bulk);
        }

        // Picks another animal at random each frame, so calls come from all over the herd. Needs a
        // count of at least 1.
        _voice.Update(delta, Host, _animals[random.Range(0, count)].Body.Position);
    }

    protected override void OnCreated()
    {
        for (var i = 0; i < count; i++)
        {
            var stroll = new Stroll(yard.Strip(i, count), random, gait.Speed, rest: gait.Bulk is null ? 6 : 14) { Shy = gait.Shy, IsHeavy = gait.Bulk is not null };
            _animals.Add((new Creature(Object, random.Value, gait.Standing, gait.Feeding, gait.Walking), stroll));
        }
    }
}
