/*
 * Holds what the apps of the phone have in common. Enter fetches the app's screen and switches to
 * it, so derived states call it before they touch ScreenView, and then add their own buttons and
 * subscriptions. The return button keeps a single handler at a time, and Navigate hands over to
 * the state machine that all apps share.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Phone;
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.StateMachine;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.Phone.ScreenView;

namespace Korvane.Game.Meta.Phone.States;

/// <summary>What all apps share.</summary>
public sealed record BasePhoneStateContainer(
    IPlayer Player, PhoneData PhoneData, PhoneStateMachineConfig Config, INetworkMoneyProvider MoneyProvider,
    INetworkPhoneProvider PhoneProvider, PhoneStateMachine StateMachine, IPhonePresenter Presenter,
    INotificationService NotificationService, ILocalizationController LocalizationController);

/// <summary>An app: it fills its screen when it is entered, and takes back every subscription when it is left.</summary>
public abstract class BasePhoneState<TScreenView>(BasePhoneStateContainer container) : IPhoneState, IExitableState
    where TScreenView : BaseScreenView
{
    /// <summary>
    /// Kept because only the same delegate can be taken off the event again.
    /// </summary>
    private Action? _onReturnPerformed; // null without a back button

    protected BasePhoneStateContainer Container => container;
    protected TScreenView ScreenView { get; private set; } = null!; // from the first entry on
    protected ulong Balance => container.MoneyProvider.GetMoney(EBalanceType.Phone);

    public virtual void Enter()
    {
        ScreenView = container.Presenter.GetScreenView<TScreenView>();
        container.Presenter.SwitchScreenView<TScreenView>();
    }

    public virtual void Exit()
    {
    }

    /// <summary>It does one thing, the last that was named.</summary>
    protected void ShowReturnButton(Action onReturnPerformed)
    {
        // Takes off the former handler first, or one press would run both.
        HideReturnButton();
        _onReturnPerformed = onReturnPerformed;
        container.Presenter.ReturnPerformed += onReturnPerformed;
        container.Presenter.DisplayBackButton(true);
    }

    protected void HideReturnButton()
    {
        container.Presenter.DisplayBackButton(false);
        // With no handler set this removes null, which changes nothing, so apps may hide the
        // button without having shown it.
        container.Presenter.ReturnPerformed -= _onReturnPerformed;
        _onReturnPerformed = null;
    }

    protected void ShowCloseButton(bool show) => container.Presenter.DisplayCloseButton(show);

    /// <summary>
    /// The usual way back, to the menu; apps use it for the shared button and for their own.
    /// </summary>
    protected void OnReturnPerformed() => Navigate(typeof(MenuState));

    protected void Navigate(Type type) => container.StateMachine.Navigate(type);

    /// <summary>
    /// For apps that need something to start with, such as a contact or a number; the constraint
    /// lets only states through that accept this payload.
    /// </summary>
    protected void Navigate<TState, TPayload>(TPayload payload) where TState : class, IPayloadEnterableState<TPayload> =>
        container.StateMachine.Enter<TState, TPayload>(payload);
}

/// <summary>The phone is in the pocket.</summary>
public sealed class EmptyState : IPhoneState
{
    public void Enter()
    {
    }
}
