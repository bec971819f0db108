/*
 * Solves a square grid, stored row by row, by recursion: a grid of half the size gives the unknown
 * heights a first guess, then repeated averaging smooths them in place while known heights stay as
 * they are.
 */
namespace Korvane.Plan;

/// <summary>Fills the gaps between known heights as a stretched cloth would.</summary>
internal static class Cloth
{
    /// <param name="weights">Above 0 where the height is known.</param>
    public static void Relax(float[] heights, float[] weights, int size)
    {
        // A coarser cloth first: it carries heights across wide gaps in few steps.
        var half = (size + 1) / 2;
        // Ends the recursion: a size of 17 goes on to 9 and 5, and no further.
        if (half > 4)
        {
            var (coarse, known) = (new float[half * half], new float[half * half]);
            for (var i = 0; i < heights.Length; i++)
            {
                if (weights[i] <= 0)
                    continue;

                // Up to four points share a coarse one: with size 9, column 4 and row 4 go to 2 +
                // 2 * 5 = 12.
                var at = i % size / 2 + i / size / 2 * half;
                coarse[at] += heights[i];
                known[at]++;
            }

            for (var i = 0; i < coarse.Length; i++)
                coarse[i] /= Math.Max(known[i], 1);
            // The counts serve as weights there, since only being above 0 matters.
            Relax(coarse, known, half);
            for (var i = 0; i < heights.Length; i++)
            {
                if (weights[i] <= 0)
                    heights[i] = coarse[i % size / 2 + i / size / 2 * half];
            }
        }

        for (var round = 0; round < 60; round++)
        {
            for (var row = 0; row < size; row++)
            {
                for (var column = 0; column < size; column++)
                {
                    var at = column + row * size;
                    if (weights[at] > 0)
                        continue;

                    // At an edge the inner neighbour counts twice in place of the missing one.
                    // Values already renewed in this round are used at once.
                    heights[at] = (heights[column > 0 ? at - 1 : at + 1] + heights[column < size - 1 ? at + 1 : at - 1]
                        + heights[row > 0 ? at - size : at + size] + heights[row < size - 1 ? at + size : at - size]) / 4;
                }
            }
        }
    }
}
