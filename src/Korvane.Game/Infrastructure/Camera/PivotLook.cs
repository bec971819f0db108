using Quillon.Maths;

namespace Korvane.Game.Infrastructure.Camera;

/// <summary>The direction in which the player looks, in degrees.</summary>
internal sealed class PivotLook
{
    private Quaternion _rotation = Quaternion.Identity;

    public CameraConfig Config { get; set; } = new();

    /// <summary>Never wrapped, so that it can be followed all the way round.</summary>
    public float Yaw { get; set; }

    /// <summary>Above 0 looks down.</summary>
    public float Pitch { get; set; }

    /// <summary>Shares of the greatest sensitivity.</summary>
    public Vector2 Sensitivity { get; set; }

    public bool IsYAxisInverted { get; set; }

    /// <summary>Looks there at once.</summary>
    public void Start(float yaw, float pitch)
    {
        (Yaw, Pitch) = (yaw, pitch);
        _rotation = Rotations.FromEuler(pitch, yaw, 0);
    }

    /// <param name="look">Pixels per second.</param>
    public Quaternion Turn(Vector2 look, float delta)
    {
        var step = look * Sensitivity * (Config.MaxSensitivity * delta);
        Yaw += step.X;
        Pitch = Math.Clamp(Pitch - (IsYAxisInverted ? -step.Y : step.Y), Config.MinPitch, Config.MaxPitch);
        return _rotation = Quaternion.Lerp(_rotation, Rotations.FromEuler(Pitch, Yaw, 0), Smooth.Share(Config.LerpSpeed, delta));
    }

    /// <summary>Back to where the vehicle drives, uphill and downhill too.</summary>
    public Quaternion TurnAhead(Transform vehicle, float delta)
    {
        var forward = vehicle.Forward;
        var heading = Degrees(MathF.Atan2(forward.X, forward.Z)) + Config.AutoRotationOffset.Y;
        var limit = MathF.Abs(Config.AutoRotationMaxSlopePitch);
        var slope = Math.Clamp(-Degrees(MathF.Asin(Math.Clamp(forward.Y, -1, 1))) * Config.AutoRotationSlopeInfluence, -limit, limit);
        var pitch = Math.Clamp(Config.AutoRotationOffset.X + slope, Config.MinPitch, Config.MaxPitch);

        Yaw += Smooth.DeltaAngle(Yaw, heading) * Smooth.Share(Config.AutoRotationLerpSpeed, delta);
        Pitch += (pitch - Pitch) * Smooth.Share(Config.AutoRotationPitchLerpSpeed, delta);
        return _rotation = Rotations.FromEuler(Pitch, Yaw, 0);
    }

    private static float Degrees(float radians) => radians * (180 / MathF.PI);
}
