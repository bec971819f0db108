/*
 * Runs the phone from the moment it is asked for until it is put away. A start first claims the
 * hand in TryTakeOut and then opens the view; when the presenter reports Ready, OnReady
 * subscribes, enters the home screen and then the app that was asked for, if any. When it reports
 * Closing, BreakInteraction takes all of that back. The two must stay mirror images: what one
 * subscribes or starts, the other has to undo.
 */
using Korvane.Game.Core.Phone;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.ScriptedAnimation;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Factory;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.StateMachine;
using Korvane.Game.Meta.Phone.Services;
using Korvane.Game.Meta.Phone.States;
using Korvane.Game.UI;
using Korvane.Game.UI.Notification;
using Quillon.Scopes;
using SittingState = Korvane.Game.Core.Player.Actions.VehicleState;

namespace Korvane.Game.Meta.Phone;

/// <summary>Takes the phone out and puts it away: first the hand, then the screen.</summary>
public sealed class PhoneService(
    IFactory factory, IPhonePresenter presenter, GameConfig<PhoneStateMachineConfig> config, ILocalPlayerProvider players,
    ScriptedAnimationService animations, ScreenKeys keys, INotificationService notices, Host host)
    : IPhoneService, IScopeStart, IDisposable
{
    private const string Animation = "phone";

    private readonly PhoneIndicatorsService _indicators = new(host);
    private IPlayer? _player; // null before the spawn, like the next two
    private INetworkPhoneProvider? _network;
    private PhoneStateMachine? _states;
    private Action? _enterWanted; // an app that waits for the screen
    /// <summary>
    /// True from OnReady to BreakInteraction. It keeps a second BreakInteraction, such as the one
    /// from Dispose, from undoing everything twice.
    /// </summary>
    private bool _isOut;

    public void OnScopeStart()
    {
        presenter.Ready += OnReady;
        presenter.Closing += BreakInteraction;
        players.GetPlayerOnSpawned(OnPlayerSpawned);
        keys.Opens("Shared/Phone", StartInteraction);
    }

    public void Dispose()
    {
        presenter.Ready -= OnReady;
        presenter.Closing -= BreakInteraction;
        BreakInteraction();
    }

    public void StartInteraction()
    {
        // A phone that is already out stays in the app it shows. Only the generic overloads lead
        // elsewhere.
        if (!presenter.IsReady && TryTakeOut())
            presenter.OpenView();
    }

    public void StartInteraction<TState>() where TState : class, IPhoneState => Start(() => _states!.Enter<TState>());

    public void StartInteraction<TState, TPayload>(TPayload payload) where TState : class, IPayloadEnterableState<TPayload> =>
        Start(() => _states!.Enter<TState, TPayload>(payload));

    public bool IsReading(uint number) => _isOut && _states!.IsReading(number);

    public void BreakInteraction()
    {
        // Dropped even if the phone never came out, else the app would open by itself the next
        // time.
        _enterWanted = null;
        if (!_isOut)
            return;

        // Cleared before the steps below, so that a call that comes back here from one of them
        // returns at once.
        _isOut = false;
        _states!.Exit();
        _states.Enter<EmptyState>();
        _indicators.Changed -= presenter.UpdateIndicators;
        _indicators.Stop();
        presenter.ClosePerformed -= presenter.CloseView;
        // Comes before the animation stops, so that a change of action caused by the stop no
        // longer reaches OnActionChanged.
        _player!.ActionStateMachine!.Changed -= OnActionChanged;
        // Another animation may have taken over by now: CallPose also listens to Closing and may
        // have raised the phone to the ear. That one must go on.
        if (animations.CurrentAnimationId == Animation)
            animations.Stop();
    }

    private void OnPlayerSpawned(IPlayer player)
    {
        (_player, _network) = (player, player.NetworkProviders.Get<INetworkPhoneProvider>());
        _states = new PhoneStateMachine(player, presenter, config.Value, factory);
        player.SyncDataFromServer.ConvoyStateChanged += _ =>
        {
            // The event only gives the occasion, and the handcuffs are read afresh: a change
            // without them leaves the phone out.
            if (_isOut && player.SyncDataFromServer.IsHandcuffed)
                presenter.CloseView();
        };
    }

    private void Start(Action enter)
    {
        if (presenter.IsReady)
        {
            enter();
            return;
        }

        if (!TryTakeOut())
            return;

        // Stored before the view opens, because OnReady would find nothing to enter if Ready came
        // within that call.
        _enterWanted = enter;
        presenter.OpenView();
    }

    /// <summary>At the wheel and beside it nobody sees the hand.</summary>
    private bool TryTakeOut()
    {
        // In a vehicle only the permission is asked and no animation plays. Otherwise the
        // animation itself has to start, and its refusal is the answer. The alias SittingState is
        // the player's action, not the phone app that is also called VehicleState.
        if (_player?.ActionStateMachine?.CurrentStateIs(typeof(SittingState)) == true
            ? _player.Possibility.HasPossibility(EPossibility.PhoneInteraction)
            : animations.TryPlay(Animation, returnToMotionOnEnd: false, ended: null, EPossibility.PhoneInteraction))
            return true;

        notices.AddNotification(new NotificationData(ENotificationType.Warning, "_notAllowed", isLocalized: true));
        return false;
    }

    private void OnReady()
    {
        _isOut = true;
        _network!.RequestPhoneData();
        _indicators.Changed += presenter.UpdateIndicators;
        _indicators.Start();
        // Fills the bar at once instead of waiting for the next Changed.
        presenter.UpdateIndicators(_indicators.GetData());
        _states!.Enter<MenuState>();
        presenter.ClosePerformed += presenter.CloseView;
        _player!.ActionStateMachine!.Changed += OnActionChanged;
        // Taken out of the field before it runs, so that it is entered once and not again at the
        // next opening.
        var enter = _enterWanted;
        _enterWanted = null;
        if (enter is null)
            return;

        enter();
        presenter.LeaveOnEscape();
    }

    /// <summary>Whoever was walking comes to rest with the phone in the hand. Anything else takes it away.</summary>
    private void OnActionChanged(Type state)
    {
        // The new state's type plays no part; the machine's IsCalm decides.
        if (!_player!.ActionStateMachine!.IsCalm)
            presenter.CloseView();
    }
}
