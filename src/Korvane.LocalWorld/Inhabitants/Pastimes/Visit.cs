/*
 * Takes somebody to a haunt, keeps them there and lets them go again. The visit enters itself in
 * the street's Visits when it is made and is removed by End, so the haunt is taken even on the way
 * there. _settled tells the stages apart: at 0 Approach walks and turns them, between 0 and 1 they
 * slide in or out, at 1 they are there. Visits of one group find each other through Visits, and
 * Doing picks an animation from that, the street's clock and their taste.
 */
using System.Numerics;
using Korvane.Plan;

namespace Korvane.LocalWorld.Inhabitants.Pastimes;

/// <summary>Goes to a haunt, stays there with whoever else comes, and leaves.</summary>
internal sealed class Visit : Pastime
{
    private const float SeatSeconds = 0.55f, LongestWay = 30, TurnSeconds = 3.7f, LonelySeconds = 14;
    private const float Reached = 0.22f, Crowded = 0.85f; // metres

    private static readonly string[] OnBenches = ["sit_relaxed", "sit_phone", "sit_read", "sit_relaxed"];
    private static readonly string[] AtTables = ["sit_drink", "sit_drink", "sit_phone", "sit_read"];
    private static readonly string[] Looking = ["photo", "idle_hands_on_hips", "feed", "idle_arms_crossed"];
    private static readonly string[] Dances = ["dance_groove", "dance_shuffle", "dance_disco"];
    private static readonly string[] Speaking = ["talk", "talk_big", "talk", "shrug"];
    private static readonly string[] Listening = ["listen", "idle_arms_crossed", "listen", "laugh", "listen"];
    private static readonly string[] Watching = ["clap", "listen", "photo", "idle_arms_crossed", "clap"];

    private readonly Street _street;
    /// <summary>
    /// Drawn once, so that what they do doesn't change from step to step.
    /// </summary>
    private readonly int _taste;
    private float _wayLeft = LongestWay, _lonely;
    private float _settled; // 0 standing in front of it, 1 there
    private Vector2 _stood;

    public Visit(Street street, Haunt haunt, float seconds)
    {
        (_street, Haunt, Seconds, _taste) = (street, haunt, seconds, street.Random.Range(0, 60));
        street.Visits.Add(haunt, this);
    }

    public Haunt Haunt { get; }

    /// <summary>That are left of the stay.</summary>
    public float Seconds { get; private set; }

    public override bool CanWait => _settled == 0; // who sits or stands there stays so

    private bool IsThere => _settled >= 1;

    /// <summary>For somebody who has been here for a while.</summary>
    public void Settle(Pedestrian who)
    {
        (_settled, _stood) = (1, Haunt.Before);
        // Skips the approach. _stood is set as if they had come on foot, because leaving slides
        // them back to it.
        who.Body.Appear(_street.GroundAt(Haunt.Place, who.Way), Pedestrian.HeadingOf(Haunt.Facing));
        who.Body.ShowDoing(Doing());
    }

    public override bool GoOn(Pedestrian who, float delta)
    {
        if (_settled == 0)
            return Approach(who, delta);

        // Reasons to go early: nobody to stand with, somebody who waits at the kerb for this
        // place, night for sellers and dancers, or rain for those who neither work here nor are
        // customers.
        var hasEnough = _lonely > LonelySeconds || _street.Roadway.WaitsAtKerbFor(who.Place)
            || (_street.IsNight && Haunt.Kind is HauntKind.Seller or HauntKind.Stage)
            || (_street.IsRaining && !Haunt.IsPost && Haunt.Kind != HauntKind.Customer);
        // Time stands still while a player wants them. Otherwise a reason to go makes it run
        // fifteen times as fast: 30 seconds are over in 2, so they finish soon but not at once.
        Seconds -= who.IsWanted ? 0 : hasEnough ? delta * 15 : delta;
        // Starts again from 0 as soon as a second one is there.
        _lonely = Haunt.Kind is HauntKind.Circle or HauntKind.Audience && Count(out _) < 2 ? _lonely + delta : 0;
        var stays = Seconds > 0 && !_street.Broken.Has(Haunt);
        var from = _settled;
        // Leaving stops at 0.001 and not at 0, since 0 would mean that they have yet to arrive and
        // would start the approach again.
        _settled = Math.Clamp(_settled + (stays ? delta : -delta) / SeatSeconds, 0.001f, 1);
        if (_settled != from)
            who.Body.MoveTo(_street.GroundAt(Vector2.Lerp(_stood, Haunt.Place, _settled), who.Way), who.Body.Heading);
        if (stays)
            who.Body.ShowDoing(Doing());
        else
            who.Body.ShowStanding();
        // Where they stand on the spot itself, a player who comes too near sends them back to the
        // approach, with a new limit for the way. Whoever has slid into a place stays.
        if (IsThere && Haunt.Before == Haunt.Place && InTheWayOf() is not null)
            (_settled, _wayLeft) = (0, LongestWay);
        return stays || _settled > 0.001f;
    }

    public override void End(Pedestrian who)
    {
        _street.Visits.Remove(Haunt);
        // A seat may be left in the middle of the stay, without the slide back.
        if (Haunt.IsSeat && _settled > 0)
            who.Body.MoveTo(_street.GroundAt(_stood, who.Way), who.Body.Heading); // nobody reels or lies in the middle of a bench
    }

    private Onlooker? InTheWayOf(float metres = Crowded) =>
        _street.Onlookers.Nearest(Haunt.Before) is { IsOnFoot: true } player
            && Vector2.Distance(player.Place, Haunt.Before) < metres ? player : null;

    private bool Approach(Pedestrian who, float delta)
    {
        // A wider berth than the one that drives them off, 1.1 m against 0.85, so that they don't
        // come and go at the limit.
        if (InTheWayOf(Crowded * 1.3f) is { } player)
        {
            StepAside(who, player.Place, delta);
        }
        else if (Vector2.Distance(who.Place, Haunt.Before) is var distance and > Reached)
        {
            // Less than 0.3 m out on the front side of the haunt, they go by way of Around first
            // instead of straight through it.
            var isBehind = Haunt.Around is not null
                && Vector2.Dot(who.Place - Haunt.Place, Vector2.Normalize(Haunt.Before - Haunt.Place)) < 0.3f;
            // Slows down over the last stretch: 0.3 m away they walk at 0.75 m/s at most.
            who.WalkTo(isBehind ? Haunt.Around!.Value : Haunt.Before, delta, Math.Min(who.Speed, 0.45f + distance));
        }
        else
        {
            who.Body.ShowStanding();
            if (who.TurnTo(who.Place + Haunt.Facing, delta))
                (_stood, _settled) = (who.Place, 0.001f);
        }

        // Stepping aside for a player uses up this time as well.
        return (_wayLeft -= delta) > 0 && !who.IsStuck && !_street.Broken.Has(Haunt);
    }

    private static void StepAside(Pedestrian who, Vector2 player, float delta)
    {
        var away = who.Place - player;
        if (away.Length() < Crowded * 1.5f)
        {
            // The small offset gives a direction even if both are on the very same spot, where
            // Normalize would yield NaN.
            who.WalkTo(who.Place + Vector2.Normalize(away + new Vector2(0.01f)) * 2, delta);
            return;
        }

        who.Body.ShowStanding();
        who.TurnTo(player, delta);
    }

    /// <summary>Those of the group who are there.</summary>
    /// <param name="before">How many of them come before this one.</param>
    private int Count(out int before)
    {
        var count = before = 0;
        foreach (var other in Haunt.Group)
        {
            // Counts itself without asking whether it is there. So a group that holds its own
            // haunt never gives 0, by which Doing couldn't divide.
            if (other == Haunt)
                before = count++;
            else if (_street.Visits.GetValueOrDefault(other) is { IsThere: true })
                count++;
        }

        return count;
    }

    /// <summary>All of a group read from one clock whose turn it is, so they need not agree on it.</summary>
    private string Doing()
    {
        // The place of the group's first haunt shifts the clock, so that groups don't all change
        // at once. With X = 10 and Time = 40 this is 10.8 + 13.7, so turn 24; of three who are
        // there, 24 % 3 = 0 lets the first one speak.
        var turn = (int)(_street.Time / TurnSeconds + MathF.Abs(Haunt.Group[0].Place.X * 1.37f));
        var count = Count(out var before);
        // The mood changes every second turn, and taste sets it off from the neighbours'.
        var (isAlone, speaks, mood) = (count == 1, turn % count == before, turn / 2 + _taste);
        return Haunt.Kind switch
        {
            HauntKind.Bench or HauntKind.Chair when !isAlone => speaks ? "sit_talk" : Haunt.Kind == HauntKind.Chair
                ? "sit_drink" : "sit_relaxed",
            HauntKind.Bench => OnBenches[_taste % OnBenches.Length],
            HauntKind.Chair => AtTables[_taste % AtTables.Length],
            HauntKind.Wait => _taste % 3 == 0 ? "phone" : "watch",
            HauntKind.Circle when isAlone => _taste % 2 == 0 ? "watch" : "phone",
            HauntKind.Circle => speaks ? Speaking[mood % Speaking.Length] : Listening[(turn + _taste) % Listening.Length],
            HauntKind.Seller when isAlone => mood % 3 == 0 ? "hawk" : mood % 3 == 1 ? "browse" : "idle_hands_on_hips",
            HauntKind.Seller => speaks ? "talk" : "listen",
            HauntKind.Sentry => mood % 4 == 0 ? "idle_look" : "idle_hands_on_hips",
            HauntKind.Customer => Seconds < 3 ? "pay" : speaks && !isAlone ? "talk" : "browse",
            HauntKind.Stage => Dances[mood % Dances.Length],
            HauntKind.Audience => Watching[mood % Watching.Length],
            _ => Looking[_taste % Looking.Length],
        };
    }
}
