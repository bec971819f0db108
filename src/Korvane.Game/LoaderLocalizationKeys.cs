/*
 * Keeps the localization keys of the loading screen as constants, from the steps of the start to
 * its failures and notices, so that callers share one spelling. The values are keys and not texts,
 * so a changed value needs the same change wherever the translations are stored. Since they are
 * constants, an assembly that uses them carries its own copy and has to be built again after a
 * change.
 */
namespace Korvane.Game;

/// <summary>What the loading screen says.</summary>
public static class LoaderLocalizationKeys
{
    /// <summary>
    /// Each value is "_loader" followed by the name of its constant; renaming the constant alone
    /// leaves the key as it was.
    /// </summary>
    public const string CheckClientVersion = "_loaderCheckClientVersion";
    public const string InitializeAddressables = "_loaderInitializeAddressables";
    public const string LoadLocalization = "_loaderLoadLocalization";
    public const string InitializeLocalization = "_loaderInitializeLocalization";
    public const string LoadBundles = "_loaderLoadBundles";
    public const string WaitLoadingAddressables = "_loaderWaitLoadingAddressables";
    public const string InitializeNetwork = "_loaderInitializeNetwork";
    public const string InitializeConfigs = "_loaderInitializeConfigs";
    public const string DetectDeviceGraphics = "_loaderDetectDeviceGraphics";
    public const string WarmUpShaders = "_loaderWarmUpShaders";
    public const string StepFailed = "_loaderStepFailed";
    public const string StepRetry = "_loaderStepRetry";
    public const string InitializationFailed = "_loaderInitializationFailed";
    public const string UpdateRequired = "_loaderUpdateRequired";
    public const string VersionCheckFailed = "_loaderVersionCheckFailed";
    public const string WaitingNetwork = "_loaderWaitingNetwork";
    public const string ConnectionLost = "_loaderConnectionLost";
    public const string CleaningBundles = "_loaderCleaningBundles";
    public const string AllPreloaded = "_loaderAllPreloaded";
    public const string FilesPreparing = "_loaderFilesPreparing";
    public const string DoNotExit = "_loaderDoNotExit";
    public const string UpdateMessage = "_loaderUpdateMessage";
    public const string UpdateButton = "_loaderUpdateButton";
}
