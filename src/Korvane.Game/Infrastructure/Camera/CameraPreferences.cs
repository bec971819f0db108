/*
 * Writes camera settings straight into the virtual cameras, the player's look and the speed effect
 * of vehicles. Apply has to come first: it keeps these objects, sets the defaults, attaches the
 * handlers and then has the services apply their settings. From then on each change arrives
 * through a handler, until Dispose detaches them.
 */
using Korvane.Game.UI.Menu.Settings.Views.Controls;
using Korvane.Game.UI.Menu.Settings.Views.Graphics;
using Korvane.Game.UI.Menu.Settings.Views.Main;
using Quillon.Rendering;

namespace Korvane.Game.Infrastructure.Camera;

/// <summary>Brings the player's wishes to the cameras. A setting that this build doesn't offer keeps its default.</summary>
public sealed class CameraPreferences(IMainSettingsService? main = null, IControlsSettingsService? controls = null,
    IGraphicsSettingsService? graphics = null) : IDisposable
{
    private CameraConfig _config = null!; // all four are set by Apply, before any listener is attached
    private StateDriveCameraBehaviour _rig = null!;
    private VehicleSpeedCameraEffect _speedEffect = null!;
    private PivotLook _look = null!;

    /// <summary>
    /// The defaults come first, so that a setting applied later replaces them, and a missing
    /// service leaves them in place. The handlers are attached before ApplySettings, or changes
    /// announced during that call would be missed.
    /// </summary>
    internal void Apply(CameraConfig config, StateDriveCameraBehaviour rig, VehicleSpeedCameraEffect speedEffect, PivotLook look)
    {
        (_config, _rig, _speedEffect, _look) = (config, rig, speedEffect, look);
        SetPosition(ECameraPosition.Right);
        SetSensitivity(new Vector2(config.DefaultSensitivity));

        main?.CameraPositionChanged += SetPosition;
        main?.CameraViewChanged += SetDistance;
        main?.FovChanged += SetFieldOfView;
        main?.InputInverted += SetInverted;
        controls?.SensitivityChanged += SetSensitivity;
        graphics?.CameraFarClipChanged += SetFar;
        main?.ApplySettings();
        controls?.ApplySettings();
        // The graphics service isn't asked to apply its settings here, so its present value is
        // read directly.
        if (graphics is not null)
            SetFar(graphics.CameraFarClip);
    }

    public void Dispose()
    {
        main?.CameraPositionChanged -= SetPosition;
        main?.CameraViewChanged -= SetDistance;
        main?.FovChanged -= SetFieldOfView;
        main?.InputInverted -= SetInverted;
        controls?.SensitivityChanged -= SetSensitivity;
        graphics?.CameraFarClipChanged -= SetFar;
    }

    /// <summary>
    /// Each type in CameraSides needs a FollowCamera in the rig, or this throws. With a side of
    /// 0.9, Left gives 0.1 and Right 0.9; Center moves only the Player camera to 0.5, and the
    /// aiming cameras keep the side they had.
    /// </summary>
    private void SetPosition(ECameraPosition position)
    {
        foreach (var type in _config.CameraSides.Keys)
        {
            // Nobody can aim through the own head.
            if (type == ECameraType.Player || position != ECameraPosition.Center)
                ((FollowCamera)_rig.Cameras[type]).Side = _config.GetCameraSide(type, position);
        }
    }

    private void SetDistance(float percent) =>
        ((FollowCamera)_rig.Cameras[ECameraType.Player]).Distance = _config.GetCameraRadius(percent);

    /// <summary>
    /// The speed effect needs the new value as its base, too. The Weapon camera is left out and
    /// keeps its own narrower view.
    /// </summary>
    private void SetFieldOfView(float degrees)
    {
        _speedEffect.SetBaseFov(degrees);
        foreach (var (type, camera) in _rig.Cameras)
        {
            if (type != ECameraType.Weapon)
                camera.FieldOfView = degrees;
        }
    }

    private void SetFar(float metres)
    {
        foreach (var camera in _rig.Cameras.Values)
            camera.Far = metres;
    }

    private void SetInverted(bool isInverted)
    {
        _look.IsYAxisInverted = isInverted;
        SetOrbitGains();
    }

    /// <summary>
    /// A slider for anything else passes the present sensitivity on, which changes nothing.
    /// </summary>
    private void SetSensitivity(EControlsSliderType axis, float share) => SetSensitivity(axis switch
    {
        EControlsSliderType.SensitivityX => _look.Sensitivity with { X = share },
        EControlsSliderType.SensitivityY => _look.Sensitivity with { Y = share },
        _ => _look.Sensitivity,
    });

    private void SetSensitivity(Vector2 sensitivity)
    {
        _look.Sensitivity = sensitivity;
        SetOrbitGains();
    }

    /// <summary>
    /// The orbit camera turns by its own gains and not through PivotLook, so they are worked out
    /// again after each change of sensitivity or inversion. A sensitivity of 0.3 and a ragdoll
    /// share of 0.5 give 0.15, or -0.15 for an inverted pitch.
    /// </summary>
    private void SetOrbitGains()
    {
        var orbit = (OrbitCamera)_rig.Cameras[ECameraType.Ragdoll];
        var gains = _look.Sensitivity * _config.RagdollSensitivity;
        (orbit.YawGain, orbit.PitchGain) = (gains.X, _look.IsYAxisInverted ? -gains.Y : gains.Y);
    }
}
