/*
 * Checks lamps as they are seen: flaps that rise, indicators on each level of detail, and the
 * flashing by the lock. The driver joins in the constructor and works the lamps by key; the tests
 * then read light components, material glow or the intensity of lamps after the yard has run on.
 * Since lamps blink, the tests wait for a bright moment or count changes from dark to bright.
 */
using System.Numerics;
using Korvane.Content.Vehicles;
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

    /// <summary>
    /// Leaves out cars with a livery and those on joints.
    /// </summary>
    public static TheoryData<uint> Models => [.. Fleet.All.Where(static car => car is { Livery: null, IsOnJoints: false }).Select(static car => car.Id)];

    public LampTests() => _driver = _yard.Invite(default);

    public void Dispose() => _yard.Dispose();

    [Fact]
    public void Pop_up_lamps_shine_from_when_they_are_up_until_they_are_down()
    {
        var car = _yard.LetDrive<Car>(_driver, _yard.Park(Paprika, new(3, 0.1f, 0)));
        var flap = car.Object.FindInChildren<MovableLight>()!;
        // Runs on from where the last call stopped: 0.3 s and then 0.4 s make 0.7 s since the key.
        // The lamp must be dark while the flap rises, and stay lit while it sinks.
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
    [MemberData(nameof(Models))]
    public void Others_see_on_which_side_somebody_turns_however_far_they_are(uint model)
    {
        var parked = _yard.Park(model, new(3, 0.1f, 0));
        _yard.LetDrive<BaseVehicle>(_driver, parked);
        _driver.Key("z");
        _yard.Run(1);
        // The viewer joins a second after the key was pressed, so the indicator must reach it with
        // the vehicle's state.
        var seen = _yard.Find<BaseVehicle>(_yard.Invite(new(-8, 0, 5)), parked); // by somebody who comes later
        var versions = seen.Object.FindInChildren<LodGroup>()!.Levels;

        // Waits for a bright moment on the first level and then compares all levels without
        // running another frame, so the blinking can't come between them.
        _yard.RunUntil(() => GlowOf(versions[0], VehicleSlot.LeftIndicator).Max() > 2);
        foreach (var version in versions)
        {
            Assert.All(GlowOf(version, VehicleSlot.LeftIndicator), static glow => Assert.True(glow > 2));
            Assert.All(GlowOf(version, VehicleSlot.RightIndicator), static glow => Assert.Equal(0, glow));
        }
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 2)]
    public void The_lock_flashes_all_indicators_and_then_gives_them_back(bool isLocking, int flashes)
    {
        var parked = _yard.Park(Walnut, new(3, 0.1f, 0));
        // Starts from the opposite state, so that the later assignment is a change. What this one
        // may set off has 2.5 s to pass before the counting.
        parked.State.Server.IsLocked = !isLocking;
        var lamps = _yard.LetDrive<Car>(_driver, parked).EmissionLightController;
        _yard.Run(2.5);
        _driver.Key("z");
        _yard.RunUntil(() => lamps.IndicatorsState == EIndicatorsState.Left);
        // The left indicator is already blinking, so only a lamp on the right shows the flashes of
        // the lock alone.
        var right = lamps.GetAllLights().First(lamp => lamp.IsLeftIndicator == false && lamp.Serves(ELightType.Indicator));

        parked.State.Server.IsLocked = isLocking;
        var seen = 0;
        // Counts changes from dark to bright over 200 steps of 0.02 s, four seconds in all; a lamp
        // that stays bright counts once.
        for (var frame = 0; frame < 200; frame++)
        {
            var wasBright = right.Intensity > 2;
            _yard.Run(0.02);
            seen += !wasBright && right.Intensity > 2 ? 1 : 0;
        }

        Assert.Equal((flashes, EIndicatorsState.Left), (seen, lamps.IndicatorsState));
    }

    /// <summary>Of each part that has such a lamp.</summary>
    private static float[] GlowOf(LodLevel version, VehicleSlot lamp)
    {
        // The slot number is also the index into the renderer's materials. Renderers without a
        // mesh or without such a part are passed over, and the check below keeps an empty result
        // from satisfying Assert.All.
        float[] glow = [.. version.Renderers.Where(renderer => renderer.Mesh?.Parts.Any(part => part.Slot == (int)lamp) == true)
            .Select(renderer => renderer.Materials[(int)lamp].Emission.R)];
        Assert.NotEmpty(glow);
        return glow;
    }
}
