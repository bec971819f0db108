using System.Numerics;
using Korvane.Content.City;
using Quillon.Maths;

namespace Korvane.LocalWorld.Inhabitants;

/// <summary>Walks along the pavements, and now and then does something else.</summary>
internal sealed class Pedestrian(Inhabitant body, Street street, float speed)
{
    private const float TurnSpeed = 220, StepAside = 42; // degrees a second, degrees
    private const float AheadMetres = 1.5f, ReachedMetres = 0.7f;

    private Footway _way = null!; // set by Appear, which comes first
    private Pastime? _pastime;
    private float _secondsToWhim;

    public Inhabitant Body => body;
    public Street Street => street;
    public Footway Way => _way;
    public Vector2 Place => body.Place;

    /// <summary>Walks along and has time.</summary>
    public bool IsFree => _pastime is null && !_way.IsCrossing;

    /// <param name="along">Metres from the beginning of the way.</param>
    public void Appear(Footway way, float along)
    {
        _pastime?.End(this);
        (_way, _pastime, _secondsToWhim) = (way, null, street.NextWhim());
        var place = way.From.Place + way.Direction * along;
        body.Appear(street.GroundAt(place, way), HeadingTo(way.Direction));
        body.ShowWalking(body.Heading, speed);
    }

    public void Begin(Pastime pastime) => _pastime = pastime;

    /// <summary>Somebody has hit this person, who forgets what else there was to do.</summary>
    public void Strike()
    {
        if (_pastime is Beating beating)
        {
            beating.Strike();
            return;
        }

        _pastime?.End(this);
        _pastime = new Beating();
    }

    public void Update(float delta)
    {
        if (_pastime is not null)
        {
            if (_pastime.GoOn(this, delta))
                return;
            _pastime.End(this);
            (_pastime, _secondsToWhim) = (null, street.NextWhim());
        }

        if (_way.AlongOf(Place) > _way.Length - ReachedMetres)
            TurnOff();
        if (_pastime is null)
            WalkTo(_way.From.Place + _way.Direction * Math.Min(_way.AlongOf(Place) + AheadMetres, _way.Length + ReachedMetres), delta);

        _secondsToWhim -= delta;
        if (_secondsToWhim > 0 || !IsFree)
            return;

        _secondsToWhim = street.NextWhim();
        _pastime = street.FindPastime(this);
    }

    /// <summary>One step towards a place, around whoever stands in between.</summary>
    public void WalkTo(Vector2 goal, float delta)
    {
        var wanted = HeadingTo(goal - Place) + street.SideToPass(this) * StepAside;
        var heading = Smooth.MoveTowardsAngle(body.Heading, wanted, TurnSpeed * delta);
        // Who turns round does so on the spot.
        var pace = speed * Math.Clamp(1.2f - MathF.Abs(Smooth.DeltaAngle(heading, wanted)) / 90, 0.1f, 1);
        body.MoveTo(street.GroundAt(Place + DirectionOf(heading) * (pace * delta), _way), heading);
        body.ShowWalking(wanted, pace);
    }

    /// <summary>True when the person faces that way.</summary>
    public bool TurnTo(Vector2 place, float delta)
    {
        var wanted = HeadingTo(place - Place);
        body.MoveTo(body.Position, Smooth.MoveTowardsAngle(body.Heading, wanted, TurnSpeed * delta));
        return MathF.Abs(Smooth.DeltaAngle(body.Heading, wanted)) < 5;
    }

    public static Vector2 DirectionOf(float heading)
    {
        var (sin, cos) = MathF.SinCos(heading * (MathF.PI / 180));
        return new Vector2(sin, cos);
    }

    private static float HeadingTo(Vector2 way) => MathF.Atan2(way.X, way.Y) * (180 / MathF.PI);

    /// <summary>Any way on, and back only where there is no other.</summary>
    private void TurnOff()
    {
        _way = street.ChooseWay(_way);
        if (_way.IsCrossing)
            _pastime = new KerbWait();
    }
}
