using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.Infrastructure.Interfaces;
using Korvane.Game.Infrastructure.LocalPlayerProvider;

namespace Korvane.Game.Meta.AdminPanel;

/// <summary>
/// The keys of the staff: one to fly, with Shift to stay on the ground and race along it instead, and one to go to the
/// place that is marked on the map.
/// </summary>
public sealed class AdminBindsPresenter(IInputService input, ILocalPlayerProvider players, LocalAdminCommandService localCommands)
    : IGameScopeInitializable, IDisposable
{
    private IAdminInputMap? _keys; // null until the game's configuration has arrived

    public void Initialize()
    {
        _keys = input.GetInputMap<IAdminInputMap>();
        _keys.FlyPerformed += OnFlyPerformed;
        _keys.TeleportToMapPerformed += OnTeleportToMapPerformed;
        input.ToggleInputMap<IAdminInputMap>(true);
    }

    public void Dispose()
    {
        _keys?.FlyPerformed -= OnFlyPerformed;
        _keys?.TeleportToMapPerformed -= OnTeleportToMapPerformed;
    }

    private void OnFlyPerformed()
    {
        if (players.Player is not { ActionStateMachine: { } actions } player || !player.IsAdmin())
            return;

        if (actions.CurrentStateIs(typeof(PhysicGodModeState)))
            actions.TryEnterMotionStates();
        else if (!input.GetInputMap<IPlayerInputMap>().Shift || actions.CurrentStateIs(typeof(GodModeState)))
            player.GetAdminProvider()!.ExecuteConsoleCommand("fly", null);
        else if (actions.CanEnter<JumpState>()) // only from the feet
            actions.Enter<PhysicGodModeState>();
    }

    private void OnTeleportToMapPerformed() => localCommands.TryExecuteById(LocalAdminCommandService.TeleportToMap);
}
