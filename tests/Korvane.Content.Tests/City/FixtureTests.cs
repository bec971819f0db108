using System.Numerics;
using Korvane.Content.City;

namespace Korvane.Content.Tests.City;

public sealed class FixtureTests(BuiltCity city) : IClassFixture<BuiltCity>
{
    private const float Neighbourhood = 150; // metres across

    [Theory]
    [InlineData("Old Quay")]
    [InlineData("Saltgate")]
    [InlineData("Patchwork")]
    [InlineData("Linden Bank")]
    [InlineData("Exchange")]
    [InlineData("Assembly")]
    [InlineData("Lyceum")]
    [InlineData("Eastgate")]
    [InlineData("Brickworks")]
    public void Many_kinds_of_things_move_around_any_house_and_share_their_meshes(string district)
    {
        var houses = HousesOf(district);
        for (var i = 0; i < 8; i++)
        {
            var movers = CityFixtures.Draw(city.Plan, houses[houses.Count * i / 8].Centre - new Vector2(Neighbourhood / 2), Neighbourhood).Shapes.Movers;
            Assert.InRange(movers.DistinctBy(mover => mover.Mesh.Name).Count(), 5, 30);
            Assert.All(movers.Where(mover => mover.Mesh.Name is "fan" or "pinwheel").GroupBy(mover => mover.Mesh.Name), kind => Assert.Single(kind.DistinctBy(mover => mover.Mesh)));
        }
    }

    [Fact]
    public void Inhabitants_know_the_wares_and_steps_that_stop_a_player()
    {
        var house = HousesOf("Saltgate").First(house => house.Look.HasShops);
        var solids = CityFixtures.Draw(city.Plan, house.Centre - new Vector2(25), 50).Solids;

        Assert.NotEmpty(solids);
        Assert.All(solids.Select(solid => new Vector2(solid.Foot.X, solid.Foot.Z)), place =>
            Assert.False(new Furnishing(city.Plan, city.Plan.BlockAt(place)!).IsFree(place, 0.05f)));
    }

    private List<Building> HousesOf(string district) =>
        [.. city.Plan.Streets.Blocks.Where(block => block.District.Name == district).SelectMany(block => city.Plan.Houses[block.Number])];
}
