using System.Numerics;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.EmissionLight;
using Korvane.Game.Core.Vehicle.MovableLights;
using Quillon.Maths;
using Quillon.Rendering;

namespace Korvane.Scenarios.Driving;

public sealed class LampTests : IDisposable
{
    private const uint Walnut = 3, Paprika = 12;

    private readonly Yard _yard = new();
    private readonly Motorist _driver;

    public LampTests() => _driver = _yard.Invite(default);

    public void Dispose() => _yard.Dispose();

    [Fact]
    public void Pop_up_lamps_shine_from_when_they_are_up_until_they_are_down()
    {
        var car = _yard.LetDrive<Car>(_driver, _yard.Park(Paprika, new(3, 0.1f, 0)));
        var flap = car.Object.FindInChildren<MovableLight>()!;
        var beam = flap.Headlights[^1].Object.Get<Light>();
        (float Degrees, bool Shines) After(double seconds)
        {
            _yard.Run(seconds);
            return (MathF.Round(Rotations.Angle(flap.Transform.LocalRotation, Quaternion.Identity)), beam.Enabled);
        }

        _driver.Key("l");
        Assert.True(After(0.3) is ( > 0 and < 40, false));
        Assert.Equal((40, true), After(0.4));

        _driver.Key("l");
        Assert.True(After(0.3) is ( > 0 and < 40, true));
        Assert.Equal((0, false), After(0.4));
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 2)]
    public void The_lock_flashes_all_indicators_and_then_gives_them_back(bool isLocking, int flashes)
    {
        var parked = _yard.Park(Walnut, new(3, 0.1f, 0));
        parked.State.Server.IsLocked = !isLocking;
        var lamps = _yard.LetDrive<Car>(_driver, parked).EmissionLightController;
        _yard.Run(2.5);
        _driver.Key("z");
        _yard.RunUntil(() => lamps.IndicatorsState == EIndicatorsState.Left);
        var right = lamps.GetAllLights().First(lamp => lamp.IsLeftIndicator == false && lamp.Serves(ELightType.Indicator));

        parked.State.Server.IsLocked = isLocking;
        var seen = 0;
        for (var frame = 0; frame < 200; frame++)
        {
            var wasBright = right.Intensity > 2;
            _yard.Run(0.02);
            seen += !wasBright && right.Intensity > 2 ? 1 : 0;
        }

        Assert.Equal((flashes, EIndicatorsState.Left), (seen, lamps.IndicatorsState));
    }
}
