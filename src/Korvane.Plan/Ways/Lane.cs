using System.Numerics;

namespace Korvane.Plan;

/// <summary>The right-hand side of a street between two crossings or bends; of a wide one, the outer lane.</summary>
public sealed class Lane
{
    public const float Width = 3.3f;

    private Turn[]? _turns; // null until somebody asks: the city has 57,000

    internal Lane(Vector2 start, Vector2 end, Street street, float toKerb)
    {
        (Start, End, Street, ToKerb) = (start, end, street, toKerb);
        Length = Vector2.Distance(start, end);
        Direction = (end - start) / Length;
    }

    public Vector2 Start { get; }
    public Vector2 End { get; }
    public Vector2 Direction { get; }
    public Vector2 Left => Polygon.LeftOf(Direction);
    public float Length { get; }
    public Street Street { get; }

    /// <summary>Metres from its middle.</summary>
    public float ToKerb { get; }

    /// <summary>Metres a second.</summary>
    public float SpeedLimit => Street.SpeedLimit / 3.6f;

    /// <summary>How many more lead the same way to its left.</summary>
    public int InnerLanes => Math.Max(Street.Lanes / 2 - 1, 0);

    /// <summary>Cars park on the pavement.</summary>
    public bool IsNarrow => Street.Kind == StreetKind.Lane;

    /// <summary>Between these metres from its start a car can stand without being in the way of those who cross.</summary>
    public (float From, float To) Open { get; internal set; }

    /// <summary>Room to pull in and out again without reversing: metres from the start, and to the right.</summary>
    public (float Along, float Aside)? Bay { get; internal set; }

    /// <summary>Where it leads. Empty where cars would end up in a dead end.</summary>
    public IReadOnlyList<Lane> Next => Ahead;

    public bool LeadsOn => Ahead.Length > 0;

    /// <summary>The ways there.</summary>
    public IReadOnlyList<Turn> Turns => _turns ?? Interlocked.CompareExchange(ref _turns, Array.ConvertAll(Ahead, next => new Turn(this, next)), null) ?? _turns;

    /// <summary>Half-way along it, with two wheels on the pavement, so that others get past.</summary>
    public Vector2 ParkingPlace => At(Length / 2) - Left * ToKerb;

    internal Lane[] Ahead { get; set; } = [];

    /// <summary>Its turns cross the ways of others.</summary>
    internal bool EndsInCrossing { get; set; }

    internal Bridge? Bridge { get; init; }

    public Vector2 At(float along) => Start + Direction * along;

    /// <summary>Metres from its start to the point beside a place.</summary>
    public float Along(Vector2 place) => Math.Clamp(Vector2.Dot(place - Start, Direction), 0, Length);

    public float DistanceTo(Vector2 place) => Vector2.Distance(place, At(Along(place)));

    /// <summary>Degrees to the right that somebody turns who drives on there.</summary>
    public float AngleTo(Lane next) => -MathF.Atan2(Polygon.Cross(Direction, next.Direction), Vector2.Dot(Direction, next.Direction)) * (180 / MathF.PI);

    /// <summary>How high the road lies above the land there; what is beside a bridge isn't lifted.</summary>
    public float LiftAt(Vector2 place, Terrain terrain) => Bridge is { } bridge && Polygon.Distance(place, bridge.From, bridge.To) < bridge.HalfWidth
        ? bridge.DeckAt(Math.Clamp(Vector2.Dot(place - bridge.From, bridge.Along) / bridge.Length, 0, 1), terrain) - terrain.LandAt(place)
        : 0;
}
