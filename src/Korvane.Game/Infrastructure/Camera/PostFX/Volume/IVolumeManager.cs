using Quillon.Rendering;

namespace Korvane.Game.Infrastructure.Camera.PostFX.Volume;

/// <summary>Grades the finished picture: one volume for the look of the city, one for its contrast.</summary>
public interface IVolumeManager
{
    /// <summary>Percent that are added to the contrast; 0 is the plain picture.</summary>
    float CurrentContrastValue { get; }

    float MaxContrastValue { get; }

    void SetVolumeProfile(PostProfile profile);
    void SetVolumePriority(VolumeService.VolumeTypes type, int priority);

    /// <param name="value">For now.</param>
    /// <param name="endValue">Where a change in small steps will end.</param>
    void SetContrastValue(float value, float endValue);
}

public readonly record struct VolumeServiceMessage(PostProfile? Profile);
