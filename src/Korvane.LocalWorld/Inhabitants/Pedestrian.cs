using System.Numerics;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Inhabitants.Pastimes;
using Korvane.Plan;
using Quillon.Maths;

namespace Korvane.LocalWorld.Inhabitants;

/// <summary>Walks along the pavements, and now and then does something else.</summary>
internal sealed class Pedestrian
{
    private const float TurnSpeed = 240, Quickening = 3; // degrees a second, m/s²
    private const float AheadMetres = 2.2f, ReachedMetres = 0.7f, CornerMetres = 4;
    private const float HeldUpAfter = 0.9f, StuckAfter = 3, LeastProgress = 0.5f; // seconds, metres

    private const float NotInFrontOf = 3; // nobody stops right before a player's nose

    private readonly Resident _who;
    private readonly Steering _steering;
    private float _secondsToWhim, _stuckSeconds;
    private int _turnsToGo; // until the end of a long step
    private Vector3 _stepFrom;
    private Vector2 _stuckAt;

    public Pedestrian(Resident who, Inhabitant body, Street street, Habit habit) =>
        (_who, Body, Street, Habit, _steering, Manners) = (who, body, street, habit, new Steering(street), new Manners(this));

    public Inhabitant Body { get; }
    public Street Street { get; }
    public Habit Habit { get; }
    public Manners Manners { get; }

    /// <summary>Where the street finds them; null before they have appeared.</summary>
    public Cell? Cell { get; set; }

    public Footway Way { get; private set; } // set by Appear, which comes first
    public Pastime? Pastime { get; private set; }

    /// <summary>The other one of a pair.</summary>
    public Pedestrian? Company { get; private set; }

    /// <summary>Of a pair the one who knows where they go.</summary>
    public bool Leads { get; private set; }

    /// <summary>Metres a second: as they like to walk, and as they do now.</summary>
    public float Speed { get; private set; }

    public float Pace { get; private set; }

    public Vector2 Place => Body.Place;
    public Vector2 Ahead => DirectionOf(Body.Heading);
    public bool IsJogging => Speed >= Street.Config.JogSpeed;

    /// <summary>Neither lives nor works here.</summary>
    public bool IsPasserBy => Habit.Home is null && Pastime is not Visit { Haunt.IsPost: true };

    /// <summary>Null for those on the streets.</summary>
    public Block? Court => Way.To.IsInCourt ? Way.To.Block : null;

    /// <summary>Has left the kerb.</summary>
    public bool IsCrossing { get; private set; }

    /// <summary>Walks along alone and has time.</summary>
    public bool IsFree => Pastime is null && !Way.IsCrossing && Company is null && !IsJogging;

    /// <summary>Stays for a player.</summary>
    public bool IsWanted => _who.Partner is not null;

    /// <summary>Something is in the way that a step to the usual side didn't help with.</summary>
    public bool IsHeldUp => _stuckSeconds > HeldUpAfter;

    /// <summary>Has tried to get on for a while, in vain.</summary>
    public bool IsStuck => _stuckSeconds > StuckAfter;

    public void Appear(Footway way, Vector2 place, float speed)
    {
        Leave();
        (Way, IsCrossing, Speed, Pace, _stuckSeconds) = (way, false, speed, speed, 0);
        _secondsToWhim = Street.Random.Value * (Habit.SecondsBetweenWhims ?? Street.Config.SecondsBetweenWhims).Most;
        Body.Appear(Street.GroundAt(place, way), HeadingOf(way.Direction));
        Body.ShowWalking(Body.Heading, speed);
        Street.Follow(this);
    }

    /// <param name="leavesKerb">Otherwise a crossing begins with a wait.</param>
    public void Take(Footway way, bool leavesKerb = false) => (Way, IsCrossing) = (way, way.IsCrossing && leavesKerb);

    /// <summary>Lets go of everything and everybody.</summary>
    public void Leave()
    {
        Part();
        Begin(null);
    }

    public void TakeAlong(Pedestrian other) => (Company, Leads, other.Company, other.Leads) = (other, true, this, false);

    public void Part()
    {
        Company?.Company = null;
        Company = null;
    }

    /// <summary>Instead of whatever there was to do.</summary>
    public void Begin(Pastime? pastime)
    {
        Pastime?.End(this);
        (Pastime, _stuckSeconds) = (pastime, 0);
    }

    /// <summary>Somebody or something has hit this person.</summary>
    public void Strike(bool isHeavy)
    {
        if (Pastime is InCustody) // whoever leads them answers for them
            return;

        if (Pastime is not Beating beating)
            Begin(beating = new Beating());
        beating.Strike(isHeavy);
    }

    public void Update(float delta)
    {
        var before = Place;
        Manners.Update(delta);
        if (_who.Partner is { } player && !IsCrossing && Pastime is null or { CanWait: true })
        {
            Pace = 0;
            Body.ShowStanding();
            TurnTo(player.Place, delta);
            return;
        }

        if (Pastime is not null && !Pastime.GoOn(this, delta))
        {
            Begin(null);
            _secondsToWhim = Street.Seconds(Habit.SecondsBetweenWhims ?? Street.Config.SecondsBetweenWhims);
        }

        if (Pastime is null && Company is { } leader && !Leads)
            Begin(new Following(leader));
        else if (Pastime is null)
            WalkOn(delta);
        if (Place == before)
            Pace = 0;
    }

    /// <summary>In a full city: whoever no player can watch closely takes one long step instead of several, and is shown on the way.</summary>
    public void UpdateInTurn(float delta, int turnsOfStep)
    {
        if (_turnsToGo > 0)
        {
            _turnsToGo--;
            Body.ShowOnTheWay(_stepFrom, _turnsToGo / (float)turnsOfStep);
            return;
        }

        if (!Manners.IsUnobserved || Pastime is { IsUrgent: true })
        {
            Update(delta);
            return;
        }

        _stepFrom = Body.Position;
        Update(delta * turnsOfStep);
        _turnsToGo = turnsOfStep - 1;
        if (Vector3.DistanceSquared(_stepFrom, Body.Position) > 1)
            _stepFrom = Body.Position; // they have appeared elsewhere
        Body.ShowOnTheWay(_stepFrom, _turnsToGo / (float)turnsOfStep);
    }

    /// <summary>One step towards a place, around whatever is in between.</summary>
    /// <param name="speed">By default as they like to walk.</param>
    public void WalkTo(Vector2 goal, float delta, float? speed = null)
    {
        var wanted = HeadingOf(_steering.Towards(this, goal));
        var heading = Smooth.MoveTowardsAngle(Body.Heading, wanted, TurnSpeed * Math.Max(1, Pace / 2) * delta);
        // Who turns round does so on the spot.
        var pace = (speed ?? Speed) * Math.Clamp(1.35f - MathF.Abs(Smooth.DeltaAngle(heading, wanted)) / 80, 0.1f, 1);
        Pace = Math.Min(pace, Pace + Quickening * Math.Max(1, pace / 2) * delta);
        Body.MoveTo(Street.GroundAt(_steering.Fit(this, Place + DirectionOf(heading) * (Pace * delta), delta), Way), heading);
        Body.ShowWalking(heading, Pace);

        _stuckSeconds += delta;
        if (Vector2.DistanceSquared(_stuckAt, Place) > LeastProgress * LeastProgress)
            (_stuckAt, _stuckSeconds) = (Place, 0);
    }

    /// <summary>True when the person faces that way.</summary>
    public bool TurnTo(Vector2 place, float delta)
    {
        var wanted = HeadingOf(place - Place);
        Body.MoveTo(Body.Position, Smooth.MoveTowardsAngle(Body.Heading, wanted, TurnSpeed * delta));
        return MathF.Abs(Smooth.DeltaAngle(Body.Heading, wanted)) < 5;
    }

    public static float HeadingOf(Vector2 way) => MathF.Atan2(way.X, way.Y) * (180 / MathF.PI);

    private static Vector2 DirectionOf(float heading)
    {
        var (sin, cos) = MathF.SinCos(heading * (MathF.PI / 180));
        return new Vector2(sin, cos);
    }

    private void WalkOn(float delta)
    {
        // A sharp corner of the way may lie beyond the kerb.
        var reached = !IsHeldUp ? ReachedMetres : Way.IsCrossing ? Way.AfterRoad : CornerMetres;
        if (Way.AlongOf(Place) > Way.Length - reached)
            (Way, IsCrossing, _stuckSeconds) = (Street.ChooseWay(Way, Habit.Home), false, 0);
        else if (IsHeldUp && !Way.IsCrossing && Detour.Find(this) is { } detour)
            Begin(detour);
        else if (IsStuck && (!Way.IsCrossing || Street.Roadway.IsUnclaimed(Way)))
            (Way, _stuckSeconds) = (Way.Back, 0);
        else if ((_secondsToWhim -= delta) <= 0 && !Way.IsCrossing)
            FollowWhim();
        if (Way.IsCrossing && !IsCrossing)
            Begin(new KerbWait());
        if (Pastime is not null)
            return;

        if (!Way.IsCrossing && Company is { } slower && Vector2.Distance(slower.Place, Place) > Following.Behind)
        {
            Body.ShowStanding();
            TurnTo(slower.Place, delta);
            return;
        }

        // On the way to a stall they may have left the line far behind.
        var along = Math.Clamp(Way.AlongOf(Place) + AheadMetres, 0, Way.Length + ReachedMetres);
        WalkTo(Way.From.Place + Way.Direction * along, delta, Way.IsCrossing ? Math.Max(Speed, Street.Config.WalkSpeed.Most) : Speed);
    }

    private void FollowWhim()
    {
        _secondsToWhim = Street.Seconds(Habit.SecondsBetweenWhims ?? Street.Config.SecondsBetweenWhims) / 2;
        if (Street.HasNoPlayerWithin(NotInFrontOf, Place) && Habit.Choose(this) is { } pastime)
            Begin(pastime);
    }
}
