using Korvane.Game.Core.Vehicle.VehicleSystem;

namespace Korvane.Game.Core.Player.States.VehicleState;

/// <summary>At a vehicle: at its door, on the way in or out, or seated.</summary>
public sealed class VehicleState : CharacterState
{
    public override EAnimationState Type => EAnimationState.Vehicle;

    /// <param name="AnimationId">Null for none.</param>
    public readonly record struct SyncData(EVehicleAnimationState State, string? AnimationId, bool IsLeft);
}
