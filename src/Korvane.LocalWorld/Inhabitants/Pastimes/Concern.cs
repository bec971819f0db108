using System.Numerics;

namespace Korvane.LocalWorld.Inhabitants.Pastimes;

/// <summary>Stops beside a player who lies in the street, until they are up again or others take over.</summary>
internal sealed class Concern : Pastime
{
    /// <summary>More would hide who lies there.</summary>
    public const int MostHelpers = 4;

    private const float Near = 1.9f, Speed = 1.8f; // metres, and metres a second
    private const float ComingSeconds = 6, ClapSeconds = 3;

    private readonly Onlooker _fallen;
    private readonly string _doing;
    private float _left, _coming = ComingSeconds;

    public Concern(Onlooker fallen, string doing, float seconds)
    {
        (_fallen, _doing, _left) = (fallen, doing, seconds);
        _fallen.Helpers++;
    }

    public override bool GoOn(Pedestrian who, float delta)
    {
        if (!_fallen.IsLying)
        {
            who.Manners.Gesture("clap", ClapSeconds);
            return false;
        }

        var place = PlaceFor(who.Place - _fallen.Place);
        if (Vector2.Distance(who.Place, place) > 0.3f && (_coming -= delta) > 0)
        {
            who.WalkTo(place, delta, Speed);
            return true;
        }

        who.TurnTo(_fallen.Place, delta);
        who.Body.ShowDoing(_doing);
        return (_left -= delta) > 0;
    }

    public override void End(Pedestrian who) => _fallen.Helpers--;

    /// <summary>On their side, but never between the player and the camera.</summary>
    private Vector2 PlaceFor(Vector2 way)
    {
        var ahead = _fallen.Forward;
        var aside = new Vector2(ahead.Y, -ahead.X) * (way.X * ahead.Y - way.Y * ahead.X < 0 ? -1 : 1);
        return _fallen.Place + Near * (Vector2.Dot(way, ahead) > 0 ? Vector2.Normalize(way) : aside);
    }
}
