using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.LocalWorld.Inhabitants.Pastimes;
using Korvane.Plan;

namespace Korvane.LocalWorld.Inhabitants;

/// <summary>How somebody answers what happens around: players who come by, their cars, and the rain.</summary>
internal sealed class Manners(Pedestrian who)
{
    private const float SecondsBetweenLooks = 0.1f, WaveSeconds = 2.3f, ClapSeconds = 3;
    private const float GreetsWithin = 5.5f, AnswersWithin = 12, ObservedWithin = 18; // metres
    private const float HelpsWithin = 9, HelpSeconds = 25, SecondsBetweenHelps = 90;
    private const float SecondsBetweenGreetings = 60, SecondsBetweenAnswers = 7;
    private const float DodgeSeconds = 1.3f, DodgeMetres = 3;
    private const float PastBumper = 2.1f; // metres from the middle of a car, for somebody who stops a little before
    private const float Touch = 0.35f, StandingPace = 0.3f; // metres before a bumper, metres a second

    /// <summary>Metres a second. A slower car only pushes, and people are as heavy as a wall for it.</summary>
    internal const float HurtingSpeed = 2;

    private float _toLook, _gestureSeconds, _toGreet, _toAnswer, _toHelp;
    private string _gesture = "";

    /// <summary>What the hands do on the way when there is nothing else; empty for nothing.</summary>
    public string Carried { get; set; } = "";

    public bool HasUmbrella { get; set; }

    /// <summary>No player is near enough to notice how they put their feet.</summary>
    public bool IsUnobserved { get; private set; }

    public void Gesture(string animation, float seconds) => (_gesture, _gestureSeconds) = (animation, seconds);

    public void Update(float delta)
    {
        (_gestureSeconds, _toGreet, _toAnswer, _toHelp) = (_gestureSeconds - delta, _toGreet - delta, _toAnswer - delta, _toHelp - delta);
        if ((_toLook -= delta) <= 0)
        {
            _toLook = SecondsBetweenLooks;
            MindVehicles();
            var nearest = who.Street.Onlookers.NearestInSight(who.Place);
            IsUnobserved = nearest is null || Vector2.Distance(nearest.Place, who.Place) > ObservedWithin;
            if (nearest is { IsOnFoot: true, Player.HasEntered: true } player
                && who.Pastime is not { IsUrgent: true })
                MindPlayer(player);
        }

        var isWalking = who.Pastime is null or KerbWait or Following;
        who.Body.ShowGesture(who.Pastime is { IsUrgent: true } ? ""
            : who.Street.IsRaining && HasUmbrella && !Footways.HasRoofAt(who.Place)
                && (isWalking || who.Pastime is Visit { Haunt.IsSeat: false, Haunt.Kind: not HauntKind.Seller }) ? "umbrella"
            : _gestureSeconds > 0 ? _gesture
            : isWalking && !who.IsCrossing ? Carried
            : "");
    }

    private void MindPlayer(Onlooker player)
    {
        var way = player.Place - who.Place;
        var distance = way.Length();
        if (distance > AnswersWithin || Vector2.Dot(way, who.Ahead) < 0.2f * distance)
            return;

        var random = who.Street.Random;
        if (player.IsLying)
        {
            if (distance > HelpsWithin || _toHelp > 0 || player.Helpers >= Concern.MostHelpers || who.Pastime is not null || who.IsCrossing)
                return;

            _toHelp = SecondsBetweenHelps;
            who.Begin(new Concern(player, player.Helpers == 0 ? "phone_call" : "idle_look", random.Range(1, 2) * HelpSeconds));
        }
        else if (_toAnswer <= 0 && player.Doing is var doing && (doing == "wave" || doing.StartsWith("dance", StringComparison.Ordinal)))
        {
            _toAnswer = random.Range(1, 2) * SecondsBetweenAnswers;
            Gesture(doing == "wave" ? "wave" : "clap", doing == "wave" ? WaveSeconds : ClapSeconds);
        }
        else if (_toGreet <= 0 && _gestureSeconds <= 0 && distance < GreetsWithin)
        {
            _toGreet = SecondsBetweenGreetings;
            if (random.Chance(who.Habit.Friendliness))
                Gesture("wave", WaveSeconds);
        }
    }

    private void MindVehicles()
    {
        foreach (var (shape, velocity) in who.Street.Roadway.Moving)
        {
            var speed = velocity.Length();
            if (speed < HurtingSpeed)
                continue;

            if ((shape with { To = shape.To + velocity * SecondsBetweenLooks }).IsWithin(Steering.Shoulders, who.Place))
            {
                who.Strike(isHeavy: true);
            }
            else if (who.Pastime is not { IsUrgent: true }
                && (shape with { To = shape.To + velocity * DodgeSeconds }).IsWithin(Steering.Shoulders * 1.5f, who.Place))
            {
                Dodge(shape.From, velocity / speed, hasTime: false);
            }
        }

        if (who.Pace > StandingPace || who.Pastime is { IsUrgent: true } and not Fright { Stays: true })
            return;

        foreach (var shape in who.Street.Roadway.Crawling)
        {
            if (!shape.IsWithin(Steering.Shoulders + Touch, who.Place))
                continue;

            var (way, ahead) = (who.Place - shape.From, Vector2.Normalize(shape.To - shape.From));
            if (MathF.Abs(ahead.X * way.Y - ahead.Y * way.X) > shape.Radius + Steering.Shoulders / 2)
                continue; // beside the doors nobody is in the way

            Dodge(shape.From, ahead);
            return;
        }

        // Where somebody has just parked.
        if (!IsUnobserved && who.Street.VehicleWithin(0, who.Place) is { } parked && parked.From != parked.To)
            Dodge(parked.From, Vector2.Normalize(parked.To - parked.From));
    }

    /// <summary>To the nearer side of what comes along there, or to the other one while there is time and a wall stands on this one.</summary>
    private void Dodge(Vector2 from, Vector2 ahead, bool hasTime = true)
    {
        var right = new Vector2(ahead.Y, -ahead.X);
        var aside = Vector2.Dot(who.Place - from, right);
        var side = aside < 0 ? -1 : 1;
        if (!hasTime)
        {
            who.Begin(new Fright(from, who.Place + right * (side * DodgeMetres)));
            return;
        }

        // No farther than past the bumper, since that may be on the road.
        var refuge = To(side);
        if (who.Street.FurnishingOf(who.Way.To.Block).Divides(who.Place, refuge))
            refuge = To(-side);
        who.Begin(new Fright(from, refuge) { MayLeaveKerb = true });

        Vector2 To(int way) => who.Place + right * (way * PastBumper - aside);
    }
}
