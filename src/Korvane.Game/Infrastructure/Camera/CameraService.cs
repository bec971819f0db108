/*
 * Owns the camera rig and the player's look, and keeps the two in step. Initialize builds the rig
 * from the configuration; a player who spawns earlier is only remembered and followed from then
 * on. In each LateUpdate the look turns the pivot that the current camera follows, either by the
 * player's input or towards the vehicle's heading. SwitchTo hands the angles over between this
 * look and the orbit camera, which keeps its own.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.StateListener;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.Infrastructure.Interfaces;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Quillon.Rendering;

namespace Korvane.Game.Infrastructure.Camera;

/// <summary>
/// Turns what the cameras follow by the player's look, behind a vehicle also by itself, and switches between them.
/// </summary>
public sealed class CameraService : ICameraService, IGameScopeInitializable, ILateUpdate, IDisposable
{
    private const float LookThreshold = 0.005f;

    private readonly SceneManager _scenes;
    private readonly ICameraInputMap _input;
    private readonly IVehicleInputMap _vehicleInput;
    private readonly CameraPreferences _preferences;
    private readonly PivotLook _look = new();
    private readonly GameConfig<CameraConfig> _config;
    private StateDriveCameraBehaviour? _rig; // null until the configuration has arrived, like the effect
    private VehicleSpeedCameraEffect? _speedEffect;
    private IPlayer? _player;
    private ECameraType _previousCamera = ECameraType.Player;
    /// <summary>
    /// Seconds without looking around, counted only while a camera that looks ahead by itself is in
    /// use.
    /// </summary>
    private float _restingSeconds;

    public CameraService(GameConfig<CameraConfig> config, ILocalPlayerProvider players, IInputService input, SceneManager scenes,
        CameraPreferences preferences)
    {
        (_scenes, _config) = (scenes, config);
        _preferences = preferences;
        _input = input.GetInputMap<ICameraInputMap>();
        _vehicleInput = input.GetInputMap<IVehicleInputMap>();
        players.GetPlayerOnSpawned(Follow);
    }

    public ECameraType CurrentCameraType => _rig?.CurrentCameraType ?? ECameraType.Player;
    public Quillon.Rendering.Camera? Camera { get; private set; }
    public Transform? Transform => Camera?.Transform;

    private OrbitCamera Orbit => GetCameraComponent<OrbitCamera>(ECameraType.Ragdoll);

    public void Initialize()
    {
        var rig = CameraRig.Build(_config.Value);
        _scenes.Active.Add(rig);
        (_rig, Camera) = (rig.Get<StateDriveCameraBehaviour>(), rig.Get<Quillon.Rendering.Camera>());
        _speedEffect = new VehicleSpeedCameraEffect(_config.Value.SpeedFeel, GetCameraComponent<FollowCamera>(ECameraType.Car));
        (_look.Config, _look.Pitch) = (_config.Value, _config.Value.Pitch);
        // The orbit camera takes its input from here. Look is a speed, so it is multiplied by the
        // frame's time to give a movement.
        Orbit.Input = () => new Vector3(_input.Look * _rig.Host.Time.Delta, 0);
        // Apply writes to the rig, the effect and the look at once, so all three have to be ready
        // by now.
        _preferences.Apply(_config.Value, _rig, _speedEffect, _look);
        if (_player is not null)
            Follow(_player);
    }

    public void LateUpdate(float delta)
    {
        if (_rig is null)
            return;

        if (_speedEffect!.HasVehicle && CurrentCameraType == ECameraType.Car)
            _speedEffect.Tick(delta);
        else
            _speedEffect.Reset();

        // Turns the followed pivot, not the camera. The pivot's parent gives the heading to return
        // to, because the pivot's own rotation is what changes here.
        if (_config.Value.UsePivotRotationTypes.Contains(CurrentCameraType) && _rig.CurrentCamera.Target is { } pivot)
            pivot.Rotation = LooksAhead(delta) ? _look.TurnAhead(pivot.Parent ?? pivot, delta) : _look.Turn(_input.Look, delta);
    }

    public void SwitchTo(ECameraType type)
    {
        if (_rig is null || type == CurrentCameraType)
            return;

        // Has to be read before the rig switches, since CurrentCameraType comes from the rig. The
        // early return above keeps a repeated switch from overwriting it with the current type.
        _previousCamera = CurrentCameraType;
        // Both sides keep their own yaw and pitch, so they are copied on the way in and out, or
        // the view would jump to old angles.
        if (type == ECameraType.Ragdoll)
            (Orbit.Yaw, Orbit.Pitch) = (_look.Yaw, _look.Pitch);
        else if (CurrentCameraType == ECameraType.Ragdoll)
            _look.Start(Orbit.Yaw, Orbit.Pitch);

        _restingSeconds = _config.Value.SleepTime; // a vehicle's camera looks ahead from the start
        _rig.SwitchCamera(type);
    }

    /// <summary>
    /// This is a switch like any other, so a second call goes back again: from Car to Player, then
    /// to Car.
    /// </summary>
    public void SwitchToPrevious() => SwitchTo(_previousCamera);

    public void LookAhead()
    {
        if (_rig is null || _player is null)
            return;

        _look.Start(_player.Transform.Euler.Y, _config.Value.Pitch);
        _rig.Object.Get<CameraDirector>().Cut();
    }

    public void SetFollowTarget(ECameraType type, Transform? target)
    {
        if (_rig is not null && _rig.TryGetCameraRigCamera(type, out var camera))
            camera.Target = target;
    }

    public void AddImpulse(Vector3 direction, float power) => _rig?.Object.Get<CameraDirector>().Impulse(direction * power);

    /// <summary>
    /// Pitch may leave its range here; the next Turn clamps it and eases the view towards the new
    /// angles.
    /// </summary>
    public void AddInputAxesValues(float x, float y)
    {
        _look.Yaw += x * _config.Value.YawRecoilSensitivity;
        _look.Pitch += y * _config.Value.PitchRecoilSensitivity;
    }

    /// <summary>
    /// Unlike the calls that do nothing without a rig, this one throws before Initialize, as
    /// GetCameraComponent does.
    /// </summary>
    public void SetOrbit(ECameraType type, VehicleCameraOrbit orbit)
    {
        var camera = GetCameraComponent<FollowCamera>(type);
        (camera.ShoulderHeight, camera.Distance, camera.LeastDistance) = (orbit.Height, orbit.Radius, orbit.LeastRadius);
        if (type == ECameraType.Car)
            _speedEffect!.SetBaseOrbit(orbit);
    }

    public void SetVehicleStateListener(IVehicleStateListener listener) => _speedEffect?.SetStateListener(listener);

    public void ClearVehicleStateListener()
    {
        _speedEffect?.Reset();
        _speedEffect?.ClearStateListener();
    }

    public T GetCameraComponent<T>(ECameraType type) where T : class =>
        _rig?.Cameras[type] as T ?? throw new InvalidOperationException($"The {type} camera is no {typeof(T).Name}, or not there yet");

    /// <summary>
    /// The settings are detached before the rig is destroyed, so that no later change reaches its
    /// cameras.
    /// </summary>
    public void Dispose()
    {
        _player?.Destroying -= LetGo;
        _speedEffect?.ClearStateListener();
        _preferences.Dispose();
        _rig?.Object.Destroy();
    }

    /// <summary>
    /// Runs a second time from Initialize if the player came before the rig. Destroying is attached
    /// only after the check for the rig, so that the first run doesn't attach it as well.
    /// </summary>
    private void Follow(IPlayer player)
    {
        _player = player;
        if (_rig is null)
            return;

        player.Destroying += LetGo;
        foreach (var (type, camera) in _rig.Cameras)
            camera.Target = type == ECameraType.Ragdoll ? player.Ragdoll.Hips : player.CameraTarget;
        LookAhead();
        SwitchTo(ECameraType.Player);
    }

    private void LetGo(IPlayer player)
    {
        player.Destroying -= LetGo;
        _player = null;
        foreach (var camera in _rig!.Cameras.Values)
            camera.Target = null;
    }

    /// <summary>
    /// Also advances the resting time, so it must run once a frame. With a SleepTime of 2, looking
    /// around sets the time to 0, and the view turns ahead only after more than 2 quiet seconds and
    /// with throttle or brake in use.
    /// </summary>
    private bool LooksAhead(float delta)
    {
        if (!_config.Value.UseAutoRotationTypes.Contains(CurrentCameraType))
            return false;

        var look = Vector2.Abs(_input.Look);
        _restingSeconds = Math.Max(look.X, look.Y) < LookThreshold ? _restingSeconds + delta : 0;
        return _restingSeconds > _config.Value.SleepTime
            && (MathF.Abs(_vehicleInput.Throttle) >= LookThreshold || MathF.Abs(_vehicleInput.Brake) >= LookThreshold);
    }
}
