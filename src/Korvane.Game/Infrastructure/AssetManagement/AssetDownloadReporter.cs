namespace Korvane.Game.Infrastructure.AssetManagement;

/// <summary>How much of a download is done, in steps that are worth a new picture.</summary>
public interface IAssetDownloadReporter : IProgress<float>
{
    /// <summary>0 to 1.</summary>
    float Progress { get; }

    event Action? ProgressUpdated;

    /// <summary>Back to 0, without an event.</summary>
    void Reset();
}

public sealed class AssetDownloadReporter : IAssetDownloadReporter
{
    private const float UpdateThreshold = 0.01f;

    public float Progress { get; private set; }

    public event Action? ProgressUpdated;

    public void Report(float value)
    {
        if (MathF.Abs(Progress - value) < UpdateThreshold)
            return;

        Progress = value;
        ProgressUpdated?.Invoke();
    }

    public void Reset() => Progress = 0;
}
