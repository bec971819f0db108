using System.Diagnostics.CodeAnalysis;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Handlers;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.UI.GameViews;
using Quillon.Scopes;

namespace Korvane.Game.Core.Triggers.TriggerDetection;

/// <summary>
/// Offers the player what can be done here. A feature says what happens with its own class of markers; a press runs the
/// handlers of exactly that class.
/// </summary>
public sealed class TriggerInteractionService : IScopeStart, IDisposable
{
    private readonly HandlersMap<(EInteractionController, Type), ITriggerMarker> _handlers = new();
    private readonly Dictionary<EInteractionController, InteractionButtonController> _controllers = [];
    private readonly Dictionary<Type, Func<ITriggerMarker, bool>> _offers = []; // of those that aren't for everybody
    private readonly InteractionButtonControllerFactory _controllerFactory;
    private readonly ILocalPlayerProvider _players;
    private readonly IPlayerInputMap? _playerInputMap; // a map may be missing, then nothing can be pressed
    private readonly ISharedInputMap? _sharedInputMap;
    private readonly IVehicleInputMap? _vehicleInputMap;
    private readonly GameConfig<TriggerInteractionServiceConfig> _config;

    public TriggerInteractionService(GameConfig<TriggerInteractionServiceConfig> config, IInputService input, ILocalPlayerProvider players,
        InteractionButtonControllerFactory controllerFactory)
    {
        (_players, _controllerFactory, _config) = (players, controllerFactory, config);
        input.TryGetInputMap(out _playerInputMap);
        input.TryGetInputMap(out _sharedInputMap);
        input.TryGetInputMap(out _vehicleInputMap);
    }

    /// <summary>The player does what a button offers.</summary>
    public event Action? Pressed;

    public void OnScopeStart()
    {
        _playerInputMap?.InteractionPerformed += PressPlayer;
        _sharedInputMap?.SpecialInteractionPerformed += PressSpecial;
        _vehicleInputMap?.InteractionPerformed += PressVehicle;
        _players.GetPlayerOnSpawned(CreateControllers);
    }

    public void Dispose()
    {
        _playerInputMap?.InteractionPerformed -= PressPlayer;
        _sharedInputMap?.SpecialInteractionPerformed -= PressSpecial;
        _vehicleInputMap?.InteractionPerformed -= PressVehicle;
        DisposeControllers();
    }

    /// <summary>What a press does at all things of a kind, for as long as the city runs. The feature's offer says which button it is.</summary>
    /// <param name="isOffered">Whether the player could do it there at all; null for what everybody may try.</param>
    public void Answer<TMarker>(Action<TMarker> touched, Func<TMarker, bool>? isOffered = null) where TMarker : class, ITriggerMarker
    {
        AddInteractionHandler<TMarker>(TriggerTypeSprite.Find(typeof(TMarker)).Button, marker => touched((TMarker)marker));
        if (isOffered is not null)
            _offers[typeof(TMarker)] = marker => isOffered((TMarker)marker);
    }

    public void AddInteractionHandler<T>(EInteractionController controller, Action<ITriggerMarker> handler)
        where T : ITriggerMarker => _handlers.Add((controller, typeof(T)), handler);

    public void RemoveInteractionHandler<T>(EInteractionController controller, Action<ITriggerMarker> handler)
        where T : ITriggerMarker => _handlers.Remove((controller, typeof(T)), handler);

    public void Start(EInteractionController controller) => _controllers.GetValueOrDefault(controller)?.Start();

    /// <summary>Freezes the choice: its button stays as it is and keeps working.</summary>
    public void Stop(EInteractionController controller) => _controllers.GetValueOrDefault(controller)?.Stop();

    /// <summary>Changes what a press acts on, and nothing that is seen.</summary>
    public void SetSelectedMarker(EInteractionController controller, ITriggerMarker? marker) =>
        _controllers.GetValueOrDefault(controller)?.SetSelectedMarker(marker);

    public void SetDetector(EInteractionController controller, ITriggerDetector detector) =>
        _controllers.GetValueOrDefault(controller)?.SetTriggerDetector(detector);

    /// <summary>False before the local player has spawned.</summary>
    public bool TryGetInteractionButtonController(
        EInteractionController controller, [NotNullWhen(true)] out InteractionButtonController? found) =>
        _controllers.TryGetValue(controller, out found);

    private void CreateControllers(IPlayer player)
    {
        DisposeControllers();
        foreach (var (controller, config) in _config.Value.ControllerConfigs)
            _controllers[controller] = _controllerFactory.Create(controller, config, IsOffered);
        var detector = player.LocalSystems.Get<ITriggerDetector>()!;
        foreach (var onFoot in (ReadOnlySpan<EInteractionController>)[EInteractionController.Player, EInteractionController.Special])
        {
            SetDetector(onFoot, detector);
            Start(onFoot);
        }
    }

    private bool IsOffered(ITriggerMarker marker) => !_offers.TryGetValue(marker.GetType(), out var isOffered) || isOffered(marker);

    private void PressPlayer() => Press(EInteractionController.Player);
    private void PressSpecial() => Press(EInteractionController.Special);
    private void PressVehicle() => Press(EInteractionController.Vehicle);

    private void Press(EInteractionController controller)
    {
        if (_controllers.GetValueOrDefault(controller)?.Meant is not { } marker)
            return;

        Pressed?.Invoke();
        _handlers.Invoke((controller, marker.GetType()), marker);
    }

    private void DisposeControllers()
    {
        foreach (var controller in _controllers.Values)
            controller.Dispose();
        _controllers.Clear();
    }
}
