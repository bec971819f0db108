/*
 * Checks the arithmetic that divides the world into square cells, and the outlines of districts
 * and locations that lie on top of it. Cells are numbered row by row from the corner of the world,
 * and -1 stands for no cell, district or location. The grid tests use small layouts that can be
 * worked out by hand; the outline tests build their own polygons.
 */
using System.Numerics;
using Korvane.Game.Infrastructure.WorldDistricts;
using Korvane.Game.Infrastructure.WorldGrid;
using Quillon.Interface;

namespace Korvane.Game.Tests.World;

public sealed class WorldGridTests
{
    /// <summary>
    /// Cells are 200 wide, 50 to a row. From the corner at (-7700, -4150), the place (-7500, -3950)
    /// is one column and one row on: 1 + 50 = 51. The row ends at -7700 + 50 * 200 = 2300, which is
    /// already outside.
    /// </summary>
    [Theory]
    [InlineData(-7700, -4150, 0)]
    [InlineData(-7500, -3950, 51, Label = "a border belongs to the cell that begins there")]
    [InlineData(2300, 0, -1)]
    [InlineData(float.PositiveInfinity, 0, -1)]
    public void The_cell_of_a_place(float x, float z, int cell)
    {
        var place = new Vector3(x, 0, z);

        Assert.Equal(cell, WorldGridUtils.GetCellIndexByInversedCellSize(1 / 200f, 50, Constants.GameWorld.WorldOrigin, place));
        // The second helper takes the cell size itself instead of its inverse, and is compared for
        // places inside the grid alone.
        if (cell >= 0)
            Assert.Equal(cell, WorldGridUtils.TestGetCellIndex(200, place));
    }

    /// <summary>
    /// Distance runs between middles. Around cell 12 the four neighbours lie at exactly 100 and
    /// count, the corners at about 141 don't. At 150 cell 4 also reaches corner 8, but not 5, which
    /// follows it in number yet lies at the other end of the next row.
    /// </summary>
    [Theory]
    [InlineData(12, 0, "12")]
    [InlineData(12, 100, "7 11 12 13 17", Label = "the rim counts, corners don't")]
    [InlineData(4, 150, "3 4 8 9", Label = "nothing wraps round the edge")]
    public void Cells_in_a_radius(int centre, float radius, string expected)
    {
        // Starts with a leftover that must be gone from the result: the method clears the set it
        // is given.
        SortedSet<int> cells = [99];

        WorldGridUtils.GetCellsInRadius(centre, cellsPerRow: 5, chunkSize: 100, radius, cells);

        Assert.Equal(expected, string.Join(' ', cells));
    }

    /// <summary>
    /// Nine cells need two bytes. The first column has its middles at x = -7650, so cells 0, 3 and
    /// 6 are chosen, which are the bits 1, 8 and 64.
    /// </summary>
    [Fact]
    public void A_mask_begins_with_the_lowest_bit() => Assert.Equal([0b0100_1001, 0],
        new WorldGridMaskLayout(CellSize: 100, CellsPerRow: 3).Serialize(middle => middle.X < -7600));

    /// <summary>
    /// NaN becomes 0, while the other two are held at the nearest limit.
    /// </summary>
    [Fact]
    public void Nothing_leaves_the_world() =>
        Assert.Equal(new Vector3(0, 3000, -5150), WorldGridUtils.ClampToWorld(new(float.NaN, 5000, -9000)));

    [Theory]
    [InlineData(10, 0, 0, Label = "a location in its own district")]
    [InlineData(70, 1, -1, Label = "where it reaches into the neighbour, it doesn't count")]
    [InlineData(50, 1, -1, Label = "the line belongs to the one on its right")]
    [InlineData(150, 1, -1, Label = "a cell that one district fills")]
    [InlineData(-5, -1, -1)]
    public void Districts_and_locations(float east, int district, int location)
    {
        var corner = Constants.GameWorld.WorldOrigin;
        Vector2[] Strip(float width) => [corner, corner + new Vector2(0, 100), corner + new Vector2(width, 100), corner + new Vector2(width, 0)];
        // Cells name their first entry and how many follow; entries name an area, its first point
        // and its number of points. The first cell holds district 0 with an outline 50 wide and
        // district 1 without one, which takes the rest. The location is 80 wide but belongs to
        // district 0, so at 70 it is dropped.
        var config = new WorldDistrictsConfig
        {
            Districts = new() { Cells = [new(0, 2), new(1, 1)], Entries = [new(0, 0, 4), new(1, 0, 0)], Points = Strip(50) },
            Locations = new() { Cells = [new(0, 1)], Entries = [new(0, 0, 4)], Points = Strip(80) },
            LocationParents = [0],
        };
        var place = new Vector3(corner.X + east, 0, corner.Y + 50);
        var cell = config.GetCellIndex(place);

        Assert.Equal((district, location), (config.GetDistrictIndex(cell, place), config.GetLocationIndex(cell, place, district)));
    }

    [Fact]
    public void An_outline_has_an_area_a_middle_and_a_nearest_point()
    {
        Vector2[] square = [new(0, 0), new(0, 4), new(4, 4), new(4, 0)];

        Assert.Equal(16, WorldDistrictsUtils.GetSignedArea(square));
        // Turning the order of the points round would flip the sign, so this shows that GetArea
        // drops it.
        Assert.Equal(16, WorldDistrictsUtils.GetArea([.. Enumerable.Reverse(square)]));
        Assert.Equal(new Vector2(2, 2), WorldDistrictsUtils.GetCenter(square));
        // The point lies beyond the end of the segment, so the result is held at the end and
        // doesn't run on along the line.
        Assert.Equal(square[1], WorldDistrictsUtils.ProjectOnSegment(new(3, 9), square[0], square[1]));
    }
}
