using Korvane.Game.UI.Menu.Settings.Views.Main;

namespace Korvane.Game.Infrastructure.Camera;

/// <summary>Angles in degrees; a pitch above 0 looks down. Speeds of damping are shares of e in a second.</summary>
public sealed record CameraConfig
{
    public float LerpSpeed { get; init; } = 20;

    /// <summary>Degrees for each pixel that the mouse moves, at a sensitivity of 1.</summary>
    public float MaxSensitivity { get; init; } = 0.5f;

    public float RagdollSensitivity { get; init; } = 0.5f;

    /// <summary>The sensitivity as long as the player has chosen none.</summary>
    public float DefaultSensitivity { get; init; } = 0.3f;

    public float YawRecoilSensitivity { get; init; } = 1;
    public float PitchRecoilSensitivity { get; init; } = 1;
    public float Pitch { get; init; } = 10;
    public float MinPitch { get; init; } = -70;
    public float MaxPitch { get; init; } = 70;

    /// <summary>Metres behind a person on foot.</summary>
    public float MinRadius { get; init; } = 1;

    public float MaxRadius { get; init; } = 3;

    /// <summary>These look where the player turns them; the others find their way themselves.</summary>
    public IReadOnlyList<ECameraType> UsePivotRotationTypes { get; init; } =
        [ECameraType.Player, ECameraType.Weapon, ECameraType.WeaponHipAim, ECameraType.Car];

    /// <summary>0 is over the left shoulder, 1 over the right one.</summary>
    public IReadOnlyDictionary<ECameraType, float> CameraSides { get; init; } = new Dictionary<ECameraType, float>
    {
        [ECameraType.Player] = 0.9f,
        [ECameraType.WeaponHipAim] = 0.9f,
        [ECameraType.Weapon] = 0.85f, // the hands with the weapon stay in sight
    };

    /// <summary>These look ahead again when the player has not looked around for a while.</summary>
    public IReadOnlyList<ECameraType> UseAutoRotationTypes { get; init; } = [ECameraType.Car];

    public float SleepTime { get; init; } = 2;
    public float AutoRotationLerpSpeed { get; init; } = 3;
    public float AutoRotationPitchLerpSpeed { get; init; } = 1.5f;

    /// <summary>Added to the slope (x) and to the heading (y).</summary>
    public Vector2 AutoRotationOffset { get; init; } = new(0, 2);

    public float AutoRotationSlopeInfluence { get; init; } = 1;
    public float AutoRotationMaxSlopePitch { get; init; } = 25;
    public VehicleSpeedFeelSettings SpeedFeel { get; init; } = new();

    public float GetCameraSide(ECameraType type, ECameraPosition position) => position switch
    {
        ECameraPosition.Left => 1 - CameraSides[type],
        ECameraPosition.Right => CameraSides[type],
        _ => 0.5f,
    };

    /// <param name="percent">0 to 1.</param>
    public float GetCameraRadius(float percent) => float.Lerp(MinRadius, MaxRadius, Math.Clamp(percent, 0, 1));
}
