/*
 * Looks for trim and fixtures that hang in front of the names of shops. For a sample of houses it
 * draws what is fixed to the walls, spreads points over every triangle of that mesh, and asks of
 * each point whether it lies in the space before a name. The space is measured from the wall of
 * the front: along it, up from the ground of the house, and outwards.
 */
using System.Numerics;
using Korvane.Content.City;
using Korvane.Plan;
using Quillon.Rendering;

namespace Korvane.Content.Tests.City;

public sealed class SignTests(BuiltCity city) : IClassFixture<BuiltCity>
{
    private const float Letters = 0.24f, Pavement = 1.6f; // metres from the wall

    [Fact]
    public void Nothing_on_a_wall_hides_the_name_of_a_shop()
    {
        var houses = city.Plan.Houses.SelectMany(static block => block).Where(static house => house.Place is null && house.Look.HasShops);

        // Every fortieth house is enough of a sample, as the cloud of points is costly.
        foreach (var house in houses.Where(static (_, i) => i % 40 == 0))
        {
            // Kept as a list, so the house is drawn once and not again for each shop front.
            var points = PointsOf(house).ToList();
            foreach (var side in Frontage.OnStreets(house))
            {
                foreach (var front in side.Fronts.Where(static front => front.Shop is not null))
                    Assert.DoesNotContain(points, point => Hides(point, house, side, front));
            }
        }
    }

    private static bool Hides(Vector3 point, Building house, Frontage side, in Front front)
    {
        var (low, high, half) = ShopFronts.NameOf(front, front.Bays * side.BayWidth, house.Look.GroundFloorHeight);
        var (along, way) = (Vector2.Normalize(side.To - side.From), new Vector2(point.X, point.Z) - side.At(front.First + front.Bays / 2f));
        // The second number is the height of the name and not its upper edge, hence low + high.
        // The margins of a tenth at the sides and 5 cm above and below let things touch the rim.
        // Points nearer to the wall than the letters are behind them and hide nothing.
        return MathF.Abs(Vector2.Dot(way, along)) < half * 0.9f && point.Y - house.Ground > low + 0.05f && point.Y - house.Ground < low + high - 0.05f
            && -Vector2.Dot(way, Polygon.LeftOf(along)) is > Letters and < Pavement;
    }

    /// <summary>A dense cloud of them on all that is fixed to its walls.</summary>
    private IEnumerable<Vector3> PointsOf(Building house)
    {
        const int Steps = 8;
        var pen = new Pen();
        var sketch = new Sketch(pen, pen) { Land = city.Plan.Terrain };
        for (var wall = 0; wall < house.FrontCount - 1; wall++)
            new HouseTrim(sketch, sketch).Draw(house, wall, 1);
        Fixtures.Draw(sketch, house);
        var mesh = pen.ToMesh("Walls")!;
        foreach (var corners in mesh.Indices.Select(index => mesh.Vertices[(int)index].Position).Chunk(3))
        {
            // One counter holds two, each from 0 to 8: 20 stands for 2 and 2, a quarter of the way
            // along both edges. Pairs that add up to more than 8 lie beyond the third edge and are
            // dropped, which leaves 45 points for a triangle.
            for (var i = 0; i < (Steps + 1) * (Steps + 1); i++)
            {
                if (i / (Steps + 1) + i % (Steps + 1) <= Steps)
                    yield return corners[0] + (corners[1] - corners[0]) * (i / (Steps + 1)) / Steps + (corners[2] - corners[0]) * (i % (Steps + 1)) / Steps;
            }
        }
    }
}
