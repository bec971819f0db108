using System.Collections;
using System.Numerics;
using System.Runtime.InteropServices;
using Quillon.Storage;

namespace Korvane.Plan;

/// <summary>Points and the ways between them. The city has 200,000 ways, so they lie side by side and aren't objects.</summary>
public sealed class FootwayNet(StreetMap streets)
{
    private const int None = -1;

    private volatile List<Point> _points = []; // both are empty once all lies on the disk
    private volatile List<Way> _ways = []; // each beside the same one in the other direction
    private volatile Laid? _laid; // null until then
    private readonly Dictionary<int, Flight> _stairs = []; // by the even one of two ways

    internal FootwayPoint Add(Vector2 place, Block block, bool isInCourt = false)
    {
        _points.Add(new(place, (ushort)block.Number, isInCourt));
        return new(this, _points.Count - 1);
    }

    internal void Join(int from, int to, float roadFrom, float roadTo, Flight? stairs)
    {
        var length = Vector2.Distance(_points[from].Place, _points[to].Place);
        if (length < 0.1f)
            return;

        if (stairs is not null)
            _stairs.Add(_ways.Count, stairs);
        Add(from, roadFrom, roadTo);
        Add(to, length - roadTo, length - roadFrom);
    }

    /// <summary>Nobody adds any more, and few streets of a city are walked in. Whoever walks meanwhile goes on.</summary>
    internal void LeaveIn(DiskRoom room)
    {
        _laid = new(room.Keep<Point>(_points.ToArray()), room.Keep<Way>(_ways.ToArray()));
        (_points, _ways) = ([], []);
    }

    internal ref readonly Point PointAt(int number)
    {
        var points = _points; // first, since it is emptied last
        return ref _laid is { } laid ? ref laid.Points.Span[number] : ref CollectionsMarshal.AsSpan(points)[number];
    }

    internal ref readonly Way WayAt(int number)
    {
        var ways = _ways;
        return ref _laid is { } laid ? ref laid.Ways.Span[number] : ref CollectionsMarshal.AsSpan(ways)[number];
    }

    internal Block BlockAt(int point) => streets.Blocks[PointAt(point).Block];
    internal Flight? StairsOf(int way) => _stairs.GetValueOrDefault(way & ~1);

    private void Add(int from, float roadFrom, float roadTo)
    {
        ref var next = ref CollectionsMarshal.AsSpan(_points)[from].FirstWay;
        while (next != None)
            next = ref CollectionsMarshal.AsSpan(_ways)[next].Next;
        next = _ways.Count;
        _ways.Add(new(from, (Half)roadFrom, (Half)roadTo));
    }

    private sealed record Laid(ReadOnlyMemory<Point> Points, ReadOnlyMemory<Way> Ways);

    internal record struct Point(Vector2 Place, ushort Block, bool IsInCourt)
    {
        public int FirstWay = None;
    }

    internal record struct Way(int From, Half RoadFrom, Half RoadTo)
    {
        public int Next = None; // from the same point
    }
}

/// <summary>A place on a pavement from which people walk on.</summary>
public readonly record struct FootwayPoint
{
    private readonly FootwayNet _net;

    internal FootwayPoint(FootwayNet net, int number) => (_net, Number) = (net, number);

    public Vector2 Place => _net.PointAt(Number).Place;
    public Block Block => _net.BlockAt(Number);

    /// <summary>In a courtyard, which no street leads to.</summary>
    public bool IsInCourt => _net.PointAt(Number).IsInCourt;

    public FootwayList Ways => new(_net, _net.PointAt(Number).FirstWay);

    internal int Number { get; }

    /// <param name="roadFrom">Metres from this point to where the road begins on the way, and then to where it ends.</param>
    internal void Join(FootwayPoint other, float roadFrom, float roadTo, Flight? stairs = null) => _net.Join(Number, other.Number, roadFrom, roadTo, stairs);
}

/// <summary>The ways from one point. Going through them leaves no garbage.</summary>
public readonly struct FootwayList : IEnumerable<Footway>
{
    private readonly FootwayNet _net;
    private readonly int _first;

    internal FootwayList(FootwayNet net, int first) => (_net, _first) = (net, first);

    public int Count
    {
        get
        {
            var count = 0;
            foreach (var _ in this)
                count++;
            return count;
        }
    }

    public Enumerator GetEnumerator() => new(_net, _first);
    IEnumerator<Footway> IEnumerable<Footway>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public struct Enumerator : IEnumerator<Footway>
    {
        private readonly FootwayNet _net;
        private int _next;

        internal Enumerator(FootwayNet net, int first) => (_net, _next) = (net, first);

        public Footway Current { get; private set; }
        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            if (_next < 0)
                return false;

            Current = new(_net, _next);
            _next = _net.WayAt(_next).Next;
            return true;
        }

        readonly void IEnumerator.Reset() => throw new NotSupportedException();
        readonly void IDisposable.Dispose() { }
    }
}

/// <summary>The straight line on which people walk from one point to the next.</summary>
public readonly record struct Footway
{
    private const float KerbRamp = 0.3f;

    private readonly FootwayNet _net;
    private readonly int _number;

    internal Footway(FootwayNet net, int number) => (_net, _number) = (net, number);

    public FootwayPoint From => new(_net, _net.WayAt(_number).From);
    public FootwayPoint To => Back.From;
    public float Length => Vector2.Distance(From.Place, To.Place);
    public Vector2 Direction => (To.Place - From.Place) / Length;

    /// <summary>Leads from one pavement to another.</summary>
    public bool IsCrossing => Half.IsFinite(_net.WayAt(_number).RoadFrom);

    /// <summary>Metres of a crossing that lie on the far pavement.</summary>
    public float AfterRoad => Length - (float)_net.WayAt(_number).RoadTo;

    /// <summary>The same way in the other direction.</summary>
    public Footway Back => new(_net, _number ^ 1);

    /// <summary>Null where it has no steps.</summary>
    internal Flight? Stairs => _net.StairsOf(_number);

    /// <summary>Metres along the way to the point beside a place.</summary>
    public float AlongOf(Vector2 place) => Vector2.Dot(place - From.Place, Direction);

    /// <summary>The point of the way that is nearest to a place.</summary>
    public Vector2 Nearest(Vector2 place) => From.Place + Direction * Math.Clamp(AlongOf(place), 0, Length);

    /// <summary>How high the ground lies above the land: a kerb, or nothing on the road.</summary>
    internal float KerbAt(Vector2 place)
    {
        var (along, way) = (AlongOf(place), _net.WayAt(_number));
        var fromRoad = Math.Max((float)way.RoadFrom - along, along - (float)way.RoadTo);
        return Terrain.KerbHeight * Math.Clamp(fromRoad / KerbRamp, 0, 1);
    }

    /// <summary>By default it names its opposite, which names it again, without end.</summary>
    public override string ToString() => $"from {From.Place} to {To.Place}";
}
