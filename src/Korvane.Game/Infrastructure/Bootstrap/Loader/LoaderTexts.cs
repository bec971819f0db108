/*
 * Picks the sentence that the loading screen shows for a state of the start-up or of the content
 * download. Each text pairs a localization key with English words, and the methods hand one of
 * them to Localize, with the values for its placeholders where it has some. Download chooses by
 * the status of the progress it is given, while the other methods stand for one fixed text each.
 * Nothing is remembered between calls, so they can come in any order.
 */
using Korvane.Game.Infrastructure.Loader;
using Korvane.Game.Infrastructure.Localization;
using static Korvane.Game.Infrastructure.Loader.EBundlesLoadingStatus;

namespace Korvane.Game.Infrastructure.Bootstrap.Loader;

/// <summary>What the loading screen says.</summary>
public sealed class LoaderTexts(ILocalizationController texts)
{
    /// <summary>
    /// Retry fills {0} with the step and {1} with the attempt, so "Maps" and 2 read "Maps failed,
    /// retry 2". The order of the arguments there has to match these numbers.
    /// </summary>
    private static readonly LocalizedText StepFailed = new(LoaderLocalizationKeys.StepFailed, "{0} failed, retry {1}");
    private static readonly LocalizedText StepRetry = new(LoaderLocalizationKeys.StepRetry, "{0} (retry {1})");
    private static readonly LocalizedText InitializationFailed =
        new(LoaderLocalizationKeys.InitializationFailed, "Loading failed, please restart the game");
    private static readonly LocalizedText UpdateRequired = new(LoaderLocalizationKeys.UpdateRequired, "Update required");
    private static readonly LocalizedText VersionCheckFailed =
        new(LoaderLocalizationKeys.VersionCheckFailed, "Version check failed");
    private static readonly LocalizedText AddressIsWrong = new("_loaderWrongAddress", "The address doesn't fit");
    private static readonly LocalizedText NoAnswerYet = new("_loaderNoAnswerYet", "No answer yet, still trying");
    private static readonly LocalizedText WaitingForNetwork =
        new(LoaderLocalizationKeys.WaitingNetwork, "No internet connection, waiting...");
    private static readonly LocalizedText ConnectionLost =
        new(LoaderLocalizationKeys.ConnectionLost, "Connection lost, retry {0} in {1}s");
    private static readonly LocalizedText DiskIsFull = new("_loaderDiskFull", "The disk is full. Make some room, the rest goes by itself");
    private static readonly LocalizedText DiskIsClosed = new("_loaderDiskClosed", "The game may not write to {0}. Change that, and the rest goes by itself");
    private static readonly LocalizedText SourceIsFull = new("_loaderSourceFull", "This world's disk is full. We keep asking");
    private static readonly LocalizedText CleaningBundles =
        new(LoaderLocalizationKeys.CleaningBundles, "Cleaning up old files, please wait...");
    private static readonly LocalizedText AllPreloaded = new(LoaderLocalizationKeys.AllPreloaded, "All preloaded");

    public string Failed() => texts.Localize(InitializationFailed);
    public string Outdated() => texts.Localize(UpdateRequired);
    public string CheckFailed() => texts.Localize(VersionCheckFailed);
    public string WrongAddress() => texts.Localize(AddressIsWrong);
    public string StillAsking() => texts.Localize(NoAnswerYet);
    public string DiskFull() => texts.Localize(DiskIsFull);
    public string DiskClosed(string folder) => texts.Localize(DiskIsClosed, folder);
    public string SourceOutOfRoom() => texts.Localize(SourceIsFull);
    public string Retry(string step, int attempt) => texts.Localize(StepFailed, step, attempt);

    /// <summary>
    /// The step's name appears only in the last case; the named statuses replace it altogether. An
    /// attempt below 2 is no retry yet and leaves the step bare, while attempt 3 of "Maps" gives
    /// "Maps (retry 3)".
    /// </summary>
    public string Download(string step, in BundlesLoadingProgress progress) => progress.Status switch
    {
        WaitingNetwork => texts.Localize(WaitingForNetwork),
        Retrying => texts.Localize(ConnectionLost, progress.Attempt, SecondsLeft(progress)),
        Completed => texts.Localize(AllPreloaded),
        CleaningCache => texts.Localize(CleaningBundles),
        _ => progress.Attempt < 2 ? step : texts.Localize(StepRetry, step, progress.Attempt),
    };

    /// <summary>
    /// Rounds up, so that 2.1 seconds show as 3 and the last 0.2 still as 1, and the countdown
    /// doesn't say 0 while there is time left.
    /// </summary>
    public static int SecondsLeft(in BundlesLoadingProgress progress) => (int)MathF.Ceiling(progress.RetryDelay);
}
