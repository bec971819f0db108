/*
 * Lets birds stroll about a yard and sends them all on a round flight when one is alarmed or a
 * random whim comes due. One clock, _flown, counts from the last take-off, and each bird derives
 * its share of the flight from it with a small delay. Live shows a bird either through Fly or in a
 * pose taken from its Stroll, and starts the next flight at the end.
 */
using System.Numerics;
using Korvane.Content.Audio.Effects;
using Korvane.Game.Infrastructure.Audio;
using Quillon;
using Quillon.Maths;

namespace Korvane.Content.City;

/// <summary>Birds that look for crumbs. When somebody comes too close, or for no reason, all fly a round and land again.</summary>
internal sealed class Flock(BirdShapes shapes, int count, Yard yard, Surroundings around, RandomSource random) : Animals
{
    private const float Alarm = 0.7f, FlightSeconds = 7, Hesitation = 0.09f, PeopleReach = 6;
    private const float Wide = 7, Deep = 2.6f, High = 6.5f; // of the round

    private readonly List<(Creature Body, Stroll Stroll)> _birds = [];
    private readonly Voice _voice = new(shapes.Voice, pause: 40, random);
    /// <summary>
    /// Infinity means that no flight is under way, so the birds start on the ground.
    /// </summary>
    private float _flown = float.PositiveInfinity, _toWhim = random.Range(10, 70);

    /// <summary>
    /// Includes the delay of the last birds: with 10 it lasts 7.9 s.
    /// </summary>
    public bool IsFlying => _flown < FlightSeconds + count * Hesitation;

    protected override void Live(float delta)
    {
        var middle = around.Plan.ArrivalAt(yard.Middle);
        var people = around.PeopleNear(middle, PeopleReach);
        _flown += delta;
        _voice.Update(delta, Host, middle);
        var isAlarmed = !IsFlying && (_toWhim -= delta) < 0;
        for (var i = 0; i < _birds.Count; i++)
        {
            var (body, stroll) = _birds[i];
            // Bird i leaves i * 0.09 s after the first and strolls until then. In the air its
            // Stroll isn't updated, so it lands where it took off.
            if ((_flown - i * Hesitation) / FlightSeconds is > 0 and < 1 and var share)
            {
                Fly(body, around.Plan.ArrivalAt(stroll.Place), share, size: 0.8f + 0.4f * stroll.Mood);
                continue;
            }

            // Update has to stay to the left of the && so that the bird strolls during a flight of
            // others too.
            isAlarmed |= stroll.Update(delta, people) < Alarm && !IsFlying;
            var doing = stroll.IsWalking ? shapes.Walking : stroll.Mood < 0.65f ? shapes.Pecking : shapes.Standing;
            body.Show(doing, around.Plan.ArrivalAt(stroll.Place), Pen.At(stroll.Ahead, 0));
        }

        if (!isAlarmed)
            return;

        (_flown, _toWhim) = (0, random.Range(40, 110));
        Host.Audio?.PlayInstanceOnce(StreetSounds.Wings, middle);
    }

    protected override void OnCreated()
    {
        for (var i = 0; i < count; i++)
        {
            var body = AddBody(random.Value, shapes.Standing, shapes.Pecking, shapes.Walking, shapes.Flapping, shapes.Gliding);
            _birds.Add((body, new Stroll(yard, random, speed: 0.35f, rest: 5)));
        }
    }

    private void Fly(Creature body, Vector3 ground, float share, float size)
    {
        var position = ground + Round(share) * size;
        var glides = share is > 0.55f and < 0.85f;
        // The heading is the difference to a point slightly further on, with the climb flattened
        // to 40%.
        body.Show(glides ? shapes.Gliding : shapes.Flapping, position,
            (Round(share + 0.01f) - Round(share)) * new Vector3(1, 0.4f, 1), -0.5f * MathF.Sin(share * MathF.PI));
    }

    private Vector3 Round(float share)
    {
        // Slow at take-off and landing.
        var (sin, cos) = MathF.SinCos(float.Lerp(share, share * share * (3 - 2 * share), 0.6f) * MathF.Tau);
        // A closed loop: at share 0 and 1 it is at the start, halfway it is 5.2 m to the front and
        // 6.5 m up. Min keeps the look ahead in Fly from dipping below the ground when share
        // passes 1.
        return Pen.At(yard.Side * (sin * Wide) + yard.Front * ((1 - cos) * Deep), High * MathF.Sin(Math.Min(share, 1) * MathF.PI));
    }
}
