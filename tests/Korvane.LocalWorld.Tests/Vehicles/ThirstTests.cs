using System.Numerics;
using Korvane.Game.Core.Vehicle.Network.CarPhysics;
using Korvane.LocalWorld.Vehicles;

namespace Korvane.LocalWorld.Tests.Vehicles;

public sealed class ThirstTests
{
    private const uint Kettle = 1;

    /// <param name="least">Minutes that the 12 litres last with which a newcomer gets the car.</param>
    [Theory]
    [InlineData(0, 50, 90, Label = "practising to steer")]
    [InlineData(15, 12, 40, Label = "feeling one's way")]
    [InlineData(50, 5, 12, Label = "through the town")]
    public void The_first_tank_lasts_for_the_first_tasks(float kmh, float least, float most)
    {
        using var city = new TestCity();
        using var entered = city.World.Host.Enter();
        var car = city.Resolve<WorldVehicles>().Spawn(Kettle, default, Quaternion.Identity);
        car.Networked.Object.Get<CarInputSync>().Server.Velocity = new(0, 0, kmh / 3.6f);

        Assert.InRange(12 / car.BurntPerHour, least, most); // an hour of the city is a minute
    }
}
