using Korvane.Plan;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>A cross of invisible walls inside of each house, which tells the renderer what it need not draw.</summary>
internal static class HouseOccluders
{
    public static OccluderWall[] Of(CityPlan plan, int cell)
    {
        var walls = new List<OccluderWall>();
        foreach (var house in plan.BlocksIn(cell).SelectMany(block => plan.Houses[block]))
        {
            foreach (var corners in house.Parts())
            {
                for (var side = 0; side < 2; side++)
                {
                    var (from, to) = ((corners[side] + corners[side + 1]) / 2, (corners[side + 2] + corners[(side + 3) % 4]) / 2);
                    walls.Add(new(Pen.At(from, house.Ground), Pen.At(to, house.Ground), house.Height));
                }
            }
        }

        return [.. walls];
    }
}
