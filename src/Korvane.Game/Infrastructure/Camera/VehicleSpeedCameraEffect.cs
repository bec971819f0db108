/*
 * Widens the view, moves the camera back and changes its height as the driven vehicle gains speed,
 * with an extra push while it accelerates or brakes. Tick turns the speed into a ramped factor and
 * the change of speed into a damped acceleration; Apply eases both into offsets, and Write adds
 * these to the base values. SetStateListener chooses the vehicle, and Tick has to be called
 * regularly for anything to move. Without a vehicle, or with the effect disabled, Tick goes to
 * Reset, which puts the base values back.
 */
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.StateListener;
using Quillon.Maths;
using Quillon.Rendering;

namespace Korvane.Game.Infrastructure.Camera;

/// <summary>Changes the vehicles' camera with the speed of the one that is driven.</summary>
public sealed class VehicleSpeedCameraEffect(VehicleSpeedFeelSettings settings, FollowCamera camera)
{
    private const float MinDelta = 0.0001f, MaxSmoothDelta = 0.05f;
    private const float SpeedEpsilon = 0.001f, MaxSampleSeconds = 0.25f, MaxRawAcceleration = 60;

    private IVehicleStateListener? _vehicle;
    /// <summary>
    /// Base values are kept apart from the camera's own, because Write overwrites those; adding
    /// offsets to the camera's current values would pile them up frame after frame.
    /// </summary>
    private VehicleCameraOrbit _baseOrbit = new(camera.ShoulderHeight, camera.Distance, camera.LeastDistance);
    private float _baseFov = camera.FieldOfView;
    private float _speedFactor, _fovOffset, _distanceOffset;
    private float _sampledSpeed, _sampleSeconds, _rawAcceleration, _acceleration;
    private bool _isChangingGear, _isReversed, _isRunning;

    public bool HasVehicle => _vehicle is not null;

    public void SetStateListener(IVehicleStateListener vehicle)
    {
        // Unsubscribes from the previous vehicle first, so that events of only one reach this
        // effect.
        ClearStateListener();
        _vehicle = vehicle;
        vehicle.ChangingGearChanged += OnChangingGear;
        vehicle.DirectionReversedChanged += OnReversed;
        // The event reports changes only, so a vehicle that already reverses has to be asked.
        _isReversed = vehicle.DirectionReversed;
    }

    public void ClearStateListener()
    {
        if (_vehicle is null)
            return;

        _vehicle.ChangingGearChanged -= OnChangingGear;
        _vehicle.DirectionReversedChanged -= OnReversed;
        // The offsets stay as they are until the next Tick finds no vehicle and resets them.
        _vehicle = null;
        _isChangingGear = _isReversed = false;
    }

    public void SetBaseFov(float fov) => _baseFov = fov;
    public void SetBaseOrbit(VehicleCameraOrbit orbit) => _baseOrbit = orbit;

    public void Tick(float delta)
    {
        if (!settings.Enabled || _vehicle is null)
        {
            Reset();
            return;
        }

        if (delta < MinDelta)
            return;

        // Starts from the present speed, so that taking over a vehicle at 80 isn't felt as a burst
        // from 0.
        if (!_isRunning)
            (_isRunning, _sampledSpeed, _sampleSeconds) = (true, _vehicle.Speed, 0);

        var normalized = Math.Clamp(_vehicle.NormalizedSpeed, 0, 1);
        var direction = _isReversed ? Math.Clamp(settings.ReverseInfluence, 0, 1) : 1;
        var factor = settings.SpeedResponse.At(normalized) * direction;
        // Moves at a constant rate: with a RiseSpeed of 2 the way from 0 to 1 takes half a second.
        _speedFactor = Smooth.MoveTowards(_speedFactor, factor,
            (_speedFactor < factor ? settings.RiseSpeed : settings.FallSpeed) * delta);

        SampleAcceleration(_vehicle.Speed, delta);
        var smooth = Math.Min(delta, MaxSmoothDelta);
        // With an AccelerationFade of 1, half of the top speed leaves half of the push.
        var fade = 1 - normalized * Math.Clamp(settings.AccelerationFade, 0, 1);
        var felt = _isChangingGear ? 0 : fade * BeyondDeadZone(_rawAcceleration) * direction;
        _acceleration = Damp(_acceleration, felt, settings.AccelerationSmoothTime, smooth);
        Apply(smooth);
    }

    /// <summary>Shows the vehicle as if it stood.</summary>
    public void Reset()
    {
        // Writes once when the effect ends and then leaves the camera alone.
        if (!_isRunning)
            return;

        _isRunning = false;
        _speedFactor = _rawAcceleration = _acceleration = _fovOffset = _distanceOffset = 0;
        Write();
    }

    /// <summary>
    /// Speed may stay the same for several frames, so time adds up until it changes: from 50 to 51
    /// after 0.1 seconds gives 10. Once more than MaxSampleSeconds pass without a change, the
    /// acceleration counts as zero.
    /// </summary>
    private void SampleAcceleration(float speed, float delta)
    {
        _sampleSeconds += delta;
        if (MathF.Abs(speed - _sampledSpeed) > SpeedEpsilon)
        {
            _rawAcceleration = Math.Clamp((speed - _sampledSpeed) / _sampleSeconds, -MaxRawAcceleration, MaxRawAcceleration);
            (_sampledSpeed, _sampleSeconds) = (speed, 0);
        }
        else if (_sampleSeconds > MaxSampleSeconds)
        {
            _rawAcceleration = 0;
        }
    }

    private void Apply(float delta)
    {
        // With the default scale 20 gives 0.6, and the push is full from about 33.
        var punch = Math.Clamp(_acceleration * settings.AccelerationScale, -1, 1);
        _fovOffset = Damp(_fovOffset, _speedFactor * settings.FovOffset + punch * settings.AccelerationFovOffset,
            settings.FovSmoothTime, delta);
        _distanceOffset = Damp(_distanceOffset,
            _speedFactor * settings.DistanceOffset + punch * settings.AccelerationDistanceOffset,
            settings.DistanceSmoothTime, delta);
        Write();
    }

    private void Write()
    {
        camera.FieldOfView = _baseFov + _fovOffset;
        camera.Distance = _baseOrbit.Radius + _distanceOffset;
        // Height needs no damping of its own, since the speed factor already moves gradually.
        camera.ShoulderHeight = _baseOrbit.Height + _speedFactor * settings.HeightOffset;
    }

    private void OnChangingGear(bool isChanging) => _isChangingGear = isChanging;
    private void OnReversed(bool isReversed) => _isReversed = isReversed;

    /// <summary>
    /// Subtracts the zone instead of cutting it out, so the push starts without a jump: with a zone
    /// of 3, 10 gives 7, -10 gives -7 and 2 gives 0.
    /// </summary>
    private float BeyondDeadZone(float value) =>
        MathF.CopySign(Math.Max(MathF.Abs(value) - settings.AccelerationDeadZone, 0), value);

    /// <summary>
    /// A smoothing time near zero jumps to the target, which also avoids dividing by zero.
    /// </summary>
    private static float Damp(float current, float target, float seconds, float delta) =>
        seconds <= MinDelta ? target : float.Lerp(current, target, Smooth.Share(1 / seconds, delta));
}
