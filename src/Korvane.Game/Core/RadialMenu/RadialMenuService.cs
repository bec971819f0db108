using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.RadialMenu.ButtonHandlers;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Factory;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.Infrastructure.Interfaces;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.UI;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.RadialMenu;

namespace Korvane.Game.Core.RadialMenu;

/// <summary>
/// Rings of things to do: one for the player, others about whatever is selected. A ring may lead to the next. Each goes by the
/// class of its handler.
/// </summary>
public sealed class RadialMenuService : IGameScopeInitializable, IDisposable
{
    private readonly Stack<Level> _stack = new(); // the top is on the screen
    private readonly RadialMenuHandlerContainer _handlers;
    private readonly IRadialMenuPresenter _presenter;
    private readonly TriggerInteractionService _triggers;
    private readonly ILocalPlayerProvider _players;
    private readonly IFactory _factory;
    private readonly INotificationService _notices;
    private readonly NicknamesService _nicknames;
    private readonly ScreenKeys _keys;
    private readonly GameConfig<RadialMenuServiceConfig> _config;
    private readonly ISharedInputMap? _sharedInputMap; // a map may be missing
    private DynamicButtons? _dynamicButtons; // null until the configuration has arrived

    public RadialMenuService(RadialMenuHandlerContainer handlers, IRadialMenuPresenter presenter, TriggerInteractionService triggers,
        ILocalPlayerProvider players, IFactory factory, INotificationService notices, NicknamesService nicknames, IInputService input, ScreenKeys keys, GameConfig<RadialMenuServiceConfig> config)
    {
        (_handlers, _presenter, _triggers, _players, _factory, _notices, _nicknames, _keys, _config) =
            (handlers, presenter, triggers, players, factory, notices, nicknames, keys, config);
        input.TryGetInputMap(out _sharedInputMap);
    }

    public bool IsOpen => _stack.Count > 0;

    public void Initialize()
    {
        _dynamicButtons = new DynamicButtons(_config.Value, _factory);
        _handlers.Initialize(new RingTools(this, _presenter, _factory, _notices));
        _presenter.ButtonClicked += OnButtonClicked;
        _presenter.BackRequested += StepBack;
        _keys.Opening += UnloadMenu;
        _sharedInputMap?.RadialMenuPerformed += OnRadialMenuPerformed;
        _sharedInputMap?.SpecialInteractionPerformed += OnSpecialInteraction;
        _players.GetPlayerOnSpawned(player => player.ActionStateMachine?.Changed += OnActionChanged);
    }

    public void Dispose()
    {
        _presenter.ButtonClicked -= OnButtonClicked;
        _presenter.BackRequested -= StepBack;
        _keys.Opening -= UnloadMenu;
        _sharedInputMap?.RadialMenuPerformed -= OnRadialMenuPerformed;
        _sharedInputMap?.SpecialInteractionPerformed -= OnSpecialInteraction;
        UnloadMenu();
    }

    /// <summary>Replaces whatever ring is open.</summary>
    public void ShowMenu(Type menu) => ShowMenu(menu, payload: default(object));

    /// <param name="payload">What the ring is about; those who add and hide buttons hear of it.</param>
    public void ShowMenu<T>(Type menu, T payload) => Show(menu, payload, payload as IPlayer, isSubMenu: false);

    /// <summary>The player can step back from it to the ring before.</summary>
    public void ShowSubMenu<TMenu>() where TMenu : BaseRadialMenuButtonsHandler => ShowSubMenu<TMenu, object?>(null);

    /// <param name="about">Whom it concerns, unless the payload or the ring before says so.</param>
    public void ShowSubMenu<TMenu, T>(T payload, IPlayer? about = null) where TMenu : BaseRadialMenuButtonsHandler =>
        Show(typeof(TMenu), payload, about ?? payload as IPlayer, isSubMenu: true);

    public void UnloadMenu()
    {
        CloseTop();
        _stack.Clear();
        _presenter.UnloadMenu();
    }

    /// <summary>Says which ring the special key opens at markers of exactly this class. The same key closes it.</summary>
    public void AddSpecialInteractionHandler<TMarker>(Action<TMarker> open) where TMarker : class, ITriggerMarker =>
        _triggers.AddInteractionHandler<TMarker>(EInteractionController.Special, marker =>
        {
            if (IsOpen)
                UnloadMenu();
            else
                open((TMarker)marker);
        });

    private void OnRadialMenuPerformed()
    {
        if (IsOpen)
            UnloadMenu();
        else if (_config.Value.DefaultType is { } menu)
            ShowMenu(menu);
    }

    /// <summary>Whom the ring is about may stand behind the player by now, and then no marker hears the key.</summary>
    private void OnSpecialInteraction()
    {
        if (IsOpen && _triggers.TryGetInteractionButtonController(EInteractionController.Special, out var special) && special.Selected is null)
            UnloadMenu();
    }

    /// <summary>Whoever gets up again has other things in mind, and may be in hospital by then.</summary>
    private void OnActionChanged(Type action)
    {
        if (action == typeof(RagdollState))
            UnloadMenu();
    }

    private void Show<T>(Type menu, T payload, IPlayer? about, bool isSubMenu)
    {
        if (!_config.Value.Configs.TryGetValue(menu, out var config) || _players.Player is not { } player)
            return;

        var person = about ?? (isSubMenu && _stack.TryPeek(out var before) ? before.Person : null);
        if (!IsOpen)
            _keys.MakeRoom();
        CloseTop();
        if (!isSubMenu)
            _stack.Clear();
        OpenTop(new(menu, person, () =>
            [.. _dynamicButtons!.Get(config, player, payload).Where(button => !button.NeedsAnswer || person is not { SyncDataFromServer.IsKnocked: true })]));
    }

    private void OpenTop(Level level)
    {
        _stack.Push(level);
        _presenter.LoadMenu(level.GetButtons(), level.Person is { } person ? _nicknames.GetNicknameByOrderedId(person.OrderedPlayerId, forChat: false) : "");
        _handlers.HandleOpen(level.Menu);
    }

    private void CloseTop()
    {
        if (_stack.TryPeek(out var level))
            _handlers.HandleClose(level.Menu);
    }

    private void StepBack()
    {
        if (_stack.Count < 2)
        {
            UnloadMenu();
            return;
        }

        CloseTop();
        _stack.Pop();
        OpenTop(_stack.Pop()); // what can be done may have changed meanwhile
    }

    private void OnButtonClicked(int id)
    {
        if (_stack.TryPeek(out var level))
            _handlers.Handle(level.Menu, id);
    }

    /// <param name="Person">Whom it concerns. Their name stands on it, since others may stand beside them.</param>
    private readonly record struct Level(Type Menu, IPlayer? Person, Func<ButtonViewData[]> GetButtons);
}
