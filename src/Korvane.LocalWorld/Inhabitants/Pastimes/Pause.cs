using System.Numerics;

namespace Korvane.LocalWorld.Inhabitants.Pastimes;

/// <summary>Stands and does one thing for a while, unless a player needs the room.</summary>
internal sealed class Pause(string animation, float seconds) : Pastime
{
    private const float TooNear = 0.8f;

    private float _left = seconds;

    public override bool GoOn(Pedestrian who, float delta)
    {
        who.Body.ShowDoing(animation);
        return (_left -= delta) > 0
            && (who.Street.Onlookers.Nearest(who.Place) is not { IsOnFoot: true } player || Vector2.Distance(player.Place, who.Place) > TooNear);
    }
}
