using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.Infrastructure.Interfaces;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders;

namespace Korvane.Game.Meta.Admin;

/// <summary>The key with which staff fly. With Shift they stay on the ground and race along it instead.</summary>
public sealed class AdminBindsPresenter(IInputService input, ILocalPlayerProvider players) : IGameScopeInitializable, IDisposable
{
    private IAdminInputMap? _keys; // null until the game's configuration has arrived

    public void Initialize()
    {
        _keys = input.GetInputMap<IAdminInputMap>();
        _keys.FlyPerformed += OnFlyPerformed;
        input.ToggleInputMap<IAdminInputMap>(true);
    }

    public void Dispose() => _keys?.FlyPerformed -= OnFlyPerformed;

    private void OnFlyPerformed()
    {
        if (players.Player is not { ActionStateMachine: { } actions } player
            || player.NetworkProviders.Get<INetworkAdminProvider>() is not { IsAdmin: true } admin)
            return;

        if (actions.CurrentStateIs(typeof(PhysicGodModeState)))
            actions.TryEnterMotionStates();
        else if (!input.GetInputMap<IPlayerInputMap>().Shift || actions.CurrentStateIs(typeof(GodModeState)))
            admin.ExecuteConsoleCommand("fly", null);
        else if (actions.CanEnter<JumpState>()) // only from the feet
            actions.Enter<PhysicGodModeState>();
    }
}
