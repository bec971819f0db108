/*
 * Carries developer cheats to the local player, looked up anew on each call, so nothing has to be
 * refreshed when that player changes. Speeds and poses go straight into the player's movement
 * config and action state machine, while health, items, the mask and possibilities go through the
 * player's network objects. Without a player the methods do nothing and HasMask reads false.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.LocalPlayerProvider;

namespace Korvane.Game.Meta.AdminPanel.Cheats;

/// <summary>What developers do to their own body, and put into its bag. The server decides about all that others would notice.</summary>
public sealed class BodyCheats(ILocalPlayerProvider players)
{
    public bool HasMask => players.Player?.NetworkProviders.Get<INetworkNicknameProvider>()?.HasMask == true;

    public void SetMaxSpeed(float speed)
    {
        // The config is replaced by a copy with one value changed, so a vertical speed set earlier
        // survives.
        if (players.Player is { } player)
            player.Movement.Config = player.Movement.Config with { MaxSpeed = speed };
    }

    /// <summary>While flying.</summary>
    public void SetVerticalSpeed(float speed)
    {
        if (players.Player is { } player)
            player.Movement.Config = player.Movement.Config with { GodModeVerticalSpeed = speed };
    }

    /// <summary>Racing along the ground.</summary>
    public void TogglePhysicGodMode()
    {
        if (players.Player?.ActionStateMachine is not { } actions)
            return;

        // The running state decides the direction of the toggle, so it stays right even if
        // something else has ended the mode.
        if (actions.CurrentStateIs(typeof(PhysicGodModeState)))
            actions.TryEnterMotionStates();
        else
            actions.Enter<PhysicGodModeState>();
    }

    public void HalfHit(EHitType type)
    {
        // Half of the health at this moment, so repeated hits ask for less each time: 50 at 100
        // health, then 25 at 50.
        if (players.Player?.NetworkSystems.Get<INetworkHealth>() is { } health)
            health.SelfHit(health.CurrentHealth / 2, type);
    }

    public void AddItem(uint id, uint count) =>
        players.Player?.NetworkProviders.Get<INetworkPlayerInventoryProvider>()?.RequestForceAddItem(new ItemData(id, count, default, null));

    public void ToggleMask() => players.Player?.NetworkProviders.Get<INetworkNicknameProvider>()?.ToggleMaskCheat();

    public void EnterRagdoll(EActiveRagdollAnimation animation) =>
        players.Player?.ActionStateMachine?.Enter<RagdollState, RagdollStateData>(new(false, false, animation, default, false));

    public void StandUp() => players.Player?.ActionStateMachine?.Enter<StandUpState>();

    public void AddProvider(EPossibility possibility) => players.Player?.Possibility.CmdCheatAddProvider(possibility, isAdmin: false);

    public void RemoveProvider(EPossibility possibility) => players.Player?.Possibility.CmdCheatRemoveProvider(possibility, isAdmin: false);

    public void AddBlocker(EPossibility possibility) => players.Player?.Possibility.CmdCheatAddBlocker(possibility, isAdmin: false);

    public void RemoveBlocker(EPossibility possibility) => players.Player?.Possibility.CmdCheatRemoveBlocker(possibility, isAdmin: false);
}
