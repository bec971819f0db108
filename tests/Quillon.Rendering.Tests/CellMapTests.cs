/*
 * Checks that CellMap turns marked rectangles into areas that cover the touched cells exactly
 * once, and that taking the areas forgets the marks. Coordinates run from 0 to 1 across the
 * picture, and an area holds its least corner in X and Y and its greatest in Z and W.
 */
using System.Numerics;
using Quillon.Rendering.World;

namespace Quillon.Rendering.Tests;

public class CellMapTests
{
    private readonly CellMap _cells = new();
    private readonly List<Vector4> _areas = [];

    [Fact]
    public void Areas_cover_each_touched_cell_once_and_no_other()
    {
        (Vector2 Min, Vector2 Max)[] marks =
        [
            (new(0.1f, 0.1f), new(0.3f, 0.42f)), (new(0.25f, 0.2f), new(0.5f, 0.21f)), // crossing
            (new(0.9f, -0.2f), new(1.4f, 0.05f)), (new(-1, 0.9f), new(2, 3)), // across the edge
            (new(-0.5f, 0.5f), new(-0.1f, 0.6f)), (new(0.5f, 1.2f), new(0.6f, 1.3f)), // beside the picture
        ];
        foreach (var (min, max) in marks)
            _cells.Mark(min, max);

        _cells.TakeAreas(_areas);

        for (var y = 0; y < CellMap.Side; y++)
        {
            for (var x = 0; x < CellMap.Side; x++)
            {
                var (min, max) = (new Vector2(x, y) / CellMap.Side, new Vector2(x + 1, y + 1) / CellMap.Side);
                // Worked out from the marks alone, without CellMap. The comparisons are strict, so
                // a mark that merely ends on a cell's edge doesn't touch it.
                var isTouched = marks.Any(mark => mark.Min.X < max.X && mark.Max.X > min.X && mark.Min.Y < max.Y && mark.Max.Y > min.Y);
                // Counts the areas that hold the whole cell; two would mean that areas overlap.
                Assert.Equal(isTouched ? 1 : 0, _areas.Count(area => area.X <= min.X && area.Y <= min.Y && area.Z >= max.X && area.W >= max.Y));
            }
        }
    }

    [Fact]
    public void A_whole_picture_is_one_area_and_then_forgotten()
    {
        _cells.MarkAll();
        _cells.TakeAreas(_areas);
        Assert.Equal([new Vector4(0, 0, 1, 1)], _areas);

        // The list still holds the area from before, so this call has to empty it as well as find
        // no marks.
        _cells.TakeAreas(_areas);
        Assert.Empty(_areas);
    }
}
