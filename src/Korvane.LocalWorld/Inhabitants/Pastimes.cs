/*
 * Small things people do on the street instead of walking on, from a pause to a rest on a bench.
 * GoOn is one step of delta seconds: it turns, poses or moves the person and returns false once
 * the pastime is over. The clocks live in the object and aren't wound up again, so one object
 * serves for one go. Talk is the one that two people share, and so it has to tell their calls
 * apart.
 */
using System.Numerics;
using Korvane.Content.City;

namespace Korvane.LocalWorld.Inhabitants;

/// <summary>Stands and does one thing for a while.</summary>
internal sealed class Pause(string animation, float seconds) : Pastime
{
    private float _left = seconds;

    public override bool GoOn(Pedestrian who, float delta)
    {
        who.Body.ShowDoing(animation);
        return (_left -= delta) > 0;
    }
}

/// <summary>Looks for cars before crossing a street.</summary>
internal sealed class KerbWait : Pastime
{
    private const float LookSeconds = 0.7f, LostPatience = 12;

    private float _waited;

    public override bool GoOn(Pedestrian who, float delta)
    {
        who.Body.ShowStanding();
        who.TurnTo(who.Way.To.Place, delta);
        _waited += delta;
        // The first 0.7 seconds are spent looking even if the street is free. After that a free
        // street ends the wait, and at 12 seconds they go whether it is free or not.
        return _waited < LookSeconds || _waited < LostPatience && !who.Street.IsFree(who.Way);
    }
}

/// <summary>Waves at a player who comes by.</summary>
internal sealed class Greeting(Func<Vector2> whom) : Pastime
{
    private const float WaveSeconds = 2.4f;

    private float _waved;

    public override bool GoOn(Pedestrian who, float delta)
    {
        // Facing the player matters only until the wave begins. After that they still turn along,
        // but a player who walks round them can't interrupt it.
        if (!who.TurnTo(whom(), delta) && _waved == 0)
        {
            who.Body.ShowStanding();
            return true;
        }

        who.Body.ShowDoing("wave");
        return (_waved += delta) < WaveSeconds;
    }
}

/// <summary>What two who met say to each other. Both have the same one.</summary>
internal sealed class Talk(Pedestrian first, Pedestrian second, float seconds) : Pastime
{
    private static readonly string[] Gestures = ["idle_hands_on_hips", "shrug", "point", "thumbs_up", "idle_arms_crossed", "facepalm"];

    private Pedestrian? _speaker;
    private float _left = seconds;
    private float _toAnswer;

    public override bool GoOn(Pedestrian who, float delta)
    {
        who.TurnTo((who == first ? second : first).Place, delta);
        // Both call this with the same delta, so only the first one's call runs the clocks;
        // otherwise they would run twice as fast.
        if (who == first)
        {
            _left -= delta;
            _toAnswer -= delta;
        }

        // Only the one who isn't speaking can take over, so the turns alternate. With no speaker
        // yet, whoever is called first begins.
        if (who != _speaker && _toAnswer <= 0)
        {
            _speaker = who;
            _toAnswer = who.Street.Random.Range(1.8f, 4);
            who.Body.ShowDoing(who.Street.Random.Pick(Gestures));
        }
        else if (who != _speaker)
        {
            who.Body.ShowStanding();
        }

        return _left > 0;
    }

    /// <summary>
    /// Whichever of them is called away, the other one's next GoOn finds no time left and ends too.
    /// </summary>
    public override void End(Pedestrian who) => _left = 0;
}

/// <summary>Goes to a bench, sits there and comes back.</summary>
internal sealed class Rest(Seat seat, float seconds) : Pastime
{
    private const float SeatSeconds = 0.5f;

    private float _left = seconds;
    private float _down; // 0 standing in front of it, 1 on it
    private Vector3 _stood;

    public override bool GoOn(Pedestrian who, float delta)
    {
        if (_down == 0 && Vector2.Distance(who.Place, seat.InFront) > 0.25f)
        {
            who.WalkTo(seat.InFront, delta);
            return true;
        }

        if (_down == 0)
        {
            who.Body.ShowStanding();
            if (!who.TurnTo(who.Place + seat.Facing, delta))
                return true;
            _stood = who.Body.Position;
        }

        _left -= delta;
        // Sitting down and getting up take half a second each. The lower limit keeps this off 0,
        // which would send them back to walking up to the bench.
        _down = Math.Clamp(_down + (_left > 0 ? delta : -delta) / SeatSeconds, 0.001f, 1);
        if (_left > 0)
            who.Body.ShowDoing("sit_chair");
        else
            who.Body.ShowStanding();
        who.Body.MoveTo(Vector3.Lerp(_stood, who.Street.GroundAt(seat.Place, who.Way), _down), who.Body.Heading);
        return _left > 0 || _down > 0.001f;
    }

    public override void End(Pedestrian who) => who.Street.Leave(seat);
}
