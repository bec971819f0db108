/*
 * Checks helpers that scroll a list to a row, fade a widget and find where a ray leaves a
 * rectangle. The constructor puts a list 100 high with ten rows of 50 into the scene and runs
 * frames before a test measures anything. The timed tests then move the host's clock with Run and
 * read the list between the steps.
 */
using System.Numerics;
using Korvane.Game.Infrastructure.Extensions;
using Quillon.Interface;
using Quillon.Testing;

namespace Korvane.Game.Tests.Helpers;

public sealed class WidgetHelperTests : IDisposable
{
    private readonly TestHost _test = new();
    private readonly Panel[] _rows = [.. Enumerable.Range(0, 10).Select(static _ => new Panel().Sized(100, 50))];
    private readonly ScrollView _list = new ScrollView().Sized(100, 100);

    public WidgetHelperTests()
    {
        _ = new TestPlayer(_test.Host);
        _list.Add(new Column { _rows });
        _test.Scene.Add(new Canvas { _list.At(Place.Center()) });
        _test.Frames();
    }

    public void Dispose() => _test.Dispose();

    [Theory]
    [InlineData(0, 1, Label = "the first row can't reach the middle")]
    [InlineData(4, 0.5625)]
    [InlineData(9, 0)]
    public void A_row_in_focus(int row, float position)
    {
        // The rows are 500 high, of which 400 can scroll, and Y is 1 at the top. The middle of row
        // 4 lies at 225, 175 below the middle of the view, so Y becomes 1 - 175 / 400 = 0.5625.
        _list.FocusOnItem(_rows[row]);
        Assert.Equal(position, _list.Position.Y, 0.001f);
    }

    [Fact]
    public void The_newer_scroll_wins_and_the_older_one_ends()
    {
        var down = _list.FocusOnItemAsync(_rows[9], speed: 1);
        _test.Run(0.5);
        Assert.Equal(0.25f, _list.Position.Y, 0.03f);

        // This ends the first task short of row 9, and the last half second shows that it no
        // longer pulls the list down.
        var up = _list.FocusOnItemAsync(_rows[0], speed: 4);
        _test.Run(0.3);
        Assert.True(down.IsCompleted && up.IsCompleted);
        _test.Run(0.5);
        Assert.Equal(1, _list.Position.Y);
    }

    [Fact]
    public void What_fades_away_takes_no_clicks_and_tells_when_it_has_gone()
    {
        var isGone = false;
        _list.AnimationDisplay(false, 1, () => isGone = true);
        _test.Run(0.5);
        Assert.Equal((false, false, 0.5f), (_list.BlocksPointer, isGone, MathF.Round(_list.Alpha, 1)));
        _test.Run(0.6);
        Assert.True(isGone);
    }

    [Theory]
    [InlineData(1, 0, 100, 25)]
    [InlineData(-1, -1, 25, 0)]
    [InlineData(0, 0, 50, 25)]
    public void A_ray_leaves_at_the_edge(float dx, float dy, float x, float y) =>
        Assert.Equal(new Vector2(x, y), _list.Rect.GetEdgeIntersectionPoint(new(50, 25), new(dx, dy)));
}
