/*
 * Checks that MapSigns.PassBy moves a sign out of a plate, a near one by the shorter way: from
 * (14, -60) the left edge at 11 is 3 away, the top at -90 + 48 = -42 is 18.
 */
using System.Numerics;
using Korvane.Game.UI.Map.MapViews;
using Quillon.Interface;

namespace Korvane.Game.Tests.Map;

public class MapSignsTests
{
    [Theory]
    [InlineData(20, -71, true, 11, -71, Label = "a far goal goes on along the lower rim")]
    [InlineData(92, -60, true, 92, -42, Label = "or up the right one, whichever is nearer")]
    [InlineData(60, -60, false, 60, -42, Label = "a near one goes straight up")]
    [InlineData(14, -60, false, 11, -60, Label = "or aside")]
    public void A_sign_passes_by_the_plate_that_would_cover_it(float x, float y, bool isFar, float expectedX, float expectedY) =>
        Assert.Equal(new Vector2(expectedX, expectedY), MapSigns.PassBy(new(x, y), new Area(11, -90, 100, 48), isFar ? new Vector2(92, 71) : null));
}
