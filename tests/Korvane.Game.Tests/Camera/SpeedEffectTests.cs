/*
 * Checks how VehicleSpeedCameraEffect changes the field of view, distance and shoulder height of a
 * FollowCamera. A test sets the speeds of Car or raises its events, Tick then advances the effect
 * frame by frame, and Look is compared with the resting values 60, 5 and 1.
 */
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.StateListener;
using Korvane.Game.Infrastructure.Camera;
using Quillon.Rendering;

namespace Korvane.Game.Tests.Camera;

public class SpeedEffectTests
{
    /// <summary>
    /// These are the values that Reset has to bring back.
    /// </summary>
    private readonly FollowCamera _camera = new() { FieldOfView = 60, Distance = 5, ShoulderHeight = 1 };
    private readonly Car _car = new();
    private readonly VehicleSpeedCameraEffect _effect;

    public SpeedEffectTests()
    {
        _effect = new VehicleSpeedCameraEffect(new VehicleSpeedFeelSettings(), _camera);
        // The car has to be known before a test raises its events, or the effect would miss them.
        _effect.SetStateListener(_car);
    }

    [Fact]
    public void Speed_widens_the_view_and_another_camera_finds_it_as_it_was()
    {
        (_car.NormalizedSpeed, _car.Speed) = (1, 200);
        // Two seconds are enough to settle at full speed: 14 degrees wider, 1.2 further away and
        // 0.3 lower.
        Tick(2);
        Assert.Equal((74, 6.2, 0.7), Look);

        // Reset works at once: no frame passes before the next check.
        _effect.Reset();
        Assert.Equal((60, 5, 1), Look);
    }

    [Fact]
    public void In_reverse_nothing_changes()
    {
        // The effect can learn of reversing only from this event, since DirectionReversed stays
        // false on Car.
        _car.Reverse(true);
        (_car.NormalizedSpeed, _car.Speed) = (0.3f, 40);
        Tick(1);

        Assert.Equal((60, 5, 1), Look);
    }

    [Fact]
    public void A_burst_of_speed_is_felt_but_not_a_change_of_gear()
    {
        // NormalizedSpeed stays 0 here, so the wider view comes from the gain in speed alone.
        Accelerate();
        Assert.True(_camera.FieldOfView > 61);

        // The first burst has to fade at a steady speed, or what is left of it would spoil the
        // check after the change of gear.
        Tick(2);
        _car.ChangeGear(true);
        Accelerate();
        Assert.Equal((60, 5, 1), Look);
    }

    /// <summary>
    /// Rounding to one decimal lets values that only approach their goal compare as equal: 60.04
    /// counts as 60.
    /// </summary>
    private (double, double, double) Look =>
        (Math.Round(_camera.FieldOfView, 1), Math.Round(_camera.Distance, 1), Math.Round(_camera.ShoulderHeight, 1));

    private void Accelerate()
    {
        for (var i = 0; i < 30; i++)
        {
            // Speed has to rise before each tick, so that every frame sees a difference from the
            // last one.
            _car.Speed += 0.5f; // 30 km/h in a second
            Tick(1 / 60f);
        }
    }

    /// <summary>
    /// Always steps by whole frames of 1/60 second. The small margin stops a rounding remainder
    /// from adding one more frame, so Tick(1 / 60f) is a single step.
    /// </summary>
    private void Tick(float seconds)
    {
        for (var left = seconds; left > 1e-4f; left -= 1 / 60f)
            _effect.Tick(1 / 60f);
    }

    /// <summary>
    /// Only the two speeds and the events for reversing and gears can be driven from a test;
    /// everything else is fixed.
    /// </summary>
    private sealed class Car : IVehicleStateListener
    {
        public float NormalizedSpeed { get; set; }
        public float Speed { get; set; }
        public float MaxSpeed => 200;
        public int Fuel => 0;
        public EVehicleFuelType FuelType => default;
        public bool IsLocked => false;
        public bool IsInventoryLocked => false;
        public bool IsHoodLocked => false;
        public bool IsEngineRunning => true;
        public bool BrakePressed => false;
        public bool DirectionReversed => false;
        public event Action<bool>? DirectionReversedChanged;
        public event Action<bool>? ChangingGearChanged;
        /// <summary>
        /// Empty accessors satisfy the interface without keeping handlers, as this event and those
        /// like it below are never raised.
        /// </summary>
        public event Action<float>? SpeedChanged { add { } remove { } }
        public event Action<int>? FuelChanged { add { } remove { } }
        public event Action<bool>? EngineStateChanged { add { } remove { } }
        public event Action<bool>? LockStateChanged { add { } remove { } }
        public event Action<bool>? InventoryLockStateChanged { add { } remove { } }
        public event Action<bool>? HoodLockStateChanged { add { } remove { } }
        public event Action<bool>? BrakePressedChanged { add { } remove { } }
        public void Initialize() { }
        public void Reverse(bool isReversed) => DirectionReversedChanged?.Invoke(isReversed);
        public void ChangeGear(bool isChanging) => ChangingGearChanged?.Invoke(isChanging);
    }
}
