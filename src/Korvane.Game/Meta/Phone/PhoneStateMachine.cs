/*
 * Builds the phone's apps for one player and switches between them. The constructor gathers what
 * they share in one container, which also carries this machine, so that an app can lead to
 * another. Add files each app twice: in States for the typed Enter that PhoneService uses, and in
 * the navigation map for Navigate, which knows the type only at run time.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Phone;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Vehicle.Service;
using Korvane.Game.Infrastructure.Factory;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.StateMachine;
using Korvane.Game.Meta.Achievements;
using Korvane.Game.Meta.Business;
using Korvane.Game.Meta.Gifts;
using Korvane.Game.Meta.Phone.Services;
using Korvane.Game.Meta.Phone.States;
using Korvane.Game.UI.DonationShop;
using Korvane.Game.UI.Map;
using Korvane.Game.UI.Menu.Settings.Views.Other;
using Korvane.Game.UI.Notification;

namespace Korvane.Game.Meta.Phone;

/// <summary>Which app is open. There is no way back but to the home screen.</summary>
public sealed class PhoneStateMachine : StateMachine
{
    /// <summary>
    /// A Type value can't serve as a generic argument, so each app's Enter is stored under its
    /// type: Navigate(typeof(BankState)) runs Enter&lt;BankState&gt;.
    /// </summary>
    private readonly Dictionary<Type, Action> _navigationMap = [];

    public PhoneStateMachine(IPlayer player, IPhonePresenter presenter, PhoneStateMachineConfig config, IFactory factory)
    {
        var (calls, contacts) = (factory.Resolve<ICallService>(), factory.Resolve<IContactsService>());
        var money = player.NetworkProviders.Get<INetworkMoneyProvider>()!;
        // The machine is handed out while States is still empty. An app that navigated from its
        // own constructor would reach only those added before it.
        var container = new BasePhoneStateContainer(player, player.Info.PhoneData, config, money,
            player.NetworkProviders.Get<INetworkPhoneProvider>()!, this, presenter,
            factory.Resolve<INotificationService>(), factory.Resolve<ILocalizationController>());
        var ownership = TryResolve<VehicleOwnershipService>();

        // Goes past Add, so Navigate can't reach it. PhoneService enters it when the phone is put
        // away.
        States.Add(typeof(EmptyState), new EmptyState());
        Add(new MenuState(TryResolve<VehiclesManagementService>(), TryResolve<BusinessService>(), container));
        Add(new DialingState(container, calls, contacts));
        Add(new MessagesState(factory.Resolve<IDialogsService>(), container));
        Add(new CallState(calls, contacts, container));
        Add(new BankState(container, money));
        Add(new SimState(container));
        Add(new SettingsState(container));
        Add(new NavigationState(container, factory.Resolve<MapSystem>(), player, TryResolve<IOtherSettingsService>()));
        Add(new VehicleState(container, ownership));
        Add(new CharacterState(container, factory.Resolve<NicknamesService>(), factory.Resolve<HardCurrencyService>(),
            TryResolve<AchievementsService>(), TryResolve<GiftsService>(), ownership, TryResolve<DonationService>()));

        T? TryResolve<T>() where T : class
        {
            // The result is dropped because null already says that the service is absent. The
            // states that take such a service get the null and must cope with it.
            factory.TryResolve<T>(out var service);
            return service;
        }
    }

    /// <summary>Nothing happens for what is no app.</summary>
    public void Navigate(Type type) => _navigationMap.GetValueOrDefault(type)?.Invoke();

    /// <inheritdoc cref="MessagesState.IsReading"/>
    public bool IsReading(uint number) => ActiveState is MessagesState messages && messages.IsReading(number);

    /// <summary>
    /// Tells the active state that it is left but doesn't replace it, which is why PhoneService
    /// enters EmptyState right after. A state that isn't exitable is passed over.
    /// </summary>
    public void Exit() => (ActiveState as IExitableState)?.Exit();

    private void Add<TState>(TState state) where TState : class, IPhoneState
    {
        // TState is inferred from the argument, so the key is the app's own class. Adding the same
        // class twice throws.
        States.Add(typeof(TState), state);
        _navigationMap.Add(typeof(TState), Enter<TState>);
    }
}
