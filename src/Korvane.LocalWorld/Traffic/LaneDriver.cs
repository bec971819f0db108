using System.Numerics;
using Korvane.Content.City;
using Korvane.LocalWorld.Vehicles;
using Quillon.Maths;
using Quillon.Physics.Vehicles;

namespace Korvane.LocalWorld.Traffic;

/// <summary>
/// Drives along a route, and only as far as it could claim that from the <see cref="Roadway"/>. A claim ends where the car
/// can stand, never in a crossing: whoever enters one also gets out, so nobody waits for somebody who waits for them.
/// </summary>
internal sealed class LaneDriver(DrivenCar car, Route route, Roadway roadway, RandomSource random, TrafficConfig config)
{
    private const float Pull = 2.4f, Braking = 3, HardBraking = 9; // m/s²
    private const float SecondsBetweenLooks = 0.1f, InFullCity = 0.3f, ShockSeconds = 5, StartSeconds = 1.5f;
    private const float HonksAfter = 2.5f, PassesAfter = 5, HonksEvery = 8, ImpatientAfter = 3, InsistsFor = 22; // seconds of waiting, as the next
    private const float GivesUpAfter = 17, TriesAgainAfter = 20, TurnsRoundAfter = 20, LeavesFor = 40;
    private const float CourtesySeconds = 10; // more of them for who waits in a queue
    private const float BackingSpeed = 1.8f; // m/s
    private const float HalfWheelBase = 1.3f;
    private const float SlidingSpeed = 1.5f; // m/s
    private const float StillSpeed = 0.1f, StillSeconds = 3; // of a car that was struck: by then it has come to rest
    private const float LeastUpright = 0.8f, StraightensBy = 0.25f; // of the up axis; radians in a metre

    // Metres of the route: what the car covers before and behind its middle, and how far it stays from strangers.
    private const int Body = 2, Distance = 8, SignalsBefore = 18, LooksAhead = 60, LongestCrossing = 150, KeptBehind = 64;

    private readonly Strangers _strangers = new(roadway, route);
    private double _at;
    private int _claimed, _wanted, _blocked, _wayBack; // the last is where it is until it passes something: then it keeps the way back to its lane
    private int? _backTo; // null unless it makes room
    private float _lookSeconds = SecondsBetweenLooks, _toLook, _restSeconds, _stillSeconds, _blockedSeconds, _courtesy, _patience, _leaves, _limit;
    private float _slide, _askew; // to the right, in m/s and radians
    private Turnabout? _turnabout; // while it turns round
    private Indicators _signal;
    private bool _isAskedForRoom;

    public WorldVehicle Vehicle => car.Vehicle;
    public DrivenCar Car => car;
    public Vector2 Place { get; private set; }
    public Vector2 Ahead => _turnabout?.Now.Ahead ?? route[Here].Ahead;
    public Footprint Shape => Footprint.Along(Place, Ahead, Body + 0.3f, Route.HalfWidth - 0.1f);
    public float Speed { get; private set; }
    public bool IsParked { get; private set; }

    /// <summary>A player has run into it. What that has done to it only the clients know.</summary>
    public bool IsMarred { get; private set; }

    /// <summary>Null while the driver has no business outside of the car.</summary>
    public Outing? Outing { get; private set; }

    /// <summary>Also on the way there and back.</summary>
    public bool IsAtKerb => route[Here].Aside > 0;

    /// <summary>Not on one of the roads that lead through the city.</summary>
    public bool IsInSideStreet => route[Here].On is { Lane.Street.Road: null };

    /// <summary>How long it has stood although it wants to go on.</summary>
    public float WaitedSeconds { get; private set; }

    /// <summary>The longest that it has waited, or anybody who can't go on before it does.</summary>
    public float Urgency { get; set; }

    /// <summary>Others let it go first, but only for a while: it may be waiting for them to leave.</summary>
    public bool IsImpatient => _blocked == int.MaxValue && _restSeconds <= 0 && Urgency % InsistsFor > ImpatientAfter;

    /// <summary>Somebody has to back up, and it stands behind them.</summary>
    public void MakeRoomFor(LaneDriver other)
    {
        _isAskedForRoom = true;
        if (other._leaves > 0 && WaitedSeconds > TurnsRoundAfter)
            _leaves = LeavesFor;
    }

    /// <summary>Metres of free lane that somebody needs before and behind the place where they turn up.</summary>
    public static int Room => Body + 2;

    private int Here => (int)_at;

    /// <summary>All that it needs to claim while it stands.</summary>
    private int Stop => Math.Min(_claimed, Here + 1);

    /// <summary>Where it is, or will have backed up to.</summary>
    private int Rear => Math.Min(Here, Math.Min(_wayBack, _backTo ?? Here));

    /// <summary>Somewhere else at once, and under way as far as there is room.</summary>
    public void Appear(Lane lane, float along)
    {
        Outing?.BreakOff();
        Outing = null;
        if (car.IsLetGo)
            TakeBack();
        var behind = (int)Math.Min(along, 2 * Distance); // it may have to back up
        route.Begin(lane, along - behind);
        (_wanted, _wayBack, _backTo) = (behind, behind, null);
        (_at, _claimed, _restSeconds, _blockedSeconds, WaitedSeconds, Urgency, IsParked, _turnabout, _leaves) = (behind, behind, 0, 0, 0, 0, false, null, 0);
        (Place, Speed, _toLook, _askew) = (route.PlaceAt(_at), route[behind].Speed, random.Range(0, SecondsBetweenLooks), 0);
        Look();
        Speed = Math.Min(_limit, SpeedToStopAt(Math.Min(_claimed, _blocked - Distance)));
        car.Appear(Place, lane.Direction, route[Here].Lift);
        roadway.Follow(this);
    }

    /// <summary>Where the roadway finds it; null before it has appeared.</summary>
    public Cell? Cell { get; set; }

    /// <summary>Metres within which all lies that it claims or waits for.</summary>
    public float Reach => ReachTo(Math.Max(_claimed, _wanted));

    public bool Claims(in Footprint ground) => Passes(ground, _claimed);

    /// <summary>Unlike who only stands beside it.</summary>
    public bool DrivesTo(in Footprint ground) => (Speed > 0 || _claimed > Stop || _backTo is not null) && Claims(ground);

    /// <summary>The ground lies between here and the next place to stand.</summary>
    public bool WaitsFor(in Footprint ground) => Passes(ground, _wanted);

    public bool IsInTheWayOf(LaneDriver other) =>
        other.WaitsFor(new Footprint(route[Here - Body].Place, route[Here].Place, Roadway.Apart))
        || other.WaitsFor(new Footprint(route[Here].Place, route[_claimed + Body].Place, Roadway.Apart));

    public void Update(float delta, bool isDark)
    {
        if (car.IsLetGo)
            Drift(delta);
        if (Outing is { } outing)
        {
            Outing = outing.GoOn(delta, outing.Reserved is not { } ground || roadway.IsUnclaimed(ground, this)) ? outing : null;
            return;
        }

        if (car.IsLetGo && !TryRejoin())
            return;

        if (_turnabout is not null)
        {
            TurnRound(_turnabout, delta, isDark);
            return;
        }

        _restSeconds -= delta;
        IsParked &= _restSeconds > 0;
        if ((_toLook -= delta) <= 0)
        {
            _toLook += _lookSeconds;
            Look();
        }

        var before = Speed;
        var wanted = _restSeconds > 0 ? 0 : Math.Min(_limit, SpeedToStopAt(Math.Min(_claimed, _blocked - Distance)));
        Speed = Math.Clamp(wanted, Math.Max(Speed - HardBraking * delta, 0), Speed + Pull * delta);
        if (_backTo is not null)
            BackUp(delta);
        else
            _at = Math.Min(_at + Speed * delta / Vector2.Distance(route[Here].Place, route[Here + 1].Place), _claimed);
        WaitedSeconds = Speed < 0.3f && !IsParked ? WaitedSeconds + delta : 0;
        if (route[_claimed].IsBay && _claimed - _at < 0.05)
            Park();

        if (_slide != 0)
            route.Bend(Here - Body - 1, Here + Body + 1, _slide * delta);

        var (front, rear) = (route.PlaceAt(_at + HalfWheelBase), route.PlaceAt(_at - HalfWheelBase));
        Place = (front + rear) / 2;
        roadway.Follow(this);
        _askew = Smooth.MoveTowards(_askew, 0, StraightensBy * Speed * delta);
        var ahead = Vector2.Transform(Vector2.Normalize(front - rear), Matrix3x2.CreateRotation(-_askew));
        car.MoveTo(Place, ahead, float.Lerp(route[Here].Lift, route[Here + 1].Lift, (float)(_at % 1)), _backTo is null ? Speed : -BackingSpeed, delta);
        car.Work(Speed - before, Speed, delta);
        car.Show(isRunning: !IsParked, isDark, IsParked ? Indicators.Off : _restSeconds > 0 ? Indicators.All : _signal, IsHonking);
    }

    /// <summary>It goes where a player's blow sends it.</summary>
    private void Drift(float delta)
    {
        roadway.LetGo(this);
        var place = new Vector2(Vehicle.Position.X, Vehicle.Position.Z);
        _stillSeconds = Vector2.Distance(place, Place) > StillSpeed * delta ? 0 : _stillSeconds + delta;
        (Place, Speed, WaitedSeconds, IsMarred, _turnabout) = (place, 0, WaitedSeconds + delta, true, null);
        roadway.Follow(this);
        if (Outing is null)
            car.Driver.Object.Transform.Position = Vehicle.Position;
    }

    /// <summary>When it has come to rest, and nobody is driving past. One that lies is put back on its wheels, like those that players drive.</summary>
    private bool TryRejoin()
    {
        var (forward, isLying) = (Vehicle.Networked.Object.Transform.Forward, Vehicle.Networked.Object.Transform.Up.Y < LeastUpright);
        var ahead = new Vector2(forward.X, forward.Z);
        if (_stillSeconds < StillSeconds || roadway.IsDrivenTo(new Footprint(Place - ahead * Body, Place + ahead * Body, Roadway.Apart), this)
            || FindWay(ahead) is not { } metre)
            return false;

        Join(metre, isLying ? route[metre].Ahead : ahead);
        _restSeconds = ShockSeconds;
        TakeBack();
        if (isLying)
            car.Appear(Place, route[metre].Ahead, route[metre].Lift);
        return true;
    }

    /// <summary>Leads the way through where it stands, as it stands there.</summary>
    private void Join(int metre, Vector2 ahead)
    {
        var (point, way) = (route[metre], route[metre].Ahead);
        var askew = MathF.Atan2(ahead.X * way.Y - ahead.Y * way.X, Vector2.Dot(ahead, way));
        route.Bend(metre - Body - 1, metre + Body + 1, Vector2.Dot(Place - point.Place, point.Right));
        (_at, _claimed, _wanted, _wayBack, _backTo, _askew, _blockedSeconds) = (metre, metre + 1, metre + 1, metre, null, askew, 0);
    }

    /// <summary>Whoever gets in its way is waited for, unless there is another way round them.</summary>
    private void TurnRound(Turnabout turnabout, float delta, bool isDark)
    {
        _strangers.Find(Place, 2 * Distance);
        var isFree = !_strangers.AreIn(turnabout.Next);
        if (isFree)
            turnabout.GoOn(BackingSpeed * delta);
        WaitedSeconds = isFree ? 0 : WaitedSeconds + delta;
        var (place, ahead, _, isBacking) = turnabout.Now;
        Place = place;
        roadway.Follow(this);
        car.MoveTo(place, ahead, route[Here].Lift, !isFree ? 0 : isBacking ? -BackingSpeed : BackingSpeed, delta);
        car.Show(isRunning: true, isDark, Indicators.Left, isHonking: false);
        if (turnabout.IsDone && FindWay(ahead) is { } metre)
        {
            (_turnabout, _leaves) = (null, 0);
            Join(metre, ahead);
        }
    }

    /// <summary>The metre beside which it stands, of its route or, if it was turned round, of one that begins in the other lane. Null far from both.</summary>
    private int? FindWay(Vector2 ahead)
    {
        if (route.FindBeside(Place, Here) is { } metre && Vector2.Dot(route[metre].Ahead, ahead) >= 0)
            return metre;
        if (roadway.FindLane(Place, ahead) is not var (lane, along))
            return null;

        const int Behind = 2 * Distance;
        route.Begin(lane, along - Behind);
        _at = Behind;
        return route.FindBeside(Place, Behind);
    }

    private void TakeBack()
    {
        _stillSeconds = 0;
        car.TakeBack();
        roadway.TakeBack(this);
    }

    private bool Passes(in Footprint ground, int upTo)
    {
        if (!ground.IsWithin(ReachTo(upTo), Place) || car.IsLetGo)
            return false;
        if (_turnabout is { } turnabout)
            return ground.IsWithin(0, turnabout.Ground);

        for (var i = Rear - Body; i <= upTo + Body; i++)
        {
            if (ground.IsWithin(0, route[i].Place))
                return true;
        }

        return false;
    }

    private float ReachTo(int metre) => _turnabout is { } turnabout ? 2 * turnabout.Ground.Radius : (Math.Max(metre - Here, Here - Rear) + Body) * 1.2f + 1;

    private bool MayStandAt(int metre) => route[metre].IsBay || (route[metre].Aside == 0 && route.MayStandAt(metre, Body + 1));

    private float SpeedToStopAt(int metre) => MathF.Sqrt(2 * Braking * (float)Math.Max(metre - _at, 0));

    /// <summary>Two short ones now and then for who stands in the way, a long one for who has hit the car.</summary>
    public bool IsHonking => _restSeconds > 0
        ? !IsParked && _restSeconds is < ShockSeconds - 0.5f and > ShockSeconds - 1.7f
        : (_blockedSeconds - HonksAfter - _courtesy) % HonksEvery is > 0 and < 0.2f or > 0.35f and < 0.75f;

    private void Park()
    {
        route[_claimed].IsBay = false;
        (IsParked, Speed, _restSeconds, Urgency) = (true, 0, StartSeconds, 0);
        var toKerb = route[_claimed].On!.Value.Lane.ToKerb - route[_claimed].Aside;
        Outing = new Outing(car, toKerb, random.Pick(config.Stopovers), random.Range(config.ParkingSeconds.Least, config.ParkingSeconds.Most));
    }

    private void Look()
    {
        _slide = 0;
        var isPushed = !IsParked && IsPushed();
        if (isPushed)
            (_restSeconds, IsMarred) = (0, true);
        else if (_restSeconds <= 0 && IsBumped())
            (_restSeconds, IsMarred) = (ShockSeconds, true);

        _lookSeconds = roadway.Drivers.Count > config.DriversInTurns && !roadway.IsInSight(Place) ? InFullCity : SecondsBetweenLooks;
        _strangers.Find(Place, Math.Max(Math.Max(_claimed, _wanted) - Here + 2 * Distance, LooksAhead));
        ClaimAhead();
        _wayBack = FindWayBack();
        _blockedSeconds = _blocked != int.MaxValue && Speed < 0.3f && _restSeconds <= 0 ? _blockedSeconds + _lookSeconds : 0;
        _courtesy = _blockedSeconds > 0 && IsInQueue() ? CourtesySeconds : 0;
        if (_backTo is { } goal)
            BackUpTo(goal);
        else if (_leaves > 0)
            Leave();
        else if (route[Here + Body].IsOnWrongSide && WaitedSeconds > ImpatientAfter && Math.Min(_claimed, _blocked - Distance) <= Here + 1)
            BackUpTo(_wayBack - 1);
        else if (_isAskedForRoom && WaitedSeconds > 0)
            BackUpTo(Here - Distance);
        else if (_blockedSeconds > PassesAfter + _courtesy || (_blockedSeconds > 0 && IsBayTaken()))
            TryPass();
        else if (isPushed && _blocked - Here < Distance - 1 && route[Here + Body].Aside == 0)
            BackUpTo(Here - Distance);
        _isAskedForRoom = false;
        _patience = WaitedSeconds > 0 ? _patience - _lookSeconds : GivesUpAfter;
        if (_patience < 0 && _claimed <= Here + 1)
        {
            _patience = GivesUpAfter;
            if (route[Here + Body].Aside == 0)
                route.Straighten(Here + Body); // the bay that it wants may be taken for long
            route.TryTurnElsewhere(_claimed + Body + 2);
        }

        _wanted = _claimed + 1;
        while (_wanted < _claimed + LongestCrossing && !MayStandAt(_wanted))
            _wanted++;

        (_limit, _signal) = (float.MaxValue, Indicators.Off);
        for (var i = Here + (int)(Speed * Speed / (2 * Braking)) + SignalsBefore; i >= Here; i--)
        {
            ref var point = ref route[i];
            _limit = Math.Min(_limit, MathF.Sqrt(point.Speed * point.Speed + 2 * Braking * Math.Max(i - Here - 1, 0)));
            _signal = point.Signal == Indicators.Off ? _signal : point.Signal;
        }
    }

    /// <summary>Somebody stands where it wants to park.</summary>
    private bool IsBayTaken()
    {
        for (var i = Here; route[_blocked].Aside > 0 && i < _blocked + Bays.Reach; i++)
        {
            if (route[i].IsBay)
                return true;
        }

        return false;
    }

    /// <summary>Who stands in the way waits as well: at a crossing, for people, or for the cars before them.</summary>
    private bool IsInQueue()
    {
        const int Gap = 8; // metres
        var last = _blocked;
        for (var i = _blocked; i < Math.Min(last + Gap, _blocked + Strangers.LongestRow); i++)
        {
            last = _strangers.AreAt(i) ? i : last;
            if ((route[i].KeepsClear && !route[_blocked].KeepsClear) || roadway.IsTaken(route[i].Place, this))
                return true;
        }

        return false;
    }

    /// <summary>As far as it takes to stop gently, and on to where it can stand.</summary>
    private void ClaimAhead()
    {
        var wanted = _restSeconds > 0 ? 0 : Here + 3 + Speed * 0.6f + Speed * Speed / (2 * Braking);
        var farthest = Here + Route.Longest - KeptBehind;
        _blocked = int.MaxValue;
        var (free, room) = (default(Vector2), -1f); // nobody is within so many metres of that place
        for (var i = Here + Body; i < farthest; i++)
        {
            var middle = i - Distance;
            if (middle > _claimed && (_claimed >= wanted || route[_claimed].IsBay))
                return;
            if (Vector2.Distance(route[i].Place, free) >= room && (room = _strangers.RoomAt(free = route[i].Place)) < 0)
            {
                _blocked = i;
                return;
            }

            if (middle <= _claimed)
                continue;
            if (roadway.IsTaken(route[middle + Body].Place, this))
            {
                if (route[middle + Body].Aside > 0 && route[_claimed + Body].Aside == 0 && roadway.HasParked(route[middle + Body].Place))
                    route.Straighten(_claimed + Body); // others drive on too when a bay is taken
                return;
            }

            if (MayStandAt(middle) || i == farthest - 1)
                _claimed = middle;
        }
    }

    private bool IsBumped()
    {
        foreach (var (shape, _) in roadway.Moving)
        {
            if (shape.IsWithin(Route.HalfWidth, route[Here - 1].Place) || shape.IsWithin(Route.HalfWidth, route[Here + Body].Place))
                return true;
        }

        return false;
    }

    /// <summary>A player's car leans against it: it slides aside, and gives way along its route.</summary>
    private bool IsPushed()
    {
        const float Touch = 0.4f, LeastAngle = 0.35f; // metres, and a sine
        var (shape, ahead) = (Shape, route[Here].Ahead);
        foreach (var (bumper, way) in roadway.Pushing)
        {
            if (!shape.IsWithin(Touch, bumper))
                continue;

            var right = way.X * ahead.Y - way.Y * ahead.X;
            if (MathF.Abs(right) > LeastAngle && HasRoomAside(MathF.Sign(right)))
                _slide = right * SlidingSpeed;
            return true;
        }

        return false;
    }

    /// <param name="side">1 is the right.</param>
    private bool HasRoomAside(int side)
    {
        const float Gap = 0.5f;
        var here = route[Here];
        if (here.RoomAside(side) < 0)
            return false;

        for (var i = Here - Body; i <= Here + Body; i++)
        {
            var beside = route[i].Place + here.Right * (side * (Route.HalfWidth + Gap));
            if (_strangers.RoomAt(beside) < -Route.HalfWidth || roadway.IsTaken(beside, this))
                return false;
        }

        return true;
    }

    /// <summary>As far as nobody is in the way. Whoever waits behind is asked to do the same.</summary>
    private void BackUpTo(int metre)
    {
        var free = Here;
        while (free > Math.Max(metre, Body + 1) && !_strangers.AreAt(free - Body - 1) && !roadway.IsTaken(route[free - Body - 1].Place, this))
            free--;
        if (free > metre)
            roadway.AskForRoom(route[free - Body - 1].Place, this);
        (_backTo, _claimed) = (free < _at ? free : null, Stop);
    }

    private void BackUp(float delta)
    {
        var goal = _backTo!.Value;
        (_at, Speed) = (Math.Max(_at - BackingSpeed * delta, goal), 0);
        if (_at <= goal)
            (_claimed, _backTo) = (goal, null);
    }

    /// <summary>Where the whole car is in its lane again, from the wrong side of the street, or where somebody stands behind it.</summary>
    private int FindWayBack()
    {
        var metre = Here;
        while (metre > Body + 1 && route[metre + Body].Bend < 0 && roadway.IsUnclaimed(new Footprint(route[metre - Body - 1].Place, Roadway.Apart), this))
            metre--;
        return metre;
    }

    /// <summary>Somebody has parked right before it: others may use the lane until it tries again.</summary>
    private void StayInBay() => (_claimed, _blockedSeconds, IsParked, _restSeconds) = (Stop, 0, true, TriesAgainAfter);

    /// <summary>Gives up a bay that is taken, and goes round what stays in the lane, as soon as all of the way round it is free.</summary>
    private void TryPass()
    {
        if (route[Here + Body].Aside > 0 && !IsBayTaken())
        {
            StayInBay();
            return;
        }

        if (_blocked - Here < Distance - 1)
        {
            BackUpTo(Here - Distance);
            return;
        }

        (_claimed, _blockedSeconds) = (Stop, HonksAfter + 1 - HonksEvery);
        route.Straighten(Here + Body);
        if (!_strangers.AreAt(_blocked))
            return;
        if (_strangers.LeadPast(_blocked, Route.Ramp + Distance))
            _patience = GivesUpAfter; // the new way may be free in a moment
        else if (WaitedSeconds > TurnsRoundAfter)
            _leaves = LeavesFor;
    }

    /// <summary>The street is barred: it goes back to where it came from as soon as it has room to turn. Others behind it do the same.</summary>
    private void Leave()
    {
        var isTime = (int)_leaves != (int)(_leaves -= _lookSeconds); // once a second
        if (!isTime || !TryTurnRound())
            BackUpTo(Here - Body);
    }

    private bool TryTurnRound()
    {
        const float ToKerb = 0.8f; // metres from the middle of an axle
        if (route[Here].On is not var (_, lane, _, _) || lane.Street.Lanes > 2)
            return false;

        _strangers.AddScenery(Here);
        var (toMiddle, room) = (lane.Street.HalfWidth - lane.ToKerb, lane.Street.HalfWidth - ToKerb);
        _turnabout = Turnabout.Find(Place, route[Here].Ahead, lane.Start + lane.Left * (2 * toMiddle), -lane.Direction, body =>
            IsOnRoad(body.From) && IsOnRoad(body.To) && !_strangers.AreIn(body) && roadway.IsUnclaimed(body with { Radius = Roadway.Apart }, this));
        return _turnabout is not null;

        bool IsOnRoad(Vector2 axle) => MathF.Abs(Vector2.Dot(axle - lane.Start, lane.Left) - toMiddle) < room;
    }
}
