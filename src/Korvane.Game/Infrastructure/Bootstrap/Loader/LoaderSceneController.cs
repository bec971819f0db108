/*
 * Listens to the project's start-up and puts its state on the download screen. The events only
 * note a state or a message, and Update makes the text from them when _isStale asks for it. While
 * content loads, Update reads the progress of the bundles instead. Endings that the player must
 * deal with also open blockScreen; a start-up that succeeds returns to the menu. Construct must
 * run before OnStarted, which subscribes to what it was given.
 */
using Korvane.Game.API;
using Korvane.Game.Infrastructure.ClientVersioning;
using Korvane.Game.Infrastructure.Loader;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Storage;
using static Korvane.Game.Infrastructure.Scope.EProjectInitializationState;

namespace Korvane.Game.Infrastructure.Bootstrap.Loader;

/// <summary>Shows what the start-up does, and hands over to the menu when it is done.</summary>
public sealed class LoaderSceneController(ContentDownloadScreen downloadScreen, ClientVersionBlockScreen blockScreen)
    : Component, IUpdate
{
    private const float BytesInMegabyte = 1048576;
    private const double PatienceSeconds = 6; // a version check that gets no answer takes most of a minute

    private List<LoaderLocalizedLabel> _labels = [];
    private ProjectScopeEntryPoint _startUp = null!; // Construct fills these before any other call
    private ILocalizationController _localization = null!;
    private ReturnToMenuService _menu = null!;
    private IBundlesLoader _bundles = null!;
    private LoaderTexts _texts = null!;

    private EProjectInitializationState _state;
    private double _stateSince; // real time
    /// <summary>
    /// A function and not a text, so that it can be made again after a language switch.
    /// </summary>
    private Func<string>? _message; // instead of the name of the step
    private bool _isStale; // the text has to be made again
    /// <summary>
    /// What the download text was last made from. The bytes that have arrived aren't in it, so they
    /// alone don't cause a new text.
    /// </summary>
    private (EBundlesLoadingStatus Status, long Total, int Attempt, int Seconds) _shown;

    public void Construct(
        ProjectScopeEntryPoint startUp, ILocalizationController localization, IBundlesLoader bundles, ReturnToMenuService menu)
    {
        (_startUp, _localization, _bundles, _menu) = (startUp, localization, bundles, menu);
        _texts = new LoaderTexts(localization);
    }

    /// <summary>Null when the disk is not to blame.</summary>
    private Func<string>? DiskTrouble => DiskSpace.IsClosed(Host.Options.DataFolder) ? () => _texts.DiskClosed(Host.Options.DataFolder)
        : DiskSpace.IsShort(Host.Options.DataFolder) ? _texts.DiskFull
        : _startUp.IsSourceOutOfRoom ? _texts.SourceOutOfRoom : null;

    /// <summary>
    /// Any message ends the download display until the next state clears it.
    /// </summary>
    private bool IsDownloading => _message is null && _state is (LoadLocalization or LoadBundles);

    public void Update(float delta)
    {
        // Say sets _message, so this holds for one frame only. It stands before the text is made,
        // which lets the message appear in the same frame.
        if (_message is null && _state == CheckClientVersion && Host.Time.RealTime > _stateSince + PatienceSeconds)
            Say(_texts.StillAsking);
        if (IsDownloading)
            ShowDownload(_bundles.Progress);
        else if (_isStale)
            downloadScreen.UpdateLoadingText(_message?.Invoke() ?? _startUp.GetStateName(_state));
        // Cleared last, since ShowDownload reads it as well.
        _isStale = false;
    }

    protected override void OnStarted()
    {
        // Inactive labels are included, so those on a hidden screen have their language before
        // they show.
        _labels = Host.Scenes.FindAll<LoaderLocalizedLabel>(includeInactive: true);
        OnLanguageSwitched();
        downloadScreen.StartDisplayDownload();
        OnStateChanged(CheckClientVersion); // announced before anybody could listen
        _startUp.InitializationStateChanged += OnStateChanged;
        _startUp.InitializationStepFailed += OnStepFailed;
        _startUp.InitializationFailed += OnFailed;
        _startUp.ClientVersionCheckBlocked += OnVersionBlocked;
        _localization.LanguageSwitched += OnLanguageSwitched;
        HandOverAsync(Object.LifeToken).Forget();
        if (Host.TryGet<HomeWorld>(out var world))
            Host.Tasks.Observe(() => world.Fault, OnWorldFailed, Object.LifeToken);
    }

    protected override void OnDestroyed()
    {
        // May be the second time, after OnWorldFailed; removing a handler that is gone does
        // nothing. The language handler stays until here, so the block screen can still be
        // translated.
        StopListening();
        _localization.LanguageSwitched -= OnLanguageSwitched;
    }

    private void StopListening()
    {
        _startUp.InitializationStateChanged -= OnStateChanged;
        _startUp.InitializationStepFailed -= OnStepFailed;
        _startUp.InitializationFailed -= OnFailed;
        _startUp.ClientVersionCheckBlocked -= OnVersionBlocked;
    }

    private async Task HandOverAsync(CancellationToken token)
    {
        await _startUp.WaitInitializationAsync(token);
        _menu.Return();
    }

    private void OnStateChanged(EProjectInitializationState state)
    {
        (_state, _stateSince) = (state, Host.Time.RealTime);
        // Bars count from 0, one below the state's number: state 3 fills bars 0 and 1 and begins
        // bar 2.
        downloadScreen.Step = (int)state - 1;
        // Takes away what was said about the step before, such as a retry or a long wait.
        Say(null);
    }

    private void OnStepFailed(EProjectInitializationState state, int attempt)
    {
        if (!IsDownloading) // a download tells about its attempts itself
            Say(DiskTrouble ?? (() => _texts.Retry(_startUp.GetStateName(state), attempt)));
    }

    private void OnFailed()
    {
        var isClosed = DiskSpace.IsClosed(Host.Options.DataFolder);
        // The hint on the block screen speaks of the folder below, and this line is where its path
        // appears.
        Say(isClosed ? () => Host.Options.DataFolder : _texts.Failed);
        blockScreen.ShowGivenUp(isClosed, _startUp.IsSourceOutOfRoom);
    }

    private void OnWorldFailed(Exception? fault)
    {
        // The watch can also report that there is no fault, which needs no answer.
        if (fault is null)
            return;

        StopListening(); // it would soon say that nobody answers, which is no news
        Say(ApiClient.FindInnerException<ClosedFolderException>(fault) is { } closed ? () => closed.Folder
            : ApiClient.FindInnerException<NewerSaveException>(fault) is not null ? _texts.Outdated
            : _texts.Failed);
        blockScreen.ShowWorldFailed(fault);
    }

    private void OnVersionBlocked(EClientVersionStatus status, string requiredVersion, string storeUrl)
    {
        if (status == EClientVersionStatus.Outdated)
        {
            Say(_texts.Outdated);
            blockScreen.ShowUpdateRequired(storeUrl);
        }
        else if (status == EClientVersionStatus.Untrusted)
        {
            Say(_texts.WrongAddress);
            blockScreen.ShowWrongAddress();
        }
        else
        {
            // Every status other than the two above ends here, where the player can ask for
            // another check.
            Say(_texts.CheckFailed);
            blockScreen.ShowCheckFailed(RetryClientVersionCheck);
        }
    }

    private void RetryClientVersionCheck()
    {
        // Hidden first, so a check that is blocked again at once can bring the screen back.
        blockScreen.Hide();
        _startUp.RetryClientVersionCheck();
    }

    private void OnLanguageSwitched()
    {
        // The labels translate themselves below; the status line is made by Update and needs this
        // mark.
        _isStale = true;
        foreach (var label in _labels)
            label.Localize(_localization);
    }

    private void Say(Func<string>? message) => (_message, _isStale) = (message, true);

    private void ShowDownload(in BundlesLoadingProgress progress)
    {
        var now = (progress.Status, progress.TotalBytes, progress.Attempt, LoaderTexts.SecondsLeft(progress));
        if (_isStale || now != _shown)
        {
            _shown = now;
            // 52428800 bytes become 50 megabytes. The total goes in before the current amount,
            // whose fraction depends on it.
            downloadScreen.SetTotalProgress(progress.TotalBytes / BytesInMegabyte);
            // The disk is asked only during a retry, and only when the text is due, not in each
            // frame.
            var trouble = progress.Status == EBundlesLoadingStatus.Retrying ? DiskTrouble : null;
            downloadScreen.UpdateLoadingText(trouble?.Invoke() ?? _texts.Download(_startUp.GetStateName(_state), progress));
        }

        // Outside the condition, so the bar keeps moving while the text stays the same.
        downloadScreen.SetCurrentProgress(progress.DownloadedBytes / BytesInMegabyte);
    }
}
