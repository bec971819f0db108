/*
 * Brings the program up through a fixed chain of steps, started by OnScopeStart and cancelled by
 * Dispose. RunAsync first holds in WaitActualVersionAsync until the version is accepted, then
 * hands the steps one by one to RunStepAsync, which repeats a failing step and reports through the
 * events. A step that uses up its attempts without a fallback ends the chain with
 * InitializationFailed. WaitInitializationAsync waits for _initialized, which is set only after
 * the last step. The first state is announced from within OnScopeStart itself, so a listener that
 * subscribes later misses it.
 */
using System.Net;
using Korvane.Game.API;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.ClientVersioning;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.DeviceInfo;
using Korvane.Game.Infrastructure.Loader;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Infrastructure.Network.CustomNetworkManager;
using Korvane.Game.Infrastructure.Utils;
using Quillon.Scopes;
using Quillon.Tasks;
using static Korvane.Game.Infrastructure.Scope.EProjectInitializationState;

namespace Korvane.Game.Infrastructure.Scope;

/// <summary>The start-up: checks the version, then runs one step after the other, each as often as it takes.</summary>
public sealed class ProjectScopeEntryPoint(
    IAssetProvider assets, IBundlesLoader bundles, ILocalizationController texts, IConfigService configs,
    IClientVersionService versions, NetworkManagerService network, IDeviceGraphicsService graphics, ShaderUtils shaders,
    EarlyLogin login, FrameTasks tasks) : IScopeStart, IDisposable
{
    private const int MaxStepAttempts = 10;
    private const int DeviceGraphicsAttempts = 3;
    /// <summary>
    /// The wait grows by a second per attempt up to this limit: 1, 2, 3, 4, 5, 5 and so on. Ten
    /// failures wait 40 seconds in all and three wait 6, besides the time the step itself takes.
    /// </summary>
    private const int MaxStepRetryDelaySeconds = 5;

    /// <summary>
    /// GetStateName looks a state up here without a check, so one that is missing makes it throw
    /// KeyNotFoundException. A new step needs its entry here as well.
    /// </summary>
    private static readonly Dictionary<EProjectInitializationState, LocalizedText> StateNames = new()
    {
        [CheckClientVersion] = new(LoaderLocalizationKeys.CheckClientVersion, "Check client version"),
        [InitializeAddressables] = new(LoaderLocalizationKeys.InitializeAddressables, "Initialize addressables"),
        [LoadLocalization] = new(LoaderLocalizationKeys.LoadLocalization, "Load localization"),
        [InitializeLocalization] = new(LoaderLocalizationKeys.InitializeLocalization, "Initialize localization"),
        [LoadBundles] = new(LoaderLocalizationKeys.LoadBundles, "Load bundles"),
        [WaitLoadingAddressables] = new(LoaderLocalizationKeys.WaitLoadingAddressables, "Wait loading addressables"),
        [InitializeNetwork] = new(LoaderLocalizationKeys.InitializeNetwork, "Initialize network"),
        [InitializeConfigs] = new(LoaderLocalizationKeys.InitializeConfigs, "Initialize configs"),
        [DetectDeviceGraphics] = new(LoaderLocalizationKeys.DetectDeviceGraphics, "Detect device graphics"),
        [WarmUpShaders] = new(LoaderLocalizationKeys.WarmUpShaders, "Warm Up Shaders"),
    };

    private readonly CancellationTokenSource _life = new();
    private bool _clientVersionRetryRequested;
    private bool _initialized;

    public event Action<EProjectInitializationState>? InitializationStateChanged;

    /// <summary>Says which attempt it was, counted from 1.</summary>
    public event Action<EProjectInitializationState, int>? InitializationStepFailed;

    /// <summary>Nothing more will happen until the program is started again.</summary>
    public event Action? InitializationFailed;

    /// <summary>With the required version and the page that has it. Waits for <see cref="RetryClientVersionCheck"/>.</summary>
    public event Action<EClientVersionStatus, string, string>? ClientVersionCheckBlocked;

    /// <summary>The services have no room for what they should send. Nothing on this machine can change that.</summary>
    public bool IsSourceOutOfRoom { get; private set; }

    public void OnScopeStart() => RunAsync(_life.Token).Forget();

    public void Dispose()
    {
        // Cancelling comes first, because a disposed source can no longer be cancelled and the
        // waits in RunAsync would go on.
        _life.Cancel();
        _life.Dispose();
    }

    /// <summary>Never ends after a failed start-up, except by the token.</summary>
    public async Task WaitInitializationAsync(CancellationToken token)
    {
        if (!_initialized)
            await tasks.Until(() => _initialized, token: token);
    }

    public string GetStateName(EProjectInitializationState state) => texts.Localize(StateNames[state]);

    public void RetryClientVersionCheck() => _clientVersionRetryRequested = true;

    private async Task RunAsync(CancellationToken token)
    {
        try
        {
            graphics.StartRequest();
            // This runs outside RunStepAsync: an exception from the check is not retried but goes
            // straight to the catch below and ends the start-up.
            await WaitActualVersionAsync(token);
            // The login begins only once the version is accepted and is not awaited, so the steps
            // below run beside it.
            login.BeginAsync().Forget();
            await RunStepAsync(InitializeAddressables, () => assets.InitializeAddressablesAsync(token), token);
            await RunStepAsync(LoadLocalization, () => bundles.LoadLocalizationAsync(token), token);
            await RunStepAsync(InitializeLocalization, texts.InitializeAsync, token);
            await RunStepAsync(LoadBundles, () => bundles.LoadAsync(token), token);
            await RunStepAsync(WaitLoadingAddressables, () => assets.WaitLoadingAsync(token), token);
            await RunStepAsync(InitializeNetwork, network.InitializeAsync, token);
            await RunStepAsync(InitializeConfigs, configs.InitializeAsync, token);
            // The only step with a fallback. After three failures ApplyRamDetection takes over and
            // the chain goes on, so this step cannot end the start-up by failing.
            await RunStepAsync(DetectDeviceGraphics, graphics.ApplyAsync, token, graphics.ApplyRamDetection, DeviceGraphicsAttempts);
            await RunStepAsync(WarmUpShaders, () => shaders.WarmUpShaders(token), token);
            _initialized = true;
        }
        catch (Exception e) when (!token.IsCancellationRequested)
        {
            Log.Error("Project initialization aborted", e);
            InitializationFailed?.Invoke();
        }
    }

    private async Task WaitActualVersionAsync(CancellationToken token)
    {
        InitializationStateChanged?.Invoke(CheckClientVersion);
        while (await versions.CheckAsync(token) is var status and not EClientVersionStatus.Actual)
        {
            // Cleared before the event, so that a listener may call RetryClientVersionCheck
            // straight from its handler. Clearing it afterwards would lose that request and leave
            // the loop waiting for another.
            _clientVersionRetryRequested = false;
            ClientVersionCheckBlocked?.Invoke(status, versions.RequiredVersion, versions.StoreUrl);
            await tasks.Until(() => _clientVersionRetryRequested, token: token);
            InitializationStateChanged?.Invoke(CheckClientVersion);
        }
    }

    /// <summary>
    /// Returns after a success or once the fallback has been tried, and throws when all attempts
    /// are used up and there is none. After the token is cancelled, the filter lets exceptions
    /// through, neither logged nor retried; a cancellation from elsewhere counts as a failed
    /// attempt.
    /// </summary>
    private async Task RunStepAsync(EProjectInitializationState state, Func<Task> step, CancellationToken token,
        Action? fallback = null, int maxAttempts = MaxStepAttempts)
    {
        InitializationStateChanged?.Invoke(state);
        Exception? last = null;
        for (var attempt = 1; attempt <= maxAttempts; attempt++)
        {
            try
            {
                await step();
                return;
            }
            catch (Exception e) when (!token.IsCancellationRequested)
            {
                Log.Error($"Initialization step {state} failed, attempt {attempt}", last = e);
                // Judged anew at each failure: status 507 sets it, a failure of another kind
                // clears it, and a success leaves it alone. It is set before the event so that
                // listeners can read it there.
                IsSourceOutOfRoom = ApiClient.FindInnerException<HttpRequestException>(e)?.StatusCode == HttpStatusCode.InsufficientStorage;
                InitializationStepFailed?.Invoke(state, attempt);
                await tasks.RealDelay(Math.Min(attempt, MaxStepRetryDelaySeconds), token);
            }
        }

        if (fallback is null)
            throw new InvalidOperationException($"Initialization step {state} failed {maxAttempts} times", last);

        Log.Warning($"Initialization step {state} failed {maxAttempts} times, the fallback is used");
        try
        {
            // What the fallback throws is only logged, since letting it out would end the whole
            // start-up.
            fallback();
        }
        catch (Exception e)
        {
            Log.Error($"Initialization step {state} fallback failed", e);
        }
    }
}
