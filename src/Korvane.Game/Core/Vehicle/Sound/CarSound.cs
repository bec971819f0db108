/*
 * Adds to the common vehicle sounds those of a car: reversing, the emergency signal, wheels,
 * exhaust and doors. The constructor makes the loops through the base class, whose own constructor
 * has by then set what CreateLoop needs. Each BatchedUpdate runs the base first, then reads the
 * controller, wheels, pipes and doors and sets volumes or plays single sounds. Wheels and doors
 * remember their last state, so that a change is heard once.
 */
using Korvane.Game.Core.Vehicle.Door;
using Korvane.Game.Infrastructure.Audio;
using Quillon.Physics.Vehicles;

namespace Korvane.Game.Core.Vehicle.Sound;

public sealed class CarSound : VehicleSound
{
    private readonly CarController _controller;
    private readonly SoundLoop _reverse, _emergency;
    private readonly CarWheelSound[] _wheels;
    private readonly CarExhaustSound _exhaust;
    private readonly (IVehicleDoor Door, bool IsHeardOpen)[] _doors;

    public CarSound(IAudioService audio, Car car, CarSoundConfig config) : base(audio, car, config)
    {
        _controller = car.Controller;
        _reverse = CreateLoop(Shared.ReverseEvent);
        _emergency = CreateLoop(config.Emergency);
        _wheels = [.. _controller.Wheels.Select(wheel => new CarWheelSound(wheel, this))];
        _exhaust = new(car.Object.FindAllInChildren<CarExhaust>(), this);
        // Starts from the door's present state, so that one already open when the car appears
        // doesn't sound its latch.
        _doors = [.. car.Object.FindAllInChildren<IVehicleDoor>().Select(static door => (door, door.IsOpened))];
    }

    protected override float Rpm => _controller.NormalizedRpm;
    protected override float Throttle => _controller.Throttle;
    protected override float BrakeVolume => _controller.BrakeVolume;
    protected override float WindVolume => _controller.WindVolume;

    public override void BatchedUpdate()
    {
        base.BatchedUpdate();
        // Pitch rises with volume: with the default range, a volume of 0.5 gives a pitch of 1.
        _reverse.Set(_controller.ReverseVolume, Between(Shared.ReversePitch, _controller.ReverseVolume));
        _emergency.Set(Vehicle.NetworkVehicle.IsEmergencyLightsActive ? 1 : 0);
        foreach (var wheel in _wheels)
            wheel.BatchedUpdate();
        _exhaust.BatchedUpdate();
        UpdateDoors();
    }

    /// <summary>
    /// The exhaust and the doors own no loops, only single sounds that are released as soon as they
    /// start, so they need no disposal.
    /// </summary>
    public override void Dispose()
    {
        base.Dispose();
        _reverse.Dispose();
        _emergency.Dispose();
        foreach (var wheel in _wheels)
            wheel.Dispose();
    }

    /// <summary>The latch is heard when a door leaves its frame, the slam when it is back.</summary>
    private void UpdateDoors()
    {
        // A reference into the array, so that the flag written below is kept. Written to a copy,
        // it would be lost and the door would sound at each update.
        foreach (ref var known in _doors.AsSpan())
        {
            // Whatever isn't Closed counts as open, so a closing door slams only once it is shut.
            var isOpen = known.Door.State != EVehicleDoorState.Closed;
            if (isOpen != known.IsHeardOpen && !known.Door.IsBroken)
                PlayOnce(isOpen ? Shared.DoorOpenEvent : Shared.DoorCloseEvent, known.Door.Transform);

            // Also kept for broken doors, which are silent, so that a change missed meanwhile
            // isn't played after a repair.
            known.IsHeardOpen = isOpen;
        }
    }

    /// <summary>A flame cracks at every pipe, and not again at once.</summary>
    private sealed class CarExhaustSound(IReadOnlyList<CarExhaust> exhausts, CarSound car)
    {
        private float _cooldown;

        public void BatchedUpdate()
        {
            _cooldown -= car.Vehicle.Host.Time.Delta;
            // The first pipe speaks for them all. The count is checked before it is read, as a car
            // may have no pipes.
            if (_cooldown <= 0 && exhausts.Count > 0 && exhausts[0].HasFlame)
                PlayFlame();
        }

        private void PlayFlame()
        {
            _cooldown = car.Shared.ExhaustFlameSoundCooldown;
            foreach (var exhaust in exhausts)
                car.PlayOnce(car.Shared.ExhaustFlameEvent, exhaust.Transform);
        }
    }

    /// <summary>Skids, bumps and flat tyres come from the wheel itself.</summary>
    private sealed class CarWheelSound(CarWheel wheel, CarSound car) : IDisposable
    {
        private readonly SoundLoop _skid = car.CreateLoop(car.Shared.WheelSkidEvent, wheel.Transform);
        private readonly SoundLoop _flat = car.CreateLoop(car.Shared.WheelFlatEvent, wheel.Transform);
        private bool _isDeflated;
        private float _flatIn;

        public void BatchedUpdate()
        {
            // A sleeping body silences the skid, whatever the wheel reports.
            var isSkidding = wheel.IsSkidding(out var volume, out var ground) && !car.Vehicle.Rigidbody.IsAsleep;
            // The default range falls, so a harder skid sounds deeper: volume 0.5 gives pitch 0.9.
            _skid.Set(isSkidding ? volume : 0, Between(car.Shared.SkidPitch, volume));
            _skid.SetParameter("SurfaceType", ground);
            if (wheel.TakeBump())
                car.PlayOnce(car.Shared.WheelBumpEvent, wheel.Transform);

            if (_isDeflated != wheel.IsDeflated)
            {
                _isDeflated = wheel.IsDeflated;
                // The burst is heard at once, the flapping only after this delay. An inflated tyre
                // falls silent without waiting, as the flag is checked too.
                _flatIn = car.Shared.FlatDelay;
                car.PlayOnce(_isDeflated ? car.Shared.WheelDeflateEvent : car.Shared.WheelInflateEvent, wheel.Transform);
            }

            _flatIn -= car.Vehicle.Host.Time.Delta;
            _flat.Set(_isDeflated && _flatIn <= 0 ? wheel.FlatVolume : 0);
        }

        public void Dispose()
        {
            _skid.Dispose();
            _flat.Dispose();
        }
    }
}
