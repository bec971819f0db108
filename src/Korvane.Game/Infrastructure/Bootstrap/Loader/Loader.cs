/*
 * Runs one sequence: ask how much there is to fetch, fetch it, warm up the shaders, load the next
 * scene. A failed download ends it with a message, and the scene isn't loaded. While the component
 * is enabled, the reporter's event leads to ShowProgress, which moves the screen's bar and
 * figures.
 */
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.Utils;

namespace Korvane.Game.Infrastructure.Bootstrap.Loader;

/// <summary>
/// For developers' scenes, which need no services: fetches the content, prepares the renderer and goes on to one scene.
/// </summary>
public sealed class Loader(ContentDownloadScreen downloadScreen, string nextScene) : Component
{
    private readonly AssetDownloadReporter _downloadReporter = new();
    private float _downloadSize; // megabytes

    public bool DeviceNeverSleeps { get; init; } = true;

    protected override void OnEnabled() => _downloadReporter.ProgressUpdated += ShowProgress;

    protected override void OnDisabled() => _downloadReporter.ProgressUpdated -= ShowProgress;

    protected override void OnStarted()
    {
        Host.App.KeepsAwake = DeviceNeverSleeps;
        LoadAsync().Forget();
    }

    private async Task LoadAsync()
    {
        var download = new AssetDownloadService(_downloadReporter, Host);
        await download.InitializeDownloadDataAsync();
        // Kept in a field before the download begins, because ShowProgress multiplies by it.
        _downloadSize = download.GetDownloadSizeMb();
        if (_downloadSize > 0)
        {
            downloadScreen.StartDisplayDownload();
            downloadScreen.SetTotalProgress(_downloadSize);
            if (!await download.UpdateContentAsync())
            {
                downloadScreen.UpdateLoadingText(Host.Texts.Get(LoaderLocalizationKeys.InitializationFailed));
                return;
            }
        }

        await new ShaderUtils(new ProjectConfig(), Host, Host.Tasks).WarmUpShaders(Object.LifeToken);
        await Host.Scenes.Load(nextScene);
    }

    private void ShowProgress()
    {
        // The reporter gives a fraction: 0.25 of 80 megabytes shows as 20.
        downloadScreen.SetCurrentProgress(_downloadSize * _downloadReporter.Progress);
        downloadScreen.SetSliderValue(_downloadReporter.Progress);
    }
}
