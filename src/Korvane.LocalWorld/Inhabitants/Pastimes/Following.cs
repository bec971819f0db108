using System.Numerics;

namespace Korvane.LocalWorld.Inhabitants.Pastimes;

/// <summary>Walks beside somebody, or behind where there is no room, and the two have a lot to say.</summary>
internal sealed class Following(Pedestrian leader) : Pastime
{
    /// <summary>From so many metres on the other one waits.</summary>
    public const float Behind = 3;

    private const float Beside = 0.68f, Lost = 20, Hurry = 1.35f, Kerb = 0.3f;

    private float _toSpeak = leader.Street.Random.Range(0, 5);

    public override bool GoOn(Pedestrian who, float delta)
    {
        if (who.Company != leader)
            return false;
        if (who.IsStuck || Vector2.Distance(who.Place, leader.Place) > Lost)
        {
            who.Part();
            return false;
        }

        // Nobody steps on the road because the other one has done so far away, or is across because the other one is.
        if (leader.IsCrossing ? Vector2.Distance(who.Place, leader.Place) < Behind : !IsOnRoad(who))
            who.Take(leader.Way, leader.IsCrossing);
        var (ahead, right) = (leader.Way.Direction, new Vector2(leader.Way.Direction.Y, -leader.Way.Direction.X));
        var side = right * (Vector2.Dot(who.Place - leader.Place, right) < 0 ? -Beside : Beside);
        var place = leader.Place + side;
        var lag = Vector2.Dot(place - who.Place, ahead);
        if (leader.Pace == 0 && Vector2.Distance(who.Place, leader.Place) < 1.2f)
        {
            who.Body.ShowStanding();
            who.TurnTo(who.Place + leader.Ahead, delta);
        }
        else
        {
            who.WalkTo(leader.Pace == 0 ? leader.Place : place + ahead * 1.2f, delta,
                leader.Pace == 0 ? who.Speed : Math.Clamp(leader.Pace + lag * 0.8f, 0.5f, leader.Speed * Hurry));
        }

        Chat(who, delta);
        return true;
    }

    private static bool IsOnRoad(Pedestrian who) => who.IsCrossing && Vector2.Dot(who.Way.To.Place - who.Place, who.Way.Direction) > Kerb;

    private void Chat(Pedestrian who, float delta)
    {
        if ((_toSpeak -= delta) > 0)
            return;

        var random = who.Street.Random;
        _toSpeak = random.Range(4, 8);
        (random.Chance(0.5f) ? who : leader).Manners.Gesture("talk", 3.5f);
    }
}
