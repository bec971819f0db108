namespace Korvane.Game.Infrastructure.Loader;

/// <summary>Brings the content of the start-up to this machine, however long the network takes.</summary>
public interface IBundlesLoader
{
    BundlesLoadingProgress Progress { get; }
    Task LoadLocalizationAsync(CancellationToken token);
    Task LoadAsync(CancellationToken token);
}
