using System.Numerics;

namespace Korvane.LocalWorld.Inhabitants.Pastimes;

/// <summary>Stands before a player for as long as the two have something to settle.</summary>
internal sealed class Dealing(Func<Vector2> player, Func<bool> isOpen) : Pastime
{
    public override bool GoOn(Pedestrian who, float delta)
    {
        if (!isOpen())
            return false;

        who.Body.ShowStanding();
        who.TurnTo(player(), delta);
        return true;
    }
}
