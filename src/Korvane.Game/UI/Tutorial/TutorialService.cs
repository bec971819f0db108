using Korvane.Game.Core.Player;
using Korvane.Game.Core.Vehicle.GasStation;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Bootstrap;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Curtain;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.WorldStreaming;
using Korvane.Game.UI.Tutorial.Targets;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Input;
using Quillon.Interface;
using Quillon.Physics.Vehicles;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.Game.UI.Tutorial;

/// <summary>
/// Shows newcomers the HUD by putting one thing after the other into the light: on arrival, the first time at the wheel, and the
/// first time at a petrol station. Whoever clicks into the light, or presses the key beside it, goes on.
/// </summary>
public sealed class TutorialService(
    IViewService views, GameConfig<TutorialServiceConfig> config, ProjectConfig project, StreamingAssetManagerService streaming,
    IVehicleInteractionService vehicles, Own<IPlayer> own, GasStationService stations, TutorialProgress progress, IInputService maps, InputSystem input,
    InterfaceSystem screens, ICurtainService curtain, CarInputManager pedals, Clock clock, FrameTasks tasks) : IScopeStart, IDisposable
{
    private const int TargetResolveRetries = 30; // frames
    private const float BetweenStepsSeconds = 0.3f, ReadingSeconds = 4, StandingSpeed = 3, Foot = 0.1f; // km/h, and how far a pedal moves by itself
    private const float StandingPace = 0.3f, Glance = 100; // metres a second; and pixels, since a worn stick or a trembling hand never quite rests
    private const double StandingSeconds = 0.5, ParkedSeconds = 3; // who turns round goes on, and so does who has only bumped into something
    private const double GazeSeconds = 1; // more, since whoever looks round rests the mouse now and then

    private readonly TutorialViewProvider _screen = views.GetViewProvider<TutorialViewProvider>();
    private readonly ChatViewProvider _chat = views.GetViewProvider<ChatViewProvider>();
    private readonly RadialMenuViewProvider _ring = views.GetViewProvider<RadialMenuViewProvider>();
    private readonly TutorialTargetResolver _targets = new(views);
    private readonly CancellationTokenSource _life = new();
    private IUIInputMap? _pointer; // null before the start
    private ICameraInputMap? _head; // likewise
    private bool _isRunning;
    private Vector3 _feet; // in the frame before
    private double _lastStep;

    /// <summary>The street ahead must not grow dark, nor the water before an angler.</summary>
    private bool IsBusy => vehicles.InVehicle
        ? vehicles is { Seat.IsDriver: true, Vehicle: { IsInitialized: true } vehicle }
            && (MathF.Abs(vehicle.StateListener.Speed) > StandingSpeed || Math.Max(pedals.Current.Throttle, pedals.Current.Brake) > Foot)
        : own.Value is { ActionStateMachine.HasFreeHands: false };

    public void OnScopeStart()
    {
        maps.TryGetInputMap(out _pointer);
        maps.TryGetInputMap(out _head);
        streaming.WorldLoaded += OnWorldLoaded;
        vehicles.Entered += OnVehicleEntered;
        stations.PlayerEnteredGasStation += OnPlayerEnteredGasStation;
        stations.Refuelled += OnRefuelled;
    }

    public void Dispose()
    {
        streaming.WorldLoaded -= OnWorldLoaded;
        vehicles.Entered -= OnVehicleEntered;
        stations.PlayerEnteredGasStation -= OnPlayerEnteredGasStation;
        stations.Refuelled -= OnRefuelled;
        _life.Cancel();
    }

    private void OnWorldLoaded() => Begin(progress.IsPlayerDone, config.Value.PlayerSteps, progress.SetPlayerDone, config.Value.PlayerStartDelaySeconds);

    private void OnVehicleEntered()
    {
        if (vehicles.Seat is { IsDriver: true })
            Begin(progress.IsVehicleDone, config.Value.VehicleSteps, progress.SetVehicleDone);
    }

    private void OnPlayerEnteredGasStation()
    {
        if (vehicles.InVehicle)
            Begin(progress.IsRefuelingDone, config.Value.RefuelingSteps, progress.SetRefuelingDone);
    }

    private void OnRefuelled()
    {
        if (project.Data.UseTutorial)
            progress.SetRefuelingDone();
    }

    /// <summary>Never two at once; the one that comes too early begins at its next occasion.</summary>
    private void Begin(Func<bool> isDone, IReadOnlyList<TutorialStepConfig> steps, Action complete, float delay = 0)
    {
        if (project.Data.UseTutorial && !_isRunning && !isDone())
            tasks.Detach(RunSequenceAsync(steps, isDone, complete, delay));
    }

    private async Task RunSequenceAsync(IReadOnlyList<TutorialStepConfig> steps, Func<bool> isDone, Action complete, float delay)
    {
        _isRunning = true;
        try
        {
            await tasks.Until(() => !curtain.IsShown, token: _life.Token);
            if (delay > 0)
                await tasks.Delay(delay, _life.Token);
            var (isRead, isMissed) = (steps.Count == 0, false);
            if (steps.Count > 0)
            {
                await tasks.Until(() => !views.ContainsFullscreenView(), token: _life.Token); // only a window that comes later hides the lesson
                _screen.Show();
                await tasks.Until(() => _screen.IsReady, token: _life.Token);
                foreach (var step in steps)
                {
                    if (isRead || isMissed)
                        await PlayAsync();
                    var seconds = await RunStepAsync(_screen.View!, step, isDone);
                    isRead |= seconds >= ReadingSeconds;
                    isMissed |= seconds is > 0 and < ReadingSeconds;
                }
            }

            if (isRead && !isMissed)
                complete(); // who only drove past the pumps sees it again next time
        }
        catch (OperationCanceledException)
        {
            // the player has left the city, and sees it again next time
        }
        finally
        {
            _screen.Hide();
            _isRunning = false;
        }
    }

    /// <summary>A while without any screen: whoever reads the map that a lesson has opened isn't in the street yet.</summary>
    private async Task PlayAsync()
    {
        await tasks.Delay(BetweenStepsSeconds, _life.Token); // the map may still be on its way
        await tasks.Until(() => screens.KeyOwner is null, token: _life.Token);
        await tasks.Delay(config.Value.PauseSeconds, _life.Token);
    }

    /// <summary>Asked in each frame: nobody wants the dark, and a free mouse, in the middle of a run or a drive.</summary>
    private bool HasStopped()
    {
        if (IsBusy || IsWalking())
            _lastStep = clock.ScaledTime;
        return clock.ScaledTime - _lastStep >= (vehicles is { InVehicle: true, Seat.IsDriver: true } ? ParkedSeconds : StandingSeconds);
    }

    private bool IsWalking()
    {
        if (vehicles.InVehicle || own.Value is not { Position: var feet })
            return false;

        var isWalking = Vector3.Distance(feet, _feet) > StandingPace * clock.Delta;
        _feet = feet;
        return isWalking;
    }

    /// <returns>How long it could be read: 0 where there is no such thing, for ever when the player has answered or knows it already.</returns>
    private async Task<double> RunStepAsync(TutorialView view, TutorialStepConfig step, Func<bool> isDone)
    {
        for (var seconds = 0.0; ;)
        {
            await tasks.Delay(BetweenStepsSeconds, _life.Token); // what the last key has opened may still be on its way
            _lastStep = clock.ScaledTime;
            await tasks.Until(() =>
            {
                if (screens.KeyOwner is not null)
                    _lastStep = clock.ScaledTime; // the ring closes before the screen opens that was chosen there
                else if (!vehicles.InVehicle && _head!.Look.Length() > Glance)
                    _lastStep = clock.ScaledTime + GazeSeconds; // the city comes first
                return isDone() || (HasStopped() && view.IsVisible && !input.IsTyping);
            }, token: _life.Token);
            if (isDone())
                return double.PositiveInfinity; // who has filled up meanwhile knows how

            Widget[] target = [];
            for (var attempt = 0; attempt < TargetResolveRetries && (target = _targets.Resolve(step, view)) is [];)
            {
                await tasks.NextFrame(token: _life.Token);
                if (view.IsVisible)
                    attempt++; // a window over the HUD hides everything
            }

            if (target is [])
                return seconds;

            view.Darken();
            var hole = view.ShowStep(TutorialTargetResolver.AreaOf(target), step);
            var start = clock.ScaledTime;
            var isAnswered = await WaitForAnswerAsync(view, hole, step, target);
            view.Clear();
            await tasks.NextFrame(token: _life.Token);
            if (isAnswered)
                return double.PositiveInfinity;

            seconds += clock.ScaledTime - start; // the ring, a walk, a drive or a fish has come in between, and the lesson returns after it, unless what it shows has gone
            if (seconds >= ReadingSeconds && !HasStopped())
                return seconds;
        }
    }

    /// <summary>A press that begins in the light and ends anywhere, the key, or one of those that close everything else.</summary>
    /// <returns>False if the player has opened the ring, set off or begun something else instead, which would be in the dark, or if nothing is left in the light.</returns>
    private async Task<bool> WaitForAnswerAsync(TutorialView view, Area hole, TutorialStepConfig step, Widget[] target)
    {
        var (hasBegun, isAnswered, isSubmitted) = (false, false, false);
        var (key, submit, cancel) = (input.Find(step.Action), input.Find("UI/Submit"), input.Find("UI/Cancel"));
        _pointer!.PressStarted += OnPressStarted;
        _pointer.PressCanceled += OnPressCanceled;
        key.Performed += OnKey;
        submit.Performed += OnSubmit;
        cancel.Performed += OnKey;
        try
        {
            await tasks.Until(() =>
            {
                isAnswered |= isSubmitted && !views.ContainsFullscreenView(); // else it was for a message above the lesson
                isSubmitted = false;
                if (step.Zone == ETutorialZone.Chat)
                    _chat.View?.Wake(); // or it would pale in the light
                return isAnswered || _ring.IsReady || !HasStopped() || (view.IsVisible && !Array.Exists(target, TutorialTargetResolver.IsSeen));
            }, token: _life.Token);
            return isAnswered || hasBegun; // who walks by the stick in the light has understood
        }
        finally
        {
            _pointer.PressStarted -= OnPressStarted;
            _pointer.PressCanceled -= OnPressCanceled;
            key.Performed -= OnKey;
            submit.Performed -= OnSubmit;
            cancel.Performed -= OnKey;
        }

        void OnPressStarted() => hasBegun |= view.IsVisible && hole.Contains(_pointer.PointerPosition);
        void OnPressCanceled() => isAnswered |= hasBegun;
        void OnKey(InputEvent press) => isAnswered |= IsHeard();
        void OnSubmit(InputEvent press) => isSubmitted |= IsHeard();
        bool IsHeard() => screens.KeyOwner == view && !input.IsTyping; // also the press that opens a window above it, not the one that closes it
    }
}
