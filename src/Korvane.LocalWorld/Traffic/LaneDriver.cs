using System.Numerics;
using Korvane.LocalWorld.Vehicles;
using Korvane.Plan;
using Quillon.Maths;
using Quillon.Physics.Vehicles;

namespace Korvane.LocalWorld.Traffic;

/// <summary>
/// Drives along a route, and only as far as its <see cref="Claim"/> on the <see cref="Roadway"/> goes. What else it may have to do
/// is up to one object each: <see cref="Drift"/>, <see cref="Outing"/>, <see cref="Turnabout"/>, <see cref="Rest"/>,
/// <see cref="Retreat"/>, <see cref="Departure"/>, <see cref="Passing"/> and <see cref="Shove"/>.
/// </summary>
internal sealed class LaneDriver
{
    private const float Pull = 2.4f, HardBraking = 9; // m/s²
    private const float SecondsBetweenLooks = 0.1f, InFullCity = 0.3f, StartSeconds = 1.5f;
    private const float ImpatientAfter = 3, InsistsFor = 22; // seconds of waiting
    private const float HalfWheelBase = 1.3f;
    private const float StraightensBy = 0.25f; // radians in a metre
    private const int SignalsBefore = 18, LooksAhead = 60; // metres

    private readonly Route _route;
    private readonly Roadway _roadway;
    private readonly RandomSource _random;
    private readonly TrafficConfig _config;
    private readonly Strangers _strangers;
    private readonly Claim _claim;
    private readonly Drift _drift;
    private readonly Rest _rest = new();
    private readonly Retreat _retreat;
    private readonly Departure _departure;
    private readonly Passing _passing;
    private readonly Shove _shove;
    private Turnabout? _turnabout; // while it turns round
    private float _lookSeconds = SecondsBetweenLooks, _toLook;
    private float _limit, _askew; // m/s, and radians to the right
    private Indicators _signal;
    private bool _isAskedForRoom;

    public LaneDriver(DrivenCar car, Route route, Roadway roadway, RandomSource random, TrafficConfig config)
    {
        (Car, _route, _roadway, _random, _config) = (car, route, roadway, random, config);
        _strangers = new(roadway, route);
        _claim = new(this, route, roadway, _strangers);
        _drift = new(car);
        _retreat = new(this, _claim, route, roadway, _strangers);
        _departure = new(this, _claim, route, roadway, _strangers);
        _passing = new(this, _claim, _rest, _retreat, _departure, route, roadway, _strangers);
        _shove = new(this, _claim, route, roadway, _strangers);
    }

    /// <summary>Metres of free lane that somebody needs before and behind the place where they turn up.</summary>
    public static int Room => Claim.Body + 2;

    public WorldVehicle Vehicle => Car.Vehicle;
    public DrivenCar Car { get; }
    public Vector2 Place { get; private set; }
    public Vector2 Ahead => _turnabout?.Now.Ahead ?? _route[_claim.Here].Ahead;
    public Footprint Shape => Footprint.Along(Place, Ahead, Claim.Body + 0.3f, Route.HalfWidth - 0.1f);
    public float Speed { get; private set; }
    public bool IsParked => _rest.IsParked;

    /// <summary>A player has run into it. What that has done to it only the clients know.</summary>
    public bool IsMarred { get; private set; }

    /// <summary>Null while the driver has no business outside of the car.</summary>
    public Outing? Outing { get; private set; }

    /// <summary>Also on the way there and back.</summary>
    public bool IsAtKerb => _route[_claim.Here].Aside > 0;

    /// <summary>Not on one of the roads that lead through the city.</summary>
    public bool IsInSideStreet => _route[_claim.Here].On is { Lane.Street.Road: null };

    /// <summary>How long it has stood although it wants to go on.</summary>
    public float WaitedSeconds { get; private set; }

    /// <summary>The longest that it has waited, or anybody who can't go on before it does.</summary>
    public float Urgency { get; set; }

    /// <summary>Others let it go first, but only for a while: it may be waiting for them to leave.</summary>
    public bool IsImpatient => _claim.Blocked == int.MaxValue && !_rest.IsOn && Urgency % InsistsFor > ImpatientAfter;

    public bool IsHonking => _rest.IsOn ? _rest.IsHonking : _passing.IsHonking;

    /// <summary>Where the roadway finds it; null before it has appeared.</summary>
    public Cell? Cell { get; set; }

    /// <summary>Metres within which all lies that it claims or waits for.</summary>
    public float Reach => ReachTo(Math.Max(_claim.End, _claim.Next));

    public bool Claims(in Footprint ground) => Passes(ground, _claim.End);

    /// <summary>Unlike who only stands beside it.</summary>
    public bool DrivesTo(in Footprint ground) => (Speed > 0 || _claim.End > _claim.Here + 1 || _retreat.IsOn) && Claims(ground);

    /// <summary>The ground lies between here and the next place to stand.</summary>
    public bool WaitsFor(in Footprint ground) => Passes(ground, _claim.Next);

    public bool IsInTheWayOf(LaneDriver other) =>
        other.WaitsFor(new Footprint(_route[_claim.Here - Claim.Body].Place, _route[_claim.Here].Place, Roadway.Apart))
        || other.WaitsFor(new Footprint(_route[_claim.Here].Place, _route[_claim.End + Claim.Body].Place, Roadway.Apart));

    /// <summary>Somebody has to back up, and it stands behind them.</summary>
    public void MakeRoomFor(LaneDriver other)
    {
        _isAskedForRoom = true;
        if (other._departure.IsOn)
            _departure.Begin();
    }

    /// <summary>Somewhere else at once, and under way as far as there is room.</summary>
    public void Appear(Lane lane, float along)
    {
        Outing?.BreakOff();
        Outing = null;
        if (Car.IsLetGo)
            TakeBack();
        var behind = (int)Math.Min(along, 2 * Claim.Distance); // it may have to back up
        _route.Begin(lane, along - behind);
        _claim.Begin(behind, behind);
        _retreat.Forget(behind);
        _rest.End();
        _passing.Forget();
        _departure.End();
        (WaitedSeconds, Urgency, _turnabout, _askew) = (0, 0, null, 0);
        (Place, Speed, _toLook) = (_route.PlaceAt(behind), _route[behind].Speed, _random.Range(0, SecondsBetweenLooks));
        Look();
        Speed = Math.Min(_limit, _claim.SafeSpeed);
        Car.Appear(Place, lane.Direction, _route[behind].Lift);
        _roadway.Follow(this);
    }

    public void Update(float delta, bool isDark)
    {
        if (Car.IsLetGo)
            GoAdrift(delta);
        if (Outing is { } outing)
            Outing = outing.GoOn(delta, outing.Reserved is not { } ground || _roadway.IsUnclaimed(ground, this)) ? outing : null;
        else if (Car.IsLetGo && !TryRejoin())
            return;
        else if (_turnabout is not null)
            TurnRound(_turnabout, delta, isDark);
        else
            Drive(delta, isDark);
    }

    private void Drive(float delta, bool isDark)
    {
        _rest.GoOn(delta);
        if ((_toLook -= delta) <= 0)
        {
            _toLook += _lookSeconds;
            Look();
        }

        var (before, isBacking) = (Speed, _retreat.IsOn);
        var wanted = _rest.IsOn ? 0 : Math.Min(_limit, _claim.SafeSpeed);
        Speed = isBacking ? 0 : Math.Clamp(wanted, Math.Max(Speed - HardBraking * delta, 0), Speed + Pull * delta);
        if (isBacking)
            _retreat.GoOn(delta);
        else
            _claim.GoOn(Speed * delta);
        WaitedSeconds = Speed < 0.3f && !IsParked ? WaitedSeconds + delta : 0;
        if (_route[_claim.End].IsBay && _claim.End - _claim.At < 0.05)
            Park();

        _shove.GoOn(delta);
        var (front, rear) = (_route.PlaceAt(_claim.At + HalfWheelBase), _route.PlaceAt(_claim.At - HalfWheelBase));
        Place = (front + rear) / 2;
        _roadway.Follow(this);
        _askew = Smooth.MoveTowards(_askew, 0, StraightensBy * Speed * delta);
        var ahead = Vector2.Transform(Vector2.Normalize(front - rear), Matrix3x2.CreateRotation(-_askew));
        var lift = float.Lerp(_route[_claim.Here].Lift, _route[_claim.Here + 1].Lift, (float)(_claim.At % 1));
        Car.MoveTo(Place, ahead, lift, _retreat.IsOn ? -Retreat.Speed : Speed, delta);
        Car.Work(Speed - before, Speed, delta);
        Car.Show(isRunning: !IsParked, isDark, IsParked ? Indicators.Off : _rest.IsOn ? Indicators.All : _signal, IsHonking);
    }

    private void GoAdrift(float delta)
    {
        _roadway.LetGo(this);
        Vehicle.IsHonking = false; // the blow may have come in the middle of it
        (Place, Speed, WaitedSeconds, IsMarred, _turnabout) = (_drift.GoOn(Place, delta), 0, WaitedSeconds + delta, true, null);
        _roadway.Follow(this);
        if (Outing is null)
            Car.Driver.Object.Transform.Position = Vehicle.Position;
    }

    /// <summary>When it has come to rest, and nobody is driving past. One that lies is put back on its wheels, like those that players drive.</summary>
    private bool TryRejoin()
    {
        var (ahead, hasFallen) = (_drift.Ahead, _drift.HasFallen);
        if (!_drift.IsOver || _roadway.IsDrivenTo(new Footprint(Place - ahead * Claim.Body, Place + ahead * Claim.Body, Roadway.Apart), this)
            || _claim.FindWay(ahead) is not { } metre)
            return false;

        Join(metre, hasFallen ? _route[metre].Ahead : ahead);
        _rest.Recover();
        TakeBack();
        if (hasFallen)
            Car.Appear(Place, _route[metre].Ahead, _route[metre].Lift);
        return true;
    }

    private void TakeBack()
    {
        _drift.End();
        Car.TakeBack();
        _roadway.TakeBack(this);
    }

    /// <summary>Leads the way through where it stands, as it stands there.</summary>
    private void Join(int metre, Vector2 ahead)
    {
        var (point, way) = (_route[metre], _route[metre].Ahead);
        _askew = MathF.Atan2(ahead.X * way.Y - ahead.Y * way.X, Vector2.Dot(ahead, way));
        _route.Bend(metre - Claim.Body - 1, metre + Claim.Body + 1, Vector2.Dot(Place - point.Place, point.Right));
        _claim.Begin(metre, metre + 1);
        _retreat.Forget(metre);
        _passing.Forget();
    }

    /// <summary>Whoever gets in its way is waited for, unless there is another way round them.</summary>
    private void TurnRound(Turnabout turnabout, float delta, bool isDark)
    {
        _strangers.Find(Place, 2 * Claim.Distance);
        var isFree = !_strangers.AreIn(turnabout.Next);
        if (isFree)
            turnabout.GoOn(Retreat.Speed * delta);
        WaitedSeconds = isFree ? 0 : WaitedSeconds + delta;
        var (place, ahead, _, isBacking) = turnabout.Now;
        Place = place;
        _roadway.Follow(this);
        Car.MoveTo(place, ahead, _route[_claim.Here].Lift, !isFree ? 0 : isBacking ? -Retreat.Speed : Retreat.Speed, delta);
        Car.Show(isRunning: true, isDark, Indicators.Left, isHonking: false);
        if (!turnabout.IsDone || _claim.FindWay(ahead) is not { } metre)
            return;

        _turnabout = null;
        _departure.End();
        Join(metre, ahead);
    }

    private void Park()
    {
        _route[_claim.End].IsBay = false;
        _rest.Park(StartSeconds);
        (Speed, Urgency) = (0, 0);
        var toKerb = _route[_claim.End].On!.Value.Lane.ToKerb - _route[_claim.End].Aside;
        Outing = new Outing(Car, toKerb, _random.Pick(_config.Stopovers), _random.Range(_config.ParkingSeconds.Least, _config.ParkingSeconds.Most));
    }

    private void Look()
    {
        FeelOthers();
        _lookSeconds = _roadway.Drivers.Count > _config.DriversInTurns && !_roadway.IsInSight(Place) ? InFullCity : SecondsBetweenLooks;
        _strangers.Find(Place, Math.Max(Math.Max(_claim.End, _claim.Next) - _claim.Here + 2 * Claim.Distance, LooksAhead));
        _claim.Extend(_rest.IsOn);
        _retreat.KeepWayBack();
        _passing.Wait(_lookSeconds);
        Choose();
        _isAskedForRoom = false;
        _passing.LosePatience(_lookSeconds);
        _claim.FindNext();
        ReadSigns();
    }

    private void FeelOthers()
    {
        _shove.Feel(IsParked);
        if (_shove.IsOn)
            _rest.End();
        else if (!_rest.IsOn && _shove.IsBumped())
            _rest.Recover();
        else
            return;

        IsMarred = true;
    }

    /// <summary>What it has begun it ends first; then it clears the way for others, and only then looks for its own.</summary>
    private void Choose()
    {
        if (_retreat.IsOn)
            _retreat.Renew();
        else if (_departure.IsOn)
            Leave();
        else if (_route[_claim.Here + Claim.Body].IsOnWrongSide && WaitedSeconds > ImpatientAfter && _claim.Goal <= _claim.Here + 1)
            _retreat.BeginToLane();
        else if (_isAskedForRoom && WaitedSeconds > 0)
            _retreat.Begin(_claim.Here - Claim.Distance);
        else if (_passing.IsDue)
            _passing.Begin();
        else if (_shove.IsOn && _claim.Blocked - _claim.Here < Claim.Distance - 1 && _route[_claim.Here + Claim.Body].Aside == 0)
            _retreat.Begin(_claim.Here - Claim.Distance);
    }

    private void Leave()
    {
        _turnabout = _departure.FindTurn(_lookSeconds);
        if (_turnabout is null)
            _retreat.Begin(_claim.Here - Claim.Body);
    }

    /// <summary>How fast it may be, and where it will turn.</summary>
    private void ReadSigns()
    {
        var here = _claim.Here;
        (_limit, _signal) = (float.MaxValue, Indicators.Off);
        for (var i = here + (int)(Speed * Speed / (2 * Claim.Braking)) + SignalsBefore; i >= here; i--)
        {
            ref var point = ref _route[i];
            _limit = Math.Min(_limit, MathF.Sqrt(point.Speed * point.Speed + 2 * Claim.Braking * Math.Max(i - here - 1, 0)));
            _signal = point.Signal == Indicators.Off ? _signal : point.Signal;
        }
    }

    private bool Passes(in Footprint ground, int upTo)
    {
        if (!ground.IsWithin(ReachTo(upTo), Place) || Car.IsLetGo)
            return false;
        if (_turnabout is { } turnabout)
            return ground.IsWithin(0, turnabout.Ground);

        for (var i = _claim.Start - Claim.Body; i <= upTo + Claim.Body; i++)
        {
            if (ground.IsWithin(0, _route[i].Place))
                return true;
        }

        return false;
    }

    private float ReachTo(int metre) => _turnabout is { } turnabout ? 2 * turnabout.Ground.Radius
        : (Math.Max(metre - _claim.Here, _claim.Here - _claim.Start) + Claim.Body) * 1.2f + 1;
}
