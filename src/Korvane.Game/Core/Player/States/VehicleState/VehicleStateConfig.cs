using Korvane.Game.Core.Vehicle.VehicleSystem;
using Quillon.Animation;

namespace Korvane.Game.Core.Player.States.VehicleState;

/// <param name="Motions">
/// The motion of an animation: one clip, or a line from the right side of the vehicle (0) to the left one (1). Null when this
/// body doesn't know it.
/// </param>
public sealed record VehicleStateConfig(Func<string, Motion?> Motions)
{
    /// <summary>Steps that look different on either side. The vehicle waits for their end.</summary>
    public IReadOnlyList<EVehicleAnimationState> StatesWithSide { get; init; } =
    [
        EVehicleAnimationState.OpenDoor, EVehicleAnimationState.CloseDoor, EVehicleAnimationState.GetIn,
        EVehicleAnimationState.GetOut, EVehicleAnimationState.CloseDoorInside, EVehicleAnimationState.FallOut,
    ];
}
