using System.Numerics;
using Korvane.LocalWorld.Inhabitants.Pastimes;
using Korvane.Plan;

namespace Korvane.LocalWorld.Inhabitants;

/// <summary>Puts people on the street as if they had been there all along: on their way, in pairs, or in the middle of something.</summary>
/// <param name="find">Somebody who is free for that.</param>
internal sealed class Newcomers(Street street, Func<Pedestrian> find)
{
    private const float ShareOnThePhone = 0.16f, ShareWithUmbrella = 0.8f, FarthestFromWay = 25;
    private const float PatienceInYards = 25; // nobody comes by there to take their place
    private const float PostsHoldFor = 5; // metres that a player goes

    private readonly List<Block> _blocks = [];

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
            return court is null && FindCircle(wanted) is { } circle ? Settle(way, circle, most, PatienceInYards) : 0;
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
        if (most > 1 && random.Chance(config.ShareInPairs) && street.FurnishingOf(way.To.Block).IsFree(beside, Steering.Shoulders) && HasNobodyAt(beside))
        {
            first.TakeAlong(Put(way, beside, first.Speed));
            return 2;
        }

        first.Manners.Carried = random.Chance(ShareOnThePhone) ? random.Chance(0.5f) ? "phone" : "phone_call" : "";
        return 1;
    }

    /// <summary>Somebody stands behind each of the nearest counters, by day, and sentries before their boxes.</summary>
    public void FillPosts(Onlooker onlooker)
    {
        if (onlooker.PostsAround is not { } before || Vector2.Distance(before, onlooker.Focus) > PostsHoldFor)
            LookUpPosts(onlooker);
        if (onlooker.Posts.Count == 0)
            return;

        var filled = 0;
        foreach (var person in street.PeopleNear(onlooker.Focus, street.Config.PeopleReach))
            filled += person.Pastime is Visit { Haunt.IsPost: true } && Vector2.Distance(person.Place, onlooker.Focus) < street.Config.PeopleReach ? 1 : 0;
        while (filled++ < street.Config.MostPosts && FindPost(onlooker) is { } post && Settle(street.WayNear(post.Place)!.Value, post, most: 1) > 0) { }
    }

    private void LookUpPosts(Onlooker onlooker)
    {
        onlooker.PostsAround = onlooker.Focus;
        onlooker.Posts.Clear();
        _blocks.Clear();
        street.CollectBlocks(onlooker.Focus, _blocks);
        foreach (var block in _blocks)
            onlooker.Posts.AddRange(street.FurnishingOf(block).Posts);
    }

    /// <summary>The nearest where nobody is yet, and nobody would see somebody turn up.</summary>
    private Haunt? FindPost(Onlooker onlooker)
    {
        var (nearest, least) = (default(Haunt), street.Config.PeopleReach);
        foreach (var post in onlooker.Posts)
        {
            if (!(street.IsNight && post.Kind == HauntKind.Seller) && Vector2.Distance(post.Place, onlooker.Focus) is var distance && distance < least
                && !street.Visits.ContainsKey(post) && street.VehicleWithin(Steering.Shoulders, post.Place) is null && !street.Onlookers.Notice(post.Place, street.Config.UnnoticedBeyond))
                (nearest, least) = (post, distance);
        }

        return nearest;
    }

    private bool MayAppear(Vector2 place, Footway way) =>
        !street.Onlookers.Notice(place, street.Config.UnnoticedBeyond) && street.HasRoomAt(place, way.To.Block);

    /// <summary>Where the night is loud people stand together also far from all ways, as before a club.</summary>
    private Haunt? FindCircle(Vector2 wanted) =>
        street.Plan.BlockAt(wanted) is { District.ShareAtNight: > 1 } yard ? Whims.FindHaunt(street, yard, wanted, forTwo: false, HauntKind.Circle) : null;

    /// <param name="patience">How many times longer than usual they stay.</param>
    private int Settle(Footway way, Haunt first, int most, float patience = 1)
    {
        var (count, seconds) = (0, Whims.SecondsAt(street, first) * patience);
        for (var haunt = first; haunt is not null && count < most; haunt = Whims.FreeBeside(street, first))
        {
            if (street.Onlookers.Notice(haunt.Place, street.Config.UnnoticedBeyond) || !HasNobodyAt(haunt.Place))
                break;

            var person = Put(way, haunt.Place, street.Seconds(street.Config.WalkSpeed), haunt.Kind == HauntKind.Sentry);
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

    private Pedestrian Put(Footway way, Vector2 place, float speed, bool isSentry = false)
    {
        var person = find();
        person.Appear(way, place, speed);
        Soldiers.Suit(person, isSentry);
        (person.Manners.Carried, person.Manners.HasUmbrella) = ("", !person.IsJogging && street.Random.Chance(ShareWithUmbrella));
        return person;
    }
}
