/*
 * Checks with boxes 2 wide, 1.5 high and 4 long whether cars overlap, and which place a new car
 * gets.
 */
using System.Numerics;
using Korvane.Game.Core.Data;
using Korvane.Game.Core.Intersection;
using Quillon.Maths;

namespace Korvane.Game.Tests.Vehicles;

public sealed class IntersectionTests
{
    private static readonly BoxBoundsData Car = new(Vector3.Zero, Vector3.Zero, new(2, 1.5f, 4));

    /// <summary>
    /// Touching counts as overlap. Across, half a length and half a width reach 3, more than 2.9.
    /// Past the corner the boxes still overlap along both world axes, 2.6 &lt; 3.12 and 3.6 &lt;
    /// 4.12, and are apart only along a turned one.
    /// </summary>
    [Theory]
    [InlineData(2, 0, 0, true, Label = "touching")]
    [InlineData(2.1f, 0, 0, false, Label = "side by side")]
    [InlineData(2.9f, 0, 90, true, Label = "across")]
    [InlineData(2.6f, 3.6f, -45, false, Label = "past the corner")]
    public void Cars_are_in_each_others_way_by_their_turned_boxes(float x, float z, float heading, bool expected) =>
        Assert.Equal(expected, IntersectionUtils.IsIntersecting([Car], Car, new(new(x, 0, z), Rotations.FromEuler(0, heading, 0))));

    [Fact]
    public void A_car_gets_the_first_free_place_and_else_one_above()
    {
        PointData taken = new(Vector3.Zero, Quaternion.Identity), free = new(new(5, 0, 0), Quaternion.Identity);

        Assert.Equal(free, IntersectionUtils.GetEmptyPoint([Car], Car, [taken, free]));
        // The first point is occupied and the second reserved, so the answer lies 3 above the
        // first, clear of a box 1.5 high.
        Assert.True(IntersectionUtils.TryGetEmptyPoint([Car], Car, [taken, free], out var above, reservedPoints: [free]));
        Assert.Equal(new Vector3(0, 3, 0), above.Position);
    }
}
