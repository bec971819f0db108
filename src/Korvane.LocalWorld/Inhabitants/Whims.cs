/*
 * Decides what a pedestrian does next: walk through an arch, visit a haunt, pause, or nothing,
 * which is null. For those who don't jog, Choose tries these in that order and stops at the first
 * that works out. Visits go through FindHaunt, which weighs the haunts of the block by appeal,
 * distance and chance. Nothing is remembered here between calls; who is where is read from the
 * Street each time. Visit does more than answer: it also starts the visit of a companion.
 */
using System.Numerics;
using Korvane.LocalWorld.Inhabitants.Pastimes;
using Korvane.Plan;

namespace Korvane.LocalWorld.Inhabitants;

/// <summary>What passers-by think of doing, from what there is around them.</summary>
internal static class Whims
{
    /// <summary>
    /// Reach is both the limit for a haunt and a term in the divisor of its score in FindHaunt, so
    /// changing it also changes how much nearness counts.
    /// </summary>
    private const float Reach = 15, CallsWithin = 14; // metres
    private const float ShareOfPauses = 0.2f, ShareThroughArches = 0.6f;
    private const float ArchReach = 22, BeyondArch = 4; // metres

    /// <summary>Of those who have come from the street, or whom a player may see from there.</summary>
    public const int MostInCourt = 7;

    /// <summary>
    /// An entry listed twice has twice the share in an even pick: 2 of 8 for "phone", 1 of 8 for
    /// "photo".
    /// </summary>
    private static readonly string[] Pauses = ["phone", "phone", "phone_call", "phone_call", "watch", "idle_look", "stretch", "photo"];

    public static Pastime? Choose(Pedestrian who)
    {
        var street = who.Street;
        if (who.IsJogging)
            return street.Random.Chance(ShareOfPauses) ? new Pause("stretch", 6) : null;
        if (who.Company is null && ChooseArch(who) is { } walk)
            return walk;
        // Visit must stay the last condition: once it is called, a companion may already be on the
        // way to a place.
        if (!street.Random.Chance(ShareOfPauses) && Visit(who) is { } visit)
            return visit;

        // Reached by the fifth that skips visits and by those who found no haunt. Pairs get null
        // here, since a pause would hold only one of them.
        return who.Company is null && !street.IsRaining && street.Random.Chance(0.5f)
            ? new Pause(street.Random.Pick(Pauses), street.Random.Range(5, 13)) : null;
    }

    /// <summary>Into the courtyard or out of it, through an arch that is near. A few at a time, or the street would be empty.</summary>
    private static ArchWalk? ChooseArch(Pedestrian who)
    {
        var (street, block) = (who.Street, who.Way.To.Block);
        foreach (var arch in street.ArchesOf(block))
        {
            // Near is the end on the walker's side: the mouth from the street, the inner end from
            // the court.
            var (near, far) = who.Court is null ? (arch.Mouth, arch.End) : (arch.End, arch.Mouth);
            // With near at (0, 0) and far at (0, 10), the path is checked to (0, -1), a metre
            // before the arch, and the way to go on by is sought around (0, 14). The limit on
            // people counts only for going in, so a full court can still empty.
            if (Vector2.Distance(near, who.Place) > ArchReach || !street.Random.Chance(ShareThroughArches)
                || street.FurnishingOf(block).Divides(who.Place, near + Vector2.Normalize(near - far))
                || (who.Court is null && CountIn(street, block) >= MostInCourt)
                || street.WayNear(far + Vector2.Normalize(far - near) * BeyondArch, who.Court is null ? block : null) is not { } after || after.To.Block != block)
                continue;

            return new ArchWalk(arch, after);
        }

        return null;
    }

    /// <summary>
    /// Counts only people within PeopleReach of the court's centre whose Court is this very block.
    /// </summary>
    public static int CountIn(Street street, Block court)
    {
        var count = 0;
        foreach (var person in street.PeopleNear(court.Centre, street.Config.PeopleReach))
            count += person.Court == court ? 1 : 0;
        return count;
    }

    /// <summary>Takes company along, or asks somebody who comes by. Null when there is nothing near.</summary>
    public static Visit? Visit(Pedestrian who, HauntKind? kind = null)
    {
        if (FindHaunt(who.Street, who.Way.To.Block, who.Place, forTwo: who.Company is not null, kind) is not { } haunt)
            return null;

        var visit = new Visit(who.Street, haunt, SecondsAt(who.Street, haunt));
        // Somebody alone calls a passer-by only to a circle where fewer than two of the group's
        // places are taken.
        var other = who.Company ?? (haunt.Kind == HauntKind.Circle && VisitorsOf(who.Street, haunt) < 2 ? FindPasser(who) : null);
        if (other is not null && FreeBeside(who.Street, haunt) is { } beside)
        {
            // Both get the same number of seconds. Somebody on a crossing is first given the way
            // of the one who asks; others are given their own again.
            other.Take(other.Way.IsCrossing ? who.Way : other.Way);
            other.Begin(new Visit(who.Street, beside, visit.Seconds));
        }

        return visit;
    }

    /// <summary>The most inviting one near a place. People go where others are, and a stall needs somebody behind it first.</summary>
    public static Haunt? FindHaunt(Street street, Block block, Vector2 place, bool forTwo, HauntKind? kind = null)
    {
        var furnishing = street.FurnishingOf(block);
        var (best, most) = (default(Haunt), 0f);
        for (var i = 0; i < furnishing.Haunts.Count; i++)
        {
            var haunt = furnishing.Haunts[i];
            var distance = Vector2.Distance(haunt.Place, place);
            // Without a wanted kind, a haunt's kind is compared with itself and so fits. For two,
            // a second free place in the group is required, which Visit then looks up again for
            // the companion.
            if (distance > Reach || haunt.Kind != (kind ?? haunt.Kind) || !street.IsFree(haunt)
                || (forTwo && (haunt.Kind is HauntKind.Seller or HauntKind.Stage || FreeBeside(street, haunt) is null)))
                continue;

            // A chair with appeal 1.8 and a roll of 0.5 scores 0.9 / 15 = 0.06 right here and 0.9
            // / 30 = 0.03 at 15 m, so distance halves a score at most.
            var appeal = Appeal(street, haunt) * street.Random.Range(0.3f, 1) / (distance + Reach);
            // An appeal of 0 never beats the starting 0, so such haunts are never chosen.
            // Strangers and obstacles are only looked for when a haunt would take the lead.
            if (appeal > most && street.HasNoStrangerAt(haunt.Before, 1) && !furnishing.Divides(place, haunt.Before))
                (best, most) = (haunt, appeal);
        }

        return best;
    }

    /// <summary>Another free one of its group, for a guest.</summary>
    public static Haunt? FreeBeside(Street street, Haunt haunt)
    {
        foreach (var other in haunt.Group)
        {
            if (other != haunt && other.Kind is not (HauntKind.Seller or HauntKind.Stage) && street.IsFree(other)
                && street.HasNoStrangerAt(other.Before, 1))
                return other;
        }

        return null;
    }

    public static float SecondsAt(Street street, Haunt haunt) => street.Seconds(haunt.Kind switch
    {
        HauntKind.Bench or HauntKind.Chair => (30, 110),
        HauntKind.Seller or HauntKind.Sentry => (300, 600),
        HauntKind.Stage => (90, 180),
        HauntKind.Circle or HauntKind.Audience or HauntKind.Wait => (20, 55),
        _ => (10, 22),
    });

    private static float Appeal(Street street, Haunt haunt)
    {
        // The first of a group is its host's place if it is a seller's or a stage, and must then
        // be taken. Groups that start with another kind need no host.
        var hasHost = street.Visits.ContainsKey(haunt.Group[0]) || haunt.Group[0].Kind is not (HauntKind.Seller or HauntKind.Stage);
        var company = VisitorsOf(street, haunt) > 0 ? 1.7f : 1;
        // The order of the arms matters: sellers and customers are settled before the rain, so a
        // market goes on in it, while what follows drops to 0. A dry bench with a visitor in its
        // group gets 1.5 × 1.7 = 2.55 and beats a place to wait with 2.
        return haunt.Kind switch
        {
            HauntKind.Seller => street.IsNight ? 0 : 0.9f,
            HauntKind.Customer => hasHost ? 1.6f : 0,
            HauntKind.Sentry => 0, // one is posted there
            _ when street.IsRaining => 0,
            HauntKind.Stage => street.IsNight ? 0 : 4,
            HauntKind.Audience => hasHost ? 1.5f : 0,
            HauntKind.Chair => 1.8f * company,
            HauntKind.Bench => 1.5f * company,
            HauntKind.Wait => 2,
            HauntKind.Circle => 0.85f * company,
            _ => 1,
        };
    }

    /// <summary>
    /// The haunt itself counts too when it is taken, as it is compared with its whole group.
    /// </summary>
    private static int VisitorsOf(Street street, Haunt haunt)
    {
        var count = 0;
        foreach (var other in haunt.Group)
            count += street.Visits.ContainsKey(other) ? 1 : 0;
        return count;
    }

    /// <summary>
    /// The first who fits is taken, not the nearest. Whoever has a home in their habit is left
    /// alone, as is anybody in another block or behind something that divides the two.
    /// </summary>
    private static Pedestrian? FindPasser(Pedestrian who)
    {
        foreach (var other in who.Street.PeopleNear(who.Place, CallsWithin))
        {
            if (other != who && other.IsFree && other.Habit.Home is null && other.Way.To.Block == who.Way.To.Block
                && Vector2.Distance(other.Place, who.Place) < CallsWithin
                    && !who.Street.FurnishingOf(who.Way.To.Block).Divides(other.Place, who.Place))
                return other;
        }

        return null;
    }
}
