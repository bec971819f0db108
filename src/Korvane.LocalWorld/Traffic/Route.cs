using System.Numerics;
using Korvane.Plan;
using Quillon.Maths;
using Quillon.Physics.Vehicles;

namespace Korvane.LocalWorld.Traffic;

/// <summary>One metre of a car's way.</summary>
internal struct RoutePoint
{
    /// <summary>In the middle of the lane.</summary>
    public Vector2 Middle;

    public Vector2 Ahead;

    /// <summary>Metres to the right, to park.</summary>
    public float Aside;

    /// <summary>Metres to the right that the way is bent, past something or to where others have pushed the car.</summary>
    public float Bend;

    public float Lift;
    public float Speed;

    /// <summary>Nobody stands here: it would be in the way of others.</summary>
    public bool KeepsClear;

    /// <summary>Here the driver gets something done.</summary>
    public bool IsBay;

    public Indicators Signal;

    /// <summary>Null in a turn.</summary>
    public (Turn Exit, Lane Lane, float Along, int Inner)? On;

    /// <summary>Metres from the middle of the lane until the wheels touch the kerb.</summary>
    public (float Left, float Right) Room;

    public readonly Vector2 Right => new(Ahead.Y, -Ahead.X);
    public readonly Vector2 Place => Middle + Right * (Aside + Bend);

    /// <summary>Others need this side to come the other way.</summary>
    public readonly bool IsOnWrongSide => Bend < -0.2f;

    /// <summary>Metres until the wheels touch the kerb.</summary>
    /// <param name="side">1 is the right.</param>
    public readonly float RoomAside(int side) => (side > 0 ? Room.Right : Room.Left) - (Aside + Bend) * side;
}

/// <summary>Where a driver wants to go.</summary>
internal interface IErrand
{
    /// <param name="blocked">Any other, if there is one.</param>
    Turn Choose(Lane lane, Turn? blocked = null);

    bool ParksIn(Lane lane);
}

/// <summary>The way of a car, numbered metre by metre. It is laid as far ahead as somebody asks, and forgotten behind.</summary>
internal sealed class Route(IErrand errand, Terrain terrain, RandomSource random, TrafficConfig config)
{
    /// <summary>So many metres are known at a time.</summary>
    public const int Longest = 256;

    private const float SidewaysPull = 2.6f, GivingWaySpeed = 5.5f, ParkingSpeed = 3; // m/s², m/s
    private const float SignalFrom = 30, BayLength = 7; // degrees, metres
    private const float ToChangeLanes = 16, TightestInside = 5; // metres

    /// <summary>Of a car.</summary>
    public const float HalfWidth = 1;

    /// <summary>Metres in which a bent way leaves the lane, and comes back to it.</summary>
    public const int Ramp = 7;

    private readonly RoutePoint[] _points = new RoutePoint[Longest];
    private Lane _lane = null!; // these three are set by Begin, which comes first
    private Turn _turn = null!, _nextTurn = null!;
    private int _inner, _nextInner; // lanes to the left of the outer one, before the turn and after it
    private bool _parks;
    private float _along, _turned; // metres of the lane, and after them the share of the turn
    private int _count;

    public ref RoutePoint this[int metre]
    {
        get
        {
            while (_count <= metre)
                _points[_count++ % Longest] = _along <= _lane.Length ? LayOnLane() : LayOnTurn();
            return ref _points[metre % Longest];
        }
    }

    /// <summary>Metre 0 lies so far along a lane.</summary>
    public void Begin(Lane lane, float along)
    {
        (_nextTurn, _nextInner) = (errand.Choose(lane), random.Range(0, lane.InnerLanes + 1));
        _nextInner = InnerBefore(_nextTurn, _nextInner, lane);
        Enter(lane, along);
        (_count, _parks) = (0, false);
    }

    public Vector2 PlaceAt(double metres) => Vector2.Lerp(this[(int)metres].Place, this[(int)metres + 1].Place, (float)(metres % 1));

    /// <summary>How much of a bend between two metres another one has.</summary>
    public static float ShareOfBend(int metre, int first, int last) => Ease(1 - Math.Max(first - metre, metre - last) / (float)Ramp);

    /// <summary>Leads past something that stands between two metres.</summary>
    /// <param name="right">In metres.</param>
    public void Pass(int first, int last, float right)
    {
        Bend(first, last, right);
        for (var i = first - Ramp + 1; i < last + Ramp; i++)
            this[i].Signal = i >= first ? Indicators.Off : right < 0 ? Indicators.Left : Indicators.Right;
    }

    /// <summary>Leads the way aside between two metres, on top of where it leads already.</summary>
    /// <param name="right">In metres.</param>
    public void Bend(int first, int last, float right)
    {
        for (var i = Math.Max(first - Ramp + 1, 0); i < last + Ramp; i++)
        {
            ref var point = ref this[i];
            point.Bend += right * ShareOfBend(i, first, last);
            point.Speed = Math.Min(point.Speed, ParkingSpeed);
        }
    }

    /// <summary>The metre beside a place; null for one that is too far from the way.</summary>
    /// <param name="metre">Where to begin to look.</param>
    public int? FindBeside(Vector2 place, int metre)
    {
        const int Behind = 25, Ahead = 40;
        const float Farthest = 4.5f;
        var (nearest, least) = (default(int?), Farthest);
        for (var i = Math.Max(metre - Behind, 2 * Ramp); i < metre + Ahead; i++)
        {
            if (Vector2.Distance(this[i].Middle, place) is var distance && distance < least)
                (nearest, least) = (i, distance);
        }

        return nearest;
    }

    /// <summary>Keeps to the lane from a metre on, or from where the way has come back to it.</summary>
    public void Straighten(int first)
    {
        while (this[first].Bend != 0)
            first++;
        var aside = this[first].Aside;
        for (var i = first; i < _count; i++)
            (this[i].Aside, this[i].Bend, this[i].IsBay) = (aside * ShareOfBend(i, first, first), 0, false);
        _parks = false;
    }

    /// <summary>Forgets the way beyond a metre, and takes another turn at the end of that lane. False inside of a turn.</summary>
    public bool TryTurnElsewhere(int metre)
    {
        if (this[metre] is not { Aside: 0, Bend: 0, On: var (blocked, lane, along, inner) })
            return false;

        (_nextTurn, _nextInner) = (errand.Choose(lane, blocked), inner);
        Enter(lane, along);
        (_count, _parks) = (metre, false);
        return true;
    }

    /// <summary>Neither in a crossing nor on the wrong side.</summary>
    public bool MayStandAt(int middle, int halfLength)
    {
        for (var i = middle - halfLength; i <= middle + halfLength; i++)
        {
            if (this[i].KeepsClear || this[i].IsOnWrongSide)
                return false;
        }

        return true;
    }

    private static float Ease(float share) => 0.5f - 0.5f * MathF.Cos(Math.Clamp(share, 0, 1) * MathF.PI);

    /// <summary>Who will turn keeps to that side, and to the outer lane where the curve has no room inside.</summary>
    private static int InnerBefore(Turn turn, int otherwise, Lane lane) => Math.Min(
        turn.Angle switch { > SignalFrom => 0, < -SignalFrom => lane.InnerLanes, _ => Math.Min(otherwise, lane.InnerLanes) }, RoomInside(turn));

    private static int RoomInside(Turn turn) => (int)Math.Clamp((turn.Radius - TightestInside) / Lane.Width, 0, 2);

    private static Vector2 LeftOf(Vector2 ahead, float lanes) => new Vector2(-ahead.Y, ahead.X) * (lanes * Lane.Width);

    private void Enter(Lane lane, float along)
    {
        (_lane, _along, _turned, _turn, _inner) = (lane, along, 0, _nextTurn, _nextInner);
        (_nextTurn, _parks) = (errand.Choose(_turn.To), _inner == 0 && lane.Bay is not null && errand.ParksIn(lane));

        // Lanes are changed in crossings only, one at a time: there nobody stands, and the way is claimed whole.
        var wanted = InnerBefore(_nextTurn, _inner, _turn.To);
        var steps = _turn.KeepsClear && Vector2.Distance(lane.End, _turn.To.Start) > ToChangeLanes ? 1 : 0;
        _nextInner = _turn.Angle > SignalFrom && _turn.KeepsClear ? 0
            : Math.Min(Math.Clamp(wanted, _inner - steps, _inner + steps), Math.Min(_turn.To.InnerLanes, Math.Max(RoomInside(_turn), _inner)));
    }

    private static (float Left, float Right) RoomOn(Lane lane, int inner)
    {
        var right = lane.ToKerb + inner * Lane.Width;
        return (2 * lane.Street.HalfWidth - right - HalfWidth, right - HalfWidth);
    }

    private float SpeedOn(Lane lane) => Math.Min(lane.SpeedLimit, lane.IsNarrow ? config.NarrowCruise : config.Cruise);

    private RoutePoint LayOnLane()
    {
        var middle = _lane.At(_along);
        var point = new RoutePoint
        {
            Middle = middle + LeftOf(_lane.Direction, _inner),
            Ahead = _lane.Direction,
            Lift = _lane.LiftAt(middle, terrain),
            Speed = SpeedOn(_lane),
            On = (_turn, _lane, _along, _inner),
            Room = RoomOn(_lane, _inner),
            KeepsClear = _along < _lane.Open.From || _along > _lane.Open.To,
        };
        if (_parks && _lane.Bay is var (bay, aside) && MathF.Abs(_along - bay) is var away and < Bays.Reach)
        {
            point.Aside = aside * Ease((Bays.Reach - away) / (Bays.Reach - 2));
            (point.Speed, point.KeepsClear, point.IsBay) = (ParkingSpeed, away > BayLength / 2 + 0.1f, _along - bay is > -0.5f and <= 0.5f);
            point.Signal = _along <= bay + 0.5f ? Indicators.Right : Indicators.Left;
        }

        _along++;
        if (_along > _lane.Length)
            _turned = (_along - _lane.Length) / _turn.SlopeAt(0).Length();
        return point;
    }

    private RoutePoint LayOnTurn()
    {
        if (_turned >= 1)
        {
            Enter(_turn.To, Math.Min((_turned - 1) * _turn.SlopeAt(1).Length(), _turn.To.Length));
            return LayOnLane();
        }

        var (middle, slope) = (_turn.At(_turned), _turn.SlopeAt(_turned));
        var inner = float.Lerp(_inner, _nextInner, Ease(_turned));
        _turned += 1 / slope.Length();
        var (before, after) = (RoomOn(_lane, _inner), RoomOn(_turn.To, _nextInner));
        var givesWay = _turn.KeepsClear && _lane.Street.Road is null;
        return new RoutePoint
        {
            Middle = middle + LeftOf(Vector2.Normalize(slope), inner),
            Ahead = Vector2.Normalize(slope),
            Lift = Math.Max(_lane.LiftAt(middle, terrain), _turn.To.LiftAt(middle, terrain)),
            Speed = Math.Min(givesWay ? GivingWaySpeed : SpeedOn(_lane), MathF.Sqrt(SidewaysPull * _turn.Radius)),
            Room = (Math.Min(before.Left, after.Left), Math.Min(before.Right, after.Right)),
            KeepsClear = _turn.KeepsClear || _lane.Open.To < _lane.Length || _turn.To.Open.From > 0 || _inner != _nextInner,
            Signal = (MathF.Abs(_turn.Angle) > SignalFrom ? _turn.Angle : _inner - _nextInner) switch
            {
                > 0 => Indicators.Right,
                < 0 => Indicators.Left,
                _ => Indicators.Off,
            },
        };
    }
}
