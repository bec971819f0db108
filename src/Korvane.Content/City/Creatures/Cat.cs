/*
 * Walks or sits one cat about its yard and plays a sound when somebody is within 2.5 metres, at
 * most once in 25 seconds. Live moves the stroll on with whoever is near, then shows the pose that
 * fits.
 */
using System.Numerics;
using Korvane.Content.Audio.Effects;
using Korvane.Game.Infrastructure.Audio;
using Quillon;
using Quillon.Maths;

namespace Korvane.Content.City;

/// <summary>Sits, moves over a little, and has a word for who comes near.</summary>
internal sealed class Cat(CatShapes shapes, Yard yard, Surroundings around, RandomSource random) : Animals
{
    private const float Greets = 2.5f, SecondsBetweenWords = 25;

    private readonly Stroll _stroll = new(yard, random, speed: 0.45f, rest: 22);
    private Creature _body = null!; // made when the component is created
    private float _toWord;

    protected override void Live(float delta)
    {
        var position = around.Plan.ArrivalAt(_stroll.Place);
        var nearest = _stroll.Update(delta, around.PeopleNear(position, Greets));
        _body.Show(_stroll.IsWalking ? shapes.Walking : shapes.Sitting, position, Pen.At(_stroll.Ahead, 0));
        // The count is lowered first, so it runs on while nobody is near, and starts again only
        // after a word.
        if ((_toWord -= delta) > 0 || nearest > Greets)
            return;

        _toWord = SecondsBetweenWords;
        Host.Audio?.PlayInstanceOnce(StreetSounds.Cat, position);
    }

    /// <summary>
    /// Creature finds a pose by reference, so the flips shown in Live must be the ones handed over
    /// here.
    /// </summary>
    protected override void OnCreated() => _body = AddBody(random.Value, shapes.Sitting, shapes.Walking);
}
