/*
 * Turns the state of a vehicle into sound in two ways. Lasting sounds are loops whose volume
 * BatchedUpdate sets anew each time from the listener, the network vehicle and the abstract values
 * of the subclass. Short ones are played from the events of the listener and the rigid body, to
 * which the constructor subscribes and from which Dispose unsubscribes. The two meet at the
 * engine: its start event plays the starter and sets a delay that BatchedUpdate counts down before
 * the loop is heard.
 */
using Korvane.Game.Core.Vehicle.StateListener;
using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.Infrastructure.Update;
using Quillon.Audio;
using Quillon.Maths;
using Quillon.Physics;

namespace Korvane.Game.Core.Vehicle.Sound;

/// <summary>What cars and motorcycles have in common: engine, wind, brakes, gears, locks, blows and the indicator's tick.</summary>
public abstract class VehicleSound : IUpdatable, IInteriorSoundSource, IDisposable
{
    private const double SecondsToSettle = 1;

    private readonly IAudioService _audio;
    private readonly IVehicleStateListener _listener;
    private readonly SoundLoop _engine, _brake, _wind, _indicator, _horn;
    /// <summary>
    /// Real time before which contacts make no sound, one second after creation.
    /// </summary>
    private readonly double _hearsFrom;
    private float _startsIn;
    private float _windPitch, _windPitchTarget, _windPitchTimer;
    /// <summary>
    /// The indicator state at the last update; Off also while the listener is outside.
    /// </summary>
    private EIndicatorsState _ticking;
    private bool _isInside;

    protected VehicleSound(IAudioService audio, BaseVehicle vehicle, CarSoundConfig config)
    {
        (_audio, Vehicle, Config, _listener) = (audio, vehicle, config, vehicle.StateListener);
        // Must be set before the first CreateLoop, which hands it on. It reads the velocity when
        // asked, not now.
        Velocity = () => vehicle.Rigidbody.Velocity;
        _hearsFrom = vehicle.Host.Time.RealTime + SecondsToSettle;
        _engine = CreateLoop(config.Engine);
        _brake = CreateLoop(Shared.BrakeEvent);
        _wind = CreateLoop(Shared.WindEvent);
        _indicator = CreateLoop(Shared.IndicatorEvent);
        _horn = CreateLoop(config.Horn);
        // Starts in the middle, 0.95 by default. The timer starts at zero, so the first update
        // already picks a target.
        _windPitch = _windPitchTarget = (Shared.WindPitch.Min + Shared.WindPitch.Max) / 2;
        _listener.EngineStateChanged += OnEngineStateChanged;
        _listener.LockStateChanged += OnLockStateChanged;
        _listener.ChangingGearChanged += OnChangingGearChanged;
        vehicle.Rigidbody.ContactStarted += OnContact;
    }

    protected BaseVehicle Vehicle { get; }
    protected CarSoundConfig Config { get; }
    protected VehicleSharedSoundsConfig Shared => Config.SharedSounds;
    protected Func<Vector3> Velocity { get; }

    /// <summary>0 to 1, like those below.</summary>
    protected abstract float Rpm { get; }

    protected abstract float Throttle { get; }
    protected abstract float BrakeVolume { get; }
    protected abstract float WindVolume { get; }

    public void EnableInteriorSounds() => _isInside = true;
    public void DisableInteriorSounds() => _isInside = false;

    public virtual void BatchedUpdate()
    {
        var delta = Vehicle.Host.Time.Delta;
        // Runs on below zero, which does no harm. An engine already running at creation has no
        // delay, so it is heard from the first update without a starter.
        _startsIn -= delta;
        // With the defaults, 0.5 inside and 0.5 * 0.6 = 0.3 outside.
        var volume = Config.EngineVolume * (_isInside ? 1 : Shared.OthersVolume);
        _engine.Set(_listener.IsEngineRunning && _startsIn <= 0 ? volume : 0, Config.EnginePitch);
        // Asked after Set, which may just have started or stopped the loop; only a living sound
        // gets parameters.
        if (_engine.IsPlaying)
        {
            _engine.SetParameter("RPMNormalized", Rpm);
            _engine.SetParameter("Throttle", Throttle);
        }

        _brake.Set(BrakeVolume);
        _horn.Set(Vehicle.NetworkVehicle.IsHonking ? 1 : 0);
        WanderWind(delta);
        _wind.Set(WindVolume, _windPitch);
        // The tick is heard only inside, and only if the vehicle's listener knows indicators at
        // all.
        var indicators = _isInside && _listener is IVehicleIndicatorsStateListener lamps ? lamps.IndicatorsState : EIndicatorsState.Off;
        if (indicators != _ticking)
            _indicator.Set(0); // it begins anew, as the lamps do

        _ticking = indicators;
        _indicator.Set(indicators == EIndicatorsState.Off ? 0 : 1);
    }

    /// <summary>
    /// Overrides must call this, or the listener and the body would go on calling a disposed
    /// object.
    /// </summary>
    public virtual void Dispose()
    {
        _listener.EngineStateChanged -= OnEngineStateChanged;
        _listener.LockStateChanged -= OnLockStateChanged;
        _listener.ChangingGearChanged -= OnChangingGearChanged;
        Vehicle.Rigidbody.ContactStarted -= OnContact;
        _engine.Dispose();
        _brake.Dispose();
        _wind.Dispose();
        _indicator.Dispose();
        _horn.Dispose();
    }

    /// <summary>
    /// Creates no sound yet; the loop does so at its first audible Set. SoundLoop is internal, so
    /// plain protected wouldn't compile in a public class.
    /// </summary>
    private protected SoundLoop CreateLoop(string path, Transform? at = null) => new(_audio, path, at ?? Vehicle.Transform, Velocity);

    /// <summary>
    /// The range may also fall: (1, 0.8) at volume 0.25 gives 0.95. Volumes beyond 0 to 1 stay at
    /// its ends.
    /// </summary>
    protected static float Between((float Min, float Max) range, float volume) =>
        float.Lerp(range.Min, range.Max, Math.Clamp(volume, 0, 1));

    /// <summary>Plays to its end and goes along with the vehicle.</summary>
    protected void PlayOnce(string path, Transform? at = null)
    {
        var sound = _audio.CreateInstance(path);
        sound.Attach(at ?? Vehicle.Transform, Velocity);
        sound.Start();
        // Gives up the handle straight away, so nobody has to keep track of the sound.
        sound.Release();
    }

    private void OnEngineStateChanged(bool isRunning)
    {
        // Stopping needs nothing here, as BatchedUpdate silences the loop once the engine no
        // longer runs.
        if (!isRunning)
            return;

        PlayOnce(Config.EngineStart);
        _startsIn = Config.EngineStartDelay;
    }

    private void OnLockStateChanged(bool isLocked) => PlayOnce(isLocked ? Config.Lock : Config.Unlock);

    private void OnChangingGearChanged(bool isChanging)
    {
        if (isChanging)
            PlayOnce(Shared.GearShiftingEvent);
    }

    private void OnContact(in Contact contact)
    {
        // By default 200 newton seconds are the least heard and 10000 a full blow. 2500 give 0.25,
        // whose root is 0.5, and so a volume of 0.25.
        var force = contact.Impulse.Length() * Shared.CrashImpulseVolumeMultiplier;
        if (force < 0.02f || Vehicle.Host.Time.RealTime < _hearsFrom) // a leaf, or the road onto which it was put
            return;

        // The root helps light bumps to be heard, and nothing is louder than a full blow.
        force = MathF.Sqrt(Math.Min(force, 1));
        var crash = _audio.PlayInstance(Shared.CrashEvent, contact.Points.Middle, new ParameterValue("Force", force));
        crash.Volume = Shared.MaxCrashVolume * force;
        crash.Release();
    }

    private void WanderWind(float delta)
    {
        _windPitchTimer -= delta;
        if (_windPitchTimer <= 0)
        {
            _windPitchTimer = Shared.WindPitchChangeInterval;
            _windPitchTarget = Vehicle.Host.RandomFor(nameof(VehicleSound)).Range(Shared.WindPitch.Min, Shared.WindPitch.Max);
        }

        // By default it can move 0.175 within one interval, more than the whole range of 0.1, so
        // it reaches each target before the next is drawn.
        _windPitch = Smooth.MoveTowards(_windPitch, _windPitchTarget, Shared.WindPitchChangeSpeed * delta);
    }
}
