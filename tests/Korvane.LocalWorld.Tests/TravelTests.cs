using Korvane.Content.City;
using Korvane.LocalWorld.Travel;

namespace Korvane.LocalWorld.Tests;

public sealed class TravelTests : IDisposable
{
    private readonly TestCity _city = new();

    public void Dispose() => _city.Dispose();

    [Theory]
    [InlineData(-2821, -1791, Label = "between the ferry and its quay")]
    [InlineData(-2600, -1830, Label = "off the quay")]
    public void Whoever_is_taken_out_of_the_sea_stands_a_step_behind_the_railing(float x, float z)
    {
        var street = _city.Resolve<Travels>().FindStreet(new(x, z));

        Assert.InRange(Waters.DistanceToSea(new(street.X, street.Z)), 1.2f, 12);
    }
}
