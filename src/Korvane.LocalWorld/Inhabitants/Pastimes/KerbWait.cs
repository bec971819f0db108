using System.Numerics;

namespace Korvane.LocalWorld.Inhabitants.Pastimes;

/// <summary>Looks for cars before crossing a street, and goes elsewhere when they never end.</summary>
internal sealed class KerbWait : Pastime
{
    private const float LookSeconds = 0.6f, LostPatience = 20, HeadStart = 4;

    private float _waited;

    /// <summary>Would go, if the cars let them.</summary>
    public bool IsHeldUp { get; private set; }

    /// <summary>As drivers count it, but people on foot go first.</summary>
    public float Urgency => _waited + HeadStart;

    public override bool GoOn(Pedestrian who, float delta)
    {
        who.Body.ShowStanding();
        who.TurnTo(who.Way.To.Place, delta);
        _waited += delta;
        foreach (var way in who.Way.From.Ways)
        {
            if (_waited > LostPatience && !way.IsCrossing)
            {
                who.Take(way);
                return false;
            }
        }

        IsHeldUp = _waited > LookSeconds && (who.Company is not { } other || Vector2.Distance(other.Place, who.Place) < 1.5f);
        who.Take(who.Way, leavesKerb: IsHeldUp && who.Street.Roadway.MayCross(who.Way, Urgency));
        return !who.IsCrossing;
    }
}
