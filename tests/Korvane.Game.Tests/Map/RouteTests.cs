/*
 * Checks how AutoPath leads a player over a small walkable mesh and when it counts as completed.
 * Begin hands the path callbacks that read _player and _ground, so a test steers it by changing
 * these fields and then letting the host's time run. GoTo moves the player in short steps, while a
 * direct write to _player is a jump. The results are read from the path's points, its events and
 * the number of probes.
 */
using System.Numerics;
using Korvane.Game.UI.Map.PathService;
using Quillon.Maths;
using Quillon.Physics.Navigation;
using Quillon.Testing;
using Path = Korvane.Game.UI.Map.PathService.Path;

namespace Korvane.Game.Tests.Map;

/// <summary>A street of 600 m to the north, one of 300 m to the east at its end, and an island without a bridge.</summary>
public sealed class RouteTests : IDisposable
{
    private static readonly MapPathServiceConfig Config = new();

    private readonly TestHost _test = new(options => options with { WaitsForWorkers = true });
    private readonly NavmeshSampler _ways = new(Config, static _ => 0);
    private Vector3 _player = new(0, 0, 5);
    private float? _ground = 0; // null while none is loaded
    private int _probes;

    public RouteTests()
    {
        // A rectangle has its centre, its width along x and its depth along z. The first covers x
        // from -5 to 5, the second begins at x = 5 and so joins it at the corner, and the third, x
        // from 130 to 170, touches neither.
        var streets = new NavigationMeshBuilder();
        streets.AddRectangle(new(0, 0, 300), 10, 600);
        streets.AddRectangle(new(155, 0, 595), 300, 10);
        streets.AddRectangle(new(150, 0, 100), 40, 40);
        _ways.Use(streets.Build());
    }

    public void Dispose() => _test.Dispose();

    [Fact]
    public void The_line_leads_around_the_corner_shortens_and_ends_with_the_way()
    {
        var path = Begin(new(250, 0, 615)); // a house beside the street
        var (changes, ends) = (0, 0);
        path.Changed += _ => changes++;
        path.LineCompleted += _ => ends++;
        _test.Run(1);
        Assert.Equal(3, path.Points.Count);
        Assert.InRange(Vector3.Distance(new(250, 0, 600), path.Points[^1]), 0, 1);

        var left = Length(path);
        GoTo(new(0, 0, 300));
        // The walk from z = 5 to z = 300 is 295 m, and the line must have lost about as much.
        Assert.InRange(left - Length(path), 280, 300);
        Assert.Equal(_player, path.Points[0], Near);
        GoTo(new(100, 0, 595));
        Assert.Equal(2, path.Points.Count);

        // The line's end is 35 m away, near enough to drop the line but not to complete the path.
        GoTo(new(215, 0, 598));
        Assert.Equal((0, 1), (path.Points.Count, ends));
        Assert.True(changes > 3 && !path.IsCompleted);
        GoTo(new(60, 0, 595)); // past it and away again
        Assert.NotEmpty(path.Points);
        GoTo(new(250, 0, 606));
        Assert.True(path.IsCompleted);
    }

    [Fact]
    public void Who_takes_a_wrong_turn_has_a_new_line_within_a_second()
    {
        var path = Begin(new(0, 0, 500));
        GoTo(new(0, 0, 300));
        _player = new(40, 0, 590); // as by another street
        _test.Run(1.1);
        Assert.InRange(Vector3.Distance(_player, path.Points[0]), 0, 3);
        Assert.Equal(new Vector3(0, 0, 500), path.Points[^1], Near);
    }

    /// <summary>
    /// The third goal is 55 m from the edge of the first street and only 50 m from that of the
    /// second, yet the line has to end at the first.
    /// </summary>
    [Theory]
    [InlineData(150, 100, 5, 100, Label = "on an island: the shore before it")]
    [InlineData(-900, 300, -5, 300, Label = "in the sea: the nearest street")]
    [InlineData(60, 540, 5, 540, Label = "in a wide block: on the side that comes first, though the other is nearer")]
    public void A_goal_that_no_way_reaches_has_one_that_ends_near_it(float x, float z, float endX, float endZ)
    {
        var path = Begin(new(x, 0, z));
        _test.Run(1);
        Assert.InRange(Vector3.Distance(path.Points[^1], new(endX, 0, endZ)), 0, 25);
    }

    [Theory]
    [InlineData(8, 0, true)]
    [InlineData(8, 7, false, Label = "the bridge above it isn't the place")]
    [InlineData(12, 0, false)]
    public void Who_stands_there_has_arrived(float beside, float above, bool expected)
    {
        var path = Begin(new(0, 0, 300));
        _player = new(beside, above, 300);
        _test.Run(1);
        Assert.Equal(expected, path.IsCompleted);
    }

    [Fact]
    public void A_height_that_nobody_knew_is_looked_up_nearby_and_moves_the_goal()
    {
        _ground = null;
        var path = Begin(new(0, 0, 580), TargetHeightState.Unknown);
        _test.Run(7);
        // 575 m is the way from z = 5 to 580, and so far off no lookup is tried.
        Assert.Equal((0, 575), (_probes, MathF.Round(path.DistanceToArriving)));

        GoTo(new(0, 0, 400));
        _test.Run(12);
        Assert.Equal((4, 0), (_probes, path.TargetPosition.Y));
        _ground = 12;
        _test.Run(20);
        // The first probe that succeeds is also the last: 20 seconds add just one to the four that
        // failed.
        Assert.Equal((5, 12), (_probes, path.TargetPosition.Y));
    }

    [Fact]
    public void A_room_is_as_far_from_the_goal_as_its_house()
    {
        var path = Begin(new(0, 0, 300));
        // 30 m and 40 m to the sides make 50 m; the 290 m of depth don't count.
        _player = new(30, -290, 340);
        _test.Run(1);
        Assert.Equal((50, false), (path.DistanceToArriving, path.IsCompleted));
    }

    [Fact]
    public void Who_waits_nearby_needs_no_line_until_it_gets_far()
    {
        _player = new(0, 0, 60);
        var path = Begin(new(0, 0, 100));
        _test.Run(1);
        Assert.Empty(path.Points);
        GoTo(new(0, 0, 5));
        Assert.NotEmpty(path.Points);
    }

    private static bool Near(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < 3;

    private static float Length(Path path) => PathMath.GetLength([.. path.Points]);

    private Path Begin(Vector3 target, TargetHeightState height = TargetHeightState.Confirmed)
    {
        var path = new AutoPath(new(Config, _ways, Probe, () => _player, _test.Host.Tasks, _test.Host.Time), target, height);
        path.Begin();
        return path;
    }

    /// <summary>
    /// Walks 5 m every 0.2 s. MoveTowards lands exactly on the place, which lets the loop end, and
    /// the last 1.5 s give the path time to catch up.
    /// </summary>
    private void GoTo(Vector3 place)
    {
        while (_player != place)
        {
            _player = Smooth.MoveTowards(_player, place, 5);
            _test.Run(0.2);
        }

        _test.Run(1.5);
    }

    /// <summary>
    /// Fails while _ground is null, handing back the place as it came, and counts failed calls too.
    /// </summary>
    private bool Probe(Vector3 place, out Vector3 ground)
    {
        _probes++;
        ground = place with { Y = _ground ?? place.Y };
        return _ground is not null;
    }
}
