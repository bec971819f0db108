using System.Numerics;
using Korvane.Content.City;
using Korvane.LocalWorld.Inhabitants.Pastimes;

namespace Korvane.LocalWorld.Inhabitants;

/// <summary>Puts people on the street as if they had been there all along: on their way, in pairs, or in the middle of something.</summary>
/// <param name="find">Somebody who is free for that.</param>
internal sealed class Newcomers(Street street, Func<Pedestrian> find)
{
    private const float ShareOnThePhone = 0.16f, ShareWithUmbrella = 0.8f, FarthestFromWay = 25;

    /// <param name="court">Null for the streets.</param>
    /// <returns>How many have come; none where there is no room, or somebody would see it.</returns>
    public int PutNear(Vector2 wanted, int most, Block? court)
    {
        var (random, config) = (street.Random, street.Config);
        if (street.WayNear(wanted, court) is not { } way)
            return 0;

        way = random.Chance(0.5f) ? way : way.Back;
        var place = way.Nearest(wanted);
        if (Vector2.Distance(place, wanted) > FarthestFromWay)
            return 0;
        if (random.Chance(config.ShareBusy) && Whims.FindHaunt(street, way.To.Block, place, forTwo: false) is { } haunt)
            return Settle(way, haunt, most);
        if (!MayAppear(place, way))
            return 0;

        var jogs = !street.IsNight && court is null && random.Chance(config.ShareOfJoggers);
        var first = Put(way, place, jogs ? config.JogSpeed : street.Seconds(config.WalkSpeed));
        if (jogs)
            return 1;

        var beside = place + new Vector2(way.Direction.Y, -way.Direction.X) * 0.7f;
        beside = street.FurnishingOf(way.To.Block).IsFree(beside, Steering.Shoulders) ? beside : 2 * place - beside;
        if (most > 1 && random.Chance(config.ShareInPairs) && street.FurnishingOf(way.To.Block).IsFree(beside, Steering.Shoulders))
        {
            first.TakeAlong(Put(way, beside, first.Speed));
            return 2;
        }

        first.Manners.Carried = random.Chance(ShareOnThePhone) ? random.Chance(0.5f) ? "phone" : "phone_call" : "";
        return 1;
    }

    /// <summary>Somebody stands behind each of the nearest counters of the block, by day.</summary>
    public void OpenStalls(Onlooker onlooker)
    {
        if (street.IsNight || street.WayNear(onlooker.Focus) is not { } here)
            return;

        var (haunts, open) = (street.FurnishingOf(here.To.Block).Haunts, 0);
        foreach (var person in street.PeopleNear(onlooker.Focus, street.Config.PeopleReach))
            open += person.Pastime is Visit { Haunt.Kind: HauntKind.Seller } && Vector2.Distance(person.Place, onlooker.Focus) < street.Config.PeopleReach ? 1 : 0;
        for (; open < street.Config.MostSellers; open++)
        {
            Haunt? nearest = null;
            var least = street.Config.PeopleReach;
            for (var i = 0; i < haunts.Count; i++)
            {
                if (haunts[i] is { Kind: HauntKind.Seller } stall
                    && Vector2.Distance(stall.Place, onlooker.Focus) is var distance && distance < least
                    && !street.Visits.ContainsKey(stall) && !street.Onlookers.Notice(stall.Place, street.Config.UnnoticedBeyond))
                    (nearest, least) = (stall, distance);
            }

            if (nearest is null || Settle(street.WayNear(nearest.Place)!.Value, nearest, most: 1) == 0)
                return;
        }
    }

    private bool MayAppear(Vector2 place, Footway way) =>
        !street.Onlookers.Notice(place, street.Config.UnnoticedBeyond) && street.HasRoomAt(place, way.To.Block);

    private int Settle(Footway way, Haunt first, int most)
    {
        var (count, seconds) = (0, Whims.SecondsAt(street, first));
        for (var haunt = first; haunt is not null && count < most; haunt = Whims.FreeBeside(street, first))
        {
            if (street.Onlookers.Notice(haunt.Place, street.Config.UnnoticedBeyond) || !HasNobodyAt(haunt.Place))
                break;

            var person = Put(way, haunt.Place, street.Seconds(street.Config.WalkSpeed));
            var visit = new Visit(street, haunt, haunt.Kind == first.Kind
                ? seconds * street.Random.Range(0.85f, 1) : Whims.SecondsAt(street, haunt));
            person.Begin(visit);
            visit.Settle(person);
            count++;
            if (first.Kind is not (HauntKind.Circle or HauntKind.Stage) && street.Random.Chance(0.5f))
                break;
        }

        return count;
    }

    private bool HasNobodyAt(Vector2 place)
    {
        foreach (var person in street.PeopleNear(place, Steering.Shoulders * 2.2f))
        {
            if (Vector2.Distance(person.Place, place) < Steering.Shoulders * 2.2f)
                return false;
        }

        return true;
    }

    private Pedestrian Put(Footway way, Vector2 place, float speed)
    {
        var person = find();
        person.Appear(way, place, speed);
        Soldiers.Suit(person);
        (person.Manners.Carried, person.Manners.HasUmbrella) = ("", !person.IsJogging && street.Random.Chance(ShareWithUmbrella));
        return person;
    }
}
