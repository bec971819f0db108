/*
 * Checks the geometry of shots through armoured boxes: whether a bullet gets through the shell,
 * how far it flies until it meets the engine, and where a ray meets a rotated box.
 */
using System.Numerics;
using Korvane.Game.Core.Weapon.System;
using Quillon.Maths;

namespace Korvane.Game.Tests.Weapons;

public sealed class PenetrationTests
{
    private static readonly PenetrableBoxData Shell = new(Vector3.Zero, new Vector3(2, 2, 4));

    /// <summary>
    /// The shell reaches from -2 to 2 along z and the engine from 0.5 to 1.5, so a shot from z = -2
    /// flies 2.5. A null distance means that the engine isn't met and the distance stays unchanged
    /// at 0. In the last row the start lies 0.1 above the roof, outside the shell, and nothing is
    /// passed.
    /// </summary>
    [Theory]
    [InlineData(0, 0, -2, 0, 0, 1, true, 2.5f, Label = "through the boot as far as the engine")]
    [InlineData(0.9f, 0, -2, 0, 0, 1, true, null, Label = "past the engine")]
    [InlineData(0, 0, 0.7f, 0, 0, 1, true, 0f, Label = "inside the engine already")]
    [InlineData(-1, 0, 1, 1, 0, 0, true, 0.5f, Label = "level through a door, along two faces")]
    [InlineData(0, 0, 1.6f, 0, 0, 1, true, null, Label = "away from the engine")]
    [InlineData(0, 1.1f, 0, 0, -1, 0, false, null, Label = "on something that stands on the roof")]
    public void A_bullet_flies_on_as_far_as_the_armour_lets_it(
        float x, float y, float z, float wayX, float wayY, float wayZ, bool passes, float? distance)
    {
        var engine = new PenetrableBoxData(new(0, 0, 1), new Vector3(1, 1, 1));
        var result = PenetrableUtils.CalculatePenetration(new(x, y, z), new(wayX, wayY, wayZ), [Shell], [engine]);

        Assert.Equal((passes, distance is not null), (result.CanPenetrate, result.DistanceChanged));
        Assert.Equal(distance ?? 0, result.Distance, 0.001f);
    }

    [Fact]
    public void A_turned_box_is_met_where_it_stands()
    {
        // With a rotation the constructor takes half sizes, unlike the one above, which takes full
        // ones. Turned by 90 degrees, the box reaches 2 along z and 0.5 along x: it is met at 5 -
        // 2 = 3, and a ray at x = 0.6 passes it.
        var turned = new PenetrableBoxData(new(0, 0, 5), Quaternion.Conjugate(Rotations.FromEuler(0, 90, 0)), new(2, 1, 0.5f));

        Assert.True(PenetrableUtils.RayIntersectsBox(Vector3.Zero, Vector3.UnitZ, turned, out var distance));
        Assert.Equal(3, distance, 0.001f);
        Assert.False(PenetrableUtils.RayIntersectsBox(new(0.6f, 0, 0), Vector3.UnitZ, turned, out _));
    }
}
