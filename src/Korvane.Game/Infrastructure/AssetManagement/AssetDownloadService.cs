namespace Korvane.Game.Infrastructure.AssetManagement;

/// <summary>Fetches the content of the start in one go, for programs without services. It neither retries nor changes sources.</summary>
public interface IAssetDownloadService
{
    Task InitializeDownloadDataAsync();

    /// <summary>What was missing at the last look.</summary>
    float GetDownloadSizeMb();

    /// <summary>False when it did not arrive; the reason is in the log.</summary>
    Task<bool> UpdateContentAsync();
}

public sealed class AssetDownloadService(IAssetDownloadReporter downloadReporter, Host host) : IAssetDownloadService
{
    private const string RemoteLabel = Constants.AddressableLabelNames.Preload;
    private const float BytesInMegabyte = 1048576;
    private const double ReportSeconds = 0.1;

    private long _downloadSize;

    public async Task InitializeDownloadDataAsync()
    {
        host.Assets.UseSavedCatalogue();
        await host.Assets.UpdateCatalogue();
        _downloadSize = host.Assets.MissingBytes(RemoteLabel);
    }

    public float GetDownloadSizeMb() => SizeToMb(_downloadSize);

    public static float SizeToMb(long bytes) => bytes / BytesInMegabyte;

    public async Task<bool> UpdateContentAsync()
    {
        try
        {
            var download = host.Assets.Download(RemoteLabel);
            while (!download.Task.IsCompleted)
            {
                await host.Tasks.Delay(ReportSeconds);
                downloadReporter.Report(download.Progress);
            }

            await download;
            downloadReporter.Report(1);
            return true;
        }
        catch (Exception e)
        {
            Log.Error("Error while downloading catalog dependencies", e);
            return false;
        }
        finally
        {
            downloadReporter.Reset();
        }
    }
}
