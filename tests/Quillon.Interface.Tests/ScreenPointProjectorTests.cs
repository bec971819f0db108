/*
 * Checks where ScreenPointProjector puts a sign for a point on, beside or behind a 1280 by 720
 * screen, whose rim lies 60 inside each edge.
 */
using System.Numerics;

namespace Quillon.Interface.Tests;

public class ScreenPointProjectorTests
{
    /// <summary>
    /// A point outside moves along its line to the middle (640, 360): 1640, 1360 is 1000 off both
    /// ways, y has room for 300, so both shrink to 300 and give 940, 660.
    /// </summary>
    [Theory]
    [InlineData(700, 400, 10, 700, 400, Label = "on the screen: on the thing itself")]
    [InlineData(60, 360, 10, 60, 360, Label = "the margin belongs to the screen")]
    [InlineData(59, 360, 10, 60, 360)]
    [InlineData(2640, 360, 10, 1220, 360, Label = "far to the right: at the rim")]
    [InlineData(1640, 1360, 10, 940, 660, Label = "it leaves where it meets the rim first")]
    [InlineData(540, 360, -10, 1220, 360, Label = "behind the camera everything is mirrored")]
    [InlineData(640, 360, -10, 640, 360, Label = "straight behind has no direction")]
    public void A_sign_stays_in_sight(float x, float y, float distance, float expectedX, float expectedY)
    {
        var place = ScreenPointProjector.Project(new Vector3(x, y, distance), new Vector2(1280, 720), margin: 60);
        Assert.Equal((expectedX, expectedY), (MathF.Round(place.X, 2), MathF.Round(place.Y, 2)));
    }
}
