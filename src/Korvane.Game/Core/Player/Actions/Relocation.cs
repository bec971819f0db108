namespace Korvane.Game.Core.Player.Actions;

/// <summary>What happens to the local player's body before it can be somewhere else, and after.</summary>
public static class Relocation
{
    /// <summary>All else belongs to a place: a wall, the water, a bed, a seat, the air.</summary>
    private static readonly Type[] GoesOnAnywhere =
    [
        typeof(IdleState), typeof(StartLocomotionState), typeof(LocomotionState), typeof(EndLocomotionState), typeof(FlinchState),
        typeof(MeleeCombatState), typeof(WeaponState), typeof(CarryState), typeof(GodModeState), typeof(PhysicGodModeState),
        typeof(SpectateState),
    ];

    /// <summary>Ends what would hold the player where they are, or draw them back there.</summary>
    public static void LetGo(IPlayer player, bool keepsSeat = false)
    {
        if (player.ActionStateMachine is not { } actions || !actions.TryGetCurrentState(out var doing)
            || GoesOnAnywhere.Contains(doing.GetType()) || keepsSeat && doing is VehicleState)
            return;

        actions.Enter<IdleState>();
        player.SyncClientData.VerticalSpeed = 0; // or a fall would end here
    }

    /// <summary>Whoever is knocked out lies in the new place too.</summary>
    public static void LieDownAgain(IPlayer player)
    {
        if (player is { SyncDataFromServer.IsKnocked: true, ActionStateMachine: { } actions, Transform.Parent: null }
            && !actions.CurrentStateIs(typeof(RagdollState)) && actions.CanEnter<RagdollState>())
            actions.Enter<RagdollState, RagdollStateData>(default);
    }

    /// <summary>They need no ground.</summary>
    public static bool IsFlying(IPlayer player) => player.ActionStateMachine is { } actions
        && (actions.CurrentStateIs(typeof(GodModeState)) || actions.CurrentStateIs(typeof(SpectateState)));
}
