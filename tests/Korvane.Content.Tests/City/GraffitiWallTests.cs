/*
 * Counts the graffiti walls of each territory and measures, on the flat, that the place to stand
 * at each wall is less than 400 from the centre of its own territory.
 */
using System.Numerics;
using Korvane.Content.Map;
using Korvane.Content.Traffic;

namespace Korvane.Content.Tests.City;

public sealed class GraffitiWallTests
{
    [Fact]
    public async Task Each_territory_has_three_walls_that_people_can_reach()
    {
        var walls = await SharedCity.GetWallsAsync();
        Assert.All(Territories.All, territory => Assert.Equal(3, walls.Count(wall => wall.Territory == territory.Id)));
        Assert.All(walls, wall => Assert.True(Vector2.Distance(new(wall.Stand.X, wall.Stand.Z), Territories.All.First(territory => territory.Id == wall.Territory).Centre) < 400));
    }
}
